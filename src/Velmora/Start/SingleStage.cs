using Velmora.Dungeon;
using Velmora.Minigames;
using Velmora.Packages;
using Velmora.Races;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Start;

/// <summary>One stage alone, to try it out: there is no way on, and no mistake costs anything.</summary>
public sealed class SingleStage(StageTemplate stage) : IRun
{
    static LocationManager Places => LocationManager.Instance;

    public void Begin()
    {
        var needed = AssetBundleManager.GetRequiredBundles(stage.Map);
        if (!AssetBundleManager.Instance.CheckIfMultipleBundlesAreCachedAndAskToDownload(needed, Begin))
            return;
        if (stage.Map.IsMinigame)
            Places.TryOutMinigame(stage.Map);
        else if (stage.Map.IsHome)
            Places.TryOutAtHome(stage.Map);
        else if (stage.Map.IsTreasureRoom)
            Places.TryOutTreasureRoom();
        else
            Places.Arrive(stage);
    }

    public StageTemplate? Behind(Door door) => null;

    /// <summary>Won, and once more.</summary>
    public void End() => GameManager.Instance.TryAgain();

    public Stage NewStage() =>
        stage.Map.IsDungeon ? new TrialRoom(DungeonManager.Instance.currentTilesetDifficulty)
        : stage.Map.IsBuilt ? new TrialBuilt()
        : new TrialStage();

    sealed class TrialStage : Stage
    {
        public override bool KeepsReviveOffer => true;

        public override IEnumerator<Wait> AfterDeath(Defeat defeat) =>
            defeat.OfferRevive(seconds: 1, isPressing: false);
    }

    sealed class TrialBuilt : WorkshopStage
    {
        const float VictorySeconds = 1.2f;

        /// <summary>Nobody has published it: there is nothing to share, and no list to go back to.</summary>
        public override void Furnish(ScreenIngame hud) =>
            hud.ShowOnly(ScreenIngame.TopBarTypes.HeartsAndRestart, ScreenIngame.BottomBarTypes.OptionsOnly);

        public override IEnumerator<Wait> AfterDeath(Defeat defeat) => defeat.TryAgain(seconds: 1);

        public override void Reward(bool dontReceivePuzzleXp) => Call(GameManager.Instance.TryAgain, VictorySeconds);
    }

    sealed class TrialRoom(int depth) : DungeonRoom(depth)
    {
        /// <summary>No way has led him here on which he could have lit up.</summary>
        public override void Furnish(ScreenIngame hud)
        {
            base.Furnish(hud);
            LightHero();
        }

        public override void EnterPortal() => GameManager.Instance.TryAgain();

        public override IEnumerator<Wait> AfterDeath(Defeat defeat) => defeat.TryAgain(seconds: 1);
    }
}

public static class Trials
{
    extension(StageTemplate stage)
    {
        /// <summary>For whoever tries it out: no mistake costs anything, and won, it begins anew.</summary>
        public IRun Alone()
        {
            return stage.Map.IsRace ? new TimeAttackRun([stage], seed: 1, BeginAnew) : new SingleStage(stage);

            static void BeginAnew() =>
                LocationManager.Instance.Call(static () => LocationManager.Instance.MoveToTimeAttack(), seconds: 1.2f);
        }
    }
}
