namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// The dungeon's relics for the screens, each in a small and a large picture, and the slots for the orbs that wake
/// them. An orb shines in each relic that is complete.
/// </summary>
sealed class Relics : ISubjects
{
    /// <summary>A large picture is so many times as wide and high as a small one.</summary>
    const double Large = 2.2;

    static readonly (string Name, Action<Figure> Paint)[] relics =
    [
        ("crown_of_leaves", PaintCrownOfLeaves),
        ("mushroom_bell", PaintMushroomBell),
        ("stone_paw", PaintStonePaw),
        ("flute_of_embers", PaintFluteOfEmbers),
        ("cats_moon", PaintCatsMoon),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, paint) in relics)
        {
            album.Add($"relics/{name}", () => Draw(paint, 1));
            album.Add($"relics/{name}-large", () => Draw(paint, Large));
        }
        album.Add("relics/slot", () => Slot(isFull: false));
        album.Add("relics/slot-full", () => Slot(isFull: true));
        album.Add("relics/slot-small", SmallSlot);
        album.Add("relics/wheel", Wheel);
    }

    /// <summary>The ring that holds the slots; a sleeping relic lies in front of it.</summary>
    static Picture Wheel()
    {
        var fig = new Figure(208, 208, origin: (104, 104));
        fig.Paint(
            fig.Mask((x, y) => Hypot(x, y) < 95),
            Violet,
            (x, y) =>
                Hypot(x, y) < 60 ? Base
                : Mod(Atan2(y, x) / PI * 180 + 9, 36) < 18 ? Shade
                : Line
        );
        // the golden rim
        fig.Part(Without(Ellipse(0, 0, 98), Ellipse(0, 0, 91)), Gold, glossy: true);
        return fig.Image();
    }

    static Picture Draw(Action<Figure> paint, double scale)
    {
        var size = (int)(52 * scale);
        var fig = new Figure(size, size, scale, (size / 2, size / 2));
        paint(fig);
        return fig.Image();
    }

    static void PaintOrb(Figure fig, double x, double y, double radius = 6)
    {
        fig.Part(Ellipse(x, y, radius + 1.4), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(x, y, radius), Water, glossy: true);
        fig.Fill(Ellipse(x + radius * 0.2, y + radius * 0.3, radius * 0.56), Violet, Base);
        fig.Fill(Ellipse(x + radius * 0.3, y + radius * 0.42, radius * 0.3), Violet, Light);
        fig.Fill(Ellipse(x - radius * 0.4, y - radius * 0.42, radius * 0.24), White);
    }

    static void PaintCrownOfLeaves(Figure fig)
    {
        // the ring
        fig.Part(Tube((-20, 3, 2.4), (0, 7, 2.8), (20, 3, 2.4)), Gold, glossy: true);
        // five leaves stand up, the middle one in front
        foreach (
            var (x, high, wide) in new[] { (-15, 13, 3.6), (15, 13, 3.6), (-8, 19, 4.2), (8, 19, 4.2), (0, 25, 4.6) }
        )
        {
            fig.Part(
                Polygon(
                    [
                        (x - wide, 5),
                        (x - wide, 5 - high * 0.6),
                        (x, 5 - high),
                        (x + wide, 5 - high * 0.6),
                        (x + wide, 5),
                    ],
                    1.6
                ),
                Leaf,
                contact: 1
            );
            fig.Stroke([(x, 4), (x, 8 - high)], Meadow, Base, 0.5);
        }
        // laurels and berries
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 17, 1, 6, 3, turn: side * 50), Meadow, contact: 1);
            fig.Part(Ellipse(side * 11, 9, 6, 3, turn: side * -20), Meadow, contact: 1);
            fig.Part(Ellipse(side * 19, 8, 2.2), Berry, glossy: true);
            fig.Part(Ellipse(side * 8, 13, 2), Berry, glossy: true);
        }
        PaintOrb(fig, 0, 8);
    }

    static void PaintMushroomBell(Figure fig)
    {
        // the ring by which the bell is rung, and a mushroom's cap
        fig.Part(Without(Ellipse(0, -18, 5), Ellipse(0, -18, 2.4)), Gold, glossy: true);
        var cap = fig.Part(
            Union(Ellipse(0, -6, 13, 11), Polygon([(-13, -6), (13, -6), (17, 10), (-17, 10)], 3)),
            Petal,
            glossy: true,
            contact: 1
        );
        // spots, and a golden lip
        foreach (var (x, y, radius) in new[] { (-6, -9, 3.8), (6, -6, 3.2), (-9, 3, 2.8), (1, 2, 3.6), (11, 5, 2.6) })
            fig.Part(Ellipse(x, y, radius, radius * 0.8), Cream, seam: Seam.None, clip: cap);
        fig.Part(Tube((-18, 10, 2.2), (0, 13, 2.4), (18, 10, 2.2)), Gold, glossy: true, contact: 1);
        PaintOrb(fig, 0, 17, 5);
    }

    static void PaintStonePaw(Figure fig)
    {
        // the arm, the toes, the ball of the paw
        (double, double)[] toes = [(-14, -10), (-5.4, -16), (5.4, -16), (14, -10)];
        fig.Part(Box(-9, 4, 9, 22, 2), Stone);
        foreach (var (x, y) in toes)
            fig.Part(Ellipse(x, y, 5.4, 6.4), Stone, contact: 1);
        fig.Part(Ellipse(0, 1, 14, 11, 2.4), Stone, contact: 1);
        foreach (var (x, y) in toes)
            fig.Fill(Ellipse(x, y, 2.4, 2.8), Petal, Base);
        // a crack, and a bracelet with a blue stone
        fig.Stroke([(12, -2), (9, 2), (12, 6)], Stone, Line, 0.6);
        fig.Part(Box(-12, 12, 12, 17, 1), Gold, glossy: true, contact: 1);
        fig.Part(Polygon([(0, 10), (4, 14.5), (0, 19), (-4, 14.5)], 1.2), Sky, glossy: true, contact: 1);
        PaintOrb(fig, 0, 2);
    }

    static void PaintFluteOfEmbers(Figure fig)
    {
        // flames rise from the flute
        foreach (var (x, y, high) in new[] { (12, -13, 9), (17, -9, 8), (15, -12, 11) })
            fig.Part(Tube((x, y, 2.8), (x + 2, y - high, 0.8)), Ember, flat: Base);
        fig.Part(Tube((-16, 16, 5.6), (15, -15, 6)), Ink, glossy: true);
        // holes, a golden ring at each end, and a red cord
        foreach (var at in new[] { 0.22, 0.36, 0.64, 0.76 })
            fig.Part(Ellipse(-16 + 31 * at, 16 - 31 * at, 1.9), Ember, flat: Light);
        foreach (var at in new[] { 0.1, 0.9 })
        {
            var (x, y) = (-16 + 31 * at, 16 - 31 * at);
            fig.Part(Tube((x - 4.4, y - 4.4, 2), (x + 4.4, y + 4.4, 2)), Gold, glossy: true, contact: 1);
        }
        foreach (var side in Sides)
            fig.Part(Tube((-18, 18, 1.4), (-20 + side * 3, 21 - side, 1.2)), Berry);
        PaintOrb(fig, 0, 0);
    }

    static void PaintCatsMoon(Figure fig)
    {
        // ears
        foreach (var (x, y, lean) in new[] { (-13, -13, -2), (-2, -18, 1) })
            fig.Part(
                Polygon([(x - 4, y + 5), (x + lean, y - 6), (x + 5, y + 4)], 1.6),
                Gold,
                glossy: true,
                patches: [(Polygon([(x - 1, y + 3), (x + lean, y - 2), (x + 2.6, y + 3)]), Petal)]
            );
        // the moon, with a sleeping face
        fig.Part(Without(Ellipse(-1, 1, 20, 20), Ellipse(9, -7, 14.6, 14.4)), Gold, glossy: true, contact: 1);
        foreach (var (x, y) in new[] { (-14, 2), (-7, 6) })
            fig.Fill(Arc(x, y - 1, 2.8, 2.4, 10, 170, 0.55), Gold, Line);
        fig.Fill(Ellipse(-5, 11, 2, 1.3), Petal, Base);
        // the thread on which the orb hangs
        fig.Stroke([(11, -16), (11, -8)], Cream, Base, 0.6);
        PaintOrb(fig, 11, -3, 5.4);
    }

    /// <summary>A slot as large as an orb, for a row of them.</summary>
    static Picture SmallSlot()
    {
        var fig = new Figure(20, 20, origin: (10, 10));
        fig.Part(Ellipse(0, 0, 8.6), Plum);
        fig.Part(Ellipse(0, 0, 5.6), Ink, flat: Shade, outline: Plum);
        fig.Fill(Without(Ellipse(0, 0, 3.4), Ellipse(0, 0, 2.4)), Ink, Base);
        return fig.Image();
    }

    /// <summary>A slot for an orb. Five slots lie around a relic.</summary>
    static Picture Slot(bool isFull)
    {
        var fig = new Figure(42, 42, origin: (21, 21));
        var metal = isFull ? Gold : Plum;
        // the ring with its rivets, and the hollow
        fig.Part(Ellipse(0, 0, 19), metal, glossy: isFull);
        for (var angle = 22.5; angle < 360; angle += 45)
        {
            var (x, y) = OnEllipse(0, 0, 16.4, 16.4, angle);
            fig.Fill(Ellipse(x, y, 1), metal, Shade);
        }
        fig.Part(Ellipse(0, 0, 13), Ink, flat: isFull ? Line : Shade, outline: metal);
        if (isFull)
            PaintLargeOrb(fig);
        else
            fig.Fill(Without(Ellipse(0, 0, 8.6), Ellipse(0, 0, 7.4)), Ink, Base);
        return fig.Image();
    }

    /// <summary>Paints an orb that fills its slot, with a glint and a tiny crown.</summary>
    static void PaintLargeOrb(Figure fig)
    {
        fig.Part(Ellipse(0, 0, 10), Water, glossy: true);
        fig.Fill(Ellipse(1, 2, 5.6, 5.2), Violet, Base);
        fig.Fill(Ellipse(2, 3, 3), Violet, Light);
        fig.Stamp(-6, -7, [".WWW", "WWW.", "WW.."]);
        fig.Stamp(-1, 0, ["g.g.", ".gg.", "gggg", ".gg."], new() { ['g'] = (Gold, Light) });
    }
}
