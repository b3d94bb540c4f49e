using System.Runtime.CompilerServices;
using Velmora.Bag;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Drawing.Card;
using Velmora.Engine.Sound;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Journal;
using Velmora.Packages;
using Velmora.Services;
using Velmora.Start;
using Velmora.UI;
using BundleName = Velmora.Packages.AssetBundleManager.BundleName;

namespace Velmora.Bench;

/// <summary>
/// Measures the frames while the game packs shared pictures in the background, and downloads, checks and unpacks
/// packages.
/// </summary>
sealed class Postcards : IMeasurement
{
    const int Events = 20_000;
    const int Pictures = 40;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        return Offscreen.Run(Measure);
    }

    static List<Figure> Measure(Renderer renderer)
    {
        using var folder = new TemporaryFolder();
        using var server = new ServerWithin(null, new DeviceClock(), "", static _ => { });
        using var stored = Preferences.Open(folder.File("preferences.db"));
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("CurrentStage", 3);
        using var game = LoadingManager.Begin(
            new Outside
            {
                Preferences = stored,
                Packages = [],
                Pictures = PictureBook.Always,
                Sounds = SoundBook.LoadInstalled([]),
                PictureFolder = folder.Path,
                PackPicture = static picture => picture.PackAsync(),
                Web = Web.Online(() => server),
            }
        );
        var viewer = new Viewer(game);
        viewer.UntilLoaded();
        var packages = AssetBundleManager.Instance;
        packages.DownloadAndCacheAssetBundles([BundleName.Toy], size: null, static (_, _) => { }, FailWith);
        var fetching = SlowestUntil(() => packages.IsBundleCached(BundleName.Toy));

        // As in a window, most pictures are already on the graphics card.
        renderer.Shoot(viewer.Frame);
        // The first postcard also brings the pictures on it to the graphics card.
        Share();
        var sharing = Share();

        game.Outside.Screen.Resize(720, 1280);
        var film = game.Root.AddChild("Film").Add(new OffscreenRendering());
        SlowestUntil(() => film.FrameCounter > 0);
        var filming = SlowestUntil(() => film.FrameCounter > Pictures);
        film.StopCapturing();

        var counting = WorkTime.Of(static () =>
        {
            for (var i = 0; i < Events; i++)
                AnalyticsManager.LogEvent("share_content", ("type", Sharer.ShareType.Avatar));
        });
        return
        [
            new("slowest frame while a package is checked and loaded", fetching, "ms", Most: 16),
            new("slowest frame while a postcard is drawn and saved", sharing, "ms", Most: 16),
            // Each frame is drawn once more for the film, which takes 10 ms on a computer without a graphics card.
            new("slowest frame while the game is filmed", filming, "ms", Most: 26),
            new("an event in the journal", counting * 1000 / Events, "µs", Most: 20),
        ];

        static void FailWith(string? reason)
        {
            if (reason is not null)
                throw new InvalidOperationException(reason);
        }

        double Share()
        {
            Array.ForEach(Postcards(), File.Delete);
            Sharer.Instance.ShareAvatar();
            var postcard = ScreenSharer.Instance;
            var slowest = SlowestUntil(() => postcard.IsShown && !ScreenManager.Instance.Animating);
            postcard.ButtonShare();
            slowest = Math.Max(slowest, SlowestUntil(() => Postcards().Length > 0));
            postcard.ButtonClose();
            SlowestUntil(() => !ScreenManager.Instance.Animating);
            return slowest;
        }

        string[] Postcards() => Directory.GetFiles(folder.Path, "*.png");

        double SlowestUntil(Func<bool> hasCome, [CallerArgumentExpression(nameof(hasCome))] string what = "") =>
            Waiting.LongestUntil(hasCome, () => WorkTime.Of(Show), what);

        void Show()
        {
            viewer.Show();
            game.Outside.Screen.TakeShots(renderer.Shoot);
        }
    }
}
