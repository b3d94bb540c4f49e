using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// Into a room: the way so far is kept for good, torches flare up, and the way on opens. From a stage he walks in; from
/// the town he comes out of the portal.
/// </summary>
sealed class CheckpointMove(bool fromTown, Door? door) : Cut
{
    /// <summary>Torches flare up, and he sees that his way is kept.</summary>
    const float BadgeDelay = 2.4f;

    readonly Stage? stage = fromTown ? null : Places.currentStage;
    readonly Direction way = door?.direction ?? Hero.lastDirection;
    Checkpoint room = null!;

    protected override Tempo Seconds { get; } = new(Reveal: 0.2f);

    protected override void Leave()
    {
        Places.comingFromTown = fromTown;
        Places.Music.FadeAway();
        GameManager.Instance.RenewReviveOffer();
        if (!fromTown)
            KeepProgress();
    }

    protected override Location Arrive()
    {
        room = Places.EnterRoom();
        if (fromTown)
        {
            GameManager.Instance.MovePlayerToPortal();
            Hero.HideInBeam();
        }
        else
            GameManager.Instance.MovePlayerToCheckpointDoor(way);
        Places.directionFacingLastLoadedStage = way;
        room.OfferHeart();
        room.PutOutTorches();
        return room;
    }

    protected override void Appear() => room.WayOn.SetClosedInstant();

    protected override IEnumerator<Wait> LookAround()
    {
        if (fromTown)
        {
            Hero.ArrivePortalAnimation();
            yield return Wait.Seconds(0.5f);
        }
        Journey.Arrive();
        room.LightTorches();
        if (!fromTown)
            Hero.TryMove(way);
        yield return Wait.Seconds(0.3f);

        if (fromTown)
            Places.TellArrived();
        if (!MustSeeTown)
            room.OpenWayOn(afterSeconds: fromTown ? 0.2f : 0.5f);
        SaveManager.Instance.VisitedCheckpoint = true;
        Places.TellRested(room, stage);
    }

    protected override void Stay() { }

    /// <summary>The portal has just woken up for the first time: that is the way on.</summary>
    bool MustSeeTown => !fromTown && SaveManager.Instance is { ProgressToTown: 0, VisitedTown: false };

    /// <summary>One step further than ever before is stored; who walks old ways stores nothing.</summary>
    void KeepProgress()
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
    void EarnBadge(SaveManager save, LocationManager.World world)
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
