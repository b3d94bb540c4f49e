using Velmora.Engine.Storage;
using Velmora.Online;
using Velmora.Workshop;
using Velmora.World.Maps;

namespace Velmora.Packages;

/// <summary>
/// Worlds whose pictures and music a small copy of the game lacks. It asks for them when the player sets out, and keeps them
/// beside the save. Published whole, the game has them all, and nobody is ever asked.
/// </summary>
public sealed class AssetBundleManager : Manager<AssetBundleManager>
{
    const float TimeoutSeconds = 600;
    const float ProgressSeconds = 0.5f;
    const int MostBytes = 64 << 20;

    /// <summary>From then on the player may give up.</summary>
    public const int secondsToTimeoutDownload = 60;

    public enum BundleName
    {
        Dungeon,
        Toy,
        Music,
    }

    static readonly ContentTable table = new(
        "packages.txt",
        new Dictionary<string, ContentKind?>
        {
            ["version"] = null,
            ["scores"] = null,
            ["published"] = null,
        }
    );

    readonly HashSet<BundleName> loaded = [];
    WebRequest? currentRequest;
    Routine? download;

    public static IEnumerable<BundleName> GetAllBundleNames => Enum.GetValues<BundleName>();

    /// <summary>A stage of players uses so many worlds beyond the first.</summary>
    public static IReadOnlyList<BundleName> GetRequiredBundlesWorkshop(int contentLevel) =>
        [.. GetAllBundleNames.Where(bundle => bundle > 0 && (int)bundle <= contentLevel)];

    /// <summary>Whose pictures and music are in that place.</summary>
    public static IReadOnlyList<BundleName> GetRequiredBundles(MapFile map) =>
        map.IsDungeon ? [BundleName.Dungeon]
        : map.IsBuilt ? GetRequiredBundlesWorkshop(Publication.ContentLevelOf(map))
        : Worlds.Of(map).Id > 0 ? [(BundleName)Worlds.Of(map).Id]
        : [];

    public static string GetDownloadSizeString(long bytes) =>
        $"{MathF.Round(bytes / 1024f / 1024f, 2).ToString(CultureInfo.InvariantCulture)}mb";

    /// <summary>As its package is called.</summary>
    public static string NameOf(BundleName bundle) => $"{bundle}".ToLowerInvariant();

    internal static string FileOf(BundleName bundle) => NameOf(bundle) + Package.Ending;

    static string GetBundleUrl(BundleName bundle) =>
        ServerManager.Instance.Address + PackageShelf.Folder + FileOf(bundle);

    // ---- What is there

    protected override void OnCreated()
    {
        foreach (var bundle in GetAllBundleNames)
            if (Game.Outside.Packages.Any(package => package.Name == NameOf(bundle)))
                loaded.Add(bundle);
    }

    /// <summary>What was fetched before is there again before anybody can set out.</summary>
    protected override void Start()
    {
        foreach (var bundle in GetNotCachedBundles())
            if (Game.Outside.Preferences.Beside(FileOf(bundle)) is { } file && File.Exists(file))
                StartRoutine(LoadKept(bundle, file));
    }

    public bool IsBundleCached(BundleName bundle) => loaded.Contains(bundle);

    /// <summary>The first one is part of every copy.</summary>
    public bool HasWorld(int world) => world == 0 || IsBundleCached((BundleName)world);

    public IReadOnlyList<BundleName> GetNotCachedBundles() =>
        [.. GetAllBundleNames.Where(bundle => !IsBundleCached(bundle))];

    /// <summary>A damaged one is as good as none.</summary>
    IEnumerator<Wait> LoadKept(BundleName bundle, string file)
    {
        byte[] bytes;
        try
        {
            bytes = File.ReadAllBytes(file);
        }
        catch (IOException e)
        {
            Game.Outside.Log($"{file} can't be read: {e.Message}");
            yield break;
        }
        yield return Wait.Until(Load(bundle, bytes));
        if (!IsBundleCached(bundle))
            Game.Outside.Log($"{file} is damaged or too old, and will be fetched anew.");
    }

