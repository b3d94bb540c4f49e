namespace Velmora.World.Landscapes;

/// <summary>
/// The boulders around a dungeon's room. They show on all sides that the room is hewn out of rock, and catch the light
/// of its lamps. Behind them lies a second, darker row, where the light ends.
/// </summary>
sealed class RockBanks(Site site)
{
    /// <summary>Boulders lie so many pixels apart, two in each direction of a cell.</summary>
    const int BoulderDistance = Layout.Tile / 2;

    /// <summary>How many pictures there are of boulders.</summary>
    const int Boulders = 4;

    /// <summary>Pixels by which a boulder may lie beside its place.</summary>
    const int BoulderShift = 4;

    readonly Terrain land = site.Land;

    /// <summary>Lays all boulders. Floors, fronts and rims cover whatever reaches into the room.</summary>
    public void Lay()
    {
        var banks = site
            .Area.Cells.Where(cell => !IsOpen(cell.X, cell.Row) && IsNearRoom(cell.X, cell.Row))
            .SelectMany(cell => Quarters(cell.X, cell.Row))
            .ToLookup(place => IsBesideRoom(place.Column, place.Line));
        site.Layout.Light = LitBy.Itself;
        foreach (var (column, line) in banks[false])
            Put("boulder-far", column, line);
        site.Layout.Light = LitBy.Lamps;
        foreach (var (column, line) in banks[true])
            Put("boulder", column, line);
    }

    /// <summary>Whether a cell is no rock as seen from above: it is floor, or a wall that shows its front.</summary>
    bool IsOpen(int x, int row) => !land.IsWall(x, row) || land.IsFront(x, row);

    bool IsNearRoom(int x, int row) => Around(x, row).Any(cell => IsOpen(cell.X, cell.Y));

    /// <summary>The places for boulders in a cell, as columns and lines of half a cell.</summary>
    static IEnumerable<(int Column, int Line)> Quarters(int x, int row) =>
        [(2 * x, 2 * row), (2 * x + 1, 2 * row), (2 * x, 2 * row + 1), (2 * x + 1, 2 * row + 1)];

    bool IsBesideRoom(int column, int line) => Around(column, line).Any(place => IsOpen(place.X >> 1, place.Y >> 1));

    static IEnumerable<(int X, int Y)> Around(int x, int y)
    {
        for (var down = -1; down <= 1; down++)
        for (var right = -1; right <= 1; right++)
            yield return (x + right, y + down);
    }

    void Put(string kind, int column, int line)
    {
        var boulder = site.Pictures[$"{site.World.Rock}/{kind}-{land.Pick(Boulders, column, line, question: 15)}"];
        var (right, down) = (
            land.Pick(2 * BoulderShift, column, line, question: 16),
            land.Pick(2 * BoulderShift, column, line, question: 17)
        );
        site.Layout.SetBeneath(
            boulder,
            column * BoulderDistance + BoulderDistance / 2 + right - BoulderShift,
            line * BoulderDistance + BoulderDistance / 2 + down - BoulderShift - DungeonLandscape.Raised
        );
    }
}
