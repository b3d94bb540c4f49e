namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// What short silent films have in common: the colours of old paper, and things that appear in several of them. Each
/// film is a sheet, whose clips are its characters' movements.
/// </summary>
sealed class Films : ISubjects
{
    /// <summary>The paper's colours from dark to light. A colour is replaced by its brightness.</summary>
    static readonly Rgba[] paper =
    [
        Colour(Path, Line),
        Colour(Path, Line),
        Colour(Path, Shade),
        Colour(Cream, Shade),
        Colour(Path, Base),
        Colour(Path, Light),
        Colour(Cream, Base),
        Colour(Cream, Shine),
    ];

    public void AddTo(Album album)
    {
        album.Add("film/clock", () => Ring(Path, Line));
        album.Add("film/clock-empty", () => Ring(Cream, Shade));
    }

    /// <summary>Adds a picture as it looks in a film: in the colours of old paper, without shadows.</summary>
    public static void AddOld(Album album, string name, Func<Picture> draw) => album.Add(name, () => Old(draw()));

    static Picture Old(Picture picture) =>
        new(
            picture.Width,
            picture.Height,
            (x, y) =>
                picture[x, y] is { A: 255 } pixel
                    ? paper[
                        Min(
                            paper.Length - 1,
                            (int)((0.3 * pixel.R + 0.59 * pixel.G + 0.11 * pixel.B) / 256 * paper.Length)
                        )
                    ]
                    : Rgba.Clear
        )
        {
            Pivot = picture.Pivot,
        };

    /// <summary>The ring that shows how much of the film is still to come.</summary>
    static Picture Ring(Ramp ramp, int step) =>
        new(34, 34, (x, y) => Hypot(x - 16.5, y - 16.5) is > 10.5 and < 16 ? Colour(ramp, step) : Rgba.Clear);

    public static Picture Cloud()
    {
        var fig = Standing(64, 28, 24);
        fig.Part(Union(Ellipse(-14, -6, 11, 6), Ellipse(-2, -10, 12, 9), Ellipse(12, -6, 13, 6)), Cream, light: 0.2);
        return fig.Image();
    }

    /// <summary>A puff of dust or smoke.</summary>
    public static Picture Puff() => Places.Dust.Cloud(Path, 0.7).At(4, 8);

    public static Picture Gust()
    {
        var fig = Standing(40, 24, 12);
        foreach (var (x, y, half) in new[] { (-4, -6, 9), (3, 0, 13), (-2, 6, 8) })
            fig.Fill(Tube((x - half, y, 0.8), (x, y - 1, 1.1), (x + half, y, 0.8)), Path, Line);
        return fig.Image();
    }

    /// <summary>A string that begins at the picture's left end; the clips stretch it.</summary>
    public static Picture Cord()
    {
        var fig = Standing(42, 3, 1, middle: 1);
        fig.Fill(Box(0, -0.6, 40, 0.6, 0), Ink, Line);
        return fig.Image();
    }

    public static Picture Plank()
    {
        var fig = Standing(150, 12, 8);
        var plank = fig.Part(Box(-70, -7, 70, 0, 1), Wood, smooth: 0);
        fig.Planks(plank, -7, 4, horizontal: true);
        return fig.Image();
    }
}
