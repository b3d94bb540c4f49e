namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>A powdered wig with a bow, 38 wide and 21 high. Slimes wear it, crabs hide under it.</summary>
/// <param name="Y">The y of the lower rim of the wig's front.</param>
/// <param name="Tilt">How far the wig's upper end leans to the side.</param>
readonly record struct Wig(
    double Y,
    double X = 0,
    double Wide = 1,
    double Tall = 1,
    double Tilt = 0,
    Ramp Bow = Berry,
    bool HasRolls = true
)
{
    public void Paint(Figure fig, bool isBack = false)
    {
        fig.Part(Union(Lock(0, -9.6, 12.4, 9.6, 2.3), Lock(-1, -13.6, 9.4, 7.2, 2.1)), Cream, light: 0.14);
        PaintStrands(fig);
        if (HasRolls)
            PaintRolls(fig, 13.6, -7.6, 5, 3.9, leans: true);
        if (isBack)
            fig.Part(Lock(0, -2, 11, 6, 2.4), Cream, light: 0.1, seam: Seam.Shade, contact: 1);
        else
            PaintFront(fig);
        if (HasRolls)
            PaintRolls(fig, 14.4, -0.6, 4.6, 3.7, leans: false);
        PaintBow(fig, Round(X + 7.6 * Wide + Lean(-15)), Round(Y - 15.4 * Tall));
    }

    /// <summary>How far a part of the wig leans to the side: the higher, the further.</summary>
    double Lean(double down) => Tilt * -down * 0.05;

    Shape Lock(double right, double down, double rx, double ry, double power) =>
        Ellipse(X + right * Wide + Lean(down), Y + down * Tall, rx * Wide, ry * Tall, power);

    void PaintStrands(Figure fig)
    {
        foreach (var strand in new[] { -1, 0, 1 })
            fig.Fill(
                Tube(
                    (X + strand * 5 * Wide + Lean(-8) + strand * 0.4, Y - 8.6 * Tall, 0.4),
                    (X + strand * 5.25 * Wide + Lean(-11) + strand * 0.6, Y - 12 * Tall, 0.4),
                    (X + strand * 4 * Wide + Lean(-15), Y - 15.6 * Tall, 0.4)
                ),
                Cream,
                Shade,
                only: fig.Mask(dot => dot.Step > Shade)
            );
    }

    /// <summary>Paints the front, with curls like sausages.</summary>
    void PaintFront(Figure fig) =>
        fig.Part(
            Tube(
                (X - 9.4 * Wide, Y - 2.6 * Tall, 2.8),
                (X - 4 * Wide, Y - 4.6 * Tall, 3.4),
                (X, Y - 3.4 * Tall, 3),
                (X + 4 * Wide, Y - 4.6 * Tall, 3.4),
                (X + 9.4 * Wide, Y - 2.6 * Tall, 2.8)
            ),
            Cream,
            light: 0.14,
            seam: Seam.Shade,
            contact: 1
        );

    /// <summary>Paints a roll of hair on each side, whose end shows a spiral.</summary>
    void PaintRolls(Figure fig, double away, double down, double rx, double ry, bool leans)
    {
        foreach (var side in Sides)
        {
            var (x, y) = (X + side * away * Wide + (leans ? Lean(-8) : 0), Y + down * Tall);
            fig.Part(Ellipse(x, y, rx * Min(Wide, 1.08), ry * Max(Tall, 0.85), 2.3), Cream, light: 0.12);
            fig.Stamp(
                Round(x + side) - 2,
                Round(y) - 2,
                side < 0 ? [".ss..", "s..s.", "s.ss."] : ["..ss.", ".s..s", ".ss.s"],
                new() { ['s'] = (Cream, Shade) }
            );
        }
    }

    void PaintBow(Figure fig, double x, double y)
    {
        fig.Part(Polygon([(x, y), (x + 3.4, y + 1.6), (x + 6.4, y + 7.4), (x + 2.6, y + 7)], 1.5), Bow, contact: 1);
        fig.Part(
            Union(
                Polygon([(x, y), (x - 5.2, y - 3.6), (x - 5.6, y + 3)], 1.5),
                Polygon([(x, y), (x + 6.2, y - 4.6), (x + 6.4, y + 2.6)], 1.5)
            ),
            Bow,
            contact: 1
        );
        fig.Part(Ellipse(x, y, 1.8), Bow, light: 0.3);
    }
}
