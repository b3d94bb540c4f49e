namespace Velmora.Engine.Drawing;

/// <summary>How a picture is coloured.</summary>
/// <param name="Tint">Multiplied with the picture; its opacity fades it.</param>
/// <param name="Flash">0 the picture, 1 a white silhouette.</param>
/// <param name="Palette">A row of the palette table, 0 for the picture's own colours.</param>
/// <param name="Glow">Adds light to what lies behind instead of covering it.</param>
/// <param name="Unlit">Keeps its colours in dark places.</param>
public readonly record struct Look(Color Tint, float Flash = 0, int Palette = 0, bool Glow = false, bool Unlit = false)
{
    public static readonly Look Plain = new(Color.White);
}
