using Velmora.Journal;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// A room of the dungeon. The same room can appear in each depth; deeper down its enemies are faster.
/// </summary>
/// <param name="depth">The depth, from 0.</param>
public class DungeonRoom(int depth) : Stage
{
    const float DefeatSeconds = 2.2f;
    const float DarkenSeconds = 0.2f;
    const float LightSeconds = 0.5f;

    /// <summary>
    /// The radius of the hero's light. It is larger than any lamp's, because players look at him most.
    /// </summary>
    const float HeroReach = 5;

    static DungeonManager Dungeon => DungeonManager.Instance;

    public override WorldKind WorldAround => Worlds.Depths[depth];

    /// <summary>Half the width of the HUD's column: creatures live in the caves on both sides of the room.</summary>
    public override float BesideKeys => 1;

    /// <summary>All enemies are there when the hero comes.</summary>
    protected override float LongestSpawnDelay => 0;

    public override Action GiveUp => EndOfRun.GiveUp;

    public override bool TryDropOwn(GridThing beaten) => Dungeon.TryDropOrb(beaten);

    public override void Load()
    {
        base.Load();
        foreach (var enemy in enemies)
            enemy.SetDifficulty(depth);
    }

    // ---- The lamps

    public void PutOutLamps()
    {
        foreach (var lamp in Object.FindAllBelow<LightPole>())
            lamp.PutOut();
        Get<Evening>()!.Lamplight = 0;
    }

    /// <summary>Lights the lamps one after another.</summary>
    /// <returns>The number of lamps.</returns>
    public int LightLamps(float delay, float seconds)
    {
        var lamps = Object.FindAllBelow<LightPole>();
        foreach (var (number, lamp) in lamps.Index())
            lamp.LightUp(seconds, delay + number * seconds);
        var evening = Get<Evening>()!;
        Game.Tweens.Value(Object, 0, 1, lamps.Count * seconds, share => evening.Lamplight = share).Delay(delay);
        return lamps.Count;
    }

    /// <summary>Turns on the light around the hero.</summary>
    public static void LightHero()
    {
        var light = GameManager.Instance.player.pointLight;
        if (light.Object.IsActiveItself)
            return;
        light.Object.IsActiveItself = true;
        light.Intensity = 0;
        light.Range = HeroReach;
        light.IntensityTo(1, LightSeconds);
    }

    // ---- The HUD

    public override void Furnish(ScreenIngame hud)
    {
        hud.SetBottomBar(ScreenIngame.BottomBarTypes.OptionsShopBagAndQuest);
        hud.SetTopBar(ScreenIngame.TopBarTypes.HeartsLevelCoinsAndGems);
    }

    public override void Introduce(ScreenIngame hud) => LightHero();

    // ---- Ways

    /// <summary>Takes the hero through a door. He can't go back, so the lamps behind him go out.</summary>
    public override void GoThrough(Door door)
    {
        if (door.stageOrder != Door.StageOrder.Next)
            return;
        foreach (var lamp in Object.FindAllBelow<LightPole>())
            lamp.GoOut(DarkenSeconds);
        LocationManager.Instance.MoveToStage(door, 0);
    }

    public override void Restart() { }

    /// <summary>Ends the run, for whatever reason the hero leaves.</summary>
    public override void BidFarewell()
    {
        base.BidFarewell();
        var light = GameManager.Instance.player.pointLight;
        light.KillTweens();
        light.Intensity = 1;
        light.Range = Player.Reach;
        light.Object.IsActiveItself = false;
        Dungeon.OnFinishDungeon();
    }

    public override void EnterPortal() => EndOfRun.AtPortal(base.EnterPortal);

    public override void Reward(bool dontReceivePuzzleXp)
    {
        base.Reward(dontReceivePuzzleXp);
        // The last room has no enemies, only a chest and the portal, so the dungeon is beaten before it.
        if (Dungeon.Descent.Room == Descent.NumberOfStages - 1)
            AnalyticsManager.LogEvent("complete_dungeon");
        AnalyticsManager.LogEvent(
            "level_complete_dungeon",
            ("level", Dungeon.Descent.qtyStagesCompletedCurrentRun + 1)
        );
    }

    // ---- Defeat

    public override IEnumerator<Wait> AfterDeath(Defeat defeat)
    {
        AnalyticsManager.LogEvent("player_died_dungeon");
        yield return Wait.Seconds(DefeatSeconds);
        ScreenManager.Instance.Open<ScreenReviveDungeon>();
    }

    public override void OnRevive() => AnalyticsManager.LogEvent("player_revive_dungeon");
}
