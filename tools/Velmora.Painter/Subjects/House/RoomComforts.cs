using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>What makes a room cosy before anybody has furnished it: windows at sunset, a lamp, and a rug.</summary>
sealed class RoomComforts : ISubjects
{
    const int Tile = Edges.Tile;

    public void AddTo(Album album)
    {
        album.Add("room_comforts/window", Window);
        album.Add("room_comforts/sunset", Sunset);
        album.Add("room_comforts/lamp", Lamp);
        album.Add("room_comforts/halo", Halo);
        album.Add("room_comforts/rug", Rug);
        FloorToys.AddTo(album);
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
    static Picture Halo() =>
        Picture.Glow(
            76,
            76,
            (0.5, Colour(Gold, Light, 120)),
            (0.76, Colour(Gold, Light, 76)),
            (1, Colour(Gold, Light, 36))
        );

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
