namespace Velmora.Painter.Subjects.Interface;

/// <summary>Paints the marks of the dungeon's depths. Those of closed depths are dark.</summary>
static class DepthMarks
{
    public static void PaintLeaf(Figure fig, double x, double y, bool isShut)
    {
        var leaf = Union(
            Ellipse(x - 1, y + 1, 8, 4.6, turn: -40),
            Polygon([(x + 1, y - 6), (x + 8, y - 8), (x + 6, y - 1)], 2)
        );
        fig.Part(leaf, isShut ? Ink : Meadow);
        fig.Stroke([(x - 5, y + 5), (x + 5, y - 5)], isShut ? Ink : Leaf, isShut ? Line : Shade, 0.6);
    }

    public static void PaintMushroom(Figure fig, double x, double y, bool isShut)
    {
        fig.Part(Box(x - 2.6, y, x + 2.6, y + 8, 1.4), isShut ? Ink : Cream);
        fig.Part(Ellipse(x, y, 10, 8.6, 2.2), isShut ? Ink : Berry, clip: Above(y + 2.4), contact: 1);
        if (isShut)
            return;
        foreach (var (dx, dy) in new[] { (-4, -3.0), (3, -4) })
            fig.Fill(Ellipse(x + dx, y + dy, 1.5), Cream, Shine);
    }

    public static void PaintStone(Figure fig, double x, double y, bool isShut)
    {
        var ramp = isShut ? Ink : Stone;
        var stone = Polygon(
            [(x - 9, y + 7), (x - 9, y - 1), (x - 4, y - 8), (x + 4, y - 7), (x + 9, y - 1), (x + 8, y + 7)],
            4
        );
        fig.Part(stone, ramp);
        fig.Stroke([(x - 3, y - 1), (x, y + 2), (x - 1, y + 5)], ramp, Line);
    }

    public static void PaintFlame(Figure fig, double x, double y, bool isShut)
    {
        var flame = Union(
            Ellipse(x, y + 3, 7, 6.4),
            Tube((x - 1, y, 5), (x + 2, y - 9, 1)),
            Tube((x - 5, y + 2, 2.4), (x - 6, y - 4, 0.8))
        );
        fig.Part(flame, isShut ? Ink : Ember);
        var core = Union(Ellipse(x, y + 5, 3.4), Tube((x, y + 3, 2.6), (x + 1, y - 2, 0.7)));
        fig.Fill(core, isShut ? Ink : Gold, isShut ? Shade : Light);
    }
}
