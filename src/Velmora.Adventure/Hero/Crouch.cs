using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>Makes the hero crouch when he stands still below an enemy, because his head would hide it.</summary>
sealed class Crouch : Component, IUpdated
{
    /// <summary>
    /// Seconds of standing still before the hero crouches, so that he doesn't bob when he only walks past.
    /// </summary>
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
