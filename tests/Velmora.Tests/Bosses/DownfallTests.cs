using Velmora.Bosses;
using Velmora.Presents;
using Velmora.Progression;
using Velmora.Props;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Bosses;

public class DownfallTests
{
    /// <summary>
    /// The hero stands among thorns, and coins lie where the trophy and the letter will appear. Nothing may happen to
    /// him except that he has won.
    /// </summary>
    [Fact]
    public void The_victor_watches_unhurt_and_loses_nothing()
    {
        using var game = new TestCampaign(stage: "forest-17");
        var boss = (Boss)game.Stage.GetBoss()!;
        game.WaitUntil(() => InputManager.Instance.detectionEnabled);
        game.StandOn(new(5, 5));
        for (var x = 1; x <= 9; x++)
            FloorSpikeBossForest.Grow("FT-Thorn", game.Stage, new(x, 6));
        foreach (var cell in (Vector2Int[])[new(5, 4), new(8, 3)])
            ItemManager.Instance.DropItem("IT-CoinGold", cell.Centre, cell.Centre, cell);
        Beat(boss);
        game.Wait(0.3);
        Assert.Null(game.Stage.Object.FindBelow<FloorSpikeBossForest>());

        game.Wait(8.1);
        Assert.False(InputManager.Instance.detectionEnabled);
        game.Wait(0.2);
        Assert.True(InputManager.Instance.detectionEnabled);
        // The hero's new level has earned him 100 coins.
        Assert.Equal((game.Hero.MaxHP, 150), (game.Hero.HP, game.Save.Coins + game.Save.Wallet.Coins.Owed));
        Assert.True(game.Stage.GetExitDoor()!.open);
        Assert.Equal("{5, 6}", string.Join(' ', CellsOf("P", game)));
        Assert.IsType<ItemDropTrophy>(game.Places.Grid.ItemAt<ItemDrop>(new(5, 4)));
        Assert.Equal("Forest", game.Places.Grid.ItemAt<ItemDropLetter>(new(8, 3))!.keyMessageLetter);
    }

    /// <summary>The hero stands where the letter would lie, and the Lord's body covers the cell beside it.</summary>
    [Fact]
    public void The_letter_waits_until_he_comes_for_it()
    {
        using var game = new TestCampaign(stage: "toy-13");
        game.WaitUntil(() => InputManager.Instance.detectionEnabled);
        var boss = (Boss)game.Stage.GetBoss()!;
        game.StandOn(boss.LetterCell(game.Stage.GetExitDoor()!.currentPosIndex));
        boss.currentPosIndex = game.Hero.currentPosIndex + Direction.Right;
        Beat(boss);
        game.Wait(8.4);
        Assert.False(ScreenManager.Instance.IsScreenOpen<ScreenLetter>());
        Assert.NotNull(game.Stage.Object.FindBelow<ItemDropLetter>());
    }

    /// <summary>The light shows on which side the Lord lies.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void The_Lord_topples_away_from_his_victor(int side)
    {
        using var game = new TestCampaign(stage: "toy-13");
        game.WaitUntil(() => InputManager.Instance.detectionEnabled);
        var boss = (Boss)game.Stage.GetBoss()!;
        game.StandOn(boss.currentPosIndex + new Vector2Int(side, 0));
        Beat(boss);
        game.Wait(3);
        Assert.Equal(-side, Math.Sign(boss.Object.Child("Limelight")!.LocalPosition.X));
    }

    /// <summary>A trophy that falls onto the hero is picked up once he can move again.</summary>
    [Fact]
    public void A_trophy_is_added_to_the_house_as_it_is_picked_up_and_only_once()
    {
        using var game = new TestCampaign(stage: "forest-17");
        for (var round = 0; round < 2; round++)
        {
            var trophy = ItemManager.Instance.Show<ItemDropTrophy>("IT-TrophyForest", game.Hero.currentPosIndex);
            trophy.Land();
            Assert.Equal(round == 0 ? "" : "5,1,1|", game.Save.HouseInventory);
            trophy.Collect();
            Assert.Equal("5,1,1|", game.Save.HouseInventory);
            Assert.IsType<ScreenItemEarned>(ScreenManager.Instance.currentScreen);
        }
    }

    /// <summary>The message about the hero's new level would cover the letter.</summary>
    [Fact]
    public void He_reads_the_letter_to_the_end()
    {
        using var game = new TestCampaign(stage: "forest-17");
        game.WaitUntil(() => InputManager.Instance.detectionEnabled);
        Beat((Boss)game.Stage.GetBoss()!);
        game.Wait(8.6);
        game.Places.Grid.ItemAt<ItemDrop>(new(8, 3))!.Collect();
        game.Wait(5);
        Assert.IsType<ScreenLetter>(ScreenManager.Instance.currentScreen);

        ScreenManager.Instance.PressCancel();
        game.WaitUntil(() => ScreenManager.Instance.currentScreen is ScreenLevelUp);
    }

    /// <summary>A beaten boss is no longer visible, so taps on his place must work as anywhere else.</summary>
    [Theory]
    [InlineData("forest-17")]
    [InlineData("toy-13")]
    public void Where_he_was_a_tap_means_the_ground(string stage)
    {
        using var game = new TestCampaign(stage: stage);
        game.WaitUntil(() => InputManager.Instance.detectionEnabled);
        LevelingSystem.Instance.Load(LevelingSystem.Instance.maxLevel, 0);
        var boss = (Boss)game.Stage.GetBoss()!;
        Beat(boss);
        game.Wait(10);
        foreach (var left in game.Stage.Object.FindAllBelow<ItemDrop>().ToList())
            left.Collect();
        // The trophy's screen comes first, then the letter's.
        for (var seconds = 0; seconds < 8; seconds++)
        {
            game.Wait(1);
            ScreenManager.Instance.PressCancel();
        }
        Assert.IsType<ScreenIngame>(ScreenManager.Instance.currentScreen);

        var start = boss.currentPosIndex + Direction.Down + Direction.Down;
        foreach (var way in (Vector2Int[])[new(0, -3), new(-1, -4), new(2, -4), new(-2, -3)])
        {
            game.StandOn(start);
            // The camera has to come to rest first.
            game.Wait(1);
            game.Game.Tap(game.Stage.Object.Position + (start + way).Centre);
            game.WaitUntil(() => game.Hero.currentPosIndex == start + way, atMost: 4);
        }
    }

    internal static void Beat(Boss boss)
    {
        boss.invulnerable = false;
        boss.hp = 1;
        boss.ReceiveAttack(default, 1, isCritical: false);
    }

    static IEnumerable<Vector2Int> CellsOf(string code, TestCampaign game) =>
        from x in Enumerable.Range(0, game.Stage.Grid.Width)
        from row in Enumerable.Range(0, game.Stage.Grid.Height)
        let cell = new Vector2Int(x, row)
        where game.Places.Grid.GetAboveFloorId(cell) == code
        select cell;
}
