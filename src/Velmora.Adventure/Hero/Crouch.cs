using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>His head would hide whoever stands above him. So he makes himself small there, once he stands still.</summary>
sealed class Crouch : Component, IUpdated
{
    /// <summary>Who only walks past doesn't bob.</summary>
    const float PauseSeconds = 0.12f;

    Player hero = null!;
    double busyUntil;

    protected override void Start() => hero = Get<Player>()!;

    public void Update()
    {
        if (LocationManager.Instance.currentStage is not { } stage)
            return;
        if (IsBusy)
            busyUntil = Game.Time.Game.Now;
        else if (Game.Time.Game.Now >= busyUntil + PauseSeconds)
            hero.Steps.Settle(isLow: stage.Grid.ThingAt<Enemy>(hero.currentPosIndex + Direction.Up) is not null);
    }

    bool IsBusy =>
        hero is not { isMoving: false, attacking: false, sleeping: false, dead: false }
        || hero.mountEnabled
        || hero.isInsideMinecart
        || hero.Gestures.HasDrawnBack;
}
