using Velmora.Engine.Sound;

namespace Velmora.World;

/// <summary>What plays in the worlds: a theme for whoever sets out, then loops that never follow themselves.</summary>
public sealed class WorldMusic(LocationManager places)
{
    int lastLoopPlayed = -1;

    Music Music => places.Game.Mixer.Music;
    string Name => $"world_{places.CurrentPlayingWorldName().ToLowerInvariant()}";

    /// <summary>Changes to a world's own playlist. The one that plays already plays on.</summary>
    public void Follow(WorldKind world) => Music.Select(world.Playlist);

    /// <summary>A run of stages begins behind a room.</summary>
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

    /// <summary>Something else, from its beginning.</summary>
    /// <param name="intro">Empty where the loop begins at once.</param>
    /// <param name="playlist">The present one, if none is named.</param>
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

    /// <summary>What plays already is heard again.</summary>
    public void Rise(float seconds) => Music.Volume.FadeTo(1, seconds);

    /// <summary>On the way into a room the music makes place for the torches.</summary>
    public void FadeAway(float seconds = 1)
    {
        Music.ClearQueue();
        Music.Volume.FadeTo(0, seconds);
    }

    int NextLoop()
    {
        var count = Math.Max(1, places.PlayedWorld.Loops);
        var loop = places.Game.Whims.Below(count);
        return lastLoopPlayed = loop == lastLoopPlayed ? (loop + 1) % count : loop;
    }
}
