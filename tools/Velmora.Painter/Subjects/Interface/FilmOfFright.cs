using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>Pictures for a short film in which the villain and a very small slime try to frighten others.</summary>
sealed class FilmOfFright : ISubjects
{
    public void AddTo(Album album)
    {
        Add("hare", () => album["hare/rest"]);
        Add("hare-blink", () => album["hare/blink"]);
        Add("hare-windy", () => Neighbours.Stand(new Hare(), new() { Face = Face.Blink, Ear = -3 }));
        Add("hare-glad", () => Neighbours.Stand(new Hare(), new() { Face = Face.Joy, Ear = 1 }));
        Add("villain", () => album["villain/villain"]);
        Add("villain-step", () => album["villain/idle"]);
        Add("villain-laughs", () => album["villain/laugh-1"]);
        Add("villain-looms", () => Picture.Layered(Wings(), album["villain/villain"], Jaws()).At(40, 62.5));
        Add("villain-startled", () => album["villain/startled"]);
        Add("villain-leaps", Villain.Barefoot);
        Add("slipper", Slipper);
        Add("mite", () => Mite(["KWK", "KKK", "KKK"], [".K..K.", "..KK.."]));
        Add("mite-shouts", () => Mite(["K..", ".KK", "K.."], [".KKKK.", "KKKKKK", "KKKKKK", ".KKKK."]));
        Add("mite-glad", () => Mite([".K.", "K.K"], ["KKKKKK", ".KKKK."]));
        Add("shout", Shout);
        Add("cloud", Films.Cloud);

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_fright/{name}", draw);
    }

    /// <summary>The villain's cloak, spread like a bat's wings.</summary>
    static Picture Wings()
    {
        var fig = new Figure(80, 72, origin: (40, 63));
        foreach (var side in Sides)
        {
            (double X, double Y)[] rim =
            [
                (4, -26),
                (20, -34),
                (33, -50),
                (36, -30),
                (35, -14),
                (29, -19),
                (25, -8),
                (19, -13),
                (14, -3),
                (4, -6),
            ];
            fig.Part(Polygon([.. rim.Select(point => (side * point.X, point.Y))], 2), Stage);
            // the folds of the cloak, from the shoulder to the rim
            foreach (var (x, y) in new[] { (29, -19), (19, -13) })
                fig.Mark(Tube((side * 31, -44, 0.6), (side * x, y, 0.6)), Stage, Line);
            // claws at the tips of the wings
            foreach (var (x, y) in new[] { (29, -55), (33, -57), (37, -54) })
                fig.Part(Tube((side * 33, -50, 1.4), (side * x, y, 1)), Cream);
            fig.Part(Ellipse(side * 33, -50, 3.4, 3), Cream);
        }
        return fig.Image();
    }

    static Picture Jaws()
    {
        var fig = new Figure(80, 72, origin: (40, 63));
        fig.Stamp(-5, -22, [".KKKKKKKK.", "KKWKKKKWKK", "KKKKKKKKKK", ".KKrrrrKK.", "..KKKKKK.."]);
        return fig.Image();
    }

    /// <summary>Lines for a loud shout, to the right of the mouth.</summary>
    public static Picture Shout()
    {
        var fig = Standing(40, 40, 20, middle: 4);
        foreach (var angle in new[] { -32, 0, 32 })
        {
            var (x, y) = (Cos(Radians(angle)), Sin(Radians(angle)));
            fig.Fill(Tube((14 * x, 14 * y, 1), (24 * x, 24 * y, 1.4)), Ink, Line);
        }
        return fig.Image();
    }

    static Picture Slipper()
    {
        var fig = Standing(16, 16, 14);
        fig.Dy = -47;
        Villain.PaintSlipper(fig, 0);
        return fig.Image();
    }

    static Picture Mite(string[] eye, string[] mouth)
    {
        var fig = Standing(32, 32, 30);
        // a sprout on its head, then the slime with a face as large as itself
        fig.Part(Tube((0, -14, 1), (0.6, -18, 1)), Leaf);
        fig.Part(Ellipse(3.6, -19, 3, 1.6, turn: -20), Leaf);
        fig.Part(Union(Ellipse(0, -6, 9, 6, 2.3), Ellipse(0, -9, 6.6, 6)), Sky, glossy: true);
        fig.Stamp(-6, -11, eye);
        fig.Stamp(3, -11, eye, flip: true);
        fig.Stamp(-3, -6, mouth);
        return fig.Image();
    }
}
