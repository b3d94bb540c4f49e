using Velmora.TownLife;
using Velmora.World.Landscapes;

namespace Velmora.House;

/// <summary>
/// The roof over all rooms of a house and its garden at dusk, as far as a wide window shows them. The object's place is
/// that of the first room's cell {0, 0}.
/// </summary>
public sealed class HouseSurroundings : Component
{
    const int Tile = Frame.ArtPixels;
    const int Rim = 8;

    /// <summary>How far the roof reaches beyond the walls.</summary>
    const int Eaves = 12;

    /// <summary>
    /// Edges of the garden. It is laid out for more than one room, and the house grows into it; only the largest houses
    /// need more ground.
    /// </summary>
    const int GardenLeft = -148;

    /// <inheritdoc cref="GardenLeft"/>
    const int GardenRight = 684;

    /// <summary>Rear edge of the garden, behind the roof.</summary>
    const int GardenBack = -94;

    /// <summary>Number of cells that stay free beside the house, whatever its size.</summary>
    const int Beside = 2;

    /// <summary>Number of garden rows in front of the front door.</summary>
    const int Front = 3;

    /// <summary>How far down the outer walls their windows are.</summary>
    const int SideWindow = 186;

    const float HalfSight = 40;
    const int Far = (int)HalfSight * Tile;

    /// <summary>How dark everything else gets while the player furnishes a room.</summary>
    const float Dimness = 0.6f;
    const float DimSeconds = 0.5f;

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

    /// <summary>The plants of the border that hide nothing behind them.</summary>
    static readonly int[] lowPlants = [0, 3, 5];

    static readonly string[] blooms = ["cream", "petal", "violet"];

    /// <summary>What grows in the beds below the windows, from left to right.</summary>
    static readonly string[] beds = ["lavender", "flowers", "roses"];

    readonly List<Sprite> shade = [];

    enum Order
    {
        Woods = -3000,
        Trees,
        Lawn,
        NearerTrees,
        Flat,
        Light,
        Chimney,
        Standing,
        Air,
        Shade,
        Beam = RoomPicture.OrderOfFrame,
        Roof,
        Window,
        RoofShade,
    }

    public required int Size { get; init; }

    public static HouseSurroundings Put(SceneObject house, int size) =>
        house.AddChild("Surroundings").Add(new HouseSurroundings { Size = size });

    protected override void OnCreated()
    {
        var rooms = HousePlan.RoomsOf(Size).OrderBy(room => room.Left).ToList();
        var first = HousePlan.Rooms[0];
        var (left, right) = EdgesOf(rooms);
        var door = first.FrontDoor!.Value.x * Tile + Tile / 2;
        var foot = BottomOf(first);

        var woods = Object.AddChild("Woods").Add(new ScrollingPicture { Order = (int)Order.Woods });
        woods.Picture = Game.Pictures["house_woods/around"];
        woods.Size = new Vector2(2 * HalfSight);
        woods.Object.LocalPosition = PlaceOf((left + right) / 2, foot / 2);

        var (lawnLeft, lawnRight) = EdgesOfLawn((left, right));
        var lawnFoot = foot + Front * Tile + Rim;
        PlantWoods(lawnLeft, lawnRight, lawnFoot, door);
        Stretch("house_garden/lawn", lawnLeft, GardenBack, lawnRight, lawnFoot, Order.Lawn);
        Stretch("house_garden/sun", lawnLeft, GardenBack, lawnRight, lawnFoot, Order.Lawn);
        LayPatches(lawnLeft, lawnRight, lawnFoot);
        PlantBorders(lawnLeft, lawnRight, lawnFoot, door, rooms);

        foreach (var (room, next) in rooms.Zip(rooms.Skip(1)))
            Stretch(
                "house_room/beam",
                EdgesOf(room).Right,
                -Rim,
                EdgesOf(next).Left,
                Math.Min(BottomOf(room), BottomOf(next)),
                Order.Beam
            );
        PutUpRoof(rooms, left, right);
        foreach (var room in rooms)
            Plant(room, door);
        LayPath(door, foot, lawnFoot);
        LightSides(left, right);
        Furnish(rooms, door, foot);
        FillAir((lawnLeft + lawnRight) / 2, foot);
        Shade(Stretch("house_room/white", left - Far, -Far, right + Far, Far, Order.Shade));
    }

