using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Characters;

/// <summary>Signs and effects around enemies: arrival, anger, hearts, blows and death.</summary>
sealed class EnemyMarks : ISubjects
{
    /// <summary>
    /// The place beside the temple, measured from where signs stand above an enemy's head. Further in, the mark would
    /// cover a frog's eye.
    /// </summary>
    const int TempleX = 21;

    /// <inheritdoc cref="TempleX"/>
    const int TempleY = -3;

    public void AddTo(Album album)
    {
        album.Add("alert/balloon", Balloon);
        album.Add("enemy/whirl", Whirl);
        album.Add("enemy/mark", Mark);
        foreach (var (i, size) in new[] { (1, 6.2), (2, 6.6), (3, 7.2) })
            album.Add($"enemy/anger-{i}", () => Anger(size));
        GroundWarnings.AddTo(album);
        foreach (var (i, reach, hollow) in new[] { (1, 11.0, 0), (2, 19.0, 0), (3, 23.0, 0.62) })
            album.Add($"enemy/impact-{i}", () => Impact(reach, hollow));
        foreach (var (i, from, to, thick) in new[] { (1, -30, 8, 2.6), (2, -30, 30, 2.9), (3, -4, 33, 1.4) })
            album.Add($"enemy/cut-{i}", () => Cut(from, to, thick));
        album.Add("enemy/heart", () => Heart(Berry, "YRbr"));
        album.Add("enemy/heart-empty", () => Heart(Ink, "kkkk"));
        album.Add(
            "enemy/star",
            () => Air.Bits("...y...", "...Y...", "..YWY..", "yYWWWYy", "..YWY..", "...Y...", "...y...")
        );
        album.Add("enemy/dizzy", () => Air.Bits("..GGG..", "GGGYGGG", "GYYWYYG", ".GYYYG.", ".GYGYG.", ".GG.GG."));
        album.Add("enemy/spark", () => Air.Bits(".y.", "yWy", ".y."));
        album.AddDust("enemy");
    }

    /// <summary>The speech bubble for an enemy that has noticed something; its tip points to the enemy.</summary>
    public static Picture Balloon()
    {
        var fig = new Figure(16, 18);
        fig.Stamp(
            0,
            0,
            [
                ".....KKKKKK.....",
                "...KKWWWWWWKK...",
                "..KWWWWWWWWWWK..",
                ".KWWWWWrrWWWWWK.",
                ".KWWWWWrrWWWWWK.",
                "KWWWWWWrrWWWWWWK",
                "KWWWWWWrrWWWWWWK",
                "KWWWWWWrrWWWWWWK",
                "KWWWWWWbbWWWWWWK",
                ".KWWWWWWWWWWWWK.",
                ".KSWWWWrrWWWWSK.",
                "..KSWWWbbWWWSK..",
                "...KKSWWWWSKK...",
                ".....KWWWWK.....",
                "......KWWK......",
                ".......KK.......",
            ],
            new() { ['K'] = (Plum, Line) }
        );
        return fig.Image().At(8, 16);
    }

    /// <summary>A whirl of two bright arms that chase each other.</summary>
    static Picture Whirl() =>
        new Picture(
            40,
            40,
            (x, y) =>
            {
                var (dx, dy) = (x + 0.5 - 20, y + 0.5 - 20);
                var reach = Hypot(dx, dy) / 18;
                var along = Mod(Atan2(dy, dx) / PI + reach * 1.5, 1);
                var width = reach is < 0.15 or > 1 ? 0 : 0.55 * (1 - reach) + 0.1;
                return along >= width ? Rgba.Clear
                    : along < width * 0.4 ? Colour(White)
                    : along < width * 0.75 ? Colour(Sky, Shine)
                    : Colour(Sky, Light);
            }
        ).At(20, 20);

