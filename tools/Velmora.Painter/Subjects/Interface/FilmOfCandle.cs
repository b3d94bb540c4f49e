using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>Pictures for a short film about a birthday cake whose candle can't be blown out.</summary>
sealed class FilmOfCandle : ISubjects
{
    public void AddTo(Album album)
    {
        Add("dog", () => Dog(new()));
        Add("dog-blink", () => Dog(new() { Face = Face.Blink }));
        Add("dog-hops", () => Dog(Hop.Of(View.Side, 2) with { Face = Face.Joy }));
        Add("dog-stares", () => Dog(new() { Face = Face.Oh, Ear = 1 }));
        Add("dog-breathes", () => Dog(new() { Face = Face.Blink, Lean = -2 }, cheek: 6));
        Add("dog-blows", () => Dog(new() { Face = Face.Hurt, Lean = 3 }, cheek: 4));
        Add("dog-sticky", () => Sticky(Face.Open));
        Add("dog-sticky-blink", () => Sticky(Face.Blink));
        Add("dog-sticky-glad", () => Sticky(Face.Joy));
        Add("rat", () => album["rat/rest"]);
        Add("rat-blink", () => album["rat/blink"]);
        Add("rat-windy", () => Neighbours.Stand(new Rat(), new() { Face = Face.Hurt, Ear = -2 }));
        Add("rat-glad", () => Neighbours.Stand(new Rat(), new() { Face = Face.Joy, Ear = 1 }));
        Add("cake", Cake);
        Add("candle", Candle);
        Add("flame", Flame);
        Add("smoke", Films.Puff);
        Add("gust", Films.Gust);
        Add("cloud", Films.Cloud);

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_candle/{name}", draw);
    }

    /// <param name="cheek">How far the cheeks are filled with air.</param>
    static Picture Dog(Pose pose, double cheek = 0)
    {
        var fig = new Figure { Dx = Layers.Middle - pose.Lean };
        if (cheek > 0)
        {
            // The cheek swells towards the candle, and the mouth lies in front of it.
            fig.Part(Ellipse(-9, 27, cheek + 1, cheek), Cream, light: 0.2);
            fig.Stamp(-11 - cheek, 26, ["KK", "KK"]);
        }
        return Picture.Layered(Heroes.Bare(isDog: true, View.Side, pose), fig.Image());
    }

    /// <summary>The dog with cream and a cherry on his head.</summary>
    static Picture Sticky(Face face)
    {
        var fig = new Figure(80, 64, origin: (40, 8));
        // cream runs down both sides, and a cherry lies on top
        fig.Part(
            Union(Ellipse(0, 7, 9, 3.6), Tube((-6, 8, 2), (-6.6, 12, 1.8)), Tube((4, 8, 2), (4.4, 14, 1.8))),
            Cream,
            light: 0.3,
            contact: 1
        );
        fig.Part(Ellipse(0, 2, 3.2), Berry, glossy: true, contact: 1);
        var dog = Heroes.Bare(isDog: true, View.Front, new() { Face = face });
        return Picture.Layered(dog.Crop(0, -8, 80, 56), fig.Image()).At(40, 55);
    }

    static Picture Cake()
    {
        var fig = Standing(72, 48, 44);
        fig.Part(Ellipse(0, -1, 29, 2.6), Steel);
        // two tiers, with icing that has run down
        foreach (var (half, foot, top) in new[] { (24, -2, -17), (17, -17, -31) })
        {
            fig.Part(Box(-half, top, half, foot, 2), Wood, flat: Base);
            Shape icing = Box(-half - 1, top - 1, half + 1, top + 4, 2);
            for (var x = -half + 3; x < half; x += 7)
                icing = Union(icing, Tube((x, top + 3, 2.6), (x, top + 5 + Mod(x, 3) * 1.5, 2.4)));
            fig.Part(icing, Cream, light: 0.3, contact: 1);
        }
        // cherries
        foreach (var x in new[] { -21, 21 })
            fig.Part(Ellipse(x, -20, 2.6), Berry, glossy: true);
        foreach (var x in new[] { -12, 12 })
            fig.Part(Ellipse(x, -34, 2.6), Berry, glossy: true);
        return fig.Image();
    }

    static Picture Candle()
    {
        var fig = Standing(16, 16, 14);
        fig.Part(Box(-2, -8, 2, 0, 1), Path);
        return fig.Image();
    }

    static Picture Flame()
    {
        var fig = Standing(16, 16, 14);
        fig.Part(Tube((0, -3, 3.4), (0.6, -9, 0.8)), Ember, outline: Ember, flat: Base);
        fig.Fill(Tube((0, -2.4, 1.9), (0.2, -5.4, 0.6)), White);
        return fig.Image();
    }
}
