namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// What lies about on the beaver's drawing table, around the paper: drawing tools and a cup of cocoa.
/// </summary>
sealed class DeskThings : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("desk/pencil-berry", () => Pencil(Berry, 27));
        album.Add("desk/pencil-leaf", () => Pencil(Leaf, -14));
        album.Add("desk/pencil-sky", () => Pencil(Sky, 9));
        album.Add("desk/pencil-gold", () => Pencil(Gold, -68));
        album.Add("desk/eraser", Eraser);
        album.Add("desk/set_square", SetSquare);
        album.Add("desk/cup", Cup);
        album.Add("desk/drops", Drops);
    }

    /// <summary>
    /// Draws a thing on the table together with its shadow, which lies a little lower and to the right.
    /// </summary>
    static Picture OnTable(Figure fig)
    {
        var thing = fig.Image();
        return new Picture(
            fig.Width,
            fig.Height,
            (x, y) =>
                thing[x, y].A > 0 ? thing[x, y]
                : x >= 3 && y >= 4 && thing[x - 3, y - 4].A > 0 ? Canvas.Shadow
                : Rgba.Clear
        ).At(fig.Left, fig.Top);
    }

    /// <param name="angle">The angle by which the pencil is turned, in degrees; at 0 its point is on the right.</param>
    static Picture Pencil(Ramp ramp, double angle)
    {
        var fig = new Figure(112, 112, origin: (56, 56), tilt: angle);
        // rubber, its holder, the point and the lead
        fig.Part(Pillow(-48, -5, -38, 5), Petal);
        fig.Part(Box(-40, -5, -34, 5, 1), Steel, glossy: true);
        fig.Part(Polygon([(34, -5), (47, 0), (34, 5)], 1), Path);
        fig.Part(Polygon([(43, -2), (49, 0), (43, 2)], 1), ramp, flat: Shade);
        var wood = fig.Part(Box(-34, -5, 35, 5, 0.5), ramp, flat: Base);
        fig.Shade(wood & fig.Mask((_, y) => y < -2), Light);
        fig.Shade(wood & fig.Mask((_, y) => y > 2.4), Shade);
        return OnTable(fig);
    }

    static Picture Eraser()
    {
        var fig = new Figure(64, 40, origin: (32, 20));
        // the rubber in its paper sleeve
        fig.Part(Pillow(-25, -12, 25, 12, 6), Petal);
        fig.Part(Box(-26, -12, 2, 12, 3), Sky, contact: 1);
        fig.Fill(Box(-24, -1, 0, 2), Sky, Light);
        return OnTable(fig);
    }

    static Picture SetSquare()
    {
        var fig = new Figure(96, 84, origin: (48, 42));
        var outer = Polygon([(-38, 32), (38, 32), (-38, -34)], 3);
        fig.Part(Without(outer, Polygon([(-24, 20), (4, 20), (-24, -5)], 1)), Water, light: 0.1);
        for (var x = -32; x < 30; x += 6)
            fig.Fill(Box(x, 27, x + 1, 31), Water, Line);
        return OnTable(fig);
    }

    /// <summary>A cup of cocoa, half full, seen from above.</summary>
    static Picture Cup()
    {
        var fig = new Figure(72, 64, origin: (32, 32));
        // saucer, handle, cup, and the cocoa in it
        fig.Part(Ellipse(0, 0, 27, 25), Cream);
        fig.Part(Without(Ellipse(20, 6, 9, 7), Ellipse(21, 6, 4, 3)), Berry);
        fig.Part(Ellipse(0, 0, 18, 17), Berry, contact: 2);
        fig.Part(Ellipse(0, 0.6, 14, 13), Soil, flat: Shade);
        fig.Fill(Ellipse(-3, -3, 7, 4), Soil, Base);
        fig.Fill(Arc(1, 3, 6, 4, 20, 160, 0.8), Cream, Base);
        return OnTable(fig);
    }

    /// <summary>Two small drops of blue ink.</summary>
    static Picture Drops()
    {
        var fig = new Figure(20, 20);
        fig.Fill(Ellipse(13, 5, 4), Sky, Line);
        fig.Fill(Ellipse(4, 15, 2), Sky, Line);
        return fig.Image();
    }
}
