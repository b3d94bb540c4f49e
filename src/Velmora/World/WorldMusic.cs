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

    /// <summary>On the way into a room the music makes place for the torches.</summary>
    public void FadeAway()
    {
        Music.ClearQueue();
        Music.Volume.FadeTo(0, 1);
    }

    int NextLoop()
    {
        var count = Math.Max(1, places.PlayedWorld.Loops);
        var loop = places.Game.Random.Below(count);
        return lastLoopPlayed = loop == lastLoopPlayed ? (loop + 1) % count : loop;
    }
}
