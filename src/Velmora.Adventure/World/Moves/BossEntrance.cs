using Velmora.Bosses;
using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// He steps into the arena and sees who rules it; nobody does anything before the bar is full. Who comes back after a defeat
/// knows all that: any key or touch ends it.
/// </summary>
sealed class BossEntrance(Stage stage) : Way
{
    /// <summary>Until the bar has slid in, and begins to fill.</summary>
    const float BarSeconds = 0.4f;

    readonly Patience patience = new(mayEnd: Places.KnownScene == stage.map.Name);

    /// <summary>Nothing has led him there: he begins in the doorway.</summary>
    protected internal override IEnumerator<Wait> Go()
    {
        (Places.currentPlayingWorldId, Places.currentPlayingStageId) = (stage.WorldId, stage.map.Number);
        Places.playingHardStage = stage.map.IsHard;
        Places.Music.Follow(Worlds.Of(stage.map));
        GameManager.Instance.MovePlayerToStageDoor(Direction.Up);
        Places.ShowToCamera(stage);
        Places.TellEntered();
        using var journey = new Journey();
        journey.Arrive();
        yield return Wait.Until(Appear());
        stage.Begin();
    }

    public IEnumerator<Wait> Appear()
    {
        var hud = ScreenIngame.Instance;
        hud.HideInterface();
        yield return Wait.Seconds(0.3f);
        Hero.TryMove(Direction.Up);
        yield return patience.For(1);
        var boss = (Boss)stage.GetBoss()!;
        hud.ShowBossBar(boss.hp);
        yield return patience.For(BarSeconds);
        hud.bossHealthBar.ShowName(boss.Called);
        if (Places.KnownScene != stage.map.Name)
            boss.Greet();
        yield return patience.For(2.7f - BarSeconds);
        if (patience.HasEnded)
            hud.bossHealthBar.ShowFull();
        hud.ShowInterface();
        stage.SpawnEnemies();
        Places.Music.MeetBoss();
        Places.KnownScene = stage.map.Name;
    }
}
