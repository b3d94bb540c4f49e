using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Short silent films with the game's own characters, in the colours of old paper. Each sheet is a film; its clips are
/// the characters' movements.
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

        AddHeroes("film_biscuit");
        Add("film_biscuit/slime", () => album["blue_slime/rest"]);
        Add("film_biscuit/slime-squash", () => album["blue_slime/squash"]);
        Add("film_biscuit/slime-stretch", () => album["blue_slime/stretch"]);
        Add("film_biscuit/biscuit", Biscuit);
        Add("film_biscuit/crumbs", Crumbs);
        Add("film_biscuit/stump", () => album["stump/stump"]);

        Add("film_hat/magpie", () => album["magpie/rest"]);
        Add("film_hat/magpie-blink", () => album["magpie/blink"]);
        Add("film_hat/mirror", Mirror);
        foreach (var (number, height) in new[] { 10, 18, 28, 40 }.Index())
            Add($"film_hat/hat-{number + 1}", () => Hat(height));
        Add("film_hat/mole", () => album["mole/rise"]);
        Add("film_hat/mole-blink", () => album["mole/blink"]);

        Add("film_plank/beaver", () => album["beaver/rest"]);
        Add("film_plank/raccoon", () => album["raccoon/rest"]);
        Add("film_plank/sheep", () => album["sheep/rest"]);
        Add("film_plank/villain", () => album["villain/villain"]);
        Add("film_plank/villain-step", () => album["villain/idle"]);
        Add("film_plank/villain-hit", () => album["villain/shrink"]);
        Add("film_plank/plank", Plank);
        Add("film_plank/star", () => album["villain/star"]);

        foreach (var film in new[] { "film_biscuit", "film_hat", "film_plank" })
            Add($"{film}/cloud", Cloud);

        void Add(string name, Func<Picture> draw) => AddOld(album, name, draw);

        void AddHeroes(string film)
        {
            foreach (var hero in new[] { "dog", "cat" })
            foreach (
                var (name, pose) in new[] { ("", ""), ("-blink", "-blink"), ("-reach", "-hop-3"), ("-hurt", "-hurt") }
            )
                Add(
                    $"{film}/{hero}{name}",
                    () =>
                    {
                        var body = album[$"{hero}_body/side{(pose == "-hurt" ? "" : pose)}"];
                        var head = album[$"{hero}_head/side{pose}"];
                        return Picture.Layered(body, head).At(Layers.Middle, Layers.Ground);
                    }
                );
        }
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

    static Picture Biscuit()
    {
        var fig = Standing(24, 24, 20);
        fig.Part(Ellipse(0, -7, 7.5), Straw, glossy: true);
        foreach (var (x, y) in new[] { (-3, -10), (2, -8), (-2, -4), (4, -4) })
            fig.Mark(Ellipse(x, y, 1.3), Wood, Line);
        return fig.Image();
    }

    static Picture Crumbs()
    {
        var fig = Standing(30, 14, 10);
        foreach (var (x, radius) in new[] { (-9, 2.4), (0, 3), (9, 2.2) })
            fig.Part(Ellipse(x, -3, radius), Straw, glossy: true);
        return fig.Image();
    }

    static Picture Mirror()
    {
        var fig = Standing(56, 84, 80);
        fig.Part(Tube((-12, 0, 2), (-12, -30, 2)), Wood);
        fig.Part(Tube((12, 0, 2), (12, -30, 2)), Wood);
        fig.Part(Ellipse(0, -42, 18, 32), Wood, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -42, 14, 28), Steel, flat: Light);
        fig.Fill(Polygon([(-8, -36), (2, -62), (6, -60), (-4, -32)]), Steel, Shine);
        return fig.Image();
    }

    /// <summary>A hat, placed by its brim.</summary>
    static Picture Hat(int height)
    {
        var fig = Standing(40, 56, 50);
        fig.Part(Box(-9, -height - 2, 9, -1, 1.6), Ink, glossy: true);
        fig.Fill(Box(-9, -6, 9, -3), Cream, Base);
        fig.Part(Ellipse(0, -1, 15, 3), Ink, glossy: true, contact: 1);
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
