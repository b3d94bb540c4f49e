using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>How a picture is coloured.</summary>
/// <param name="Tint">Multiplied with the picture; its opacity fades it.</param>
/// <param name="Flash">0 the picture, 1 a white silhouette.</param>
/// <param name="Palette">A row of the palette table, 0 for the picture's own colours.</param>
/// <param name="Glow">Adds light to what lies behind instead of covering it.</param>
public readonly record struct Look(Color Tint, float Flash = 0, int Palette = 0, bool Glow = false)
{
    public static readonly Look Plain = new(Color.White);
}

/// <summary>What is to be drawn in one frame. Lower orders first; of the same order, what was added first.</summary>
public sealed class DrawList
{
    /// <summary>Draws a whole picture, its pivot on the place's origin.</summary>
    /// <param name="place">From picture pixels (x right, y up, from the pivot) into the list's space.</param>
    public void Add(Picture picture, in Matrix3x2 place, int order, in Look look) { }
}
