using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>Pictures for a short film about a kite that flies its owner.</summary>
sealed class FilmOfKite : ISubjects
{
    public void AddTo(Album album)
    {
        var hedgehog = new Hedgehog();
        var magpie = new Magpie();
        Add("hedgehog", () => Holding(hedgehog, Face.Open));
        Add("hedgehog-blink", () => Holding(hedgehog, Face.Blink));
        Add("hedgehog-glad", () => Holding(hedgehog, Face.Joy));
        Add("hedgehog-flies", () => Flying(hedgehog, Face.Hurt));
        Add("hedgehog-enjoys", () => Flying(hedgehog, Face.Joy));
        Add("magpie", () => Flying(magpie, Face.Open));
        Add("magpie-blink", () => Flying(magpie, Face.Blink));
        Add("kite", () => Kite([".KK.", "KWKK", "KWKK", "KKKK", ".KK."], isStanding: false));
        Add("kite-stands", () => Kite([".KK.", "KWKK", "KWKK", "KKKK", ".KK."], isStanding: true));
        Add("kite-blink", () => Kite(["....", "....", "K..K", ".KK."], isStanding: true));
        Add("kite-glad", () => Kite(["....", ".KK.", "K..K", "K..K"], isStanding: true));
        Add("line", Films.Cord);
        Add("gust", Films.Gust);
        Add("cloud", Films.Cloud);

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_kite/{name}", draw);
    }

    /// <summary>A townsperson who holds the string in the hand on the left of the picture.</summary>
    static Picture Holding(Townsperson person, Face face) =>
        Neighbours.Stand(person, new() { Face = face, LeftHand = (-10, -9) });

    /// <summary>A townsperson who hangs on the string with the same hand, feet in the air.</summary>
    static Picture Flying(Townsperson person, Face face) =>
        Neighbours
            .Stand(
                person,
                new()
                {
                    Face = face,
                    Ear = 1,
                    Tail = 1,
                    LeftHand = (-10, -9),
                    RightHand = (6, -6),
                    LeftFoot = (1, -1),
                    RightFoot = (5, -2),
                }
            )
            .At(21, 30);

    /// <summary>The kite, which has a face; its tail hangs down, or carries it.</summary>
    static Picture Kite(string[] eye, bool isStanding)
    {
        var fig = Standing(48, 68, 48);
        (double X, double Y, double Radius)[] tail = isStanding
            ? [(0, -6, 1), (3, -2, 1), (9, -1, 1), (14, -4, 1)]
            : [(0, -4, 1), (4, 3, 1), (-2, 9, 1), (3, 15, 1)];
        fig.Part(Tube(tail), Wood);
        foreach (var (x, y, _) in tail[1..])
            fig.Part(Union(Ellipse(x - 2.4, y, 2.4, 1.8), Ellipse(x + 2.4, y, 2.4, 1.8)), Berry);
        var cloth = fig.Part(Polygon([(0, -46), (17, -28), (0, -4), (-17, -28)], 1.5), Straw, flat: Light);
        fig.Tint(cloth & fig.Mask((x, y) => x > 0 ^ y > -28), Chestnut);
        fig.Part(Ellipse(0, -26, 10.4, 8.6, 2.3), Cream, flat: Light);
        fig.Stamp(-6, -31, eye);
        fig.Stamp(2, -31, eye);
        fig.Stamp(-3, -24, ["K....K", ".KKKK."]);
        return fig.Image();
    }
}
