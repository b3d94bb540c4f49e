using SkiaSharp;
using Topten.RichTextKit;

namespace Velmora.Engine.Text;

/// <summary>A text style in the form that the layout library expects.</summary>
sealed class LetterStyle : Style
{
    public LetterStyle(SKTypeface typeface, TextStyle style)
    {
        Typeface = typeface;
        IsOwn = FontFinder.IsOwn(typeface);
        Gap = IsOwn ? style.Scale : 0;
        // Letters of other scripts have more strokes, so they must not become as small as the game's own.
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

    /// <summary>The empty pixels behind each of the game's own letters.</summary>
    public int Gap { get; }

    public float OnPixel(float x) => IsOwn ? MathF.Round(x) : x;
}

/// <summary>Gives the layout library the font that was chosen for each stretch of letters.</summary>
sealed class ChosenFont : FontMapper
{
    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) =>
        ((LetterStyle)style).Typeface;
}
