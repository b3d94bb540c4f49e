using Velmora.Journal;
using Velmora.Services;

namespace Velmora.Online;

/// <summary>
/// Fetches the server's news. New settings count from the next start on, before the hero can act; gifts wait in the
/// save until the player gets them.
/// </summary>
public sealed class ServerNews : Manager<ServerNews>, ILoadsSave
{
    const string File = "velmora/news.txt";
    const float FirstSeconds = 2;
    const float AgainSeconds = 15 * 60;
    const float TimeoutSeconds = 20;

    static SaveManager Save => SaveManager.Instance;

    public void LoadSave(SaveManager save)
    {
        // Players who have opted out of analytics, or are blocked there, play with the game's own values.
        var isLeftAlone = AnalyticsManager.AnalyticsOptOut || save.AnalyticsBlocked;
        ApplyRemoteConfig(new News(isLeftAlone ? "" : save.ServerSettings, Game.Outside.Log));
        StopRoutines();
        StartRoutine(KeepFetching());
    }

    public static void ApplyRemoteConfig(News news)
    {
        if (news.Flag("start_with_3hp"))
            GameManager.Instance.SetPlayerStartWith3HP(true);
        Prices.reviveWithDiamond = news.Flag("alternative_revive_price")
            ? Prices.reviveWithDiamondAlternative
            : Prices.reviveWithDiamondDefault;
        foreach (var manager in Game.Current.Root.FindAllBelow<IHearsNews>())
            manager.Hear(news);
    }

    IEnumerator<Wait> KeepFetching()
    {
        yield return Wait.RealSeconds(FirstSeconds);
        while (true)
        {
            yield return Wait.Until(Fetch(Take));
            yield return Wait.RealSeconds(AgainSeconds);
        }
    }

    /// <param name="end">Called with the news, or with null if none came.</param>
    public IEnumerator<Wait> Fetch(Action<News?> end)
    {
        var server = ServerManager.Instance.Address;
        var request = Game.Outside.Web.Get(server + File, TimeoutSeconds, News.MostBytes);
        yield return Wait.Until(() => request.IsDone);
        end(request.Succeeded ? News.Of(request.Body, Game.Outside.Log) : null);
    }

    static void Take(News? news)
    {
        if (news is null)
            return;
        using var together = Save.Together();
        Save.ServerSettings = $"{news}";
        foreach (var gift in news.Gifts.Where(gift => gift.Number > Save.LastServerGift).OrderBy(gift => gift.Number))
        {
            Save.LastServerGift = gift.Number;
            Save.PendingCoinsToReceive += gift.Coins;
            Save.PendingGemsToReceive += gift.Gems;
        }
    }
}
