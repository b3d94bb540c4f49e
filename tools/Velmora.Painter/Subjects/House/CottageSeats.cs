namespace Velmora.Painter.Subjects.House;

/// <summary>Plump, cloth-covered seats on short wooden legs, for one or two.</summary>
sealed class CottageSeats : ISubjects
{
    public void AddTo(Album album) => album.AddSeats("cottage", Front, Side, Back, Arm);

    static void PaintLegs(Figure fig, double half)
    {
        foreach (var x in new[] { 4 - half, half - 4 })
            fig.Part(Box(x - 2, -4, x + 2, 0, 1), Wood);
    }

    /// <summary>The shape of the back rest, with one hump for each seat.</summary>
    static Shape Rest(int places, double half) =>
        places == 1
            ? Union(Ellipse(0, -25, 11.5, 9, 2.6), Box(-11.5, -25, 11.5, -10))
            : Union(Ellipse(-14, -28, 15, 9, 2.8), Ellipse(14, -28, 15, 9, 2.8), Box(3 - half, -28, half - 3, -10));

    static void Front(Figure fig, int places)
    {
        var half = Seats.HalfWidth(places);
        PaintLegs(fig, half);
        fig.Part(Rest(places, half), Berry);
        // a seam between both seats
        if (places == 2)
            fig.Stroke([(0, -33), (0, -16)], Berry, Shade);
        // cushions, and the front below them
        for (var i = 0; i < places; i++)
        {
            var left = 6 - half;
            var wide = (2 * half - 12) / places;
            fig.Part(
                Box(left + i * wide + 0.6, -17, left + (i + 1) * wide - 0.6, -8, 3),
                Berry,
                light: 0.25,
                contact: 1
            );
        }
        fig.Part(Box(4 - half, -9, half - 4, -3, 1.5), Berry, light: -0.3, contact: 1);
        // armrests with a golden button
        foreach (var x in new[] { 4 - half, half - 4 })
        {
            fig.Part(Union(Ellipse(x, -17, 4.6, 5), Box(x - 4.4, -17, x + 4.4, -3)), Berry);
            fig.Fill(Ellipse(x, -17, 2, 2.2), Gold, Base);
        }
        // a green cushion with a star
        if (places == 2)
        {
            fig.Part(Box(6, -27, 17, -16, 3), Leaf, contact: 1);
            fig.Stamp(10, -23, [".Y.", "YYY", ".Y."]);
        }
    }

    /// <summary>
    /// A wooden frame with a pad for each seat. It is narrower than the front: two armchairs at one table, all in
    /// cloth, looked like a single lump.
    /// </summary>
    static void Back(Figure fig, int places)
    {
        var half = Seats.HalfWidth(places) - 1;
        PaintLegs(fig, half);
        foreach (var x in new[] { 3.5 - half, half - 3.5 })
            fig.Part(Union(Ellipse(x, -15, 3.6, 4), Box(x - 3.4, -15, x + 3.4, -4)), Berry, light: -0.2);
        fig.Part(Union(Rest(places, half), Box(5 - half, -20, half - 5, -4)), Wood, light: 0.2, contact: 1);
        for (var i = 0; i < places; i++)
            PaintPad(fig, (i - (places - 1) / 2.0) * 28, places == 1 ? 7.5 : 11);
    }

    static void PaintPad(Figure fig, double middle, double half)
    {
        fig.Part(
            Union(Ellipse(middle, -24, half, 6, 2.6), Box(middle - half, -24, middle + half, -11, 2)),
            Berry,
            light: 0.2,
            contact: 1
        );
        fig.Fill(Ellipse(middle, -19, 2, 2.2), Gold, Base);
    }

    static void Side(Figure fig, int places)
    {
        var deep = Seats.Deeper(places);
        var top = places == 1 ? -34 : -40 - deep;
        fig.Part(Box(-11, -4, -7, 0, 1), Wood);
        fig.Part(Box(8, -4, 12, 0, 1), Wood);
        // the arm behind, then the cushions, then the back, which leans a little
        fig.Part(Union(Ellipse(9, -21 - deep, 4.6, 4.4), Box(-8, -24 - deep, 10, -10)), Berry, light: -0.1);
        for (var i = places - 1; i >= 0; i--)
            fig.Part(Box(-5, i == 0 ? -deep / 2 - 20 : -52, 13.5, -8 - i * 28, 3), Berry, light: 0.25, contact: 1);
        fig.Part(Union(Ellipse(-9, top + 8, 5.6, 8), Tube((-9, top + 10, 5.6), (-9, -10, 5.6))), Berry, contact: 1);
        fig.Part(Box(-11, -9, 13, -3, 1.5), Berry, light: -0.3);
    }

    /// <summary>Paints the armrest in front of a person who sits there, seen from the side.</summary>
    static void Arm(Figure fig)
    {
        fig.Part(Union(Ellipse(9, -15.5, 5, 5), Box(-12, -18, 11, -3, 2)), Berry, contact: 1);
        fig.Fill(Ellipse(9.5, -15, 2, 2.2), Gold, Base);
    }
}
