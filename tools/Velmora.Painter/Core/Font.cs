using Velmora.Fonts;

namespace Velmora.Painter.Core;

/// <summary>The game's letters, written into pictures.</summary>
public sealed class Font
{
    static readonly PixelFont[] fonts = PixelFont.ReadAll(file => Resources.Lines($"fonts/{file}"));

    public static readonly Font Thin = new(fonts[0]);
    public static readonly Font Bold = new(fonts[1]);
    public static readonly Font Small = new(fonts[2]);
    public static readonly Font SmallBold = new(fonts[3]);

    readonly PixelFont font;

    Font(PixelFont font) => this.font = font;

    Glyph GlyphOf(char letter) => font.Glyphs.GetValueOrDefault(letter) ?? font.Glyphs['?'];

    public int Width(string words) =>
        Max(0, words.Sum(letter => letter == ' ' ? font.Space : GlyphOf(letter).Width + 1) - 1);

    /// <summary>The pixels of a line of words.</summary>
    public IEnumerable<(int X, int Y)> Dots(string words, int scale = 1)
    {
        var x = 0;
        foreach (var letter in words)
        {
            if (letter == ' ')
            {
                x += font.Space;
                continue;
            }
            var glyph = GlyphOf(letter);
            for (var j = 0; j < glyph.Rows.Length; j++)
            for (var i = 0; i < glyph.Width; i++)
                if (glyph.Rows[j][i] == '#')
                    for (var p = 0; p < scale; p++)
                    for (var q = 0; q < scale; q++)
                        yield return ((x + i) * scale + p, (j - glyph.Rise) * scale + q);
            x += glyph.Width + 1;
        }
    }
}
