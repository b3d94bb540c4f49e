using Velmora.Engine.Sound;

namespace Velmora.World;

/// <summary>
/// Chooses the music in the worlds: a theme when the hero sets out, then loops, never the same one twice in a row.
/// </summary>
public sealed class WorldMusic(LocationManager places)
{
    /// <summary>The number of the loop that was chosen last, so that the next one is another.</summary>
    int? lastLoopPlayed;

    Music Music => places.Game.Mixer.Music;

    /// <summary>The beginning of the names of the present world's pieces of music.</summary>
    string Name => $"world_{places.CurrentPlayingWorldName().ToLowerInvariant()}";

    /// <summary>Changes to a world's own playlist. If that is playing already, it plays on.</summary>
    public void Follow(WorldKind world) => Music.Select(world.Playlist);

    /// <summary>Starts the music of a run of stages behind a room.</summary>
    public void BeginRun()
    {
        if (places.comingFromTown || places.currentStage!.map.Has(MapExtras.Theme))
            BeginWithTheme();
        else
            Music.Play($"{Name}_level_loop_RANDOM_{NextLoop()}");
        Music.CrossFadeSeconds = 0;
        Music.Volume.FadeTo(1, 0.2f);
    }

    public void BeginWithTheme()
    {
        Music.CrossFadeSeconds = 0;
        Music.Play($"{Name}_level_intro");
        Music.Queue($"{Name}_level_loop_FROM_town");
    }

    public void MeetBoss()
    {
        Music.CrossFadeSeconds = 0;
        Music.Play($"{Name}_boss_intro");
        Music.Queue($"{Name}_boss_loop");
        Music.Volume.FadeTo(1, 0.1f);
    }

    /// <summary>Starts another piece of music from its beginning.</summary>
    /// <param name="intro">The piece before the loop; empty where the loop begins at once.</param>
    /// <param name="playlist">The playlist to change to; null keeps the present one.</param>
    public void Begin(
        [ContentName(ContentKind.Music)] string intro,
        [ContentName(ContentKind.Music)] string loop,
        float fadeSeconds = 0,
        string? playlist = null,
        float crossFadeSeconds = 0
    )
    {
        if (playlist is not null)
            Music.Select(playlist);
        Music.CrossFadeSeconds = crossFadeSeconds;
        if (intro == "")
            Music.Play(loop);
        else
        {
            Music.Play(intro);
            Music.Queue(loop);
        }
        Music.CrossFadeSeconds = 0;
        Rise(fadeSeconds);
    }

    /// <summary>Fades in the music that is already playing.</summary>
    public void Rise(float seconds) => Music.Volume.FadeTo(1, seconds);

    /// <summary>Fades the music out, for example on the way into a room, where the torches should be heard.</summary>
    public void FadeAway(float seconds = 1)
    {
        Music.ClearQueue();
        Music.Volume.FadeTo(0, seconds);
    }

    int NextLoop()
    {
        var count = Math.Max(1, places.PlayedWorld.Loops);
        var loop = places.Game.Whims.Below(count);
        if (loop == lastLoopPlayed)
            loop = (loop + 1) % count;
        lastLoopPlayed = loop;
        return loop;
    }
}
