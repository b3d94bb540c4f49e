using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The town's decorations at Halloween.</summary>
sealed class Halloween : ISubjects
{
    static readonly string[] wingsUp =
    [
        "KK...........KK",
        "KkKK..K.K..KKkK",
        ".KkkKKkKkKKkkK.",
        ".KkkkkkkkkkkkK.",
        "..KkkkYkYkkkK..",
        "...KkKkkkKkK...",
        "....K.KkK.K....",
        ".......K.......",
    ];

    static readonly string[] wingsDown =
    [
        "......K.K......",
        ".....KkKkK.....",
        "..KKKkkkkkKKK..",
        ".KkkkkYkYkkkkK.",
        "KkkkKkkkkkKkkkK",
        "KkKK.KkkkK.KKkK",
        "KK....KkK....KK",
        ".......K.......",
    ];

    public void AddTo(Album album)
    {
        album.Add("pumpkin/small", () => Pumpkin(9));
        album.Add("pumpkin/large", () => Pumpkin(12));
        album.Add("ghost/ghost", Ghost);
        album.Add("bat/up", () => Air.Bits(wingsUp).At(7.5, 4));
        album.Add("bat/down", () => Air.Bits(wingsDown).At(7.5, 4));
        album.Add("bare_tree/bare_tree", BareTree);
    }

    /// <summary>A pumpkin with a light inside.</summary>
    static Picture Pumpkin(double radius)
    {
        var fig = Standing((int)(radius * 2.8) + 4, (int)(radius * 2.4) + 6, (int)(radius * 2.4) + 5, down: -radius);
        var pumpkin = fig.Part(
            Union(
                Ellipse(-radius * 0.45, 0, radius * 0.8, radius * 0.92),
                Ellipse(radius * 0.45, 0, radius * 0.8, radius * 0.92),
                Ellipse(0, 0, radius * 0.7, radius)
            ),
            Ember
        );
        fig.Shade(pumpkin & fig.Mask((x, y) => Abs(Abs(x) - radius * 0.42) < 0.55 && y < radius * 0.7), Shade);
        // stalk, eyes, mouth
        fig.Part(Tube((0, -radius * 0.9, 1.8), (2.5, -radius * 1.35, 1.2)), Leaf);
        foreach (var side in Sides)
            fig.Fill(
                Polygon([(side * 1.6, 0), (side * radius * 0.62, 0), (side * radius * 0.42, -radius * 0.42)]),
                Gold,
                Light
            );
        fig.Fill(
            Polygon([
                (-radius * 0.7, radius * 0.2),
                (radius * 0.7, radius * 0.2),
                (radius * 0.3, radius * 0.62),
                (0, radius * 0.4),
                (-radius * 0.3, radius * 0.62),
            ]),
            Gold,
            Light
        );
        return fig.Image();
    }

    /// <summary>A person dressed as a ghost under a sheet.</summary>
    static Picture Ghost()
    {
        var fig = Standing(30, 34, 28);
        (double X, double Y)[] hem = [(11, 0), (7.5, -2.5), (4, 1), (0, -2), (-4, 1), (-7.5, -2.5), (-11, 0)];
        fig.Part(Union(Ellipse(0, -15, 10), Polygon([(-10, -15), (10, -15), .. hem], 3)), Cream, light: 0.1);
        // eyes, mouth, cheeks
        fig.Stamp(-6, -16, [".KK...KK.", "KWK..KWK.", "KKK..KKK.", ".K....K.."]);
        fig.Stamp(-2, -10, ["KK", "KK"]);
        fig.Stamp(-7, -11, ["p........p"]);
        return fig.Image();
    }

    static Picture BareTree()
    {
        var fig = Standing(70, 84, 80, middle: 35);
        // trunk, branches, roots
        fig.Part(Tube((-1, -2, 7), (0, -20, 5), (-3, -42, 3.6), (-12, -60, 2), (-10, -72, 1.2)), Plum);
        foreach (
            var branch in new (double, double, double)[][]
            {
                [(-1, -34, 3.2), (14, -50, 2.2), (16, -66, 1.3), (24, -72, 0.9)],
                [(9, -45, 2), (24, -52, 1.2), (29, -60, 0.8)],
                [(-3, -44, 2.6), (-20, -52, 1.8), (-27, -64, 1)],
                [(-16, -51, 1.5), (-28, -49, 0.9)],
            }
        )
            fig.Part(Tube(branch), Plum, seam: Seam.Shade);
        fig.Part(Union(Tube((-4, -4, 4), (-12, -1, 2)), Tube((4, -4, 4), (12, -1, 2))), Plum, seam: Seam.Shade);
        return fig.Image();
    }
}
