using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>A stage that its builder tries out. He begins it anew as often as he falls, and has won it when he has beaten it alive.</summary>
sealed class TestedStage : WorkshopStage
{
    const float WakeSeconds = 0.5f;
    const float DeathSeconds = 1;
    const float VictorySeconds = 1;

    bool isWon;

    /// <summary>He looks around first, and rests at the end.</summary>
    readonly List<Hold> rest = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        GameManager.Instance.player.FootHolds.Take(this);
    }

    static WorkshopManager Workshop => WorkshopManager.Instance;

    /// <summary>He sees it as he has built it.</summary>
    public override Panorama? WideView => null;

    public override void Furnish(ScreenIngame hud) => hud.ShowOnly(ScreenIngame.TopBarTypes.HeartsAndRestart);

    public override void Begin()
    {
        base.Begin();
        LetHimRest();
        Call(Wake, WakeSeconds);
    }

    void Wake()
    {
        WakeEnemies();
        rest.ForEach(static hold => hold.Dispose());
    }

    void LetHimRest() =>
        rest.AddRange([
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

    /// <summary>The dead don't win, though the last of their enemies fall with them.</summary>
    public override void Reward(bool dontReceivePuzzleXp)
    {
        if (GameManager.Instance.player.dead)
            return;
        isWon = true;
        Workshop.NoteWon();
        LetHimRest();
        // Nothing that still flies can take it from him.
        GameManager.Instance.player.InvulnerableHolds.Take(this);
        Call(Workshop.OfferToPublish, VictorySeconds);
    }
}
