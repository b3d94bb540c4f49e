namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>A kind of prize chest: what stands out from its plain wooden body.</summary>
/// <param name="Content">The ramp of every second treasure in the open chest; the others are gold.</param>
/// <param name="PaintFittings">Paints what is on the front of the chest's body.</param>
sealed record PrizeChest(
    string Name,
    Ramp Content,
    Action<Figure> PaintFittings,
    Action<Figure> PaintLid,
    bool HasWheels = false
)
{
    /// <summary>The height at which lid and body meet.</summary>
    public const double Seam = -17;

    public static readonly PrizeChest[] All =
    [
        new("coin", Gold, PaintCoinStraps, PaintCoinLid),
        new("gem", Sky, PaintClaws, PaintGemLid),
        new("deco", Gold, PaintHouseFront, PaintRoof),
        new("clothes", Sky, PaintBuckles, PaintSuitcaseLid),
        new("ride", Sky, PaintStirrup, PaintSaddle, HasWheels: true),
    ];

    /// <summary>Paints two straps, at the same distance from the middle.</summary>
    static void PaintStraps(Figure fig, double x, double top, double bottom)
    {
        foreach (var side in Sides)
            fig.Part(Box(side * x - 2.4, top, side * x + 2.4, bottom, 1.2), Steel, glossy: true, contact: 1);
    }

    // ---- coins: a round lid with a coin for a lock

    static void PaintCoinStraps(Figure fig) => PaintStraps(fig, 12, Seam, 0);

    static void PaintCoinLid(Figure fig)
    {
        fig.Part(Ellipse(0, Seam + 1, 16, 13, 2.3), Stage, clip: Above(Seam + 1), contact: 2);
        PaintStraps(fig, 12, Seam - 7, Seam + 1);
        PaintRim(fig, 16);
        fig.Part(Ellipse(0, Seam, 7.6), Steel, glossy: true, contact: 2);
        fig.Fill(Without(Ellipse(0, Seam, 5.4), Ellipse(0, Seam, 4.4)), Steel, Shade);
        fig.Fill(Box(-1, Seam - 3, 1, Seam + 3), Steel, Line);
    }

    /// <summary>Paints the lid's lower edge.</summary>
    static void PaintRim(Figure fig, double half) =>
        fig.Part(Box(-half, Seam - 1, half, Seam + 2, 0.8), Steel, glossy: true, contact: 1);

    // ---- gems: a cut lid with a large gem, and claws that hold the chest

    static void PaintClaws(Figure fig)
    {
        foreach (var x in new[] { -13, 13 })
            fig.Part(
                Polygon([(x - 3, 0), (x - 3, -8), (x, -12), (x + 3, -8), (x + 3, 0)], 1),
                Steel,
                glossy: true,
                contact: 1
            );
    }

    static void PaintGemLid(Figure fig)
    {
        var lid = fig.Part(
            Polygon([(-16, Seam + 1), (-10, Seam - 9), (10, Seam - 9), (16, Seam + 1)], 1),
            Stage,
            smooth: 0,
            contact: 2
        );
        fig.Shade(
            lid,
            (x, y) =>
                x + (y - Seam) * 0.6 < -5 ? Light
                : x - (y - Seam) * 0.6 > 5 ? Shade
                : Base
        );
        foreach (var side in Sides)
            fig.Stroke([(side * 4, Seam - 9), (side * 7, Seam + 1)], Stage, Line, 0.5, lid);
        PaintRim(fig, 17);
        PaintGem(fig);
    }

    static void PaintGem(Figure fig)
    {
        var top = Seam - 14;
        var gem = fig.Part(
            Polygon([(-8, top), (-4, Seam - 20), (4, Seam - 20), (8, top), (0, Seam - 3)], 1.5),
            Steel,
            glossy: true,
            smooth: 0,
            contact: 2
        );
        fig.Shade(
            gem,
            (x, y) =>
                y < top ? (x < 0 ? Shine : Light)
                : x < -3 ? Light
                : x < 3 ? Base
                : Shade
        );
        fig.Stroke([(-7, top), (7, top)], Steel, Shine, 0.5, gem);
    }

    // ---- furniture: a house with a chimney

    static void PaintHouseFront(Figure fig)
    {
        // two windows, a door and its knob
        foreach (var x in new[] { -10, 10 })
        {
            fig.Part(Box(x - 3, Seam + 6, x + 3, Seam + 12, 0.8), Steel, glossy: true);
            fig.Fill(Box(x - 0.5, Seam + 6, x + 0.5, Seam + 12), Steel, Line);
        }
        fig.Part(Union(Ellipse(0, Seam + 8, 4), Box(-4, Seam + 8, 4, 0, 0.8)), Steel, glossy: true, contact: 1);
        fig.Fill(Ellipse(1.6, Seam + 12, 0.9), Stage, Line);
    }

    static void PaintRoof(Figure fig)
    {
        var chimney = Box(6, Seam - 18, 11, Seam - 6, 1);
        fig.Part(chimney, Steel, glossy: true);
        var gable = fig.Part(
            Polygon([(-19, Seam + 2), (-2, Seam - 16), (2, Seam - 16), (19, Seam + 2)], 2),
            Stage,
            smooth: 0,
            contact: 3
        );
        fig.Shingles(gable, -19, Seam - 16, 8, 6);
        var verge = Polygon(
            [
                (-19, Seam + 3),
                (-2, Seam - 15.4),
                (2, Seam - 15.4),
                (19, Seam + 3),
                (14, Seam + 3),
                (0, Seam - 11),
                (-14, Seam + 3),
            ],
            1
        );
        fig.Part(verge, Steel, glossy: true, contact: 1);
    }

    // ---- clothes: a suitcase with buckled straps, a handle and metal corners

    static void PaintBuckles(Figure fig)
    {
        PaintStraps(fig, 9, Seam, 0);
        foreach (var x in new[] { -9, 9 })
        {
            fig.Part(Box(x - 4, Seam + 2, x + 4, Seam + 9, 1.4), Steel, glossy: true, contact: 1);
            fig.Fill(Box(x - 1.4, Seam + 4.4, x + 1.4, Seam + 6.6), Stage, Line);
        }
        PaintCorners(fig, -3);
    }

    static void PaintSuitcaseLid(Figure fig)
    {
        fig.Part(Box(-17, Seam - 6, 17, Seam + 2, 3), Stage, light: 0.1, contact: 2);
        var handle = Arc(0, Seam - 8, 5, 5, 180, 360, 1.5);
        fig.Part(handle, Steel, glossy: true);
        PaintStraps(fig, 9, Seam - 7, Seam + 2);
        PaintCorners(fig, Seam - 4);
    }

    static void PaintCorners(Figure fig, double y)
    {
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 16, y, 2.6), Steel, glossy: true);
    }

    // ---- mounts: a saddle and a stirrup, on wheels

    static void PaintStirrup(Figure fig) =>
        fig.Part(Without(Ellipse(0, Seam + 11, 4.6, 4.4), Ellipse(0, Seam + 11, 2.4, 2.2)), Steel, glossy: true);

    static void PaintSaddle(Figure fig)
    {
        fig.Part(Box(-16, Seam - 5, 16, Seam + 1, 2), Stage, light: 0.1, contact: 2);
        var saddle = Polygon(
            [
                (-14, Seam - 12),
                (-8, Seam - 8),
                (6, Seam - 8),
                (14, Seam - 14),
                (13, Seam - 4),
                (7, Seam + 5),
                (-7, Seam + 5),
                (-13, Seam - 4),
            ],
            3
        );
        fig.Part(saddle, Steel, glossy: true, contact: 2);
        fig.Fill(Tube((-8, Seam - 5, 0.6), (8, Seam - 5, 0.6)), Steel, Shade);
    }
}
