namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The Forest's doors. Gates close gaps in hedges: their posts always stand, and the boards sink into the ground. A
/// wooden door leads through the cliff.
/// </summary>
sealed class Gates : ISubjects
{
    /// <summary>The upper left corner of the gap's cell on a gate's picture.</summary>
    const int CellLeft = 12;
    const int CellTop = 34;

    /// <summary>The share of the boards that still shows.</summary>
    static readonly (string Name, double Share)[] shownShares = [("shut", 1), ("half", 0.6), ("low", 0.25)];

    public void AddTo(Album album)
    {
        album.Add("gate/side-open", () => SidePosts(Empty()).Image());
        album.Add("gate/low-open", () => LowPosts(Empty()).Image());
        album.Add("gate/post", FrontPost);
        foreach (var (name, share) in shownShares)
        {
            album.Add($"forest_door_side/{name}", () => OnCell(SideBoards(Empty(), share)));
            album.Add($"forest_door_down/{name}", () => OnCell(LowBoards(Empty(), share)));
        }
        album.Add("forest_door_up", CliffDoor, "shut", "ajar", "open");
        album.Add("forest_door/leaf", Air.Leaf);
        album.Add("forest_door/leaf-small", Air.SmallLeaf);
    }

    /// <summary>An empty figure around the cell of a gap. (0, 0) is the cell's upper left corner.</summary>
    public static Figure Empty() => new(56, 84, origin: (CellLeft, CellTop));

    /// <summary>Places a gate by the middle of its cell, 28 pixels below the cell's upper edge.</summary>
    public static Picture OnCell(Figure fig) => fig.Image().At(CellLeft + Edges.Tile / 2, CellTop + 28);

    static void PaintPillar(Figure fig, double x, double foot)
    {
        // a block of stone with a slab and a golden ball
        fig.Part(Box(x - 5, foot - 22, x + 5, foot, 2), Stone);
        fig.Part(Ellipse(x, foot - 22, 6.4, 3.2, 2.6), Stone, light: 0.2);
        fig.Part(Ellipse(x, foot - 26, 3, 3), Gold, glossy: true, contact: 1);
    }

    // ---- in a hedge that runs up and down: seen along its boards

    static Figure SidePosts(Figure fig)
    {
        PaintPillar(fig, 16, 1);
        return fig;
    }

    /// <summary>The near post of a gate in a hedge that runs up and down.</summary>
    static Picture FrontPost()
    {
        var fig = new Figure(16, 32, origin: (8, 30));
        PaintPillar(fig, 0, 0);
        return fig.Image().Trimmed();
    }

    static Figure SideBoards(Figure fig, double share)
    {
        var top = 25 - 38 * share;
        // the boards, seen from their edge, and their steel bands
        fig.Part(Box(10, top, 22, 25, 1), Wood, flat: Base);
        foreach (var (left, right, step) in new[] { (10, 12, Light), (15, 16, Shade), (19, 20, Shade) })
            fig.Fill(Box(left, top, right, 25), Wood, step);
        foreach (var y in new[] { top + 4, top + 29 }.Where(y => y < 22))
            fig.Part(Box(9, y, 23, y + 2, 0.5), Steel, flat: Base);
        if (share < 0.5)
            return fig;
        // the lock
        fig.Part(Ellipse(16, top + 18, 4.6, 4.6), Gold, glossy: true, contact: 1);
        fig.Stamp(15, top + 16, ["kk", "kk", "kk"], new() { ['k'] = (Gold, Line) });
        return fig;
    }

    // ---- in a hedge that runs from left to right

    static Figure LowPosts(Figure fig)
    {
        foreach (var x in new[] { -1, 33 })
            PaintPillar(fig, x, 26);
        return fig;
    }

