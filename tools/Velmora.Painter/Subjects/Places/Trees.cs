namespace Velmora.Painter.Subjects.Places;

/// <summary>Single plants of the Forest: tall trees, 60 x 74 on one tile, bushes, mushrooms, and a stump.</summary>
sealed class Trees : ISubjects
{
    /// <summary>The columns of a tree's trunk and crown. The crown is a little to the left.</summary>
    const double TrunkMiddle = 33.5;
    const double CrownMiddle = 32;

    public void AddTo(Album album)
    {
        album.Add("forest_tree/leaf", () => Tree("leaf", TreeCrown.Leafy, Leaf));
        album.Add("forest_tree/hanging", HangingTree);
        album.Add("forest_tree/blossom", () => Tree("blossom", TreeCrown.Blossoming, Petal));
        album.Add("fir/fir", () => Firs.Draw());
        album.Add("fir/tall", () => Firs.Draw(52, 74));
        album.Add("fir/fir-christmas", () => Firs.Draw(snow: true));
        album.Add("fir/tall-christmas", () => Firs.Draw(52, 74, snow: true));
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

    /// <summary>
    /// A tree whose leaves hang over its trunk. Before dark woods the others' trunks seem to end in a straight cut.
    /// </summary>
    static Picture HangingTree()
    {
        var tree = Tree("leaf", TreeCrown.Leafy, Leaf);
        return Picture.Layered(tree, HangingLeaves()).At(tree.Pivot!.Value.X, tree.Pivot.Value.Y);
    }

    /// <summary>The leaves that hang over a trunk, placed like their tree.</summary>
    static Picture HangingLeaves()
    {
        var fig = new Figure(64, 80, origin: (CrownMiddle, 79));
        TreeCrown.Fringe.Paint(fig, Leaf);
        return fig.Image().At(TrunkMiddle, 79);
    }

    static Picture Tree(string pose, TreeCrown crown, Ramp ramp)
    {
        var fig = Standing(64, 80, 79, middle: TrunkMiddle);
        PaintTrunk(fig);
        fig.Left = CrownMiddle;
        crown.Paint(fig, ramp);
        return fig.Finish($"forest_tree/{pose}").Image();
    }

    static void PaintTrunk(Figure fig)
    {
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
    }

    public static Picture BerryBush()
    {
        var fig = Standing(48, 48, 47);
        TreeCrown.Bushy.Paint(fig, Leaf);
        (int, int)[] berries = [(-2, -27), (-10, -20), (7, -18), (-6, -12), (14, -11), (3, -10), (-14, -10), (11, -9)];
        foreach (var (x, y) in berries)
            fig.Stamp(x, y, ["Rb", "br"]);
        return fig.Finish("berry_bush/berry_bush").Image();
    }

    /// <summary>A stump with rings on its pale top, long seams in the bark and two orange mushrooms.</summary>
    static Picture Stump()
    {
        var fig = Standing(48, 48, 47);
        // roots
        fig.Part(Tube((-12, -8, 2), (-13, -4.7, 2.1)), Wood);
        fig.Part(Tube((7.5, -8, 3.9), (15, -3.3, 0.8)), Wood);
        fig.Part(Tube((-7.5, -6, 4.3), (-10, -3, 1.5)), Wood);
        fig.Part(Tube((0, -4.4, 2), (4, -2.6, 1.6)), Wood);
        // the trunk with its seams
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
        // the top with two rings
        var top = fig.Part(Ellipse(0, -20.6, 11.3, 5.5, 2.2), Path, flat: Light, glossy: true);
        fig.Shade(top & fig.Mask((x, y) => x + y * 2 < -46), Shine);
        fig.Shade(
            top & fig.Mask((x, y) => Hypot((x + 0.5) / 10.9, (y + 20.5) / 5.6) is > 0.65 and < 0.8 or > 0.3 and < 0.45),
            Shade
        );
        // mushrooms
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
}
