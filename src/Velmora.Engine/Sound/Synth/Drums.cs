namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// The band's drums. Each has a one-letter sign and is written like an effect: its loudness, then its layers.
/// </summary>
static class Drums
{
    // csharpier-ignore
    const string Recipes = """
        k -14 sine 130>52 0.26 + sine 300>90 0.03 db -8 + noise 900 0.012 db -12
        s -17 tri 210>170 0.12 db -4 + noise 1900 0.17 q 0.6 cut 5200 + noise 3600 0.05 db -6 cut 6000
        b -22 noise 2600 0.16 q 0.7 cut 5000 attack 0.012
        h -28 noise 5200 0.05 q 1.6 cut 6500 + noise 12000 0.04 q 2 db -14
        o -25 noise 5000 0.28 q 1.6 cut 6500 + noise 12000 0.25 q 2 db -16
        j -28 noise 4300 0.07 q 1.5 cut 6000 attack 0.014 + noise 12000 0.05 q 2 attack 0.018 db -13
        t -16 sine 190>120 0.26 + noise 700 0.03 db -14
        T -15 sine 128>80 0.34 + noise 500 0.03 db -14
        w -24 sine 1050 0.05 + sine 2400 0.02 db -10
        W -24 sine 780 0.06 + sine 1800 0.02 db -10
        c -20 noise 1300 0.014 q 1.4 times 3 every 0.011 + noise 1300 0.13 q 1.4 at 0.033
        i -24 sine 4186 0.9 db -3 + sine 2794 0.7 db -9 + sine 5588 0.3 db -14
        x -19 noise 4200 1.3 q 0.5 cut 6000 + noise 12000 1 q 2 attack 0.004 db -18 + noise 2400 0.5 q 0.7 db -5
        """;

    static readonly Dictionary<char, Lazy<float[]>> kit = TextLine
        .Read("drums", Recipes)
        .ToDictionary(
            line => line.Text[0],
            line => new Lazy<float[]>(() => new RecipeBook([line]).Find(line.Text[..1])!.Render())
        );

    public static string Signs { get; } = string.Join(' ', kit.Keys);

    public static bool Has(char sign) => kit.ContainsKey(sign);

    /// <summary>Returns a drum's samples, which are rendered only once.</summary>
    public static float[] Samples(char sign) => kit[sign].Value;
}
