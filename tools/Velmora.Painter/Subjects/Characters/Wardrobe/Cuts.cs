namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>
/// Basic shapes for the icons of clothes. Each piece of clothing adds its own pattern and a distinctive mark.
/// </summary>
static class Cuts
{
    public static Func<double, double, bool> Checks(int size) => (x, y) => ((int)(x / size) + (int)(y / size)) % 2 == 0;

    /// <summary>Whether a point lies in one of the wavy gaps between round scales.</summary>
    public static bool Scales(double x, double y)
    {
        var (column, row) = (((int)x + (int)(y / 3) * 2) % 4, (int)y % 3);
        return row == 2 ? column is 1 or 2 : row == 1 && column is 0 or 3;
    }

    public static Func<double, double, bool> Rows(params int[] rows) => (_, y) => rows.Contains((int)y);

    public static bool Everywhere(double x, double y) => true;

    // ---- shirts: the neck is in the middle of the upper edge

    public static Icon Tee(Ramp ramp)
    {
        var icon = new Icon(24, 21);
        icon.Both(at =>
            icon.Polygon(ramp, [(at(0), 5), (at(7), 0), (at(9), 3), (at(5.5), 11), (at(1.5), 9.5)], 1, seam: false)
        );
        icon.Polygon(ramp, [(6.5, 0.5), (17.5, 0.5), (18.5, 5), (18.5, 20), (5.5, 20), (5.5, 5)], edge: 1);
        return icon;
    }

    /// <param name="flare">How many pixels wider than the chest the coat's hem is on each side.</param>
    public static Icon Coat(Ramp ramp, Ramp? cuffs = null, double flare = 0, int height = 22)
    {
        var icon = new Icon(26, height);
        icon.Both(at =>
        {
            icon.Polygon(
                ramp,
                [(at(6.5), 1), (at(9.5), 4), (at(7), 16), (at(1.5), 16), (at(2.5), 5)],
                edge: 1,
                seam: false
            );
            if (cuffs is { } cuff)
                icon.Polygon(cuff, [(at(1.1), 13), (at(7), 13), (at(7), 17), (at(1.1), 17)], edge: 1);
        });
        icon.Polygon(
            ramp,
            [(7.5, 0.5), (18.5, 0.5), (19.5, 5), (19.5 + flare, height), (6.5 - flare, height), (6.5, 5)],
            edge: 1
        );
        return icon;
    }

    /// <summary>Adds slim sleeves, which leave room for wings and spikes.</summary>
    public static void SlimSleeves(this Icon icon, Ramp ramp) =>
        icon.Both(at =>
            icon.Polygon(ramp, [(at(7), 2), (at(10), 5), (at(7), 16), (at(2.4), 16), (at(3.6), 7)], edge: 1)
        );

    public static void Neck(this Icon icon, Ramp ramp, double half = 3.5, double deep = 3)
    {
        var middle = icon.Width / 2.0;
        icon.Polygon(
            ramp,
            [(middle - half, 0), (middle + half, 0), (middle + half - 1.5, deep), (middle - half + 1.5, deep)]
        );
    }

    // ---- trousers and skirts

    public static Icon Trousers(Ramp ramp, Ramp belt, int height = 20, int width = 19, double narrower = 0)
    {
        var icon = new Icon(width, height);
        var middle = width / 2.0;
        icon.Polygon(
            ramp,
            [
                (middle - 8.5, 3),
                (middle + 8.5, 3),
                (width - narrower, height),
                (middle + 1.6, height),
                (middle, 9),
                (middle - 1.6, height),
                (narrower, height),
            ],
            edge: 1,
            seam: false
        );
        icon.Box(belt, middle - 8.5, 0, 17, 4, edge: 1);
        return icon;
    }

    public static Icon Skirt(Ramp ramp, Ramp belt)
    {
        var icon = new Icon(24, 16);
        icon.Polygon(ramp, [(5, 2), (19, 2), (24, 16), (0, 16)], edge: 1, seam: false);
        icon.Box(belt, 4.5, 0, 15, 4, edge: 1);
        return icon;
    }

    /// <summary>Adds hems that are turned up or of another cloth.</summary>
    public static void Hems(this Icon icon, Ramp ramp)
    {
        var inner = icon.Width / 2.0 - 1;
        icon.Both(at => icon.Polygon(ramp, [(at(0), 16), (at(inner), 16), (at(inner), 20), (at(0), 20)], edge: 1));
    }

    // ---- shoes: two of a kind, the right one behind

    /// <param name="shoe">Draws a single shoe with its upper left at x, y.</param>
    public static Icon Pair(Action<Icon, int, int> shoe, int height = 16, int width = 25)
    {
        var icon = new Icon(width, height);
        shoe(icon, 9, 0);
        shoe(icon, 0, 3);
        return icon;
    }

    public static void LowShoe(this Icon icon, Ramp ramp, int x, int y) =>
        icon.Polygon(
            ramp,
            [
                (x + 1, y + 3),
                (x + 7, y + 2),
                (x + 9, y + 6),
                (x + 14, y + 7.4),
                (x + 16, y + 10.4),
                (x + 16, y + 13),
                (x + 0.6, y + 13),
            ],
            edge: 1
        );

    public static void Boot(this Icon icon, Ramp ramp, double x, double y) =>
        icon.Polygon(
            ramp,
            [
                (x + 1.4, y),
                (x + 8.4, y),
                (x + 9, y + 6),
                (x + 14, y + 8),
                (x + 16, y + 11),
                (x + 16, y + 13),
                (x + 1, y + 13),
            ],
            edge: 1
        );

    public static void Sole(this Icon icon, Ramp ramp, int x, int y, double height = 2.4) =>
        icon.Box(ramp, x + 0.4, y + 13.4 - height, 15.8, height);
}
