namespace Velmora.Painter.Subjects.Places;

/// <summary>A harmless slime that sleeps on the temple's wall, dressed for the season.</summary>
sealed class TempleSleepers : ISubjects
{
    static readonly (string Season, Ramp Jelly, Action<Figure, double> Wear)[] all =
    [
        ("plain", Meadow, Sprout),
        ("blossom", Meadow, Blossom),
        ("rain", Gold, LeafHat),
        ("harvest", Violet, StrawHat),
        ("autumn", Water, AcornCup),
        ("christmas", Sky, Nightcap),
        ("evening", Petal, Stars),
    ];

    public void AddTo(Album album)
    {
        foreach (var (season, jelly, wear) in all)
        foreach (var breath in Enumerable.Range(0, 2))
            album.Add($"temple_sleeper/{season}{(breath > 0 ? "-2" : "")}", () => Asleep(jelly, wear, breath));
    }

    static Picture Asleep(Ramp jelly, Action<Figure, double> wear, int breath)
    {
        var fig = Standing(48, 48, 45);
        var high = 20.0 - breath;
        Slimes.Jelly(fig, 15.6 + breath * 0.4, high, 16.8 + breath * 0.4, jelly);
        // closed eyes and a small mouth
        foreach (var eye in new[] { -9, 3 })
            fig.Stamp(eye, -high * 0.5, ["K...K", ".KKK."]);
        fig.Stamp(-2, -high * 0.5 + 3, ["KK", "KK"]);
        wear(fig, -high);
        return fig.Image();
    }

    static void Sprout(Figure fig, double top)
    {
        fig.Part(Tube((0, top - 3, 1), (0, top + 1, 1.3)), Leaf);
        fig.Part(Union(Ellipse(-4, top - 4, 3.4, 2, turn: 25), Ellipse(5, top - 4.6, 4.4, 2.3, turn: -24)), Leaf);
    }

    static void Blossom(Figure fig, double top)
    {
        for (var i = 0; i < 5; i++)
        {
            var (x, y) = OnEllipse(5, top + 1, 4, 3.6, i * 72 - 90);
            fig.Part(Ellipse(x, y, 2.8), Petal, light: 0.3, seam: Seam.Shade);
        }
        fig.Fill(Ellipse(5, top + 1, 1.6), Gold, Base);
    }

    static void LeafHat(Figure fig, double top)
    {
        // a leaf with its rib and stalk
        fig.Part(Within(Ellipse(0, top + 5, 17, 10), Above(top + 5)), Pine, light: 0.2);
        fig.Mark(Tube((0, top - 4, 0.7), (1, top + 4, 0.7)), Pine, Shine);
        fig.Part(Tube((0, top - 5, 1), (3, top - 9, 1)), Pine);
    }

    static void StrawHat(Figure fig, double top)
    {
        // brim, crown, ribbon
        fig.Part(Ellipse(0, top + 3, 17, 4), Straw);
        fig.Part(Within(Ellipse(0, top + 2, 9, 9), Above(top + 3)), Straw, light: 0.1);
        fig.Mark(Box(-10, top, 10, top + 2), Berry, Base);
    }

    static void AcornCup(Figure fig, double top)
    {
        // the stalk, the cup and its scales
        fig.Part(Tube((1, top - 5, 1.4), (3, top - 9, 1.4)), Wood);
        fig.Part(Within(Ellipse(0, top + 4, 14, 10), Above(top + 4)), Wood);
        foreach (var x in new[] { -8, -3, 2, 7 })
            fig.Mark(Ellipse(x, top + 1 - (x is -3 or 2 ? 3 : 0), 1.4, 1), Wood, Shade);
    }

    static void Nightcap(Figure fig, double top)
    {
        // the cap, its bobble and its fur rim
        fig.Part(
            Polygon([(-11, top + 4), (11, top + 4), (9, top - 3), (17, top + 3), (6, top - 9), (-5, top - 6)], 3),
            Berry
        );
        fig.Part(Ellipse(17, top + 4, 3.2), Cream, light: 0.3);
        fig.Part(Tube((-11, top + 4, 2.6), (0, top + 2.6, 2.6), (11, top + 4, 2.6)), Cream, light: 0.3);
    }

    static void Stars(Figure fig, double top)
    {
        foreach (var (x, y) in new[] { (-8, 4), (0, 0), (8, 4) })
            fig.Stamp(x - 2, top + y - 3, ["..Y..", ".YYY.", "YYWYY", ".YYY.", "..Y.."]);
    }
}
