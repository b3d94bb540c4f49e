namespace Velmora.World.Maps;

/// <summary>
/// Completes the doors of a map. The drawing shows only "the way back" and "the way on"; the map's head and edges tell
/// which doors these are.
/// </summary>
sealed class MapDoors(Parameters head, int width, int height, MapVocabulary vocabulary)
{
    /// <summary>Gives a door its template and its side. Other things stay as they are.</summary>
    public MapThing Finish(MapThing thing)
    {
        if (thing.Code != TileCodes.DOOR)
            return thing;

        var order = OrderOf(thing);
        return thing with
        {
            Template = TemplateOf(order),
            Parameters = Parameters.Parse($"order={order} side={SideOf(thing)}"),
            Words = thing.Words,
        };
    }

    /// <summary>
    /// Returns why nobody could go through this door, and what helps; null for a sound door and for other things.
    /// </summary>
    public string? Objection(MapThing thing)
    {
        // Tests draw a plan alone, and no way leads out of it.
        if (thing.Code != TileCodes.DOOR || !head.Has("place"))
            return null;

        var (x, row) = thing.Cell + SideOf(thing);
        return x < 0 || x >= width || row < 0 || row >= height
            ? "nobody gets through a door at the drawing's edge: add a line to the plan, with the threshold \":\" behind the door."
            : null;
    }

    /// <summary>
    /// Returns the cell where the hero starts: the drawn start marker, or else the cell inside the way back.
    /// </summary>
    public Vector2Int? Start(IReadOnlyList<MapThing> things)
    {
        if (things.FirstOrDefault(thing => thing.Code is TileCodes.PLAYER or TileCodes.TIME_ATTACK_SPAWN) is { } marker)
            return marker.Cell;
        if (things.FirstOrDefault(thing => thing.Code == TileCodes.DOOR && OrderOf(thing) == "Previous") is { } door)
            return door.Cell - SideOf(door);
        return null;
    }

    string TemplateOf(string order)
    {
        if (head.Text("place") is "room" or "treasure-room")
            return "DO-DoorCheckpoint";

        // A boss stands alone behind a room, so the way back from his stage leads to that room, too.
        var leadsToRoom = head.Text("transition") switch
        {
            MapTransition.NextIsRoom => order == "Next",
            MapTransition.PreviousIsRoom or MapTransition.NextIsTreasureRoom => order == "Previous",
            _ => false,
        };
        if (leadsToRoom)
            return "DO-DoorCheckpointEntrance";
        return vocabulary.Gates.GetValueOrDefault(MapFile.WorldOf(head), "DO-Door");
    }

    /// <summary>Returns the side of a door: the one that the head gives, or else the nearest edge.</summary>
    Direction SideOf(MapThing door)
    {
        var line = OrderOf(door) == "Next" ? "out" : "in";
        if (head.Has(line))
            return Enum.Parse<Direction>(head.Text(line));
        (int Steps, Direction Side)[] edges =
        [
            (door.X, Direction.Left),
            (width - 1 - door.X, Direction.Right),
            (door.Row, Direction.Up),
            (height - 1 - door.Row, Direction.Down),
        ];
        return edges.MinBy(edge => edge.Steps).Side;
    }

    static string OrderOf(MapThing door) => door.Parameters.Text("order", "Next");
}
