namespace Velmora.World.Maps;

/// <summary>Maps draw only "the way back" and "the way on"; head and frame tell which doors these are.</summary>
sealed class MapDoors(Parameters head, int width, int height)
{
    /// <summary>Gives a door its template and its side; other things pass as they are.</summary>
    public MapThing Finish(MapThing thing)
    {
        if (thing.Code != "DO")
            return thing;

        var order = Order(thing);
        return thing with
        {
            Template = $"DO-{Kind(order)}",
            Parameters = new(new Dictionary<string, string> { ["order"] = order, ["side"] = Side(thing) }),
        };
    }

    /// <summary>The drawn start marker, else the cell inside the way back.</summary>
    public (int X, int Row)? Start(List<MapThing> things)
    {
        if (things.Find(thing => thing.Code == "P") is { } marker)
            return (marker.X, marker.Row);
        if (things.Find(thing => thing.Code == "DO" && Order(thing) == "Previous") is not { } door)
            return null;
        return Side(door) switch
        {
            "Left" => (door.X + 1, door.Row),
            "Right" => (door.X - 1, door.Row),
            "Up" => (door.X, door.Row + 1),
            _ => (door.X, door.Row - 1),
        };
    }

    string Kind(string order)
    {
        if (head.Text("place") == "room")
            return "DoorCheckpoint";

        // A boss stands alone behind a room, so his stage's way back leads there, too.
        var leadsToRoom = head.Text("transition") switch
        {
            "NextLocationIsCheckpoint" => order == "Next",
            "PreviousLocationIsCheckpoint" or "NextLocationIsTreasureRoom" => order == "Previous",
            _ => false,
        };
        if (leadsToRoom)
            return "DoorCheckpointEntrance";
        return head.Text("world", "Forest") == "Forest" ? "DoorForest" : "Door";
    }

    /// <summary>The side that the head gives, else the edge that is nearest.</summary>
    string Side(MapThing door)
    {
        if (head.Has(Order(door) == "Next" ? "out" : "in"))
            return head.Text(Order(door) == "Next" ? "out" : "in");
        return new[] { "Left", "Right", "Up", "Down" }.MinBy(side =>
            side switch
            {
                "Left" => door.X,
                "Right" => width - 1 - door.X,
                "Up" => door.Row,
                _ => height - 1 - door.Row,
            }
        )!;
    }

    static string Order(MapThing door) => door.Parameters.Text("order", "Next");
}
