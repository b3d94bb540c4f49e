namespace Velmora.Painter.Subjects.Places;

/// <summary>Single plants of the Forest: tall trees, 60 x 74 on one tile, bushes, mushrooms, and a stump.</summary>
sealed class Trees : ISubjects
{
    readonly record struct Puff(double X, double Y, double Radius, int Step);

    public void AddTo(Album album)
    {
        album.Add(
            "forest_tree",
            pose => Tree(pose, pose == "leaf" ? leafy : blossom, pose == "leaf" ? Leaf : Petal),
            "leaf",
            "blossom"
        );
        album.Add("fir/fir", () => Foliage.Fir());
        album.Add("fir/tall", () => Foliage.Fir(52, 74));
        album.Add("fir/fir-christmas", () => Foliage.Fir(snow: true));
        album.Add("fir/tall-christmas", () => Foliage.Fir(52, 74, snow: true));
        album.Add("berry_bush/berry_bush", BerryBush);
        album.Add("stump/stump", Stump);
        foreach (var sheet in new[] { "forest_tree", "berry_bush" })
        {
            album.Add($"{sheet}/falling", Air.Leaf);
            album.Add($"{sheet}/falling-small", Air.SmallLeaf);
        }
        album.Add("forest_tree/petal", () => Air.Leaf().Swapped((Leaf, Petal)));
        album.Add("forest_tree/petal-small", () => Air.SmallLeaf().Swapped((Leaf, Petal)));
        album.Add("fir/needles", () => Air.SmallLeaf().Swapped((Leaf, Pine)));
        album.Add("berry_bush/berry", () => Air.Bits(["Rb", "br"]));
        album.Add("berry_bush/plain", () => BerryBush().Swapped((Berry, Leaf)));
        album.Add("toadstools/toadstools", Toadstools);
        album.Add("toadstools/ember", () => Toadstools().Swapped((Berry, Ember)));
        album.Add("toadstools/violet", () => Toadstools().Swapped((Berry, Violet)));
        album.Add("toadstools/young", YoungToadstools);
    }

    static Picture Tree(string pose, Puff[] puffs, Ramp ramp)
    {
        var fig = Standing(64, 80, 79, middle: 33.5);
        var wood = fig.Part(
            Polygon(
                [
                    (-5.5, -26),
                    (5.5, -26),
                    (5.5, -9),
                    (7, -7),
                    (10, -3),
                    (3, -3),
                    (1, -0.5),
                    (-2, -3),
                    (-9, -3),
                    (-6, -7),
                ],
                1
            ),
            Wood,
            flat: Base
        );
        fig.Shade(
            wood,
            (x, y) =>
                x > 3 + (y > -8 ? 3 : 0) ? Shade
                : x < -2 && y > -20 && y < -14 ? Light
                : Base
        );
        foreach (var x in new[] { -2, 1 })
            fig.Fill(Box(x, -20, x + 1, -8), Wood, Shade, wood);
        // The trunk's upper end is in the crown's shadow.
        fig.Fill(Box(-10, -26, 10, -20), Wood, Shade, wood);
        // The crown is a little to the left of the trunk.
        fig.Left = 32;
        PaintCrown(fig, puffs, ramp);
        return fig.Finish($"forest_tree/{pose}").Image();
    }

    public static Picture BerryBush()
    {
        var fig = Standing(48, 48, 47);
        PaintCrown(fig, bushy, Leaf);
        (int, int)[] berries = [(-2, -27), (-10, -20), (7, -18), (-6, -12), (14, -11), (3, -10), (-14, -10), (11, -9)];
        foreach (var (x, y) in berries)
            fig.Stamp(x, y, ["Rb", "br"]);
        return fig.Finish("berry_bush/berry_bush").Image();
    }

