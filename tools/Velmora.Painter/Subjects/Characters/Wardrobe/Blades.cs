namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>
/// Swords in a hero's paw. A blow sweeps the sword in four pictures, with a trail of light behind its tip.
/// </summary>
sealed class Blades : ISubjects
{
    /// <param name="Light">Colour of the trail that the tip draws through the air.</param>
    /// <param name="Draw">The sword itself, by <see cref="At"/>.</param>
    /// <param name="Spray">Small stamps that fly off the sword, beginning at the trail's end.</param>
    sealed record Blade(Ramp Light, Action<Figure, At> Draw, params string[][] Spray);

    /// <summary>
    /// Returns a point on the sword from its distance from the paw towards the tip, and its distance to the side.
    /// </summary>
    delegate (double X, double Y) At(double along, double aside = 0);

    /// <summary>The path of the paw: part of an oval, from one angle to another.</summary>
    readonly record struct Sweep(double X, double Y, double Wide, double High, double From, double To);

    const double Tip = 23;

    /// <summary>Length of the sword's light, which reaches beyond the tip.</summary>
    const double LightLength = Tip + 6;

    /// <summary>The trail's end and the sword's tip in each picture, as shares of the sweep.</summary>
    static readonly (double Tail, double Tip)[] moments = [(0, 0.25), (0.12, 0.74), (0.32, 0.95), (0.72, 1)];

    /// <summary>The paw's position and the sword's angle while the hero walks with it.</summary>
    static readonly (string Name, (double X, double Y) Paw, double Angle)[] carried =
    [
        ("side", (-5, -6), 152),
        ("front", (-8, -6), 128),
        ("back", (8, -6), 52),
    ];

    static readonly (string Name, Sweep Sweep)[] views =
    [
        ("side", new(-6, -7, 2, 4, 70, 206)),
        ("front", new(-1, -10, 10, 2, 165, 315)),
        ("back", new(0, -9, 12, 25, -35, 140)),
    ];

    public void AddTo(Album album)
    {
        Add("wooden_sword", new(Ramp.Path, Wooden));
        Add("river_sword", new(Sky, River, ["U"], ["UU", "uU"], [".U.", "UUU", ".u."]));
        Add("thorn_sword", new(Meadow, Thorn, ["bR"], ["llM", "lMl"], ["bR.", "bbR", ".b."]));
        Add(
            "comet_sword",
            new(Gold, Comet, ["Y"], [".Y.", "YWY", ".Y."], ["..y..", "..Y..", "yYWYy", "..Y..", "..y.."])
        );

        void Add(string sheet, Blade blade)
        {
            // at the hero's side, while he stands and faces the player
            album.Add($"{sheet}/held", () => Carried(blade, (-9.6, -7.6), 120));
            foreach (var (name, paw, angle) in carried)
                album.Add($"{sheet}_carried/{name}", () => Carried(blade, paw, angle));
            foreach (var (name, sweep) in views)
            foreach (var moment in Enumerable.Range(0, moments.Length))
                album.Add($"{sheet}/{name}-{moment + 1}", () => Swing(blade, sweep, moment));
        }
    }

    static Picture Carried(Blade blade, (double X, double Y) paw, double angle)
    {
        var fig = Standing(80, 56, Layers.Ground);
        Hold(fig, blade, paw, angle);
        return fig.Image();
    }

    static void Hold(Figure fig, Blade blade, (double X, double Y) paw, double angle)
    {
        var (cos, sin) = (Cos(Radians(angle)), Sin(Radians(angle)));
        blade.Draw(fig, (along, aside) => (paw.X + cos * along + sin * aside, paw.Y - sin * along + cos * aside));
    }

