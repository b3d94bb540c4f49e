namespace Velmora.World.Moves;

/// <summary>Restarts the stage at once: everything is back in its place, only the hero's wounds stay.</summary>
sealed class StageRestart(LocationManager places)
{
    /// <summary>How long the player has to wait before the next restart.</summary>
    const float PauseSeconds = 2;

    public void Run()
    {
        if (places.currentStage is not { } old)
            return;
        places.HoldRestart(PauseSeconds);
        var hero = GameManager.Instance.player;
        var wounded = hero.HP;
        old.Object.Destroy();

        var stage = places.Enter(old.template);
        hero.Reset();
        hero.HP = wounded;
        if (stage.bossStage)
        {
            places.TellLeftBoss();
            places.MeetBoss(stage);
            return;
        }
        stage.SpawnEnemies();
        GameManager.Instance.MovePlayerToStageEntranceDoor();
        hero.BeginAnew();
    }
}