    /// <summary>A stump with rings on its pale top, long seams in the bark and two orange mushrooms.</summary>
    static Picture Stump()
    {
        var fig = Standing(48, 48, 47);
        fig.Part(Tube((-12, -8, 2), (-13, -4.7, 2.1)), Wood);
        fig.Part(Tube((7.5, -8, 3.9), (15, -3.3, 0.8)), Wood);
        fig.Part(Tube((-7.5, -6, 4.3), (-10, -3, 1.5)), Wood);
        fig.Part(Tube((0, -4.4, 2), (4, -2.6, 1.6)), Wood);
        var bark = Polygon([(-11.4, -22), (10.5, -20), (13, -6.8), (6.8, -2.6), (-12.7, -3.3), (-11.6, -7.5)], 2);
        var trunk = fig.Part(bark, Wood, seam: Seam.None);
        fig.Shade(
            trunk,
            (x, y) =>
                x > 9 && x >= -17 - y * 1.1 ? Shade
                : x < -17 - y * 1.1 ? Light
                : Base
        );
        foreach (var x in new[] { -6, 2, 8 })
            fig.Fill(Box(x, -15, x + 1, -6), Wood, Shade, trunk);
        var top = fig.Part(Ellipse(0, -20.6, 11.3, 5.5, 2.2), Path, flat: Light, glossy: true);
        fig.Shade(top & fig.Mask((x, y) => x + y * 2 < -46), Shine);
        fig.Shade(
            top & fig.Mask((x, y) => Hypot((x + 0.5) / 10.9, (y + 20.5) / 5.6) is > 0.65 and < 0.8 or > 0.3 and < 0.45),
            Shade
        );
        foreach (var (x, y) in new[] { (12, -11), (13, -7) })
            fig.Part(Ellipse(x, y, 3, 2), Ember, light: 0.1);
        return fig.Finish("stump/stump").Image();
    }

    /// <summary>Toadstools with red caps and pale spots, the Forest's accent colour.</summary>
    static Picture Toadstools()
    {
        var fig = Standing(48, 48, 47);
        foreach (var (x, y, radius, foot) in new[] { (-1, -17.2, 11.6, 4.4), (7.8, -9.5, 4.8, 1.8) })
        {
            fig.Part(Ellipse(x + 0.2, y * 0.35, foot, -y * 0.29, 2.9), Cream);
            fig.Part(Ellipse(x, y, radius, radius * 0.75, 2.4), Berry, light: 0.05, contact: 1);
        }
        foreach (var (x, y) in new[] { (-5, -22), (3, -23), (-9, -15), (-3, -15), (4, -16) })
            fig.Stamp(x, y, ["CC", "cc"]);
        return fig.Finish("toadstools/toadstools").Image();
    }

    /// <summary>Three young toadstools.</summary>
    static Picture YoungToadstools()
    {
        var fig = Standing(40, 28, 26);
        foreach (var (x, y, size) in new[] { (4, -4, 1), (-7, -2, 0.8), (11, -1, 0.66) })
        {
            fig.Part(Tube((x, y, 2.6 * size), (x, y - 8 * size, 2.2 * size)), Cream);
            fig.Part(Within(Ellipse(x, y - 8 * size, 7 * size, 6.6 * size), Above(y - 6.6 * size)), Berry, light: 0.05);
            fig.Stamp(x - 3 * size, y - 12 * size, ["CC"]);
        }
        return fig.Image();
    }

    /// <summary>
    /// Paints a tree crown of overlapping round tufts, from back to front. Each tuft has one step of colour that
    /// follows from the whole crown's light, a light upper and a dark lower edge.
    /// </summary>
    static void PaintCrown(Figure fig, Puff[] puffs, Ramp ramp)
    {
        fig.Part(
            Union([.. puffs.Select(puff => Ellipse(puff.X, puff.Y, puff.Radius, puff.Radius * 0.8))]),
            ramp,
            contact: 2
        );
        foreach (var puff in puffs)
        {
            double U(double x) => (x - puff.X) / puff.Radius;
            double V(double y) => (y - puff.Y) / (puff.Radius * 0.8);
            fig.Shade(
                fig.Mask((x, y) => U(x) * U(x) + V(y) * V(y) < 1),
                (x, y) =>
                    (V(y) + 0.35 * U(x)) switch
                    {
                        > 0.45 => Max(Shade, puff.Step - 1),
                        < -0.55 => Min(Shine, puff.Step + 1),
                        _ => puff.Step,
                    }
            );
        }
    }

