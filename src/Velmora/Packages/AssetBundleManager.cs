using Velmora.Engine.Storage;
using Velmora.Online;
using Velmora.Workshop;
using Velmora.World.Maps;

namespace Velmora.Packages;

/// <summary>
/// Fetches the pictures and music of worlds that a small copy of the game lacks, when the player first goes there, and
/// stores them beside the save. The full game contains them all, so its players are never asked.
/// </summary>
public sealed class AssetBundleManager : Manager<AssetBundleManager>
{
    const float TimeoutSeconds = 600;
    const float ProgressSeconds = 0.5f;

    /// <summary>The largest package that is accepted.</summary>
    const int MostBytes = 64 << 20;

    /// <summary>Seconds after which the player can cancel a download.</summary>
    public const int secondsToTimeoutDownload = 60;

    /// <summary>The packages. All but the first have the number of the world to which they belong.</summary>
    public enum BundleName
    {
        Dungeon,
        Toy,
        Music,
    }

    /// <summary>The packages of this version of the game. Older ones are fetched anew.</summary>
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

    /// <summary>
    /// Returns the packages that a player's stage needs. Its content level is the number of worlds that it uses beyond
    /// the first one.
    /// </summary>
    public static IReadOnlyList<BundleName> GetRequiredBundlesWorkshop(int contentLevel) =>
        [.. GetAllBundleNames.Where(bundle => bundle > 0 && (int)bundle <= contentLevel)];

    /// <summary>Returns the packages whose pictures and music a place needs.</summary>
    public static IReadOnlyList<BundleName> GetRequiredBundles(MapFile map) =>
        map.IsDungeon ? [BundleName.Dungeon]
        : map.IsBuilt ? GetRequiredBundlesWorkshop(Publication.ContentLevelOf(map))
        : Worlds.Of(map).Id > 0 ? [(BundleName)Worlds.Of(map).Id]
        : [];

    public static string GetDownloadSizeString(long bytes) =>
        $"{MathF.Round(bytes / 1024f / 1024f, 2).ToString(CultureInfo.InvariantCulture)}mb";

    /// <summary>Returns the name of a bundle's package.</summary>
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

    /// <summary>Loads the packages that were fetched before, while the game starts.</summary>
    protected override void Start()
    {
        foreach (var bundle in GetNotCachedBundles())
            if (Game.Outside.Preferences.Beside(FileOf(bundle)) is { } file && File.Exists(file))
                StartRoutine(LoadKept(bundle, file));
    }

    public bool IsBundleCached(BundleName bundle) => loaded.Contains(bundle);

    /// <summary>
    /// Whether the pictures and music of a world are there. Every copy of the game contains the first world.
    /// </summary>
    public bool HasWorld(int world) => world == 0 || IsBundleCached((BundleName)world);

    public IReadOnlyList<BundleName> GetNotCachedBundles() =>
        [.. GetAllBundleNames.Where(bundle => !IsBundleCached(bundle))];

    /// <summary>Loads a stored package. A damaged or outdated one is ignored and fetched anew.</summary>
    IEnumerator<Wait> LoadKept(BundleName bundle, string file)
    {
        byte[] bytes;
        try
        {
            bytes = File.ReadAllBytes(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Game.Outside.Log($"{file} can't be read: {e.Message}");
            yield break;
        }
        yield return Wait.Until(Load(bundle, bytes));
        if (!IsBundleCached(bundle))
            Game.Outside.Log($"{file} is damaged or too old, and will be fetched anew.");
    }

    /// <summary>Checks and unpacks a package on another thread, so that the game doesn't stutter.</summary>
    IEnumerator<Wait> Load(BundleName bundle, byte[] bytes)
    {
        var checking = Package.CheckAsync(bytes);
        yield return Wait.Until(() => checking.IsCompleted);
        if (checking.Result is not { } package || package.Name != NameOf(bundle))
            yield break;
        if (package.Version < table.Rows().First(row => row.Name == package.Name).Words.Number("version"))
            yield break;
        Game.Pictures = Game.Pictures.With(package.Pictures);
        Game.Outside.Sounds.Add(package.Scores);
        loaded.Add(bundle);
    }

    // ---- Asking for what is missing

    /// <returns>
    /// Whether the caller can go on, because everything is there. Otherwise the player is asked, and the action runs
    /// after the download.
    /// </returns>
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

    /// <param name="answer">Receives the size of all bundles in bytes; null if the server doesn't tell.</param>
    public void GetFilesSize(IReadOnlyList<BundleName> bundles, Action<long?> answer) =>
        StartRoutine(AskSizes(bundles, answer));

    IEnumerator<Wait> AskSizes(IReadOnlyList<BundleName> bundles, Action<long?> answer)
    {
        var requests = bundles
            .Select(bundle => Game.Outside.Web.GetSize(GetBundleUrl(bundle), TimeoutSeconds))
            .ToList();
        yield return Wait.Until(() => requests.All(request => request.IsDone));
        var isKnown = requests.All(request => request is { Succeeded: true, TotalBytes: > 0 });
        answer(isKnown ? requests.Sum(request => request.TotalBytes) : null);
    }

    // ---- Fetching

    /// <summary>Fetches packages one after the other, and stores them.</summary>
    /// <param name="size">The size of all packages in bytes, as the player has read it; null if it isn't known.</param>
    /// <param name="progress">
    /// Receives the number of bytes so far, and the number in the end; null if that isn't known.
    /// </param>
    /// <param name="end">Receives the reason of a failure; null if everything has been fetched.</param>
    public void DownloadAndCacheAssetBundles(
        IReadOnlyList<BundleName> bundles,
        long? size,
        Action<long, long?> progress,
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
        long? size,
        Action<long, long?> progress,
        Action<string?> end
    )
    {
        long before = 0;
        foreach (var bundle in bundles)
        {
            // The download may not be larger than the size that the player has seen.
            var most = (int)Math.Min(size - before ?? MostBytes, MostBytes);
            var request = Game.Outside.Web.Get(GetBundleUrl(bundle), TimeoutSeconds, most);
            currentRequest = request;
            var isLast = bundle == bundles[^1];
            while (!request.IsDone)
            {
                var next = Game.Time.Real.Now + ProgressSeconds;
                yield return Wait.Until(() => request.IsDone || Game.Time.Real.Now >= next);
                // The sizes of the next packages may be unknown. A bar that filled for each of them would jump back.
                var isKnown = size is not null || isLast;
                progress(
                    before + request.ReceivedBytes,
                    isKnown ? Math.Max(size ?? 0, before + request.TotalBytes) : null
                );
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

    /// <summary>Stores a package for the next start. If the disk is full, the game has it only for now.</summary>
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
