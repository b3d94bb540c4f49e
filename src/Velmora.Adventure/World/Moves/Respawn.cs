namespace Velmora.World.Moves;

/// <summary>
/// Leads the hero back after a defeat, into the room that he reached last, and heals him. The run of stages begins
/// again.
/// </summary>
sealed class Respawn : Cut
{
    /// <summary>The room stays dark for so long after the player sees it.</summary>
    const float DarkSeconds = 0.2f;

    Checkpoint room = null!;

    protected override Tempo Seconds { get; } = new(Reveal: 0.2f);

    protected override void Leave()
    {
        Hero.Game.Mixer.Music.CrossFadeSeconds = 1;
        Places.Music.FadeAway();
        GameManager.Instance.RenewReviveOffer();
    }

    protected override Location Arrive()
    {
        Places.currentPlayingStageId = Places.stageIdWhenReachCheckpoint;
        if (Places.currentStage is { bossStage: true })
            Places.TellLeftBoss();
        room = Places.EnterRoom();
        GameManager.Instance.MovePlayerToRespawnPoint();
        Places.directionFacingLastLoadedStage = Hero.lastDirection;
        room.PutOutTorches();
        room.WayOn.SetClosedInstant();
        CountDeath();
        return room;
    }

    protected override IEnumerator<Wait> LookAround()
    {
        yield return Wait.Seconds(DarkSeconds);
        Places.TellArrived();
        room.LightTorches();
        room.WayOn.Open(1);
        Places.TellWoke(room);
    }

    protected override void Stay() { }

    /// <summary>Counts the hero's defeats, because a player who keeps dying is offered help.</summary>
    static void CountDeath()
    {
        if (Places.playingHardStage)
            return;
        var save = SaveManager.Instance;
        using var together = save.Together();
        if (save.ProgressToTown > 0)
            save.QtyDiesCurrentWorld++;
        save.QtyDiesCurrentSequence++;
    }
}
