using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.House;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Tests.Dungeon;

/// <summary>
/// Each day begins at the first depth, and each week has another relic. A clock that is set back or a damaged save must
/// do no harm.
/// </summary>
public sealed class ClockTests : IDisposable
{
    static readonly DateTime thursday = new(2026, 5, 7, 22, 0, 0);

    readonly Preferences stored = new();
    readonly SetClock clock = new() { Now = thursday };
    Game game;

    public ClockTests() => game = Start();

    public void Dispose() => game.Dispose();

    static SaveManager Save => SaveManager.Instance;
    static DungeonManager Dungeon => DungeonManager.Instance;

    Game Start()
    {
        game?.Dispose();
        var next = GameScene.Create(new Outside { Preferences = stored, Clock = clock });
        Save.LoadGame();
        return next;
    }

    /// <returns>The texts of both countdowns at this moment.</returns>
    (string Day, string Week) LookAt(DateTime moment)
    {
        clock.Now = moment;
        using var look = DungeonTicketSystem.Instance.StartCountdown(GameManager.Instance.player);
        return (
            SharedCounters.Instance.DungeonDifficultyReset.Text,
            SharedCounters.Instance.DungeonWeeklyRelicReset.Text
        );
    }

    [Fact]
    public void Midnight_leads_back_to_the_first_depth_once_somebody_looks()
    {
        LookAt(thursday);
        Save.DungeonDifficulty = 2;
        Assert.Equal(("0:30:00", "6d 0h 30m"), LookAt(thursday.AddHours(1.5)));
        Assert.Equal(2, Save.DungeonDifficulty);

        clock.Now = thursday.AddHours(3);
        game.Step();
        Assert.Equal(2, Save.DungeonDifficulty);
        Assert.Equal("23:00:00", LookAt(clock.Now).Day);
        Assert.Equal(0, Save.DungeonDifficulty);
    }

    [Theory]
    [InlineData("soon")]
    [InlineData("05/09/2026 00:00:00")]
    public void A_day_whose_begin_is_unknown_began_at_midnight(string begin)
    {
        stored.Set("LocalTimeDifficultyReset", begin);
        game = Start();
        Assert.Equal("2:00:00", LookAt(thursday).Day);
    }

    [Fact]
    public void Five_orbs_in_five_runs_wake_the_relic_of_the_week_at_once()
    {
        LookAt(thursday);
        Dungeon.Relic.probabilityDropOrb = 100;
        Dungeon.InitDungeon();
        Assert.Equal((true, false), (Dungeon.WillDropOrb(), Dungeon.WillDropOrb()));
        // The orb still lies there, so it doesn't count yet.
        Assert.Equal((0, false), (Dungeon.Relic.Orbs, Dungeon.HasFoundOrb));

        for (var run = 0; run < 5; run++)
        {
            Assert.Equal(0, Trophies(13));
            Dungeon.InitDungeon();
            Assert.False(Dungeon.HasFoundOrb);
            Assert.True(Dungeon.WillDropOrb());
            Dungeon.CollectOrb();
        }
        // The relic counts even if the game is closed at this very moment.
        game = Start();
        Dungeon.Relic.probabilityDropOrb = 100;
        Dungeon.InitDungeon();
        Assert.Equal((1, false), (Trophies(13), Dungeon.WillDropOrb()));

        LookAt(thursday.AddDays(7));
        Assert.Equal(
            (14, 0, true),
            (Dungeon.Relic.CurrentRelicDecoration.id, Dungeon.Relic.Orbs, Dungeon.WillDropOrb())
        );

        // When the same relic's week comes again, the player still has only one.
        Save.CurrentDungeonRelicIndex = 0;
        Dungeon.Relic.ReceiveRelic();
        Assert.Equal(1, Trophies(13));
    }

    [Fact]
    public void Each_week_has_another_relic_until_the_first_one_comes_again()
    {
        LookAt(thursday);
        var relics = new List<int>();
        for (var week = 1; week <= 6; week++)
        {
            relics.Add(Dungeon.Relic.CurrentRelicDecoration.id);
            LookAt(thursday.AddDays(7 * week));
        }
        Assert.Equal([13, 14, 15, 16, 17, 13], relics);
    }

    [Fact]
    public void An_orb_still_finds_its_place_if_its_week_ends_while_the_screen_opens()
    {
        LookAt(thursday);
        Save.QtyCollectibleDungeonRelic = 1;
        var orbs = ScreenDungeonOrbs.Instance;
        orbs.Open(withNewOrb: true);
        LookAt(thursday.AddDays(7));
        Assert.Equal(0, Dungeon.Relic.Orbs);
        game.Wait(5);
        orbs.Back();
        game.Wait(1);
        Assert.False(orbs.IsShown);
    }

    static int Trophies(int id) =>
        HouseEditorManager.Instance.GetInventoryItemById(DecorationItem.Category.Trophy, id)?.qty ?? 0;

    [Theory]
    [InlineData("DungeonDifficulty", 7, 3)]
    [InlineData("DungeonDifficulty", -2, 0)]
    [InlineData("QtyCollectibleDungeonRelic", 9, 5)]
    [InlineData("QtyCollectibleDungeonRelic", -7, -1)]
    [InlineData("QtyUnlockedDungeonContent", 99, 16)]
    [InlineData("CurrentDungeonRelicIndex", 5, 4)]
    public void What_lies_out_of_range_becomes_the_nearest_that_there_is(string key, int value, int valid)
    {
        stored.Set(key, value);
        game = Start();
        Assert.Equal(valid, typeof(SaveManager).GetProperty(key)!.GetValue(Save));
    }
}
