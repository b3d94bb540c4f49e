using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Fair;

/// <summary>The fair's ground: the Forest's meadow at dusk, with confetti and the light of lamps on it.</summary>
sealed class FairMeadow : ISubjects
{
    const int Kinds = 4;

    /// <summary>Tufts of grass, some with flowers. Their blades are dark, and a few catch the light.</summary>
    static readonly string[][] tufts =
    [
        ["...l...", "l..l..l", ".l.d.d.", ".dddd.d", "..ddd.."],
        ["..l..", "l.l.d", "dddd.", ".ddd."],
        [".l..l", "d.dd.", ".ddd."],
        ["l..d", ".dd."],
        ["d.l", ".d."],
        ["p....", ".d.p.", ".d.d.", "..dd."],
    ];

    static readonly Inks grass = new()
    {
        ['d'] = (Leaf, Line),
        ['l'] = (Pine, Base),
        ['p'] = (Plum, Light),
    };

    public void AddTo(Album album)
    {
        album.Add("fair_ground/grass", Grass);
        album.Add("fair_ground/path", () => Dusk.Falls(Edges.Set(DugGround.Sand)));
        album.Add("fair_ground/lamplight", () => Lamplight(112, 48));
        album.Add("fair_ground/lamplight-wide", () => Lamplight(216, 72));
        foreach (var kind in Enumerable.Range(0, Kinds))
        {
            album.Add($"fair_ground/patch-{kind}", () => Dusk.Falls(album[$"ground/sunny-{kind}"]));
            album.Add($"fair_ground/confetti-{kind}", () => Confetti(kind));
        }
    }

    /// <summary>The grass around the arena. The picture repeats in both directions.</summary>
    static Picture Grass()
    {
        const int side = 256;
        const int cell = Edges.Tile;
        var fig = new Figure(side, side);
        var dice = new Dice(4);
        fig.Fill(Box(0, 0, side, side), Pine, Shade);
        for (var y = 0; y < side; y += cell)
        for (var x = 0; x < side; x += cell)
        for (var count = dice.Whole(0, 3); count > 0; count--)
            fig.Stamp(x + dice.Whole(2, cell - 8), y + dice.Whole(2, cell - 6), dice.Pick(tufts), grass);
        return fig.Image();
    }

    /// <summary>A handful of confetti that somebody has thrown.</summary>
    static Picture Confetti(int kind)
    {
        Tone[] papers = [(Petal, Base), (Gold, Shade), (Ramp.Water, Base), (Violet, Light), (Berry, Base)];
        string[][] chips =
        [
            ["**"],
            ["*", "*"],
            ["**", ".*"],
        ];
        var fig = new Figure(56, 30);
        var dice = new Dice(kind + 21);
        for (var i = 0; i < 13; i++)
        {
            // Most of it lies near the middle.
            var (x, y) = (dice.Whole(0, 27) + dice.Whole(0, 26), dice.Whole(0, 14) + dice.Whole(0, 13));
            fig.Stamp(x, y, dice.Pick(chips), new() { ['*'] = papers[i % papers.Length] });
        }
        return fig.Image();
    }

    /// <summary>Light of lamps on the ground, in two steps.</summary>
    static Picture Lamplight(int wide, int high)
    {
        const int strength = 28;
        return new(
            wide,
            high,
            (x, y) =>
            {
                var (u, v) = ((x + 0.5) * 2 / wide - 1, (y + 0.5) * 2 / high - 1);
                var steps = Hypot(u, v) switch
                {
                    < 0.62 => 2,
                    < 1 => 1,
                    _ => 0,
                };
                return Colour(Gold, Light, steps * strength);
            }
        );
    }
}
