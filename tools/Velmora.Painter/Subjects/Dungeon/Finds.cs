using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>The rewards of a dungeon run: keys, and orbs that wake a relic.</summary>
sealed class Finds : ISubjects
{
    /// <summary>Height of the key's middle above the floor, because keys hover.</summary>
    const int KeyUp = 16;
    const int OrbUp = 15;

    public void AddTo(Album album)
    {
        album.Add("dungeon_key/dungeon_key", Key);
        foreach (var find in new[] { "dungeon_key", "relic_orb" })
        {
            album.Add($"{find}/glint", () => Air.Bits(".Y.", "YWY", ".Y."));
            album.Add($"{find}/glint-large", () => Air.Bits("..Y..", "..W..", "YWWWY", "..W..", "..Y.."));
        }
        foreach (var turn in Enumerable.Range(0, 4))
            album.Add($"relic_orb/turn-{turn + 1}", () => Orb(turn));
        album.Add("relic_orb/orb", () => Orb(-1));
        foreach (var (name, radius, step) in new[] { ("glow", 15.0, Base), ("glow-large", 21, Shade) })
            album.Add(
                $"relic_orb/{name}",
                () =>
                {
                    var fig = new Figure(44, 44, origin: (22, 22));
                    fig.Fill(Ellipse(0, 0, radius), Water, step);
                    return fig.Image().At(22, 22 + OrbUp);
                }
            );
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

    /// <summary>
    /// An orb with rays. From picture to picture, the rays turn by half the angle between two of them.
    /// </summary>
    static Picture Orb(int turn)
    {
        var fig = new Figure(36, 36, origin: (18, 18));
        if (turn >= 0)
            for (var ray = 0; ray < 8; ray++)
            {
                var (angle, isShort) = (ray * 45 + turn * 11.25, ray % 2 == 1);
                fig.Stroke(
                    [
                        OnEllipse(0, 0, isShort ? 12.5 : 11.5, isShort ? 12.5 : 11.5, angle),
                        OnEllipse(0, 0, isShort ? 14 : 15.6, isShort ? 14 : 15.6, angle),
                    ],
                    Gold,
                    Light,
                    0.8
                );
            }
        fig.Part(Ellipse(0, 0, 9), Water, glossy: true);
        fig.Fill(Ellipse(1, 2, 5.4, 5), Violet, Base);
        fig.Fill(Ellipse(2, 3, 3, 2.6), Violet, Light);
        fig.Stamp(-2, -1, ["g.g.", ".gg.", "gggg", ".gg."], new() { ['g'] = (Gold, Light) });
        fig.Stamp(-6, -6, [".WWW", "WWW.", "WW.."]);
        fig.Stamp(3, 5, ["WW"], new() { ['W'] = (Water, Shine) });
        return fig.Image().At(18, 18 + OrbUp);
    }
}
