namespace Velmora.World.Landscapes;

/// <summary>The cells that a landscape covers: its map's, and as many around it as a camera can see.</summary>
readonly record struct Area(int Left, int Top, int Right, int Bottom)
{
    /// <summary>All cells, row by row.</summary>
    public IEnumerable<(int X, int Row)> Cells
    {
        get
        {
            for (var row = Top; row < Bottom; row++)
            for (var x = Left; x < Right; x++)
                yield return (x, row);
        }
    }

    /// <summary>
    /// All points where four cells meet: the upper left corners of all cells, and the last points at the right and
    /// below.
    /// </summary>
    public IEnumerable<(int X, int Row)> Points => (this with { Right = Right + 1, Bottom = Bottom + 1 }).Cells;
}
