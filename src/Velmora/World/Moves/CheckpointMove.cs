using Velmora.Services;

namespace Velmora.World.Moves;

/// <summary>
/// Into a room: the way so far is kept for good, torches flare up, and the way on opens. From a stage he walks in; from
/// the town he comes out of the portal.
/// </summary>
sealed class CheckpointMove(LocationManager places, bool fromTown, Door? door)
{
    /// <summary>Torches flare up, and he sees that his way is kept.</summary>
    const float BadgeDelay = 2.4f;

    readonly Player hero = GameManager.Instance.player;
    readonly Stage? stage = fromTown ? null : LocationManager.Instance.currentStage;
    readonly Direction way = door?.direction ?? GameManager.Instance.player.lastDirection;

    public IEnumerator<Wait> Run()
    {
        using var journey = new Journey();
        places.comingFromTown = fromTown;
        places.Music.FadeAway();
        GameManager.Instance.RenewReviveOffer();
        if (fromTown)
            ScreenFade.Instance.FadeInScreenToWhite(0.5f, 0.25f);
        else
        {
            ScreenFade.Instance.FadeInScreenToBlack(0.5f, 0.25f);
            KeepProgress();
        }
        yield return Wait.Seconds(1);

        var room = places.EnterRoom();
        if (fromTown)
        {
            GameManager.Instance.MovePlayerToPortal();
            hero.HideInBeam();
        }
        else
            GameManager.Instance.MovePlayerToCheckpointDoor(way);
        places.directionFacingLastLoadedStage = way;
        room.OfferHeart();
        places.ShowToCamera(room);
        room.PutOutTorches();
        yield return Wait.Seconds(0.2f);

        room.WayOn.SetClosedInstant();
        ScreenFade.Instance.FadeOutScreen(0.2f);
        if (fromTown)
        {
            hero.ArrivePortalAnimation();
            yield return Wait.Seconds(0.5f);
        }
        journey.Arrive();
        room.LightTorches();
        if (!fromTown)
            hero.TryMove(way);
        yield return Wait.Seconds(0.3f);

        if (fromTown)
            places.TellArrived();
        if (!MustSeeTown)
            room.OpenWayOn(afterSeconds: fromTown ? 0.2f : 0.5f);
        SaveManager.Instance.VisitedCheckpoint = true;
        if (SaveManager.Instance.VisitedTown)
            AdsManager.Instance.ShowInterstitial();
        if (stage?.map.Has(MapExtras.OpinionBehind) == true && !SaveManager.Instance.AlreadyRateGame)
            room.StartRoutine(AskOpinion());
    }

    /// <summary>Who walks on is asked another time.</summary>
    static IEnumerator<Wait> AskOpinion()
    {
        yield return Rests.Instance.Next;
        ScreenManager.Instance.Open<ScreenRateGame>();
    }

    /// <summary>The portal has just woken up for the first time: that is the way on.</summary>
    bool MustSeeTown => !fromTown && SaveManager.Instance is { ProgressToTown: 0, VisitedTown: false };

    /// <summary>One step further than ever before is stored; who walks old ways stores nothing.</summary>
    void KeepProgress()
    {
        if (stage?.stageTransition == Stage.StageTransitionInfo.NextLocationIsCheckpoint)
            places.currentPlayingStageId++;
        places.stageIdWhenReachCheckpoint = places.currentPlayingStageId;

        var save = SaveManager.Instance;
        using var together = save.Together();
        var (world, reached) = (places.currentPlayingWorldId, places.currentPlayingStageId);
        if (places.playingHardStage)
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
        places.Call(SavedMark.Instance.AnimateProgressSaved, 1.7f);
    }

    /// <summary>Whoever gets here has seen enough of the world to build stages with its pieces.</summary>
    void EarnBadge(SaveManager save, LocationManager.World world)
    {
        // With the first one, beaver and hare open their doors.
        if (world == LocationManager.World.Forest)
            save.ShowExclamationWorkshop = save.ShowExclamationTimeAttack = save.FocusOnWorkshopAndTimeAttack = true;
        places.StartRoutine(ShowBadge(world));
    }

    static IEnumerator<Wait> ShowBadge(LocationManager.World world)
    {
        yield return Wait.Seconds(BadgeDelay);
        yield return Rests.Instance.Next;
        ScreenItemEarned.Instance.Set(world);
        ScreenManager.Instance.ShowUnasked(ScreenItemEarned.Instance);
    }
}
