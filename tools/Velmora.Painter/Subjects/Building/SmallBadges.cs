namespace Velmora.Painter.Subjects.Building;

/// <summary>The worlds' badges for buttons and for the previews of stages.</summary>
sealed class SmallBadges : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("small_badges/forest", () => Badge(Gold, Berry, Meadow, PaintTree));
        album.Add("small_badges/toy", () => Badge(Gold, Berry, FeltMint, PaintBlock));
        album.Add("small_badges/music", () => Badge(Gold, Berry, Stage, PaintNote));
        album.Add("small_badges/testroom", () => Badge(Gold, Berry, Cream, PaintInk));
        album.Add("small_badges/locked", () => Badge(Ink, Ink, Ink, PaintLock));
    }

    static Picture Badge(Ramp rim, Ramp tails, Ramp ground, Action<Icon> paintSign)
    {
        var icon = new Icon(24, 27);
        // both ends of the ribbon
        icon.Polygon(tails, [(3, 17), (9, 17), (9, 26.5), (6, 24), (2.5, 27)], edge: 1, seam: false);
        icon.Polygon(tails, [(21, 17), (15, 17), (15, 26.5), (18, 24), (21.5, 27)], edge: 1, seam: false);
        // a scalloped rim
        icon.Strokes(
            rim,
            [
                .. Enumerable
                    .Range(0, 10)
                    .Select(k => OnEllipse(12, 11, 8.6, 8.6, k * 36 - 90))
                    .Select(place => new[] { (12.0, 11.0), place }),
            ],
            2.7
        );
        icon.Ellipse(rim, 12, 11, 9, 9, seam: false, glossy: rim == Gold);
        icon.Ellipse(ground, 12, 11, 6.8, 6.8);
        icon.Tint((_, _) => true, lighter: ground == Cream ? 1 : 0, only: ground);
        paintSign(icon);
        return icon.Image();
    }

    static void PaintTree(Icon icon)
    {
        icon.Column(Wood, Base, 12, 12, 3);
        icon.Stamp(9, 7, Leaf, "..111..", ".13311.", "1331111", ".11111.");
        icon.Row(Wood, Base, 11, 15, 3);
    }

    static void PaintBlock(Icon icon)
    {
        icon.Stamp(9, 8, Berry, "333333", "222222", "222222", "222222", "222222", "111111");
        icon.Glints(
            (11, 9),
            (12, 9),
            (10, 10),
            (11, 10),
            (12, 10),
            (13, 10),
            (10, 11),
            (11, 11),
            (12, 11),
            (13, 11),
            (11, 12),
            (12, 12)
        );
    }

    static void PaintNote(Icon icon) =>
        icon.Stamp(9, 7, Gold, "..22222", "..2...2", "..2...2", ".22..22", "222.222", ".2...2.");

    static void PaintInk(Icon icon) =>
        icon.Stamp(9, 7, Sky, "...0...", ".00000.", "000002.", "0020000", ".00000.", ".0000..", "...0..0");

    static void PaintLock(Icon icon) =>
        icon.Stamp(10, 6, Steel, ".333.", "3...3", "3...3", "33333", "33033", "33033", "33333");
}
