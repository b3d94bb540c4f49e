using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Props;
using Velmora.Start;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;
using CoinType = Velmora.Props.ItemManager.CoinType;

namespace Velmora.Tests.Props;

public class DropTests
{
    const string Meadow = """
        #######
        #.....#
        #.....#
        #..@..#
        #.....#
        #.....#
        #######
        """;

    /// <summary>The hero steps on a coin that his magnet has just drawn.</summary>
    [Fact]
    public void A_coin_pays_once_however_often_it_is_taken()
    {
        using var game = new TestGame(Meadow);
        var coins = SaveManager.Instance.Wallet.Coins;
        ItemManager.Instance.DropCoin(new(1, 1), new(1, 1), collectNow: false);
        game.Wait(1);
        var coin = game.Stage.Object.FindBelow<ItemDropCoin>()!;
        coin.CollectUsingMagnet();
        var once = coins.Total;
        coin.Collect();
        Assert.Equal((true, once), (once > 0, coins.Total));
    }

    /// <summary>Luck may double what an enemy leaves.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(100, 2)]
    public void Whoever_is_lucky_gets_twice_the_coins(int luck, int coins)
    {
        using var game = new TestGame(
            Meadow.Replace("#..@..#", "#..@.s#").Insert(0, "[legend]\ns  E-BlueSlime\n[plan]\n")
        );
        PlayerEquipmentManager.Instance.equippedAccessories[0] = new()
        {
            category = PlayerEquipment.Category.Accessory,
            accessoryType = PlayerEquipment.AccessoryType.Luck,
            lucky = luck,
        };
        game.Wake().Kill();
        Assert.Equal(coins, game.Stage.Object.FindAllBelow<ItemDropCoin>().Count);
    }

    /// <summary>Five bronze coins become a silver one. Coins that find no free cell are lost.</summary>
    [Theory]
    [InlineData(CoinType.Bronze, 12, 2, "BBSS")]
    [InlineData(CoinType.Bronze, 10, 2, "SS")]
    [InlineData(CoinType.Gold, 7, 7, "GGGGGGG")]
    [InlineData(CoinType.Gold, 20, 8, "GGGGGGGG")]
    [InlineData(CoinType.Gold, 0, 0, "")]
    public void Coins_scatter_over_the_free_cells_around(CoinType type, int qty, int placed, string coins)
    {
        using var game = new TestGame(Meadow);
        Assert.Equal(
            placed,
            ItemManager.Instance.DropCoins(type, default, new(3, 3), qty, distance: 1, isDiffuse: false)
        );
        Assert.Equal(coins, CoinsOnTheGround());

        using var race = new TestGame(Meadow, new Race());
        Assert.Equal(0, ItemManager.Instance.DropCoins(type, default, new(1, 1), qty, distance: 1, isDiffuse: false));
    }

    /// <summary>Gems are too dear to be lost where hardly a cell is free.</summary>
    [Fact]
    public void All_gems_come_to_lie_somewhere_even_at_the_end_of_a_passage()
    {
        using var game = new TestGame("#########\n#......@#\n#########\n#########\n#########\n#########");
        ItemManager.Instance.DropItemRandomPosition(
            ItemManager.ItemType.Gem,
            default,
            new(1, 1),
            qty: 4,
            distance: 1,
            isDiffuse: false
        );
        var tiles = LocationManager.Instance.Grid.tilesInfo.Cast<TileInfo>();
        Assert.Equal(4, tiles.Count(static tile => tile.collectible.transform?.Name == "IT-Gem"));
    }

    sealed class Race : Stage
    {
        public override bool DropsCoins => false;
    }

    /// <summary>
    /// The coins avoid the cell behind a tall tree, where nobody would see them, and moving belts. They land a cell
    /// further away.
    /// </summary>
    [Theory]
    [InlineData(".......", "...T...")]
    [InlineData("...>...", ".......")]
    public void Coins_lie_where_he_sees_and_reaches_them(string row, string below)
    {
        using var game = new TestGame(
            $"""
            [legend]
            >  FTR-DirectionalFloor face=Right
            [plan]
            #########
            #.......#
            #.......#
            #{row}#
            #{below}#
            #.......#
            #......@#
            #########
            """
        );
        Assert.Equal(
            8,
            ItemManager.Instance.DropCoins(CoinType.Gold, default, new(4, 2), qty: 8, distance: 1, isDiffuse: false)
        );
        Assert.Equal("GGGGGGGG", CoinsOnTheGround());
        Assert.False(LocationManager.Instance.Grid.HaveCollectible(new(4, 3)));
    }

