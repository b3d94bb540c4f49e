using Velmora.Props;
using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// The way out of an arena into the treasure room behind it. The first visit wins the world, and everything that this
/// brings is saved at once, before the player sees it.
/// </summary>
sealed class TreasureRoomMove : Cut
{
    /// <summary>The hero is healed so long after he has stepped in.</summary>
    const float HealSeconds = 0.5f;

    /// <summary>How long the hero takes to walk in.</summary>
    const float StepInSeconds = 0.3f;

    /// <summary>The player is told so long after the hero's arrival that his progress is saved.</summary>
    const float SavedSeconds = 0.7f;

    readonly SaveManager save = SaveManager.Instance;

    protected override Tempo Seconds { get; } = new(Reveal: 0.2f);

    protected override void Leave() => Places.Music.FadeAway();

    protected override Location Arrive()
    {
        // Whatever has led the hero to the boss, from here on the campaign goes on.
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
        Hero.Call(Hero.RecoverHP, HealSeconds);
        yield return Wait.Seconds(StepInSeconds);
    }

    /// <summary>
    /// Saves that the boss is beaten: the way into the next world is open, and his treasure is the hero's.
    /// </summary>
    /// <returns>False if the hero has beaten him before.</returns>
    bool WinWorld(int world)
    {
        using var together = save.Together();
        if (Places.playingHardStage)
        {
            if (save.currentHardStageIds[world] == SaveManager.AllHardStagesDone)
                return false;
            save.SaveCurrentHardStage(world, SaveManager.AllHardStagesDone);
            Places.currentPlayingWorldId++;
        }
        else
        {
            // A boss that is tried out alone may lie beyond all worlds won so far. Only earlier worlds are already won.
            if (world < save.currentWorldId)
                return false;
            if (world == 0)
            {
                save.FocusOnDungeon = true;
                save.ShowExclamationDungeonWorldSelection = true;
                save.ShowExclamationDungeon = true;
            }
            save.SaveCurrentWorld(world + 1);
            save.SaveCurrentStage(0);
            save.ShowHardStagesNotification = true;
            Places.currentPlayingWorldId = save.currentWorldId;
        }
        Places.stageIdWhenReachCheckpoint = 0;
        save.ComingFromTreasureRoom = true;
        ItemDropTrophy.Prize((Places.playingHardStage ? Places.bossHardTrophyIds : Places.bossTrophyIds)[world]).Own();
        TreasureChestOfTreasureRoom.Owe(world, Places.playingHardStage);
        Places.Call(SavedMark.Instance.AnimateProgressSaved, SavedSeconds);
        return true;
    }
}