    /// <summary>Checks and unpacks it aside, so that the game doesn't stumble.</summary>
    IEnumerator<Wait> Load(BundleName bundle, byte[] bytes)
    {
        var checking = Package.CheckAside(bytes);
        yield return Wait.Until(() => checking.IsCompleted);
        if (checking.Result is not { } package || FileOf(bundle) != package.Name + Package.Ending)
            yield break;
        if (package.Version < table.Rows().First(row => row.Name == package.Name).Words.Number("version"))
            yield break;
        Game.Pictures = Game.Pictures.With(package.Pictures);
        Game.Outside.Sounds.Add(package.Scores);
        loaded.Add(bundle);
    }

    // ---- Who needs it asks for it

    /// <returns>It is there: go on. Else the player is asked, and the action goes on for whoever has fetched it.</returns>
    public bool CheckIfBundleIsCachedAndAskToDownload(BundleName bundle, Action afterDownload) =>
        CheckIfMultipleBundlesAreCachedAndAskToDownload([bundle], afterDownload);

    /// <inheritdoc cref="CheckIfBundleIsCachedAndAskToDownload"/>
    public bool CheckIfMultipleBundlesAreCachedAndAskToDownload(IEnumerable<BundleName> bundles, Action afterDownload)
    {
        var missing = bundles.Where(bundle => !IsBundleCached(bundle)).ToList();
        if (missing.Count > 0)
            ScreenDownloadContent.Instance.Ask(missing, afterDownload);
        return missing.Count == 0;
    }

    /// <param name="answer">Gets their bytes together, or −1 when the server doesn't tell.</param>
    public void GetFilesSize(IReadOnlyList<BundleName> bundles, Action<long> answer) =>
        StartRoutine(AskSizes(bundles, answer));

    IEnumerator<Wait> AskSizes(IReadOnlyList<BundleName> bundles, Action<long> answer)
    {
        var requests = bundles
            .Select(bundle => Game.Outside.Web.GetSize(GetBundleUrl(bundle), TimeoutSeconds))
            .ToList();
        yield return Wait.Until(() => requests.All(request => request.IsDone));
        var isKnown = requests.All(request => request is { Succeeded: true, TotalBytes: > 0 });
        answer(isKnown ? requests.Sum(request => request.TotalBytes) : -1);
    }

    // ---- Fetching

    /// <param name="progress">Hears how many bytes there are, and how many there will be.</param>
    /// <param name="end">Hears why it failed, or nothing.</param>
    public void DownloadAndCacheAssetBundles(
        IReadOnlyList<BundleName> bundles,
        long size,
        Action<long, long> progress,
        Action<string?> end
    )
    {
        CancelBundleDownload();
        download = StartRoutine(Download(bundles, size, progress, end));
    }

    public void CancelBundleDownload()
    {
        download?.Stop();
        currentRequest?.Abort();
        currentRequest = null;
    }

    IEnumerator<Wait> Download(
        IReadOnlyList<BundleName> bundles,
        long size,
        Action<long, long> progress,
        Action<string?> end
    )
    {
        long before = 0;
        foreach (var bundle in bundles)
        {
            // No more than was announced.
            var most = size > 0 ? Math.Min(size - before, MostBytes) : MostBytes;
            var request = Game.Outside.Web.Get(GetBundleUrl(bundle), TimeoutSeconds, (int)most);
            currentRequest = request;
            var isLast = bundle == bundles[^1];
            while (!request.IsDone)
            {
                var next = Game.Time.Real.Now + ProgressSeconds;
                yield return Wait.Until(() => request.IsDone || Game.Time.Real.Now >= next);
                // How long those are that follow is unknown: a bar that fills for each would run back.
                var total = size > 0 || isLast ? Math.Max(size, before + request.TotalBytes) : 0;
                progress(before + request.ReceivedBytes, total);
            }
            if (request.Succeeded)
                yield return Wait.Until(Load(bundle, request.Body));
            if (!IsBundleCached(bundle))
            {
                end(request.Succeeded ? Game.Texts["PackageDamaged"] : request.Error);
                yield break;
            }
            Keep(bundle, request.Body);
            before += request.Body.Length;
        }
        progress(before, before);
        end(null);
    }

    /// <summary>For the next start. Without room for it, it is there for this time.</summary>
    void Keep(BundleName bundle, byte[] bytes)
    {
        if (Game.Outside.Preferences.Beside(FileOf(bundle)) is not { } file)
            return;
        try
        {
            WholeFile.Write(file, bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Game.Outside.Log($"{file} can't be kept: {e.Message}");
        }
    }
}
