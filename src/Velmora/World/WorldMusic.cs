using Velmora.Engine.Sound;
using Velmora.House;
using Velmora.TownLife;
using Velmora.Workshop;
using Velmora.World.Maps;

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

    /// <summary>In the town; whoever comes from a store by a short cut hears its own loop.</summary>
    public void GoHome(bool fromStore)
    {
        var season = SaveManager.Instance.runningEvent is { Length: > 0 } name ? $"_{name.ToLowerInvariant()}" : "";
        Music.Select(Worlds.All[0].Playlist);
        Music.CrossFadeSeconds = 0;
        if (fromStore)
            Music.Play($"town_outside_loop_FROM_Clothes{season}");
        else
        {
            Music.Play($"town_outside_intro{season}");
            Music.Queue($"town_outside_loop{season}");
        }
        Music.Volume.FadeTo(1, 1.5f);
    }

    /// <summary>A store's own, before its shop is opened; that of everybody's house; or he is out in the town again.</summary>
    public void Enter(Location place)
    {
        if (place is Store { Kind: var kind })
            Begin(kind.Intro, kind.Loop);
        else if (place is PlayerHouseRoom)
            Begin("town_house_intro", "town_house_loop");
        else
            GoHome(fromStore: true);
    }

    void Begin([ContentName(ContentKind.Music)] string intro, [ContentName(ContentKind.Music)] string loop)
    {
        Music.CrossFadeSeconds = 0;
        if (intro == "")
            Music.Play(loop);
        else
        {
            Music.Play(intro);
            Music.Queue(loop);
        }
        Music.Volume.FadeTo(1, 0);
    }

    /// <summary>In the arena. One duel after another, the tune goes on.</summary>
    public void Duel()
    {
        Music.CrossFadeSeconds = 0;
        if (Music.Clip != "minigame1")
        {
            Music.Select("minigame1");
            Music.Play("minigame1");
        }
        Music.Volume.FadeTo(1, 1);
    }

    /// <summary>At the workbench.</summary>
    public void Build()
    {
        Music.Select(Worlds.All[0].Playlist);
        Music.CrossFadeSeconds = 0;
        Music.Play("town_workshop_build_intro");
        Music.Queue("town_workshop_build_loop");
        Music.Volume.FadeTo(1, 0.2f);
    }

    /// <summary>On a stage that somebody has built.</summary>
    /// <param name="before">The last one: in the same place its music goes on.</param>
    public void Visit(MapFile stage, MapFile? before)
    {
        var place = PlaceOf(stage);
        Music.Volume.FadeTo(1, 0.4f);
        if (before is not null && PlaceOf(before) == place)
            return;
        Music.Select(Worlds.Of(stage).Playlist);
        Music.CrossFadeSeconds = before is null ? 0 : 0.5f;
        Music.Play($"world_{place}_level_intro");
        Music.Queue($"world_{place}_level_loop_FROM_town");
        Music.CrossFadeSeconds = 0;

        static string PlaceOf(MapFile map) => WorkshopCatalogue.Written.ThemeOf(map).Name.ToLowerInvariant();
    }

    /// <summary>Round the paddock.</summary>
    public void TryRide()
    {
        Music.CrossFadeSeconds = 0;
        Music.Play("town_store_mounts_test_loop");
        Music.Volume.FadeTo(1, 0.5f);
    }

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
