using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// The cells of a stone puzzle: all that the hero can reach, except doors. Each cell is a number, its place in this
/// list.
/// </summary>
sealed class StoneCells
{
    /// <summary>Stands for a cell that doesn't exist, and for a side where there is no belt.</summary>
    public const int None = -1;

    readonly MapFile map;
    readonly Dictionary<(int X, int Row), int> numbers;

    /// <summary>
    /// The neighbours of the first cell in the order of <see cref="Terrain.Sides"/>, then those of the next.
    /// </summary>
    readonly int[] neighbours;
    readonly int[] belts;

    public StoneCells(MapFile map, Terrain terrain)
    {
        this.map = map;
        Places =
        [
            .. from row in Enumerable.Range(0, map.Height)
            from x in Enumerable.Range(0, map.Width)
            where terrain.CanReach(x, row) && map.ThingsAt(x, row).All(thing => thing.Code != TileCodes.DOOR)
            select (x, row),
        ];
        numbers = Places.Index().ToDictionary(cell => cell.Item, cell => cell.Index);
        neighbours =
        [
            .. from place in Places from side in Terrain.Sides select At(place.X + side.X, place.Row + side.Row),
        ];
        var ways = new Belts(map);
        // A direction's number is also the index of its side: both have the order Left, Right, Up, Down.
        belts = [.. Places.Select(place => (int?)ways.WayAt(new(place.X, place.Row)) ?? None)];
    }

    /// <summary>The place of each cell on the map.</summary>
    public (int X, int Row)[] Places { get; }

    public int Count => Places.Length;

    /// <summary>Left and Right are sides 0 and 1, Up and Down 2 and 3.</summary>
    public static int Opposite(int side) => side ^ 1;

    /// <summary>The number of the cell at a place on the map; None if it isn't one of these.</summary>
    public int At(int x, int row) => numbers.GetValueOrDefault((x, row), None);

    /// <summary>The neighbour of a cell; None if a wall is there.</summary>
    public int Beside(int cell, int side) => neighbours[cell * Terrain.Sides.Length + side];

    /// <summary>The side to which the belt on this cell carries; None if it has no belt.</summary>
    public int BeltAt(int cell) => belts[cell];

    /// <summary>
    /// The cell to which the belt on this cell carries; None if it has no belt, or the belt leads nowhere.
    /// </summary>
    public int Next(int cell) => belts[cell] == None ? None : Beside(cell, belts[cell]);

    /// <summary>All cells on which the map has such a thing.</summary>
    public IEnumerable<int> With(string code) => Enumerable.Range(0, Count).Where(cell => Has(cell, code));

    public bool Has(int cell, string code) =>
        map.ThingsAt(Places[cell].X, Places[cell].Row).Any(thing => thing.Code == code);
}
