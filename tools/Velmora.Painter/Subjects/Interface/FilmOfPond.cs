using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>Pictures for a short film about a cat that fishes in a pond.</summary>
sealed class FilmOfPond : ISubjects
{
    public void AddTo(Album album)
    {
        Add("cat", () => Cat(Face.Open));
        Add("cat-blink", () => Cat(Face.Blink));
        Add("cat-stares", () => Cat(Face.Oh, ear: 1));
        Add("cat-pulls", () => Cat(Face.Hurt, lean: -3, ear: 0.5));
        Add("cat-glad", () => Cat(Face.Joy));
        Add("cat-wet", () => Cat(Face.Hurt, ear: -1));
        Add("rod", () => Rod(bend: 0));
        Add("rod-bent", () => Rod(bend: 9));
        Add("line", Films.Cord);
        Add("plug", Plug);
        Add("hollow", Hollow);
        Add("water", Pond);
        Add("fish", Fish);
        Add("bucket", Bucket);
        Add("splash", Splash);
        Add("jet", Jet);
        Add("cloud", Films.Cloud);

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_pond/{name}", draw);
    }

    static Picture Cat(Face face, double lean = 0, double ear = 0) =>
        Heroes
            .Bare(
                isDog: false,
                View.Side,
                new()
                {
                    Face = face,
                    Lean = lean,
                    Ear = ear,
                    LeftHand = (-5, -3),
                    RightHand = (-3, -3),
                }
            )
            .At(Layers.Middle, Layers.Ground);

    /// <summary>A fishing rod, placed by its lower end.</summary>
    /// <param name="bend">How many pixels the catch pulls the rod's upper half down.</param>
    static Picture Rod(double bend)
    {
        var fig = Standing(56, 56, 50, middle: 6);
        fig.Part(
            Tube((-3, 2, 1.4), (14, -16 + bend * 0.3, 1.2), (28, -28 + bend, 0.9), (38, -33 + bend * 2, 0.7)),
            Wood
        );
        return fig.Image();
    }

    /// <summary>The pond's plug on its chain, placed by the middle of its upper edge.</summary>
    static Picture Plug()
    {
        var fig = Standing(24, 34, 2);
        // the chain's links, then the plug with its neck
        foreach (var y in new[] { 3, 7, 11, 15 })
            fig.Part(Ellipse(0, y, 1.5), Steel, smooth: 0);
        fig.Part(Box(-4, 18, 4, 21, 1), Ink);
        fig.Part(Polygon([(-8, 21), (8, 21), (6, 28), (-6, 28)], 1), Ink, glossy: true, contact: 1);
        return fig.Image();
    }

    /// <summary>The pond without water: its muddy ground, with the hole in which the plug was.</summary>
    static Picture Hollow()
    {
        var fig = Standing(88, 24, 12);
        fig.Part(Ellipse(0, 0, 40, 9), Soil, flat: Shade);
        fig.Fill(Ellipse(0, 1, 5, 1.8), Ink, Line);
        return fig.Image();
    }

    static Picture Pond()
    {
        var fig = Standing(88, 24, 12);
        fig.Part(Ellipse(0, 1, 37, 7), FeltMint, flat: Light);
        foreach (var (x, y, half) in new[] { (-18, -2, 8), (10, 4, 11), (20, -3, 5) })
            fig.Fill(Tube((x - half, y, 0.6), (x + half, y, 0.6)), White);
        return fig.Image();
    }

    static Picture Fish()
    {
        var fig = Standing(36, 28, 14);
        // tail, fin, body, eye
        fig.Part(Polygon([(7, 0), (16, -7), (13, 0), (16, 7)], 1), Ember);
        fig.Part(Polygon([(-4, -5), (4, -11), (6, -4)], 1), Ember);
        fig.Part(Ellipse(-1, 0, 11, 6.8, 2.2), Ember, glossy: true);
        fig.Stamp(-9, -4, [".KK.", "KWKK", "KWKK", "KKKK", ".KK."]);
        return fig.Image();
    }

    static Picture Bucket()
    {
        var fig = Standing(32, 36, 32);
        var staves = fig.Part(Polygon([(-11, -18), (11, -18), (8, 0), (-8, 0)], 1), Wood, smooth: 0);
        fig.Planks(staves, -12, 5);
        // hoop, rim, water
        fig.Part(Box(-10, -9, 10, -7, 0.5), Steel);
        fig.Part(Ellipse(0, -18, 12, 3.4), Wood);
        fig.Fill(Ellipse(0, -18, 9.4, 2), Water, Shine);
        return fig.Image();
    }

    static Picture Splash()
    {
        var fig = Standing(32, 20, 18);
        foreach (var (x, y) in new[] { (-10, -4), (-5, -9), (0, -12), (5, -9), (10, -4) })
            fig.Part(Tube((x * 0.8, y + 3, 1), (x, y, 1.6)), Water, light: 0.3);
        return fig.Image();
    }

    /// <summary>A jet of water from a mouth at the picture's left end.</summary>
    static Picture Jet()
    {
        var fig = Standing(28, 16, 12, middle: 2);
        fig.Part(Tube((0, -2, 1), (8, -6, 1.4), (16, -5, 1.8), (22, 0, 2.2)), FeltMint, flat: Light);
        return fig.Image();
    }
}
