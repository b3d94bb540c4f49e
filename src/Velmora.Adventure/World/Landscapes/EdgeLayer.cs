namespace Velmora.World.Landscapes;

/// <summary>Lays the edges of a landscape's areas, such as paths, water and hedges.</summary>
/// <param name="points">The corners of cells at which edges may lie.</param>
sealed class EdgeLayer(Site site, List<(int X, int Row)> points)
{
    const int Tile = Layout.Tile;

    /// <param name="sheet">The picture with the pieces of the edge.</param>
    /// <param name="salt">The seed of chance. Areas with the same seed have edges that run alike.</param>
    /// <param name="isInside">Tells whether a cell belongs to the area.</param>
    /// <param name="higher">Pixels by which the edge lies above the ground.</param>
    /// <param name="withInner">Whether to lay the pieces without an edge, too.</param>
    public void Lay(
        [ContentName(ContentKind.Picture)] string sheet,
        int salt,
        Func<int, int, bool> isInside,
        int higher = 0,
        bool withInner = true
    )
    {
        var edges = new EdgeSet(site.Pictures[sheet], salt, site.Land);
        foreach (var (x, row) in points)
        {
            var (first, second) = edges.At(x, row, isInside);
            LayPiece(first);
            LayPiece(second);

            void LayPiece(EdgeSet.Placed piece)
            {
                if (piece.Picture is not null && (withInner || piece.Corners != Corners.All))
                    site.Layout.Lay(piece.Picture, x * Tile - Tile / 2, row * Tile - Tile / 2 - higher);
            }
        }
    }
}
