namespace Velmora.World.Landscapes;

/// <summary>
/// The rest of the dungeon: rock as far as one can see, and on both sides of each room caves in which something lives.
/// </summary>
sealed class Caves(Site site) : ISurroundings
{
    const int Tile = Layout.Tile;

    /// <summary>What a wide window shows above and below a room.</summary>
    const int Beyond = 12;

    /// <summary>Rock between two caves, or between one and a way.</summary>
    const int Between = 20;

    /// <summary>From the middle of the room to that of a cave.</summary>
    const int Away = 322;

    /// <summary>So far its middle may lie nearer or further.</summary>
    const int Stray = 8;

    /// <summary>A way's upper wall reaches so far above it.</summary>
    const int WayWall = 44;

    /// <summary>Large and lively as they are, nobody shall look at them first.</summary>
    static readonly Color afar = Color.Parse("#c4c4d4");

    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly Terrain land = site.Land;
    readonly List<CaveScene> left = [.. CaveScene.Of(site.World.Rock)];

    /// <summary>Of the room's floor.</summary>
    readonly int middle = MiddleOf(site.Land);

    static int MiddleOf(Terrain land)
    {
        var columns = Enumerable
            .Range(0, land.Width)
            .Where(x => Enumerable.Range(0, land.Height).Any(row => land.IsInside(x, row)))
            .ToList();
        return (columns[0] + columns[^1] + 1) * Tile / 2;
    }

    public void Build()
    {
        layout.Light = LitBy.Itself;
        layout.Surround(pictures[$"{site.World.Rock}/far"]);
        // The largest cave goes where no way needs room.
        foreach (var side in ((int[])[-1, 1]).OrderBy(side => WaysTo(side).Count()))
        {
            var (top, bottom) = (-Beyond, land.Height * Tile + Beyond);
            foreach (var door in WaysTo(side))
            {
                Fill(side, top, door.Row * Tile - WayWall);
                top = (door.Row + 1) * Tile;
            }
            Fill(side, top, bottom);
        }
    }

    IEnumerable<Doorway> WaysTo(int side) => land.Doors.Where(door => (int)door.Side.ToVector2().X == side);

    /// <summary>As many caves as find room, none of them twice.</summary>
    void Fill(int side, int top, int bottom)
    {
        while (Choose(side, bottom - top - Between, top) is { } scene)
        {
            left.Remove(scene);
            var height = HeightOf(scene);
            // The last one stands in the middle of what is left.
            var free = bottom - top - height;
            var space = free > height / 2 + Between * 3 ? Between : free / 2;
            var foot = top + space + height;
            LayOut(scene, Middle(side, top), foot);
            top = foot;
        }
    }

    /// <summary>One of the largest that find room: so one of those by whom a depth is remembered lies beside each of its rooms.</summary>
    CaveScene? Choose(int side, int height, int salt)
    {
        var fitting = left.FindAll(scene => HeightOf(scene) <= height);
        if (fitting.Count == 0)
            return null;
        var largest = fitting.Max(HeightOf);
        fitting.RemoveAll(scene => HeightOf(scene) < largest - Between);
        return fitting[land.Pick(fitting.Count, side, salt, 61)];
    }

    int HeightOf(CaveScene scene) => (int)HollowOf(scene).Size.Y;

    Picture HollowOf(CaveScene scene) => pictures[$"{site.World.Rock}/hollow-{scene.Hollow}"];

    int Middle(int side, int salt) => middle + side * (Away + land.Pick(2 * Stray, side, salt, 62) - Stray);

    void LayOut(CaveScene scene, int middle, int foot)
    {
        Put(HollowOf(scene), middle, foot);
        foreach (var (name, x, up) in scene.Things.OrderByDescending(thing => thing.Up))
            switch (name)
            {
                case "barrel" or "lamp":
                    LayOwn(name, middle + x, foot - up);
                    break;
                case "pool":
                    Put(pictures[$"{site.World.Rock}/pool"], middle + x, foot - up);
                    break;
                default:
                    if (pictures.Subject("cave_things").Pictures.TryGetValue(name, out var thing))
                        Put(thing, middle + x, foot - up);
                    else
                        Wake(name, middle + x, foot - up);
                    break;
            }
    }

    /// <summary>Over the rock, by its pivot.</summary>
    void Put(Picture picture, int x, int y) =>
        layout.LayWall(picture, x - (int)picture.Pivot.X, y - (int)picture.Pivot.Y);

    /// <summary>The depth's own, as in the rooms.</summary>
    void LayOwn(string name, int x, int foot)
    {
        var art = site.World.ArtOf(name == "lamp" ? "AB-LightPole" : "DP-Barrel");
        Put(pictures[name == "lamp" ? $"{art}/pole" : $"{art}/{art}"], x, foot);
        if (name == "lamp")
            Put(pictures[$"{art}/lamp"], x, foot - 44);
    }

    /// <summary>It breathes, or blinks.</summary>
    void Wake([ContentName(ContentKind.Subject)] string name, int x, int foot) =>
        layout.Inhabit(
            x,
            foot,
            foot,
            sight =>
            {
                sight.Add(new Sprite { IsUnlit = true, Tint = afar });
                sight.Add(new Animator(name));
            }
        );
}
