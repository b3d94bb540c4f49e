namespace Velmora.Painter.Subjects.Town;

/// <summary>
/// The town's paved places: the square and the portal's terrace. Both lie flat and are placed by their middle.
/// </summary>
sealed class Square : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("square/square", () => Paving(118, 99));
        album.Add("terrace/terrace", () => Terrace(212, 66));
    }

    /// <summary>Paving stones in rings with a kerb; each ring has a different number of stones.</summary>
    static Picture Paving(double rx, double ry)
    {
        const double ring = 13;
        const double flat = 0.86;
        var fig = new Figure((int)rx * 2 + 2, (int)ry * 2 + 2, origin: (rx + 1, ry + 1));
        double Inwards(double x, double y) => (1 - Hypot(x / rx, y / ry)) * Min(rx, ry);
        double Reach(double x, double y) => Hypot(x, y / flat);
        double Turn(double x, double y) => Atan2(y / flat, x) / (2 * PI) + 0.5;

        // a number for each stone: there are no more than 64 rings of 256 stones
        var dice = Dice.Plain(2);
        var chance = Enumerable.Range(0, 64 * 256).Select(_ => dice.Next()).ToArray();
        fig.Change(
            fig.Mask((x, y) => Inwards(x, y) > 0),
            dot =>
            {
                var reach = Reach(dot.X, dot.Y);
                var row = Floor(reach / ring);
                var count = Max(6, Round(2 * PI * (row + 0.5) * ring / 18));
                var place = Turn(dot.X, dot.Y) * count + row % 2 * 0.5;
                var stone = Floor(place);
                if (reach - row * ring < 1.05 || (place - stone) * 2 * PI * reach / count < 1.1)
                    return (Path, Base);
                return chance[(int)row * 256 + (int)stone] switch
                {
                    > 0.84 => (Path, Shine),
                    < 0.07 => (FeltButter, Light),
                    _ => (Path, Light),
                };
            }
        );
        var (upright, lying) = fig.Joints((x, y) => Floor(Turn(x, y) * 44));
        var joints = upright | (lying & fig.Mask((x, y) => Abs(x) > Abs(y / flat)));
        fig.Change(
            fig.Mask((x, y) => Inwards(x, y) is > 0 and <= 6.2),
            dot =>
                Inwards(dot.X, dot.Y) switch
                {
                    <= 1.2 => (Stone, Line),
                    <= 5 => (Stone, joints[dot.Column, dot.Row] ? Shade : Light),
                    _ => (Stone, Shade),
                }
        );
        return fig.Image();
    }

    /// <summary>The portal's terrace: two round steps of stone.</summary>
    static Picture Terrace(double width, double height)
    {
        var fig = new Figure((int)width + 6, (int)height + 20, origin: (width / 2 + 3, height / 2 + 3));
        var top = fig.Mask((_, _) => false);
        foreach (var (inset, up) in new[] { (0, 0), (9, 4) })
        {
            var (rx, ry) = (width / 2 - inset, height / 2 - inset * 0.55);
            var side = fig.Part(
                Union(Ellipse(0, 6 - up, rx, ry, 2.3), Ellipse(0, -up, rx, ry, 2.3)),
                Stone,
                flat: Shade
            );
            fig.Shade(side & fig.Mask(Below(-up)) & Rays(-up, rx, ry, 9), Line);
            top = fig.Part(Ellipse(0, -up, rx, ry, 2.3), Stone, flat: Light);
        }
        var (u, v) = (width / 2 - 9, height / 2 - 5);
        double Reach(double x, double y) => Hypot(x / u, (y + 4) / v);
        var (upright, lying) = fig.Joints((x, y) => Floor(Reach(x, y) * 3.4));
        fig.Shade(top & (upright | lying), Base);
        fig.Shade(top & fig.Mask((x, y) => Reach(x, y) > 0.3) & Rays(-4, u, v, 15), Base);
        return fig.Image();

        Area Rays(double middle, double wide, double tall, double degrees)
        {
            var (right, down) = fig.Joints((x, y) => Floor(Atan2((y - middle) / tall, x / wide) * 180 / PI / degrees));
            return right | down;
        }
    }
}
