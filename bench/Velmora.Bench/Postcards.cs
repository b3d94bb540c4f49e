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
using Velmora.World;
using BundleName = Velmora.Packages.AssetBundleManager.BundleName;

namespace Velmora.Bench;

/// <summary>
/// Measures the frames while the game packs shared pictures in the background, and downloads, checks and unpacks
/// packages.
/// </summary>
sealed class Postcards : IMeasurement
{
    const int StepsAFrame = 2;
    const int Events = 20_000;
    const int Pictures = 40;

    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    readonly Frame frame = new();

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var figures = Offscreen.Run(Measure);
        Directory.Delete(folder, recursive: true);
        return figures;
    }

    List<Figure> Measure(Renderer renderer)
    {
        using var server = new ServerWithin(null, new DeviceClock(), "", static _ => { });
        using var stored = Preferences.Open(Path.Combine(folder, "preferences.db"));
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("CurrentStage", 3);
        using var game = LoadingManager.Begin(
            new Outside
            {
                Preferences = stored,
                Packages = [],
                Pictures = PictureBook.Always,
                Sounds = SoundBook.LoadInstalled([]),
                PictureFolder = folder,
                PackPicture = static picture => picture.PackAsync(),
                Web = Web.Online(() => server),
            }
        );
        SlowestUntil(() => LocationManager.Instance.currentLocation is not null && !ScreenLoading.Instance.IsLoading());
        var packages = AssetBundleManager.Instance;
        packages.DownloadAndCacheAssetBundles([BundleName.Toy], size: null, static (_, _) => { }, FailWith);
        var fetching = SlowestUntil(() => packages.IsBundleCached(BundleName.Toy));

        // As in a window, all pictures are unpacked, and most are already on the graphics card.
        game.Pictures.LoadRest();
        renderer.Shoot(frame);
        // The first postcard also brings the pictures on it to the graphics card.
        Share();
        var sharing = Share();

        game.Outside.Screen.Resize(720, 1280);
        var film = game.Root.AddChild("Film").Add(new OffscreenRendering());
        SlowestUntil(() => film.FrameCounter > 0);
        var filming = SlowestUntil(() => film.FrameCounter > Pictures);
        film.StopCapturing();

        var begin = WorkTime.Milliseconds;
        for (var i = 0; i < Events; i++)
            AnalyticsManager.LogEvent("share_content", ("type", Sharer.ShareType.Avatar));
        var counting = WorkTime.Milliseconds - begin;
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
            Array.ForEach(Directory.GetFiles(folder, "*.png"), File.Delete);
            Sharer.Instance.ShareAvatar();
            var postcard = ScreenSharer.Instance;
            var slowest = SlowestUntil(() => postcard.IsShown && !ScreenManager.Instance.Animating);
            postcard.ButtonShare();
            slowest = Math.Max(slowest, SlowestUntil(() => Directory.GetFiles(folder, "*.png").Length > 0));
            postcard.ButtonClose();
            SlowestUntil(() => !ScreenManager.Instance.Animating);
            return slowest;
        }

        double SlowestUntil(Func<bool> isDone)
        {
            var slowest = 0.0;
            do
            {
                var start = WorkTime.Milliseconds;
                for (var i = 0; i < StepsAFrame; i++)
                    game.Step();
                frame.Begin(new(720, 1280));
                game.Draw(frame);
                game.Outside.Screen.TakeShots(renderer.Shoot);
                slowest = Math.Max(slowest, WorkTime.Milliseconds - start);
            } while (!isDone());
            return slowest;
        }
    }
}
