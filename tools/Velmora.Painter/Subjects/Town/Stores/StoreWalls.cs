namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>
/// Three things in the walls around each store's room: in the ball of yarn, in the hollow tree, under the shell, and
/// behind the arcade's wall. They are as dark and calm as the house itself.
/// </summary>
sealed class StoreWalls : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (
            var (store, things) in new (string, Action<Figure>[])[]
            {
                ("clothes", [Yarn, Button, Needles]),
                ("accessories", [Ring, Gem, Spoon]),
                ("rides", [Ammonite, Horseshoe, Carrot]),
                ("arcade", [SlimeOfDots, HeartOfDots, Plug]),
            }
        )
        foreach (var (i, paint) in things.Index())
            album.Add(
                $"{store}_room/hidden-{i}",
                () =>
                {
                    var fig = new Figure(96, 80, origin: (48, 40));
                    paint(fig);
                    return fig.Image().At(48, 40);
                }
            );
    }

    // ---- clothes

    static void Yarn(Figure fig)
    {
        // the loose end, the ball, and its strands
        fig.Stroke([(14, 17), (28, 22), (38, 16), (44, 20)], Plum, Shade, 1);
        var ball = fig.Fill(Ellipse(-4, 0, 22, 21), Plum, Shade);
        foreach (var (x, y, wide, high) in new[] { (-20, -12, 30, 30), (-26, 6, 34, 26), (14, -22, 26, 34) })
            for (var strand = 0; strand < 3; strand++)
                fig.Fill(Arc(x, y, wide - strand * 6, high - strand * 6, 0, 360, 0.8), Plum, Line, ball);
        fig.Fill(Arc(-4, 0, 20, 19, 190, 260, 0.9), Plum, Base);
    }

    static void Button(Figure fig)
    {
        // the button with its rim, four holes and crossed thread
        fig.Fill(Ellipse(0, 0, 20, 19), Plum, Shade);
        fig.Fill(Arc(0, 0, 15, 14, 0, 360, 1), Plum, Line);
        fig.Fill(Arc(0, 0, 18.4, 17.4, 190, 280, 0.8), Plum, Base);
        foreach (var (x, y) in new[] { (-5, -5), (5, -5), (-5, 5), (5, 5) })
            fig.Fill(Ellipse(x, y, 2.6), Plum, Line);
        fig.Stroke([(-5, -5), (5, 5)], Plum, Base, 0.8);
        fig.Stroke([(5, -5), (-5, 5)], Plum, Base, 0.8);
    }

    static void Needles(Figure fig)
    {
        foreach (var side in Sides)
        {
            // needle and knob
            fig.Fill(Tube((side * 26, -20, 1.6), (side * -28, 20, 1)), Plum, Shade);
            fig.Fill(Ellipse(side * 27, -21, 4.4), Plum, Shade);
            fig.Fill(Ellipse(side * 27 - 1, -22, 1.6), Plum, Base);
        }
    }

    // ---- accessories: what the magpie has hidden from everybody

    static void PaintNook(Figure fig)
    {
        fig.Fill(Ellipse(0, 0, 33, 25, 2.2), Soil, Shade);
        fig.Fill(Ellipse(0, 0, 29, 21, 2.2), Plum, Line);
        fig.Fill(Arc(0, 0, 31, 23, 20, 160, 0.9), Soil, Base);
    }

    static void Ring(Figure fig)
    {
        PaintNook(fig);
        // the ring and its stone
        fig.Fill(Arc(0, 5, 9, 9, 0, 360, 1.8), Gold, Shade);
        fig.Fill(Polygon([(-5, -9), (5, -9), (0, -2)], 0.6), Sky, Shade);
        fig.Fill(Polygon([(-5, -9), (0, -9), (-1, -4)], 0.4), Sky, Base);
    }

    static void Gem(Figure fig)
    {
        PaintNook(fig);
        fig.Fill(Polygon([(-11, -3), (-6, -9), (6, -9), (11, -3), (0, 11)], 0.6), Violet, Shade);
        fig.Fill(Polygon([(-11, -3), (-6, -9), (-2, -3)], 0.4), Violet, Base);
        fig.Fill(Polygon([(-2, -3), (2, -3), (0, 10)], 0.4), Violet, Base);
    }

    /// <summary>Paints a stolen spoon.</summary>
    static void Spoon(Figure fig)
    {
        PaintNook(fig);
        fig.Fill(Tube((-4, 2, 1.4), (15, -8, 1.8)), Steel, Shade);
        fig.Fill(Ellipse(-10, 5, 8, 5.4, turn: -26), Steel, Shade);
        fig.Fill(Ellipse(-11, 4, 4.4, 2.4, turn: -26), Steel, Base);
    }

    // ---- rides: who carried the house before

    static void Ammonite(Figure fig)
    {
        // the shell, its spiral and its ribs
        fig.Fill(Ellipse(0, 0, 25, 23), Wood, Shade);
        for (var turn = 0; turn < 3; turn++)
            fig.Fill(Arc(turn * 1.4, turn, 25 - turn * 8, 23 - turn * 7, 0, 330, 0.9), Wood, Line);
        foreach (var angle in Evenly(0, 330, 13))
        {
            var ((x, y), (u, v)) = (OnEllipse(0, 0, 18, 16.4, angle), OnEllipse(0, 0, 23, 21, angle));
            fig.Stroke([(x, y), (u, v)], Wood, Line, 0.7);
        }
        fig.Fill(Arc(0, 0, 23.4, 21.4, 190, 270, 0.9), Soil, Base);
    }

    static void Horseshoe(Figure fig)
    {
        fig.Fill(Arc(0, -2, 16, 17, 140, 400, 4.6), Wood, Shade);
        fig.Fill(Arc(-1, -3, 18.4, 19, 190, 280, 0.8), Soil, Base);
        // holes for nails
        foreach (var angle in new[] { 160, 205, 250, 290, 335, 380 })
        {
            var (x, y) = OnEllipse(0, -2, 16, 17, angle);
            fig.Fill(Ellipse(x, y, 1.4), Wood, Line);
        }
    }

    static void Carrot(Figure fig)
    {
        // the root, its furrows and its leaves
        fig.Fill(Tube((12, -8, 8), (-4, 4, 6), (-22, 16, 1)), Wood, Shade);
        foreach (var (x, y) in new[] { (6, -8), (0, 6), (-8, 3) })
            fig.Stroke([(x, y), (x + 5, y + 3)], Wood, Line, 0.8);
        foreach (var (x, y) in new[] { (28, -26), (32, -16), (20, -28) })
            fig.Fill(Tube((14, -11, 1.6), (x, y, 2.6)), Wood, Shade);
    }

    // ---- arcade

    static void PaintDots(Figure fig, params string[] rows)
    {
        const int size = 5;
        foreach (var (j, row) in rows.Index())
        foreach (var (i, letter) in row.Index())
            if (letter != '.')
            {
                var (x, y) = ((i - row.Length / 2.0) * size, (j - rows.Length / 2.0) * size);
                fig.Fill(Box(x, y, x + size - 1, y + size - 1, 0), Stage, letter - '0');
            }
    }

    static void SlimeOfDots(Figure fig) =>
        PaintDots(
            fig,
            "....1......",
            "...1.11....",
            "...11111...",
            ".111111111.",
            "11121112111",
            "11121112111",
            "11111111111",
            ".111111111."
        );

    static void HeartOfDots(Figure fig) =>
        PaintDots(
            fig,
            ".11...11.",
            "1221.1111",
            "121111111",
            "111111111",
            ".1111111.",
            "..11111..",
            "...111...",
            "....1...."
        );

    static void Plug(Figure fig)
    {
        // cable, plug, prongs
        fig.Stroke([(-46, 16), (-30, 16), (-30, 2), (-12, 2)], Stage, Shade, 1.4);
        fig.Fill(Box(-12, -9, 10, 13, 3), Stage, Shade);
        fig.Fill(Box(-9, -7, -6, 10, 1), Stage, Base);
        foreach (var y in new[] { -4, 6 })
            fig.Fill(Box(10, y, 22, y + 3, 0), Stage, Base);
        // sparks
        fig.Stroke([(30, -6), (36, -10)], Stage, Shade, 0.8);
        fig.Stroke([(31, 2), (40, 2)], Stage, Shade, 0.8);
        fig.Stroke([(30, 10), (36, 14)], Stage, Shade, 0.8);
    }
}
