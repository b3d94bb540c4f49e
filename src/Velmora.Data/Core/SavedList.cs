namespace Velmora.Core;

/// <summary>
/// Lists as they are stored: entries like "0,4,1", joined by "/". An entry that nobody can read is left out and told;
/// the others count.
/// </summary>
public static class SavedList
{
    public static string[] Split(string text, char separator) =>
        text.Split(separator, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Entries of whole numbers, with that many parts at least.</summary>
    /// <param name="log">Hears of those that are left out.</param>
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
