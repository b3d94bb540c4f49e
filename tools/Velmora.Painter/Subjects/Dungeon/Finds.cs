using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>The rewards of a dungeon run: keys, and orbs that wake a relic.</summary>
sealed class Finds : ISubjects
{
    /// <summary>Height of the key's middle above the floor, because keys hover.</summary>
    const int KeyUp = 16;

    /// <summary>Height of the orb's middle above the floor.</summary>
    const int OrbUp = 15;

    const int Rays = 8;

    /// <summary>
    /// Degrees by which the rays turn from picture to picture: half the angle between two. After four pictures a long
    /// ray stands where the last long one has been.
    /// </summary>
    const double TurnOfRays = 22.5;

    public void AddTo(Album album)
    {
        album.Add("dungeon_key/dungeon_key", Key);
        album.AddGlints("dungeon_key", isBright: true);
        album.AddGlints("relic_orb", isBright: true);
        foreach (var turn in Enumerable.Range(0, 4))
            album.Add($"relic_orb/turn-{turn + 1}", () => Orb(turn));
        album.Add("relic_orb/orb", () => Orb(turn: null));
        foreach (var (name, radius, step) in new[] { ("glow", 15.0, Base), ("glow-large", 21, Shade) })
            album.Add($"relic_orb/{name}", () => Glow(radius, step));
    }

    static Picture Key()
    {
        var fig = new Figure(30, 30);
        fig.Part(Tube((14, 13, 2.2), (24, 23, 2.2)), Gold, glossy: true);
        fig.Part(Tube((20, 19, 1.6), (23, 16, 1.6)), Gold, glossy: true);
        fig.Part(Tube((23, 22, 1.6), (26, 19, 1.6)), Gold, glossy: true);
        fig.Part(Without(Ellipse(10, 9, 7.4), Ellipse(10, 9, 3)), Gold, glossy: true);
        fig.Stamp(6, 4, ["WW", "W."]);
        return fig.Image().At(15, 15 + KeyUp);
    }

    /// <summary>An orb that wakes a relic, a tiny crown shining in it.</summary>
    /// <param name="turn">Number of the picture in which its rays turn; without one it has no rays.</param>
    static Picture Orb(int? turn)
    {
        var fig = new Figure(36, 36, origin: (18, 18));
        if (turn is { } number)
            PaintRays(fig, number * TurnOfRays);
        fig.Part(Ellipse(0, 0, 9), Water, glossy: true);
        fig.Fill(Ellipse(1, 2, 5.4, 5), Violet, Base);
        fig.Fill(Ellipse(2, 3, 3, 2.6), Violet, Light);
        fig.Stamp(-2, -1, ["g.g.", ".gg.", "gggg", ".gg."], new() { ['g'] = (Gold, Light) });
        fig.Stamp(-6, -6, [".WWW", "WWW.", "WW.."]);
        fig.Stamp(3, 5, ["WW"], new() { ['W'] = (Water, Shine) });
        return fig.Image().At(18, 18 + OrbUp);
    }

    static Picture Glow(double radius, int step)
    {
        var fig = new Figure(44, 44, origin: (22, 22));
        fig.Fill(Ellipse(0, 0, radius), Water, step);
        return fig.Image().At(22, 22 + OrbUp);
    }

    /// <summary>Paints long and short rays by turns.</summary>
    static void PaintRays(Figure fig, double turned)
    {
        for (var ray = 0; ray < Rays; ray++)
        {
            var angle = turned + ray * 360.0 / Rays;
            var (inner, outer) = ray % 2 == 0 ? (11.5, 15.6) : (12.5, 14);
            fig.Stroke([OnEllipse(0, 0, inner, inner, angle), OnEllipse(0, 0, outer, outer, angle)], Gold, Light, 0.8);
        }
    }
}
