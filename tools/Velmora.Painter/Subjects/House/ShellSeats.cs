namespace Velmora.Painter.Subjects.House;

/// <summary>Seats in a folded shell with a golden rim, like the roof over an orchestra, for one or two.</summary>
sealed class ShellSeats : ISubjects
{
    public void AddTo(Album album) => album.AddSeats("shell", Front, Side, Back, Arm);

    static void PaintLegs(Figure fig, double half)
    {
        foreach (var side in Sides)
            fig.Part(Tube((side * (half - 5), -5, 1.6), (side * (half - 4), -1, 1.8)), Gold, glossy: true);
    }

    static void PaintShell(Figure fig, int places, int darker = 0)
    {
        var wide = Seats.HalfWidth(places) - 3;
        fig.Part(Folds(2), Gold, glossy: true);
        var area = fig.Part(Folds(0), Violet);
        double Fold(double x, double y) => Mod(Atan2((-8 - y) / 20, x / wide) / PI * (places == 1 ? 5 : 9), 1);
        fig.Shade(
            area,
            (x, y) =>
                Max(
                    Shade,
                    Fold(x, y) switch
                    {
                        < 0.16 => Shade,
                        > 0.55 and < 0.85 => Light,
                        _ => Base,
                    } - darker
                )
        );
        // the knob
        fig.Part(Ellipse(0, -39, 3, 2.6), Gold, glossy: true);

        Shape Folds(double rim) =>
            Union(Ellipse(0, -22, wide + rim, 17 + rim, 2.3), Box(-wide - rim, -22, wide + rim, -9));
    }

    static void PaintArms(Figure fig, double half)
    {
        foreach (var x in new[] { 4 - half, half - 4 })
            fig.Part(Tube((x, -17, 3.6), (x, -8, 2.6)), Gold, glossy: true);
    }

    static void Front(Figure fig, int places)
    {
        var half = Seats.HalfWidth(places);
        PaintLegs(fig, half);
        PaintShell(fig, places);
        // the cushion, and the golden rail below it
        fig.Part(Box(4 - half, -16, half - 4, -7, 3), Violet, light: 0.3, contact: 2);
        fig.Part(Box(3 - half, -8, half - 3, -5, 1), Gold, glossy: true);
        PaintArms(fig, half);
    }

    static void Back(Figure fig, int places)
    {
        var half = Seats.HalfWidth(places);
        PaintLegs(fig, half);
        PaintArms(fig, half);
        PaintShell(fig, places, darker: 1);
        fig.Part(Box(3 - half, -9, half - 3, -5, 1), Gold, glossy: true, contact: 1);
    }

    static void Side(Figure fig, int places)
    {
        var deep = Seats.Deeper(places);
        foreach (var x in new[] { -10, 10 })
            fig.Part(Tube((x, -5, 1.6), (x + Sign(x), -1, 1.8)), Gold, glossy: true);
        // the far arm and the seat
        fig.Part(Tube((11, -17 - deep, 3), (9, -8 - deep, 2.4)), Gold, glossy: true);
        fig.Part(Box(-6, -19 - deep, 13, -7, 3), Violet, light: 0.3);
        // the shell seen from its edge
        fig.Part(Tube((-11, -36 - deep, 4.4), (-9, -28 - deep, 5.6), (-8, -10, 5.6)), Gold, glossy: true, contact: 1);
        var inner = fig.Part(Tube((-9, -35 - deep, 3), (-7, -27 - deep, 4.4), (-6, -11, 4.4)), Violet, seam: Seam.None);
        fig.Shade(inner & fig.Mask((_, y) => Mod(y, 7) < 1.4), Shade);
        fig.Part(Ellipse(-12, -39 - deep, 2.6), Gold, glossy: true);
        fig.Part(Box(-13, -8, 14, -5, 1), Gold, glossy: true);
    }

    static void Arm(Figure fig)
    {
        fig.Part(Tube((-8, -16, 2.2), (10, -16, 2.8)), Gold, glossy: true);
        fig.Part(Tube((11, -15, 2.8), (10, -8, 2.2)), Gold, glossy: true);
    }
}
