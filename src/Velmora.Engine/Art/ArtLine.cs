using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>The words of a line of art text, read one after another. A comma is a word of its own.</summary>
sealed class ArtLine(string line)
{
    readonly string[] words = line.Replace(",", " , ").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
    int at;

    public bool AreOver => at == words.Length;

    public string? Peek() => AreOver ? null : words[at];

    /// <summary>Returns the word that <see cref="Peek"/> has shown.</summary>
    public string Take() => words[at++];

    /// <param name="wanted">What the author reads to be missing if the line or its part is over.</param>
    public string Next(string wanted) =>
        !AreOver && words[at] != "," ? words[at++] : throw new FormatException($"Here should stand {wanted}.");

    public bool TakeComma()
    {
        if (AreOver)
            return false;
        if (words[at] != ",")
            throw new FormatException($"A comma is missing before \"{words[at]}\".");
        at++;
        return true;
    }

    public float Number()
    {
        var word = Next("a number");
        return Decimals.Read<float>(word) ?? throw new FormatException($"\"{word}\" isn't a number.");
    }

    /// <summary>Reads a range of two numbers. A single number is both its start and its end.</summary>
    public Span Span()
    {
        var from = Number();
        return new Span(from, Decimals.Read<float>(Peek()) is null ? from : Number());
    }

    public Vector2 Point() => new(Number(), Number());

    public PixelArea Area() => new((int)Number(), (int)Number(), (int)Number(), (int)Number());

    public Margins Margins() => new((int)Number(), (int)Number(), (int)Number(), (int)Number());
}
