namespace Velmora.World.Landscapes;

/// <summary>
/// Tells where single treetops stand. They surround everything that should be seen; further away they give way to the
/// far woods, which are one repeated picture.
/// </summary>
sealed class WoodsEdge(Terrain land, Area area)
{
    const int Tile = Layout.Tile;

    /// <summary>How many cells of treetops stand beyond the last ground that is seen.</summary>
    const int CrownsBeyond = 3;

    /// <summary>How near each cell lies to open ground. At 0 the far woods begin.</summary>
    readonly int[,] nearness = new int[area.Right - area.Left, area.Bottom - area.Top];

    /// <summary>Whether treetops don't hide a cell, or a corner of cells, completely.</summary>
    public bool LeavesInSight(int x, int row) => NearAt(x, row) > CrownsBeyond;

    /// <summary>
    /// Whether a treetop stands at a point, in pixels. The edge towards the far woods is ragged, so that nobody notices
    /// it.
    /// </summary>
    public bool HasCrown(int x, int y)
    {
        var (column, row) = ((int)MathF.Floor(x / (float)Tile), (int)MathF.Floor(y / (float)Tile));
        return NearAt(column, row) > (land.Chance(x, y, question: 45) < 0.5f ? 0 : 1);
    }

    /// <summary>Marks the cells around a cell of open ground.</summary>
    /// <param name="cells">Within this distance, treetops leave no gap.</param>
    public void MarkAround(int x, int row, int cells)
    {
        var reach = cells + CrownsBeyond;
        for (var column = Math.Max(area.Left, x - reach); column <= Math.Min(area.Right - 1, x + reach); column++)
        for (var line = Math.Max(area.Top, row - reach); line <= Math.Min(area.Bottom - 1, row + reach); line++)
            Mark(column, line, reach - Math.Max(Math.Abs(column - x), Math.Abs(line - row)) + 1);
    }

    /// <summary>
    /// Lets treetops frame a sight in the woods, which is given by its middle and half its size in pixels.
    /// </summary>
    public void Frame(int x, int y, int wide, int high)
    {
        for (var column = (x - wide) / Tile - 1; column <= (x + wide) / Tile; column++)
        for (var row = (y - high) / Tile - 1; row <= (y + high) / Tile; row++)
            if (column >= area.Left && column < area.Right && row >= area.Top && row < area.Bottom)
                Mark(column, row, CrownsBeyond - 1);
    }

    void Mark(int column, int row, int near)
    {
        ref var mark = ref nearness[column - area.Left, row - area.Top];
        mark = Math.Max(mark, near);
    }

    int NearAt(int x, int row) =>
        nearness[
            Math.Clamp(x, area.Left, area.Right - 1) - area.Left,
            Math.Clamp(row, area.Top, area.Bottom - 1) - area.Top
        ];
}
