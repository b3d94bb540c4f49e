using Velmora.Bosses;
using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// The entrance of a boss: the hero steps into the arena and sees who rules it. Nobody does anything before the boss's
/// health bar is full. A player who comes back after a defeat can end the scene with any key or touch.
/// </summary>
sealed class BossEntrance(Stage stage) : Way
{
    /// <summary>The hero stands in the doorway for so long before he steps into the arena.</summary>
    const float DoorwaySeconds = 0.3f;

    /// <summary>Time from the hero's step into the arena until the boss's health bar appears.</summary>
    const float LookSeconds = 1;

    /// <summary>How long the boss's health bar takes to slide in, before it begins to fill.</summary>
    const float BarSeconds = 0.4f;

    /// <summary>Time from the appearance of the boss's health bar until the fight begins.</summary>
    const float GreetingSeconds = 2.7f;

    readonly SceneTimer timer = new(canSkip: Places.KnownScene == stage.map.Name);

    /// <summary>Starts the boss's stage on its own: the hero begins in the doorway.</summary>
    protected internal override IEnumerator<Wait> Go()
    {
        Places.currentPlayingWorldId = stage.WorldId;
        Places.currentPlayingStageId = stage.map.Number;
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

    /// <summary>Lets the hero step into the arena, and the boss greet him. Then the fight begins.</summary>
    public IEnumerator<Wait> Appear()
    {
        var hud = ScreenIngame.Instance;
        hud.HideInterface();
        yield return Wait.Seconds(DoorwaySeconds);
        Hero.TryMove(Direction.Up);
        yield return timer.For(LookSeconds);
        var boss = (Boss)stage.GetBoss()!;
        hud.ShowBossBar(boss.hp);
        yield return timer.For(BarSeconds);
        hud.bossHealthBar.ShowName(boss.Called);
        if (Places.KnownScene != stage.map.Name)
            boss.Greet();
        yield return timer.For(GreetingSeconds - BarSeconds);
        if (timer.WasSkipped)
            hud.bossHealthBar.ShowFull();
        hud.ShowInterface();
        stage.SpawnEnemies();
        Places.Music.MeetBoss();
        Places.KnownScene = stage.map.Name;
    }
}
