using Velmora.Fonts;

namespace Velmora.Painter.Core;

/// <summary>The game's letters, written into pictures.</summary>
public sealed class Font
{
    static readonly PixelFont[] fonts = PixelFont.ReadAll(file => Resources.Lines($"fonts/{file}"));

    public static readonly Font Bold = new("bold7");
    public static readonly Font Small = new("regular5");

    readonly PixelFont font;

    Font(string name) => font = fonts.Single(font => font.Name == name);

    public int Width(string words) => Max(0, words.Sum(Advance) - 1);

    /// <summary>The pixels of a line of words.</summary>
    /// <param name="scale">How many pixels wide and high each dot of a letter becomes.</param>
    public IEnumerable<(int X, int Y)> Dots(string words, int scale = 1)
    {
        var left = 0;
        foreach (var letter in words)
        {
            if (letter != ' ')
                foreach (var (x, y) in Ink(GlyphOf(letter)))
                    for (var dx = 0; dx < scale; dx++)
                    for (var dy = 0; dy < scale; dy++)
                        yield return ((left + x) * scale + dx, y * scale + dy);
            left += Advance(letter);
        }
    }

    /// <summary>How many pixels after a letter's left edge the next letter begins.</summary>
    int Advance(char letter) => letter == ' ' ? font.Space : GlyphOf(letter).Width + 1;

    Glyph GlyphOf(char letter) => font.Glyphs.GetValueOrDefault(letter) ?? font.Glyphs['?'];

    static IEnumerable<(int X, int Y)> Ink(Glyph glyph) =>
        from y in Enumerable.Range(0, glyph.Rows.Length)
        from x in Enumerable.Range(0, glyph.Width)
        where glyph.Rows[y][x] == '#'
        select (x, y - glyph.Rise);
}
