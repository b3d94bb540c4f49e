using Velmora.Journal;
using Velmora.Presents;
using Velmora.UI;
using Velmora.World.Maps;
using Velmora.World.Moves;

namespace Velmora.Dungeon;

/// <summary>
/// Into the first room of the dungeon. It lies dark while he chooses what to take along; then its lamps light up one after
/// another, and everybody wakes.
/// </summary>
sealed class DungeonMove : Way
{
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
            ScreenFade.Instance.Close(0.5f, 0.25f);
            if (Left is not DungeonRoom)
                Places.Music.FadeAway(0.7f);
            yield return Wait.Seconds(0.8f);

            room = Arrive();
            yield return Wait.Seconds(0.25f);
        }
        using var noSteps = Hero.MoveHolds.Take();
        ScreenFade.Instance.FadeOutScreen(0.2f);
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
            // It has been low since he fell.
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

    /// <summary>Nobody has come in here: where the door was is wall.</summary>
    static StageTemplate WithoutEntrance(StageTemplate first)
    {
        var map = first.Map;
        var door = map.Things.First(thing =>
            thing.Code == TileCodes.DOOR && thing.Parameters.Text("order") == "Previous"
        );
        var threshold = door.Cell + first.GetStartDirection();
        var walled = map.Take(door).Mark(MapMark.Wall, door.Cell, threshold);
        return new StageTemplate(first.Name, new(walled));
    }
}

public static class DungeonWays
{
    extension(LocationManager places)
    {
        /// <summary>Into the dungeon, where a run has just been made ready.</summary>
        public void MoveToFirstDungeonRoom() => places.Go(new DungeonMove());
    }
}
