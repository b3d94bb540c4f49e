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
        fig.Shade(area & fig.Mask((x, _) => Mod(x + 30, 7) < 1), Line);
        fig.Paint(
            area & fig.Mask((x, y) => Abs(Mod(x + 30, 7) - 0.5) < 2.4 && y < -25 && Mod(Floor((x + 30) / 7), 7) != 2),
            Ink,
            Shade
        );
        PaintDancer(fig, -40);
    }

    static void KeyboardFromSide(Figure fig)
    {
        foreach (var x in new[] { -9, 9 })
            fig.Part(Tube((x, -14, 2.4), (x * 1.1, -1, 2)), Gold, glossy: true);
        fig.Part(Box(-14, -60, 14, -12, 2), Ink, glossy: true);
        var area = fig.Part(Box(-15, -66, 15, -19, 1.5), Cream, flat: Light, contact: 2);
        fig.Shade(area & fig.Mask((_, y) => Mod(y + 66, 7) < 1), Line);
        fig.Paint(
            area & fig.Mask((x, y) => Abs(Mod(y + 66, 7) - 0.5) < 2.4 && x < 2 && Mod(Floor((y + 66) / 7), 7) != 2),
            Ink,
            Shade
        );
        PaintDancer(fig, -53);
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
