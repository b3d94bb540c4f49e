using Velmora.Engine.Sound;

namespace Velmora.World;

/// <summary>What plays in the worlds: a theme for whoever sets out, then loops that never follow themselves.</summary>
public sealed class WorldMusic(LocationManager places)
{
    static readonly int[] qtyMusicLoopsByWorld = [5, 8, 5];

    int lastLoopPlayed = -1;

    Music Music => places.Game.Mixer.Music;
    string Name => $"world_{places.CurrentPlayingWorldName().ToLowerInvariant()}";

    /// <summary>Changes to a world's own playlist. The one that plays already plays on.</summary>
    public void Follow(LocationManager.World world) =>
        Music.Select(
            world is LocationManager.World.TestRoom or LocationManager.World.Forest ? "Game Musics" : world.ToString()
        );

    /// <summary>A run of stages begins behind a room.</summary>
    public void BeginRun()
    {
        // The first hour has a tune of its own up to its first room.
        var isBeginner = places is { playingHardStage: false, currentPlayingWorldId: 0, currentPlayingStageId: <= 2 };
        if (isBeginner)
            return;

        if (places.comingFromTown || places is { currentPlayingWorldId: 0, currentPlayingStageId: 3 })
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
        var count = qtyMusicLoopsByWorld[Math.Min(places.currentPlayingWorldId, qtyMusicLoopsByWorld.Length - 1)];
        var loop = places.Game.Random.Below(count);
        return lastLoopPlayed = loop == lastLoopPlayed ? (loop + 1) % count : loop;
    }
}
