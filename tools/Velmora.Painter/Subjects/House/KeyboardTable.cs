namespace Velmora.Painter.Subjects.House;

/// <summary>A table whose top is a keyboard, with a glass dancer on it.</summary>
sealed class KeyboardTable : ISubjects
{
    public void AddTo(Album album) => album.AddPiece("keyboard_table", Keyboard, KeyboardFromSide);

    static void Keyboard(Figure fig)
    {
        foreach (var x in new[] { -18, 18 })
            fig.Part(Tube((x, -14, 2.4), (x * 1.1, -1, 2)), Gold, glossy: true);
        // the case below the keys
        fig.Part(Box(-27, -24, 27, -12, 2), Ink, glossy: true);
        var area = fig.Part(
            Polygon([(-26, -32), (26, -32), (30, -20), (-30, -20)], 1.5),
            Cream,
            flat: Light,
            contact: 2
        );
        PaintKeys(fig, area, (x, _) => x + 30, back: Above(-25));
        PaintDancer(fig, -40);
    }

    static void KeyboardFromSide(Figure fig)
    {
        foreach (var x in new[] { -9, 9 })
            fig.Part(Tube((x, -14, 2.4), (x * 1.1, -1, 2)), Gold, glossy: true);
        fig.Part(Box(-14, -60, 14, -12, 2), Ink, glossy: true);
        var area = fig.Part(Box(-15, -66, 15, -19, 1.5), Cream, flat: Light, contact: 2);
        PaintKeys(fig, area, (_, y) => y + 66, back: Where((x, _) => x < 2));
        PaintDancer(fig, -53);
    }

    /// <param name="along">How far along the keyboard a point lies.</param>
    /// <param name="back">The part of the keyboard where the black keys are.</param>
    static void PaintKeys(Figure fig, Area keyboard, Func<double, double, double> along, Region back)
    {
        const int width = 7;
        fig.Shade(keyboard & fig.Mask((x, y) => Mod(along(x, y), width) < 1), Line);
        var black = fig.Mask(
            (x, y) => Abs(Mod(along(x, y), width) - 0.5) < 2.4 && Mod(Floor(along(x, y) / width), 7) != 2
        );
        fig.Paint(keyboard & fig.Mask(back) & black, Ink, Shade);
    }

    static void PaintDancer(Figure fig, double y)
    {
        // her bodice, stalk, foot and head
        fig.Part(Polygon([(-4, y), (4, y), (2, y + 7), (-2, y + 7)], 1), Water, glossy: true);
        fig.Part(Tube((0, y + 7, 1), (0, y + 12, 1)), Water);
        fig.Part(Ellipse(0, y + 13, 4, 1.8), Water);
        fig.Part(Ellipse(0, y - 2, 2.4), Berry);
    }
}
