namespace Velmora.Painter.Subjects.House;

/// <summary>Seats that are only found in the dungeon.</summary>
sealed class FoundSeats : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("barrel_seat", Barrel);
        album.AddPiece("nightcap_cushion", Nightcap);
    }

    static void Barrel(Figure fig)
    {
        // the barrel
        fig.Part(Union(Ellipse(0, -8, 15, 9, 3), Box(-13, -14, 13, -1)), Wood, smooth: 0);
        fig.Planks(fig.Last, -15, 5, right: 9);
        // ivy around it, a cushion on top, a leaf
        fig.Part(Tube((-14, -6, 2), (0, -4.6, 2), (14, -6, 2)), Leaf, seam: Seam.Shade);
        fig.Part(Ellipse(1, -15, 14.6, 6.4, 2.3), Berry, light: 0.1, contact: 2);
        fig.Part(Ellipse(2, -19, 2.4, 1.6), Gold, seam: Seam.Shade);
        fig.Part(Ellipse(-11, -12, 5, 3, turn: -28), Leaf, contact: 1);
    }

    /// <summary>A nightcap as a seat, in which its owner still snores.</summary>
    static void Nightcap(Figure fig)
    {
        // the cap with its stripes
        fig.Part(
            Union(Ellipse(-3, -11, 12, 8, 2.4), Tube((2, -16, 4), (10, -15, 3.4), (15, -11, 2.4))),
            Violet,
            light: 0.15
        );
        fig.Shade(fig.Last & fig.Mask((x, y) => Mod(x - y * 0.7 + 5, 11) < 1.2 && y > -16), Shade);
        // the fur rim, the bobble, and a sleeping face
        fig.Part(Ellipse(0, -4.6, 15.4, 4.6, 2.6), Cream, light: 0.1, contact: 1);
        fig.Part(Ellipse(14.6, -10, 3.4), Cream, contact: 1);
        fig.Stamp(-7, -12, ["v...v.....", ".vvv.vv.vv", "........v."], new() { ['v'] = (Violet, Line) });
    }
}
