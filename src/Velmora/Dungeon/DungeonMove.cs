using Velmora.Journal;
using Velmora.Presents;
using Velmora.UI;
using Velmora.World.Maps;
using Velmora.World.Moves;

namespace Velmora.Dungeon;

/// <summary>
/// Brings the hero into the first room of the dungeon. The room is dark while the player chooses a boost; then its
/// lamps light up one after another, and the enemies wake.
/// </summary>
sealed class DungeonMove : Way
{
    const float CloseSeconds = 0.5f;
    const float CloseDelay = 0.25f;
    const float MusicFadeSeconds = 0.7f;

    /// <summary>Seconds until the window is closed and the place can change unseen.</summary>
    const float UnseenSeconds = 0.8f;

    /// <summary>Seconds that the window stays closed in the new room.</summary>
    const float SettleSeconds = 0.25f;

    const float OpenSeconds = 0.2f;
    const float LampSeconds = 0.5f;
    const float FirstLampDelay = 1;

    readonly DungeonManager dungeon = DungeonManager.Instance;

    protected internal override IEnumerator<Wait> Go()
    {
        using var hidden = ScreenIngame.Instance.HiddenHolds.Take();
        using var still = InputManager.Instance.StopPlayerMovement();
        DungeonRoom room;
        using (new Journey())
        {
            ScreenFade.Instance.Close(CloseSeconds, CloseDelay);
            if (Left is not DungeonRoom)
                Places.Music.FadeAway(MusicFadeSeconds);
            yield return Wait.Seconds(UnseenSeconds);
            room = Arrive();
            yield return Wait.Seconds(SettleSeconds);
        }
        using var noSteps = Hero.MoveHolds.Take();
        ScreenFade.Instance.FadeOutScreen(OpenSeconds);
        AnalyticsManager.LogEvent("begin_dungeon", ("difficulty", (DungeonManager.TilesetName)dungeon.Descent.Depth));
        ScreenManager.Instance.Open<ScreenDungeonBoost>();
        yield return Wait.Until(() => !ScreenDungeonBoost.Instance.IsShown);
        DailyQuestManager.Instance.LogQuestProgress(DailyQuest.DailyQuestType.PlayDungeon);

        var lamps = room.LightLamps(FirstLampDelay, LampSeconds);
        yield return Wait.Seconds(FirstLampDelay + lamps * LampSeconds);
        DungeonRoom.LightHero();
        room.SpawnEnemies();
    }

    DungeonRoom Arrive()
    {
        Hero.Reset();
        Left?.Leave();
        if (Left is DungeonRoom)
            // The music has been quiet since the hero fell.
            dungeon.Game.Mixer.Music.Volume.FadeTo(1, LampSeconds);
        else
            dungeon.StartDungeonPlaylist();
        var first = dungeon.GetFirstStage();
        var room = (DungeonRoom)Places.Enter(WithoutEntrance(first), ignoreStart: true);
        room.ShowLight();
        GameManager.Instance.MovePlayerTo(first.Map.Start!.Value, first.GetStartDirection().OpositeDirection());
        Places.ShowToCamera(room);
        Places.TellEntered();
        room.PutOutLamps();
        return room;
    }

    /// <summary>Replaces the entrance by a wall, because nobody has come in through it.</summary>
    static StageTemplate WithoutEntrance(StageTemplate first)
    {
        var map = first.Map;
        var door = first.DoorTo(Door.StageOrder.Previous)!;
        var threshold = door.Cell + first.GetStartDirection();
        var walled = map.Take(door).Mark(MapMark.Wall, door.Cell, threshold);
        return new StageTemplate(first.Name, new(walled));
    }
}

/// <summary>The way into the dungeon.</summary>
public static class DungeonWays
{
    extension(LocationManager places)
    {
        /// <summary>Starts the way into the dungeon. The run must be ready.</summary>
        public void MoveToFirstDungeonRoom() => places.Go(new DungeonMove());
    }
}
