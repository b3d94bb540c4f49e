using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;
using Topten.RichTextKit;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Text;

/// <summary>A text broken into lines of placed letters. Measured in art pixels from its upper left corner, y downwards.</summary>
sealed partial class TextLayout
{
    /// <summary>Letters of one font and colour, side by side.</summary>
    public sealed record Run(SKTypeface Typeface, float Size, SKColor Color, ushort[] Glyphs, SKPoint[] Places);

    /// <param name="Left">Where it begins, by the text's alignment.</param>
    public sealed record Line(float Left, float Width, int Top, List<Run> Runs);

    /// <summary>The room that a character takes on its line.</summary>
    public readonly record struct Cell(Rune Character, int Line, float Left, float Right);

    /// <summary>No line breaks there.</summary>
    const char Joiner = '\u2060';

    /// <summary>Smaller letters could not be read: a text that is longer still sticks out.</summary>
    const int LeastPercent = 50;
    const int MostTries = 3;

    /// <summary>More texts than any screen shows.</summary>
    const int MostKnown = 2000;

    // Several games may run side by side, and the layout library isn't made for that: it has tables that it doesn't guard,
    // and once in some 100,000 layouts it reads a font that the garbage collector has just taken away. So each text is
    // laid out once for all games.
    static readonly Lock layingOut = new();
    static readonly Dictionary<(TextKey, Language), TextLayout> known = [];
    static readonly FontMapper chosenFonts = new ChosenFont();

    readonly TextStyle style;
    readonly List<Line> lines = [];

