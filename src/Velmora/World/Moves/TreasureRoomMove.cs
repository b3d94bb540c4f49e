using Velmora.House;
using Velmora.Props;

namespace Velmora.World.Moves;

/// <summary>
/// Out of an arena into the room behind it. Who comes there for the first time has won the world: all that it brings him is
/// stored at once, before he sees it.
/// </summary>
sealed class TreasureRoomMove(LocationManager places)
{
    readonly Player hero = GameManager.Instance.player;
    readonly SaveManager save = SaveManager.Instance;

    public IEnumerator<Wait> Run()
    {
        using var journey = new Journey();
        places.Music.FadeAway();
        ScreenFade.Instance.FadeInScreenToBlack(0.5f, 0.25f);
        yield return Wait.Seconds(1);

        // Whatever has led him to the boss, from here on the campaign goes on.
        places.Run = places.Route;
        var world = places.PlayedWorld;
        var isFirst = WinWorld(world.Id);
        var room = places.EnterTreasureRoom(world);
        if (!isFirst)
            room.DisableCollectibles();
        GameManager.Instance.MovePlayerToTreasureRoomDoor();
        places.ShowToCamera(room);
        yield return Wait.Seconds(0.2f);

        ScreenFade.Instance.FadeOutScreen(0.2f);
        journey.Arrive();
        hero.TryMove(Direction.Up);
        hero.Call(hero.RecoverHP, 0.5f);
        yield return Wait.Seconds(0.3f);
        places.TellArrived();
    }

    /// <returns>Whether he has never been there before.</returns>
    bool WinWorld(int world)
    {
        using var together = save.Together();
        if (places.playingHardStage)
        {
            if (save.currentHardStageIds[world] == -1)
                return false;
            save.SaveCurrentHardStage(world, -1);
            places.currentPlayingWorldId++;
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
            places.currentPlayingWorldId = save.currentWorldId;
        }
        places.stageIdWhenReachCheckpoint = 0;
        save.ComingFromTreasureRoom = true;
        HouseEditorManager.Instance.AddTrophy(
            (places.playingHardStage ? places.bossHardTrophyIds : places.bossTrophyIds)[world]
        );
        TreasureChestOfTreasureRoom.Owe(world, places.playingHardStage);
        places.Call(SavedMark.Instance.AnimateProgressSaved, 0.7f);
        return true;
    }
}
