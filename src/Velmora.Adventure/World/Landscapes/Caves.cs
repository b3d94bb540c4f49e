namespace Velmora.World.Landscapes;

/// <summary>
/// The dungeon around a room: rock as far as one can see, and on both sides caves in which something lives.
/// </summary>
sealed class Caves(Site site) : ISurroundings
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels that a wide window shows above and below a room.</summary>
    const int Beyond = 12;

    /// <summary>Pixels of rock between two caves, or between a cave and a way.</summary>
    const int LeastRock = 20;

    /// <summary>Pixels from the middle of the room to the middle of a cave.</summary>
    const int CaveDistance = 308;

    /// <summary>Pixels by which the middle of a cave may lie nearer or further.</summary>
    const int CaveShift = 8;

    /// <summary>Pixels from the foot of a lamp post up to the hook on which its lamp hangs.</summary>
    const int LampHeight = 44;

    /// <summary>Seconds between two floes on lava.</summary>
    const float BetweenFloes = 4.5f;

    /// <summary>Pixels from the lower end of lava up to the middle of its embers.</summary>
    const int EmbersAbove = 90;

    /// <summary>Pixels by which the upper wall of a way reaches above the way.</summary>
    const int WayWall = 44;

    /// <summary>Where lava lights the rock around it, in pixels right of its middle and above its lower end.</summary>
    static readonly Dictionary<string, (int X, int Up)[]> glows = new()
    {
        ["Stream"] = [(0, 44)],
        ["River"] = [(-18, 240), (32, 160), (-8, 66)],
        ["Pool"] = [(0, 0)],
    };

    /// <summary>
    /// The tint of creatures in caves. They are large and lively, but the player should look at the room first.
    /// </summary>
    static readonly Color creatureTint = Color.Parse("#c4c4d4");

    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly Terrain land = site.Land;
    readonly List<CaveScene> left = [.. CaveScene.Of(site.World.Rock)];

    /// <summary>The middle of the room's floor, in pixels.</summary>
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
        // The side with fewer ways comes first, because it has room for the largest cave.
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

    /// <summary>Fills a side with as many caves as find room, none of them twice.</summary>
    void Fill(int side, int top, int bottom)
    {
        while (Choose(side, bottom - top - LeastRock, top) is { } scene)
        {
            left.Remove(scene);
            var height = HeightOf(scene);
            // The last cave stands in the middle of what is left.
            var free = bottom - top - height;
            var space = free > height / 2 + LeastRock * 3 ? LeastRock : free / 2;
            var foot = top + space + height;
            LayOut(scene, Middle(side, top), foot);
            top = foot;
        }
    }

    /// <summary>
    /// Picks one of the largest caves that find room. These are the memorable ones, so each room has one beside it.
    /// </summary>
    CaveScene? Choose(int side, int height, int salt)
    {
        var fitting = left.FindAll(scene => HeightOf(scene) <= height);
        if (fitting.Count == 0)
            return null;
        var largest = fitting.Max(HeightOf);
        fitting.RemoveAll(scene => HeightOf(scene) < largest - LeastRock);
        return fitting[land.Pick(fitting.Count, side, salt, question: 61)];
    }

    int HeightOf(CaveScene scene) => (int)HollowOf(scene).Size.Y;

    Picture HollowOf(CaveScene scene) => pictures[$"{site.World.Rock}/hollow-{scene.Hollow}"];

    int Middle(int side, int salt) =>
        middle + side * (CaveDistance + land.Pick(2 * CaveShift, side, salt, question: 62) - CaveShift);

    void LayOut(CaveScene scene, int middle, int foot)
    {
        Put(HollowOf(scene), middle, foot);
        foreach (var (name, x, up) in scene.Things.OrderByDescending(thing => thing.Up))
            switch (name)
            {
                case "barrel":
                    LayBarrel(middle + x, foot - up);
                    break;
                case "lamp":
                    LayLamp(middle + x, foot - up);
                    break;
                case "pool":
                    Put(pictures[$"{site.World.Rock}/pool"], middle + x, foot - up);
                    break;
                case "Stream" or "River" or "Pool":
                    Drift(name, middle + x, foot - up);
                    break;
                default:
                    if (pictures.Subject("cave_things").Pictures.TryGetValue(name, out var thing))
                        // Pieces are drawn before creatures further back: lava runs out over the furnace cat's lip.
                        layout.StandAt(thing, middle + x, foot - up);
                    else
                        Wake(name, middle + x, foot - up);
                    break;
            }
    }

    /// <summary>Lays a picture over the rock, placed by its pivot.</summary>
    void Put(Picture picture, int x, int y) =>
        layout.LayWall(picture, x - (int)picture.Pivot.X, y - (int)picture.Pivot.Y);

    /// <summary>Lays a barrel that looks as in the rooms of this depth.</summary>
    void LayBarrel(int x, int foot)
    {
        var art = site.World.ArtOf("DP-Barrel");
        Put(pictures[$"{art}/{art}"], x, foot);
    }

    /// <summary>Lays a lamp post that looks as in the rooms of this depth.</summary>
    void LayLamp(int x, int foot)
    {
        var art = site.World.ArtOf("AB-LightPole");
        Put(pictures[$"{art}/pole"], x, foot);
        Put(pictures[$"{art}/lamp"], x, foot - LampHeight);
    }

    /// <summary>
    /// Puts up a creature that breathes or blinks. It is drawn a cell further back than it sits, because it would hide
    /// mushrooms right before its feet.
    /// </summary>
    void Wake([ContentName(ContentKind.Subject)] string name, int x, int foot) =>
        layout.Inhabit(
            x,
            foot,
            foot - Tile,
            sight =>
            {
                sight.Add(new Sprite { IsUnlit = true, Tint = creatureTint });
                sight.Add(new Animator(name));
            }
        );

    /// <summary>
    /// Lets cooled rock drift on lava, one floe after another, and embers rise above them. The rock around flickers.
    /// </summary>
    void Drift([ContentName(ContentKind.Clip)] string way, int x, int foot)
    {
        foreach (var (right, up) in glows[way])
            layout.Inhabit(
                x + right,
                foot - up,
                foot - up,
                glow =>
                {
                    glow.Add(new Sprite { IsUnlit = true, Glows = true });
                    glow.Add(new Animator("lava_floe")).Play("Glow", land.Chance(x, up, question: 64));
                }
            );
        layout.Inhabit(x, foot - EmbersAbove, foot + 2, embers => embers.Add(new Particles("lava_floe/Embers")).Play());
        var floes = (int)(pictures.Subject("lava_floe").Clips[way].Seconds / BetweenFloes);
        for (var i = 0; i < floes; i++)
        {
            var start = (i + 0.4f * land.Chance(x, i, question: 63)) / floes;
            layout.Inhabit(
                x,
                foot,
                foot + 1,
                floe =>
                {
                    floe.Add(new Sprite { IsUnlit = true });
                    floe.Add(new Animator("lava_floe")).Play(way, start);
                }
            );
        }
    }
}
