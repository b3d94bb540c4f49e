using Velmora.Dungeon;
using Velmora.Services;
using Velmora.World.Maps;

namespace Velmora.World.Moves;

/// <summary>
/// Into the first room of the dungeon. It lies dark while he chooses what to take along; then its lamps light up one after
/// another, and everybody wakes.
/// </summary>
sealed class DungeonMove(LocationManager places)
{
    const float LampSeconds = 0.5f;
    const float FirstLampDelay = 1;

    readonly Player hero = GameManager.Instance.player;
    readonly DungeonManager dungeon = DungeonManager.Instance;
    readonly Location? left = places.currentLocation;

    public IEnumerator<Wait> Run()
    {
        using var hidden = ScreenIngame.Instance.HiddenHolds.Take();
        using var still = InputManager.Instance.StopPlayerMovement();
        DungeonRoom room;
        using (new Journey())
        {
            ScreenFade.Instance.FadeInScreenToBlack(0.5f, 0.25f);
            if (left is not DungeonRoom)
                places.Music.FadeAway(0.7f);
            yield return Wait.Seconds(0.8f);

            room = Arrive();
            yield return Wait.Seconds(0.25f);
        }
        using var noSteps = hero.MoveHolds.Take();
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
        hero.Reset();
        left?.Leave();
        if (left is DungeonRoom)
            // It has been low since he fell.
            places.Game.Mixer.Music.Volume.FadeTo(1, LampSeconds);
        else
            dungeon.StartDungeonPlaylist();
        var first = dungeon.GetFirstStage();
        var room = (DungeonRoom)places.Enter(WithoutEntrance(first), ignoreStart: true);
        room.ShowLight();
        GameManager.Instance.MovePlayerTo(first.Map.Start!.Value, first.GetStartDirection().OpositeDirection());
        places.ShowToCamera(room);
        places.TellEntered();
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
