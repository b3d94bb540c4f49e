namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// A huge closed gate; light comes through the crack. A cat's head is carved into the stones of its arch, and its
/// pillars are the cat's legs.
/// </summary>
sealed class CatGate : ISubjects
{
    /// <summary>The height at which the arch begins.</summary>
    const int ArchFoot = -150;

    public void AddTo(Album album)
    {
        album.Add("cat_gate/first", () => Gloom.Darken(Draw(0), [Sky, Water]));
        album.Add("cat_gate/second", () => Gloom.Darken(Draw(1), [Sky, Water]));
    }

    /// <param name="beat">0 or 1: how wide the light is, and the cat's eyes.</param>
    static Picture Draw(int beat)
    {
        var fig = Standing(216, 300, 292);
        // three steps
        for (var step = 0; step < 3; step++)
        {
            var stair = fig.Part(Box(-100 + step * 8, -8 - step * 8, 100 - step * 8, -step * 8, 1), Stone, contact: 1);
            fig.Blocks(stair, (x, _) => Floor((x + step * 13) / 32));
        }
        var frame = fig.Part(Union(Ellipse(0, ArchFoot, 86, 86), Box(-86, ArchFoot, 86, -24, 1)), Stone, smooth: 0);
        fig.Blocks(frame, BlockAt);
        PaintDoor(fig, beat);
        // the capitals, and the cat's paws at the feet of the pillars
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 74 - 17, ArchFoot - 5, side * 74 + 17, ArchFoot + 6, 2), Stone, contact: 2);
            foreach (var toe in new[] { 90, 62, 76 })
                fig.Part(Box(side * toe - 9, -42, side * toe + 9, -22, 5), Stone, contact: 2);
        }
        PaintHead(fig, beat);
        return fig.Image();
    }

    /// <summary>The number of the stone at a point. The arch's joints run on through the cat's head.</summary>
    static double BlockAt(double x, double y)
    {
        if (y >= ArchFoot)
            return Sign(x) * (1000 + Floor((y - ArchFoot) / 18));
        var ring = Floor((Hypot(x, y - ArchFoot) - 62) / 25);
        return ring * 50 + Floor((Atan2(ArchFoot - y, x) / PI * 180 + 7.5 * Mod(ring + 1, 2)) / 15);
    }

    static void PaintDoor(Figure fig, int beat)
    {
        var door = fig.Part(
            Union(Ellipse(0, ArchFoot, 62, 62), Box(-62, ArchFoot, 62, -24, 1)),
            Steel,
            flat: Shade,
            smooth: 0
        );
        fig.Shade(
            door,
            (x, _) =>
                Mod(Abs(x) - 5, 14) switch
                {
                    < 1 => Line,
                    < 3 => Base,
                    _ => Shade,
                }
        );
        // iron bands with rivets
        foreach (var y in new[] { -56, -112, -166 })
        {
            var band = fig.Part(Box(-62, y, 62, y + 11, 0.6), Steel, clip: door, contact: 2, flat: Base);
            fig.Shade(band & ~band.Shifted(0, 2), Light);
            for (var x = -54; x <= 54; x += 12)
                fig.Stamp(x - 1, y + 5, ["WW", "LL"], new() { ['W'] = (Steel, Shine), ['L'] = (Steel, Line) });
        }
        // The light falls on the boards beside the crack.
        foreach (var (half, step) in new[] { (11 + beat * 2, Line), (7 + beat * 2, Shade), (4 + beat, Base) })
            fig.Fill(Box(-half, -214, half, -24), Sky, step, door);
        fig.Fill(Box(-2 - beat, -214, 2 + beat, -24), Water, Shine, door);
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 28 - 8, -98, side * 28 + 8, -82, 2), Stone, contact: 2);
            fig.Part(
                Without(Ellipse(side * 28, -78, 11, 13, 2.6), Ellipse(side * 28, -78, 7, 9, 2.6)),
                Gold,
                contact: 1
            );
            fig.Part(Box(side * 28 - 3, -94, side * 28 + 3, -86, 1), Stone, light: 0.3);
        }
    }

    static void PaintHead(Figure fig, int beat)
    {
        Shape Ear(int side) => Polygon([(side * 8, -246), (side * 45, -286), (side * 49, -286), (side * 58, -220)], 3);
        var head = fig.Part(Union(Ear(-1), Ear(1), Ellipse(0, -220, 60, 38, 2.5)), Stone, light: 0.1, contact: 4);
        fig.Blocks(head, BlockAt, joint: null);
        // ears, eyes, whiskers
        foreach (var side in Sides)
        {
            fig.Fill(Polygon([(side * 28, -254), (side * 45, -278), (side * 50, -246)]), Stone, Line, head);
            fig.Fill(Polygon([(side * 34, -254), (side * 45, -270), (side * 48, -246)]), Ink, Shade, head);
            PaintEye(fig, side, beat);
            foreach (var y in new[] { -209, -201 })
            {
                fig.Fill(Box(side * 43 - 9, y, side * 43 + 9, y + 2), Stone, Line, head);
                fig.Fill(Box(side * 43 - 9, y + 2, side * 43 + 9, y + 3), Stone, Light, head);
            }
        }
        // The mark on its brow, as on all cats of this depth.
        fig.Part(Polygon([(0, -252), (7, -243), (0, -232), (-7, -243)], 1), Sky, glossy: true);
        // muzzle and nose
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 10, -198, 13, 10, 2.6), Stone, light: 0.1, seam: Seam.Line);
        fig.Fill(Polygon([(-8, -212), (8, -212), (3, -204), (-3, -204)]), Ink, Shade);
        fig.Fill(Box(-6, -212, 1, -210), Ink, Light);
    }

    static void PaintEye(Figure fig, int side, int beat)
    {
        // the lid, the eye, its light upper part, the pupil
        fig.Fill(
            Polygon([(side * 9, -219), (side * 17, -232), (side * 42, -236), (side * 40, -218), (side * 28, -212)]),
            Stone,
            Line
        );
        fig.Fill(
            Polygon([
                (side * 13, -220),
                (side * 20, -229),
                (side * 38, -232 + beat),
                (side * 36, -219),
                (side * 27, -215),
            ]),
            Sky,
            Base
        );
        fig.Fill(Polygon([(side * 16, -222), (side * 21, -227), (side * 35, -230), (side * 34, -224)]), Sky, Light);
        fig.Fill(Box(side * 27 - 2, -230, side * 27 + 2, -216), Ink, Line);
        fig.Stamp(side * 27 - 7, -227, ["WW", "WW"]);
    }
}
