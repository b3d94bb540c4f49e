namespace Velmora.World.Moves;

/// <summary>The same stage once more, at once: all is back in its place, only his wounds stay.</summary>
sealed class StageRestart(LocationManager places)
{
    /// <summary>So long nobody can start anew again.</summary>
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
    }
}
