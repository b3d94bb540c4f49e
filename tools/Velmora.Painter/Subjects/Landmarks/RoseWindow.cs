namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>
/// A round stained-glass window in the rest of its wall, and the coloured light that falls through it.
/// </summary>
sealed class RoseWindow : ISubjects
{
    /// <summary>The y of the window's middle.</summary>
    const int MiddleY = -52;

    /// <summary>The colours of the panes around the middle, clockwise from the right.</summary>
    static readonly Ramp[] panes = [Berry, Gold, Sky, Violet, Leaf, Ember, Petal, Water];

    public void AddTo(Album album)
    {
        album.Add("rose_window/rose_window", Draw);
        album.Add("rose_window/light", ColouredLight);
    }

    static Picture Draw()
    {
        var fig = Standing(92, 108, 102);
        (double, double)[] rim =
        [
            (-38, -1),
            (-38, -70),
            (-30, -88),
            (-12, -96),
            (4, -93),
            (16, -98),
            (30, -84),
            (37, -66),
            (38, -1),
        ];
        var wall = fig.Part(Polygon(rim, 3), Stone, flat: Base);
        fig.Bricks(wall, -38, -100, 19, 11);
        // the sill
        fig.Part(Box(-42, -8, 42, -1, 2), Stone, contact: 1);
        // the stone ring, and the glass in it
        fig.Part(Ellipse(0, MiddleY, 31), Stone, glossy: true, light: 0.2);
        PaintGlass(fig);
        // a carved crown
        fig.Stamp(-4, MiddleY - 4, ["..G..G..", "G.G..G.G", "G..GG..G", "..GGGG..", "..GGGG.."]);
        fig.Ivy(-38, -74, 2, 26);
        fig.Ivy(24, -88, 3, 18);
        fig.Moss((-32, -2, 8), (26, -1, 9), (-4, -95, 6));
        return fig.Image();
    }

    static void PaintGlass(Figure fig)
    {
        var glass = fig.Part(Ellipse(0, MiddleY, 26), Ink, flat: Shade);
        fig.Change(
            glass,
            dot =>
            {
                var (x, y) = (dot.X, dot.Y - MiddleY);
                var reach = Hypot(x, y);
                var turn = PaneAt(x, y);
                // lead between the panes: three rings, eight spokes
                var isLead =
                    Abs(reach - 9) < 1 || Abs(reach - 18) < 0.8 || (reach > 9 && Abs(turn - Round(turn)) * reach < 1.4);
                if (isLead)
                    return (Ink, Shade);
                var pane = reach < 9 ? Gold : panes[((int)turn + (reach > 18 ? 3 : 0)) % panes.Length];
                return (pane, x + y < -4 ? Light : Base);
            }
        );
    }

    /// <summary>How many panes a point lies clockwise from the right; fractions are places within a pane.</summary>
    static double PaneAt(double x, double y) => Mod(Atan2(y, x) / (2 * PI) * panes.Length, panes.Length);

    static Picture ColouredLight()
    {
        var (width, height) = (76, 44);
        return new Picture(
            width,
            height,
            (i, j) =>
            {
                var (x, y) = ((i + 0.5) / width * 2 - 1, (j + 0.5) / height * 2 - 1);
                var reach = Hypot(x, y);
                var turn = PaneAt(x, y);
                return reach > 1 || Abs(reach - 0.4) < 0.05 || (reach > 0.4 && Abs(turn - Round(turn)) * reach < 0.06)
                    ? Rgba.Clear
                    : Colour(reach < 0.4 ? Gold : panes[(int)turn], Light, 96);
            }
        ).At(width / 2, height / 2);
    }
}
