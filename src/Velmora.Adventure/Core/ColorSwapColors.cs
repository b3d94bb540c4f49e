namespace Velmora.Core;

/// <summary>
/// A drawn colour and the colour that replaces it. On a sheet that has colours to choose from, only exactly this colour
/// is replaced; on any other, all colours with the same red value.
/// </summary>
public sealed record ColorSwapColors
{
    public Color sourceColor = Color.White;
    public Color targetColor = Color.White;

    public ColorSwapColors() { }

    public ColorSwapColors(
        float sourceR,
        float sourceG,
        float sourceB,
        float sourceA,
        float targetR,
        float targetG,
        float targetB,
        float targetA
    )
    {
        sourceColor = new Color(sourceR, sourceG, sourceB, sourceA);
        targetColor = new Color(targetR, targetG, targetB, targetA);
    }

    /// <summary>Converts the colours that a picture's sheet names.</summary>
    public static IReadOnlyList<ColorSwapColors> Of(IEnumerable<ColorPair> pairs) =>
        [.. pairs.Select(static pair => new ColorSwapColors { sourceColor = pair.From, targetColor = pair.To })];
}