    public void Dim(bool isDim) => shade.ForEach(sprite => sprite.FadeTo(isDim ? Dimness : 0, DimSeconds));

    /// <summary>Turns a sprite into a dark silhouette, which dims what lies below it.</summary>
    void Shade(Sprite sprite)
    {
        sprite.Flash = 1;
        sprite.Tint = RoomPicture.Darkness.WithAlpha(0);
        shade.Add(sprite);
    }

    /// <summary>Plants treetops all around the garden. Those below it are drawn in front of its hedge.</summary>
    void PlantWoods(int left, int right, int foot, int door)
    {
        var open = glades
            .Select(glade => (X: (glade.Side < 0 ? left : right) + glade.Side * glade.Away, glade.Y))
            .ToList();
        var behind = Object.AddChild("Trees").Add(new TileMap { Order = (int)Order.Trees });
        var before = Object.AddChild("Nearer trees").Add(new TileMap { Order = (int)Order.NearerTrees });
        foreach (var ((middle, y), glade) in open.Zip(glades))
        {
            Lay(behind, "house_woods/glade", middle, y);
            foreach (var (column, row) in ((int, int)[])[(-1, 0), (1, 0), (0, 1)])
                Lay(behind, $"house_garden/{Wildflowers(column, row)}", middle + column * 62, y - 18 + row * 56);
            foreach (var thing in glade.Things)
                Put(thing.Picture, middle + thing.X, y + thing.Y);
        }
        foreach (var (crown, x, y) in new HouseWoods((left, GardenBack, right, foot), door, open).Crowns())
            Lay(y > foot ? before : behind, crown, x, y);
    }

    /// <summary>Scatters patches of the last sunlight and of wildflowers where nothing throws a shadow.</summary>
    void LayPatches(int left, int right, int foot)
    {
        const int across = 84;
        const int down = 50;
        const int rim = 70;
        var patches = Object.AddChild("Patches").Add(new TileMap { Order = (int)Order.Lawn });
        for (var row = 0; GardenBack + rim + row * down < foot - rim / 2; row++)
        for (var column = 0; left + rim + column * across < right - rim; column++)
        {
            var x = left + rim + column * across + (int)(Chance.Of(column, row, 4) * across / 2);
            var y = GardenBack + rim + row * down + (int)(Chance.Of(column, row, 5) * down / 2);
            var chance = Chance.Of(column, row, 7);
            if (x >= right - rim || chance > 0.7f)
                continue;
            var piece = chance < 0.35f ? $"patch-{(int)(Chance.Of(column, row, 6) * 6)}" : Wildflowers(column, row);
            Lay(patches, $"house_garden/{piece}", x, y);
        }
    }

    /// <summary>All flowers on one patch of meadow have the same colour.</summary>
    static string Wildflowers(int column, int row) =>
        $"meadow-{blooms[(int)(Chance.Of(column, row, 8) * blooms.Length)]}";

    /// <summary>
    /// Plants the borders along the hedge, from back to front, and along the outer walls, where they leave their windows
    /// free. Most plants stand beside others of their kind.
    /// </summary>
    void PlantBorders(int left, int right, int foot, int door, List<HouseRoom> rooms)
    {
        const int kinds = 6;
        const int apart = 34;
        const int fromHedge = 32;
        const int way = 56;
        var borders = Object.AddChild("Borders").Add(new TileMap { Order = (int)Order.Flat });
        var first = left + fromHedge;
        var last = right - fromHedge;
        var top = GardenBack + fromHedge + 8;
        for (var x = first; x < last; x += apart)
            Grow(x, top);
        for (var y = top + apart; y < foot - apart; y += apart)
        {
            Grow(first, y);
            Grow(last, y);
        }
        for (var x = first; x < last; x += apart)
            if (Math.Abs(x - door) > way)
                Grow(x, foot - fromHedge / 2, lowPlants);
        foreach (
            var (room, wall) in new[]
            {
                (rooms[0], EdgesOf(rooms[0]).Left - 10),
                (rooms[^1], EdgesOf(rooms[^1]).Right + 16),
            }
        )
            for (var y = apart; y < BottomOf(room); y += apart)
                if (y is < SideWindow - 40 or > SideWindow + 70)
                    Grow(wall, y);

        void Grow(int x, int y, int[]? only = null)
        {
            var kind =
                Chance.Of(x, y, 13) < 0.25f
                    ? Chance.Of(x, y, 14)
                    : Chance.Of((x - left) / (3 * apart), (y - GardenBack) / (3 * apart), 10);
            if (Chance.Of(x, y, 9) < 0.8f)
                Lay(
                    borders,
                    $"house_border/{only?[(int)(kind * only.Length)] ?? (int)(kind * kinds)}",
                    x + (int)(Chance.Of(x, y, 11) * 12) - 6,
                    y + (int)(Chance.Of(x, y, 12) * 8) - 4
                );
        }
    }

