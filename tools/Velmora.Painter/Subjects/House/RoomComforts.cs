namespace Velmora.Painter.Subjects.House;

/// <summary>What makes a room cosy before anybody has furnished it: windows at sunset, a lamp, and a rug.</summary>
sealed class RoomComforts : ISubjects
{
    const int Tile = 32;

    public void AddTo(Album album)
    {
        album.Add("room_comforts/window", Window);
        album.Add("room_comforts/sunset", Sunset);
        album.Add("room_comforts/lamp", Lamp);
        album.Add("room_comforts/halo", Halo);
        album.Add("room_comforts/rug", Rug);
        album.Add("room_comforts/railway", Railway);
        album.Add("room_comforts/cubes", Cubes);
        album.Add("room_comforts/book", PictureBook);
        album.Add("room_comforts/skittles", Skittles);
        album.Add("room_comforts/mote", () => new Picture(1, 1, (_, _) => Colour(Gold, Shine)));
    }

    /// <summary>A window two cells wide, through which firs are seen before the sunset.</summary>
    static Picture Window()
    {
        var fig = new Figure(2 * Tile, 44);
        fig.Part(Box(7, 5, 57, 37, 1), Wood, light: 0.3);
        var pane = fig.Mask(Box(10, 8, 54, 34));
        fig.Paint(pane, Violet, Base);
        fig.Paint(pane & fig.Mask((_, y) => y > 13), Petal, Base);
        fig.Paint(pane & fig.Mask((_, y) => y > 18), Ember, Light);
        fig.Paint(pane & fig.Mask((_, y) => y > 23), Gold, Light);
        fig.Fill(Ellipse(38, 26, 5, 5), Gold, Shine, pane);
        PaintFirs(fig, pane);
        fig.Fill(Box(31, 8, 33, 34), Wood, Shade, pane);
        fig.Fill(Box(10, 19, 54, 21), Wood, Shade, pane);
        foreach (var side in Sides)
            PaintCurtain(fig, side);
        // the rail and the sill
        fig.Part(Box(2, 2, 62, 5, 1), Gold, contact: 1);
        fig.Part(Box(4, 36, 60, 40, 1), Wood, light: 0.5);
        return fig.Image();
    }

    static void PaintFirs(Figure fig, Area pane)
    {
        foreach (var (x, high) in new[] { (14, 9), (21, 13), (28, 8), (44, 8), (50, 12) })
            fig.Paint(pane & fig.Mask((u, v) => v > 34 - high && Abs(u - x) < 1 + (v - 34 + high) * 0.42), Plum, Line);
    }

    /// <summary>Paints a curtain that is tied back to its side of the window.</summary>
    static void PaintCurtain(Figure fig, int side)
    {
        const int middle = Tile;
        double X(double fromMiddle) => middle + side * fromMiddle;
        var cloth = fig.Part(
            Polygon([(X(29), 4), (X(13), 4), (X(17), 16), (X(23), 25), (X(20), 35), (X(29), 35)], 0.4),
            Berry,
            flat: Base
        );
        fig.Shade(cloth & fig.Mask((x, _) => Mod(Abs(x - middle), 5) < 2), Shade);
        fig.Fill(Box(Min(X(22), X(29)), 24, Max(X(22), X(29)), 26), Gold, Light, cloth);
    }

    /// <summary>The last sunlight, which falls through the four panes of a window onto the floor.</summary>
    static Picture Sunset()
    {
        const int wide = 96;
        const int high = 84;
        const int beam = 52;
        const int bar = 4;
        return new(
            wide,
            high,
            (x, y) =>
            {
                // the light comes from the left, so it moves to the right on its way
                var across = x - (wide - beam) * (y + 0.5) / high;
                var isBar = Abs(across - beam / 2) < bar / 2 || Abs(y - high / 2) < bar / 2;
                if (across < 0 || across > beam || isBar)
                    return Rgba.Clear;
                return Colour(Ember, Shine, (byte)(y < high / 2 ? 176 : 132));
            }
        );
    }

