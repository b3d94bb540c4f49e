using Velmora.Journal;
using Velmora.Online;
using Velmora.UI;
using BundleName = Velmora.Packages.AssetBundleManager.BundleName;

namespace Velmora.Packages;

/// <summary>
/// Asks whether to fetch a world that this copy of the game lacks, and shows the progress. Afterwards the player goes
/// on with what he was about to do. The game is paused meanwhile.
/// </summary>
public sealed class ScreenDownloadContent : Screen<ScreenDownloadContent>
{
    /// <summary>The full bar is seen for so long after a download.</summary>
    const float RestSeconds = 1;
    const float SlideSeconds = 0.3f;
    const float WorldHeight = 132;
    const float ViewHeight = 78;

    readonly Image picture = new();
    readonly Label textDownloadSize = new(style: Lettering.Bold);
    readonly Label textDownloadProgress = new(style: Lettering.Bold);
    readonly Label textDownloadProgressMb = new(style: Lettering.Text);
    readonly Bar sliderDownloadProgress = new(Tone.Sky);
    readonly Action<float> slide;
    Widget contentAskForDownload = null!;
    Widget contentDownloading = null!;
    Widget buttonCancelDownload = null!;

    IReadOnlyList<BundleName> bundlesToDownload = [];
    Action? methodToCallAfterDownload;

    /// <summary>The size of what is missing, in bytes; null until the server has told it.</summary>
    long? size;
    Routine? waiting;

    public ScreenDownloadContent() => slide = share => sliderDownloadProgress.Share = share;

    static AssetBundleManager Packages => AssetBundleManager.Instance;

    protected override bool StopsTime => true;
    protected override bool CoversScreens => true;

    bool IsDownloading => contentDownloading.IsActiveItself;

    /// <summary>During a download there is nothing to choose, until the player may cancel it.</summary>
    public override Widget? FirstForKeys =>
        !IsDownloading ? base.FirstForKeys
        : buttonCancelDownload.IsActive ? buttonCancelDownload
        : null;

    protected override Widget Build() =>
        new Panel("Downloads", Tone.Sky, close: ButtonClose)
        {
            new Widget { new Widget { picture, new Image("panels/picture_frame").Fill(-3) }.At(Anchor.Center) }.High(
                WorldHeight + 6
            ),
            new Label("DownloadSizeTip", Lettering.Text),
            // The question and the progress take each other's place.
            new Widget
            {
                new Column(gap: 8) { textDownloadSize, new MainButton("Download", ButtonDownload) }
                    .Fill()
                    .In(out contentAskForDownload),
                new Column(gap: 8)
                {
                    new Row(gap: 8) { textDownloadProgressMb.Growing(), textDownloadProgress },
                    sliderDownloadProgress,
                    new Button("CancelDownload", ButtonCancelDownload, Tone.Cream).In(out buttonCancelDownload),
                }
                    .Fill()
                    .In(out contentDownloading),
            }.High(ViewHeight),
        };

    // ---- The question

    /// <param name="afterDownload">What the player was about to do.</param>
    public void Ask(IReadOnlyList<BundleName> bundles, Action afterDownload)
    {
        Set(bundles, afterDownload);
        ShowSize(null);
        Packages.GetFilesSize(
            bundles,
            bytes =>
            {
                // The player may have closed the question and asked for another world meanwhile.
                if (bundlesToDownload == bundles)
                    ShowSize(bytes);
            }
        );
        Screens.ShowUpon(this);
    }

    /// <summary>Starts the download without asking, because the player has seen its size elsewhere.</summary>
    public void DownloadAtOnce(IReadOnlyList<BundleName> bundles, long? size, Action afterDownload)
    {
        if (!CheckInternet())
            return;
        Set(bundles, afterDownload);
        ShowSize(size);
        Screens.ShowUpon(this);
        Download();
    }