    /// <summary>A mark that bobs over enemies that must be beaten.</summary>
    static Picture Mark()
    {
        var fig = new Figure(14, 12);
        fig.Stamp(
            0,
            0,
            [
                "...GGGGGGGG...",
                "...GYYYYYyG...",
                "...GYyyyyyG...",
                "GGGGYyyyyyGGGG",
                "GYYYyyyyyyyygG",
                ".GYyyyyyyyygG.",
                "..GYyyyyyygG..",
                "...GYyyyygG...",
                "....GyyygG....",
                ".....GygG.....",
                "......GG......",
            ]
        );
        return fig.Image().At(7, 11);
    }

    /// <summary>
    /// The swollen veins at the temple of an enemy that hunts the hero. Red steam from its ears looked like lips above
    /// its head, white steam like the breath of a tired enemy, and another sign like a lock.
    /// </summary>
    /// <param name="size">Half the mark's width.</param>
    static Picture Anger(double size)
    {
        var fig = new Figure(20, 20, origin: (10, 10));
        var veins =
            from right in Sides
            from down in Sides
            let towardsMiddle = Atan2(-down, -right) * 180 / PI
            select Arc(right * size, down * size, 3.8, 3.8, towardsMiddle - 50, towardsMiddle + 50, 0.9);
        fig.Part(Union([.. veins]), Berry, flat: Light);
        return fig.Image().At(10 - TempleX, 10 - TempleY);
    }

    /// <summary>The mark of a blow that has landed: a star of long and short rays.</summary>
    /// <param name="hollow">The share of the star that has already faded, from the middle.</param>
    static Picture Impact(double reach, double hollow)
    {
        const int size = 48;
        return new Picture(
            size,
            size,
            (x, y) =>
            {
                var (dx, dy) = (x + 0.5 - size / 2, y + 0.5 - size / 2);
                var ray = Mod(Atan2(dy, dx) / PI * 4 + 0.9, 2);
                var length = ray < 1 ? 1 : 0.66;
                var slope = 1 - Abs(Mod(ray, 1) - 0.5) * 2;
                var depth = Hypot(dx, dy) / (reach * (0.46 + (length - 0.46) * Pow(slope, 1.5)));
                return depth > 1 || depth < hollow ? Rgba.Clear
                    : depth > 0.86 ? Colour(Gold, Base)
                    : depth > 0.62 ? Colour(Gold, Shine)
                    : Colour(White);
            }
        ).At(size / 2, size / 2);
    }

    /// <summary>The trace of a sword: a line with two pointed ends, downwards to the right.</summary>
    /// <param name="from">Where the visible part of the line begins, measured from its middle.</param>
    static Picture Cut(double from, double to, double thick)
    {
        const int size = 72;
        const double slope = 0.62;
        return new Picture(
            size,
            size,
            (x, y) =>
            {
                var (dx, dy) = (x + 0.5 - size / 2, y + 0.5 - size / 2);
                var (cos, sin) = (1 / Hypot(1, slope), slope / Hypot(1, slope));
                var along = (dx * cos + dy * sin - from) / (to - from);
                var aside = Abs(dy * cos - dx * sin);
                if (along is < 0 or > 1)
                    return Rgba.Clear;
                var depth = aside / (thick * Pow(Sin(along * PI), 0.7));
                return depth > 1 ? Rgba.Clear
                    : depth > 0.66 ? Colour(Sky, Shine)
                    : Colour(White);
            }
        ).At(size / 2, size / 2);
    }

    /// <param name="inks">Letters of <see cref="Inks.Common"/>, from the heart's glint to its shade.</param>
    static Picture Heart(Ramp line, string inks)
    {
        var fig = new Figure(9, 8);
        fig.Stamp(
            0,
            0,
            [".LL...LL.", "L12L.L33L", "L133L333L", "L3333334L", ".L33334L.", "..L344L..", "...L4L...", "....L...."],
            new()
            {
                ['L'] = (line, Line),
                ['1'] = Inks.Common[inks[0]],
                ['2'] = Inks.Common[inks[1]],
                ['3'] = Inks.Common[inks[2]],
                ['4'] = Inks.Common[inks[3]],
            }
        );
        return fig.Image();
    }
}
