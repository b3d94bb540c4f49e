using Velmora.Props;
using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// Out of an arena into the room behind it. Who comes there for the first time has won the world: all that it brings him is
/// stored at once, before he sees it.
/// </summary>
sealed class TreasureRoomMove : Cut
{
    readonly SaveManager save = SaveManager.Instance;

    protected override Tempo Seconds { get; } = new(Reveal: 0.2f);

    protected override void Leave() => Places.Music.FadeAway();

    protected override Location Arrive()
    {
        // Whatever has led him to the boss, from here on the campaign goes on.
        Places.Run = Places.Route;
        var world = Places.PlayedWorld;
        var isFirst = WinWorld(world.Id);
        var room = Places.EnterTreasureRoom(world);
        if (!isFirst)
            room.DisableCollectibles();
        GameManager.Instance.MovePlayerToTreasureRoomDoor();
        return room;
    }

    protected override IEnumerator<Wait> LookAround()
    {
        Journey.Arrive();
        Hero.TryMove(Direction.Up);
        Hero.Call(Hero.RecoverHP, 0.5f);
        yield return Wait.Seconds(0.3f);
    }

    /// <returns>Whether he has never been there before.</returns>
    bool WinWorld(int world)
    {
        using var together = save.Together();
        if (Places.playingHardStage)
        {
            if (save.currentHardStageIds[world] == -1)
                return false;
            save.SaveCurrentHardStage(world, -1);
            Places.currentPlayingWorldId++;
        }
        else
        {
            // Who tries out a boss alone may be ahead of all that he has won.
            if (world < save.currentWorldId)
                return false;
            if (world == 0)
                save.ShowExclamationDungeon = save.ShowExclamationDungeonWorldSelection = save.FocusOnDungeon = true;
            save.SaveCurrentWorld(world + 1);
            save.SaveCurrentStage(0);
            save.ShowHardStagesNotification = true;
            Places.currentPlayingWorldId = save.currentWorldId;
        }
        Places.stageIdWhenReachCheckpoint = 0;
        save.ComingFromTreasureRoom = true;
        ItemDropTrophy.Prize((Places.playingHardStage ? Places.bossHardTrophyIds : Places.bossTrophyIds)[world]).Own();
        TreasureChestOfTreasureRoom.Owe(world, Places.playingHardStage);
        Places.Call(SavedMark.Instance.AnimateProgressSaved, 0.7f);
        return true;
    }
}
