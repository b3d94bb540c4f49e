namespace Velmora.Core;

/// <summary>A colour as it is drawn, and the one that takes its place. Of the first only the red counts.</summary>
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

    public ColorSwapColors(ColorPair pair) => (sourceColor, targetColor) = (pair.From, pair.To);
}
