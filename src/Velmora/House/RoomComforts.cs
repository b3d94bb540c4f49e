using Velmora.World.Landscapes;

namespace Velmora.House;

/// <summary>
/// What makes a room cosy before anybody has furnished it: windows at sunset, a lamp between them, a rug and a toy. It
/// all belongs to the house, and gives way to what the player puts in its place: another wall, a picture, another
/// floor, a carpet.
/// </summary>
sealed class RoomComforts : Component
{
    const int Tile = Frame.ArtPixels;
    const int OrderOnSurface = RoomPicture.OrderOfFloor;
    const int OrderOfLight = RoomPicture.OrderOfLight;

    /// <summary>The number of the wall and of the floor with which each room comes.</summary>
    const int FirstSurface = 1;

    /// <summary>In a room with fewer columns, a lamp between two windows would touch both.</summary>
    const int ColumnsForTwoWindows = 9;

    /// <summary>
    /// The rug's colours and the toy in each room of the plan, so that no room looks like another. The first rug is as
    /// it is drawn.
    /// </summary>
    static readonly (string? Rug, string Toy)[] looks =
    [
        (null, "railway"),
        ("sky", "cubes"),
        ("meadow", "book"),
        ("violet", "skittles"),
    ];

    /// <summary>A part of the room with the cells that it needs for itself.</summary>
    /// <param name="BearsFurniture">Whether furniture may stand on it, as on a rug.</param>
    sealed record Comfort(SceneObject Look, bool IsOnWall, bool BearsFurniture, IReadOnlyList<Vector2Int> Cells);

    readonly List<Comfort> comforts = [];

    public required PlayerHouseRoom Room { get; init; }

    protected override void OnCreated()
    {
        var plan = Room.Plan;
        var middle = plan.Width / 2;
        var (rug, toy) = looks[HousePlan.Rooms.Index().First(room => room.Item == plan).Index];
        LayRug(middle, HouseRoom.RowsOfWall + plan.Rows / 2, rug);
        LeaveToy(toy, 1, plan.Height - 3);
        if (plan.Columns < ColumnsForTwoWindows)
        {
            PutInWindow(middle - 1);
            HangLamp(middle + 1);
            return;
        }
        PutInWindow(2);
        HangLamp(middle);
        PutInWindow(plan.Columns - 2);
    }

    /// <summary>Shows what the player has left room for.</summary>
    public void Settle()
    {
        foreach (var comfort in comforts)
        {
            var surface = comfort.IsOnWall ? Room.Wall : Room.Floor;
            comfort.Look.IsActiveItself = surface.Shown is { id: FirstSurface } && !comfort.Cells.Any(IsTaken);

            bool IsTaken(Vector2Int cell) =>
                Room.addedItems.Exists(piece =>
                    piece.Footprint.Covers(cell)
                    && !(comfort.BearsFurniture && piece.decorationItem.type == DecorationItem.Type.FurnitureFloor)
                );
        }
    }

    void LayRug(int column, int row, string? colors)
    {
        var rug = Add("Rug", isOnWall: false, column - 2, row - 1, columns: 5, rows: 3, bearsFurniture: true);
        var sprite = Show(rug, "rug", column * Tile + Tile / 2, row * Tile + Tile / 2, OrderOnSurface);
        if (colors is not null)
            ColorSwapTool.Instance.Dye(sprite, colors);
    }

    /// <summary>Leaves a toy in a corner of the floor.</summary>
    void LeaveToy(string name, int column, int row)
    {
        const int columns = 3;
        const int rows = 2;
        var toy = Add("Toy", isOnWall: false, column, row, columns, rows);
        Show(toy, name, column * Tile + columns * Tile / 2, row * Tile + rows * Tile / 2, OrderOnSurface);
    }

    void HangLamp(int column)
    {
        const int height = 24;
        var lamp = Add("Lamp", isOnWall: true, column, 0, columns: 1, HouseRoom.RowsOfWall);
        var x = column * Tile + Tile / 2;
        Show(lamp, "halo", x, height, OrderOfLight).Object.Add(new Animator("room_comforts"));
        Show(lamp, "lamp", x, height, OrderOfLight);
    }

    /// <param name="column">The left one of the two columns that the window covers.</param>
    void PutInWindow(int column)
    {
        const int height = 22;
        var window = Add("Window", isOnWall: true, column, 0, columns: 2, HouseRoom.RowsOfWall);
        var x = (column + 1) * Tile;
        Show(window, "window", x, height, OrderOnSurface);
        var sunset = Game.Pictures["room_comforts/sunset"];
        var (beamX, beamY) = (x + Tile / 2, HouseRoom.RowsOfWall * Tile + (int)sunset.Size.Y / 2);
        Show(window, "sunset", beamX, beamY, OrderOfLight);
        var motes = window.AddChild("Motes").Add(new Particles("room_comforts/Motes") { Order = OrderOfLight });
        motes.Object.LocalPosition = PlaceOf(beamX, beamY);
        motes.Play();
    }

    SceneObject Add(string name, bool isOnWall, int left, int top, int columns, int rows, bool bearsFurniture = false)
    {
        var look = Object.AddChild(name);
        var cells =
            from x in Enumerable.Range(left, columns)
            from y in Enumerable.Range(top, rows)
            select new Vector2Int(x, y);
        comforts.Add(new(look, isOnWall, bearsFurniture, [.. cells]));
        return look;
    }

    static Sprite Show(SceneObject look, string picture, int x, int y, int order)
    {
        var sprite = look.AddChild(picture).Add(new Sprite($"room_comforts/{picture}") { Order = order });
        sprite.Object.LocalPosition = PlaceOf(x, y);
        return sprite;
    }

    /// <summary>
    /// Returns a place that is given in art pixels from the upper left corner of the room's cell {0, 0}.
    /// </summary>
    static Vector2 PlaceOf(int x, int y) => new Vector2(x, Tile - y) / Tile + Landscape.Lift;
}
