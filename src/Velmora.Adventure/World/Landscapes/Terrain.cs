using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>A map as landscapes see it. Beyond the map, the cells at its edges go on.</summary>
sealed class Terrain
{
    public static readonly (int Right, int Down)[] Neighbours = [(0, -1), (1, 0), (0, 1), (-1, 0)];

    readonly MapMark[,] marks;
    readonly Floor[,] floors;
    readonly string?[,] arrows;
    readonly bool[,] inside;
    readonly int number;
    Func<int, int, Floor>? beyond;

    public Terrain(MapFile map)
    {
        // The seed of the map's chance. Rooms of the dungeon and stages of races have names instead of numbers.
        number =
            map.IsDungeon ? map.Name.Sum(letter => letter * 7)
            : map.IsRace ? map.Name.Aggregate(0, (sum, letter) => sum * 31 + letter)
            // A stage keeps the same woods as long as somebody builds it.
            : map.IsBuilt ? map.Width * 31 + map.Height
            : map.Number;
        marks = new MapMark[map.Width, map.Height];
        floors = new Floor[map.Width, map.Height];
        arrows = new string?[map.Width, map.Height];
        for (var x = 0; x < map.Width; x++)
        for (var row = 0; row < map.Height; row++)
        {
            marks[x, row] = map.MarkAt(x, row);
            var ground = map.GroundAt(x, row).Split('-');
            floors[x, row] = Enum.TryParse<Floor>(ground[0], ignoreCase: true, out var floor) ? floor : Floor.Nothing;
            arrows[x, row] = ground.ElementAtOrDefault(1);
        }
        Doors =
        [
            .. map
                .Things.Where(thing => thing.Code == TileCodes.DOOR)
                .Select(door => new Doorway(
                    door.X,
                    door.Row,
                    Enum.Parse<Direction>(door.Parameters.Text("side", nameof(Direction.Up)))
                )),
        ];
        inside = new bool[map.Width, map.Height];
        for (var x = 0; x < map.Width; x++)
        for (var row = 0; row < map.Height; row++)
            inside[x, row] =
                marks[x, row] != MapMark.Wall
                && !Doors.Any(door => (door.X, door.Row) == (x, row) || door.Threshold == (x, row));
    }

    public int Width => marks.GetLength(0);
    public int Height => marks.GetLength(1);
    public IReadOnlyList<Doorway> Doors { get; }

    /// <summary>Whether a cell lies on the map. Beyond it, ways lead on.</summary>
    public bool Contains(int x, int row) => x >= 0 && row >= 0 && x < Width && row < Height;

    /// <summary>Sets the ground beyond the map. Where the function gives nothing, the map's edges go on.</summary>
    public void Surround(Func<int, int, Floor> floorAt) => beyond = floorAt;

    /// <summary>Whether a cell beyond the map has open ground.</summary>
    public bool IsAround(int x, int row) => !Contains(x, row) && beyond?.Invoke(x, row) > Floor.Nothing;

    public bool HasSurroundings => beyond is not null;

    /// <summary>Whether a cell is ground of the place itself, neither a gate nor the way behind it.</summary>
    public bool IsInside(int x, int row) => Contains(x, row) && inside[x, row];

    /// <summary>Whether the place has ground between two rows, in this column or in one beside it.</summary>
    public bool IsInsideNear(int x, int firstRow, int lastRow)
    {
        for (var row = firstRow; row <= lastRow; row++)
        for (var column = x - 1; column <= x + 1; column++)
            if (IsInside(column, row))
                return true;
        return false;
    }

    public bool IsWall(int x, int row) => MarkAt(x, row) == MapMark.Wall;

    /// <summary>Whether a wall shows its front, because there is open ground below it.</summary>
    public bool IsFront(int x, int row) => IsWall(x, row) && !IsWall(x, row + 1);

    /// <summary>Whether a cell stops feet but lets shots pass, as water and fences do.</summary>
    public bool IsBarrier(int x, int row) => MarkAt(x, row) == MapMark.Barrier;

    public Floor FloorAt(int x, int row)
    {
        if (IsAround(x, row))
            return beyond!(x, row);
        ClampToMap(ref x, ref row);
        return floors[x, row];
    }

    /// <summary>The side to which an arrow on the floor points, such as "left"; null without an arrow.</summary>
    public string? ArrowAt(int x, int row) => Contains(x, row) ? arrows[x, row] : null;

    /// <summary>Makes a way through a wall.</summary>
    public void Open(int x, int row)
    {
        marks[x, row] = MapMark.None;
        floors[x, row] = Floor.Path;
    }

    /// <summary>Frees a cell whose obstacle isn't a part of the land, such as a house.</summary>
    public void Clear(int x, int row) => marks[x, row] = MapMark.None;

    public void Close(int x, int row)
    {
        marks[x, row] = MapMark.Wall;
        floors[x, row] = Floor.Path;
    }

    /// <summary>
    /// A number from 0 up to 1. It is always the same for the same question about a cell, so that a place never
    /// changes. Every map has its own answers.
    /// </summary>
    /// <param name="question">
    /// Any number that tells this question from the others about the same cell. It means nothing else, but a question
    /// that gets another number gets another answer.
    /// </param>
    public float Chance(int x, int row, int question) => Landscapes.Chance.Of(x, row, question, number);

    /// <summary>Picks a number below the count, by the same chance.</summary>
    /// <inheritdoc cref="Chance" path="/param[@name='question']"/>
    public int Pick(int count, int x, int row, int question) => (int)(Chance(x, row, question) * count);

    MapMark MarkAt(int x, int row)
    {
        if (IsAround(x, row))
            return MapMark.None;
        ClampToMap(ref x, ref row);
        return marks[x, row];
    }

    void ClampToMap(ref int x, ref int row)
    {
        x = Math.Clamp(x, 0, Width - 1);
        row = Math.Clamp(row, 0, Height - 1);
    }
}
