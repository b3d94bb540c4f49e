using Velmora.Core;
using Velmora.Engine;
using Velmora.Services;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Tests.Services;

/// <summary>Tests when a film comes that nobody has asked for.</summary>
public sealed class FilmsTests : IDisposable
{
    readonly Game game = GameScene.Create(new Outside());

    public FilmsTests()
    {
        SaveManager.Instance.LoadGame();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        Films.SecondsToLoadInterstitial = 0;
        game.Wait(1);
    }

    static AdsManager Films => AdsManager.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>Offers a film as a rest does, and sees it to its end.</summary>
    bool Comes()
    {
        Films.ShowInterstitial();
        game.Wait(1);
        var isShown = ScreenFilm.Instance.IsShown;
        game.Wait(ScreenFilm.FilmSeconds + 1);
        return isShown;
    }

    [Fact]
    public void A_minute_lies_between_two_films()
    {
        Assert.Equal([true, false], [Comes(), Comes()]);
        game.Wait(AdsManager.UsualInterval);
        Assert.True(Comes());
        game.Wait(AdsManager.UsualInterval);
        // A film for a reward counts, too.
        Films.TryShowRewardedVideo(AdsManager.RewardedVideoReward.Gems, static () => { });
        game.Wait(ScreenFilm.FilmSeconds + 1);
        Assert.False(Comes());
    }

    [Fact]
    public void A_film_that_is_left_out_is_left_out_once()
    {
        Films.dontShowNextInterstitial = true;
        Assert.Equal([false, true], [Comes(), Comes()]);
    }
}
