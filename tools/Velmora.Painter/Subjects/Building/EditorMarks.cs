using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Building;

/// <summary>Marks that the editor draws over a stage: frames around cells, and an enemy's path.</summary>
sealed class EditorMarks : ISubjects
{
    const int Size = Edges.Tile;

    public void AddTo(Album album)
    {
        album.Add("cells/ok", () => Cell((Leaf, Shade), Faint(Meadow, Shine, 45)));
        album.Add("cells/no", No);
        album.Add("cells/paint", () => Cell((Cream, Shine), Faint(Cream, Shine, 55)));
        album.Add("cells/frame", FrameCorners);
        album.Add(
            "cells/frame-ground",
            () =>
                new(Size, Size, (x, y) => x is > 3 and < 28 && y is > 3 and < 28 ? Faint(Cream, Shine, 70) : Rgba.Clear)
        );
        album.Add("cells/lane", () => new(Size, Size, (_, _) => Faint(Straw, Shine, 55)));
        album.Add("cells/up", () => Arrow());
        album.Add("cells/left", () => Arrow().QuarterTurned());
        album.Add("cells/down", () => Arrow().QuarterTurned().QuarterTurned());
        album.Add("cells/right", () => Arrow().QuarterTurned().Flipped());
        album.Add("cells/wait", Wait);
        album.Add("cells/blocked", Blocked);
    }

    /// <summary>A frame around a cell, with a translucent filling, so that the cell's content stays visible.</summary>
    static Picture Cell(Tone line, Rgba filling)
    {
        var canvas = new Canvas(Size, Size);
        canvas.Block(1, 1, 30, 30, Colour(line), Canvas.Soft);
        var frame = canvas.Image();
        return new(Size, Size, (x, y) => x is > 2 and < 29 && y is > 2 and < 29 ? filling : frame[x, y]);
    }

    /// <summary>
    /// The frame around a cell where a piece can't stand. It is hatched, so that not only its colour says so.
    /// </summary>
    static Picture No()
    {
        var cell = Cell((Berry, Shade), Faint(Berry, Light, 45));
        return new(
            Size,
            Size,
            (x, y) => cell[x, y].A is > 0 and < 255 && Mod(x + y, 9) < 2 ? Colour(Berry, Shade) : cell[x, y]
        );
    }

    /// <summary>
    /// The corners of the frame that shows the current cell to players without a mouse. They are short, because the
    /// cell's content stands behind them.
    /// </summary>
    static Picture FrameCorners()
    {
        var frame = new Canvas(Size, Size);
        frame.Frame(0, 0, Size, Size, Colour(Gold, Line), Colour(Gold, Light));
        frame.Frame(2, 2, 28, 28, Colour(Gold, Base), Colour(Gold, Line), []);
        var drawn = frame.Image();
        return new(
            Size,
            Size,
            (x, y) =>
                x is > 7 and < 24 || y is > 7 and < 24 || (x is > 3 and < 28 && y is > 3 and < 28)
                    ? Rgba.Clear
                    : drawn[x, y]
        );
    }

    /// <summary>A step of the path, upwards.</summary>
    static Picture Arrow()
    {
        var icon = new Icon(13, 10);
        icon.Polygon(Gold, [(6.5, -0.5), (13.5, 6.5), (9, 6.5), (9, 10), (4, 10), (4, 6.5), (-0.5, 6.5)], seam: false);
        icon.Tint((_, _) => true, lighter: 1);
        icon.Tint((x, y) => y < 6 && Abs(x - 6.5) > y - 1, lighter: 1);
        return icon.Image();
    }

    /// <summary>A step of the path in which the enemy hops on the spot.</summary>
    static Picture Wait()
    {
        var icon = new Icon(11, 11);
        icon.Ellipse(Gold, 5.5, 5.5, 5.4, 5.4, lighter: 1);
        icon.Ellipse(Gold, 5.5, 5.5, 2.4, 2.4, lighter: -2);
        return icon.Image();
    }

    /// <summary>A step of the path that is blocked.</summary>
    static Picture Blocked()
    {
        var icon = new Icon(13, 13);
        icon.Tube(Berry, [(2.4, 2.4), (10.6, 10.6)], 2.2, seam: false);
        icon.Tube(Berry, [(10.6, 2.4), (2.4, 10.6)], 2.2, seam: false);
        return icon.Image();
    }
}
