namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>Draws the playroom's picture books, piled up or open.</summary>
static class PictureBooks
{
    static readonly Ramp[] covers = [Sky, Berry, Leaf, Violet, Ember, Water];

    public static Picture BookPile(int seed, int count)
    {
        var fig = Standing(190, 130, 124);
        var dice = new Dice(seed);
        for (var i = 0; i < count; i++)
        {
            var ramp = covers[(seed + i * 2) % covers.Length];
            var width = 150 - i * 13 - dice.Below(9);
            var shift = dice.Whole(-9, 9);
            var foot = -18 * i;
            var (left, right) = (shift - width / 2.0, shift + width / 2.0);
            PaintBook(fig, ramp, left, right, foot);
            if (i == count - 1)
                fig.Print("star", shift, foot - 32, ramp);
        }
        return fig.Image();
    }

    /// <summary>Paints a closed book that lies on its back.</summary>
    static void PaintBook(Figure fig, Ramp ramp, double left, double right, int foot)
    {
        const int deep = 32;
        fig.Part(Box(left, foot - 18 - deep, right, foot, 2), ramp, flat: Shade, contact: 3);
        // the cover with its frame, then the pages
        fig.Fill(Box(left + 1, foot - 18 - deep, right - 1, foot - 18), ramp, Base);
        fig.Fill(Box(left + 7, foot - 13 - deep, right - 7, foot - 23), ramp, Shade);
        fig.Fill(Box(left + 8, foot - 12 - deep, right - 8, foot - 24), ramp, Base);
        // the light on the cover's edges, the fold beside its spine, and a pale label
        fig.Fill(Box(left + 1, foot - 18 - deep, left + 3, foot), ramp, Shine);
        fig.Fill(Box(left + 12, foot - 17 - deep, left + 13, foot - 18), ramp, Line);
        fig.Fill(Box(right - 46, foot - 14 - deep, right - 14, foot - 24), Cream, Light);
        foreach (var line in new[] { -10, -6 })
            fig.Fill(Box(right - 42, foot + line - 22, right - 20, foot + line - 21), ramp, Shade);
        // the cover's front edge, and the pages
        fig.Fill(Box(left + 1, foot - 18, right - 1, foot - 16), ramp, Shine);
        fig.Fill(Box(left + 5, foot - 14, right - 1, foot - 4), Cream, Base);
        foreach (var page in new[] { -11, -7 })
            fig.Fill(Box(left + 5, foot + page, right - 1, foot + page + 1), Cream, Shade);
    }

    /// <summary>An open picture book, with a ship on the sea or a hill with a house.</summary>
    public static Picture OpenBook(bool isShip)
    {
        var fig = Standing(190, 116, 110);
        // the cover, both pages, and the fold between them
        fig.Part(Box(-88, -100, 88, 0, 5), Berry, flat: Base);
        foreach (var side in Sides)
        {
            var page = fig.Part(Box(Min(side, side * 82), -97, Max(side, side * 82), -6, 3), Cream, flat: Base);
            fig.Fill(Box(side * 8 - 7, -97, side * 8 + 7, -6), Cream, Shade, page);
        }
        fig.Fill(Box(-1, -98, 1, -4), Cream, Line);
        PaintPicture(fig, isShip);
        // lines of words, on the right page and below the picture
        for (var line = 0; line < 6; line++)
            fig.Fill(Box(20, -84 + line * 12, 68 - line % 3 * 9, -81 + line * 12), Cream, Shade);
        for (var line = 0; line < 2; line++)
            fig.Fill(Box(-70, -24 + line * 8, -20 - line * 16, -21 + line * 8), Cream, Shade);
        return fig.Image();
    }

    /// <summary>Paints a ship on the sea, or a hill with a house.</summary>
    static void PaintPicture(Figure fig, bool isShip)
    {
        var picture = fig.Fill(Box(-70, -86, -18, -32), isShip ? Sky : Water, Base);
        if (isShip)
        {
            // waves, sail, hull
            fig.Fill(Union(Ellipse(-56, -32, 20, 9), Ellipse(-28, -32, 20, 7)), Water, Base, picture);
            fig.Fill(Polygon([(-44, -80), (-44, -48), (-26, -48)]), Cream, Light, picture);
            fig.Fill(Polygon([(-62, -46), (-24, -46), (-30, -37), (-56, -37)]), Wood, Light, picture);
        }
        else
        {
            // hill, house, roof
            fig.Fill(Ellipse(-44, -28, 34, 18), Leaf, Light, picture);
            fig.Fill(Box(-52, -58, -36, -44), Ember, Light, picture);
            fig.Fill(Polygon([(-55, -58), (-44, -69), (-33, -58)]), Berry, Light, picture);
        }
    }
}
