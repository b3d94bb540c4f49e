using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.House;
using Velmora.Presents;
using Velmora.Start;
using Velmora.Tests.World;

namespace Velmora.Tests.Presents;

public sealed class FriendshipTests : IDisposable
{
    readonly Outside outside = new();
    Game? game;

    public FriendshipTests() => Start();

    static int Cups =>
        HouseEditorManager
            .Instance.GetInventoryItemById(DecorationItem.Category.Trophy, SaveManager.zentropDecorationId)
            ?.qty
        ?? 0;

    void Wait(double seconds) => game!.Wait(seconds);

    void Start()
    {
        game?.Dispose();
        game = GameScene.Create(outside);
        SaveManager.Instance.LoadGame();
        Wait(0.1);
    }

    [Fact]
    public void Whoever_closes_the_game_between_shirt_and_cup_finds_the_cup_at_the_next_start()
    {
        ScreenZentropAd.Instance.OpenAfterGift(day: 2);
        Assert.False(ScreenZentropAd.Instance.IsShown);
        ScreenZentropAd.Instance.OpenAfterGift(day: 3);
        Wait(1);
        ScreenZentropAd.Instance.ButtonDownload();
        Wait(1.5);
        Assert.Equal((true, 0), (SaveManager.Instance.AlreadyGotZentropReward, Cups));

        Start();
        Assert.Equal(1, Cups);
        Start();
        Assert.Equal(1, Cups);
        ScreenZentropAd.Instance.OpenAfterGift(day: 3);
        Assert.False(ScreenZentropAd.Instance.IsShown);
    }

    /// <summary>
    /// The player has already closed the invitation eight times. It returns after three days at the earliest.
    /// </summary>
    [Fact]
    public void He_is_asked_ten_times_and_no_more()
    {
        var stored = new Preferences();
        stored.Set("QtyZentropAds", 8);
        Assert.Equal([false, true, true, false], new[] { 2, 3, 7, 3 }.Select(IsAsked));

        bool IsAsked(int day)
        {
            using var home = new TestCampaign(stored, stage: "town");
            home.Save.VisitedTown = true;
            home.WaitUntil(() => !home.Places.IsOnTheWay);
            ScreenZentropAd.Instance.OpenAfterGift(day);
            home.Wait(5);
            return ScreenZentropAd.Instance.IsShown;
        }
    }

    public void Dispose() => game?.Dispose();
}
