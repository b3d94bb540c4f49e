namespace Velmora.World;

/// <summary>
/// Finds the cheapest way over a grid of prices, in four directions. Its memory is used again for the next search.
/// </summary>
/// <param name="costs">The price of each cell, by column and row. A cell that costs nothing can't be entered.</param>
public sealed class PathFinder(float[,] costs)
{
    /// <summary>The cells from which the search goes on, the most promising one first.</summary>
    readonly PriorityQueue<Vector2Int, float> open = new();

    /// <summary>The price of the cheapest way found so far to each cell.</summary>
    readonly float[,] spent = new float[costs.GetLength(0), costs.GetLength(1)];

    /// <summary>The last step of that way.</summary>
    readonly Direction[,] arrivedBy = new Direction[costs.GetLength(0), costs.GetLength(1)];

    /// <summary>
    /// Fills the path with the cells after the source, up to and including the target; empty when there is no way.
    /// </summary>
    /// <param name="mayBegin">Tells whether the way may leave the source in a direction.</param>
    public void Find(Vector2Int source, Vector2Int target, List<Vector2Int> path, Predicate<Direction>? mayBegin = null)
    {
        path.Clear();
        open.Clear();
        for (var x = 0; x < costs.GetLength(0); x++)
        for (var y = 0; y < costs.GetLength(1); y++)
            spent[x, y] = float.PositiveInfinity;

        spent[source.x, source.y] = 0;
        open.Enqueue(source, 0);
        while (open.TryDequeue(out var cell, out _))
        {
            if (cell == target)
            {
                Collect(source, target, path);
                return;
            }
            foreach (var direction in Direction.Sides)
                if (cell != source || mayBegin?.Invoke(direction) != false)
                    Visit(cell, direction, target);
        }
    }

    void Visit(Vector2Int from, Direction direction, Vector2Int target)
    {
        var cell = from + direction;
        if (cell.x < 0 || cell.y < 0 || cell.x >= costs.GetLength(0) || cell.y >= costs.GetLength(1))
            return;
        var cost = costs[cell.x, cell.y];
        var total = spent[from.x, from.y] + cost;
        if (cost == Location.Impassable || total >= spent[cell.x, cell.y])
            return;
        spent[cell.x, cell.y] = total;
        arrivedBy[cell.x, cell.y] = direction;
        open.Enqueue(cell, total + Math.Abs(target.x - cell.x) + Math.Abs(target.y - cell.y));
    }

    void Collect(Vector2Int source, Vector2Int target, List<Vector2Int> path)
    {
        for (var cell = target; cell != source; cell -= arrivedBy[cell.x, cell.y])
            path.Add(cell);
        path.Reverse();
    }
}