    // csharpier-ignore
    static readonly Puff[] leafy =
    [
        new(-12, -50.5, 8, 1), new(19, -43.5, 3.5, 1), new(-9, -51.5, 10, 3), new(-8, -26.5, 3, 1),
        new(20, -50.5, 7, 1), new(-5, -41.5, 8.5, 3), new(-21, -35.5, 5.5, 2), new(0, -45.5, 3, 2),
        new(14, -32.5, 10, 1), new(-13, -38.5, 9.5, 3), new(12, -42.5, 9.5, 3), new(-20, -36.5, 6, 2),
        new(-16, -60.5, 3.5, 4), new(11, -42.5, 10, 3), new(-3, -31.5, 10, 2), new(14, -36.5, 8, 2),
        new(-15, -31.5, 4.5, 2), new(-3, -59.5, 4, 3), new(-3, -40.5, 2.5, 2), new(12, -65.5, 3.5, 2),
        new(-9, -66.5, 6.5, 3), new(5, -59.5, 10, 3), new(-17, -27.5, 3.5, 1), new(8, -65.5, 7, 2),
        new(0, -44.5, 3, 2), new(2, -59.5, 7, 3), new(15, -58.5, 5, 2), new(10, -52.5, 6, 2), new(11, -48.5, 3, 1),
        new(-8, -61.5, 5, 4), new(5, -44.5, 5.5, 2), new(-18, -31.5, 4, 2), new(-1, -36.5, 4, 2),
        new(3, -48.5, 4, 3), new(1, -38.5, 5.5, 2), new(20, -51.5, 7, 2), new(3, -53.5, 5, 3), new(-9, -32.5, 5, 3),
        new(3, -28.5, 7.5, 1), new(-16, -45.5, 5.5, 3), new(-16, -30.5, 5, 2), new(-1, -64.5, 4.5, 3),
        new(19, -30.5, 3.5, 1), new(20, -37.5, 7, 2), new(-9, -35.5, 2.5, 3), new(2, -64.5, 5, 3),
        new(-5, -26.5, 3, 1), new(-18, -44.5, 5, 3), new(-15, -58.5, 4.5, 3), new(0, -55.5, 2.5, 3),
        new(-11, -57.5, 3, 3), new(0, -67.5, 2.5, 3), new(21, -34.5, 4, 1), new(-18, -55.5, 4, 3),
        new(2, -37.5, 3, 2), new(-10, -66.5, 6, 3), new(-10, -48.5, 3, 3), new(-19, -57.5, 3.5, 3),
        new(7, -55.5, 4, 3), new(-6, -25.5, 3, 1),
    ];

