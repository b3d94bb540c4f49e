using Velmora.Shops;

namespace Velmora.World.Moves;

/// <summary>After a defeat: back into the room that he reached last, as good as new. The run of stages begins again.</summary>
sealed class Respawn(LocationManager places)
{
    public IEnumerator<Wait> Run()
    {
        var hero = GameManager.Instance.player;
        using var journey = new Journey();
        places.Game.Mixer.Music.CrossFadeSeconds = 1;
        places.Music.FadeAway();
        GameManager.Instance.RenewReviveOffer();
        ScreenFade.Instance.FadeInScreenToWhite(0.5f, 0.25f);
        yield return Wait.Seconds(1);

        places.currentPlayingStageId = places.stageIdWhenReachCheckpoint;
        if (places.currentStage is { bossStage: true })
            places.TellLeftBoss();
        var room = places.EnterRoom();
        GameManager.Instance.MovePlayerToRespawnPoint();
        places.directionFacingLastLoadedStage = hero.lastDirection;
        places.ShowToCamera(room);
        room.PutOutTorches();
        room.WayOn.SetClosedInstant();
        CountDeath();
        yield return Wait.Seconds(0.2f);

        ScreenFade.Instance.FadeOutScreen(0.2f);
        yield return Wait.Seconds(0.2f);

        places.TellArrived();
        GameManager.Instance.EndDeath();
        room.LightTorches();
        room.WayOn.Open(1);
        room.StartRoutine(OfferHelp());
    }

    /// <summary>Who runs on at once needs none.</summary>
    static IEnumerator<Wait> OfferHelp()
    {
        yield return Rests.Instance.Next;
        if (BoostLesson.IsDue)
            ScreenIngame.Instance.StartRoutine(BoostLesson.Run());
        else if (SaveManager.Instance.IsTimeToShowAccessoriesOffer())
            ScreenManager.Instance.Open<ScreenAccessoryOffer>();
        else if (!HealthBoostManager.Instance.HaveBoost())
            ScreenIngame.Instance.Floating.ShowBoostTipBalloon();
    }

    /// <summary>Who keeps dying is offered help.</summary>
    void CountDeath()
    {
        if (places.playingHardStage)
            return;
        var save = SaveManager.Instance;
        using var together = save.Together();
        if (save.ProgressToTown > 0)
            save.QtyDiesCurrentWorld++;
        save.QtyDiesCurrentSequence++;
    }
}
