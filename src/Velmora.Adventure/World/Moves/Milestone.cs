using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>Records that the hero has won his way to the next room. From now on he sets out from there.</summary>
static class Milestone
{
    /// <summary>The player is told so long after the hero's arrival that his progress is saved.</summary>
    const float SavedSeconds = 1.7f;

    /// <summary>
    /// The badge is shown so long after the hero's arrival: the torches have flared up by then, and the player has seen
    /// that his progress is saved.
    /// </summary>
    const float BadgeSeconds = 2.4f;

    static LocationManager Places => LocationManager.Instance;

    /// <summary>Records the room that the hero has reached. Only a step further than ever before is saved.</summary>
    /// <param name="stage">The stage behind the hero, if he has come from one.</param>
    public static void Reach(Stage? stage)
    {
        if (stage?.stageTransition == Stage.StageTransitionInfo.NextLocationIsCheckpoint)
            Places.currentPlayingStageId++;
        Places.stageIdWhenReachCheckpoint = Places.currentPlayingStageId;

        var save = SaveManager.Instance;
        using var together = save.Together();
        var world = Places.currentPlayingWorldId;
        var reached = Places.currentPlayingStageId;
        if (Places.playingHardStage)
        {
            if (
                save.currentHardStageIds[world] >= reached
                || save.currentHardStageIds[world] == SaveManager.AllHardStagesDone
            )
                return;
            save.SaveCurrentHardStage(world, reached);
        }
        else
        {
            if (world != save.currentWorldId || save.currentStageId >= reached)
                return;
            save.SaveCurrentStage(reached);
            if (stage?.map.Has(MapExtras.BadgeBehind) == true)
                EarnBadge(save, stage.world);
        }
        Places.Call(SavedMark.Instance.AnimateProgressSaved, SavedSeconds);
    }

    /// <summary>
    /// Gives the player the world's badge: he has seen enough of the world to build stages with its pieces.
    /// </summary>
    static void EarnBadge(SaveManager save, LocationManager.World world)
    {
        // With the first badge, the beaver and the hare open their doors.
        if (world == LocationManager.World.Forest)
        {
            save.FocusOnWorkshopAndTimeAttack = true;
            save.ShowExclamationTimeAttack = true;
            save.ShowExclamationWorkshop = true;
        }
        Places.StartRoutine(ShowBadge(world));
    }

    static IEnumerator<Wait> ShowBadge(LocationManager.World world)
    {
        yield return Wait.Seconds(BadgeSeconds);
        yield return Rests.Instance.Next;
        ScreenItemEarned.Instance.Set(world);
        ScreenManager.Instance.ShowUnasked(ScreenItemEarned.Instance);
    }
}
