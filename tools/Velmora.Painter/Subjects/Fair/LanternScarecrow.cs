namespace Velmora.Painter.Subjects.Fair;

/// <summary>
/// A scarecrow that counts a duellist's victories with one lantern a round. The rival's scarecrow wears red.
/// </summary>
sealed class LanternScarecrow : ISubjects
{
    /// <summary>How the lantern burns.</summary>
    enum Flame
    {
        None,
        Match,
        Flares,
        Steady,
        Low,
    }

    public void AddTo(Album album)
    {
        album.Add("lantern_scarecrow/dark", () => Draw(Flame.None));
        album.Add("lantern_scarecrow/match", () => Draw(Flame.Match));
        album.Add("lantern_scarecrow/flares", () => Draw(Flame.Flares));
        album.Add("lantern_scarecrow/lit-1", () => Draw(Flame.Steady));
        album.Add("lantern_scarecrow/lit-2", () => Draw(Flame.Low));
        album.Add("lantern_scarecrow/glow", Glow);
    }

    static Picture Draw(Flame light)
    {
        var fig = Standing(64, 76, 68, middle: 30);
        // the pole, the arms, and straw for a hand
        fig.Part(Tube((0, -2, 2), (0, -24, 2)), Wood);
        fig.Part(Tube((-14, -30, 1.4), (26, -34, 1.4)), Wood);
        foreach (var y in new[] { -33, -30, -27 })
            fig.Part(Tube((-12, -30, 1), (-17, y, 0.7)), Straw, seam: Seam.Shade);
        // sleeves and shirt
        fig.Part(Tube((-4, -31, 3.6), (-12, -30, 3.2)), Sky);
        fig.Part(Tube((4, -32, 3.6), (15, -34, 3.2)), Sky);
        fig.Part(
            Polygon([(-7, -36), (7, -36), (8, -18), (3, -20), (0, -17), (-4, -20), (-8, -18)], 3),
            Sky,
            contact: 2
        );
        // a patch, and straw below the shirt
        fig.Part(Box(1, -27, 6, -22, 1), Gold, contact: 1);
        foreach (var x in new[] { -5, 0, 5 })
            fig.Part(Tube((x * 0.8, -19, 1), (x, -13, 0.7)), Straw, seam: Seam.Shade);
        // the head, which smiles once its lantern burns
        fig.Part(Ellipse(0, -42, 8.4, 7.4, 2.3), Path, contact: 2);
        fig.Stamp(
            -4,
            -43,
            light != Flame.None
                ? [".K....K.", "K.K..K.K", "........", "..K..K..", "...KK..."]
                : ["KK....KK", "........", "........", "..KKKK.."]
        );
        // the hat: brim, crown, ribbon
        fig.Part(Ellipse(0, -47, 13, 3, 2.3), Straw, contact: 2);
        fig.Part(
            Union(Ellipse(0, -52, 7, 5.4, 2.6), Tube((2, -55, 4), (5, -60, 1.6))),
            Straw,
            clip: Above(-48),
            contact: 1
        );
        fig.Part(Within(Box(-12, -51, 12, -48), Ellipse(0, -52, 7.6, 5.8, 2.6)), Sky);
        PaintLantern(fig, 21, -31, light);
        return fig.Image();
    }

    static void PaintLantern(Figure fig, double x, double top, Flame light)
    {
        // the lantern and its roof
        fig.Part(Box(x - 7, top + 5, x + 7, top + 20, 1.4), Sky, contact: 1);
        fig.Part(Polygon([(x - 8, top + 5), (x - 2, top - 1), (x + 2, top - 1), (x + 8, top + 5)], 1.4), Sky);
        var glass = fig.Fill(Box(x - 5, top + 7, x + 5, top + 17), Ink, light == Flame.None ? Base : Line);
        if (light == Flame.None)
        {
            fig.Fill(Box(x - 4, top + 8, x - 2, top + 11), Ink, Light);
            return;
        }
        fig.Paint(glass, Gold, light is Flame.Match ? Shade : Base);
        fig.Fill(
            Ellipse(x, top + 13, light is Flame.Match ? 2 : 4.6, light is Flame.Match ? 2.6 : 5),
            Gold,
            Shine,
            glass
        );
        if (light is Flame.Flares or Flame.Steady)
            fig.Fill(Ellipse(x, top + 13, light is Flame.Flares ? 4 : 2.4, 3.4), White, only: glass);
        if (light != Flame.Flares)
            return;
        // sparks
        foreach (var (right, down) in new[] { (-12, 4), (12, 2), (10, 20), (-1, -7) })
            fig.Stamp(x + right, top + down, [".Y.", "YWY", ".Y."]);
    }

    /// <summary>The light on the ground below a lit lantern.</summary>
    static Picture Glow() =>
        Picture.Glow(60, 26, (0.62, Faint(Gold, Shine, 42)), (1, Faint(Gold, Shine, 24))).At(14, 13);
}
