using Velmora.Journal;
using Velmora.Online;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Start;

/// <summary>Fetches the server's settings and writes them to the log. The key L shows a text.</summary>
public sealed class GeneralTestsScript : Component, IUpdated
{
    const float DisplaySeconds = 1;

    static readonly News usual = new("ads_disabled false\nads_interval 120", static _ => { });

    News news = usual;

    public readonly Label textField1 = new(style: Lettering.Plate);

    /// <summary>Whether the player has allowed analytics.</summary>
    static bool AllowsAnalytics => !AnalyticsManager.AnalyticsOptOut;

    void Log(string line) => Game.Outside.Log(line);

    protected override void Start()
    {
        ScreenManager.Instance.Cover.Add(textField1.At(Anchor.Center));
        Log("RemoteConfig configured and ready!");
        Log("DATA BEFORE");
        DisplayData();
        StartRoutine(ServerNews.Instance.Fetch(FetchComplete));
        if (AllowsAnalytics)
            SaveManager.Instance.AlreadySetDefaultProperties = true;
    }

    void FetchComplete(News? fetched)
    {
        if (fetched is null)
        {
            Log("Fetch encountered an error.");
            Log("Fetch failed for unknown reason");
            return;
        }
        Log("Fetch completed successfully!");
        news = fetched;
        ServerNews.ApplyRemoteConfig(news);
        Log($"Remote data loaded and ready (last fetch time {Game.Outside.Clock.Now:s}).");
        DisplayAllKeys();
        CallInRealTime(DisplayData, DisplaySeconds);
    }

    void DisplayData()
    {
        Log("CURRENT DATA");
        Log($"ads_disabled: {news.Flag("ads_disabled")}");
        Log($"ads_interval: {news.Number("ads_interval", AdsManager.UsualInterval)}");
    }

    void DisplayAllKeys()
    {
        Log("Current Keys:");
        foreach (var key in news.Settings.Keys)
            Log($"    {key}");
    }

    public void SetUserProperty(string key, string value)
    {
        Log($"Set user property: {key} value: {value}");
        if (AllowsAnalytics)
            AnalyticsManager.SetUserProperty(key, value);
    }

    public void Update()
    {
        if (Game.Input.WasPressed(Key.L))
            textField1.Say("SwipeHere");
    }
}
