using Velmora.Dungeon;
using Velmora.Minigames;
using Velmora.Packages;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Start;

/// <summary>A single stage for trying it out. There is no way on, and nothing is lost by mistakes.</summary>
public sealed class SingleStage(StageTemplate stage) : IRun
{
    /// <summary>Seconds from a victory until the player can try the stage again.</summary>
    internal const float VictorySeconds = 1.2f;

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
        /// <summary>
        /// Shows only hearts, restart and options: a stage that isn't published can't be shared, and there is no list
        /// to return to.
        /// </summary>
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
