namespace Velmora.Engine.Text;

/// <summary>
/// Reads a file of texts: lines like "Loading = Loading…", with \n for a new line and // before notes.
/// </summary>
public static class TextFile
{
    /// <param name="mistake">
    /// Called with the number and the fault of each line that can't be read; such lines are left out.
    /// </param>
    public static Dictionary<string, string> Parse(string lines, Action<int, string>? mistake = null)
    {
        var texts = new Dictionary<string, string>();
        var number = 0;
        foreach (var line in lines.AsSpan().EnumerateLines())
        {
            number++;
            if (line.IsWhiteSpace() || line.StartsWith("//"))
                continue;
            if (KeyOf(line) is not { } key)
                mistake?.Invoke(number, "write \"Key = text\", or // before a note.");
            else if (!texts.TryAdd(key, TextIn(line[(key.Length + 2)..])))
                mistake?.Invoke(number, $"{key} stands here for the second time.");
        }
        return texts;
    }

    /// <summary>Returns the key of a line's text; null if the line is empty, a note, or can't be read.</summary>
    public static string? KeyOf(ReadOnlySpan<char> line)
    {
        var equals = line.IndexOf(" =");
        return equals <= 0 || line.StartsWith("//") || line[..equals].Contains(' ') ? null : line[..equals].ToString();
    }

    /// <summary>
    /// Finds a single text, which is much quicker than reading the whole file; null if there is none.
    /// </summary>
    public static string? Find(string lines, string key)
    {
        foreach (var line in lines.AsSpan().EnumerateLines())
            if (line.StartsWith(key) && line[key.Length..].StartsWith(" ="))
                return TextIn(line[(key.Length + 2)..]);
        return null;
    }

    static string TextIn(ReadOnlySpan<char> restOfLine) => restOfLine.Trim().ToString().Replace("\\n", "\n");
}
