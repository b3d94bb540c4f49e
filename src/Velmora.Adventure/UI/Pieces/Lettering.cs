using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>The text styles of the interface, named after their use.</summary>
public static class Lettering
{
    static readonly Color dark = Tone.Plum.Line();
    static readonly Color soft = Color.Parse("#724e7d");

    /// <summary>Style of explanations on paper.</summary>
    public static readonly TextStyle Text = new(Letters.Regular, dark) { Align = TextAlign.Middle };

    /// <summary>Style of side notes on paper.</summary>
    public static readonly TextStyle Note = new(Letters.Regular, soft) { Align = TextAlign.Middle };

    /// <summary>Style of questions, names and values on paper.</summary>
    public static readonly TextStyle Bold = new(Letters.Bold, dark) { Align = TextAlign.Middle };

    /// <summary>Style of headings above a group on paper.</summary>
    public static readonly TextStyle Heading = new(Letters.SmallBold, soft) { IsCapitals = true };

    /// <summary>Style of handwriting on a letter.</summary>
    public static readonly TextStyle Letter = new(Letters.Bold, Color.Parse("#7d3418")) { LineHeight = 16 };

    /// <summary>Style of values on dark plates.</summary>
    public static readonly TextStyle Plate = new(Letters.Bold, Color.White) { Align = TextAlign.Middle };

    /// <summary>Style of explanations on dark plates.</summary>
    public static readonly TextStyle OnDark = new(Letters.Regular, Color.White) { Align = TextAlign.Start };

    /// <summary>Style of clocks on dark plates.</summary>
    public static readonly TextStyle Clock = new(Letters.SmallBold, Color.White) { Align = TextAlign.Middle };

    /// <summary>Style of the words on a button. <see cref="KeyWords"/> change its colour with the button.</summary>
    public static readonly TextStyle Key = new(Letters.Bold, Color.White)
    {
        Align = TextAlign.Middle,
        IsCapitals = true,
    };

    static readonly TextStyle[] ready = [.. Enum.GetValues<Tone>().Select(tone => OnTone(tone, isDown: false))];
    static readonly TextStyle[] pressed = [.. Enum.GetValues<Tone>().Select(tone => OnTone(tone, isDown: true))];

    /// <summary>Style of words on a button, ribbon or badge of that colour.</summary>
    public static TextStyle On(Tone tone) => ready[(int)tone];

    /// <summary>Style of words on a button of that colour while it is down.</summary>
    public static TextStyle OnPressed(Tone tone) => pressed[(int)tone];

    /// <summary>Doubles the size of the letters, for titles and main actions.</summary>
    public static TextStyle Large(this TextStyle style) => style with { Scale = 2 };

    /// <summary>Aligns the text to the side where its language begins to read.</summary>
    public static TextStyle FromStart(this TextStyle style) => style with { Align = TextAlign.Start };

    static TextStyle OnTone(Tone tone, bool isDown) =>
        // Paper is light, so dark letters need no outline there.
        tone == Tone.Cream
            ? Key with
            {
                Color = isDown ? soft : dark,
            }
            : Key with
            {
                Color = isDown ? tone.Shine() : Color.White,
                Outline = tone.Line(),
            };
}
