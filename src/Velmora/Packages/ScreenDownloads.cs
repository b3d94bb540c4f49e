using Velmora.UI;

namespace Velmora.Packages;

/// <summary>Fetches all worlds at once that this copy of the game lacks. Most copies have everything.</summary>
public sealed class ScreenDownloads : Screen<ScreenDownloads>
{
    readonly Label textDownloadSize = new(style: Lettering.Text);
    Widget contentAllBundlesDownloaded = null!;
    Button buttonDownloadAll = null!;

    /// <summary>The size of all that is missing, in bytes; null until the server has told it.</summary>
    long? size;

    static AssetBundleManager Packages => AssetBundleManager.Instance;

    protected override Widget Build() =>
        new Panel("Downloads", Tone.Sky, close: ButtonClose)
        {
            new Speech(Host, new Label("AllDataDownload", Lettering.Text)).In(out contentAllBundlesDownloaded),
            textDownloadSize,
            new MainButton("DownloadAll", ButtonDownloadAllContent).In(out buttonDownloadAll),
        };

    public override void Show(float delay)
    {
        Refresh();
        base.Show(delay);
    }

    void Refresh()
    {
        var missing = Packages.GetNotCachedBundles();
        contentAllBundlesDownloaded.IsActiveItself = missing.Count == 0;
        buttonDownloadAll.IsActiveItself = missing.Count > 0;
        textDownloadSize.IsActiveItself = missing.Count > 0;
        ShowSize(null);
        if (missing.Count > 0)
            Packages.GetFilesSize(missing, ShowSize);
    }

    void ShowSize(long? bytes)
    {
        size = bytes;
        textDownloadSize.Say("DownloadSize", ScreenDownloadContent.SizeText(bytes));
    }

    public void ButtonDownloadAllContent()
    {
        if (!Screens.Animating)
            ScreenDownloadContent.Instance.DownloadAtOnce(Packages.GetNotCachedBundles(), size, End);
    }

    void End()
    {
        Refresh();
        ScreenPopup.Instance.ShowPopupOk("Message", "AllDataDownload");
    }
}
