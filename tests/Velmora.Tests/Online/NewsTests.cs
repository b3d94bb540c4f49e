using Velmora.Characters;
using Velmora.Core;
using Velmora.Energy;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Services;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Online;

public sealed class NewsTests : IDisposable
{
    readonly Preferences stored = new();
    string news = "";
    Game? game;

    static SaveManager Save => SaveManager.Instance;

    public void Dispose() => game?.Dispose();

    /// <summary>Starts the game in the town, again with the same save.</summary>
    void Start()
    {
        game?.Dispose();
        game = GameScene.Create(
            new Outside
            {
                Preferences = stored,
                Web = Web.Answering(request => request.Address.EndsWith("/velmora/news.txt") ? news : null),
            }
        );
        using (Save.Together())
        {
            Save.VisitedTown = true;
            Save.AlreadyShowNews = true;
            Save.AlreadyRateGame = true;
        }
        Save.LocalTimeGotDailyReward = game!.Outside.Clock.Now.ToDateText();
        Save.LoadGame();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        LocationManager.Instance.MoveToTown(delayFade: 0, dontFadeIn: true);
    }

    void Wait(double seconds) => game!.Wait(seconds);

    [Fact]
    public void Gifts_count_in_once_though_the_game_ends_before_he_has_seen_them()
    {
        news = "gift 7 50 5\ngift 9 1 0";
        Start();
        LocationManager.Instance.currentLocation = null;
        Wait(2.5);
        Assert.Equal((51, 5), (Save.PendingCoinsToReceive, Save.PendingGemsToReceive));

        news = "gift 7 50 5\ngift 9 1 0\ngift 10 9 0";
        Start();
        Wait(6);
        Assert.Equal((0, 0), (Save.Coins, Save.Gems));
        Assert.True(ScreenManager.Instance.IsScreenOpen<ScreenPopup>());
        ScreenPopup.Instance.ButtonOk();
        Wait(5);
        Assert.Equal((60, 5), (Save.Coins, Save.Gems));
        Start();
        Wait(8);
        Assert.False(ScreenManager.Instance.IsScreenOpen<ScreenPopup>());
        Assert.Equal((60, 5), (Save.Coins, Save.Gems));
    }

    [Fact]
    public void Settings_count_from_the_next_start_on()
    {
        news = "start_with_3hp true\nads_interval 90\nrewarded_energy false\nalternative_revive_price true";
        Start();
        Wait(3);
        var hero = GameManager.Instance.player;
        Assert.Equal((2, true), (hero.HP, EnergySystem.Instance.rewardedEnergyEnabled));

        news = "";
        Start();
        hero = GameManager.Instance.player;
        Assert.Equal((3, 3, 90), (hero.HP, hero.MaxHP, AdsManager.Instance.intervalToShowInterstitial));
        Assert.Equal((false, 5), (EnergySystem.Instance.rewardedEnergyEnabled, Prices.reviveWithDiamond[1]));
        Assert.Equal(
            1,
            PlayerEquipmentManager.Instance.GetEquipmentById(PlayerEquipment.Category.Accessory, 2)!.health
        );
        Wait(3);
        Start();
        Assert.Equal(2, GameManager.Instance.player.MaxHP);
    }

    [Fact]
    public void Only_known_words_and_values_within_bounds_count()
    {
        var left = new List<string>();
        var read = new News(
            """
            ads_interval 9
            ads_interval 3600
            ads_interval 99999999999999999999
            Ads_disabled true
            ads_disabled TRUE
            ads_disabled true 
            start_with_3hp  true
            gift 1 10001 0
            gift 2 0 1001
            gift 3 -5 0
            gift 0 5 0
            gift 4 10000 1000
            gift 5 1
            <html>
            """,
            left.Add
        );
        Assert.Equal("ads_interval 3600", $"{read}");
        Assert.Equal([new NewsGift(4, 10_000, 1000)], read.Gifts);
        Assert.Equal(12, left.Count);
        Assert.Null(News.Of([0xff, 0xfe, 0x00], left.Add));
        Assert.Null(News.Of("<html>\nPlease log in.\n</html>"u8.ToArray(), left.Add));
        Assert.NotNull(News.Of([], left.Add));
    }
}
