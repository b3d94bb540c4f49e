using static Velmora.Painter.Subjects.Enemies.Music.Ballerina;

namespace Velmora.Painter.Subjects.Enemies.Music;

using Joint = (double X, double Y);
using Limb = (double X, double Y, double Radius);

/// <summary>Paints the parts of which the ballerina's poses are put together.</summary>
static class BallerinaParts
{
    /// <summary>Paints a leg with a satin shoe.</summary>
    public static void PaintLeg(Figure fig, Limb[] leg)
    {
        fig.Part(Tube(leg), Ember, light: -0.05);
        var ((x0, y0, _), (x, y, _)) = (leg[^2], leg[^1]);
        var length = Hypot(x - x0, y - y0);
        var (right, down) = ((x - x0) / length, (y - y0) / length);
        fig.Part(Tube((x - right * 2.6, y - down * 2.6, 1.7), (x + right * 1.2, y + down * 1.2, 1.2)), Petal);
    }

    /// <summary>Paints the body in its bodice.</summary>
    public static void PaintBody(Figure fig, Joint at)
    {
        var (x, y) = at;
        fig.Part(Tube((x, y, 5), (x, y - 5, 4.7)), Plumage, light: Glow);
        fig.Part(
            Within(Tube((x, y, 5.2), (x, y - 5, 4.9)), Box(x - 9, y - 3.4, x + 9, y + 9)),
            Tulle,
            seam: Seam.Shade
        );
    }

    /// <summary>Paints the tutu: a disc of tulle with frills, and a darker layer that shows below.</summary>
    public static void PaintSkirt(Figure fig, Skirt skirt)
    {
        var (x, y, rx, ry, turn) = skirt;
        var (cos, sin) = (Cos(Radians(turn)), Sin(Radians(turn)));
        Joint At(double u, double v) => (x + u * cos - v * sin, y + u * sin + v * cos);
        Shape Frill(double angle, double wide, double high, double lower, double radius, double flat)
        {
            var (cx, cy) = At(rx * wide * Sin(Radians(angle)), ry * high * Cos(Radians(angle)) + lower);
            return Ellipse(cx, cy, radius, flat);
        }

        // a row of frills below the disc
        var frills = Union([.. Enumerable.Range(-4, 8).Select(i => Frill(i * 20 + 10, 0.94, 0.9, 2.4, 2.3, 2.2))]);
        fig.Part(frills, Tulle, light: -0.5);
        fig.Part(
            Union([
                Ellipse(x, y, rx, ry, turn: turn),
                .. Enumerable.Range(-4, 9).Select(i => Frill(i * 20.5, 1, 0.95, 0, 2.5, 2.5)),
            ]),
            Tulle,
            light: 0.12,
            contact: 1
        );
        // folds
        for (var i = -3; i <= 3; i++)
        {
            var (u, v) = (Sin(Radians(i * 20.5 + 10)), Cos(Radians(i * 20.5 + 10)));
            var ((x0, y0), (x1, y1)) = (At(u * rx * 0.62, v * ry * 0.5), At(u * rx * 1.02, v * ry * 1.3));
            fig.Fill(
                Tube((x0, y0, 0.4), (x1, y1, 0.4)),
                Tulle,
                Shade,
                fig.Mask(dot => dot.Ramp == Tulle && dot.Step > Shade)
            );
        }
    }

    public static void PaintWing(Figure fig, Joint[] joints, double thick)
    {
        var ((x0, y0), (x1, y1), (x2, y2)) = (joints[0], joints[1], joints[2]);
        fig.Part(Tube((x0, y0, thick), (x1, y1, thick), (x2, y2, thick * 0.55)), Plumage, light: Glow, contact: 1);
    }

    /// <summary>Paints the long neck, which swings back, and the head, which looks to the left.</summary>
    public static void PaintHead(Figure fig, Neck neck, Mood mood)
    {
        var (x0, y0, x, y, bend) = neck;
        var throat = Tube(
            (x0, y0, 4),
            (x0 + bend * 0.8, y0 - 4, 3.3),
            (x + bend * 1.25, (y0 + y) / 2 - 1, 2.8),
            (x + bend, y + 1, 2.9),
            (x + 1, y, 3.6)
        );
        fig.Part(throat, Plumage, light: Glow, contact: 1);
        var beak = Polygon(
            [(x - 3, y - 1.6), (x - 9, y - 0.4), (x - 13.4, y + 2.4), (x - 12.6, y + 4), (x - 3, y + 4.4)],
            1.6
        );
        fig.Part(beak, Ember, light: 0.1);
        fig.Part(Ellipse(x, y, 6.6, 5.7, 2.1), Plumage, light: Glow);
        var (column, row) = (Round(x), Round(y));
        // the black root of the beak
        fig.Stamp(column - 7, row - 1, [".K", "KK", "KK", ".K"]);
        var crown = Polygon(
            [
                (x - 2.6, y - 4.6),
                (x - 4, y - 9.4),
                (x - 0.8, y - 7),
                (x + 1.4, y - 10.6),
                (x + 3.2, y - 6.8),
                (x + 6, y - 8.6),
                (x + 5, y - 3.6),
            ],
            1
        );
        fig.Part(crown, Gold, glossy: true);
        fig.Stamp(column, row - 6, ["bb"]);
        var (left, top, eye) = mood switch
        {
            Mood.Hurt => (-2, -2, ["KK..", "..KK", "KK.."]),
            Mood.Angry => (-3, -4, ["KK...", ".KKKK", ".KWKK", ".KKKK", "..KK."]),
            _ => (-2, -3, (string[])[".KK..", "KWKKK", "KWKK.", "KKKK.", ".KK.."]),
        };
        fig.Stamp(column + left, row + top, eye);
        fig.Stamp(column - 1, row + 3, ["ppp"]);
    }
}
