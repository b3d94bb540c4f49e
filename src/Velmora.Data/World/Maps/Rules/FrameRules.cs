namespace Velmora.World.Maps.Rules;

/// <summary>Checks a stage's closed ring of wall, its size and its doors.</summary>
public static class FrameRules
{
    /// <summary>The columns and rows of every room.</summary>
    const int RoomSize = 13;

    /// <summary>The columns and rows that fit the screen.</summary>
    const int ScreenColumns = 11;
    const int ScreenRows = 16;

    /// <summary>The fewest columns and rows of a stage through which the camera moves.</summary>
    const int ScrollingColumns = 14;
    const int ScrollingRows = 20;

    public static IEnumerable<Fault> Check(MapFile map)
    {
        var ring = new Ring(map);
        return Walls(map, ring).Concat(Size(map, ring)).Concat(Doors(map)).Concat(StartMarker(map));
    }

    static IEnumerable<Fault> Walls(MapFile map, Ring ring)
    {
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
        {
            var isWall = map.MarkAt(x, row) == MapMark.Wall;
            if (ring.IsOutside(x, row))
            {
                if (!isWall && !IsThreshold(map, x, row))
                    yield return new(map, "wall closes every edge of the drawing, but not here.", x, row);
            }
            else if (ring.IsOn(x, row) && !isWall && !map.ThingsAt(x, row).Any(thing => thing.Code == TileCodes.DOOR))
                yield return new(map, "the ring of wall is open here.", x, row);
        }
    }

    static bool IsThreshold(MapFile map, int x, int row) =>
        !map.IsRoom
        && map.Things.Any(door => door.Code == TileCodes.DOOR && Outside(door) == (x, row))
        && map.MarkAt(x, row) == MapMark.NoDrop;

    /// <summary>
    /// Checks the size. A stage fits the screen without scrolling, or is clearly larger: a slightly larger one would
    /// only make the camera twitch.
    /// </summary>
    static IEnumerable<Fault> Size(MapFile map, Ring ring)
    {
        if (map.IsRoom)
        {
            if ((map.Width, map.Height) != (RoomSize, RoomSize))
                yield return new(
                    map,
                    $"a room is drawn on {RoomSize} x {RoomSize} cells, not on {map.Width} x {map.Height}."
                );
            yield break;
        }
        // If the camera rests, the drawing shows exactly what is seen.
        if (map.Camera is not null)
            yield break;
        if (ring.Width != ScreenColumns && ring.Width < ScrollingColumns)
            yield return new(
                map,
                $"{ring.Width} columns are seen; make it {ScreenColumns} or at least {ScrollingColumns}."
            );
        if (ring.Height != ScreenRows && ring.Height < ScrollingRows)
            yield return new(map, $"{ring.Height} rows are seen; make it {ScreenRows} or at least {ScrollingRows}.");
    }

    static IEnumerable<Fault> Doors(MapFile map)
    {
        var doors = map.Things.Where(thing => thing.Code == TileCodes.DOOR).ToList();
        foreach (var (order, side, name) in new[] { ("Next", "out", "way on"), ("Previous", "in", "way back") })
        {
            var count = doors.Count(door => door.Parameters.Text("order") == order);
            var wanted = map.Head.Has(side) ? 1 : 0;
            if (count != wanted)
                yield return new(map, $"the head's \"{side}\" asks for {wanted} {name}, the plan has {count}.");
        }
        if (map.Head.Has("in") && map.Head.Text("in") == map.Head.Text("out"))
            yield return new(map, "both doors lie on the same side.");

        foreach (var door in doors)
        {
            var (dx, dRow) = Step(door);
            var outside = Outside(door);
            if (!OnSide(map, door))
                yield return new(door, map, $"this door isn't in the ring's {door.Parameters.Text("side")} side.");
            else if (!map.IsRoom && !map.IsArena && map.MarkAt(outside.X, outside.Row) != MapMark.NoDrop)
                yield return new(map, "behind a door lies its threshold \":\".", outside.X, outside.Row);

            foreach (var way in new[] { -1, 1 })
                if (map.MarkAt(door.X + dRow * way, door.Row + dx * way) != MapMark.Wall)
                    yield return new(door, map, "a door has wall on both sides.");
            for (var steps = 1; steps <= 2; steps++)
            {
                var x = door.X - dx * steps;
                var row = door.Row - dRow * steps;
                if (
                    map.MarkAt(x, row) != MapMark.None
                    || map.ThingsAt(x, row).Any(thing => thing.Code != TileCodes.PLAYER)
                )
                    yield return new(map, "the two cells in front of a door stay empty.", x, row);
            }
        }
    }

    static IEnumerable<Fault> StartMarker(MapFile map)
    {
        var marker = map.Things.FirstOrDefault(thing => thing.Code is TileCodes.PLAYER or TileCodes.TIME_ATTACK_SPAWN);
        // The hero comes by the way back, or begins at the marker.
        var hasWayBack = map.Head.Has("in");
        var hasMarker = marker is not null;
        if (hasWayBack != hasMarker || map.IsRoom && !hasMarker)
            yield break;
        if (marker is null)
            yield return new(map, "without a way back the hero needs his start marker \"@\".");
        else
            yield return new(marker, map, "a start marker beside a way back leaves a second hero on the grid.");
    }

    static bool OnSide(MapFile map, MapThing door) =>
        door.Parameters.Text("side") switch
        {
            "Left" => door.X == 1,
            "Right" => door.X == map.Width - 2,
            "Up" => door.Row == 1,
            _ => door.Row == map.Height - 2,
        };

    static (int X, int Row) Step(MapThing door)
    {
        var side = Terrain.Sides.First(side => side.Name == door.Parameters.Text("side"));
        return (side.X, side.Row);
    }

    static (int X, int Row) Outside(MapThing door) => (door.X + Step(door).X, door.Row + Step(door).Row);

    /// <summary>
    /// The ring of wall around a stage. It lies one line further inside on each side that has a door; in a room, on all
    /// four sides.
    /// </summary>
    readonly struct Ring
    {
        readonly int left;
        readonly int top;
        readonly int right;
        readonly int bottom;

        public Ring(MapFile map)
        {
            int Hidden(string side) =>
                map.IsRoom || map.Head.Text("in") == side || map.Head.Text("out") == side ? 1 : 0;
            left = Hidden("Left");
            top = Hidden("Up");
            right = map.Width - 1 - Hidden("Right");
            bottom = map.Height - 1 - Hidden("Down");
        }

        public int Width => right - left + 1;
        public int Height => bottom - top + 1;

        public bool IsOutside(int x, int row) => x < left || x > right || row < top || row > bottom;

        public bool IsOn(int x, int row) => x == left || x == right || row == top || row == bottom;
    }
}
