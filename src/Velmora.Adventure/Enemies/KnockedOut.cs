namespace Velmora.Enemies;

/// <summary>
/// A slime that a blow has knocked out of a tower: it flies, sits on the ground for a moment, and bursts.
/// </summary>
static class KnockedOut
{
    /// <summary>How many cells the slime flies if nothing is in its way.</summary>
    const int FlightCells = 2;
    const float SitSeconds = 0.3f;

    static readonly Toss toss = new(Seconds: 0.5f, Ease.OutQuad, Stretch: 0.05f, Rise: 0.2f, Fall: 0.3f);

    /// <param name="template">The slime's template.</param>
    /// <param name="from">The cell where the slime stood or lay.</param>
    /// <param name="blow">The direction of the blow.</param>
    public static void Fly(string template, Enemy tower, Vector2Int from, Vector2 blow)
    {
        var cell = LandingCell(tower.Grid, from, blow);
        var slime = Summoned.Throw(template, tower, cell, toss, EnemyRedSlime.Origin);
        slime.Object.LocalPosition = from.Centre;
        slime.Call(() => slime.Die(Slayer.Blow), toss.Seconds + SitSeconds);
    }

    /// <summary>
    /// Returns the cell where the slime lands: as far as the blow carries it, but to a side, because the other slimes
    /// would hide it.
    /// </summary>
    static Vector2Int LandingCell(TileGrid grid, Vector2Int from, Vector2 blow)
    {
        var side =
            blow.X != 0 ? blow.ToDirection()
            : HasRoom(from + Direction.Left) ? Direction.Left
            : Direction.Right;
        var cell = from;
        for (var i = 0; i < FlightCells && HasRoom(cell + side); i++)
            cell += side;
        return cell != from
            ? cell
            : grid.GetNeighborhoodEmptyTiles(from, FlightCells).Where(HasRoom).Append(from).First();

        bool HasRoom(Vector2Int near) => grid.TileIsTotallyEmpty(near) && !grid.IsPlayer(near);
    }
}
