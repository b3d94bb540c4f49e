using System.Globalization;
using System.Numerics;
using System.Text;
using SkiaSharp;
using Topten.RichTextKit;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Text;

/// <summary>
/// A text that is broken into lines of placed letters. It is measured in art pixels from its upper left corner, y
/// downwards.
/// </summary>
sealed class TextLayout
{
    /// <summary>Letters of one font and colour that stand side by side.</summary>
    public sealed record Run(SKTypeface Typeface, float Size, SKColor Color, ushort[] Glyphs, SKPoint[] Places);

    /// <param name="Left">The left end of the line, which depends on the text's alignment.</param>
    public sealed record Line(float Left, float Width, int Top, List<Run> Runs);

    /// <summary>The room that a character takes on its line.</summary>
    public readonly record struct Cell(Rune Character, int Line, float Left, float Right);

    static readonly FontMapper chosenFonts = new ChosenFont();

    readonly TextStyle style;
    readonly List<Line> lines = [];

    public TextLayout(
        List<(string Words, TextStyle Style)> pieces,
        TextStyle style,
        float maxWidth,
        Language language,
        FontFinder fonts
    )
    {
        this.style = style;
        var block = new TextBlock
        {
            FontMapper = chosenFonts,
            // A text of numbers and foreign names alone is read from left to right even in Arabic: "+1", ".NET".
            BaseDirection =
                language.IsRightToLeft && pieces.Exists(piece => piece.Words.Any(IsRightToLeft))
                    ? TextDirection.RTL
                    : TextDirection.LTR,
            Alignment = TextAlignment.Left,
            // The gap behind the last letter may stick out.
            MaxWidth = maxWidth > 0 ? maxWidth + style.Scale + 0.5f : null,
        };
        foreach (var (words, wordStyle) in pieces)
        {
            var written = Orthography.Write(words, language, wordStyle.IsCapitals);
            Add(block, written, wordStyle, language, fonts);
        }
        block.Layout();
        Cells = new Cell[block.Length];
        foreach (var line in block.Lines)
            Add(line);
        Cells = [.. Cells.Where(static cell => cell.Character.Value != Orthography.Joiner)];
        // An empty text is as high as one line.
        Size = new Vector2(
            lines.Select(line => line.Width).DefaultIfEmpty().Max(),
            Math.Max(1, lines.Count) * style.DrawnLineHeight
        );
        Align(language.IsRightToLeft);
    }

    public IReadOnlyList<Line> Lines => lines;
    public int LineHeight => style.DrawnLineHeight;

    /// <summary>All characters without tags, in reading order.</summary>
    public Cell[] Cells { get; }

    public Vector2 Size { get; }

    /// <summary>The factor by which the text has to be scaled down to fit.</summary>
    public float Squeeze { get; set; } = 1;

    public int Scale => style.Scale;
    public Color? Outline => style.Outline;

    /// <summary>Whether a word was too long for its line. Scripts without spaces may break anywhere.</summary>
    public bool HasBrokenWord =>
        Enumerable
            .Range(1, Math.Max(0, Cells.Length - 1))
            .Any(i =>
                Cells[i].Line != Cells[i - 1].Line
                && IsPartOfWord(Cells[i - 1].Character)
                && IsPartOfWord(Cells[i].Character)
            );

    /// <summary>
    /// Whether a letter belongs to a script that is read from right to left, such as Hebrew or Arabic.
    /// </summary>
    internal static bool IsRightToLeft(char letter) =>
        letter is >= '\u0590' and <= '\u08ff' or >= '\ufb1d' and <= '\ufefc';

    static bool IsPartOfWord(Rune character) => character.Value < 0x1100 && Rune.IsLetterOrDigit(character);

    /// <summary>
    /// Adds words to a text, with a font for each stretch of letters, so that the library never has to search for one.
    /// </summary>
    static void Add(TextBlock block, string words, TextStyle style, Language language, FontFinder fonts)
    {
        var start = 0;
        var end = 0;
        SKTypeface? typeface = null;
        foreach (var character in words.EnumerateRunes())
        {
            // Invisible characters, such as those that prevent a line break, take the font of their neighbours.
            var next =
                typeface is not null && Rune.GetUnicodeCategory(character) == UnicodeCategory.Format
                    ? typeface
                    : fonts.Find(character, style, language);
            if (typeface is not null && next != typeface)
            {
                block.AddText(words.AsSpan(start, end - start), new LetterStyle(typeface, style));
                start = end;
            }
            typeface = next;
            end += character.Utf16SequenceLength;
        }
        if (typeface is not null)
            block.AddText(words.AsSpan(start), new LetterStyle(typeface, style));
    }

    /// <summary>Adds a line. Its runs stand side by side, each beginning on a whole pixel.</summary>
    void Add(TextLine line)
    {
        var top = lines.Count * style.DrawnLineHeight;
        var baseline = top + (style.DrawnLineHeight - style.CapitalHeight + 1) / 2 + style.CapitalHeight;
        var runs = new List<Run>();
        var x = 0f;
        var width = 0f;
        foreach (var run in line.Runs.OrderBy(run => run.XCoord))
        {
            var letters = (LetterStyle)run.Style;
            // Spaces at the end of a line take no room. In a text that is read from right to left, they are at the
            // left.
            var isRoom = run.RunKind != FontRunKind.TrailingWhitespace;
            AddCells(run, x);
            if (!isRoom)
                continue;

            var places = new SKPoint[run.Glyphs.Length];
            for (var i = 0; i < places.Length; i++)
                places[i] = new SKPoint(
                    x + letters.OnPixel(run.GlyphPositions[i].X - run.XCoord),
                    baseline + run.GlyphPositions[i].Y - line.YCoord - line.BaseLine
                );
            runs.Add(new Run(run.Typeface, letters.FontSize, letters.TextColor, run.Glyphs.ToArray(), places));
            x += letters.IsOwn ? MathF.Round(run.Width) : MathF.Ceiling(run.Width);
            width = x - letters.Gap;
        }
        lines.Add(new Line(0, width, top, runs));
    }

    void AddCells(FontRun run, float x)
    {
        for (var i = 0; i < run.Length; i++)
        {
            var one = x + run.GetXCoordOfCodePointIndex(run.Start + i) - run.XCoord;
            var other = x + run.GetXCoordOfCodePointIndex(run.Start + i + 1) - run.XCoord;
            var character = Rune.IsValid(run.CodePoints[i]) ? new Rune(run.CodePoints[i]) : Rune.ReplacementChar;
            Cells[run.Start + i] = new Cell(character, lines.Count, MathF.Min(one, other), MathF.Max(one, other));
        }
    }

    void Align(bool isRightToLeft)
    {
        var share = style.Align switch
        {
            TextAlign.Middle => 0.5f,
            TextAlign.End => isRightToLeft ? 0 : 1,
            _ => isRightToLeft ? 1 : 0,
        };
        for (var i = 0; i < lines.Count; i++)
            lines[i] = lines[i] with { Left = MathF.Floor((Size.X - lines[i].Width) * share) };
    }
}
