namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// A letter on the screen: the envelope's back, the sheet that rises out of it, and the envelope's pocket in front of
/// both.
/// </summary>
sealed class Stationery : ISubjects
{
    const int Width = 312;
    const int BackHeight = 192;
    const int PocketHeight = 122;

    /// <summary>How many pixels the pocket's edge sinks towards the seal.</summary>
    const int PocketDip = 62;

    public void AddTo(Album album)
    {
        album.Add("stationery/envelope", Envelope);
        album.Add("stationery/sheet", Sheet);
        album.Add("stationery/pocket", Pocket);
        album.Add("stationery/seal", Seal);
    }

    static Picture Envelope()
    {
        var canvas = new Canvas(Width, BackHeight);
        canvas.Frame(0, 0, Width, BackHeight, Colour(Wood, Shade), Colour(Wood, Base), [4, 2, 1]);
        canvas.Row(4, 1, Width - 8, Colour(Wood, Light), 2);
        return canvas.Image();
    }

    /// <summary>The letter's sheet, whose sides are torn a little.</summary>
    static Picture Sheet()
    {
        const int width = 286;
        const int height = 380;
        int[] tear = [0, 1, 2, 2, 1, 0];
        var canvas = new Canvas(width, height);
        var paper = canvas.Mask((x, y) => x >= tear[y % tear.Length] && x < width - tear[(y + 3) % tear.Length]);
        canvas.Fill(paper, Colour(Cream, Light));
        canvas.Fill(paper & canvas.Mask((x, y) => !paper[x - 1, y] || !paper[x + 1, y]), Colour(Cream, Base));
        canvas.Row(0, 0, width, Colour(Cream, Shine), 2);
        return canvas.Image();
    }

    /// <summary>The envelope's front: two side flaps, and the lower flap that is folded over them.</summary>
    static Picture Pocket()
    {
        const int flapPeak = PocketDip + 10;
        // how near a column is to the middle, from 0 at the sides to 1
        static double Nearness(int x) => 1 - Abs(x + 0.5 - Width / 2.0) / (Width / 2.0);
        static double Edge(int x) => PocketDip * Nearness(x);
        static double Fold(int x) => PocketHeight - (PocketHeight - flapPeak) * Nearness(x);
        var canvas = new Canvas(Width, PocketHeight);
        var paper = canvas.Mask((x, y) => y >= Edge(x));
        canvas.Fill(paper, Colour(Wood, Light));
        canvas.Fill(paper & canvas.Mask((x, y) => y < Edge(x) + 4), Colour(Wood, Shine));
        // the lower flap's shadow, its lit edge, and the flap
        canvas.Fill(paper & canvas.Mask((x, y) => y >= Fold(x) - 4), Colour(Wood, Base));
        canvas.Fill(paper & canvas.Mask((x, y) => y >= Fold(x)), Colour(Wood, Shine));
        canvas.Fill(paper & canvas.Mask((x, y) => y >= Fold(x) + 2), Colour(Wood, Light));
        canvas.Fill(paper & (~paper).Beside(), Colour(Wood, Shade));
        canvas.Fill(paper & canvas.Mask((x, y) => x is 0 or Width - 1 || y == PocketHeight - 1), Colour(Wood, Shade));
        return canvas.Image();
    }

    /// <summary>The envelope's seal with the writer's mask.</summary>
    static Picture Seal()
    {
        var fig = new Figure(46, 46, origin: (23, 23));
        fig.Part(Ellipse(0, 1, 20, 20), Berry, flat: Shade);
        fig.Part(Ellipse(0, -1, 19, 18.4), Berry, seam: Seam.None);
        fig.Part(Ellipse(0, -1, 14, 13.4), Berry, flat: Shade);
        // the mask with its eye holes and its curled moustache
        fig.Mark(Ellipse(0, -1.4, 10.6, 11, 2.4), Berry, Light);
        foreach (var side in Sides)
        {
            fig.Mark(Ellipse(side * 4.4, -5, 2.6, 2.8), Berry, Line);
            fig.Mark(
                Tube((side * 0.8, 1.4, 1.4), (side * 4.4, 2.8, 1.7), (side * 7.4, 1.4, 1), (side * 8, -0.8, 0.8)),
                Berry,
                Line
            );
        }
        return fig.Image();
    }
}
