using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>What lies below the hole in the temple's roof, and the daylight that falls through it.</summary>
sealed class BrokenRoof : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("broken_roof/rubble", Rubble);
        album.Add("broken_roof/light", () => Beam(46, 30, 118));
        album.Add("broken_roof/drop", () => Air.Bits(["3", "4", "2"], Water));
    }

    /// <summary>Fallen beams and tiles with a puddle between them.</summary>
    static Picture Rubble()
    {
        var fig = Standing(112, 64, 58);
        // the puddle
        fig.Part(Ellipse(6, -6, 40, 7, 2.3), Water, flat: Base, outline: Path);
        fig.Fill(Ellipse(0, -7.5, 26, 2), Water, Shine);
        // two beams, and their pale cut ends
        fig.Part(Tube((-46, -4, 4), (-14, -38, 4)), Wood);
        fig.Part(Tube((-30, -26, 3.4), (24, -14, 3.8)), Wood, light: 0.1, contact: 2);
        foreach (var (x, y) in new[] { (-46, -4), (-14, -38), (24, -14) })
        {
            fig.Part(Ellipse(x, y, 4), Path, flat: Light);
            fig.Fill(Ellipse(x, y, 1.6), Path, Shade);
        }
        foreach (
            var (x, y, turn) in new[] { (-36, -8, 12), (-24, -13, -20), (-12, -7, 8), (-27, -4, 0), (36, -8, -14) }
        )
            PaintTile(fig, x, y, turn);
        // a stone from the wall
        fig.Part(Polygon([(18, -3), (22, -17), (33, -20), (42, -13), (46, -2)], 4), Stone, glossy: true, contact: 1);
        fig.Crack(Stone, (27, -17), (30, -11), (28, -6));
        PaintTile(fig, 27, -20, 24);
        // a seedling
        fig.Part(Tube((-4, -22, 1.2), (-3, -33, 1.2)), Leaf);
        foreach (var side in Sides)
            fig.Part(Ellipse(-3 + side * 4, -34, 4, 2.4, turn: side * -30), Leaf);
        fig.Moss((-46, -1, 6), (44, -2, 7), (18, -17, 4));
        return fig.Image();
    }

    static void PaintTile(Figure fig, double x, double y, double turn)
    {
        var tile = fig.Part(Ellipse(x, y, 7, 4, 7, turn), Ember, flat: Base, contact: 1);
        fig.Shade(tile & ~tile.Shifted(0, 2), Light);
        fig.Shade(tile & ~tile.Shifted(-2, 0), Shade);
    }

    /// <summary>A beam of daylight through a hole in the roof, wider at the bottom.</summary>
    static Picture Beam(double bottom, double top, int height)
    {
        // the oval of light on the floor, in which the beam ends
        const int oval = 14;
        var width = (int)bottom * 2 + 4;
        return new Picture(
            width,
            height,
            (x, y) =>
            {
                var away = Abs(x + 0.5 - width / 2.0);
                var down = (y + 0.5) / height;
                var half = top + (bottom - top) * down;
                var isInside = away < half && y < height - oval + oval * Sqrt(Max(0, 1 - away / half * (away / half)));
                return !isInside ? Rgba.Clear
                    : away < half * 0.62 ? Colour(Gold, Shine, 84)
                    : Colour(Gold, Shine, 46);
            }
        ).At(width / 2.0, height - oval);
    }
}
