using static Velmora.Painter.Subjects.Enemies.Bosses.Maestro;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>Paints the Maestro's evening dress: coat, sleeves, golden epaulettes and a tie.</summary>
static class MaestroCoat
{
    public static void PaintCoat(Figure fig, double shoulder, Look look)
    {
        fig.Part(
            Union(
                Tube((-20, shoulder, 12.5), (20, shoulder, 12.5)),
                Polygon([(-31, shoulder + 2), (31, shoulder + 2), (27, -10), (-27, -10)], 5)
            ),
            Coat
        );
        // the shirt front with two buttons
        fig.Part(Polygon([(-9, shoulder - 12), (9, shoulder - 12), (6, -12), (-6, -12)], 2), Cream, light: 0.14);
        foreach (var y in new[] { shoulder + 4, shoulder + 11 })
            PaintButton(fig, -1, Round(y));
        // lapels
        foreach (var side in Sides)
            fig.Part(
                Polygon(
                    [
                        (side * 8, shoulder - 12),
                        (side * 17, shoulder - 11),
                        (side * 15, shoulder - 2),
                        (side * 11, shoulder - 1),
                        (side * 5.6, -12),
                        (side * 4.6, -14),
                    ],
                    2
                ),
                Coat,
                light: 0.16,
                contact: 1
            );
        foreach (var side in Sides)
            PaintEpaulette(fig, look, side, side * 29, shoulder - 5, 9, 20, contact: 1);
    }

    static void PaintButton(Figure fig, double x, double y) =>
        fig.Stamp(
            x,
            y,
            ["yY", "Yo"],
            new()
            {
                ['y'] = (Gold, Light),
                ['Y'] = (Gold, Base),
                ['o'] = (Gold, Shade),
            }
        );

    /// <summary>Paints an epaulette with a fringe.</summary>
    public static void PaintEpaulette(
        Figure fig,
        Look look,
        int side,
        double x,
        double y,
        double width,
        double turn,
        int contact = 0
    )
    {
        if (!look.HasEpaulette(side))
        {
            MaestroWounds.PaintLining(fig, side, x, y, width, turn);
            return;
        }
        fig.Part(Ellipse(x, y, width, width / 2, turn: side * turn), Gold, glossy: true, contact: contact);
        // the fringe
        for (var i = 0; i < 4; i++)
        {
            var thread = x - side * 5 + side * i * 3.6;
            fig.Fill(
                Tube((thread, y + 4 + i * 0.9, 0.8), (thread + side * 0.4, y + 7.5 + i * 1.1, 0.8)),
                Gold,
                i % 2 == 0 ? Shade : Base
            );
        }
    }

    public static void PaintTie(Figure fig, double y, Look look)
    {
        if (!look.HasTiedTie)
        {
            MaestroWounds.PaintLooseTie(fig, y);
            return;
        }
        Shape Wing(int side) => Polygon([(0, y), (side * 9, y - 5), (side * 9.6, y + 5)], 2);
        fig.Part(Union(Wing(-1), Wing(1)), Sky, contact: 1);
        fig.Part(Ellipse(0, y, 2.6, 2.8), Sky, light: 0.2);
    }

    /// <summary>Paints a sleeve from the shoulder to a cuff with a golden button.</summary>
    public static void PaintSleeve(Figure fig, params (double X, double Y, double Radius)[] joints)
    {
        fig.Part(Tube(joints), Coat, contact: 2);
        // the cuff lies across the sleeve's end
        var ((elbowX, elbowY, _), (x, y, radius)) = (joints[^2], joints[^1]);
        var length = Hypot(x - elbowX, y - elbowY);
        var along = (x - elbowX) / length;
        var down = (y - elbowY) / length;
        var half = radius - 2;
        fig.Part(
            Tube(
                (x + along * 2 - down * half, y + down * 2 + along * half, 2.6),
                (x + along * 2 + down * half, y + down * 2 - along * half, 2.6)
            ),
            Cream,
            light: 0.1
        );
        PaintButton(fig, Round(x - along * 3) - 1, Round(y - down * 3) - 1);
    }
}
