namespace Velmora.Core;

/// <summary>A drawn colour and the colour that replaces it. Only the drawn colour's red value counts.</summary>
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

    public ColorSwapColors(ColorPair pair)
    {
        sourceColor = pair.From;
        targetColor = pair.To;
    }
}
