using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// A test of the stage that the player is building. After each defeat it begins anew. The player has won it when he has
/// beaten it alive.
/// </summary>
sealed class TestedStage : WorkshopStage
{
    const float WakeSeconds = 0.5f;
    const float DeathSeconds = 1;
    const float VictorySeconds = 1;

    bool isWon;

    /// <summary>Keeps the hero still at the beginning and after the victory.</summary>
    readonly List<Hold> stillness = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        GameManager.Instance.player.FootHolds.Take(this);
    }

    static WorkshopManager Workshop => WorkshopManager.Instance;

    /// <summary>The test shows the same part of the stage as the workbench.</summary>
    public override Panorama? WideView => null;

    public override void Furnish(ScreenIngame hud) => hud.ShowOnly(ScreenIngame.TopBarTypes.HeartsAndRestart);

    public override void Begin()
    {
        base.Begin();
        HoldHero();
        Call(Wake, WakeSeconds);
    }

    void Wake()
    {
        WakeEnemies();
        stillness.ForEach(static hold => hold.Dispose());
    }

    void HoldHero() =>
        stillness.AddRange([
            GameManager.Instance.player.MoveHolds.Take(this),
            InputManager.Instance.StopPlayerMovement(this),
        ]);

    public override void Restart() => Workshop.Test.RestartStageCreateMode();

    public override IEnumerator<Wait> AfterDeath(Defeat defeat)
    {
        yield return Wait.Seconds(DeathSeconds);
        if (!Object.IsDestroyed && !isWon)
            Restart();
    }

    /// <summary>Notes the victory. A hero who falls together with the last enemy hasn't won.</summary>
    public override void Reward(bool dontReceivePuzzleXp)
    {
        if (GameManager.Instance.player.dead)
            return;
        isWon = true;
        Workshop.NoteWon();
        HoldHero();
        // Shots that are still flying can't hurt the hero any more.
        GameManager.Instance.player.InvulnerableHolds.Take(this);
        Call(Workshop.OfferToPublish, VictorySeconds);
    }
}
