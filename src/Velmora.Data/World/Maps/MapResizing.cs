namespace Velmora.World.Maps;

/// <summary>
/// A change of a map's size. Columns come and go on the right, rows below, but the edge stays around the map with all
/// that stands on it.
/// </summary>
sealed class MapResizing(int oldWidth, int oldHeight, int width, int height)
{
    /// <summary>
    /// Returns what each cell holds after the change; the filling is for cells that weren't there before.
    /// </summary>
    public T[,] Apply<T>(T[,] old, T filling)
    {
        var changed = new T[width, height];
        for (var row = 0; row < height; row++)
        for (var x = 0; x < width; x++)
        {
            var oldX = Before(x, width, oldWidth);
            var oldRow = Before(row, height, oldHeight);
            var isEdge = x == 0 || row == 0 || x == width - 1 || row == height - 1;
            // Where the edge gets longer, it repeats its corner.
            var isKept = isEdge || oldX is not null && oldRow is not null;
            changed[x, row] = isKept ? old[oldX ?? oldWidth - 1, oldRow ?? oldHeight - 1] : filling;
        }
        return changed;
    }

    /// <summary>
    /// Moves things to where their cells are after the change. Things that lose their cell are left out.
    /// </summary>
    public IEnumerable<MapThing> Apply(IEnumerable<MapThing> things) =>
        from thing in things
        let x = After(thing.X, width, oldWidth)
        let row = After(thing.Row, height, oldHeight)
        where x is not null && row is not null
        select thing with
        {
            X = x.Value,
            Row = row.Value,
        };

    /// <summary>Returns the old row or column that becomes this one; null for a new one.</summary>
    static int? Before(int line, int count, int oldCount) =>
        line == count - 1 ? oldCount - 1
        : line < oldCount - 1 ? line
        : null;

    /// <summary>Returns the new place of an old row or column; null if it is cut off.</summary>
    static int? After(int line, int count, int oldCount) => Before(line, oldCount, count);
}
