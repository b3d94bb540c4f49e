namespace Velmora.Bosses;

/// <summary>
/// The cells on which something that the Root King throws may fall: all below his roots. Where the hero stands beside
/// the throne at a launch, something may fall from then on, too.
/// </summary>
sealed class AcornTargets
{
    const int FirstColumn = 1;
    const int LastColumn = 9;

    /// <summary>The free cells, in the order in which throws take them.</summary>
    readonly List<Vector2Int> cells = [];

    public AcornTargets()
    {
        for (var x = FirstColumn; x <= LastColumn; x++)
        for (var row = BossForest.RootRow + 1; row <= BossForest.LastRow; row++)
            cells.Add(new Vector2Int(x, row));
    }

    static Vector2Int HeroCell => GameManager.Instance.player.currentPosIndex;

    /// <summary>
    /// Shuffles the cells, but for the hero's present one: the launch's first throw falls there, even beside the
    /// throne.
    /// </summary>
    public void AimAtHero()
    {
        cells.Shuffle();
        cells.Remove(HeroCell);
        cells.Insert(0, HeroCell);
    }

    /// <summary>
    /// Takes a cell on which something may fall. Nothing else falls there until the cell is given back. Null when all
    /// cells are taken.
    /// </summary>
    /// <param name="toStay">
    /// Whether the throw stays on the cell, as a seed shooter does. The king must not hide it.
    /// </param>
    public Vector2Int? Take(TileGrid grid, bool toStay)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            var cell = cells[i];
            if (!grid.AboveFloorIsEmpty(cell) && grid.GetAboveFloorId(cell) != TileCodes.DESTRUCTIBLE_PROP)
                continue;
            if (toStay && cell.y <= BossForest.RootRow)
                continue;
            // A hero who leaves one acorn's frame must not step into the next one's.
            if (cell.IsBeside(HeroCell))
                continue;
            cells.RemoveAt(i);
            return cell;
        }
        return null;
    }

    public void GiveBack(Vector2Int cell) => cells.Add(cell);
}
