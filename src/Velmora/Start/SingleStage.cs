using Velmora.Dungeon;
using Velmora.Minigames;
using Velmora.Packages;
using Velmora.Races;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Start;

/// <summary>A single stage for trying it out. There is no way on, and nothing is lost by mistakes.</summary>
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

    /// <summary>Begins the stage again after it is won.</summary>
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

        /// <summary>The stage isn't published, so there is nothing to share and no list to return to.</summary>
        public override void Furnish(ScreenIngame hud) =>
            hud.ShowOnly(ScreenIngame.TopBarTypes.HeartsAndRestart, ScreenIngame.BottomBarTypes.OptionsOnly);

        public override IEnumerator<Wait> AfterDeath(Defeat defeat) => defeat.TryAgain(seconds: 1);

        public override void Reward(bool dontReceivePuzzleXp) => Call(GameManager.Instance.TryAgain, VictorySeconds);
    }

    sealed class TrialRoom(int depth) : DungeonRoom(depth)
    {
        /// <summary>The hero hasn't come through the dungeon's entrance, which usually turns on his light.</summary>
        public override void Furnish(ScreenIngame hud)
        {
            base.Furnish(hud);
            LightHero();
        }

        public override void EnterPortal() => GameManager.Instance.TryAgain();

        public override IEnumerator<Wait> AfterDeath(Defeat defeat) => defeat.TryAgain(seconds: 1);
    }
}

/// <summary>Lets any stage be played by itself.</summary>
public static class Trials
{
    extension(StageTemplate stage)
    {
        /// <summary>
        /// Makes a run of this stage alone, for trying it out. Mistakes cost nothing, and a won stage begins anew.
        /// </summary>
        public IRun Alone()
        {
            return stage.Map.IsRace ? new TimeAttackRun([stage], seed: 1, BeginAnew) : new SingleStage(stage);

            static void BeginAnew() =>
                LocationManager.Instance.Call(static () => LocationManager.Instance.MoveToTimeAttack(), seconds: 1.2f);
        }
    }
}
