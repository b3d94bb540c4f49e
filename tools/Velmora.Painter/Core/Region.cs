namespace Velmora.Painter.Core;

/// <summary>A part of a figure: a <see cref="Shape"/>, or an <see cref="Area"/> of its pixels.</summary>
public abstract class Region
{
    /// <summary>The region's pixels on this figure.</summary>
    public abstract Area On(Figure figure);
}
