using Velmora.Engine.Storage;

namespace Velmora.Services;

/// <summary>A finished postcard: its pixels, and the same packed as a file.</summary>
public sealed record Snapshot(Shot Picture, byte[] Png)
{
    /// <summary>Copies the card with its text, or the text alone if the clipboard takes no pictures.</summary>
    /// <returns>Whether the picture was copied, too.</returns>
    public bool TryCopy(IClipboard clipboard, string words)
    {
        if (clipboard.TryOffer(Picture, Png, words))
            return true;
        clipboard.Text = words;
        return false;
    }

    /// <summary>Stores the card among the player's pictures.</summary>
    /// <returns>The file; null if it can't be written.</returns>
    public string? Save(Outside outside)
    {
        var name = $"Velmora {outside.Clock.Now:yyyy-MM-dd HH.mm.ss}";
        if (PathOf(outside, name) is not { } file)
            return null;
        // A second card within the same second, or a clock set back, mustn't overwrite an earlier file.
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
