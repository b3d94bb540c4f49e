using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Building;

/// <summary>Icons for building stages and for choosing stages to play.</summary>
sealed class WorkshopIcons : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("workshop_icons/tab-creatures", Creatures);
        album.Add("workshop_icons/tab-puzzles", Puzzles);
        album.Add("workshop_icons/tab-scenery", Scenery);
        album.Add("workshop_icons/tab-machines", Machines);
        album.Add("workshop_icons/pieces", Pieces);
        album.Add("workshop_icons/save", Save);
        album.Add("workshop_icons/delay", Delay);
        album.Add("workshop_icons/width", Width);
        album.Add("workshop_icons/height", () => Width().QuarterTurned());
        album.Add("workshop_icons/bin", () => Bin(lid: 0));
        album.Add("workshop_icons/bin-open", () => Bin(lid: 4));
        // The round button on which the bin's icon lies.
        album.Add("workshop_icons/orb", () => Controls.Orb(Berry, null, isDown: false));
        album.Add("workshop_icons/orb-down", () => Controls.Orb(Berry, null, isDown: true));
        album.Add("workshop_icons/chance", Chance);
        album.Add("workshop_icons/no_enemies", NoEnemies);
        album.Add("workshop_icons/fun", Fun);
        album.Add("workshop_icons/like", Like);
        album.Add("workshop_icons/like-off", EmptyLike);
        album.Add("workshop_icons/like-large", LargeLike);
        album.Add("workshop_icons/plays", Plays);
        album.Add("workshop_icons/wins", Wins);
        foreach (
            var (place, detail, barrier) in new[]
            {
                ("forest", Path, Water),
                ("toy", FeltMint, Berry),
                ("music", Violet, Ink),
                ("testroom", Stone, Sky),
            }
        )
        {
            album.Add($"workshop_icons/brush-{place}-detail", () => Brush(detail));
            album.Add($"workshop_icons/brush-{place}-barrier", () => Brush(barrier));
        }
    }

    // ---- the palette's tabs

    static Picture Creatures()
    {
        var icon = new Icon(22, 23);
        icon.Tube(Leaf, [(11, 8), (11, 3.5)], 1.1, seam: false);
        icon.Ellipse(Leaf, 7.6, 2.6, 3, 2.2);
        icon.Ellipse(Leaf, 14.4, 2.6, 3, 2.2);
        icon.Ellipse(Sky, 11, 14.6, 10.8, 8.4, glossy: true);
        icon.Dots(Ink, Line, (7, 13), (7, 14), (14, 13), (14, 14), (10, 16), (11, 16));
        icon.Glints((4, 10), (5, 9));
        return icon.Image();
    }

    /// <summary>The tab of puzzles: a stone on its pressure plate.</summary>
    static Picture Puzzles()
    {
        var icon = new Icon(22, 20);
        icon.Box(Stone, 0, 13, 22, 7, edge: 2, seam: false);
        icon.Erase((x, y) => x is 0 or 21 && y is 13 or 19);
        icon.Box(Stone, 3.5, 0, 15, 15, edge: 2);
        icon.Ellipse(Gold, 11, 7, 3.6, 3.8, glossy: true);
        return icon.Image();
    }

    static Picture Scenery()
    {
        var icon = new Icon(24, 23);
        icon.Box(Wood, 9.5, 13, 5, 10, edge: 1, seam: false);
        icon.Ellipse(Leaf, 6, 10, 6, 5, seam: false);
        icon.Ellipse(Leaf, 18, 10, 6, 5, seam: false);
        icon.Ellipse(Leaf, 12, 6.6, 8, 6.6, seam: false);
        icon.Ellipse(Leaf, 12, 10.4, 6, 5, seam: false);
        foreach (var (x, y) in new[] { (6, 9), (15, 5), (17, 11) })
            icon.Dots(Berry, Base, (x, y), (x + 1, y), (x, y + 1), (x + 1, y + 1));
        return icon.Image();
    }

    static Picture Machines()
    {
        var icon = new Icon(22, 22);
        for (var tooth = 0; tooth < 8; tooth++)
        {
            var (cos, sin) = (Cos(tooth * PI / 4 + 0.4), Sin(tooth * PI / 4 + 0.4));
            icon.Tube(Steel, [(11 + 6 * cos, 11 + 6 * sin), (11 + 8.6 * cos, 11 + 8.6 * sin)], 2.2, seam: false);
        }
        icon.Ellipse(Steel, 11, 11, 8, 8, seam: false, glossy: true);
        icon.Ellipse(Berry, 11, 11, 3.4, 3.4, glossy: true);
        return icon.Image();
    }

    static Picture Pieces()
    {
        var icon = new Icon(27, 25);
        icon.Box(Stone, 0, 12, 13, 13, edge: 2, seam: false);
        icon.Erase((x, y) => (x is 0 or 12 && y is 12 or 24));
        icon.Ellipse(Leaf, 20, 18.4, 6.8, 6.6);
        icon.Dots(Leaf, Shine, (17, 16), (18, 15));
        icon.Ellipse(Sky, 13.5, 7.4, 6.6, 6.6, glossy: true);
        icon.Tube(Sky, [(13.5, 2), (14.4, 0.8)], 1);
        icon.Dots(Ink, Line, (11, 7), (11, 8), (15, 7), (15, 8));
        return icon.Image();
    }

    // ---- the editor's keys

    /// <summary>The key that saves: a finished plan.</summary>
    static Picture Save()
    {
        var icon = new Icon(25, 24);
        icon.Box(Sky, 4, 2, 20, 19, edge: 1, seam: false);
        foreach (var k in new[] { 0, 5, 10 })
        {
            icon.Row(Sky, Light, 5, 6 + k, 18);
            icon.Column(Sky, Light, 9 + k, 3, 17);
        }
        icon.Tube(Sky, [(2.4, 2), (2.4, 21.6)], 2.3, glossy: true);
        icon.Ellipse(Leaf, 18.4, 17.4, 6.4, 6.4);
        icon.Glints((15, 17), (16, 18), (17, 19), (18, 18), (19, 17), (20, 16), (21, 15));
        icon.Glints((15, 18), (16, 19), (17, 20), (18, 19), (19, 18), (20, 17), (21, 16));
        return icon.Image();
    }

    static Picture Delay()
    {
        var icon = new Icon(17, 21);
        icon.Box(Gold, 6.5, 0, 4, 4, edge: 1, seam: false);
        icon.Ellipse(Gold, 8.5, 12.4, 8.4, 8.4, glossy: true);
        icon.Ellipse(Cream, 8.5, 12.4, 5.8, 5.8, lighter: 1);
        icon.Column(Berry, Shade, 8, 9, 4);
        icon.Row(Berry, Shade, 8, 12, 3);
        return icon.Image();
    }

    /// <summary>The sign of the stage's width. It stands on paper, so it has no outline.</summary>
    static Picture Width()
    {
        var fig = new Figure(15, 7);
        fig.Stamp(
            0,
            0,
            [
                "...a.......a...",
                "..aa.......aa..",
                ".aaaaaaaaaaaaa.",
                "aaaaaaaaaaaaaaa",
                ".aaaaaaaaaaaaa.",
                "..aa.......aa..",
                "...a.......a...",
            ],
            new() { ['a'] = (Plum, Base) }
        );
        return fig.Image();
    }

    static Picture Bin(double lid)
    {
        var icon = new Icon(22, 29);
        icon.Polygon(Cream, [(2.5, 9), (19.5, 9), (17.5, 29), (4.5, 29)], edge: 1, seam: false);
        foreach (var x in new[] { 7, 10, 13 })
            icon.Box(Cream, x, 13, 2, 12, seam: false);
        icon.Tint((x, y) => y is > 13 and < 25 && (int)x is 7 or 8 or 10 or 11 or 13 or 14 && y > 13, lighter: -1);
        icon.Polygon(Cream, [(0, 5 + lid / 2), (22, 5 - lid), (22, 9 - lid), (0, 9 + lid / 2)], edge: 1);
        icon.Box(Cream, 8, 3 - lid / 2, 6, 3, edge: 1);
        return icon.Image();
    }

    /// <summary>A brush whose tip is dipped into the colour that it paints.</summary>
    static Picture Brush(Ramp paint)
    {
        var icon = new Icon(24, 24);
        icon.Tube(Berry, [(22, 2), (14, 10)], 2.1, seam: false, glossy: true);
        icon.Tube(Gold, [(13.6, 10.4), (9.6, 14.4)], 2.9, end: 2.9, glossy: true);
        icon.Tube(paint, [(6.4, 17.4), (1.6, 22.4)], 5, end: 1.2, glossy: true);
        return icon.Image();
    }

    // ---- choosing a stage

    static Picture Chance()
    {
        var icon = new Icon(20, 20);
        icon.Box(Cream, 0, 0, 20, 20, edge: 2, seam: false);
        icon.Tint((x, y) => x + y < 15, lighter: 1);
        icon.Erase((x, y) => Min(x, 19 - x) + Min(y, 19 - y) < 2);
        foreach (var (x, y) in new[] { (4, 4), (14, 4), (9, 9), (4, 14), (14, 14) })
            icon.Dots(Berry, Base, (x, y), (x + 1, y), (x, y + 1), (x + 1, y + 1));
        return icon.Image();
    }

    /// <summary>A laughing face, as large as the other filters' icons.</summary>
    static Picture Fun()
    {
        var icon = new Icon(20, 20);
        icon.Ellipse(Gold, 10, 10, 10, 10, seam: false, glossy: true);
        foreach (var x in new[] { 4, 12 })
            icon.Stamp(x, 6, Ink, ".00.", "0..0");
        icon.Glint(5, 11, 10, 2);
        icon.Stamp(
            4,
            10,
            Gold,
            "000000000000",
            "0..........0",
            "0..........0",
            "0..........0",
            ".0........0.",
            "..00000000.."
        );
        icon.Stamp(5, 13, Berry, "2222222222", ".22222222.");
        return icon.Image();
    }

    static Picture NoEnemies()
    {
        var icon = new Icon(22, 20);
        icon.Ellipse(Sky, 11, 11, 10, 8.4, seam: false, glossy: true);
        icon.Dots(Ink, Line, (7, 10), (7, 11), (14, 10), (14, 11));
        icon.Tube(Berry, [(2, 18), (20, 2)], 1.7);
        return icon.Image();
    }

    // ---- counters

    static readonly string[] paw = [".4.4.", ".4.4.", "4...4", ".444.", ".444."];

    static Picture Like()
    {
        var icon = new Icon(15, 14);
        PaintHeart(icon, Petal, 1);
        icon.Stamp(5, 4, Petal, paw);
        return icon.Image();
    }

    static Picture LargeLike()
    {
        var icon = new Icon(33, 30);
        PaintHeart(icon, Petal, 2.2);
        foreach (var (x, y) in new[] { (9.6, 10.4), (14, 7), (19, 7), (23.4, 10.4) })
            icon.Ellipse(Petal, x, y, 2, 2.5, seam: false, lighter: 2);
        icon.Ellipse(Petal, 16.5, 16, 5.4, 4, seam: false, lighter: 2);
        return icon.Image();
    }

    /// <summary>The pink rim of a heart that fills when it's pressed.</summary>
    static Picture EmptyLike()
    {
        const int rim = 4;
        var icon = new Icon(33, 30);
        PaintHeart(icon, Petal, 2.2);
        var heart = icon.Image();
        var whole = new Area(heart.Width, heart.Height, (x, y) => heart[x, y].A > 0);
        var hollow = whole.Shifted(rim, 0) & whole.Shifted(-rim, 0) & whole.Shifted(0, rim) & whole.Shifted(0, -rim);
        return new(heart.Width, heart.Height, (x, y) => hollow[x, y] ? Colour(Cream, Light) : heart[x, y]);
    }

    static void PaintHeart(Icon icon, Ramp ramp, double size)
    {
        icon.Ellipse(ramp, 4 * size, 4 * size, 4 * size, 4 * size, seam: false);
        icon.Ellipse(ramp, 11 * size, 4 * size, 4 * size, 4 * size, seam: false);
        icon.Polygon(
            ramp,
            [(0.5 * size, 5.6 * size), (7.5 * size, 2.6 * size), (14.5 * size, 5.6 * size), (7.5 * size, 13.6 * size)],
            seam: false
        );
        icon.Tint((x, y) => x * 0.9 + y > 15.4 * size, lighter: -1);
    }

    /// <summary>The sign that counts plays. It has no outline, like the letters beside it.</summary>
    static Picture Plays() => new(8, 9, (x, y) => x <= 7 - 2 * Abs(y - 4) + 1 ? Colour(Plum, Base) : Rgba.Clear);

    static Picture Wins()
    {
        var fig = new Figure(9, 11);
        fig.Fill(Box(0, 0, 1, 11), Wood, Line);
        fig.Fill(Box(0, 10, 3, 11), Wood, Line);
        fig.Stamp(
            1,
            0,
            ["ff......", "FFff....", "FFFfff..", "ffffffff", "ffffff..", "ffff....", "ff......"],
            new() { ['f'] = (Leaf, Base), ['F'] = (Leaf, Light) }
        );
        return fig.Image();
    }
}
