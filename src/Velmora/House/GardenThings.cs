using Order = Velmora.House.HouseScenery.Order;

namespace Velmora.House;

/// <summary>What stands on the grass of a house's garden. All measures are in art pixels, as in the garden.</summary>
sealed class GardenThings(HouseScenery scenery)
{
    /// <summary>
    /// Things that stand where other rooms may be built later and then take their place, from back to front.
    /// </summary>
    static readonly (string Picture, int X, int Y)[] things =
    [
        ("house_trees/leaf", -92, 26),
        ("house_garden/beehives", 448, -2),
        ("house_trees/leaf", 380, 22),
        ("house_trees/young-1", -36, 34),
        ("house_trees/blossom", 604, 40),
        ("house_trees/young-2", 648, 62),
        ("house_garden/bench", 496, 60),
        ("house_garden/lantern", 548, 66),
        ("house_garden/fence", -56, 98),
        ("house_garden/scarecrow", -56, 104),
        ("house_garden/vegetables", -56, 150),
        ("house_trees/bush", 646, 170),
        ("house_trees/young-0", 612, 186),
        ("house_garden/washing-still", 516, 262),
        ("house_trees/leaf", 642, 306),
        ("house_garden/well", -84, 312),
        ("house_garden/lantern", -56, 364),
        ("house_garden/picnic", 588, 328),
        ("house_trees/bush", 478, 340),
        ("house_trees/leaf", -106, 408),
        ("house_trees/bush", -62, 416),
    ];

    /// <summary>
    /// Puts benches, washing and other things into the garden, beside the first room and below its neighbours.
    /// </summary>
    /// <param name="rooms">The house's rooms, from left to right.</param>
    /// <param name="door">The middle of the front door.</param>
    /// <param name="houseFoot">The lower edge of the first room, where the front door is.</param>
    public void Furnish(IReadOnlyList<HouseRoom> rooms, int door, int houseFoot)
    {
        if (rooms[0].Left == 0)
            scenery.Stand("house_garden/way-well", door, houseFoot + 30, Order.Flat);
        if (rooms.Count == 1)
        {
            scenery.Stand("house_garden/way-pond", door, houseFoot + 30, Order.Flat);
            scenery.Stand("house_garden/pond", 524, 124, Order.Flat);
            scenery.Stand("garden_ducks/low", 528, 134, Order.Flat).Object.Add(new Animator("garden_ducks"));
        }
        foreach (var (picture, x, y) in things)
            if (!rooms.Any(room => IsTaken(room, x, y)))
                Put(picture, x, y);
        foreach (var room in rooms.Where(room => HouseScenery.BottomOf(room) < houseFoot))
        {
            var (left, right) = HouseScenery.EdgesOf(room);
            Put("house_trees/young-0", left + 30, houseFoot + 14);
            if (room.Left < 0)
                Put("house_garden/bench", (left + right) / 2 - 40, houseFoot - 2);
            else
                Put("house_garden/washing-still", (left + right) / 2, houseFoot + 18);
        }

        static bool IsTaken(HouseRoom room, int x, int y)
        {
            const int near = 50;
            var (left, right) = HouseScenery.EdgesOf(room);
            return x > left - near
                && x < right + near
                && y < HouseScenery.BottomOf(room) + near
                && room.FrontDoor is null;
        }
    }

    /// <summary>Puts a thing into the garden. A lantern gets its light, and washing moves in the wind.</summary>
    public void Put(string picture, int x, int y)
    {
        var thing = scenery.Stand(picture, x, y, Order.Standing);
        if (picture == "house_garden/lantern")
            scenery.Stand("house_garden/light", x, y - 2, Order.Light);
        if (picture == "house_garden/washing-still")
            thing.Object.Add(new Animator("house_garden"));
    }
}
