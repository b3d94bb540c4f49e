namespace Velmora.Packages;

/// <summary>The packages that a server offers to small copies of the game. They lie beside its own program.</summary>
public static class PackageShelf
{
    /// <summary>The path at which players' games ask for packages.</summary>
    public const string Folder = "velmora/bundles/android/";

    /// <summary>
    /// Returns the file for an address; null if no package has this address. No part of the address becomes a path.
    /// </summary>
    public static string? Find(string address) =>
        AssetBundleManager
            .GetAllBundleNames.Where(bundle => address == Folder + AssetBundleManager.FileOf(bundle))
            .Select(bundle => Path.Combine(AppContext.BaseDirectory, "content", AssetBundleManager.FileOf(bundle)))
            .FirstOrDefault(File.Exists);
}
