using Velmora.Engine.Sound;

namespace Velmora.Tests;

/// <summary>
/// The game's own sounds and music, for diaries of what is heard. Arranging the music takes a while, so the games of a
/// thread share it.
/// </summary>
static class InstalledSounds
{
    [ThreadStatic]
    static SoundBook? book;

    public static SoundBook Book => book ??= SoundBook.LoadInstalled();
}
