using static Velmora.Painter.Core.Canvas;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Panels, buttons and bars for all screens. The game stretches these pictures and writes the words on them. A shadow
/// is an additional row at the bottom.
/// </summary>
sealed class Panels : ISubjects
{
    static readonly int[] notched = [3, 1, 1];

    static readonly Ramp[] tones = [Meadow, Gold, Sky, Berry, Violet, Ember, Plum, Cream, Ink];

    static readonly string[] knob =
    [
        ".......0000.......",
        ".....00332200.....",
        "...003433332200...",
        "..03444433322220..",
        "..04444433322220..",
        ".0344443333222210.",
        ".0333333333222210.",
        "033333333322222110",
        "023333333222222110",
        "022233222222221110",
        "022222222222221110",
        ".0222222222221110.",
        ".0222222222111110.",
        "..02222222111110..",
        "..01121111111110..",
        "...001111111100...",
        ".....00111100.....",
        ".......0000.......",
    ];

    public void AddTo(Album album)
    {
        Add("panel", () => Tiles.Draw(Tiles.Panel, Cream, Plum).Sliced(9, 9, 9, 9));
        // the panel for hard stages
        Add("panel-hard", () => Tiles.Draw(Tiles.Panel, Cream, Ember).Sliced(9, 9, 9, 9));
        Add("plate", () => Plate(notched));
        Add("plate_small", () => Plate(Soft));
        Add("plate_tip", PlateTip);
        Add("tray", Tray);
        Add("well", Well);
        Add("sheet", Sheet);
        Add("slot", () => Slot(Plum, paper: Base));
        Add("slot-chosen", () => Slot(Gold, paper: Light));
        Add("banner", Banner);
        Add("balloon", Balloon);
        Add("balloon_tip", BalloonTip);
        Add("picture_frame", PictureFrame);
        Add("focus", Focus);
        Add("chosen", Chosen);
        foreach (var ramp in tones)
        {
            var name = ramp.ToString().ToLowerInvariant();
            Add($"button-{name}", () => Tiles.Draw(Tiles.Button, ramp, Plum).Sliced(11, 6, 11, 8));
            Add($"button_down-{name}", () => ButtonDown(ramp));
            Add($"ribbon-{name}", () => Ribbon(ramp, 30, lip: 4));
            Add($"ribbon_small-{name}", () => Ribbon(ramp, 18, lip: 3));
            Add($"badge-{name}", () => Badge(ramp));
            // Light green would be hard to see on the paper.
            var filling = ramp == Meadow ? Leaf : ramp;
            Add($"bar-{name}", () => BarFill(filling, 7));
            Add($"bar_pale-{name}", () => BarFill(filling, 7, paler: 1));
        }
        Add("groove", () => Groove(11, isDeep: true));
        Add("groove-paper", PaperGroove);
        Add("slider_groove", () => Groove(10, isDeep: false));
        Add("slider_fill", () => BarFill(Leaf, 6));
        Add("knob", () => Tiles.Draw(knob, Gold, Plum));
        Add("toggle-off", () => Tiles.Draw(Tiles.Toggle, Cream, Plum));
        Add("toggle-on", () => Tiles.Draw(Tiles.ToggleOn, Cream, Leaf, lighter: 1));
        Add("tick_box-off", () => TickBox(isOn: false));
        Add("tick_box-on", () => TickBox(isOn: true));
        Add("tab", () => Tab(Plum, (0, 3), (3, 2), (30, 1)));
        Add("tab-chosen", () => Tab(Cream, (0, 4), (3, 3), (5, 2)));
        Add(
            "card",
            () => Card(Plum, Colour(Plum, Light), Colour(Cream, Light), Colour(Cream, Base), Colour(Cream, Shade))
        );
        Add(
            "card-chosen",
            () => Card(Gold, Colour(Gold, Base), Colour(Cream, Light), Colour(Gold, Light), Colour(Gold, Shade))
        );
        Add(
            "card-owned",
            () =>
                Card(
                    Plum,
                    Colour(Plum, Light),
                    Colour(FeltButter, Base),
                    Colour(FeltButter, Shade),
                    Colour(Cream, Shade)
                )
        );
        Add(
            "card-gems",
            () => Card(Plum, Colour(Plum, Light), Colour(Petal, Shine), Colour(Violet, Shine), Colour(Cream, Shade))
        );
        Add("plus", Plus);
        Add("done", Done);
        Add("goes_on", () => Mark(Signs.Rows["right"], Colour(Plum, Base)));
        Add("locked", () => Mark(Signs.Rows["lock"], Colour(Plum, Base)));
        Add("owned", () => Mark(Signs.Rows["check"], Colour(Leaf, Shade)));
        Add("waiting_mark", WaitingMark);
        Add("waiting_mark-seen", WaitingMarkSeen);
        Add("page_dot", () => PageDot(isShown: false));
        Add("page_dot-shown", () => PageDot(isShown: true));
        Add("more_below", MoreBelow);
        Add("sink", Sink);
        return;

        void Add(string name, Func<Picture> draw) => album.Add($"panels/{name}", draw);
    }

