namespace Velmora.Painter.Subjects.House;

/// <summary>
/// Everything that surrounds the house's rooms: passages, the way out, walls and dark corners, and the editor's grid.
/// </summary>
sealed class RoomEdges : ISubjects
{
    const int WidthOfRunner = 26;

    public void AddTo(Album album)
    {
        album.Add("house_room/passage", Passage);
        album.Add("house_room/runner", RunnerEnd);
        album.Add("house_room/way-out", WayOut);
        album.Add("house_room/beam", Beam);
        album.Add("house_room/white", () => new Picture(8, 8, (_, _) => Colour(White)));
        album.Add("house_room/corner-up", () => Corner(isUp: true));
        album.Add("house_room/corner-down", () => Corner(isUp: false));
        album.Add("house_room/lamplight", Lamplight);
        album.Add("house_room/grid", Grid);
    }

    /// <summary>
    /// A passage through a wall that is one cell thick: boards between wooden posts, and a runner that leads over both
    /// thresholds.
    /// </summary>
    static Picture Passage()
    {
        const int wide = 36;
        const int high = 52;
        const int jamb = 10;
        const int post = 9;
        var fig = new Figure(wide, high);
        fig.Paint(fig.All, Ramp.Path, (x, y) => y < jamb + 3 || Mod(x, 9) < 1 ? Shade : Base);
        fig.Paint(
            fig.Mask((x, _) => Abs(x - wide / 2) > wide / 2 - 4),
            Wood,
            (x, _) => Mod(x, wide - 4) < 1 ? Shade : Light
        );
        PaintRunner(fig, 0, wide, (high - WidthOfRunner) / 2, lozenge: 6);
        foreach (var top in new[] { 0, high - jamb })
        {
            fig.Paint(fig.Mask(Box(0, top, wide, top + jamb)), Wood, (_, y) => y > top + jamb - 1 ? Line : Shade);
            foreach (var left in new[] { 0, wide - post })
                PaintPost(fig, left, left + post, top, top + jamb, capHeight: 4);
        }
        return fig.Image();
    }

    /// <summary>The runner's fringed end in a room. The game mirrors it for the room on the other side.</summary>
    static Picture RunnerEnd()
    {
        const int fringe = 3;
        var fig = new Figure(20, WidthOfRunner);
        fig.Paint(fig.Mask((x, y) => x < fringe && Mod(y, 3) > 1), Cream, Shade);
        PaintRunner(fig, fringe, 20, 0, lozenge: 12);
        fig.Paint(fig.Mask(Box(fringe, 0, fringe + 1, WidthOfRunner)), Berry, Line);
        return fig.Image();
    }

    /// <summary>Paints red cloth with a pale line along each side.</summary>
    /// <param name="lozenge">Where a lozenge is woven in; others follow every 12 pixels.</param>
    static void PaintRunner(Figure fig, int left, int right, int top, int lozenge)
    {
        var cloth = fig.Mask(Box(left, top, right, top + WidthOfRunner));
        double FromSide(double y) => Min(y - top, top + WidthOfRunner - y);
        fig.Paint(cloth, Berry, (_, y) => FromSide(y) < 1 ? Line : Shade);
        fig.Paint(cloth & fig.Mask((_, y) => FromSide(y) is > 3 and < 4), Cream, Shade);
        fig.Paint(
            cloth & fig.Mask((x, y) => Abs(Mod(x - lozenge + 6, 12) - 6) + Abs(y - top - WidthOfRunner / 2) < 5),
            Berry,
            Base
        );
    }

    /// <summary>
    /// The way out of the house: a gap in the frame between two posts, with a pale threshold, and a mat in front of it.
    /// </summary>
    static Picture WayOut()
    {
        const int wide = 52;
        const int beam = 24;
        const int post = 8;
        var fig = new Figure(wide, 36);
        fig.Paint(
            fig.Mask(Box(post, beam - 1, wide - post, 33)),
            Ramp.Path,
            (_, y) =>
                y < beam ? Shade
                : y > 32 ? Line
                : y < beam + 2 ? Shine
                : Light
        );
        foreach (var left in new[] { 0, wide - post })
            PaintPost(fig, left, left + post, beam - 6, 36, capHeight: 5);
        fig.Paint(fig.Mask(Box(12, 2, 40, 22)), Leaf, (x, y) => x < 14 || x > 38 || y < 4 || y > 20 ? Shade : Base);
        fig.Stamp(22, 10, Furniture.Paw);
        return fig.Image();
    }

    /// <summary>Paints a wooden post as it is seen from above: a bright cap, and below it the front.</summary>
    static void PaintPost(Figure fig, int left, int right, int top, int bottom, int capHeight)
    {
        fig.Paint(fig.Mask(Box(left, top, right, bottom)), Wood, Line);
        fig.Paint(
            fig.Mask(Box(left + 1, top + 1, right - 1, bottom - 1)),
            Wood,
            (x, y) =>
                y < top + capHeight ? Shine
                : x > right - 3 ? Base
                : Light
        );
    }

    /// <summary>The visible part of the wall between two rooms.</summary>
    static Picture Beam()
    {
        var fig = new Figure(32, 32);
        fig.Paint(
            fig.All,
            Wood,
            (x, y) =>
                Mod(y, 16) < 1 ? Line
                : Mod(y, 16) < 2 ? Base
                : Shade
        );
        return fig.Image();
    }

    /// <summary>A cell of the editor's grid. It shows two of its sides; neighbouring cells show the others.</summary>
    static Picture Grid() => new(32, 32, (x, y) => Min(x, y) == 0 ? Colour(White, Line, 190) : Rgba.Clear);

    /// <summary>
    /// A corner of a room, which is darker because lamps light the middle. It darkens in steps too faint to show an
    /// edge on the floor. The picture is a left corner; the game mirrors it for the right ones.
    /// </summary>
    static Picture Corner(bool isUp)
    {
        const int wide = 128;
        const int high = 96;
        return new(
            wide,
            high,
            (x, y) =>
            {
                var reach = Hypot(1 - (x + 0.5) / wide, 1 - ((isUp ? y : high - 1 - y) + 0.5) / high);
                return reach > 1 ? Colour(Ink, Line, 12 * (int)Ceiling((reach - 1) / 0.05)) : Rgba.Clear;
            }
        );
    }

    /// <summary>
    /// The warm light of a lamp on the floor's middle, which fades in steps as faint as those of the corners.
    /// </summary>
    static Picture Lamplight()
    {
        const int wide = 224;
        const int high = 176;
        return new(
            wide,
            high,
            (x, y) =>
            {
                var reach = Hypot((x + 0.5) / wide * 2 - 1, (y + 0.5) / high * 2 - 1);
                return reach < 1 ? Colour(Gold, Shine, 10 * (int)Ceiling((1 - reach) / 0.12)) : Rgba.Clear;
            }
        );
    }
}