    static (int Left, int Right) EdgesOf(HouseRoom room) =>
        ((room.Left + 1) * Tile - Rim, (room.Left + room.Width - 1) * Tile + Rim);

    static (int Left, int Right) EdgesOf(IReadOnlyList<HouseRoom> rooms) =>
        (rooms.Min(room => EdgesOf(room).Left), rooms.Max(room => EdgesOf(room).Right));

    static (int Left, int Right) EdgesOfLawn((int Left, int Right) house) =>
        (Math.Min(house.Left - Beside * Tile, GardenLeft), Math.Max(house.Right + Beside * Tile, GardenRight));

    /// <summary>The view from the chimney's smoke down to the lanterns, with room for the buttons below.</summary>
    internal static Panorama PanoramaOf(int size)
    {
        const int top = -116;
        const int bottom = 516;
        var (left, right) = EdgesOfLawn(EdgesOf([.. HousePlan.RoomsOf(size)]));
        return new(PlaceOf((left + right) / 2f, (top + bottom) / 2f), new Vector2(right - left, bottom - top) / Tile);
    }

    static int BottomOf(HouseRoom room) => (room.Height - 1) * Tile + Rim;

    void PutUpRoof(List<HouseRoom> rooms, int left, int right)
    {
        const int high = 54;
        const int foot = 2 - Rim;
        Sprite Cover(Order order) => Stretch("house_roof/roof", left - Eaves, foot - high, right + Eaves, foot, order);

        Cover(Order.Roof);
        Shade(Cover(Order.RoofShade));
        foreach (var room in rooms)
        {
            var (from, to) = EdgesOf(room);
            Stand("house_roof/window", (from + to) / 2, foot - high / 2, Order.Window);
        }
        var hearth = HousePlan.Rooms[0].Width * Tile / 2 - 20;
        Stand("house_roof/chimney", hearth, foot - high + 8, Order.Chimney);
        Particles("house_roof/Smoke", hearth, foot - high - 32, Order.Roof);
        if (rooms.Count > 1)
            Stand("house_roof/chimney", right - 3 * Tile, foot - high + 8, Order.Chimney);
    }

    void LayPath(int door, int foot, int lawnFoot)
    {
        Stretch("house_garden/path", door - 22, foot - 2, door + 22, lawnFoot + 4 * Tile, Order.Flat);
        foreach (var side in new[] { -1, 1 })
            Put("house_garden/lantern", door + side * 50, foot + 42);
        Put("house_garden/pot", door - 98, foot + 66);
        Put("house_garden/mailbox", door + 86, foot + 46);
        Put("house_garden/arch", door, lawnFoot - 2);
    }

    /// <summary>Puts a thing into the garden. A lantern gets its light, and washing moves in the wind.</summary>
    void Put(string picture, int x, int y)
    {
        var thing = Stand(picture, x, y, Order.Standing);
        if (picture == "house_garden/lantern")
            Stand("house_garden/light", x, y - 2, Order.Light);
        if (picture == "house_garden/washing-still")
            thing.Object.Add(new Animator("house_garden"));
    }

    /// <summary>Plants flowers below a room's front, in the light of its windows.</summary>
    void Plant(HouseRoom room, int door)
    {
        const int bed = 62;
        var (left, right) = EdgesOf(room);
        var foot = BottomOf(room);
        var count = (right - left + bed / 2) / bed;
        Stand("house_garden/light-wide", (left + right) / 2, foot + 12, Order.Light);
        var planted = 0;
        for (var i = 0; i < count; i++)
            if (left + (right - left) * (2 * i + 1) / (2 * count) is var x && Math.Abs(x - door) > bed / 2 + 16)
                Stand($"house_garden/{beds[planted++ % beds.Length]}", x, foot + 28, Order.Standing);
    }

