using Velmora.Services;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>
/// One of a race's small stages. All heroes are equal here, and on foot; hits cost time, not hearts; nothing is earned
/// or lost.
/// </summary>
public sealed class TimeAttackStage : Stage
{
    /// <summary>The race begins anew so long after the hero has fallen.</summary>
    const float DeathSeconds = 0.75f;

    RaceCrowd crowd = null!;

    public override bool Teaches => false;
    public override bool DropsCoins => false;
    public override bool IsEqualForAll => true;
    public override bool HitsCostTime => true;
    public override bool LosesByLeaving => false;
    public override bool LeavesTime => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        GameManager.Instance.player.FootHolds.Take(this);
        GameManager.Instance.player.InvincibleHolds.Take(this);
    }

    public override void Load()
    {
        base.Load();
        crowd = Object.Add<RaceCrowd>();
    }

    public override void Furnish(ScreenIngame hud) => hud.ShowOnly(ScreenIngame.TopBarTypes.OnlyRestart);

    /// <summary>Always true: a restart that is asked for too early waits until it is possible.</summary>
    public override bool CanRestart => true;

    public override void Restart() => ScreenTimeAttack.Instance.ButtonRestart();

    /// <summary>Cheers, and goes on to the next stage or to the end of the race.</summary>
    public override void Reward(bool dontReceivePuzzleXp)
    {
        crowd.Cheer();
        LocationManager.Instance.MoveToTimeAttackStage();
    }

    /// <summary>Begins the race anew.</summary>
    public override IEnumerator<Wait> AfterDeath(Defeat defeat)
    {
        ScreenFade.Instance.Close(0.25f, 0.5f);
        yield return Wait.Seconds(DeathSeconds);
        LocationManager.Instance.MoveToTimeAttack(dontFadeInScreen: true);
        AdsManager.Instance.ShowInterstitial();
    }
}
