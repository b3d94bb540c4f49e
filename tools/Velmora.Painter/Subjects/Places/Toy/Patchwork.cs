namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>
/// Felt for the Toy world's floor: uneven pieces of cloth in pale colours, sewn together, a few with a sign.
/// </summary>
static class Patchwork
{
    static readonly Tone[] cloths = [(FeltButter, Base), (FeltButter, Light), (FeltMint, Base), (FeltMint, Light)];

    /// <summary>A star, a moon and a heart.</summary>
    static readonly Shape[] motifs =
    [
        Polygon([
            (0, -9),
            (2.6, -3),
            (9, -2.6),
            (4.2, 1.6),
            (5.8, 8),
            (0, 4.6),
            (-5.8, 8),
            (-4.2, 1.6),
            (-9, -2.6),
            (-2.6, -3),
        ]),
        Without(Ellipse(0, 0, 8), Ellipse(4, -2, 6.6)),
        Union(
            Ellipse(-3.6, -2.4, 4.6, 4.4),
            Ellipse(3.6, -2.4, 4.6, 4.4),
            Polygon([(-7.8, -0.6), (7.8, -0.6), (0, 8)])
        ),
    ];

    /// <summary>A piece of cloth on the floor.</summary>
    sealed record Patch(int X, int Y, int Wide, int High)
    {
        public bool Touches(Patch other) =>
            new[] { -ToyGround.Wide, 0, ToyGround.Wide }.Any(round =>
                other.X + round <= X + Wide
                && X <= other.X + round + other.Wide
                && other.Y <= Y + High
                && Y <= other.Y + other.High
            );
    }

    public static Picture Draw(Dice dice)
    {
        var cloth = new Picture(ToyGround.Wide, ToyGround.High);
        var sewn = new List<(Patch Patch, Tone Tone)>();
        foreach (var piece in Cut(dice, new(-dice.Below(80), 0, ToyGround.Wide, ToyGround.High)))
        {
            // A piece differs in colour from its neighbours; which colour it gets is otherwise random.
            var neighbours = sewn.Where(other => other.Patch.Touches(piece)).Select(other => other.Tone).ToList();
            var tone = cloths.MinBy(tone =>
                neighbours.Sum(other =>
                    other == tone ? 2
                    : other.Ramp == tone.Ramp ? 1
                    : 0
                )
                + dice.Next() * 0.8
                + (tone.Ramp == FeltMint ? 0.5 : 0)
            );
            sewn.Add((piece, tone));
            var picture = Sew(dice, piece, tone);
            cloth.Add(picture, piece.X, piece.Y);
            cloth.Add(picture, piece.X + ToyGround.Wide, piece.Y);
        }
        return cloth;
    }

    /// <summary>Cuts a cloth again and again, never quite in the middle, until all pieces are small.</summary>
    static IEnumerable<Patch> Cut(Dice dice, Patch cloth)
    {
        var (x, y, wide, high) = cloth;
        var longer = Max(wide, high);
        var area = wide * high;
        if (longer <= 96 && area <= 4600 && (longer <= 70 || area <= 3000 || dice.Next() >= 0.5))
            return [cloth];
        if (wide > high * 1.05 || (Abs(wide - high) < 12 && dice.Next() < 0.5))
        {
            var cut = (int)(wide * dice.Between(0.36, 0.64));
            return [.. Cut(dice, new(x, y, cut, high)), .. Cut(dice, new(x + cut, y, wide - cut, high))];
        }
        var row = (int)(high * dice.Between(0.36, 0.64));
        return [.. Cut(dice, new(x, y, wide, row)), .. Cut(dice, new(x, y + row, wide, high - row))];
    }

    /// <summary>A piece with its stitches and, if it is large enough, perhaps a sign.</summary>
    static Picture Sew(Dice dice, Patch piece, Tone tone)
    {
        var (wide, high, (ramp, step)) = (piece.Wide, piece.High, tone);
        var stitch = step == Base ? Shade : Base;
        var fig = new Figure(wide, high);
        fig.Change(
            new Area(wide, high, (_, _) => true),
            dot =>
            {
                var (x, y) = (dot.Column, dot.Row);
                var isAcross = x >= 7 && x < wide - 8 && x % 7 < 4 && (y == 5 || y == high - 6);
                var isDown = y >= 7 && y < high - 8 && y % 7 < 4 && (x == 5 || x == wide - 6);
                return (
                    ramp,
                    isAcross || isDown ? stitch
                    : x == wide - 1 ? Shade
                    : x == 0 ? step + 1
                    : y == high - 1 ? Shade
                    : y == 0 ? step + 1
                    : step
                );
            }
        );
        if (wide > 44 && high > 40 && dice.Next() < 0.45)
        {
            var (x, y) = (wide / 2 + dice.Whole(-5, 5), high / 2 + dice.Whole(-4, 4));
            // stars are twice as frequent as the other signs
            var motif = fig.Mask(Moved(motifs[dice.Pick([0, 0, 1, 2])], x, y));
            fig.Paint(motif, ramp, step == Base ? Light : Base);
            fig.Paint(motif.Beside() & ~motif, ramp, stitch);
        }
        return fig.Image();
    }
}
