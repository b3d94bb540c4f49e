namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>Huge toys that have been left lying on the playroom's floor.</summary>
sealed class PlayroomToys : ISubjects
{
    public void AddTo(Album album)
    {
        void Add(string name, Func<Picture> draw) => album.Add($"playroom/{name}", () => LateLight.On(draw()));

        Add("rocking-horse", HorseAndTeddy.RockingHorse);
        Add("teddy", HorseAndTeddy.Teddy);
        foreach (var seed in Enumerable.Range(0, 3))
            Add($"books-{seed}", () => PictureBooks.BookPile(seed, 4 - seed));
        Add("open-book-0", () => PictureBooks.OpenBook(isShip: false));
        Add("open-book-1", () => PictureBooks.OpenBook(isShip: true));
        Add(
            "cubes-0",
            () => Cubes((-36, 0, 66, Sky, "moon"), (36, 0, 66, Ember, "tree"), (-4, -66, 62, Violet, "star"))
        );
        Add("cubes-1", () => Cubes((0, 0, 70, Sky, "heart")));
        Add("crayons", Crayons);
        Add("ball", Ball);
        Add("spinning-top", SpinningTop);
        Add("marbles", Marbles);
        Add("cushion-red", () => Cushion(Berry));
        Add("cushion-blue", () => Cushion(Sky));
        Add("engine", ToyTrain.Engine);
        Add("wagon-full", () => ToyTrain.Wagon(Berry, Leaf, Ember, Violet));
        Add("wagon-empty", () => ToyTrain.Wagon(Sky));
    }

    /// <summary>Building blocks, as large as they are to the tiny hero.</summary>
    static Picture Cubes(params (double X, double Foot, double Size, Ramp Ramp, string Sign)[] cubes)
    {
        var fig = Standing(180, 190, 184);
        foreach (var (x, foot, size, ramp, sign) in cubes)
        {
            var (left, right) = (x - size / 2, x + size / 2);
            var edge = foot - size;
            // the cube's top and front
            fig.Part(Box(left, edge - size * 0.42, right, foot, 2), ramp, flat: Base, contact: 4);
            fig.Fill(Box(left, edge - size * 0.42, right, edge), ramp, Light);
            fig.Fill(Box(right - 4, edge, right, foot), ramp, Shade);
            // a carved frame around the sign
            fig.Fill(Box(left + 8, edge + 8, right - 9, foot - 8), ramp, Shade);
            fig.Fill(Box(left + 10, edge + 10, right - 9, foot - 8), ramp, Light);
            fig.Fill(Box(left + 10, edge + 10, right - 11, foot - 10), ramp, Base);
            fig.PrintLarge(sign, 4, x, foot - size / 2, ramp, Shine);
            // the light on the upper and left edges, a groove around the top, and the shade at the foot
            fig.Fill(Box(left, edge - 1, right, edge + 1), ramp, Shine);
            fig.Fill(Box(left, edge, left + 2, foot), ramp, Shine);
            fig.Fill(Box(left + 7, edge - size * 0.42 + 5, right - 7, edge - 5), ramp, Base);
            fig.Fill(Box(left + 9, edge - size * 0.42 + 7, right - 7, edge - 5), ramp, Light);
            fig.Fill(Box(left + 2, foot - 3, right, foot), ramp, Shade);
        }
        return fig.Image();
    }

    static Picture Crayons()
    {
        var fig = Standing(170, 60, 52);
        foreach (var (x, y, ramp) in new[] { (-8, -24, Berry), (6, -9, Sky) })
        {
            // the tip, the crayon in its paper, and two bands
            fig.Part(
                Polygon([(x + 50, y - 7), (x + 72, y - 2), (x + 72, y + 2), (x + 50, y + 7)], 3),
                ramp,
                contact: 2
            );
            fig.Part(Pillow(x - 74, y - 9, x + 54, y + 9, 8), ramp, contact: 3);
            foreach (var band in new[] { -60, 36 })
                fig.Mark(Box(x + band, y - 10, x + band + 4, y + 10), ramp, Shade);
        }
        return fig.Image();
    }

    static Picture Ball()
    {
        var fig = Standing(104, 104, 98);
        var whole = Ellipse(0, -47, 47);
        fig.Part(whole, Sky);
        // violet fields, and the valve
        fig.Tint(Within(whole, Ellipse(-60, -47, 62, 80)), Violet);
        fig.Tint(Within(whole, Ellipse(66, -47, 56, 80)), Violet);
        fig.Part(Ellipse(-4, -86, 10, 6), Water, flat: Base, seam: Seam.Shade);
        return fig.Image();
    }

    /// <summary>A spinning top with a knob and broad bands, which leans on its tip.</summary>
    static Picture SpinningTop()
    {
        var fig = Standing(96, 84, 76, tilt: 14);
        // the tip, the body with its lower half in shade, the stem with its knob
        fig.Part(Tube((0, -14, 4), (0, -2, 1.6)), Steel);
        var body = Union(Ellipse(0, -34, 35, 13, 2.3), Polygon([(-33, -32), (33, -32), (6, -9), (-6, -9)], 4));
        fig.Part(body, Berry, contact: 2);
        fig.Tint(Within(body, Above(-36)), Sky);
        fig.Tint(Within(body, Ellipse(0, -44, 22, 7)), Gold);
        for (var x = -27; x <= 27; x += 9)
            fig.Mark(Ellipse(x, -29 + Abs(x) * 0.08, 2), Gold, Shine);
        fig.Part(Tube((0, -46, 3), (0, -60, 3)), Wood, contact: 1);
        fig.Part(Ellipse(0, -63, 6, 5), Berry, contact: 1);
        return fig.Image();
    }

    /// <summary>Marbles that have rolled apart, and the bag from which they come.</summary>
    static Picture Marbles()
    {
        var fig = Standing(130, 64, 56);
        // the bag with its cord
        fig.Part(Pillow(-58, -36, -14, 0, 2.6), Leaf);
        fig.Part(Polygon([(-18, -28), (-4, -34), (-2, -8), (-18, -12)], 3), Leaf, contact: 2);
        fig.Part(Tube((-17, -28, 1.8), (-17, -11, 1.8)), Gold, contact: 1);
        foreach (
            var (x, y, radius, ramp) in new[]
            {
                (14, -26, 7, Sky),
                (30, -8, 8, Berry),
                (50, -20, 6, Violet),
                (8, -6, 6, Gold),
            }
        )
        {
            fig.Part(Ellipse(x, y, radius), ramp, glossy: true);
            fig.Mark(Ellipse(x - radius * 0.3, y - radius * 0.4, 1.6), ramp, Shine);
        }
        return fig.Image();
    }

    static Picture Cushion(Ramp ramp)
    {
        var fig = Standing(150, 86, 80);
        // the cushion's side and top
        fig.Part(Pillow(-66, -62, 66, 0, 3.2), ramp);
        fig.Part(Pillow(-56, -70, 58, -16, 3), ramp, light: 0.1, seam: Seam.Shade);
        // the light of the window, and the seam with its stitches
        fig.Mark(Ellipse(-22, -57, 24, 8, 2.4), ramp, Shine);
        Worn.Sew(fig, ramp, Shine, (-50, -30), (-34, -20), (36, -20), (52, -30));
        // a button draws the cloth in
        fig.Part(Ellipse(0, -44, 6, 4), Gold, contact: 3);
        foreach (var side in Sides)
            fig.Stroke([(side * 9, -44), (side * 24, -47)], ramp, Shade, 0.8);
        return fig.Image();
    }
}