    /// <summary>A lantern on a bracket of the wall.</summary>
    static Picture Lamp()
    {
        var fig = new Figure(Tile, 36);
        fig.Part(Box(14.5, 3, 17.5, 9, 0.8), Soil);
        fig.Part(Box(10, 11, 22, 26, 2), Straw, flat: Light);
        fig.Fill(Box(13, 14, 19, 24), Gold, Shine);
        fig.Part(Polygon([(8, 12), (12, 6), (20, 6), (24, 12)], 1), Berry, contact: 1);
        fig.Part(Box(11, 25, 21, 28, 1), Berry);
        return fig.Image();
    }

    /// <summary>The lamp's light on the wall behind it.</summary>
    static Picture Halo()
    {
        const int size = 76;
        return new(
            size,
            size,
            (x, y) =>
                Hypot((x + 0.5) / size * 2 - 1, (y + 0.5) / size * 2 - 1) switch
                {
                    < 0.5 => Colour(Gold, Light, 120),
                    < 0.76 => Colour(Gold, Light, 76),
                    < 1 => Colour(Gold, Light, 36),
                    _ => Rgba.Clear,
                }
        );
    }

    /// <summary>A toy railway that somebody has left on the floor, so low that everybody walks across it.</summary>
    static Picture Railway()
    {
        const double wide = 39;
        const double high = 22;
        var fig = new Figure(3 * Tile, 2 * Tile, origin: (1.5 * Tile, Tile));
        // How far a point lies beside the middle of the track.
        double Aside(double x, double y) => Abs(Hypot(x / wide, y / high) - 1) * (wide + high) / 2;
        // The sleepers stand apart by an angle: then they point to the middle.
        bool IsSleeper(double x, double y) => Mod(Atan2(y / high, x / wide) * 180 / PI, 15) < 6.5;
        fig.Paint(fig.Mask((x, y) => Aside(x, y - 1) < 5.6 && IsSleeper(x, y - 1)), Wood, Line);
        fig.Paint(fig.Mask((x, y) => Aside(x, y) < 5.6 && IsSleeper(x, y)), Wood, Base);
        // both rails, with their shadow
        fig.Paint(fig.Mask((x, y) => Aside(x, y - 1) is > 2 and < 3.6), Steel, Line);
        fig.Paint(fig.Mask((x, y) => Aside(x, y) is > 2 and < 3.6), Steel, Base);
        foreach (var (x, y, paint) in new[] { (-16, 20, Sky), (-2, 22, Gold), (13, 21, Berry) })
        {
            fig.Part(Box(x - 6, y - 8, x + 6, y, 2), paint, contact: 1);
            fig.Mark(Box(x - 4, y - 7, x + 4, y - 6), paint, Light);
            foreach (var side in Sides)
                fig.Fill(Ellipse(x + side * 3.5, y + 1, 2), Ink, Line);
        }
        // The engine's cab and its chimney.
        fig.Part(Box(8, 6, 13, 14), Berry);
        fig.Part(Box(15, 9, 18, 14), Ink);
        fig.Part(Ellipse(-10, -3, 5, 4.6), Leaf, contact: 1);
        fig.Part(Box(3, -7, 13, 2, 1), Cream);
        fig.Mark(Box(7, -3, 10, 2), Wood, Base);
        fig.Part(Polygon([(1, -7), (8, -13), (15, -7)]), Ember);
        return fig.Image();
    }

    /// <summary>Building blocks that have tumbled down, and their roof. None lies on another: heroes walk across them.</summary>
    static Picture Cubes()
    {
        var fig = new Figure(3 * Tile, 2 * Tile, origin: (1.5 * Tile, Tile));
        fig.Part(Polygon([(-20, 0), (0, -12), (20, 0)], 2), Ember, contact: 1);
        foreach (
            var (x, foot, paint) in new[]
            {
                (-33, -4, Violet),
                (30, -8, Leaf),
                (-18, 17, Berry),
                (2, 13, Gold),
                (18, 20, Sky),
                (36, 12, Berry),
            }
        )
            PaintBlock(fig, x, foot, paint);
        return fig.Image();
    }

    static void PaintBlock(Figure fig, double x, double foot, Ramp paint)
    {
        fig.Part(Box(x - 6, foot - 12, x + 6, foot, 2), paint, contact: 1);
        fig.Mark(Box(x - 2, foot - 8, x + 2, foot - 4), Cream, Light);
    }

