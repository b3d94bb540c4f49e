/*
 * Builds the round badges of four worlds and of a locked one, registered under "small_badges/".
 * Badge paints what they share, from back to front: ribbon, scalloped rim, ground. It then hands
 * the icon to the given Paint method, which adds the sign on top. The signs use fixed pixel
 * positions around column 12, the middle of the badge, so they depend on the size and centre set
 * in Badge.
 */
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

    /// <summary>A round badge with a scalloped rim and both ends of a ribbon.</summary>
    /// <param name="paintSign">Paints the world's sign on the ground.</param>
    static Picture Badge(Ramp rim, Ramp tails, Ramp ground, Action<Icon> paintSign)
    {
        var icon = new Icon(24, 27);
        // both ends of the ribbon
        icon.Both(at =>
            icon.Polygon(
                tails,
                [(at(3), 17), (at(9), 17), (at(9), 26.5), (at(6), 24), (at(2.5), 27)],
                edge: 1,
                seam: false
            )
        );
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
        // Covers the inner part of the strokes, so only their round ends stand out as scallops.
        // The gloss is for gold alone; the locked badge's rim stays dull.
        icon.Ellipse(rim, 12, 11, 9, 9, seam: false, glossy: rim == Gold);
        icon.Ellipse(ground, 12, 11, 6.8, 6.8);
        // Lightens only a cream ground, by one step; for other grounds the change is 0. It runs
        // before the sign is painted, so the sign keeps its own shades.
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
        // a white dot on it
        icon.Glint(11, 9, 2, 4);
        // Crosses the upright glint: 2 by 4 and 4 by 2 pixels together give a 4 by 4 dot without
        // corners, one pixel inside the block's edge.
        icon.Glint(10, 10, 4, 2);
    }

    static void PaintNote(Icon icon) =>
        icon.Stamp(9, 7, Gold, "..22222", "..2...2", "..2...2", ".22..22", "222.222", ".2...2.");

    static void PaintInk(Icon icon) =>
        icon.Stamp(9, 7, Sky, "...0...", ".00000.", "000002.", "0020000", ".00000.", ".0000..", "...0..0");

    /// <summary>
    /// Five columns from x 10 put the keyhole, the two 0s, in column 12.
    /// </summary>
    static void PaintLock(Icon icon) =>
        icon.Stamp(10, 6, Steel, ".333.", "3...3", "3...3", "33333", "33033", "33033", "33333");
}
