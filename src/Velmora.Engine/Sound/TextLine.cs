namespace Velmora.Engine.Sound;

/// <summary>A line of a sound text. It can report a mistake together with its file and number.</summary>
public readonly record struct TextLine(string File, int Number, string Text)
{
    public string[] Words => Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Returns all lines with content. Everything after a ";" is a note for people.</summary>
    public static IEnumerable<TextLine> Read(string file, string text)
    {
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            if (line.Split(';')[0].Trim() is { Length: > 0 } content)
                yield return new TextLine(file, number, content);
        }
    }

    public double ToNumber(string? word, string what) =>
        Decimals.Read<double>(word)
        ?? throw Mistake(word is null ? $"{what} is missing." : $"{what} must be a number, not \"{word}\".");

    /// <summary>Reads a length of time or a count, from 0 to 60.</summary>
    public double ToAmount(string? word, string what) =>
        ToNumber(word, what) is >= 0 and <= 60 and var amount
            ? amount
            : throw Mistake($"{what} must be between 0 and 60, not \"{word}\".");

    public FormatException Mistake(string what) => new($"{File}, line {Number}: {what}");
}
