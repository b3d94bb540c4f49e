using Velmora.World.Landscapes;
using Order = Velmora.House.HouseScenery.Order;

namespace Velmora.House;

/// <summary>
/// A house's garden between the woods: lawn, borders and beds, the path to the door, and the things that stand there.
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
    readonly GardenThings things;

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
        things = new GardenThings(scenery);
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
                things.Put(thing.Picture, middle + thing.X, y + thing.Y);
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
            things.Put("house_garden/lantern", door + side * 50, houseFoot + 42);
        things.Put("house_garden/pot", door - 98, houseFoot + 66);
        things.Put("house_garden/mailbox", door + 86, houseFoot + 46);
        things.Put("house_garden/arch", door, foot - 2);
    }

    /// <summary>Puts benches, washing and other things onto the grass.</summary>
    public void Furnish() => things.Furnish(rooms, door, houseFoot);
}
