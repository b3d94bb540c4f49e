namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The old temple's doors, with a golden paw as their lock: temple_door leads from a stage into the temple, stone_door
/// out of a room. Doors in an upper wall slide apart; in gaps on the other sides, a slab sinks into the ground.
/// </summary>
sealed class StoneDoors : ISubjects
{
    /// <summary>
    /// The row of its cell on which a slab of the temple stands, counted in pixels from the top. A slab in a side wall
    /// is seen from its end, and stands a little lower.
    /// </summary>
    const int TempleFoot = 24;
    const int TempleSideFoot = 25;

    /// <summary>The same for slabs out of a room, which stand nearer to the way out.</summary>
    const int RoomFoot = 30;
    const int RoomSideFoot = 32;

    /// <summary>Half the width of the opening between the two wings, and whether light falls on their lock.</summary>
    static readonly (string Name, double Gap, bool IsLit)[] wings =
    [
        ("shut", 0, false),
        ("lit", 0, true),
        ("ajar", 3, false),
        ("half", 6.4, false),
        ("open", 9.4, false),
    ];

    /// <summary>The share of a slab that still shows, and whether light falls on its lock.</summary>
    static readonly (string Name, double Share, bool IsLit)[] sinking =
    [
        ("shut", 1, false),
        ("lit", 1, true),
        ("high", 0.8, false),
        ("half", 0.5, false),
        ("low", 0.2, false),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, gap, isLit) in wings)
        {
            // The door stands in front of its cell: 6 pixels in the temple's wall, 8 at the cliff's edge.
            album.Add($"temple_door_up/{name}", () => Upper(gap, isLit).At(28, 54));
            album.Add($"stone_door_up/{name}", () => Upper(gap, isLit).At(28, 56));
        }
        foreach (var (name, share, isLit) in sinking)
        {
            album.Add($"temple_door_down/{name}", () => LowSlab(share, isLit, TempleFoot));
            album.Add($"temple_door_side/{name}", () => SideSlab(share, isLit, TempleSideFoot));
            album.Add($"stone_door_down/{name}", () => LowSlab(share, isLit, RoomFoot));
            album.Add($"stone_door_side/{name}", () => SideSlab(share, isLit, RoomSideFoot));
        }
        album.Add("temple_door/beam-up", DoorLight.FromDoor);
        album.Add("temple_door/beam-down", () => DoorLight.FromGround(12, TempleFoot));
        album.Add("temple_door/beam-side", () => DoorLight.FromGround(6, TempleSideFoot));
        album.AddSparks("temple_door");
        album.AddDust("temple_door", Stone);
    }

    // ---- in a wall

    static Picture Upper(double gap, bool isLit)
    {
        var fig = new Figure(56, 68, origin: (28, 62));
        var arch = Union(Box(-21, -36, 21, 0, 3.4), Ellipse(0, -34, 21, 20.4, 2.3));
        var opening = Union(Box(-12.6, -32, 12.6, 1, 1), Ellipse(0, -31, 12.6, 12.4, 2.2));
        var hole = fig.Mask(opening);
        fig.Part(Without(arch, opening), Stone);
        fig.Shade(hole.Beside() & ~hole & fig.Drawn, Line);
        PaintJoints(fig);
        var door = hole & fig.Mask(Above(0));
        if (gap == 0)
        {
            fig.Fill(Box(-12.6, 0, 12.6, 1), Stone, Line);
            PaintShutWings(fig, door, isLit);
        }
        else
            PaintOpenWings(fig, door, gap);

        fig.Part(Ellipse(0, -54, 3.2), Gold, glossy: true, contact: 1);
        foreach (var (x, y, width) in new[] { (-17, -1.0, 5.0), (18, -1.4, 4), (-12, -50, 4.4) })
            fig.Part(
                Union(Ellipse(x, y, width, 2.4), Ellipse(x - width * 0.4, y - 1, width * 0.6, 2.2)),
                Leaf,
                clip: Above(0.6)
            );
        return fig.Image();
    }

    /// <summary>Paints the joints of the arch, with a lit edge below each.</summary>
    static void PaintJoints(Figure fig)
    {
        var stones = fig.Surfaces;
        foreach (var y in new[] { -11, -23 })
        {
            fig.Shade(stones & fig.Mask((_, row) => Floor(row) == y), Line);
            fig.Shade(stones & fig.Mask((_, row) => Floor(row) == y + 1), Light);
        }
        foreach (var angle in new[] { -155, -122, -58, -25 })
        {
            var (x0, y0) = OnEllipse(0, -32, 12.6, 12.4, angle);
            var (x1, y1) = OnEllipse(0, -34, 21.4, 20.8, angle);
            fig.Fill(Tube((x0, y0, 0.5), (x1, y1, 0.5)), Stone, Line, stones);
        }
    }

    static void PaintShutWings(Figure fig, Area door, bool isLit)
    {
        fig.Paint(door, Steel, Shade);
        fig.Shade(door & (~door.Shifted(0, 1) | ~door.Shifted(1, 0)), Base);
        // Light falls through the door before it opens.
        if (isLit)
            fig.Fill(Box(0, -43, 1, -1), Gold, Shine);
        foreach (var y in new[] { -14, -6 })
        {
            fig.Fill(Box(-11, y, 11, y + 1), Steel, Line);
            fig.Fill(Box(-11, y + 1, 11, y + 2), Steel, Base);
        }
        PaintPaw(fig, 0, -23.4, isLit);
    }

    static void PaintPaw(Figure fig, double x, double y, bool isLit, double size = 1)
    {
        var light = isLit ? 0.6 : 0;
        fig.Part(Ellipse(x, y, 4.8 * size, 3.8 * size, 2.2), Gold, glossy: isLit, light: light, contact: 1);
        foreach (var (dx, dy) in new[] { (-5.6, -4.6), (-2, -7.4), (2, -7.4), (5.6, -4.6) })
            fig.Part(Ellipse(x + dx * size, y + dy * size, 1.7 * size, 2 * size), Gold, glossy: isLit, light: light);
    }

    /// <summary>Paints daylight between the edges of the open wings, brighter towards its middle.</summary>
    static void PaintOpenWings(Figure fig, Area door, double gap)
    {
        var way = door & fig.Mask((x, _) => Abs(x) < gap);
        double Depth(double x, double y) =>
            Min(gap + 3.2 - Abs(x), y < -31 ? (1 - Hypot(x / 12.6, (y + 31) / 12.4)) * 12.4 : 99);

        fig.Paint(door, Steel, Shade);
        fig.Shade(door & fig.Mask((x, _) => Abs(x) > gap + 2 && Abs(x) < gap + 3), Base);
        fig.Paint(
            way,
            Gold,
            (x, y) =>
                Depth(x, y) < 1.6 ? Base
                : Depth(x, y) < 4 ? Light
                : Shine
        );
        fig.Paint(way & fig.Mask((x, y) => Depth(x, y) > 7.4), Cream, Shine);
        fig.Paint(door & ~way & way.Beside(), Steel, Line);
    }

    // ---- in a gap

    static Picture LowSlab(double share, bool isLit, double foot)
    {
        var fig = Gates.Empty();
        var high = 25 * share;
        var top = foot - high;
        var slab = fig.Part(Box(4, top, 28, foot, 1), Steel, flat: Shade);
        fig.Shade(slab & fig.Mask((x, y) => y < top + 3), Light);
        fig.Shade(slab & fig.Mask((x, y) => x < 5.5 && y > top + 3), Base);
        fig.Fill(Box(4, top + 3, 28, top + 4), Steel, Line, slab);
        if (share > 0.7)
            PaintPaw(fig, 16, top + 17, isLit, 0.9);
        return Gates.OnCell(fig);
    }

    /// <summary>
    /// A slab that fills the gap from post to post; a narrow slab would look like a step on the way out.
    /// </summary>
    static Picture SideSlab(double share, bool isLit, double foot)
    {
        var fig = Gates.Empty();
        var top = foot - 40 * share;
        var slab = fig.Part(Box(8, top, 24, foot, 1.5), Steel, flat: Shade);
        fig.Shade(slab & fig.Mask((x, y) => y < top + 3), Light);
        fig.Shade(slab & fig.Mask((x, y) => x < 9.5 && y > top + 3), Base);
        foreach (var y in new[] { top + 3, top + 10, top + 30 }.Where(y => y < foot - 2))
            fig.Fill(Box(8, y, 24, y + 1), Steel, Line, slab);
        if (share > 0.7)
            PaintPaw(fig, 16, top + 23, isLit, 0.9);
        return Gates.OnCell(fig);
    }
}