    static Picture ButtonDown(Ramp ramp)
    {
        // The pressed key has the same size as the one that stands up.
        var picture = new Picture(Tiles.ButtonDown[0].Length, Tiles.ButtonDown.Length + 4);
        picture.Add(Tiles.Draw(Tiles.ButtonDown, ramp, Plum), 0, 3);
        return picture.Sliced(11, 10, 11, 7);
    }

    // ---- over the play field: dark plates that only tell, trays that hold buttons

    static Picture Plate(int[] corner)
    {
        var canvas = new Canvas(13, 14);
        canvas.Block(0, 1, 13, 13, Shadow, corner);
        // a lit edge along the top
        canvas.Frame(0, 0, 13, 13, Colour(Ink, Line), Colour(Plum, Base), corner);
        canvas.Frame(1, 1, 11, 11, Colour(Plum, Shade), Colour(Plum, Line), corner);
        canvas.Row(corner[0] + 1, 1, 11 - 2 * corner[0], Colour(Plum, Base));
        return canvas.Image().Sliced(6, 6, 6, 7);
    }

    /// <summary>
    /// The tip that connects a plate with the thing that it describes; it covers the plate's lower line.
    /// </summary>
    static Picture PlateTip()
    {
        var canvas = new Canvas(13, 8);
        for (var row = 0; row < 7; row++)
        {
            canvas.Row(row, row, 13 - 2 * row, Colour(Ink, Line));
            canvas.Row(row + 1, row, 11 - 2 * row, Colour(Plum, Shade));
            canvas.Row(row + 2, row, 9 - 2 * row, Colour(Plum, Line));
        }
        return canvas.Image();
    }

    static Picture Tray()
    {
        var canvas = new Canvas(13, 14);
        canvas.Block(0, 1, 13, 13, Shadow, Rounded);
        canvas.Frame(0, 0, 13, 13, Colour(Ink, Line), Colour(Plum, Shade), Rounded);
        canvas.Frame(1, 1, 11, 11, Colour(Plum, Base), Colour(Plum, Line), notched);
        canvas.Row(5, 1, 3, Colour(Plum, Light));
        return canvas.Image().Sliced(6, 6, 6, 7);
    }

    static Picture Banner()
    {
        var canvas = new Canvas(9, 10);
        canvas.Block(0, 1, 9, 9, Shadow, Soft);
        canvas.Frame(0, 0, 9, 9, Colour(Ink, Line), Colour(Plum, Line));
        // a golden line above and below the words
        canvas.Row(3, 2, 3, Colour(Gold, Base));
        canvas.Row(3, 6, 3, Colour(Gold, Shade));
        return canvas.Image().Sliced(4, 4, 4, 5);
    }

    static Picture Balloon()
    {
        var canvas = new Canvas(13, 14);
        canvas.Block(0, 1, 13, 13, Shadow, Rounded);
        canvas.Frame(0, 0, 13, 13, Colour(Plum, Line), Colour(Cream, Light), Rounded);
        return canvas.Image().Sliced(6, 6, 6, 7);
    }

    /// <summary>The tip that connects a speech bubble with the speaker; it covers the bubble's lower line.</summary>
    static Picture BalloonTip()
    {
        var canvas = new Canvas(11, 6);
        for (var row = 0; row < 6; row++)
        {
            canvas.Row(row, row, 11 - 2 * row, Colour(Plum, Line));
            canvas.Row(row + 1, row, 9 - 2 * row, Colour(Cream, Light));
        }
        return canvas.Image();
    }