    void Set(IReadOnlyList<BundleName> bundles, Action afterDownload)
    {
        bundlesToDownload = bundles;
        methodToCallAfterDownload = afterDownload;
        // Worlds have large pictures, the dungeon a small one.
        var isWorld = bundles[^1] != BundleName.Dungeon;
        var name = AssetBundleManager.NameOf(bundles[^1]);
        picture.Picture = Game.Pictures[isWorld ? $"world_pictures/{name}" : $"place_pictures/{name}"];
        picture.LocalScale = new(isWorld ? 1 : 2);
        ShowView(isDownloading: false);
    }

    void ShowSize(long? bytes)
    {
        size = bytes;
        textDownloadSize.Say("DownloadSize", SizeText(bytes));
    }

    /// <summary>Returns a size in megabytes; "(?)" if it isn't known.</summary>
    public static string SizeText(long? bytes) =>
        bytes is { } known ? AssetBundleManager.GetDownloadSizeString(known) : "(?)";

    void ShowView(bool isDownloading)
    {
        contentAskForDownload.IsActiveItself = !isDownloading;
        contentDownloading.IsActiveItself = isDownloading;
        buttonCancelDownload.IsActiveItself = false;
        contentScreen.Find<Button>("Close")!.IsActiveItself = !isDownloading;
    }

    public override void Show(float delay)
    {
        base.Show(delay);
        AnalyticsManager.LogEvent("download_bundle_open");
    }

    // ---- The download

    public void ButtonDownload()
    {
        if (!IsDownloading && CheckInternet())
            Download();
    }

    /// <summary>Returns whether the server can be reached, and tells the player if it can't.</summary>
    static bool CheckInternet()
    {
        var isReachable = InternetChecker.Instance.Reachable;
        if (!isReachable)
            ScreenPopup.Instance.ShowPopupOk("Message", "NoInternetConnection");
        return isReachable;
    }

    void Download()
    {
        ShowView(isDownloading: true);
        sliderDownloadProgress.Share = 0;
        UpdateDownloadProgress(0, null);
        waiting = StartRoutine(OfferToCancel());
        Packages.DownloadAndCacheAssetBundles(bundlesToDownload, size, UpdateDownloadProgress, End);
        AnalyticsManager.LogEvent("download_bundle_button");
    }

    IEnumerator<Wait> OfferToCancel()
    {
        yield return Wait.RealSeconds(AssetBundleManager.secondsToTimeoutDownload);
        buttonCancelDownload.IsActiveItself = true;
    }

    void UpdateDownloadProgress(long bytes, long? total)
    {
        var share = total is > 0 and var all ? Math.Clamp((float)bytes / all, 0, 1) : 0;
        Game.Tweens.Value(Object, sliderDownloadProgress.Share, share, SlideSeconds, slide)
            .Ease(Ease.Linear)
            .InRealTime();
        textDownloadProgress.Text = $"{MathF.Round(share * 100)}%";
        textDownloadProgressMb.Text = total > 0 ? $"{SizeText(bytes)} / {SizeText(total)}" : "";
    }

    void End(string? trouble)
    {
        waiting?.Stop();
        buttonCancelDownload.IsActiveItself = false;
        if (trouble is null)
            Screens.StartRoutine(OnCompleteDownload());
        else
        {
            Screens.Hide(this);
            ScreenPopup.Instance.ShowPopupOk("Message", "ErrorDownloadingBundle", null, trouble);
        }
    }

    /// <summary>Lets the player see the full bar for a moment, and then goes on with what he was about to do.</summary>
    IEnumerator<Wait> OnCompleteDownload()
    {
        yield return Wait.RealSeconds(RestSeconds);
        Screens.Hide(this);
        yield return Wait.Until(() => !Screens.Animating);
        methodToCallAfterDownload?.Invoke();
    }

    public void ButtonCancelDownload()
    {
        if (!buttonCancelDownload.IsActiveItself)
            return;
        Packages.CancelBundleDownload();
        Screens.Hide(this);
        ScreenPopup.Instance.ShowPopupOk("Message", "DownloadCanceled");
    }

    /// <summary>Closes the screen, except during a download.</summary>
    public override void ButtonClose()
    {
        if (!IsDownloading)
            base.ButtonClose();
    }

    public override void Hide()
    {
        waiting?.Stop();
        base.Hide();
    }
}
