using Velmora.World.Landscapes;
using Order = Velmora.House.HouseScenery.Order;

namespace Velmora.House;

/// <summary>
/// A house's garden between the woods: lawn, borders and beds, the path to the door, and what stands on the grass.
/// </summary>
sealed class HouseGarden
{
    const int Tile = HouseScenery.Tile;

    /// <summary>
    /// Edges of the garden. It is laid out for more than one room, and the house grows into it; only the largest houses
    /// need more ground.
    /// </summary>
    const int LeastLeft = -148;

    /// <inheritdoc cref="LeastLeft"/>
    const int LeastRight = 684;

    /// <summary>Rear edge of the garden, behind the roof.</summary>
    public const int RearEdge = -94;

    /// <summary>Number of cells that stay free beside the house, whatever its size.</summary>
    const int CellsBeside = 2;

    /// <summary>Number of garden rows in front of the front door.</summary>
    const int RowsInFront = 3;

    /// <summary>Share of the lawn's fields with a patch of sunlight or of wildflowers.</summary>
    const float SharePatches = 0.7f;

    /// <summary>Share of the lawn's fields with a patch of sunlight.</summary>
    const float ShareSunPatches = 0.35f;

    /// <summary>Number of pictures of sunlight.</summary>
    const int SunPatches = 6;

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
    /// Glades among the firs on both sides, visible only in the widest windows: one with an owl, one to watch the
    /// stars. Distances in pixels, from the garden's edge and downwards.
    /// </summary>
    static readonly (int Side, int Away, int Y, (string Picture, int X, int Y)[] Things)[] glades =
    [
        (-1, 170, 272, [("wooden_owl/awake", 2, -2), ("house_trees/bush", -56, 6), ("house_garden/lantern", 52, 14)]),
        (1, 170, 150, [("telescope/front", 14, -10), ("house_garden/lantern", -38, 4), ("house_garden/bench", 20, 30)]),
    ];

    static readonly string[] blooms = ["cream", "petal", "violet"];

    /// <summary>What grows in the beds below the windows, from left to right.</summary>
    static readonly string[] beds = ["lavender", "flowers", "roses"];

    /// <summary>What chance decides for each patch of the lawn. Another number gives another garden.</summary>
    enum Question
    {
        PatchX = 4,
        PatchY,
        SunPatch,
        PatchKind,
        WildflowerColour,
    }

    readonly HouseScenery scenery;

    /// <summary>The house's rooms, from left to right.</summary>
    readonly IReadOnlyList<HouseRoom> rooms;

    /// <summary>The middle of the front door.</summary>
    readonly int door;

    /// <summary>The lower edge of the first room, where the front door is.</summary>
    readonly int houseFoot;

    readonly int left;
    readonly int right;
    readonly int foot;

    public HouseGarden(HouseScenery scenery, IReadOnlyList<HouseRoom> rooms)
    {
        this.scenery = scenery;
        this.rooms = rooms;
        door = HousePlan.Rooms[0].FrontDoor!.Value.x * Tile + Tile / 2;
        houseFoot = HouseScenery.BottomOf(HousePlan.Rooms[0]);
        (left, right) = EdgesAround(rooms);
        foot = houseFoot + RowsInFront * Tile + HouseScenery.Rim;
    }

    public int Middle => (left + right) / 2;

    /// <summary>Returns the left and right edge of the garden around these rooms.</summary>
    public static (int Left, int Right) EdgesAround(IReadOnlyList<HouseRoom> rooms)
    {
        var house = HouseScenery.EdgesOf(rooms);
        return (
            Math.Min(house.Left - CellsBeside * Tile, LeastLeft),
            Math.Max(house.Right + CellsBeside * Tile, LeastRight)
        );
    }

    /// <summary>Lays out the ground: the woods around the garden, its lawn and its borders.</summary>
    public void LayGround()
    {
        PlantWoods();
        scenery.Stretch("house_garden/lawn", left, RearEdge, right, foot, Order.Lawn);
        scenery.Stretch("house_garden/sun", left, RearEdge, right, foot, Order.Lawn);
        LayPatches();
        var borders = new GardenBorders(scenery, (left, RearEdge, right, foot));
        borders.PlantAlongHedge(door);
        borders.PlantAlongWalls(rooms[0], rooms[^1]);
    }