    // csharpier-ignore
    static readonly Puff[] blossom =
    [
        new(-10.5, -64.5, 6.5, 3), new(-15.5, -25.5, 3.5, 1), new(-12.5, -31.5, 10, 1), new(-14.5, -43.5, 9, 3),
        new(-15.5, -35.5, 9, 2), new(12.5, -49.5, 10, 1), new(4.5, -63.5, 10, 3), new(-16.5, -31.5, 3.5, 3),
        new(-13.5, -52.5, 5, 3), new(8.5, -66.5, 6, 2), new(0.5, -55.5, 4.5, 3), new(-12.5, -34.5, 6, 1),
        new(15.5, -59.5, 6.5, 2), new(-7.5, -55.5, 8.5, 3), new(2.5, -67.5, 4.5, 3), new(-16.5, -34.5, 5.5, 2),
        new(12.5, -45.5, 10, 3), new(-4.5, -48.5, 8.5, 2), new(4.5, -44.5, 6, 3), new(-17.5, -57.5, 3, 3),
        new(-10.5, -48.5, 4.5, 3), new(-23.5, -36.5, 5.5, 3), new(-10.5, -42.5, 4.5, 2), new(16.5, -29.5, 4.5, 1),
        new(-9.5, -37.5, 5, 3), new(-15.5, -48.5, 2.5, 4), new(20.5, -52.5, 6, 2), new(-7.5, -41.5, 2, 3),
        new(3.5, -64.5, 2.5, 3), new(22.5, -44.5, 6.5, 2), new(5.5, -50.5, 2.5, 2), new(-5.5, -45.5, 4.5, 2),
        new(2.5, -43.5, 6, 3), new(-24.5, -39.5, 4, 3), new(-5.5, -42.5, 3.5, 2), new(12.5, -28.5, 7.5, 1),
        new(19.5, -37.5, 8.5, 2), new(9.5, -38.5, 5.5, 2), new(0.5, -36.5, 6.5, 2), new(6.5, -58.5, 3.5, 3),
        new(-16.5, -31.5, 2, 1), new(-15.5, -60.5, 4.5, 3), new(6.5, -61.5, 2.5, 3), new(-3.5, -31.5, 5, 2),
        new(3.5, -29.5, 8.5, 2), new(-21.5, -36.5, 3.5, 3), new(-4.5, -27.5, 3, 1), new(11.5, -51.5, 4.5, 2),
        new(24.5, -36.5, 2.5, 1), new(21.5, -47.5, 2.5, 3), new(18.5, -33.5, 4, 1), new(-15.5, -59.5, 4.5, 3),
        new(16.5, -31.5, 3, 1), new(11.5, -49.5, 2.5, 3), new(-13.5, -58.5, 3, 3), new(8.5, -27.5, 5, 1),
        new(2.5, -25.5, 5, 1), new(-12.5, -40.5, 2.5, 3), new(-18.5, -30.5, 3, 1),
    ];

    // csharpier-ignore
    static readonly Puff[] bushy =
    [
        new(8.5, -22.5, 6, 2), new(-7.5, -23.5, 6, 3), new(0.5, -24.5, 4.5, 2), new(-7.5, -15.5, 10, 2),
        new(-9.5, -7.5, 5, 2), new(5.5, -17.5, 4, 3), new(-11.5, -4.5, 4.5, 1), new(-4.5, -17.5, 4.5, 2),
        new(-0.5, -23.5, 5.5, 3), new(11.5, -7.5, 5.5, 1), new(-3.5, -16.5, 2, 2), new(-13.5, -7.5, 2, 3),
        new(5.5, -15.5, 5.5, 3), new(4.5, -12.5, 3.5, 2), new(12.5, -5.5, 2, 1), new(-9.5, -16.5, 4, 3),
        new(-6.5, -12.5, 6, 1), new(11.5, -16.5, 5.5, 2), new(-12.5, -16.5, 4.5, 3), new(16, -11.5, 5, 1),
        new(-0.5, -9.5, 7.5, 2), new(-8.5, -9.5, 2, 3), new(5.5, -13.5, 6.5, 2), new(11.5, -10.5, 3, 1),
        new(-0.5, -26.5, 2.5, 3), new(7.5, -9.5, 4.5, 2), new(3.5, -11.5, 6.5, 2), new(1.5, -24.5, 2, 2),
        new(-4.5, -24.5, 5, 3), new(-0.5, -22.5, 2, 3), new(-8.5, -12.5, 5, 2), new(-4.5, -20.5, 2.5, 3),
        new(-14.5, -9.5, 4, 1), new(6.5, -15.5, 3, 3), new(-12.5, -8.5, 4, 1), new(-11.5, -5.5, 4.5, 1),
        new(-12.5, -7.5, 2.5, 2), new(-13.5, -13.5, 2.5, 2), new(4.5, -24.5, 3.5, 3), new(4.5, -5.5, 2.5, 2),
        new(-15.5, -11.5, 5, 2), new(-3.5, -9.5, 3.5, 1), new(4.5, -6.5, 5.5, 2), new(-3.5, -5.5, 5, 2),
        new(-0.5, -10.5, 2, 2), new(-4.5, -6.5, 5, 1), new(17.5, -10.5, 3, 1), new(7.5, -4.5, 2.5, 1),
        new(-11.5, -3.5, 2, 1), new(-12.5, -18.5, 2.5, 3), new(19, -14.5, 2, 1), new(-3.5, -5.5, 2.5, 1),
    ];
}
