namespace Velmora.Engine.Drawing;

/// <summary>How a picture is coloured.</summary>
/// <param name="Tint">A colour that is multiplied with the picture; its opacity fades the picture.</param>
/// <param name="Flash">From 0 for the normal picture to 1 for a white silhouette.</param>
/// <param name="Palette">A row of the palette table; 0 for the picture's own colours.</param>
/// <param name="Glow">The picture adds light to what lies behind instead of covering it.</param>
/// <param name="Unlit">The picture keeps its colours in dark places.</param>
public readonly record struct Look(Color Tint, float Flash = 0, int Palette = 0, bool Glow = false, bool Unlit = false)
{
    public static readonly Look Plain = new(Color.White);
}
