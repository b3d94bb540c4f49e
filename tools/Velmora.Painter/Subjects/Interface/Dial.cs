namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// A dial that shows how deep the dungeon is today. Each segment is a picture as large as the whole dial: open segments
/// are coloured, today's has a pale rim, and closed ones are behind a chain. The hand turns around its pivot and points
/// up. dial_large is drawn at double size.
/// </summary>
sealed class Dial : ISubjects
{
    const double Radius = 62;

    /// <summary>Radii between which the segments lie.</summary>
    const double InnerRadius = 17;

    /// <inheritdoc cref="InnerRadius"/>
    const double OuterRadius = 57;

    static readonly (Ramp Ramp, Action<Figure, double, double, bool> PaintMark)[] depths =
    [
        (Leaf, DepthMarks.PaintLeaf),
        (Petal, DepthMarks.PaintMushroom),
        (Steel, DepthMarks.PaintStone),
        (Ember, DepthMarks.PaintFlame),
    ];

    public void AddTo(Album album)
    {
        foreach (var (sheet, scale) in new[] { ("dial", 1), ("dial_large", 2) })
        {
            album.Add($"{sheet}/face", () => Face(scale));
            foreach (var depth in Enumerable.Range(0, depths.Length))
            {
                album.Add($"{sheet}/{depth}", () => Segment(scale, depth, isToday: false));
                album.Add($"{sheet}/{depth}-today", () => Segment(scale, depth, isToday: true));
                album.Add($"{sheet}/{depth}-shut", () => Shut(scale, depth));
                album.Add($"{sheet}/{depth}-chain", () => Chain(scale, depth));
            }
            album.Add($"{sheet}/hand", () => Hand(scale));
            album.Add($"{sheet}/hub", () => Hub(scale));
        }
    }

    /// <summary>A canvas whose (0, 0) is the point around which the hand turns.</summary>
    static Figure Canvas(int scale) => new(132 * scale, 78 * scale, scale, (66 * scale, 68 * scale));

    static Picture Face(int scale)
    {
        var fig = Canvas(scale);
        fig.Part(Ellipse(0, 0, Radius + 2), Gold, clip: Above(0), glossy: true);
        fig.Part(Ellipse(0, 0, Radius - 3), Ink, flat: Shade, clip: Above(0));
        fig.Fill(Ellipse(0, 0, InnerRadius), Ink, Line, fig.Mask(Above(0)));
        fig.Part(Box(-Radius - 2, 0, Radius + 2, 8, 1), Gold, light: -0.1);
        return fig.Image();
    }

    static (double From, double To) Angles(int depth) => (180 + depth * 45, 225 + depth * 45);

    /// <summary>The middle of a depth's mark.</summary>
    static (double X, double Y) Middle(int depth) => OnEllipse(0, 0, 40, 40, 202.5 + depth * 45);

    static Area AreaOf(Figure fig, int depth, double rim)
    {
        var (from, to) = Angles(depth);
        return fig.Mask(
            (x, y) =>
            {
                var reach = Hypot(x, y);
                var angle = Mod(Atan2(y, x) / PI * 180, 360);
                // The gap is as wide at its inner as at its outer end.
                var side = rim / Max(reach, 1) / PI * 180;
                return reach > InnerRadius + rim
                    && reach < OuterRadius + 1 - rim
                    && angle > from + side
                    && angle < to - side;
            }
        );
    }

    static Picture Segment(int scale, int depth, bool isToday)
    {
        var fig = Canvas(scale);
        var ramp = depths[depth].Ramp;
        if (isToday)
            fig.Paint(AreaOf(fig, depth, 0), Cream, Shine);
        var field = AreaOf(fig, depth, isToday ? 1.6 : 0.8);
        fig.Paint(
            field,
            ramp,
            (x, y) =>
                isToday ? Light
                : Hypot(x, y) < InnerRadius + 9 ? Shade
                : Base
        );
        PaintMark(fig, depth, isShut: false);
        return fig.Image();
    }

    static Picture Shut(int scale, int depth)
    {
        var fig = Canvas(scale);
        fig.Paint(AreaOf(fig, depth, 0.8), Ink, Shade);
        fig.Paint(AreaOf(fig, depth, 0) & ~AreaOf(fig, depth, 0.8), Ink, Line);
        PaintMark(fig, depth, isShut: true);
        return fig.Image();
    }

    /// <summary>Paints a depth's mark. On a closed depth, the mark is dark.</summary>
    static void PaintMark(Figure fig, int depth, bool isShut)
    {
        var (x, y) = Middle(depth);
        depths[depth].PaintMark(fig, x, y, isShut);
    }

    /// <summary>
    /// A taut chain across a closed depth, from the inner to the outer rim, with a lock in its middle.
    /// </summary>
    static Picture Chain(int scale, int depth)
    {
        var fig = Canvas(scale);
        var (from, to) = Angles(depth);
        var middle = (from + to) / 2;
        var (a, b) = (
            OnEllipse(0, 0, InnerRadius, InnerRadius, middle),
            OnEllipse(0, 0, OuterRadius, OuterRadius, middle)
        );
        var turn = Atan2(b.Y - a.Y, b.X - a.X) / PI * 180;
        // Links overlap, so that no gap is left. Every second one lies flat and shows its hole.
        const int links = 10;
        foreach (var isFlat in new[] { true, false })
            for (var link = isFlat ? 0 : 1; link <= links; link += 2)
            {
                var share = (double)link / links;
                var (x, y) = (a.X + (b.X - a.X) * share, a.Y + (b.Y - a.Y) * share);
                fig.Part(Ellipse(x, y, 3.4, isFlat ? 2.7 : 1.3, turn: turn), Steel, flat: isFlat ? Base : Light);
                if (isFlat)
                    fig.Fill(Ellipse(x, y, 1.8, 1, turn: turn), Steel, Line);
            }
        fig.Erase(~AreaOf(fig, depth, 0.8));
        var (cx, cy) = ((a.X + b.X) / 2, (a.Y + b.Y) / 2 + 2);
        fig.Part(Arc(cx, cy - 4, 3.6, 4.4, 180, 360, 1.2), Steel, glossy: true);
        fig.Part(Box(cx - 6, cy - 4, cx + 6, cy + 5, 1.4), Gold, glossy: true, contact: 1);
        fig.Fill(Union(Ellipse(cx, cy - 0.6, 1.4), Box(cx - 0.6, cy, cx + 0.6, cy + 2.8)), Gold, Line);
        return fig.Image();
    }

    static Picture Hand(int scale)
    {
        var fig = new Figure(20 * scale, 52 * scale, scale, (10 * scale, 44 * scale));
        fig.Part(Polygon([(-4, 0), (0, -40), (4, 0)], 1.4), Cream);
        return fig.Image().At(10 * scale, 44 * scale);
    }

    static Picture Hub(int scale)
    {
        var fig = new Figure(24 * scale, 24 * scale, scale, (12 * scale, 12 * scale));
        fig.Part(Ellipse(0, 0, 8.4), Gold, glossy: true);
        fig.Part(Polygon([(0, -4.4), (4, 0), (0, 4.4), (-4, 0)], 1.4), Berry, glossy: true);
        return fig.Image().At(12 * scale, 12 * scale);
    }
}
