namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>
/// The Toy world's doors of painted wood with a golden star. Upper doors stand in front of the back wall in an arch of
/// blocks. In the low walls on the other sides, boards sink into the ground between two posts that always stand.
/// </summary>
sealed class ToyDoors : ISubjects
{
    /// <summary>The share of the boards that still shows.</summary>
    static readonly (string Name, double Share)[] shownShares = [("shut", 1), ("half", 0.6), ("low", 0.25)];

    public void AddTo(Album album)
    {
        album.Add("toy_door_up", Arch, "shut", "ajar", "open");
        foreach (var (name, share) in shownShares)
        {
            album.Add($"toy_door_side/{name}", () => SideBoards(share));
            album.Add($"toy_door_down/{name}", () => LowBoards(share));
        }
        album.Add("toy_gate/post-back", () => Post(Sky));
        album.Add("toy_gate/post-front", () => Post(Ember));
        foreach (var (name, ramp) in new[] { ("red", Berry), ("blue", Sky), ("gold", Gold), ("violet", Violet) })
            album.Add($"toy_door/chip-{name}", () => ToyKit.Chip(ramp));
        album.Add("toy_door/star", () => Air.Bits(ToyKit.Star));
    }

    // ---- in the back wall

    static Picture Arch(string pose)
    {
        var fig = Standing(64, 80, 72);
        var arch = Within(Union(Ellipse(0, -30, 22), Box(-22, -30, 22, 0, 2.5)), Above(-30));
        fig.Part(arch, Berry, glossy: true);
        fig.Mark(Without(Ellipse(0, -30, 22), Ellipse(0.8, -29, 21)), Berry, Light);
        foreach (var (side, ramps) in new[] { (-1, new[] { Sky, Gold, Leaf }), (1, [Leaf, Ember, Sky]) })
            for (var i = 0; i < ramps.Length; i++)
                fig.Block(side * 17.5, -i * 10.4, 9, 9.4, 1, ramps[i]);

        var doorway = Union(Ellipse(0, -30, 13), Box(-13, -30, 13, -0.6, 2.5));
        if (pose == "shut")
            PaintShutDoor(fig, doorway);
        else
            PaintOpenDoor(fig, doorway, pose);
        (double, double)[] star =
        [
            (0, -60.6),
            (2.6, -54.4),
            (9, -54),
            (4.2, -49.8),
            (5.8, -43.6),
            (0, -47),
            (-5.8, -43.6),
            (-4.2, -49.8),
            (-9, -54),
            (-2.6, -54.4),
        ];
        fig.Part(Polygon(star, 2.4), Gold, glossy: true, contact: 1);
        // The door stands at the foot of the wall, 5 pixels below the place of feet in its cell.
        return fig.Image().At(32, 68);
    }

    static void PaintOpenDoor(Figure fig, Shape doorway, string pose)
    {
        fig.Part(doorway, Ink, flat: Line);
        fig.Fill(Within(doorway, Below(-8)), Plum, Shade);
        fig.Fill(Within(doorway, Polygon([(-9, -5), (9, -5), (12, 0), (-12, 0)])), FeltButter, Shade);
        // the door itself, seen from its edge
        var (edge, top, foot) = pose == "ajar" ? (-1, -37, 2) : (-8.4, -35, 1);
        fig.Part(Polygon([(-13, -38), (edge, top), (edge, foot), (-13, -1)], 1), Violet);
    }

    static void PaintShutDoor(Figure fig, Shape doorway)
    {
        fig.Part(doorway, Violet);
        // gaps between the boards
        foreach (var x in new[] { -6.5, 6.5 })
        {
            fig.Mark(Box(x - 0.5, -44, x + 0.5, 0), Violet, Shade);
            fig.Mark(Box(x + 0.5, -44, x + 1.5, 0), Violet, Light);
        }
        // golden bands, and a lock on them
        foreach (var y in new[] { -29, -8 })
            fig.Part(Within(doorway, Box(-13, y - 1.6, 13, y + 1.6)), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -18.6, 5.4), Gold, glossy: true, contact: 1);
        fig.StampMiddle(0, -18.4, ["KK", "KK", ".K", ".K"], new() { ['K'] = (Gold, Line) });
    }

    // ---- in a gap, drawn on its cell

    /// <summary>The boards of a gate in a side wall, seen along the boards.</summary>
    static Picture SideBoards(double share)
    {
        var fig = Gates.Empty();
        var top = 26 - 40 * share;
        // the boards, seen from their edge
        fig.Part(Box(9, top, 23, 26, 1.5), Violet, flat: Base);
        fig.Fill(Box(9, top, 11, 26), Violet, Light);
        foreach (var x in new[] { 15, 20 })
            fig.Fill(Box(x, top, x + 1, 26), Violet, Shade);
        foreach (var y in new[] { top + 3, top + 26 }.Where(y => y < 23))
            fig.Part(Box(8, y, 24, y + 3, 0.5), Gold, glossy: true);
        fig.Part(ToyKit.StarShape(16, top + 16, 8.4), Gold, glossy: true, contact: 1, clip: Above(26));
        return Gates.OnCell(fig);
    }

    static Picture LowBoards(double share)
    {
        var fig = Gates.Empty();
        var top = 27 - 27 * share;
        for (var board = 0; board < 4; board++)
            fig.Part(Box(3 + board * 6.6, top, 9 + board * 6.6, 27, 0.8), Violet, flat: board == 0 ? Light : Base);
        foreach (var y in new[] { top + 3, top + 20 }.Where(y => y < 24))
            fig.Part(Box(2, y, 30, y + 3, 0.5), Gold, glossy: true);
        fig.Part(ToyKit.StarShape(16, top + 13, 8.4), Gold, glossy: true, contact: 1, clip: Above(27));
        return Gates.OnCell(fig);
    }

    /// <summary>A gate post: a block with a ball on it.</summary>
    static Picture Post(Ramp ramp)
    {
        var fig = new Figure(24, 32, origin: (12, 30));
        fig.Block(0, 0, 17, 11, 6, ramp);
        fig.Print("diamond", 0.5, -5);
        fig.Part(Ellipse(0, -19, 4.6), Gold, glossy: true, contact: 1);
        return fig.Image().Trimmed();
    }
}
