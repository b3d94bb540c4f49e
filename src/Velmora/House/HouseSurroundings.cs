using Velmora.World.Landscapes;

namespace Velmora.House;

/// <summary>
/// The roof over all rooms of a house, and its garden at dusk, as far as a wide window shows. Its object's place is that of
/// the first room's cell {0, 0}.
/// </summary>
public sealed class HouseSurroundings : Component
{
    const int Tile = Frame.ArtPixels;
    const int Rim = 8;

    /// <summary>So many cells the garden is wide at least, and beside the house.</summary>
    const int Width = 25;

    /// <inheritdoc cref="Width"/>
    const int Beside = 2;

    /// <summary>Rows of garden before the front door.</summary>
    const int Front = 3;

    const float HalfSight = 40;
    const int Far = (int)HalfSight * Tile;

    /// <summary>While somebody furnishes a room, all else is dim.</summary>
    const float Dimness = 0.6f;
    const float DimSeconds = 0.5f;

    readonly List<Sprite> shade = [];

    enum Order
    {
        Woods = -3000,
        Lawn,
        Light,
        Flat,
        Chimney,
        Standing,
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
        var (left, right) = (EdgesOf(rooms[0]).Left, EdgesOf(rooms[^1]).Right);
        var door = first.FrontDoor!.Value.x * Tile + Tile / 2;
        var foot = BottomOf(first);

        var woods = Object.AddChild("Woods").Add(new ScrollingPicture { Order = (int)Order.Woods });
        woods.Picture = Game.Pictures["house_garden/around"];
        woods.Size = new Vector2(2 * HalfSight);
        woods.Object.LocalPosition = PlaceOf((left + right) / 2, foot / 2);

        PlantWoods();

        var beside = Math.Max(Beside * Tile, (Width * Tile - (right - left)) / 2);
        var (lawnLeft, lawnRight, lawnFoot) = (left - beside, right + beside, foot + Front * Tile);
        Stretch("house_garden/lawn", lawnLeft, -4 * Tile, lawnRight, lawnFoot, Order.Lawn);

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
        LayPath(door, foot, lawnFoot);
        foreach (var room in rooms.Where(room => room != first))
            Plant(room);
        Furnish(EdgesOf(first), foot, lawnLeft, lawnRight);
        Shade(Stretch("house_room/white", left - Far, -Far, right + Far, Far, Order.Shade));
    }

    public void Dim(bool isDim) => shade.ForEach(sprite => sprite.FadeTo(isDim ? Dimness : 0, DimSeconds));

    /// <summary>A silhouette over what it darkens.</summary>
    void Shade(Sprite sprite)
    {
        (sprite.Flash, sprite.Tint) = (1, RoomPicture.Darkness.WithAlpha(0));
        shade.Add(sprite);
    }

    /// <summary>Dark firs, here and there.</summary>
    void PlantWoods()
    {
        const int apart = 5;
        var trees = Object.AddChild("Trees").Add(new TileMap { Order = (int)Order.Woods + 1 });
        for (var row = -4; row <= 7; row++)
        for (var column = -8; column <= 9; column++)
        {
            var kind = Chance.Of(column, row, 0) < 0.5f ? "fir" : "tall";
            var place = new Vector2(column + Chance.Of(column, row, 1), row + Chance.Of(column, row, 2)) * apart * Tile;
            trees.Lay(
                Game.Pictures[$"house_garden/{kind}"],
                0,
                0,
                PlaceOf(place.X, place.Y) * Tile - new Vector2(Tile / 2)
            );
        }
    }

    static (int Left, int Right) EdgesOf(HouseRoom room) =>
        ((room.Left + 1) * Tile - Rim, (room.Left + room.Width - 1) * Tile + Rim);

    static int BottomOf(HouseRoom room) => (room.Height - 1) * Tile + Rim;

    void PutUpRoof(List<HouseRoom> rooms, int left, int right)
    {
        const int over = 12;
        const int high = 54;
        const int foot = 2 - Rim;
        Sprite Cover(Order order) => Stretch("house_roof/roof", left - over, foot - high, right + over, foot, order);

        Cover(Order.Roof);
        Shade(Cover(Order.RoofShade));
        foreach (var room in rooms)
        {
            var (from, to) = EdgesOf(room);
            Stand("house_roof/window", (from + to) / 2, foot - high / 2, Order.Window);
        }
        var hearth = HousePlan.Rooms[0].Width * Tile / 2 - 20;
        Stand("house_roof/chimney", hearth, foot - high + 8, Order.Chimney);
        Particles("house_roof/Smoke", hearth, foot - high - 46, Order.Roof);
        if (rooms.Count > 1)
            Stand("house_roof/chimney", right - 3 * Tile, foot - high + 8, Order.Chimney);
    }

    void LayPath(int door, int foot, int lawnFoot)
    {
        Stretch("house_garden/path", door - 22, foot - 2, door + 22, lawnFoot + 4 * Tile, Order.Flat);
        foreach (var side in new[] { -1, 1 })
        {
            Stand("house_garden/light", door + side * 50, foot + 40, Order.Light);
            Stand("house_garden/lantern", door + side * 50, foot + 42, Order.Standing);
        }
        Stand("house_garden/mailbox", door + 98, foot + 44, Order.Standing);
    }

    /// <summary>Flowers below a room's front, in the light of its windows.</summary>
    void Plant(HouseRoom room)
    {
        const int bed = 62;
        var ((left, right), foot) = (EdgesOf(room), BottomOf(room));
        var count = (right - left + bed / 2) / bed;
        Stand("house_garden/light-wide", (left + right) / 2, foot + 12, Order.Light);
        for (var i = 0; i < count; i++)
            Stand("house_garden/flowers", left + (right - left) * (2 * i + 1) / (2 * count), foot + 16, Order.Standing);
    }

    /// <summary>What people leave in a garden, to both sides of the first room: below its neighbours, if it has any.</summary>
    void Furnish((int Left, int Right) house, int foot, int lawnLeft, int lawnRight)
    {
        var (east, west) = (
            MiddleOf(room: 1, (lawnRight + house.Right) / 2),
            MiddleOf(room: 2, (lawnLeft + house.Left) / 2)
        );
        Stand("house_garden/bench", west - 20, foot - 2, Order.Standing);
        Stand("house_garden/tree-0", house.Left - 30, foot + 14, Order.Standing);
        Stand("house_garden/tree-2", lawnLeft + 44, foot + 30, Order.Standing);
        Stand("house_garden/tree-1", lawnRight - 40, foot + 6, Order.Standing);
        Stand("house_garden/washing-still", east, foot + 18, Order.Standing).Object.Add(new Animator("house_garden"));
        Particles("house_garden/Fireflies", (lawnLeft + lawnRight) / 2, foot + 20, Order.Standing);

        int MiddleOf(int room, int otherwise) =>
            room <= Size && EdgesOf(HousePlan.Rooms[room]) is var (left, right) ? (left + right) / 2 : otherwise;
    }

    // ---- places, in art pixels from the upper left corner of the first room's cell {0, 0}

    static Vector2 PlaceOf(float x, float y) => new Vector2(x, Tile - y) / Tile + Landscape.Lift;

    Sprite Stand(string picture, int x, int y, Order order)
    {
        var sprite = Object.AddChild(picture).Add(new Sprite(picture) { Order = (int)order });
        sprite.Object.LocalPosition = PlaceOf(x, y);
        return sprite;
    }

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
