namespace Velmora.Painter.Subjects.Props.Toy;

/// <summary>
/// The Toy world's substitutes for trees: stacking rings, a pinwheel, and a wax crayon that serves as a lamp.
/// </summary>
sealed class ToyTrees : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("toy_tree/rest", () => Rings(0));
        album.Add("toy_tree/left", () => Rings(-1.8));
        album.Add("toy_tree/right", () => Rings(1.8));
        foreach (var turn in Enumerable.Range(0, 8))
            album.Add($"pinwheel_tree/turn-{turn + 1}", () => Pinwheel(turn * 45));
        album.Add("crayon_lamp/burns", () => Crayon(1));
        album.Add("crayon_lamp/flickers", () => Crayon(0.9));
    }

    /// <param name="sway">How far the rings slide on their stick when it is struck.</param>
    static Picture Rings(double sway)
    {
        var fig = Standing(64, 88, 78);
        fig.Part(Ellipse(0, -4, 16, 5.6, 2.3), Wood);
        fig.Part(Ellipse(0, -6, 12, 3.4), Wood, seam: Seam.None, flat: Light);
        fig.Part(Tube((0, -8, 2.6), (0, -16, 2.6)), Wood);
        var y = -15.5;
        var side = -1;
        foreach (var radius in new[] { 19.5, 17.6, 15.4, 12.8, 10 })
        {
            fig.Part(Ellipse(sway * side, y, radius, 6, 2.5), side < 0 ? Leaf : Meadow, glossy: true, contact: 2);
            y -= 8.2;
            side = -side;
        }
        (double, double)[] star =
        [
            (0, y - 7.6),
            (2.4, y - 1.6),
            (8.4, y - 1.4),
            (3.8, y + 2.4),
            (5.4, y + 8),
            (0, y + 4.8),
            (-5.4, y + 8),
            (-3.8, y + 2.4),
            (-8.4, y - 1.4),
            (-2.4, y - 1.6),
        ];
        fig.Part(Polygon(star, 2.4), Gold, glossy: true, contact: 1);
        return fig.Image();
    }

    static Picture Pinwheel(double turn)
    {
        const double hub = -43;
        Ramp[] blades = [Petal, Sky, Gold, Meadow];
        var fig = Standing(64, 88, 78);
        fig.Part(Ellipse(0, -4, 12, 4.8, 2.3), Wood);
        fig.Part(Tube((0, -8, 2.2), (0, -34, 2.2)), Cream);
        for (var blade = 0; blade < blades.Length; blade++)
        {
            var angle = blade * 90 - 38 + turn;
            (double, double) At(double reach, double ahead) => OnEllipse(0, hub, reach, reach, angle + ahead);
            var ramp = blades[blade];
            fig.Part(
                Polygon([(0, hub), At(21, 0), At(23, 28), At(15.5, 52)], 3),
                ramp,
                glossy: true,
                light: 0.12,
                contact: 1
            );
            // the folded half of the pinwheel's blade
            fig.Part(Polygon([(0, hub), At(15.5, 52), At(10.4, 30)], 2), ramp == Petal ? Berry : ramp, flat: Shade);
        }
        fig.Part(Ellipse(0, hub, 3.6), Berry, glossy: true, contact: 1);
        return fig.Image();
    }

    /// <param name="flame">Size of the flame.</param>
    static Picture Crayon(double flame)
    {
        var fig = Standing(32, 64, 56);
        fig.Part(Ellipse(0, -2.6, 7.6, 3.4, 2.4), Wood);
        fig.Part(Pillow(-4.4, -32, 4.4, -3, 5), Sky, glossy: true, contact: 1);
        foreach (var y in new[] { -28, -8 })
            fig.Mark(Box(-6, y - 1, 6, y + 0.4), Sky);
        fig.Mark(Box(-6, -26, 6, -10), Cream, Light);
        fig.Mark(Box(2, -26, 6, -10), Cream, Base);
        fig.StampMiddle(0, -18, ["aa", "aa", "bb", "bb"], new() { ['a'] = (Sky, Base), ['b'] = (Sky, Shade) });
        fig.Part(Polygon([(-4, -32), (4, -32), (1.6, -38), (-1.6, -38)], 1.4), Sky, light: 0.2);

        double Up(double y) => -37 + (y + 37) * flame;
        fig.Part(
            Union(Ellipse(0, Up(-42), 4.4 * flame, 4.8 * flame), Tube((0, Up(-45), 2.6 * flame), (0.6, Up(-50), 0.8))),
            Gold,
            glossy: true,
            light: 0.25
        );
        fig.Fill(Ellipse(0, Up(-41.4), 2 * flame, 2.6 * flame), Gold, Shine);
        return fig.Image();
    }
}
