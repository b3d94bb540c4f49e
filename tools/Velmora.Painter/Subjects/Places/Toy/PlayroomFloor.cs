namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>The playroom's floor in late light: broad boards, round carpets, the last sun, a toy railway.</summary>
sealed class PlayroomFloor : ISubjects
{
    const int Tile = Edges.Tile;

    public void AddTo(Album album)
    {
        album.Add("playroom/boards", Boards);
        album.Add("playroom/carpet-blue", () => Carpet(252, 236, Ramp.Stage));
        album.Add("playroom/carpet-blue-flat", () => Carpet(270, 150, Ramp.Stage));
        album.Add("playroom/carpet-green", () => Carpet(240, 140, Pine));
        album.Add("playroom/sunlight", Sunlight);
        foreach (var half in new[] { 48, 96, 156 })
            album.Add($"playroom/shadow-{half}", () => Shadow(half));
        album.Add("playroom/track", () => LateLight.On(Track()));
        album.Add("playroom/track-upright", () => LateLight.On(Track()).QuarterTurned());
        album.Add("playroom/track-corner", () => LateLight.On(Corner()));
    }

    /// <summary>
    /// Calm floorboards under a room full of things: nails beside each joint, and a little grain. The picture repeats
    /// on all sides.
    /// </summary>
    static Picture Boards()
    {
        const int wide = 12 * Tile;
        const int high = 48;
        int[] joints = [70, 290, 150, 350];
        return new(
            wide,
            joints.Length * high,
            (x, y) =>
            {
                var joint = joints[y / high];
                var row = y % high;
                var isNail = Abs(x - joint) is 7 or 8 && row is 9 or 10 or 38 or 39;
                return Colour(
                    Plum,
                    row == 0 || x == joint || isNail || IsGrain(Mod(x - joint, wide), row) ? Line : Shade
                );
            }
        );

        // Two short lines in each board, far from its joint.
        static bool IsGrain(double along, int row) =>
            along is > 96 and < 150 && row == 17 + (int)along / 24 % 2
            || along is > 226 and < 262 && row == 33 - (int)along / 18 % 2;
    }

    /// <summary>A carpet in one colour with a broad border.</summary>
    static Picture Carpet(int width, int height, Ramp ramp)
    {
        // The base colour of this ramp would be too bright.
        var darker = ramp == Pine ? 1 : 0;
        var fig = new Figure(width, height, origin: (width / 2.0, height / 2.0));
        foreach (var (inset, step) in new[] { (0, Line), (1, Base), (9, Shade), (14, Base), (17, Shade) })
            fig.Fill(Ellipse(0, 0, width / 2.0 - inset, height / 2.0 - inset), ramp, Max(Line, step - darker));
        // a ring of stitches
        const int stitches = 40;
        (double, double) At(double angle) => OnEllipse(0, 0, width / 2.0 - 27, height / 2.0 - 27, angle);
        for (var angle = 0.0; angle < 360; angle += 360.0 / stitches)
            fig.Stroke([At(angle), At(angle + 180.0 / stitches)], ramp, Base - darker, 0.8);
        return fig.Image();
    }

    /// <summary>Sunlight on the floor, through a distant window with two rows of panes.</summary>
    static Picture Sunlight() =>
        new(
            292,
            230,
            (x, y) =>
            {
                var (u, v) = ((x - y * 0.5) / 1.2, y / 1.2);
                return u is >= 0 and < 148 && u % 74 < 66 && v % 96 < 88 ? Colour(Plum, Shine, 78) : Rgba.Clear;
            }
        );

    static Picture Shadow(int half) => Picture.Shadow(2 * half + 2, 20, half + 1, 10, half, 10).At(half + 1, 16);

    // ---- the railway

    static Picture Track()
    {
        var fig = new Figure(2 * Tile, Tile, origin: (0, 16));
        fig.Fill(Where((x, y) => Abs(y) < 14 && Mod(x, 16) is > 5 and < 12), Wood, Base);
        foreach (var rail in new[] { -8, 8 })
            PaintRail(fig, (_, y) => y - rail);
        return fig.Image();
    }

    /// <summary>A curved rail: a quarter of a circle from the cell's left side to its lower one.</summary>
    static Picture Corner()
    {
        var fig = new Figure(3 * Tile, 3 * Tile, origin: (0, 96));
        double Angle(double x, double y) => Mod(Atan2(-y, x) * 180 / PI, 11.25);
        fig.Fill(Where((x, y) => Abs(Hypot(x, y) - 80) < 14 && Angle(x, y) is > 3 and < 8), Wood, Base);
        foreach (var rail in new[] { 72, 88 })
            PaintRail(fig, (x, y) => Hypot(x, y) - rail);
        return fig.Image();
    }

    /// <param name="away">How far a point is from the rail's middle.</param>
    static void PaintRail(Figure fig, Func<double, double, double> away)
    {
        fig.Fill(Where((x, y) => Abs(away(x, y)) < 2), Steel, Base);
        fig.Fill(Where((x, y) => Abs(away(x, y) - 1.5) < 0.7), Steel, Line);
    }
}
