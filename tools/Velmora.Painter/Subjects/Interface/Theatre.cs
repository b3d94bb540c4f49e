namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// The small theatre in which heroes try on clothes. All its pieces have the same size and lie over each other: the
/// stage, the hero, curtains, footlights.
/// </summary>
sealed class Theatre : ISubjects
{
    const int Width = 128;
    const int Height = 144;

    /// <summary>The first row of the stage's boards.</summary>
    const int FloorRow = 112;

    /// <summary>The height of the cloth that hangs above the stage and hides the curtains' rail.</summary>
    const int Pelmet = 11;

    /// <summary>
    /// The row at which the curtains are tied back. In a higher theatre, everything that hangs is extended there.
    /// </summary>
    const int WaistRow = 71;

    /// <summary>Width of the curtain's three folds, which repeat.</summary>
    const int FoldsWidth = 12;

    /// <summary>The row below the hem of open curtains.</summary>
    const int CurtainEnd = 131;

    public void AddTo(Album album)
    {
        album.Add("theatre/stage", () => Hanging(Stage()));
        album.Add("theatre/wing", () => Hanging(Wing()));
        album.Add("theatre/cushion", Cushion);
        foreach (var (name, open) in new[] { ("open", 1), ("closing", 0.55), ("nearly", 0.2), ("shut", 0.0) })
            album.Add($"theatre/curtain-{name}", () => Hanging(Curtains(open)));
        album.Add("theatre/lights", () => Coarse(Footlights(isBright: false)));
        album.Add("theatre/lights-bright", () => Coarse(Footlights(isBright: true)));
    }

    static Picture Hanging(Picture cloth) => Coarse(cloth).Sliced(0, WaistRow, 0, Height - WaistRow - 1);

    /// <summary>Doubles the pixels, because the hero who stands there is shown at twice his size.</summary>
    static Picture Coarse(Picture fine) => new(fine.Width, fine.Height, (x, y) => fine[x & ~1, y & ~1]);

    static Picture Stage()
    {
        var canvas = new Canvas(Width, Height);
        for (var x = 0; x < Width; x += 10)
            canvas.Block(x - 1, 0, 10, FloorRow, Colour(Violet, x / 10 % 2 == 0 ? Line : Shade));
        canvas.Row(0, FloorRow - 1, Width, Colour(Wood, Shade));
        for (var x = 0; x < Width; x += 14)
            canvas.Block(x - 1, FloorRow, 14, Height - FloorRow, Colour(Wood, x / 14 % 2 == 0 ? Base : Light));
        canvas.Fill(Spot(canvas, CurtainEnd - 6), Colour(Gold, Shade));
        canvas.Fill(Spot(canvas, CurtainEnd - 8), Colour(Gold, Light));
        return canvas.Image();
    }

    /// <summary>A strip of curtain and boards, which extends the theatre to any width.</summary>
    static Picture Wing() =>
        new(
            FoldsWidth,
            Height,
            (x, y) =>
                y < Pelmet ? OnPelmet(x, y)
                : y < CurtainEnd - 3 ? Fold(x)
                : y == CurtainEnd - 3 ? Colour(Gold, Light)
                : y < CurtainEnd ? Colour(Gold, Shade)
                : Colour(Wood, y == CurtainEnd ? Line : Base)
        );

    /// <summary>The area of a spotlight.</summary>
    static Area Spot(Canvas canvas, double middle) =>
        canvas.Mask(
            (x, y) => y >= FloorRow && Pow((x + 0.5 - Width / 2.0) / 47, 2) + Pow((y + 0.5 - middle) / 11, 2) < 1
        );

    /// <param name="open">1 is wide open, 0 shut.</param>
    static Picture Curtains(double open)
    {
        // Closed curtains hide the hero's feet, too.
        var end = CurtainEnd + (int)(6 * (1 - open));
        var widest = Reach(Pelmet);
        return new(Width, Height, (x, y) => y < Pelmet ? OnPelmet(x, y) : OnCurtain(Min(x, Width - 1 - x), y));

        // Curtains that are tied back in the middle hang in a curve.
        int Reach(int y) =>
            (int)Round(Width / 2.0 * (1 - open) + (14 + 8 * Pow((y - (Pelmet + end) / 2.0) / 60, 2)) * open);

        Rgba OnCurtain(int fromSide, int y)
        {
            if (y >= end || fromSide >= Reach(y))
                return Rgba.Clear;
            if (fromSide >= Reach(y) - 2 && open > 0)
                return Colour(Berry, Line);
            return y < end - 3 ? Fold(widest - fromSide)
                : y == end - 3 ? Colour(Gold, Light)
                : Colour(Gold, Shade);
        }
    }

    static Rgba OnPelmet(int x, int y) =>
        y switch
        {
            Pelmet - 1 => Colour(Berry, Line),
            Pelmet - 2 => Colour(Gold, Base),
            Pelmet - 3 => Colour(Gold, Light),
            _ => Fold(x + 4),
        };

    /// <summary>The colour of a column of the curtain: dark, light and plain cloth in turn.</summary>
    static Rgba Fold(int column) =>
        (column % FoldsWidth) switch
        {
            < 3 => Colour(Berry, Shade),
            < 6 => Colour(Berry, Light),
            _ => Colour(Berry, Base),
        };

    /// <summary>Footlights in brass shells along the edge of the stage.</summary>
    static Picture Footlights(bool isBright)
    {
        var canvas = new Canvas(Width, Height);
        for (var x = 14; x < Width; x += 25)
        {
            canvas.Fill(Shell(x, 8, 7), Colour(Wood, Line));
            canvas.Fill(Shell(x, 7, 6), Colour(Gold, isBright ? Shine : Light));
            canvas.Fill(Shell(x, 7, 4.4), Colour(Gold, Shade));
            canvas.Fill(Shell(x - 1, 4, 3), Colour(Gold, Base));
        }
        return canvas.Image();

        Area Shell(int middle, double wide, double high) =>
            canvas.Mask((x, y) => Pow((x + 0.5 - middle) / wide, 2) + Pow((y + 0.5 - Height) / high, 2) < 1);
    }

    /// <summary>A cushion for things that are too small to stand on a stage. Its middle dips under them.</summary>
    static Picture Cushion()
    {
        var fig = Figure.Standing(72, 32, 28);
        foreach (var side in Sides)
            fig.Part(Tube((side * 27, -6, 2), (side * 31, -3, 2.6)), Gold, glossy: true);
        fig.Part(Ellipse(0, -9, 29, 9, 3), Violet, contact: 1);
        fig.Part(Ellipse(0, -14, 23, 4.6, 2.4), Violet, light: 0.25, seam: Seam.Shade);
        fig.Fill(Arc(0, -9, 28, 7, 15, 165, 0.6, 25), Gold, Base, fig.Surfaces);
        return fig.Image();
    }
}
