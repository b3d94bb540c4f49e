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

    /// <summary>An empty cave, and what stands in it: pixels right of its middle, and above its lower edge.</summary>
    readonly record struct Scene(string Hollow, params (string Name, int X, int Up)[] Things);

    /// <summary>A row for each depth.</summary>
    static readonly Dictionary<string, Scene[]> scenes = new()
    {
        ["cavern"] =
        [
            new(
                "tall",
                ("snoring_tree", 0, 146),
                ("fern", -86, 120),
                ("fern", 88, 112),
                ("caps-blue", -48, 92),
                ("caps-red", 34, 76)
            ),
            new(
                "tall-2",
                ("roots", -52, 292),
                ("roots", 56, 296),
                ("moss_toad", 0, 116),
                ("lamp", -86, 62),
                ("pool", 16, 52),
                ("caps-red", 92, 84)
            ),
            new(
                "tall-3",
                ("root_falls", 0, 56),
                ("fern", -96, 110),
                ("fern", 98, 96),
                ("caps-blue", 78, 24),
                ("caps-red", -62, 26)
            ),
            new(
                "wide",
                ("pool", 29, 66),
                ("roots", -48, 132),
                ("roots", 18, 140),
                ("barrel", 83, 110),
                ("lamp", 53, 112),
                ("fern", -80, 60)
            ),
            new(
                "wide-2",
                ("roots", 56, 138),
                ("barrel", -74, 100),
                ("barrel", -48, 92),
                ("caps-blue", 19, 70),
                ("fern", 80, 66),
                ("lamp", -16, 120)
            ),
            new("low", ("barrel", -67, 40), ("lamp", -37, 48), ("caps-red", 32, 36), ("fern", 78, 36)),
            new("low-2", ("fern", -74, 36), ("skulls", 0, 38), ("caps-blue", 67, 36)),
        ],
        ["cavern_1"] =
        [
            new("tall", ("mother_mushroom", 0, 118), ("pool", 0, 56), ("caps-red", -86, 104), ("caps-blue", 86, 98)),
            new("tall-2", ("mushroom_village", 0, 84), ("caps-blue", -84, 46), ("nightcaps", 18, 30)),
            new("tall-3", ("mother_bat", 0, 70), ("caps-blue", -78, 52), ("caps-red", 80, 56), ("caps-blue", 40, 30)),
            new(
                "wide",
                ("roost", 0, 150),
                ("caps-red", -74, 84),
                ("barrel", -24, 70),
                ("barrel", 3, 74),
                ("caps-blue", 74, 74)
            ),
            new("wide-2", ("pool", -16, 60), ("caps-blue", -77, 114), ("lamp", 16, 116), ("caps-red", 74, 92)),
            new("low", ("nightcaps", 19, 30), ("caps-red", -75, 40)),
            new("low-2", ("barrel", -77, 42), ("caps-blue", -32, 34), ("lamp", 24, 40), ("caps-red", 74, 38)),
        ],
        ["cavern_2"] =
        [
            new(
                "tall",
                ("column", -83, 160),
                ("column", 83, 160),
                ("lamp", -56, 300),
                ("lamp", 56, 300),
                ("stone_cat", 0, 74),
                ("kitten", -90, 40),
                ("kitten", -35, 30),
                ("kitten", 35, 30),
                ("kitten", 90, 40)
            ),
            new("tall-2", ("cat_gate", 0, 70), ("kitten", -96, 42), ("kitten", 96, 42)),
            new(
                "tall-3",
                ("column", -92, 236),
                ("column", 92, 236),
                ("light_fountain", 0, 108),
                ("crystals-blue", -84, 50),
                ("kitten", 26, 36),
                ("crystals-violet", 84, 50)
            ),
            new(
                "wide",
                ("column", -58, 118),
                ("stairs", 0, 126),
                ("column", 58, 118),
                ("crystals-violet", -80, 44),
                ("crystals-blue", 80, 44)
            ),
            new(
                "wide-2",
                ("roost", 0, 164),
                ("lamp", 0, 104),
                ("column", -86, 74),
                ("column-broken", 86, 74),
                ("pool", 0, 56)
            ),
            new("low", ("column-broken", -83, 34), ("kitten", -32, 36), ("crystals-blue", 24, 36), ("barrel", 83, 36)),
            new("low-2", ("crystals-violet", -56, 36), ("skulls", 40, 38)),
        ],
        ["cavern_3"] =
        [
            new("tall", ("furnace_cat", 0, 156), ("lava", 0, 22), ("basalt", -82, 96), ("basalt-low", 84, 84)),
            new(
                "tall-2",
                ("basalt", -66, 296),
                ("basalt-low", 62, 300),
                ("ember_dragon", 0, 122),
                ("kettle", 60, 48),
                ("skulls", -46, 46)
            ),
            new("tall-3", ("lava-river", 0, 44), ("basalt", -84, 170), ("basalt-low", 84, 240), ("basalt", 78, 66)),
            new("wide", ("basalt", -70, 122), ("basalt-low", 66, 120), ("pool", 0, 76)),
            new("wide-2", ("kettle", 24, 92), ("skulls", -50, 82), ("basalt-low", 85, 110), ("barrel", -90, 96)),
            new("low", ("barrel", -83, 38), ("kettle", -19, 36), ("skulls", 56, 36)),
            new("low-2", ("basalt-low", -64, 38), ("lamp", 0, 36), ("basalt-low", 69, 36)),
        ],
    };

    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly Terrain land = site.Land;
    readonly List<Scene> left = [.. scenes[site.World.Rock]];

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
    Scene? Choose(int side, int height, int salt)
    {
        var fitting = left.FindAll(scene => HeightOf(scene) <= height);
        if (fitting.Count == 0)
            return null;
        var largest = fitting.Max(HeightOf);
        fitting.RemoveAll(scene => HeightOf(scene) < largest - Between);
        return fitting[land.Pick(fitting.Count, side, salt, 61)];
    }

    int HeightOf(Scene scene) => (int)HollowOf(scene).Size.Y;

    Picture HollowOf(Scene scene) => pictures[$"{site.World.Rock}/hollow-{scene.Hollow}"];

    int Middle(int side, int salt) => middle + side * (Away + land.Pick(2 * Stray, side, salt, 62) - Stray);

    void LayOut(Scene scene, int middle, int foot)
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
                sight.Add(new Sprite { IsUnlit = true });
                sight.Add(new Animator(name));
            }
        );
}
