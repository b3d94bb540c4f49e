namespace Velmora.Core;

/// <summary>
/// Reads lists in saved values: entries like "0,4,1", joined by "/". An entry that can't be read is left out and
/// reported; the others count.
/// </summary>
public static class SavedList
{
    public static string[] Split(string text, char separator) =>
        text.Split(separator, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Returns the entries that have at least this many whole numbers.</summary>
    /// <param name="log">Called for each entry that is left out.</param>
    public static IEnumerable<int[]> Entries(string text, int parts, Action<string> log, char separator = '/')
    {
        foreach (var entry in Split(text, separator))
        {
            var numbers = Array.ConvertAll(entry.Split(','), Number);
            if (numbers.Length >= parts && !numbers.Contains(null))
                yield return Array.ConvertAll(numbers, number => number!.Value);
            else
                log($"\"{entry}\" is no entry of a saved list and is left out.");
        }
    }

    public static int? Number(string? text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;
}
