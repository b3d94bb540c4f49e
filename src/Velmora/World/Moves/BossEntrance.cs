using Velmora.Bosses;
using Velmora.Lessons;

namespace Velmora.World.Moves;

/// <summary>
/// He steps into the arena and sees who rules it; nobody does anything before the bar is full. Who comes back after a defeat
/// knows all that: any key or touch ends it.
/// </summary>
sealed class BossEntrance(LocationManager places, Stage stage)
{
    /// <summary>Until the bar has slid in, and begins to fill.</summary>
    const float BarSeconds = 0.4f;

    readonly Patience patience = new(mayEnd: places.KnownBoss == stage.map.Name);

    /// <summary>Nothing has led him there: he begins in the doorway.</summary>
    public IEnumerator<Wait> RunAlone()
    {
        (places.currentPlayingWorldId, places.currentPlayingStageId) = (stage.WorldId, stage.map.Number);
        places.playingHardStage = stage.map.IsHard;
        places.Music.Follow(Worlds.Of(stage.map));
        GameManager.Instance.MovePlayerToStageDoor(Direction.Up);
        places.ShowToCamera(stage);
        places.TellEntered();
        using var journey = new Journey();
        journey.Arrive();
        yield return Wait.Until(Run());
        stage.Begin();
    }

    public IEnumerator<Wait> Run()
    {
        var hud = ScreenIngame.Instance;
        hud.HideInterface();
        yield return Wait.Seconds(0.3f);
        GameManager.Instance.player.TryMove(Direction.Up);
        yield return patience.For(1);
        var boss = (Boss)stage.GetBoss()!;
        hud.ShowBossBar(boss.hp);
        yield return patience.For(BarSeconds);
        hud.bossHealthBar.ShowName(boss.Called);
        if (places.KnownBoss != stage.map.Name)
            boss.Greet();
        yield return patience.For(2.7f - BarSeconds);
        if (patience.HasEnded)
            hud.bossHealthBar.ShowFull();
        hud.ShowInterface();
        stage.SpawnEnemies();
        places.Music.MeetBoss();
        places.KnownBoss = stage.map.Name;
    }
}
