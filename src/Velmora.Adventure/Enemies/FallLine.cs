namespace Velmora.Enemies;

/// <summary>
/// The cells onto which a tower of slimes falls, in a line from its own cell. The lowest slime has number 0 and stays
/// there; the others fall onto the next cells.
/// </summary>
sealed class FallLine(EnemySlimeTower tower)
{
    /// <summary>The direction in which the tower falls or has fallen.</summary>
    public Direction Way { get; private set; }

    /// <summary>How many cells the fall covers, besides the tower's own.</summary>
    public int Reach { get; private set; }

    /// <summary>The cells that the fall covers, besides the tower's own.</summary>
    public IEnumerable<Vector2Int> Cells => Enumerable.Range(1, Reach).Select(number => this[number]);

    TileGrid Grid => tower.Grid;

    /// <summary>The cell onto which a slime falls.</summary>
    public Vector2Int this[int number]
    {
        get
        {
            var step = Way.ToVector2Int();
            return new(tower.currentPosIndex.x + number * step.x, tower.currentPosIndex.y - number * step.y);
        }
    }

    /// <summary>Whether a cell is neither blocked nor a trap.</summary>
    public bool IsOpen(Vector2Int cell) => tower.CanStepOn(cell) && Grid.FloorIsEmpty(cell);

    /// <summary>
    /// Returns the number of the slime that falls onto a cell, without making a list; null if none does.
    /// </summary>
    public int? NumberAt(Vector2Int cell)
    {
        for (var number = 1; number <= Reach; number++)
            if (this[number] == cell)
                return number;
        return null;
    }

    /// <summary>Lays the line in a direction, up to whatever is in the way.</summary>
    /// <returns>Whether the hero stands on it.</returns>
    public bool TryAim(Direction way, int mostCells)
    {
        Way = way;
        Reach = 0;
        var isHeroThere = false;
        while (Reach < mostCells && IsOpen(this[Reach + 1]))
        {
            Reach++;
            isHeroThere |= Grid.IsPlayer(this[Reach]);
        }
        return isHeroThere;
    }

    /// <summary>Frees the last cells, because fewer slimes are left to fall there.</summary>
    public void Shorten(int mostCells) => Reach = Math.Min(Reach, mostCells);

    /// <summary>Strikes whoever is below the fallen slimes, which then take their cells.</summary>
    public void Strike()
    {
        CameraController.Shake(duration: 0.2f, amount: 3);
        for (var number = 1; number <= Reach; number++)
        {
            var cell = this[number];
            Particles.Burst(
                "enemy/Thud",
                tower.Object,
                Way.ToVector2() * number,
                Extensions.GetSortingOrder(cell.y) + PlayerBumps.BeforeHero
            );
            if (Grid.IsPlayer(cell))
                GameManager.Instance.player.ReceiveAttack(AsideFrom(cell), EnemyRedSlime.Origin, tower);
            if (Grid.AboveFloorIsTotallyEmpty(cell))
                Grid.PutObjectOnPosition(cell, TileCodes.ENEMY, tower.Object);
        }
    }

    /// <summary>
    /// Returns the direction in which the hero is thrown: out of the line, and not onto a trap if that can be avoided.
    /// </summary>
    Vector2 AsideFrom(Vector2Int cell)
    {
        var side = Way.IsHorizontal() ? Direction.Up : Direction.Right;
        return (IsOpen(cell + side) ? side : side.OpositeDirection()).ToVector2();
    }

    /// <summary>Gives back the cells that the fallen slimes have taken.</summary>
    public void FreeCells()
    {
        for (var number = 1; number <= Reach; number++)
            if (Grid.GetAboveFloorTransform(this[number]) == tower.Object)
                Grid.RemoveObjectFromPosition(this[number], TileCodes.ENEMY);
    }
}
