using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>
/// The concert house by night, around a stage or a room. A stage lies beside a great hall with seats or the store where
/// instruments sleep, a room inside a foyer. Each way between two stages leads through a part of its own, which both of
/// them show.
/// </summary>
sealed class ConcertHouse(Site site) : ISurroundings
{
    const int Tile = Layout.Tile;

    /// <summary>The seed with which chance seldom picks the same part of the house several times in a row.</summary>
    const int PartSalt = 9736;

    /// <summary>
    /// Added to the numbers of ways between hard stages, so that they lead through other parts of the house than the
    /// normal ones.
    /// </summary>
    const int FirstHard = 31;

    /// <summary>
    /// Added to the number of a stage without a way to the left or right, so that it lies in a part of its own.
    /// </summary>
    const int WithoutWay = 100;

    enum Part
    {
        Hall,
        Store,
        Foyer,
    }

    /// <summary>Whether nobody plays here tonight, because the place lies beside the store.</summary>
    public static bool Sleeps(Site site) => PartAt(site, Direction.Left) == Part.Store;

    public void Build()
    {
        BuildWing(Direction.Left);
        BuildWing(Direction.Right);
        foreach (var door in site.Land.Doors.Where(door => door.Side.IsVertical()))
            LayCarpet(door);
    }

    /// <summary>Lays a carpet that leads up or down to the next storey.</summary>
    void LayCarpet(Doorway door)
    {
        var (from, to) = door.Side == Direction.Down ? (door.Row, site.Area.Bottom) : (site.Area.Top, door.Row);
        for (var row = from; row <= to; row++)
            site.Layout.SetBeneath(
                site.Pictures["concert_house/carpet-down"],
                door.X * Tile + Tile / 2,
                row * Tile + Tile / 2
            );
    }

    void BuildWing(Direction side)
    {
        var door = DoorOn(side);
        var part = PartAt(site, side);
        // Storeys begin so that a way leads along the foot of a wall. The foyer's two halves must meet above the room.
        var along = door ?? (part == Part.Foyer ? DoorOn(side.OpositeDirection()) : null);
        var foot = along?.Row ?? HouseWing.WallRows - 2;
        // A side without a way has the number of the other side's way, and would be its mirror picture.
        var isOtherSide = door is null && (side == Direction.Right || DoorOn(Direction.Right) is not null);
        var salt = WayAt(site, side) * 2 + (isOtherSide ? 1 : 0);
        var wing = new HouseWing(site, side, foot, salt, isMarble: part == Part.Foyer);
        foreach (var storey in wing.Storeys)
            switch (part)
            {
                case Part.Hall:
                    new GreatHall(
                        wing,
                        storey,
                        Audience.At(site),
                        hasWay: door is not null && storey.Number == 0
                    ).Furnish();
                    break;
                case Part.Store:
                    new InstrumentStore(wing, storey).Furnish();
                    break;
                case Part.Foyer:
                    new Foyer(wing, storey).Furnish();
                    break;
            }
        if (door is { } way)
            wing.LayCarpet(way.Row);
        wing.Finish();
    }

    Doorway? DoorOn(Direction side) =>
        site.Land.Doors.Where(door => door.Side == side).Select(door => (Doorway?)door).FirstOrDefault();

    static Part PartAt(Site site, Direction side) =>
        site.Map.IsRoom ? Part.Foyer
        : Chance.Of(WayAt(site, side), PartSalt, question: 0) < 0.5f ? Part.Store
        : Part.Hall;

    /// <summary>
    /// The number of the way that leads through this side or, if it has no door, through the other side. A way up or
    /// down leads into another part of the house.
    /// </summary>
    static int WayAt(Site site, Direction side)
    {
        var map = site.Map;
        var doors = map.Things.Where(thing => thing.Code == TileCodes.DOOR).ToList();
        var door = Find(side) ?? Find(side.OpositeDirection());
        var beyond =
            door is null ? WithoutWay
            : door.Parameters.Text("order") == nameof(Door.StageOrder.Next) ? 1
            : 0;
        return map.Number + beyond + (map.IsHard ? FirstHard : 0);

        MapThing? Find(Direction wanted) => doors.Find(door => door.Parameters.Text("side") == wanted.ToString());
    }
}