    /// <summary>
    /// A frame around pictures of places that the player has reached. It covers two pixels of the picture.
    /// </summary>
    static Picture PictureFrame()
    {
        var canvas = new Canvas(13, 13);
        var ring = canvas.Box(0, 0, 13, 13, Soft) & ~canvas.Box(5, 5, 3, 3);
        canvas.Fill(ring, Colour(Plum, Line));
        canvas.Fill(ring & canvas.Box(1, 1, 11, 11, [1]), Colour(Gold, Base));
        canvas.Fill(ring & canvas.Box(2, 1, 9, 1), Colour(Gold, Light));
        canvas.Fill(ring & canvas.Box(2, 11, 9, 1), Colour(Gold, Shade));
        canvas.Fill(ring & canvas.Box(4, 4, 5, 5), Colour(Plum, Line));
        return canvas.Image().Sliced(6, 6, 6, 6);
    }

    /// <summary>
    /// The gamepad's focus frame, three pixels wide and brighter than the golden frame of chosen things.
    /// </summary>
    static Picture Focus()
    {
        var canvas = new Canvas(25, 25);
        var ring = canvas.Box(0, 0, 25, 25, Big) & ~canvas.Box(3, 3, 19, 19, Rounded);
        canvas.Fill(ring, Colour(Gold, Base));
        canvas.Fill(ring & ~canvas.Box(2, 2, 21, 21, Rounded), Colour(Gold, Shine));
        canvas.Fill(ring & ~canvas.Box(1, 1, 23, 23, Big), Colour(Gold, Line));
        return canvas.Image().Sliced(12, 12, 12, 12);
    }

    /// <summary>The frame around a chosen picture, broader than the focus frame.</summary>
    static Picture Chosen()
    {
        var canvas = new Canvas(25, 25);
        var ring = canvas.Box(0, 0, 25, 25, Big) & ~canvas.Box(6, 6, 13, 13, Soft);
        canvas.Fill(ring, Colour(Gold, Base));
        canvas.Fill(ring & canvas.Mask((_, y) => y < 2), Colour(Gold, Light));
        canvas.Fill(ring & canvas.Mask((_, y) => y > 22), Colour(Gold, Shade));
        canvas.Fill(ring & ~canvas.Box(1, 1, 23, 23, Big), Colour(Gold, Line));
        return canvas.Image().Sliced(12, 12, 12, 12);
    }

    // ---- title bands, marks

    /// <summary>A ribbon with pointed ends. The game changes only its width.</summary>
    static Picture Ribbon(Ramp ramp, int height, int lip)
    {
        const int width = 29;
        var canvas = new Canvas(width, height + 1);
        for (var y = 0; y < height; y++)
        {
            var step =
                y <= 2 ? Light
                : y >= height - 1 - lip ? Shade
                : Base;
            canvas.Row(Inset(y), y, width - 2 * Inset(y), Colour(ramp, step));
            // The outline: the whole first and last row, and in other rows as many pixels as the neighbouring rows are
            // shorter.
            var line =
                y == 0 || y == height - 1 ? width : Max(Inset(y) + 1, Max(Inset(y - 1), Inset(y + 1))) - Inset(y);
            line = Min(line, width - 2 * Inset(y));
            canvas.Row(Inset(y), y, line, Colour(ramp, Line));
            canvas.Row(width - Inset(y) - line, y, line, Colour(ramp, Line));
        }
        canvas.Row(Inset(height - 1), height, width - 2 * Inset(height - 1), Shadow);
        if (height > 20)
            canvas.Row(12, 3, 7, Colour(ramp, Shine));
        return canvas.Image().Sliced(20, height / 2, 8, height / 2);

        int Inset(int row) => (int)(Abs(row - (height - 1) / 2.0) / 2);
    }

    static Picture Badge(Ramp ramp)
    {
        var canvas = new Canvas(9, 14);
        canvas.Frame(0, 0, 9, 14, Colour(ramp, Line), Colour(ramp, Base));
        // a light upper and a dark lower edge
        canvas.Row(2, 1, 5, Colour(ramp, Light));
        canvas.Row(2, 12, 5, Colour(ramp, Shade));
        return canvas.Image().Sliced(4, 6, 4, 6);
    }

