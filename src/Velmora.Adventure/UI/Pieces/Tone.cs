namespace Velmora.UI;

/// <summary>The colours of buttons, ribbons and bars. Each colour has a meaning.</summary>
public enum Tone
{
    /// <summary>Colour of buttons that confirm.</summary>
    Meadow,

    /// <summary>Colour of buttons that spend something.</summary>
    Gold,

    /// <summary>Colour of buttons that lead on or show a video.</summary>
    Sky,

    /// <summary>Colour of warnings, and of buttons that end or close something.</summary>
    Berry,

    /// <summary>Colour of special modes.</summary>
    Violet,

    /// <summary>Colour of hard stages.</summary>
    Ember,

    /// <summary>Colour of buttons that open another screen.</summary>
    Plum,

    /// <summary>Colour of buttons that decline, and of the rows of a list.</summary>
    Cream,

    /// <summary>Colour of buttons that can't be used.</summary>
    Ink,
}

/// <summary>What belongs to each colour: its darkest and lightest steps, and its pictures.</summary>
public static class Tones
{
    static readonly string[] names = [.. Enum.GetNames<Tone>().Select(name => name.ToLowerInvariant())];

    static readonly Dictionary<Tone, (Color Line, Color Shine)> steps = new()
    {
        [Tone.Meadow] = (Color.Parse("#00633f"), Color.Parse("#d2e07e")),
        [Tone.Gold] = (Color.Parse("#7d3418"), Color.Parse("#fff4c9")),
        [Tone.Sky] = (Color.Parse("#28316a"), Color.Parse("#a0f1fe")),
        [Tone.Berry] = (Color.Parse("#62083c"), Color.Parse("#ffc0a9")),
        [Tone.Violet] = (Color.Parse("#2c225c"), Color.Parse("#fab2f1")),
        [Tone.Ember] = (Color.Parse("#6d2030"), Color.Parse("#fed6aa")),
        [Tone.Plum] = (Color.Parse("#2a203e"), Color.Parse("#c69bbb")),
        [Tone.Cream] = (Color.Parse("#6f4140"), Color.Parse("#fffcf2")),
        [Tone.Ink] = (Color.Parse("#1c1b30"), Color.Parse("#9894b3")),
    };

    /// <summary>The tone's darkest step, for outlines.</summary>
    public static Color Line(this Tone tone) => steps[tone].Line;

    /// <summary>The tone's lightest step.</summary>
    public static Color Shine(this Tone tone) => steps[tone].Shine;

    /// <summary>A picture that is drawn in every tone: "panels/button" becomes "panels/button-gold".</summary>
    public static string Of(this Tone tone, string picture) => $"{picture}-{names[(int)tone]}";
}