    /// <summary>Plants treetops all around the garden. Those below it are drawn in front of its hedge.</summary>
    void PlantWoods()
    {
        var open = glades
            .Select(glade => (X: (glade.Side < 0 ? left : right) + glade.Side * glade.Away, glade.Y))
            .ToList();
        var behind = scenery.AddMap("Trees", Order.Trees);
        var before = scenery.AddMap("Nearer trees", Order.NearerTrees);
        foreach (var ((middle, y), glade) in open.Zip(glades))
        {
            HouseScenery.Lay(behind, "house_woods/glade", middle, y);
            foreach (var (column, row) in ((int, int)[])[(-1, 0), (1, 0), (0, 1)])
                HouseScenery.Lay(
                    behind,
                    $"house_garden/{Wildflowers(column, row)}",
                    middle + column * 62,
                    y - 18 + row * 56
                );
            foreach (var thing in glade.Things)
                Put(thing.Picture, middle + thing.X, y + thing.Y);
        }
        foreach (var (crown, x, y) in new HouseWoods((left, RearEdge, right, foot), door, open).Crowns())
            HouseScenery.Lay(y > foot ? before : behind, crown, x, y);
    }

    /// <summary>Scatters patches of the last sunlight and of wildflowers where nothing throws a shadow.</summary>
    void LayPatches()
    {
        const int across = 84;
        const int down = 50;
        const int margin = 70;
        var patches = scenery.AddMap("Patches", Order.Lawn);
        for (var row = 0; RearEdge + margin + row * down < foot - margin / 2; row++)
        for (var column = 0; left + margin + column * across < right - margin; column++)
        {
            var x = left + margin + column * across + (int)(Roll(column, row, Question.PatchX) * across / 2);
            var y = RearEdge + margin + row * down + (int)(Roll(column, row, Question.PatchY) * down / 2);
            var kind = Roll(column, row, Question.PatchKind);
            if (x >= right - margin || kind > SharePatches)
                continue;
            var piece =
                kind < ShareSunPatches
                    ? $"patch-{(int)(Roll(column, row, Question.SunPatch) * SunPatches)}"
                    : Wildflowers(column, row);
            HouseScenery.Lay(patches, $"house_garden/{piece}", x, y);
        }
    }

    static float Roll(int x, int y, Question question) => Chance.Of(x, y, (int)question);

    /// <summary>All flowers on one patch of meadow have the same colour.</summary>
    static string Wildflowers(int column, int row) =>
        $"meadow-{blooms[(int)(Roll(column, row, Question.WildflowerColour) * blooms.Length)]}";

    /// <summary>Plants a bed of flowers in front of each room.</summary>
    public void PlantBeds()
    {
        foreach (var room in rooms)
            PlantBed(room);
    }

    /// <summary>Plants a bed of flowers below a room's front, in the light of its windows.</summary>
    void PlantBed(HouseRoom room)
    {
        const int bed = 62;
        var (left, right) = HouseScenery.EdgesOf(room);
        var foot = HouseScenery.BottomOf(room);
        var count = (right - left + bed / 2) / bed;
        scenery.Stand("house_garden/light-wide", (left + right) / 2, foot + 12, Order.Light);
        var planted = 0;
        for (var i = 0; i < count; i++)
            if (left + (right - left) * (2 * i + 1) / (2 * count) is var x && Math.Abs(x - door) > bed / 2 + 16)
                scenery.Stand($"house_garden/{beds[planted++ % beds.Length]}", x, foot + 28, Order.Standing);
    }

    public void LayPath()
    {
        scenery.Stretch("house_garden/path", door - 22, houseFoot - 2, door + 22, foot + 4 * Tile, Order.Flat);
        foreach (var side in new[] { -1, 1 })
            Put("house_garden/lantern", door + side * 50, houseFoot + 42);
        Put("house_garden/pot", door - 98, houseFoot + 66);
        Put("house_garden/mailbox", door + 86, houseFoot + 46);
        Put("house_garden/arch", door, foot - 2);
    }

    /// <summary>
    /// Puts benches, washing and other things into the garden, beside the first room and below its neighbours.
    /// </summary>
    public void Furnish()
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
    void Put(string picture, int x, int y)
    {
        var thing = scenery.Stand(picture, x, y, Order.Standing);
        if (picture == "house_garden/lantern")
            scenery.Stand("house_garden/light", x, y - 2, Order.Light);
        if (picture == "house_garden/washing-still")
            thing.Object.Add(new Animator("house_garden"));
    }
}
