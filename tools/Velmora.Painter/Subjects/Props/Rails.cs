using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// Rails for the mine cart. They belong to the ground, so they are flat and calm, without an outline. A piece's name
/// consists of the ground below it and the sides that it joins; a piece with a single side ends at a buffer.
/// </summary>
sealed class Rails : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>Where the two rails cross the cell's sides.</summary>
    static readonly double[] railPlaces = [9.5, 22.5];

    /// <summary>Pixels from the middle of a sleeper to that of the next one.</summary>
    const int SleeperDistance = 8;

    static readonly string[] pieces =
    [
        "left-right",
        "up-down",
        "left-up",
        "left-down",
        "right-up",
        "right-down",
        "left",
        "right",
        "up",
        "down",
    ];

    /// <summary>Junctions, at which the cart can change its direction.</summary>
    static readonly string[] meetings =
    [
        "left-right-up",
        "left-right-down",
        "left-up-down",
        "right-up-down",
        "left-right-up-down",
    ];

    /// <summary>The course of a track through its cell.</summary>
    /// <param name="Place">Returns how far along the track a pixel lies, and how far across.</param>
    /// <param name="End">Length of the track.</param>
    /// <param name="Reach">How far the sleepers reach to the inner side.</param>
    /// <param name="Turn">The angle by which the track turns with each pixel along it.</param>
    readonly record struct Way(
        Func<double, double, (double Along, double Across)> Place,
        double End,
        double Reach,
        double Turn = 0
    );

    public void AddTo(Album album)
    {
        foreach (var (ground, ramp) in new[] { ("grass", Meadow), ("path", Path), ("earth", Soil), ("water", Water) })
        foreach (var piece in pieces)
            album.Add($"rails/{piece}-{ground}", () => Draw(piece.Split('-'), ramp));
        foreach (var (ground, ramp) in new[] { ("grass", Meadow), ("path", Path), ("earth", Soil) })
        foreach (var piece in meetings)
            album.Add($"rails/{piece}-{ground}", () => DrawMeeting(piece.Split('-'), ramp));
    }

    static Way WayThrough(string[] sides)
    {
        if (sides is [var first, var second] && (first is "left" or "right") != (second is "left" or "right"))
        {
            // a quarter circle around the corner that both sides share
            const double turn = PI / 2 / Tile;
            var x0 = first == "right" ? Tile : 0;
            var y0 = second == "down" ? Tile : 0;
            return new(
                (x, y) => (Atan2(Abs(y - y0), Abs(x - x0)) / turn, Hypot(x - x0, y - y0)),
                End: Tile + 0.01,
                Reach: 9,
                turn
            );
        }
        var isLying = sides[0] is "left" or "right";
        var isEnd = sides.Length == 1;
        var isBackwards = isEnd && sides[0] is "right" or "down";
        return new(
            (x, y) =>
            {
                var (along, across) = isLying ? (x, y) : (y, x);
                return (isBackwards ? Tile - along : along, across);
            },
            End: isEnd ? Tile - 6 : Tile,
            Reach: 11.5
        );
    }

    static Picture Draw(string[] sides, Ramp ground)
    {
        var fig = new Figure(Tile, Tile);
        var way = WayThrough(sides);
        if (ground == Water)
            PaintTrestle(fig, way);
        PaintSleepers(fig, way, ground);
        foreach (var middle in railPlaces)
            PaintRails(fig, Rail(fig, way, middle));
        if (sides is [var only])
            PaintBuffer(fig, only);
        return fig.Image();
    }

    /// <summary>
    /// A junction: the sleepers of one track go on through it, and those of the other end before its rail.
    /// </summary>
    static Picture DrawMeeting(string[] sides, Ramp ground)
    {
        var fig = new Figure(Tile, Tile);
        List<Way> ways = [.. sides.Select(side => WayThrough([side]) with { End = 24 })];
        string[] through = sides.Contains("left") && sides.Contains("right") ? ["left", "right"] : ["up", "down"];
        PaintSleepers(fig, WayThrough(through), ground);
        var rails = new Area(Tile, Tile);
        foreach (var way in ways)
        foreach (var middle in railPlaces)
            rails |= Rail(fig, way, middle);
        PaintRails(fig, rails);
        return fig.Image();
    }

    /// <param name="middle">Where the rail crosses the cell's sides.</param>
    static Area Rail(Figure fig, Way way, double middle) =>
        fig.Mask((x, y) => way.Place(x, y) is var (along, across) && Abs(across - middle) < 1.5 && along < way.End);

    /// <summary>Paints rails that have a shadow below them, and light on their upper and left edges.</summary>
    static void PaintRails(Figure fig, Area rails)
    {
        fig.Paint(rails.Shifted(0, 1) & ~rails, Soil, Line);
        fig.Paint(rails, Steel, Base);
        fig.Paint(rails & ~(rails.Shifted(0, 1) & rails.Shifted(1, 0)), Steel, Light);
    }

    /// <summary>Paints two beams that carry the track over water, and their shadow.</summary>
    static void PaintTrestle(Figure fig, Way way)
    {
        var beams = fig.Mask(
            (x, y) =>
                way.Place(x, y) is var (along, across)
                && railPlaces.Any(middle => Abs(across - middle) < 3.5)
                && along < way.End
        );
        fig.Paint(beams.Shifted(0, 3) | beams.Shifted(0, 5) | beams.Shifted(0, 6), Water, Line);
        fig.Paint(beams.Shifted(0, 1) | beams.Shifted(0, 2), Soil, Line);
        fig.Paint(beams, Wood, Shade);
    }

    static void PaintSleepers(Figure fig, Way way, Ramp ground)
    {
        var wood = fig.Mask(
            (x, y) =>
                way.Place(x, y) is var (along, across)
                && IsOnSleeper(along, across, way.Turn)
                && across > 16 - way.Reach
                && across < 27.5
                && along < way.End
        );
        fig.Paint((wood.Shifted(0, 1) | wood.Shifted(0, 2)) & ~wood, ground, Shade);
        fig.Paint(wood, Wood, Base);
        fig.Paint(wood & ~wood.Shifted(0, 1), Wood, Light);
        fig.Paint(wood & ~wood.Shifted(0, -1), Wood, Shade);
    }

    /// <summary>
    /// Whether a place of the track lies on a sleeper. In a bend there are only three, or they would touch at the inner
    /// rail.
    /// </summary>
    static bool IsOnSleeper(double along, double across, double turn)
    {
        if (turn == 0)
            return Abs(Mod(along, SleeperDistance) - SleeperDistance / 2) < 2;
        const double step = PI / 6;
        return Abs(across * Sin(Mod(along * turn, step) - step / 2)) < 2;
    }

    /// <summary>Paints a buffer: a striped beam across the track's end.</summary>
    static void PaintBuffer(Figure fig, string joined)
    {
        var beam = joined switch
        {
            "left" => Box(25, 5, 30, 26),
            "right" => Box(2, 5, 7, 26),
            "up" => Box(5, 22, 27, 28),
            _ => Box(5, 3, 27, 9),
        };
        var area = fig.Part(beam, Cream, flat: Light);
        var shade = area & ~area.Shifted(0, -1);
        fig.Change(area, dot => Mod(dot.X + dot.Y, 10) < 5 ? (Berry, Base) : (dot.Ramp, dot.Step));
        fig.Change(shade, dot => (dot.Ramp, dot.Step - 1));
    }
}