    /// <summary>Puts a window into each of the two outer walls, with the light that falls out of it.</summary>
    void LightSides(int left, int right)
    {
        foreach (var wall in new[] { left + Rim / 4, right - Rim / 4 })
        {
            Stand("house_garden/light-side", wall, SideWindow, Order.Light);
            Stand("house_roof/side-window", wall, SideWindow, Order.Window);
        }
    }

    /// <summary>
    /// Puts benches, washing and other things into the garden, beside the first room and below its neighbours.
    /// </summary>
    void Furnish(List<HouseRoom> rooms, int door, int foot)
    {
        if (rooms[0].Left == 0)
            Stand("house_garden/way-well", door, foot + 30, Order.Flat);
        if (Size == 0)
        {
            Stand("house_garden/way-pond", door, foot + 30, Order.Flat);
            Stand("house_garden/pond", 524, 124, Order.Flat);
            Stand("garden_ducks/low", 528, 134, Order.Flat).Object.Add(new Animator("garden_ducks"));
        }
        foreach (var (picture, x, y) in things)
            if (!rooms.Exists(room => IsTaken(room, x, y)))
                Put(picture, x, y);
        foreach (var room in rooms.Where(room => BottomOf(room) < foot))
        {
            var (left, right) = EdgesOf(room);
            Put("house_trees/young-0", left + 30, foot + 14);
            if (room.Left < 0)
                Put("house_garden/bench", (left + right) / 2 - 40, foot - 2);
            else
                Put("house_garden/washing-still", (left + right) / 2, foot + 18);
        }

        static bool IsTaken(HouseRoom room, int x, int y)
        {
            const int near = 50;
            var (left, right) = EdgesOf(room);
            return x > left - near && x < right + near && y < BottomOf(room) + near && room.FrontDoor is null;
        }
    }

    /// <summary>
    /// Fills the air with what flies in this season: snow, bats or fireflies. It stays outside the roof.
    /// </summary>
    void FillAir(int middle, int foot)
    {
        const int cloud = 6 * Tile;
        var season = SpecialEventsManager.Instance.currentEvent.eventName;
        if (season == SpecialEventsManager.SpecialEventName.Christmas)
            for (var y = GardenBack - cloud / 2; y < foot; y += cloud)
            for (var column = -1; column <= 1; column++)
                Particles("snow/Falling", middle + column * 10 * Tile, y, Order.Air);
        else
            Particles("house_garden/Fireflies", middle, foot / 2, Order.Air);
        if (season == SpecialEventsManager.SpecialEventName.Halloween)
            foreach (var (x, y) in new[] { (-110, 190), (436, 70), (560, 210) })
                Stand("bat/up", x, y, Order.Air).Object.Add(new Animator("bat"));
    }

    // ---- Places, in art pixels from the upper left corner of the first room's cell {0, 0}

    static Vector2 PlaceOf(float x, float y) => new Vector2(x, Tile - y) / Tile + Landscape.Lift;

    Sprite Stand(string picture, int x, int y, Order order)
    {
        var sprite = Object.AddChild(picture).Add(new Sprite(picture) { Order = (int)order });
        sprite.Object.LocalPosition = PlaceOf(x, y);
        return sprite;
    }

    void Lay(TileMap map, string picture, int x, int y) =>
        map.Lay(Game.Pictures[picture], 0, 0, PlaceOf(x, y) * Tile - new Vector2(Tile / 2));

    Sprite Stretch(string picture, int left, int top, int right, int bottom, Order order)
    {
        var sprite = Stand(picture, 0, 0, order);
        sprite.Size = new Vector2(right - left, bottom - top) / Tile;
        sprite.Object.LocalPosition = PlaceOf((left + right) / 2f, (top + bottom) / 2f);
        return sprite;
    }

    void Particles(string effect, int x, int y, Order order)
    {
        var particles = Object.AddChild(effect).Add(new Particles(effect) { Order = (int)order });
        particles.Object.LocalPosition = PlaceOf(x, y);
        particles.Play();
    }
}
