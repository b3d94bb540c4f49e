using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>He has won his way to the next room: from now on he sets out from there.</summary>
static class Milestone
{
    /// <summary>Torches flare up, and he sees that his way is kept.</summary>
    const float BadgeDelay = 2.4f;

    static LocationManager Places => LocationManager.Instance;

    /// <summary>One step further than ever before is stored; who walks old ways stores nothing.</summary>
    /// <param name="stage">The one behind him, if he has come from one.</param>
    public static void Reach(Stage? stage)
    {
        if (stage?.stageTransition == Stage.StageTransitionInfo.NextLocationIsCheckpoint)
            Places.currentPlayingStageId++;
        Places.stageIdWhenReachCheckpoint = Places.currentPlayingStageId;

        var save = SaveManager.Instance;
        using var together = save.Together();
        var (world, reached) = (Places.currentPlayingWorldId, Places.currentPlayingStageId);
        if (Places.playingHardStage)
        {
            if (save.currentHardStageIds[world] >= reached || save.currentHardStageIds[world] == -1)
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
        Places.Call(SavedMark.Instance.AnimateProgressSaved, 1.7f);
    }

    /// <summary>Whoever gets here has seen enough of the world to build stages with its pieces.</summary>
    static void EarnBadge(SaveManager save, LocationManager.World world)
    {
        // With the first one, beaver and hare open their doors.
        if (world == LocationManager.World.Forest)
            save.ShowExclamationWorkshop = save.ShowExclamationTimeAttack = save.FocusOnWorkshopAndTimeAttack = true;
        Places.StartRoutine(ShowBadge(world));
    }

    static IEnumerator<Wait> ShowBadge(LocationManager.World world)
    {
        yield return Wait.Seconds(BadgeDelay);
        yield return Rests.Instance.Next;
        ScreenItemEarned.Instance.Set(world);
        ScreenManager.Instance.ShowUnasked(ScreenItemEarned.Instance);
    }
}
