namespace Velmora.Packages;

/// <summary>What a server hands out to small copies of the game: the packages that lie beside its own program.</summary>
public static class PackageShelf
{
    /// <summary>Of their addresses, as players' games know it.</summary>
    public const string Folder = "velmora/bundles/android/";

    /// <summary>The file behind an address; null unless it is one of them. No part of the address becomes a path.</summary>
    public static string? Find(string address) =>
        AssetBundleManager
            .GetAllBundleNames.Where(bundle => address == Folder + AssetBundleManager.FileOf(bundle))
            .Select(bundle => Path.Combine(AppContext.BaseDirectory, "content", AssetBundleManager.FileOf(bundle)))
            .FirstOrDefault(File.Exists);
}
