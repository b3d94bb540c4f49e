namespace Velmora.Painter.Subjects.Town;

/// <summary>The hero's own house: a cottage with a broad roof, calmer than all other houses.</summary>
sealed class House : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("house/house", Cottage);
        album.Add("house/smoke", () => Smoke(5));
        album.Add("house/smoke-large", () => Smoke(7));
    }

    public static Picture Cottage()
    {
        var fig = Standing(176, 160, 156, middle: 88);
        // chimney
        fig.Bricks(fig.Part(Box(34, -142, 50, -96, 1.5), Stone, smooth: 0), 34, -140, 8, 6);
        fig.Part(Box(31, -146, 53, -139, 1.5), Stone, contact: 2);

        var wall = fig.Part(Box(-60, -68, 60, 0, 2), Cream);
        fig.Shade(wall, (x, _) => x > 44 ? Base : Light);
        // timber, and a plinth of stone
        foreach (var x in new[] { -60, -32, 27, 55 })
            fig.Part(Box(x, -68, x + 5, 0), Wood);
        fig.Bricks(fig.Part(Box(-62, -8, 62, 0, 1.5), Stone, smooth: 0, contact: 1), -62, -8, 14, 8);
        PaintRoof(fig);
        PaintGable(fig);
        fig.ArchedDoor(0, 0, 26, 44, Leaf, Wood, light: Gold);
        foreach (var side in Sides)
        {
            fig.Window(side * 44, -35, 15, 16);
            fig.FlowerBox(side * 44, -22, 24, side < 0 ? [Petal, Gold, Berry] : [Berry, Petal, Gold]);
        }
        // a lamp beside the door
        fig.Part(Box(18, -44, 23, -36, 1), Gold, glossy: true);
        return fig.Image();
    }

    /// <summary>Paints the roof, which sags a little.</summary>
    static void PaintRoof(Figure fig)
    {
        const double eave = -58;
        (double X, double Y)[] eaves = [(74, eave), (36, eave - 1.4), (0, eave - 2), (-36, eave - 1.4), (-74, eave)];
        var roof = fig.Part(
            Polygon([(-60, -96), (-50, -122), (-20, -120), (20, -120), (50, -122), (60, -96), .. eaves], 3),
            Berry,
            smooth: 0
        );
        fig.Shingles(roof, -74, -120, 11, 8, dark: Polygon([(34, -126), (80, -126), (80, -56), (52, -56)]));
        fig.ShadeBelow(roof, 5);
        // the ridge, and a board along the eaves
        fig.Part(Tube((-50, -121, 3.4), (0, -119, 3.4), (50, -121, 3.4)), Berry, light: 0.2, contact: 2);
        fig.Part(
            Polygon(
                [
                    .. eaves.Reverse().Select(point => (point.X, point.Y - 1)),
                    .. eaves.Select(point => (point.X, point.Y + 4)),
                ],
                1
            ),
            Wood,
            light: 0.25,
            contact: 5
        );
    }

    /// <summary>Paints the gable over the door, with a heart-shaped window.</summary>
    static void PaintGable(Figure fig)
    {
        fig.Shade(fig.Part(Polygon([(-27, -60), (0, -92), (27, -60), (27, -50), (-27, -50)], 2), Cream), Light);
        var roof = fig.Part(
            Polygon([(-35, -58), (-3, -99), (3, -99), (35, -58), (28, -54), (0, -89), (-28, -54)], 2),
            Berry,
            contact: 3
        );
        fig.Shade(roof & fig.Mask((x, y) => Mod(x < 0 ? x + y + 1 : x - y + 4, 9) < 1), Shade);
        // the heart's frame, then its pane
        fig.Part(
            Union(
                Ellipse(-4.4, -72.4, 7, 6.6),
                Ellipse(4.4, -72.4, 7, 6.6),
                Polygon([(-11, -70), (11, -70), (0, -57)])
            ),
            Wood
        );
        var pane = fig.Fill(
            Union(Ellipse(-4, -72, 5, 4.6), Ellipse(4, -72, 5, 4.6), Polygon([(-8.6, -70), (8.6, -70), (0, -60)])),
            Gold,
            Light
        );
        fig.Shade(pane & fig.Mask((x, y) => x + y < -74), Shine);
        fig.Shade(pane & fig.Mask((x, y) => x + y > -65), Base);
    }

    /// <summary>A translucent puff of smoke from the chimney.</summary>
    static Picture Smoke(double radius)
    {
        var fig = new Figure(24, 20, origin: (9, 10));
        fig.Part(
            Union(Ellipse(0, 0, radius, radius * 0.85), Ellipse(radius * 0.7, 1, radius * 0.7, radius * 0.6)),
            Cream,
            seam: Seam.Shade,
            outline: Cream
        );
        var puff = fig.Image();
        return new(puff.Width, puff.Height, (x, y) => puff[x, y].A == 0 ? puff[x, y] : puff[x, y] with { A = 200 });
    }
}