    static Picture Swing(Blade blade, Sweep sweep, int moment)
    {
        var (tail, tip) = moments[moment];
        double Angle(double share) => sweep.From + (sweep.To - sweep.From) * share;
        (double X, double Y) Place(double reach, double degrees) =>
            (
                sweep.X + (sweep.Wide + reach) * Cos(Radians(degrees)),
                sweep.Y - (sweep.High + reach) * Sin(Radians(degrees))
            );

        var fig = Standing(128, 128, 80);
        var widest = moment == moments.Length - 1 ? 6 : 15;
        fig.Change(
            fig.Mask((x, y) => Depth(x, y) is > 0 and < 1),
            dot =>
                Depth(dot.X, dot.Y) switch
                {
                    < 0.2 => (blade.Light, Light),
                    < 0.55 => (White, Line),
                    < 0.75 => (blade.Light, Shine),
                    _ => (blade.Light, Light),
                }
        );

        Hold(fig, blade, Place(0, Angle(tip)), Angle(tip));

        for (var i = 0; i < blade.Spray.Length && moment > 0; i++)
        {
            var (x, y) = Place(LightLength + 1 + moment, Angle(tail + (tip - tail) * (0.15 + i * 0.27)));
            fig.StampMiddle(x, y, blade.Spray[i]);
        }
        return fig.Image();

        // How deep a point lies in the trail, from its outer rim (0) to its inner rim (1). The trail widens towards the
        // tip.
        double Depth(double x, double y)
        {
            var (wide, high) = (sweep.Wide + LightLength, sweep.High + LightLength);
            var (u, v) = ((x - sweep.X) / wide, (sweep.Y - y) / high);
            var along = Mod(Atan2(v, u) * 180 / PI - Angle(tail), 360) / (Angle(tip) - Angle(tail));
            return along < 1 ? (1 - Hypot(u, v)) * Min(wide, high) / (0.8 + widest * Pow(along, 1.3)) : 0;
        }
    }

    /// <summary>A piece that runs along the sword.</summary>
    static Shape Rod(At at, double from, double to, double radius, double? end = null)
    {
        var ((x0, y0), (x1, y1)) = (at(from), at(to));
        return Tube((x0, y0, radius), (x1, y1, end ?? radius));
    }

    /// <summary>A piece that lies across the sword.</summary>
    static Shape Across(At at, double along, double half, double radius)
    {
        var ((x0, y0), (x1, y1)) = (at(along, -half), at(along, half));
        return Tube((x0, y0, radius), (x1, y1, radius));
    }

    /// <summary>A wooden sword: a plank, tied with string.</summary>
    static void Wooden(Figure fig, At at)
    {
        fig.Part(Rod(at, 5, Tip - 2, 2.6, 1.9), Ramp.Path);
        fig.Mark(Rod(at, 8, Tip - 5, 0.5), Ramp.Path, Shade);
        fig.Part(Rod(at, -2, 3, 1.3), Wood);
        fig.Part(Across(at, 4, 3.4, 1.3), Wood);
        fig.Mark(Rod(at, 4, 5, 1), Cream, Light);
    }

    static void River(Figure fig, At at)
    {
        fig.Part(Rod(at, 5, Tip - 1.5, 2.6, 1.2), Sky, glossy: true, light: 0.2);
        fig.Mark(Rod(at, 9, Tip - 5, 0.5), Sky, Shine);
        fig.Part(Rod(at, -2, 3, 1.3), Ink);
        fig.Part(Across(at, 4, 3.6, 1.3), Steel, glossy: true);
    }

    /// <summary>A sword grown from a rose.</summary>
    static void Thorn(Figure fig, At at)
    {
        foreach (var (along, side) in new[] { (10, 1), (14, -1), (18, 1) })
            fig.Part(Polygon([at(along - 2, side), at(along + 3, side * 4.4), at(along + 2, side)], 1), Leaf);
        fig.Part(Rod(at, 5, Tip - 1.5, 2.2, 1.1), Leaf, light: 0.2);
        fig.Part(Rod(at, -2, 3, 1.3), Wood);
        var (x, y) = at(4);
        fig.Part(Ellipse(x, y, 3.2), Berry);
        fig.StampMiddle(x, y, ["R.", ".r"]);
    }

    static void Comet(Figure fig, At at)
    {
        fig.Part(Rod(at, 5, Tip - 1.5, 2.7, 1.2), Gold, glossy: true, light: 0.1);
        fig.Mark(Rod(at, 9, Tip - 4, 0.5), White);
        fig.Part(Rod(at, -2, 3, 1.3), Violet);
        fig.Part(Across(at, 4, 3.6, 1.4), Violet);
    }
}
