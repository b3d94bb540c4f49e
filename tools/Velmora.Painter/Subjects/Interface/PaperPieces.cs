using static Velmora.Painter.Core.Canvas;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>What lies on a panel's paper: cards, tabs, slots, boxes to tick, and sheets for lists.</summary>
static class PaperPieces
{
    public static Picture Well()
    {
        var canvas = new Canvas(9, 9);
        canvas.Frame(0, 0, 9, 9, Colour(Cream, Shade), Colour(Cream, Light));
        canvas.Row(2, 1, 5, Colour(Cream, Base));
        return canvas.Image().Sliced(4, 4, 4, 4);
    }

    /// <summary>A sheet on the paper that holds a long list.</summary>
    public static Picture Sheet()
    {
        var canvas = new Canvas(9, 9);
        canvas.Frame(0, 0, 9, 9, Colour(Plum, Line), Colour(Cream, Light), [1]);
        return canvas.Image().Sliced(4, 4, 4, 4);
    }

    public static Picture Slot(Ramp ramp, int paper)
    {
        var canvas = new Canvas(13, 13);
        canvas.Frame(0, 0, 13, 13, Colour(ramp, Line), Colour(ramp, Base), Plates.Notched);
        canvas.Frame(2, 2, 9, 9, Colour(ramp, Line), Colour(Cream, paper));
        canvas.Row(4, 3, 5, Colour(Cream, paper - 1));
        return canvas.Image().Sliced(6, 6, 6, 6);
    }

    public static Picture TickBox(bool isOn)
    {
        var canvas = new Canvas(22, 22);
        canvas.Frame(0, 0, 22, 22, Colour(Plum, Line), Colour(Cream, Light));
        canvas.Row(2, 1, 18, Colour(Cream, Shade));
        if (isOn)
            Signs.DrawMiddle(canvas, Signs.Rows["check"], 11, 11, Leaf, Colour(Leaf, Base));
        return canvas.Image();
    }

    /// <summary>A tab that is open towards the paper below. The chosen tab is drawn higher.</summary>
    /// <param name="rows">The step of the ramp from each given row on.</param>
    public static Picture Tab(Ramp ramp, params (int Start, int Step)[] rows)
    {
        const int height = 34;
        var canvas = new Canvas(13, height);
        var area = canvas.Box(0, 0, 13, height + 9, Rounded);
        var inner = area;
        foreach (var (dx, dy) in new[] { (1, 0), (-1, 0), (0, 1) })
            inner &= canvas.Box(dx, dy, 13, height + 9, Rounded);
        canvas.Fill(area, Colour(Plum, Line));
        foreach (var (start, step) in rows)
            canvas.Fill(inner & canvas.Mask((_, y) => y >= start), Colour(ramp, step));
        return canvas.Image().Sliced(6, 12, 6, 12);
    }

    /// <summary>A card of paper with a strip for the price.</summary>
    /// <param name="line">The colour between paper and strip.</param>
    public static Picture Card(Tone rim, Tone paper, Tone strip, Tone line)
    {
        const int height = 33;
        const int stripHeight = 17;
        var canvas = new Canvas(13, height + 1);
        canvas.Block(0, 1, 13, height, Faint(Ink, Line, 35), Rounded);
        canvas.Frame(0, 0, 13, height, Colour(rim.Ramp, Line), Colour(rim), Rounded);
        canvas.Frame(2, 2, 9, height - 4, Colour(rim.Ramp, Line), Colour(paper));
        var top = height - 3 - stripHeight;
        canvas.Block(3, top, 7, stripHeight, Colour(strip));
        canvas.Row(3, top - 1, 7, Colour(line));
        return canvas.Image().Sliced(6, 6, 6, stripHeight + 6);
    }

    /// <summary>The shade at the end of a list, whose last rows fade into the paper in three steps.</summary>
    public static Picture Sink()
    {
        var canvas = new Canvas(3, 12);
        for (var step = 0; step < 3; step++)
            canvas.Row(0, step * 4, 3, Faint(Cream, Base, 40 + step * 22), 4);
        return canvas.Image().Sliced(1, 6, 1, 5);
    }
}
