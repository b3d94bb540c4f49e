/*
 * Registers drawing methods under icons/ names, so the album receives functions rather than
 * finished pictures. Each method layers shapes on an Icon of fixed size; later shapes cover
 * earlier ones, so the order of calls matters. The -missing pictures run the same methods through
 * Traced, which keeps only visible pixels in the Line step of a ramp other than White and paints
 * them pale cream. Changing an icon's outline therefore changes its -missing picture too.
 */
namespace Velmora.Painter.Subjects.Interface;

/// <summary>Icons for the shops' goods and for the tabs of the bag.</summary>
sealed class GoodsIcons : ISubjects
{
    /// <summary>
    /// The loop's variables are new in each round, so each lambda traces its own icon whenever it
    /// runs. The sword is added here only as -missing; ring and hat get no such picture.
    /// </summary>
    public void AddTo(Album album)
    {
        album.Add("icons/shirt", Shirt);
        album.Add("icons/pants", Pants);
        album.Add("icons/shoes", Shoes);
        album.Add("icons/ring", Ring);
        album.Add("icons/hat", Hat);
        album.Add("icons/snail", Snail);
        foreach (
            var (name, draw) in new (string, Func<Picture>)[]
            {
                ("shirt", Shirt),
                ("pants", Pants),
                ("shoes", Shoes),
                ("sword", PowerIcons.Sword),
                ("snail", Snail),
            }
        )
            album.Add($"icons/{name}-missing", () => Traced(draw()));
    }

    /// <summary>An icon's outline, pale on paper, which shows what belongs into an empty slot.</summary>
    static Picture Traced(Picture icon) =>
        new(
            icon.Width,
            icon.Height,
            (x, y) =>
                icon[x, y].A > 0 && ToneOf(icon[x, y]) is { Step: Line, Ramp: not White }
                    ? Colour(Cream, Shade)
                    : Rgba.Clear
        );

    public static Picture Shirt()
    {
        var icon = new Icon(24, 20);
        // The sleeves mirror each other about x = 12, so paired corners add up to 24, as 5.5 and
        // 18.5 do. The body comes after them to cover their inner ends.
        icon.Polygon(Berry, [(0, 5), (7, 0), (9, 3), (5.5, 11), (1.5, 9.5)], edge: 1, seam: false);
        icon.Polygon(Berry, [(24, 5), (17, 0), (15, 3), (18.5, 11), (22.5, 9.5)], edge: 1, seam: false);
        icon.Polygon(Berry, [(6.5, 0.5), (17.5, 0.5), (18.5, 5), (18.5, 20), (5.5, 20), (5.5, 5)], edge: 1);
        icon.Polygon(Gold, [(8.5, 0), (15.5, 0), (14, 3), (10, 3)]);
        icon.Box(Gold, 6, 12, 12, 3, seam: false);
        return icon.Image();
    }

    static Picture Pants()
    {
        var icon = new Icon(19, 19);
        icon.Polygon(Sky, [(1, 3), (18, 3), (19, 19), (11.2, 19), (9.5, 9), (7.8, 19), (0, 19)], edge: 1, seam: false);
        // Reaches down to y = 4 and so hides the trousers' upper edge at y = 3.
        icon.Box(Wood, 1, 0, 17, 4, edge: 1);
        icon.Box(Gold, 7.5, 0, 4, 4, edge: 1);
        return icon.Image();
    }

    static Picture Shoes()
    {
        var icon = new Icon(25, 16);
        // The back shoe comes first, so that the one at (0, 3) overlaps it. The outline extends to
        // x + 15.5 and y + 13, which gives at most 24.5 and 16 and just fits the canvas.
        foreach (var (x, y) in new[] { (9, 0), (0, 3) })
        {
            icon.Polygon(
                Wood,
                [
                    (x + 2, y),
                    (x + 8, y),
                    (x + 9, y + 6),
                    (x + 14, y + 8),
                    (x + 15.5, y + 11),
                    (x + 15.5, y + 13),
                    (x + 1, y + 13),
                ],
                edge: 1
            );
            icon.Box(Cream, x + 1.5, y - 1, 7.5, 3);
        }
        return icon.Image();
    }

    public static Picture Ring()
    {
        var icon = new Icon(17, 19);
        // The path returns to its first point to close the hoop; the stone drawn next covers that
        // join.
        icon.Tube(
            Gold,
            [
                (8.5, 6.5),
                (4, 8.5),
                (2.4, 12.5),
                (4.6, 16),
                (8.5, 17.2),
                (12.4, 16),
                (14.6, 12.5),
                (13, 8.5),
                (8.5, 6.5),
            ],
            1.7,
            seam: false,
            glossy: true
        );
        icon.Polygon(Berry, [(5, 0), (12, 0), (14, 3), (8.5, 8.5), (3, 3)], edge: 1);
        icon.Glints((6, 2), (7, 2));
        return icon.Image();
    }

    public static Picture Hat()
    {
        var icon = new Icon(26, 17);
        icon.Ellipse(Straw, 13, 12, 12.6, 4.4, seam: false);
        // The crown follows the brim, whose middle it covers, and the band then crosses the crown.
        icon.Ellipse(Straw, 13, 7.2, 7, 7);
        icon.Box(Berry, 6.5, 9.4, 13, 2.6, seam: false);
        return icon.Image();
    }

    /// <summary>A saddled snail, the icon for mounts.</summary>
    public static Picture Snail()
    {
        var icon = new Icon(26, 22);
        icon.Tube(Meadow, [(1, 21), (8, 20), (19, 19.6)], 0.8, 2.2, seam: false);
        icon.Tube(Meadow, [(19.5, 19.4), (21.8, 16), (22.4, 11.6)], 2.4, 2.9, seam: false);
        foreach (var x in new[] { 19, 23 })
        {
            icon.Column(Meadow, Base, x + 1, 4, 6);
            icon.Glint(x, 1, 3, 3);
            icon.Stamp(x + 1, 2, Ink, "00", "00");
        }
        icon.Stamp(22, 12, Meadow, "0.0", ".0.");
        icon.Ellipse(Straw, 9.5, 11.5, 7.5, 7.5);
        icon.Stamp(
            3,
            7,
            Wood,
            ".0.........",
            "0....0000..",
            "0...0....0.",
            "0...0.....0",
            "0...0..0..0",
            "0...0..0..0",
            "0....00...0",
            ".0.......0.",
            "..0.....0..",
            "...00000..."
        );
        // The five rows cover y = 1 to 5, so the lowest two rest on the shell, whose top is at
        // 11.5 - 7.5 = 4.
        icon.Stamp(3, 1, Berry, "33.........", "232.......33", ".2333333332", "..222222221", "..00000000.");
        return icon.Image();
    }
}
