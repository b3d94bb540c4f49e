namespace Velmora.World.Moves;

/// <summary>
/// The way into a room. The hero's progress is saved, torches flare up, and the way on opens. From a stage the hero
/// walks in; from the town he comes out of the portal.
/// </summary>
sealed class CheckpointMove(bool fromTown, Door? door) : Cut
{
    /// <summary>How long the portal takes to set the hero down.</summary>
    const float PortalSeconds = 0.5f;

    /// <summary>How long the hero takes to walk in and look around.</summary>
    const float StepInSeconds = 0.3f;

    /// <summary>The way on opens so long after the hero has come out of the portal.</summary>
    const float WayOnFromTownSeconds = 0.2f;

    /// <summary>The way on opens so long after the hero has walked in.</summary>
    const float WayOnSeconds = 0.5f;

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
            Milestone.Reach(stage);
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
            yield return Wait.Seconds(PortalSeconds);
        }
        Journey.Arrive();
        room.LightTorches();
        if (!fromTown)
            Hero.TryMove(way);
        yield return Wait.Seconds(StepInSeconds);

        if (fromTown)
            Places.TellArrived();
        if (!MustSeeTown)
            room.OpenWayOn(afterSeconds: fromTown ? WayOnFromTownSeconds : WayOnSeconds);
        SaveManager.Instance.VisitedCheckpoint = true;
        Places.TellRested(room, stage);
    }

    protected override void Stay() { }

    /// <summary>
    /// Whether the portal has just woken up for the first time. The hero then has to take it, so the other way on stays
    /// shut.
    /// </summary>
    bool MustSeeTown => !fromTown && SaveManager.Instance is { ProgressToTown: 0, VisitedTown: false };
}
