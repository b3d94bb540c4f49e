namespace Velmora.World.Landscapes;

/// <summary>The hedges that close a place in the Forest wherever there is no cliff.</summary>
sealed class Hedges(Site site, Cliffs cliffs, Woods woods)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels by which a hedge rises above the ground.</summary>
    const int HedgeHeight = 16;

    /// <summary>The seed of chance for hedges and their feet, which must run alike.</summary>
    const int HedgeSalt = 50;

    readonly Terrain land = site.Land;

    bool IsHedge(int x, int row) =>
        land.IsWall(x, row) && !cliffs.IsRock(x, row) && (!land.HasSurroundings || land.Contains(x, row));

    /// <summary>
    /// Whether hedges or the cliff's turf cover the cell, so that nothing of the ground is seen there.
    /// </summary>
    public bool HidesGround(int x, int row)
    {
        for (var column = x - 1; column <= x + 1; column++)
            if (!(IsHedge(column, row) && IsHedge(column, row + 1)) && !cliffs.IsRock(column, row + 2))
                return false;
        return true;
    }

    /// <param name="points">The corners of cells that can be seen.</param>
    public void Lay(List<(int X, int Row)> points, EdgeLayer edgeLayer)
    {
        edgeLayer.Lay("edges/foot", HedgeSalt, IsHedge, withInner: false);
        var edges = new EdgeSet(site.Pictures["edges/hedge"], HedgeSalt, land);
        foreach (var (x, row) in points)
        {
            var (first, second) = edges.At(x, row, IsHedge);
            // Above a low edge, the rest of the hedge keeps its full height.
            if (CanHide(first.Corners | second.Corners) && (IsHedge(x - 1, row - 1) || IsHedge(x, row - 1)))
                PutUp(edges.At(x, row, (column, _) => IsHedge(column, row - 1)).First, x, row);
            PutUp(first, x, row);
            PutUp(second, x, row);
        }
    }

    void PutUp(EdgeSet.Placed piece, int x, int row)
    {
        if (piece.Picture is null)
            return;
        // A hedge is low where somebody can stand behind it, who is then seen down to his feet.
        var canHide = CanHide(piece.Corners);
        var left = x * Tile - Tile / 2;
        var top = row * Tile - Tile / 2 - (canHide ? 0 : HedgeHeight);
        var footBehind = (row - 1) * Tile + 1;
        var footBefore = row * Tile + 2;
        // Around a clearing, the hedge lies flat and is nothing but green: its edges would be seen there.
        if (woods.HasSightAt(x, row))
        {
            if (piece.Corners == Corners.All)
                site.Layout.Lay(piece.Picture, left, top);
        }
        else if (canHide && (piece.Corners & Corners.Upper) != Corners.None)
        {
            // In a corner, the hedge beside the hero would cut off his mount's head.
            site.Layout.Stand(piece.Picture.Cut(new(0, 0, Tile, Tile / 2)), left, top, footBehind);
            site.Layout.Stand(piece.Picture.Cut(new(0, Tile / 2, Tile, Tile / 2)), left, top + Tile / 2, footBefore);
        }
        else
            site.Layout.Stand(piece.Picture, left, top, canHide ? footBefore : footBehind);
    }

    /// <summary>Whether somebody can stand behind a piece of the hedge, because its upper edge is free.</summary>
    static bool CanHide(Corners corners) =>
        (corners & Corners.Left) == Corners.LowerLeft || (corners & Corners.Right) == Corners.LowerRight;
}
