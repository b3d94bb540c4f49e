namespace Velmora.Painter.Subjects.Building;

/// <summary>Icons for choosing a stage to play: filters, and the counters on its card.</summary>
static class StageIcons
{
    static readonly string[] paw = [".4.4.", ".4.4.", "4...4", ".444.", ".444."];

    public static void AddTo(Album album)
    {
        album.Add("workshop_icons/chance", Chance);
        album.Add("workshop_icons/no_enemies", NoEnemies);
        album.Add("workshop_icons/fun", Fun);
        album.Add("workshop_icons/like", Like);
        album.Add("workshop_icons/like-off", EmptyLike);
        album.Add("workshop_icons/like-large", LargeLike);
        album.Add("workshop_icons/plays", Plays);
        album.Add("workshop_icons/wins", Wins);
    }

    /// <summary>A die, for a stage that chance picks.</summary>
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
