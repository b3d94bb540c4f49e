using System.Diagnostics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Friends;
using Velmora.Services;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures a long list of friends, a friend's card, and how much longer the game takes to start for a signed-in
/// player.
/// </summary>
sealed class ManyFriends : IMeasurement
{
    const int Friends = 200;
    const int FramesToOpen = 30;
    const int FramesToScroll = 60;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var stored = SavedGame.With(("CurrentStage", 3));
        using (var game = LoadingManager.Begin(new Outside { Preferences = stored }))
        {
            var viewer = new Viewer(game);
            viewer.UntilLoaded();
            SocialManager.Instance.ProcessLoadedFriends([.. Enumerable.Range(1, Friends).Select(Somebody)]);
            var list = viewer.Slowest(FramesToOpen, ScreenManager.Instance.Open<ScreenSocial>);
            var scroll = ScreenSocial.Instance.contentScreen.Find<LongList>()!.Scroll;
            var scrolling = viewer.Slowest(
                FramesToScroll,
                frame => scroll.Offset = scroll.LargestOffset * (frame + 1) / FramesToScroll
            );
            yield return new(
                $"slowest frame while a list of {Friends} friends opens and scrolls",
                Math.Max(list, scrolling),
                "ms",
                Most: 16
            );
            var card = viewer.Slowest(FramesToOpen, () => ScreenUserProfile.Instance.Open(Somebody(7)));
            yield return new("slowest frame while a card opens", card, "ms", Most: 16);
        }
        yield return new("what a sign-in adds to the start", SignIn(), "s", Most: 0.1);
    }

    static UserInfo Somebody(int number) =>
        new(number, "", "", "", $"Friend {number}", number % 3, 9, "", "", 1 + number % 12, "3|3|27|1|4|5|5", "9,0", 1);

    /// <summary>Seconds that a sign-in adds to the game's start, while the built-in server starts, too.</summary>
    static double SignIn()
    {
        using var folder = new TemporaryFolder();
        Start(folder, then: () => SocialManager.Instance.ConnectSocial(Pass.New()));
        var signedIn = Start(folder);
        Start(folder, then: () => SocialManager.Instance.DisconnectSocial(dontShowMessage: true));
        var guest = Start(folder);
        return signedIn - guest;
    }

    /// <returns>Seconds from the open window until the first location is loaded.</returns>
    static double Start(TemporaryFolder folder, Action? then = null)
    {
        var key = Addresses.Installed()[nameof(Addresses.SigningKey)];
        using var server = new ServerWithin(folder.File("server.db"), new DeviceClock(), key, static _ => { });
        using var stored = Preferences.Open(folder.File("preferences.db"));
        stored.Set("AcceptedPrivacyPolicy", 1);
        if (!stored.Has("CurrentStage"))
            stored.Set("CurrentStage", 3);
        var since = Stopwatch.StartNew();
        using var game = LoadingManager.Begin(new Outside { Preferences = stored, Web = Web.Online(() => server) });
        while (LocationManager.Instance.currentLocation is null)
            Step();
        var seconds = since.Elapsed.TotalSeconds;
        then?.Invoke();
        for (var steps = 0; then is not null && steps < 3 * GameTime.StepsPerSecond; steps++)
            Step();
        return seconds;

        void Step()
        {
            game.Step();
            Thread.Sleep(TimeSpan.FromSeconds(GameTime.StepSeconds));
        }
    }
}