    static Figure LowBoards(Figure fig, double share)
    {
        var top = 24 - 21 * share;
        for (var i = 0; i < 4; i++)
            fig.Part(Box(5 + i * 5.6, top, 10.4 + i * 5.6, 24, 0.8), Wood, flat: i == 0 ? Light : Base);
        foreach (var y in new[] { top + 4, top + 15 }.Where(y => y < 21))
            fig.Part(Box(4, y, 28, y + 2, 0.5), Steel, flat: Base);
        if (share > 0.5)
            fig.Part(Ellipse(16, top + 10, 4, 4), Gold, glossy: true, contact: 1);
        return fig;
    }

    // ---- in a cliff

    /// <summary>
    /// A door in the cliff, with a round arch of hewn stones, boards, two steel bands and a golden lock.
    /// </summary>
    static Picture CliffDoor(string pose)
    {
        var fig = Standing(56, 64, 63);
        var arch = Union(Ellipse(0, -34, 19.6, 17.9), Box(-20, -34, 20, -1, 1));
        var stones = fig.Part(arch, Stone, flat: Base);
        fig.Shade(
            stones,
            (x, y) =>
                x < 0 ? Light
                : x > 16 || (x > 10 && y < -33) ? Shade
                : Base
        );
        fig.Fill(Within(arch, Box(-20, -60, -18, 0)), Stone, Shine);
        // The joints point to the middle of the arch; below the arch they are level.
        foreach (var angle in new[] { -148, -133, -102, -78, -52, -28 })
        {
            var (cos, sin) = (Cos(Radians(angle)), Sin(Radians(angle)));
            fig.Fill(Tube((14 * cos, -34 + 14 * sin, 0.4), (22 * cos, -34 + 20 * sin, 0.6)), Stone, Line, stones);
        }
        foreach (var y in new[] { -33, -23, -13, -3 })
        {
            fig.Fill(Box(-21, y, 21, y + 1), Stone, Line);
            fig.Fill(Box(-20, y + 1, -15, y + 2), Stone, Shine);
        }
        var inner = Union(Ellipse(0, -30, 13.7, 14.1, 2.2), Box(-14, -32, 14, -1, 1));
        PaintBoards(fig, inner);
        fig.Part(Ellipse(0, -49.7, 4.4, 4.2), Gold, glossy: true, light: 0.1);
        fig.Finish("forest_door_up/shut");
        if (pose != "shut")
            PaintOpenWings(fig, inner, pose == "ajar" ? 8 : 3);
        // The door stands at the cliff's edge, 8 pixels below the place of feet in its cell.
        return fig.Image().At(28, 55);
    }

    static void PaintBoards(Figure fig, Shape inner)
    {
        var wood = fig.Part(inner, Wood, flat: Base);
        fig.Fill(Within(inner, Box(-14, -60, -12, 0)), Wood, Shade);
        foreach (var (column, step) in new[] { (0, Line), (1, Light), (6, Shade) })
            fig.Shade(wood & fig.Mask((x, _) => Mod(Floor(x + 8), 7) == column), step);
        foreach (var y in new[] { -33, -13 })
        {
            for (var row = 0; row < 4; row++)
                fig.Fill(Within(inner, Box(-20, y + row, 20, y + row + 1)), Steel, Light - row);
            foreach (var x in new[] { -11, -4, 3, 10 })
                fig.Stamp(x, y + 1, ["S"]);
        }
        fig.Part(Ellipse(0, -21.5, 4.5, 4.7), Gold, glossy: true, light: 0.1);
        fig.Fill(Box(-1, -25, 1, -19), Ink, Line);
    }

    /// <summary>Paints two open wings, seen from their edges, and the way between them.</summary>
    static void PaintOpenWings(Figure fig, Shape inner, double wide)
    {
        var way = fig.Mask(Within(inner, Box(-14 + wide, -60, 14 - wide, -1)));
        fig.Paint(way, Path, Base);
        fig.Paint(way & ~(way.Shifted(0, 5) & way.Shifted(2, 0)), Path, Shade);
        fig.Paint(way.Beside() & ~way & fig.Mask(inner), Wood, Line);
        // There is no threshold between the paths on both sides.
        fig.Fill(Box(-14 + wide, -3, 14 - wide, 1), Path, Base);
    }
}
