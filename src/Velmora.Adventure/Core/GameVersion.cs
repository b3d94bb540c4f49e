using Velmora.Online;

namespace Velmora.Core;

/// <summary>The game's version, which players tell the support and servers ask for.</summary>
public static class GameVersion
{
    public const int Number = Request.CurrentVersion;

    public static string GetVersion() => $"{typeof(GameVersion).Assembly.GetName().Version!.ToString(3)} ({Number})";
}
