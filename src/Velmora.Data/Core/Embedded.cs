namespace Velmora.Core;

/// <summary>
/// The files of the game's content that are embedded in this library, so that a server has them, too.
/// </summary>
static class Embedded
{
    public static string Text(string name) =>
        Find(name) ?? throw new InvalidOperationException($"{name} isn't embedded in this library.");

    /// <summary>Returns the text of a file; null if there is none.</summary>
    public static string? Find(string name)
    {
        using var stream = typeof(Embedded).Assembly.GetManifestResourceStream(name);
        return stream is null ? null : new StreamReader(stream).ReadToEnd().ReplaceLineEndings("\n");
    }
}