    static Picture WaitingMark()
    {
        var canvas = new Canvas(13, 13);
        canvas.Frame(0, 0, 13, 13, Colour(Berry, Line), Colour(Berry, Base), Rounded);
        canvas.Row(4, 1, 5, Colour(Berry, Light));
        // an exclamation mark
        canvas.Block(5, 3, 2, 4, Colour(White));
        canvas.Block(5, 8, 2, 2, Colour(White));
        return canvas.Image();
    }

    /// <summary>
    /// A small, calm mark for news that the player has already seen. It sits in a corner that fits square and round
    /// keys.
    /// </summary>
    static Picture WaitingMarkSeen()
    {
        var canvas = new Canvas(13, 13);
        int[] rounded = [2, 1, 0, 0, 0, 0, 1, 2];
        for (var y = 0; y < rounded.Length; y++)
            canvas.Row(rounded[y], 5 + y, 8 - 2 * rounded[y], Colour(Plum, Line));
        for (var y = 1; y < rounded.Length - 1; y++)
            canvas.Row(rounded[y] + 1, 5 + y, 6 - 2 * rounded[y], Colour(Gold, y == 1 ? Light : Base));
        return canvas.Image();
    }

    static Picture Plus()
    {
        var canvas = new Canvas(14, 14);
        canvas.Frame(0, 0, 14, 14, Colour(Meadow, Line), Colour(Meadow, Base));
        canvas.Row(2, 1, 10, Colour(Meadow, Light));
        canvas.Row(2, 11, 10, Colour(Meadow, Shade), 2);
        // a plus
        canvas.Block(4, 5, 6, 2, Colour(White));
        canvas.Block(6, 3, 2, 6, Colour(White));
        return canvas.Image();
    }

    /// <summary>The mark on clothes that the hero wears, and on finished tasks.</summary>
    static Picture Done()
    {
        var canvas = new Canvas(17, 17);
        canvas.Frame(0, 0, 17, 17, Colour(Meadow, Line), Colour(Meadow, Base));
        canvas.Row(2, 1, 13, Colour(Meadow, Light));
        canvas.Row(2, 14, 13, Colour(Meadow, Shade), 2);
        canvas.Dots(Dots(Signs.Rows["check"], 3, 5), Colour(White));
        return canvas.Image();
    }

    /// <summary>A sign without a ring, for use on paper.</summary>
    static Picture Mark(string[] rows, Rgba paint)
    {
        var canvas = new Canvas(rows[0].Length, rows.Length);
        canvas.Dots(Dots(rows, 0, 0), paint);
        return canvas.Image();
    }

    // ---- bars

    static Picture Groove(int height, bool isDeep)
    {
        var canvas = new Canvas(9, height);
        canvas.Frame(0, 0, 9, height, Colour(Ink, Line), Colour(Ink, Base));
        if (isDeep)
            canvas.Row(2, 1, 5, Colour(Ink, Shade));
        return canvas.Image().Sliced(4, 4, 4, 4);
    }

    /// <summary>A groove in paper. While it is empty, it is no darker than the words around it.</summary>
    static Picture PaperGroove()
    {
        var canvas = new Canvas(9, 11);
        canvas.Frame(0, 0, 9, 11, Colour(Cream, Line), Colour(Cream, Base));
        canvas.Row(1, 1, 7, Colour(Cream, Shade));
        return canvas.Image().Sliced(4, 4, 4, 4);
    }

    /// <summary>The filling of a bar, two pixels from the bar's edges.</summary>
    static Picture BarFill(Ramp ramp, int height, int paler = 0)
    {
        var canvas = new Canvas(9, height);
        for (var y = 0; y < height; y++)
        {
            var step =
                y == 0 ? Light
                : y == height - 1 ? Shade
                : Base;
            canvas.Row(0, y, y == 0 || y == height - 1 ? 8 : 9, Colour(ramp, step + paler));
        }
        if (paler == 0)
            canvas.Row(2, 0, 4, Colour(ramp, Shine));
        return canvas.Image().Sliced(7, 2, 1, 2);
    }

    // ---- on paper

    static Picture Well()
    {
        var canvas = new Canvas(9, 9);
        canvas.Frame(0, 0, 9, 9, Colour(Cream, Shade), Colour(Cream, Light));
        canvas.Row(2, 1, 5, Colour(Cream, Base));
        return canvas.Image().Sliced(4, 4, 4, 4);
    }

