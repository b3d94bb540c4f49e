using Velmora.Journal;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>A room of the dungeon. The same one can lie in each depth; the deeper, the faster are those who live there.</summary>
/// <param name="depth">From 0.</param>
public class DungeonRoom(int depth) : Stage
{
    const float DefeatSeconds = 2.2f;
    const float DarkenSeconds = 0.2f;
    const float LightSeconds = 0.5f;

    /// <summary>He is what one looks at: no lamp lights as much of the floor.</summary>
    const float HeroReach = 5;

    /// <summary>Warm, so that everything cool around him steps back.</summary>
    static readonly Color heroLight = Color.Parse("#ffe6b4");

    static DungeonManager Dungeon => DungeonManager.Instance;

    public override WorldKind WorldAround => Worlds.Depths[depth];

    /// <summary>They are all there when he comes.</summary>
    protected override float LongestSpawnDelay => 0;

    public override void Load()
    {
        base.Load();
        foreach (var enemy in enemies)
            enemy.SetDifficulty(depth);
        foreach (var lamp in Object.FindAllBelow<LightPole>())
            lamp.pointLight.Color = WorldAround.Lamplight;
    }

    // ---- Its lamps

    public void PutOutLamps()
    {
        foreach (var lamp in Object.FindAllBelow<LightPole>())
            lamp.PutOut();
        Get<Evening>()!.Lamplight = 0;
    }

    /// <summary>One after another.</summary>
    /// <returns>How many there are.</returns>
    public int LightLamps(float delay, float seconds)
    {
        var lamps = Object.FindAllBelow<LightPole>();
        foreach (var (number, lamp) in lamps.Index())
            lamp.LightUp(seconds, delay + number * seconds);
        var evening = Get<Evening>()!;
        Game.Tweens.Value(Object, 0, 1, lamps.Count * seconds, share => evening.Lamplight = share).Delay(delay);
        return lamps.Count;
    }

    /// <summary>Where he goes it is bright.</summary>
    public static void LightHero()
    {
        var light = GameManager.Instance.player.pointLight;
        if (light.Object.IsActiveItself)
            return;
        light.Object.IsActiveItself = true;
        (light.Intensity, light.Range, light.Color) = (0, HeroReach, heroLight);
        light.IntensityTo(1, LightSeconds);
    }

    // ---- What of the HUD is needed

    public override bool DropsOwn(GridThing beaten) => DungeonManager.Instance.DropsOrb(beaten);

    public override void Furnish(ScreenIngame hud)
    {
        hud.SetBottomBar(ScreenIngame.BottomBarTypes.OptionsShopBagAndQuest);
        hud.SetTopBar(ScreenIngame.TopBarTypes.HeartsLevelCoinsAndGems);
    }

    public override void Introduce(ScreenIngame hud) => LightHero();

    // ---- Ways

    /// <summary>Nobody goes back: it grows dark behind him.</summary>
    public override void GoThrough(Door door)
    {
        if (door.stageOrder != Door.StageOrder.Next)
            return;
        foreach (var lamp in Object.FindAllBelow<LightPole>())
            lamp.GoOut(DarkenSeconds);
        LocationManager.Instance.MoveToStage(door, 0);
    }

    public override void Restart() { }

    /// <summary>Whatever takes him away ends his run.</summary>
    public override void BidFarewell()
    {
        base.BidFarewell();
        var light = GameManager.Instance.player.pointLight;
        light.KillTweens();
        (light.Intensity, light.Range, light.Color) = (1, Player.Reach, Color.White);
        light.Object.IsActiveItself = false;
        Dungeon.OnFinishDungeon();
    }

    public override Action GiveUp => EndOfRun.GiveUp;

    public override void EnterPortal() => EndOfRun.AtPortal(base.EnterPortal);

    public override void Reward(bool dontReceivePuzzleXp)
    {
        base.Reward(dontReceivePuzzleXp);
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