    TextLayout(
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
            // Numbers and foreign names alone are read as everywhere: "+1", ".NET".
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
            var written = language.Tag switch
            {
                "fr" => SetApart().Replace(words, "\u00a0"),
                "ar" => Signed().Replace(words, "\u200e$0"),
                "ja" => WithinJapanese().Replace(words, $"{Joiner}"),
                "ko" => WithinKorean().Replace(words, $"{Joiner}"),
                _ => words,
            };
            Add(block, wordStyle.IsCapitals ? Capitals(written, language) : written, wordStyle, language, fonts);
        }
        block.Layout();
        Cells = new Cell[block.Length];
        foreach (var line in block.Lines)
            Add(line);
        Cells = [.. Cells.Where(static cell => cell.Character.Value != Joiner)];
        // Where nothing is written yet, there is room for a line.
        Size = new Vector2(
            lines.Select(line => line.Width).DefaultIfEmpty().Max(),
            Math.Max(1, lines.Count) * style.DrawnLineHeight
        );
        Align(language.IsRightToLeft);
    }

    /// <summary>Hebrew, Arabic and their kin.</summary>
    internal static bool IsRightToLeft(char letter) =>
        letter is >= '\u0590' and <= '\u08ff' or >= '\ufb1d' and <= '\ufefc';

    /// <summary>A sign stays before its number.</summary>
    [GeneratedRegex(@"[+\-−](?=\d)")]
    private static partial Regex Signed();

    /// <summary>French has spaces around its quotations and before such marks, where no line breaks.</summary>
    [GeneratedRegex(" (?=[!?:;»%])|(?<=«) ")]
    private static partial Regex SetApart();

    /// <summary>
    /// Japanese has no spaces. Words begin where other letters follow hiragana, but for those of politeness, and behind
    /// the one that only marks an object. All else stays together.
    /// </summary>
    [GeneratedRegex(@"(?<=[\p{L}\p{N}ー々])(?<!を)(?=[\p{L}\p{N}ー々])(?!(?<=[ぁ-ゟ-[おご]])[^ぁ-ゟ])")]
    private static partial Regex WithinJapanese();

    /// <summary>Korean has spaces, though each of its syllables counts as a word.</summary>
    [GeneratedRegex(@"(?<=[\p{L}\p{N}])(?=[가-힣])")]
    private static partial Regex WithinKorean();

    public IReadOnlyList<Line> Lines => lines;
    public int LineHeight => style.DrawnLineHeight;

    /// <summary>All characters in the order in which they are read, without tags.</summary>
    public Cell[] Cells { get; }

    public Vector2 Size { get; }

    /// <summary>How much smaller it has to be drawn to fit.</summary>
    public float Squeeze { get; private set; } = 1;

    public int Scale => style.Scale;
    public Color? Outline => style.Outline;

    /// <summary>A word was too long for its line. Scripts without spaces may break anywhere.</summary>
    bool HasBrokenWord =>
        Enumerable
            .Range(1, Math.Max(0, Cells.Length - 1))
            .Any(i =>
                Cells[i].Line != Cells[i - 1].Line
                && IsPartOfWord(Cells[i - 1].Character)
                && IsPartOfWord(Cells[i].Character)
            );

    /// <summary>Lays a text out with the largest letters that fit, from those of its style downwards.</summary>
    public static TextLayout Of(TextKey key, Language language, FontFinder fonts)
    {
        lock (layingOut)
        {
            if (known.TryGetValue((key, language), out var layout))
                return layout;
            if (known.Count == MostKnown)
                known.Clear();
            return known[(key, language)] = Make(key, language, fonts);
        }
    }

    static TextLayout Make(TextKey key, Language language, FontFinder fonts)
    {
        var style = key.Style;
        var layout = Try(key.MaxWidth);
        while (!Fits(layout) && style.Smaller is { } smaller)
        {
            style = smaller;
            layout = Try(key.MaxWidth);
        }
        if (!Fits(layout) && key.MaxLines == 1)
        {
            layout = Try(0);
            layout.Squeeze = key.MaxWidth / layout.Size.X;
        }
        for (var percent = 90; !Fits(layout) && percent >= LeastPercent; percent -= 10)
        {
            layout = Try(key.MaxWidth * 100 / percent);
            layout.Squeeze = percent / 100f;
        }
        return layout;

        // The system's fonts are rounded up, word by word: their lines have to break a little earlier.
        TextLayout Try(float maxWidth)
        {
            var (room, layout) = (maxWidth, Lay(maxWidth));
            for (var tries = 0; maxWidth > 0 && layout.Size.X > maxWidth + 1 && tries < MostTries; tries++)
                layout = Lay(room -= layout.Size.X - maxWidth);
            return layout;
        }

        TextLayout Lay(float maxWidth) =>
            new(key.IsPlain ? [(key.Text, style)] : Markup.Split(key.Text, style), style, maxWidth, language, fonts);

        bool Fits(TextLayout layout) =>
            key.MaxWidth <= 0 || (!layout.HasBrokenWord && (key.MaxLines == 0 || layout.Lines.Count <= key.MaxLines));
    }

    static bool IsPartOfWord(Rune character) => character.Value < 0x1100 && Rune.IsLetterOrDigit(character);

    /// <summary>
    /// Only Turkish has rules of its own, for its two i. Asked for the first time, the others' cultures would read large
    /// tables for nothing: 130 ms for Japanese.
    /// </summary>
    static string Capitals(string words, Language language) =>
        (language.Tag == "tr" ? words.ToUpper(language.Culture) : words.ToUpperInvariant()).Replace('ß', 'ẞ');

    /// <summary>Each stretch of letters brings its own font, so the library never has to search for one.</summary>
    static void Add(TextBlock block, string words, TextStyle style, Language language, FontFinder fonts)
    {
        var (start, end) = (0, 0);
        SKTypeface? typeface = null;
        foreach (var character in words.EnumerateRunes())
        {
            // What marks a place where a line may break belongs to its neighbours' font.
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

    /// <summary>Puts a line's runs side by side, each beginning on a whole pixel.</summary>
    void Add(TextLine line)
    {
        var top = lines.Count * style.DrawnLineHeight;
        var baseline = top + (style.DrawnLineHeight - style.CapitalHeight + 1) / 2 + style.CapitalHeight;
        var runs = new List<Run>();
        var (x, width) = (0f, 0f);
        foreach (var run in line.Runs.OrderBy(run => run.XCoord))
        {
            var letters = (LetterStyle)run.Style;
            // Spaces at the end of a line take no room. From right to left, it ends at the left.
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

    /// <summary>What the layout library hears of our styles.</summary>
    sealed class LetterStyle : Style
    {
        public LetterStyle(SKTypeface typeface, TextStyle style)
        {
            Typeface = typeface;
            IsOwn = FontFinder.IsOwn(typeface);
            Gap = IsOwn ? style.Scale : 0;
            // Other scripts have more strokes in a letter: theirs must not become as small as ours.
            FontSize =
                style.Scale
                * (style.IsSmall, IsOwn) switch
                {
                    (false, _) => 10,
                    (true, true) => 7,
                    (true, false) => 8,
                };
            TextColor = new SKColor(Byte(style.Color.R), Byte(style.Color.G), Byte(style.Color.B), Byte(style.Color.A));

            static byte Byte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
        }

        public SKTypeface Typeface { get; }
        public bool IsOwn { get; }

        /// <summary>Empty pixels behind each of our own letters.</summary>
        public int Gap { get; }

        public float OnPixel(float x) => IsOwn ? MathF.Round(x) : x;
    }

    sealed class ChosenFont : FontMapper
    {
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) =>
            ((LetterStyle)style).Typeface;
    }
}
