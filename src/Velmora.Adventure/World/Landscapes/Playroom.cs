namespace Velmora.World.Landscapes;

/// <summary>
/// The playroom around a place: boards as far as one can see, ways of felt that lead on, and on both sides a large
/// thing and a few small ones in late light.
/// </summary>
sealed class Playroom(Site site) : ISurroundings
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels between a way and a thing that stands behind or before it.</summary>
    const int Gap = 5;

    /// <summary>Pixels by which a thing may hide what stands behind it.</summary>
    const int Overlap = 4;

    /// <summary>How far below a carpet's middle a small toy stands on it, in pixels.</summary>
    const int SmallToy = 24;

    // The numbers from which hard stages and rooms count on.
    const int FirstHard = 14;
    const int FirstRoom = 24;

    /// <summary>How far down a wide window shows a place that is higher than the window, in pixels.</summary>
    const int WindowHeight = 540;

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    readonly List<Thing> standing = [];
    readonly List<(int X, int Y)> carpets = [];

    readonly record struct Thing(Picture Picture, int X, int Foot);

    public void Build()
    {
        layout.Surround(pictures["playroom/boards"]);
        Furnish(PlayroomView.Of(Number), top: 0);
        // In a place that scrolls, more of the playroom comes into sight.
        if (land.Height * Tile > WindowHeight + Tile * 4)
            Furnish(PlayroomView.Below(Number), top: WindowHeight - Tile * 2);
        foreach (var (x, y) in carpets)
            LeaveToy(x, y);
        PutUp();
        foreach (var door in land.Doors)
            LeadOn(door);
        CastShadow();
    }

    /// <summary>
    /// The number that chooses a place's views. It counts on from stages to hard stages and rooms, so that no two look
    /// alike.
    /// </summary>
    int Number =>
        site.Map.Number
        + (
            site.Map.IsRoom ? FirstRoom
            : site.Map.IsHard ? FirstHard
            : 0
        );

    // ---- Things

    void Furnish(PlayroomView view, int top)
    {
        foreach (var side in (int[])[-1, 1])
        foreach (var (name, x, y) in view.ThingsOn(side))
        {
            var picture = pictures[name.Contains('/') ? name : $"playroom/{name}"];
            var middle = land.Width * Tile / 2 + side * x;
            var foot = top + y;
            if (name.StartsWith("carpet") || name == "sunlight")
            {
                layout.SetBeneath(picture, middle, foot);
                if (name != "sunlight")
                    carpets.Add((middle, foot));
            }
            else if (
                new Thing(picture, middle, BesideWays(side, foot, (int)picture.Size.Y)) is var thing
                && HasRoom(thing)
            )
                standing.Add(thing);
        }
    }

    /// <summary>
    /// Leaves something small on a carpet that would be empty, because a way has moved the large thing away from it.
    /// </summary>
    void LeaveToy(int x, int y)
    {
        var toy = pictures[land.Chance(x, y, question: 77) < 0.5f ? "playroom/spinning-top" : "playroom/marbles"];
        var thing = new Thing(toy, x, BesideWays(Math.Sign(x - land.Width * Tile / 2), y + SmallToy, (int)toy.Size.Y));
        if (HasRoom(thing))
            standing.Add(thing);
    }

    /// <summary>
    /// Whether a thing finds room. The first and largest things choose their places; later ones have to keep away from
    /// them.
    /// </summary>
    bool HasRoom(Thing thing) =>
        standing.TrueForAll(other =>
            Math.Abs(other.X - thing.X) * 2 >= other.Picture.Size.X + thing.Picture.Size.X
            || other.Foot <= thing.Foot - thing.Picture.Size.Y + Overlap
            || thing.Foot <= other.Foot - other.Picture.Size.Y + Overlap
        );

    void PutUp()
    {
        foreach (var (picture, x, foot) in standing.OrderBy(thing => thing.Foot))
        {
            var half = (int)picture.Size.X / 2;
            var shadow = pictures[
                half < 72 ? "playroom/shadow-48"
                : half < 126 ? "playroom/shadow-96"
                : "playroom/shadow-156"
            ];
            layout.SetBeneath(shadow, x, foot);
            layout.SetBeneath(picture, x, foot);
        }
    }

    /// <summary>
    /// Moves a thing out of the way of doors: it stands behind or before the way, whichever is nearer.
    /// </summary>
    int BesideWays(int side, int foot, int height)
    {
        foreach (var door in land.Doors)
        {
            var way = door.Row * Tile;
            if ((int)door.Side.ToVector2().X != side || way >= foot || way + Tile + height <= foot)
                continue;
            var behind = way - Gap;
            var before = way + Tile + Gap + height;
            return foot - behind < before - foot ? behind : before;
        }
        return foot;
    }

    // ---- Ways

    /// <summary>
    /// Lays a strip of felt that leads on from a gate. Rooms have a stone way of their own, so there the felt begins
    /// further out.
    /// </summary>
    void LeadOn(Doorway door)
    {
        var right = (int)door.Side.ToVector2().X;
        var up = (int)door.Side.ToVector2().Y;
        var first = site.Map.IsRoom || up > 0 ? 2 : 0;
        var strip = pictures[right == 0 ? "felt/way-upright" : "felt/way"];
        for (
            var (x, row) = (door.X + right * first, door.Row - up * first);
            x >= site.Area.Left && x < site.Area.Right && row >= site.Area.Top && row < site.Area.Bottom;
            (x, row) = (x + right, row - up)
        )
            layout.Lay(strip, x * Tile, row * Tile);
    }

    // ---- The shadow of the place, which stands a little higher than the playroom

    void CastShadow()
    {
        foreach (var (x, row) in site.Area.Cells)
        {
            if (IsPlace(x, row))
                continue;
            var cast =
                (IsPlace(x, row - 1) ? 1 : 0) + (IsPlace(x - 1, row) ? 2 : 0) + (IsPlace(x - 1, row - 1) ? 4 : 0);
            if (cast > 0)
                layout.Lay(pictures[$"toy_wall/cast-{cast}"], x * Tile, row * Tile);
        }
    }

    /// <summary>
    /// Whether a cell belongs to the place: floor, or a wall beside it. The upper walls of rooms are two cells high.
    /// </summary>
    bool IsPlace(int x, int row) => land.IsInsideNear(x, row - 1, row + (site.Map.IsRoom ? 2 : 1));
}
