namespace Velmora.Painter.Subjects.Places;

/// <summary>One piece of an area, with its part of the area's edge.</summary>
/// <param name="Corners">The piece's corners whose cells belong to the area.</param>
/// <param name="Start">
/// Distance from the side's middle at which the edge crosses the left or upper side; at a corner: the upper or lower
/// side.
/// </param>
/// <param name="End">
/// Distance from the side's middle at which the edge crosses the right or lower side; at a corner: the left or right
/// side.
/// </param>
readonly record struct Piece(Corners Corners, double Start, double End, int Seed)
{
    /// <summary>Whether the piece lies within the area and has no edge.</summary>
    public bool IsInner => Corners == Corners.All;

    /// <summary>Whether the edge runs across the piece, or straight down through it.</summary>
    public bool IsStraight => IsLying || Corners is Corners.Left or Corners.Right;

    /// <summary>Whether the edge runs from the left side to the right one.</summary>
    public bool IsLying => Corners is Corners.Upper or Corners.Lower;

    /// <summary>Whether the piece has a lower edge, below which a wall shows its front.</summary>
    public bool Hangs =>
        Corners
            is Corners.UpperLeft
                or Corners.UpperRight
                or Corners.Upper
                or (Corners.All ^ Corners.LowerLeft)
                or (Corners.All ^ Corners.LowerRight);

    /// <summary>The piece with an edge that crosses both sides nearer to their middles, or further from them.</summary>
    public Piece Swung(double factor) => this with { Start = Start * factor, End = End * factor };
}
