using Velmora.Engine.Storage;

namespace Velmora.Services;

/// <summary>A finished postcard: its pixels, and the same packed as a file.</summary>
public sealed record Snapshot(Shot Picture, byte[] Png)
{
    /// <summary>With its words, which are copied alone where pictures can't be.</summary>
    /// <returns>Whether the picture is copied, too.</returns>
    public bool TryCopy(IClipboard clipboard, string words)
    {
        if (clipboard.TryOffer(Picture, Png, words))
            return true;
        clipboard.Text = words;
        return false;
    }

    /// <summary>Keeps it among the player's pictures.</summary>
    /// <returns>The file, or null where there is no room for it.</returns>
    public string? Save(Outside outside)
    {
        var name = $"Velmora {outside.Clock.Now:yyyy-MM-dd HH.mm.ss}";
        if (PathOf(outside, name) is not { } file)
            return null;
        // Whoever is quick, or has set his clock back, loses no earlier one.
        for (var copy = 2; File.Exists(file); copy++)
            file = PathOf(outside, $"{name} ({copy})")!;
        try
        {
            WholeFile.Write(file, Png);
            return file;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            outside.Log($"{file} can't be written: {e.Message}");
            return null;
        }
    }

    static string? PathOf(Outside outside, string name) =>
        outside.PictureFolder == ""
            ? outside.Preferences.Beside($"{name}.png")
            : Path.Combine(outside.PictureFolder, $"{name}.png");
}