    /// <summary>A sheet on the paper that holds a long list.</summary>
    static Picture Sheet()
    {
        var canvas = new Canvas(9, 9);
        canvas.Frame(0, 0, 9, 9, Colour(Plum, Line), Colour(Cream, Light), [1]);
        return canvas.Image().Sliced(4, 4, 4, 4);
    }

    static Picture Slot(Ramp ramp, int paper)
    {
        var canvas = new Canvas(13, 13);
        canvas.Frame(0, 0, 13, 13, Colour(ramp, Line), Colour(ramp, Base), notched);
        canvas.Frame(2, 2, 9, 9, Colour(ramp, Line), Colour(Cream, paper));
        canvas.Row(4, 3, 5, Colour(Cream, paper - 1));
        return canvas.Image().Sliced(6, 6, 6, 6);
    }

    static Picture TickBox(bool isOn)
    {
        var canvas = new Canvas(22, 22);
        canvas.Frame(0, 0, 22, 22, Colour(Plum, Line), Colour(Cream, Light));
        canvas.Row(2, 1, 18, Colour(Cream, Shade));
        if (isOn)
            Sign(canvas, Signs.Rows["check"], 11, 11, Leaf, Colour(Leaf, Base));
        return canvas.Image();
    }

    /// <summary>A tab that is open towards the paper below. The chosen tab is drawn higher.</summary>
    /// <param name="rows">The step of the ramp from each given row on.</param>
    static Picture Tab(Ramp ramp, params (int Start, int Step)[] rows)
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
    static Picture Card(Ramp frame, Rgba rim, Rgba paper, Rgba strip, Rgba line)
    {
        const int height = 33;
        const int stripHeight = 17;
        var canvas = new Canvas(13, height + 1);
        canvas.Block(0, 1, 13, height, Faint(Ink, Line, 35), Rounded);
        canvas.Frame(0, 0, 13, height, Colour(frame, Line), rim, Rounded);
        canvas.Frame(2, 2, 9, height - 4, Colour(frame, Line), paper);
        var top = height - 3 - stripHeight;
        canvas.Block(3, top, 7, stripHeight, strip);
        canvas.Row(3, top - 1, 7, line);
        return canvas.Image().Sliced(6, 6, 6, stripHeight + 6);
    }

    static Picture PageDot(bool isShown)
    {
        var canvas = new Canvas(10, 10);
        canvas.Frame(0, 0, 10, 10, Colour(Plum, Line), isShown ? Colour(Gold, Base) : Colour(Plum, Base), notched);
        if (isShown)
            canvas.Row(3, 2, 3, Colour(Gold, Shine));
        return canvas.Image();
    }

    /// <summary>The sign that a list goes on below.</summary>
    static Picture MoreBelow()
    {
        var canvas = new Canvas(34, 14);
        canvas.Frame(0, 0, 34, 14, Colour(Plum, Line), Colour(Plum, Base), Rounded);
        Sign(canvas, Signs.Rows["down"], 17, 7, Plum, Colour(White));
        return canvas.Image();
    }

    /// <summary>The shade at the end of a list, whose last rows fade into the paper in three steps.</summary>
    static Picture Sink()
    {
        var canvas = new Canvas(3, 12);
        for (var step = 0; step < 3; step++)
            canvas.Row(0, step * 4, 3, Faint(Cream, Base, 40 + step * 22), 4);
        return canvas.Image().Sliced(1, 6, 1, 5);
    }

    /// <summary>Draws a sign with its middle at x, y.</summary>
    public static void Sign(Canvas canvas, string[] rows, int x, int y, Ramp ground, Rgba paint)
    {
        var dots = Dots(rows, x - rows[0].Length / 2, y - rows.Length / 2);
        canvas.Dots(
            from dot in dots
            from dx in Enumerable.Range(-1, 3)
            from dy in Enumerable.Range(-1, 4)
            select (dot.X + dx, dot.Y + dy),
            Colour(ground, Line)
        );
        canvas.Dots(dots, paint);
    }

    /// <summary>The pixels of a sign whose upper left is at x, y.</summary>
    static List<(int X, int Y)> Dots(string[] rows, int x, int y) =>
        [
            .. from j in Enumerable.Range(0, rows.Length)
            from i in Enumerable.Range(0, rows[j].Length)
            where rows[j][i] == '#'
            select (x + i, y + j),
        ];
}