    /// <summary>An open picture book with a sun and a boat, and three crayons before it.</summary>
    static Picture PictureBook()
    {
        var fig = new Figure(3 * Tile, 2 * Tile, origin: (1.5 * Tile, Tile));
        // the cover, then both pages
        fig.Part(Box(-29, -18, 29, 12, 1), Berry, flat: Base);
        foreach (var side in Sides)
            fig.Part(Box(Min(side * 26, 0), -20, Max(side * 26, 0), 9, 1), Cream, flat: Light);
        fig.Mark(Ellipse(-13, -8, 5), Gold, Base);
        fig.Mark(Box(-23, 1, -4, 5), Leaf, Light);
        fig.Mark(Box(4, 0, 23, 5), Sky, Base);
        fig.Mark(Polygon([(6, -3), (21, -3), (18, 2), (9, 2)]), Wood, Base);
        fig.Mark(Polygon([(13, -15), (13, -4), (20, -4)]), Berry, Base);
        foreach (var (x, y, paint) in new[] { (-22, 20, Sky), (0, 23, Gold), (20, 19, Leaf) })
        {
            fig.Part(Tube((x - 6, y, 2), (x + 4, y + 2, 2)), paint);
            fig.Part(Tube((x + 6, y + 2.4, 1.2), (x + 8, y + 2.8, 0.6)), Cream);
        }
        return fig.Image();
    }

    /// <summary>Three skittles that the ball has knocked down.</summary>
    static Picture Skittles()
    {
        var fig = new Figure(3 * Tile, 2 * Tile, origin: (1.5 * Tile, 1.5 * Tile));
        foreach (var (x, y, paint) in new[] { (-34, -20, Berry), (-14, -8, Sky), (-36, 6, Gold) })
        {
            fig.Part(Tube((x, y, 5.4), (x + 9, y + 1, 2.8), (x + 15, y + 2, 3.6)), Cream, contact: 1);
            fig.Mark(Box(x + 2, y - 7, x + 5, y + 7), paint, Base);
        }
        fig.Part(Ellipse(22, 2, 10), Violet, glossy: true);
        fig.Mark(Tube((14, 5, 1.4), (22, 7, 1.4), (31, 3, 1.4)), Gold, Light);
        return fig.Image();
    }

    /// <summary>A rug five cells wide and three high. Its colours are calm, because heroes stand on it.</summary>
    static Picture Rug()
    {
        const int wide = 5 * Tile;
        const int high = 3 * Tile;
        const int fringe = 4;
        const int border = 15;
        var fig = new Figure(wide, high);
        fig.Paint(fig.Mask((_, y) => y is > 4 and < high - 4 && Mod(y, 3) > 1), Cream, Base);
        var cloth = fig.Mask(Box(fringe, 3, wide - fringe, high - 3));
        double FromSide(double x) => Min(x, wide - x) - fringe;
        double FromEnd(double y) => Min(y, high - y) - 3;
        double FromRim(double x, double y) => Min(FromSide(x), FromEnd(y));
        fig.Paint(cloth, SkinFair, Base);
        fig.Paint(cloth & fig.Mask((x, y) => FromRim(x, y) < border), Berry, Base);
        fig.Paint(cloth & fig.Mask((x, y) => FromRim(x, y) < 1), Berry, Line);
        fig.Paint(
            cloth & fig.Mask((x, y) => FromRim(x, y) is (> 2 and < 3) or (> border - 1 and < border)),
            Cream,
            Base
        );
        // lozenges along the border
        double Along(double x, double y) => FromSide(x) < FromEnd(y) ? y - high / 2 : x - wide / 2;
        fig.Paint(
            cloth & fig.Mask((x, y) => Abs(FromRim(x, y) - 8.5) + Abs(Mod(Along(x, y) + 8, 16) - 8) < 4),
            Gold,
            Light
        );
        // the paw in the middle
        fig.Paint(fig.Mask(Ellipse(wide / 2, high / 2, 26, 21)), Berry, Base);
        fig.Paint(fig.Mask(Ellipse(wide / 2, high / 2, 24, 19)), SkinFair, Light);
        foreach (var (x, y) in new[] { (-10, -3), (-4, -9), (4, -9), (10, -3) })
            fig.Paint(fig.Mask(Ellipse(wide / 2 + x, high / 2 + y, 2.6, 3.2)), Berry, Base);
        fig.Paint(fig.Mask(Ellipse(wide / 2, high / 2 + 5, 7.6, 6)), Berry, Base);
        return fig.Image();
    }
}
