/*
 * Paints five icons out of simple shapes and registers them under "workshop_icons/": four tabs of
 * the palette and one for pieces in general. Each method starts a fresh Icon of its own size, lays
 * down the shapes that others partly cover, then adds details and returns the image. Coordinates
 * are pixels of that icon, so a change of its size means moving the shapes too.
 */
namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// Icons of the pieces of which stages consist: for the tabs of the palette, and for building as a whole.
/// </summary>
static class PaletteTabs
{
    public static void AddTo(Album album)
    {
        album.Add("workshop_icons/tab-creatures", Creatures);
        album.Add("workshop_icons/tab-puzzles", Puzzles);
        album.Add("workshop_icons/tab-scenery", Scenery);
        album.Add("workshop_icons/tab-machines", Machines);
        album.Add("workshop_icons/pieces", Pieces);
    }

    static Picture Creatures()
    {
        var icon = new Icon(22, 23);
        icon.Tube(Leaf, [(11, 8), (11, 3.5)], 1.1, seam: false);
        icon.Ellipse(Leaf, 7.6, 2.6, 3, 2.2);
        icon.Ellipse(Leaf, 14.4, 2.6, 3, 2.2);
        // The body reaches up to about y 6, so it covers the lower end of the stalk, which starts
        // at y 8.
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
        // Takes away the plate's four corner pixels. The plate spans x 0 to 21 and y 13 to 19, so
        // these numbers must follow its box.
        icon.Erase((x, y) => x is 0 or 21 && y is 13 or 19);
        // Ends at y 15, two pixels below the plate's top, so the stone overlaps the plate it
        // stands on.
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
        // Fills the middle between the side crowns and reaches below y 13, where the trunk begins,
        // so that no gap shows.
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
            // Eight teeth stand 45 degrees apart. The 0.4 radians, about 23 degrees, turn them by
            // half a gap, so none points straight up or sideways.
            var (cos, sin) = (Cos(tooth * PI / 4 + 0.4), Sin(tooth * PI / 4 + 0.4));
            icon.Tube(Steel, [(11 + 6 * cos, 11 + 6 * sin), (11 + 8.6 * cos, 11 + 8.6 * sin)], 2.2, seam: false);
        }
        // Has a radius of 8, while the teeth run from 6 to 8.6, so it hides their inner ends and
        // leaves the tips.
        icon.Ellipse(Steel, 11, 11, 8, 8, seam: false, glossy: true);
        icon.Ellipse(Berry, 11, 11, 3.4, 3.4, glossy: true);
        return icon.Image();
    }

    static Picture Pieces()
    {
        var icon = new Icon(27, 25);
        icon.Box(Stone, 0, 12, 13, 13, edge: 2, seam: false);
        icon.Erase((x, y) => x is 0 or 12 && y is 12 or 24);
        icon.Ellipse(Leaf, 20, 18.4, 6.8, 6.6);
        icon.Dots(Leaf, Shine, (17, 16), (18, 15));
        // Comes after the stone and the bush because it overlaps both: it reaches down to y 14,
        // and they begin near y 12.
        icon.Ellipse(Sky, 13.5, 7.4, 6.6, 6.6, glossy: true);
        icon.Tube(Sky, [(13.5, 2), (14.4, 0.8)], 1);
        icon.Dots(Ink, Line, (11, 7), (11, 8), (15, 7), (15, 8));
        return icon.Image();
    }
}