    /// <summary>The fourth cell around it is a wall, so that coin is lost.</summary>
    [Theory]
    [InlineData("DP-Pot", "BB BBB")]
    [InlineData("DP-GiftBox", "BBS BBB")]
    [InlineData("DP-VaseTreasureRoom", "BBS")]
    [InlineData("DP-Barrel", "B BB")]
    public void What_breaks_leaves_its_coins(string prop, string coins)
    {
        using var game = new TestGame($"[legend]\nv  {prop}\n[plan]\n#####\n##.v#\n##..#\n#@###\n#####");
        LocationManager.Instance.Grid.ThingAt<DestructibleProp>(new(3, 1))!.Hit(false, delay: 0);
        Assert.Contains(CoinsOnTheGround(), coins.Split(' '));
    }

    /// <summary>An empty bush would disappoint a player who strikes it out of curiosity.</summary>
    [Fact]
    public void The_very_first_bushes_hold_a_coin_each()
    {
        using var game = new TestCampaign();
        var bushes = game.Stage.Object.FindAllBelow<DestructibleProp>();
        bushes.ForEach(bush => bush.Hit(isPlayer: true, delay: 0));
        Assert.Equal((2, 2), (bushes.Count, SaveManager.Instance.Wallet.Coins.Owed));
    }

    [Fact]
    public void A_coin_can_be_taken_0_35_s_after_it_has_hopped_out()
    {
        using var game = new TestGame(Meadow);
        var purse = SaveManager.Instance.Wallet.Coins;
        ItemManager.Instance.DropCoin(new(4.5f, -2.5f), new(4, 3), collectNow: false);
        game.Hold(Key.Right, 0.05);
        game.Wait(0.28);
        Assert.Equal((new(4, 3), 0), (game.Hero.currentPosIndex, purse.Owed));
        game.Wait(0.03);
        Assert.Equal((1, ""), (purse.Owed, CoinsOnTheGround()));
    }

    /// <summary>The letter needn't land first, and no player can miss it.</summary>
    [Fact]
    public void A_letter_is_read_as_soon_as_he_steps_there()
    {
        using var game = new TestGame(Meadow);
        var letter = ItemManager.Instance.DropItem(ItemManager.ItemType.Letter, default, new(4.5f, -2.5f), new(4, 3));
        ((ItemDropLetter)letter).keyMessageLetter = "Forest";
        game.Hold(Key.Right, 0.05);
        Assert.True(ScreenLetter.Instance.IsShown);
    }

    /// <summary>
    /// Neither coins in the air nor coins that were just taken may appear in the new try, and new coins must work as
    /// usual.
    /// </summary>
    [Fact]
    public void Who_starts_anew_finds_nothing_of_the_old_try()
    {
        using var game = new TestGame(Meadow);
        for (var round = 0; round < 3; round++)
        {
            ItemManager.Instance.DropCoins(CoinType.Blue, default, new(3, 3), 8, distance: 1, isDiffuse: false);
            ItemManager.Instance.DropCoin(default, new(3, 3), collectNow: true);
            game.Wait(round * 0.3);
            Assert.Equal("LLLLLLLL", CoinsOnTheGround());

            LocationManager.Instance.Run = new SingleStage(new StageTemplate("again", new(game.Stage.map)));
            LocationManager.Instance.RestartStage();
            var coins = SaveManager.Instance.Coins;
            Assert.Equal("", CoinsOnTheGround());
            game.Wait(1);
            Assert.Equal(coins, SaveManager.Instance.Coins);
        }
    }

    /// <summary>The coins on the ground, each as its metal's first letter; L stands for blue.</summary>
    static string CoinsOnTheGround()
    {
        var place = LocationManager.Instance.currentLocation!;
        return string.Concat(
            from tile in place.Grid.tilesInfo.Cast<TileInfo>()
            where tile.collectible.id == "IT"
            let name = tile.collectible.transform!.Name["IT-Coin".Length..]
            orderby name
            select name == "Blue" ? 'L' : name[0]
        );
    }
}
