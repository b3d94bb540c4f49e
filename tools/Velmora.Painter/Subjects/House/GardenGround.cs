using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>The ground of the garden: its lawn in the last sunlight, wildflowers, and the path to the door.</summary>
static class GardenGround
{
    const int Tile = Edges.Tile;

    /// <summary>The lawn inside the hedge.</summary>
    public static Picture Lawn()
    {
        const int rim = Tile;
        const int size = 2 * rim + 2 * Tile;
        var fig = new Figure(size, size);
        double Depth(double x, double y) => Min(Min(x, y), size - Max(x, y));
        fig.Paint(fig.Mask((x, y) => Depth(x, y) > 12), Leaf, Shade);
        // rows of round leaf tufts, which repeat with every cell
        for (var pass = 0; pass < 2; pass++)
        for (var i = -1; i <= size / 8; i++)
        {
            var at = i * 8 + pass * 4;
            var wobble = Sin(i * PI / 2) * 1.2;
            foreach (var (x, y) in new[] { (at, 7 + pass * 5 + wobble), (at, size - 13 + pass * 5 + wobble) })
                Puff(x, y);
        }
        for (var i = 1; i <= size / 8; i++)
        {
            var at = i * 8 - 2;
            var wobble = Sin(i * PI / 2) * 1.2;
            foreach (var x in new[] { 6 + wobble, 11 - wobble, size - 6 - wobble, size - 11 + wobble })
                if (at < size - 8)
                    Puff(x, at + (x < 9 || x > size - 9 ? 0 : 4));
        }
        return fig.Image().Sliced(rim, rim, rim, rim);

        void Puff(double x, double y)
        {
            fig.Fill(Ellipse(x, y, 6.4, 5.4), Pine, Line);
            fig.Fill(Ellipse(x, y - 0.6, 5, 3.8), Pine, Base);
            fig.Fill(Ellipse(x - 1, y - 2, 3.4, 1.6), Pine, Light);
        }
    }

    /// <summary>The last sunlight on the lawn. Its edge is the shadow of the trees around the garden.</summary>
    public static Picture Sun(Ramp ramp, int step, byte alpha = 255)
    {
        const int rim = 3 * Tile;
        const int size = 2 * rim + 2 * Tile;
        // three tree crowns, which repeat after two cells
        (double Middle, double Half, double Deep)[] crowns = [(13, 17, 15), (36, 13, 7), (54, 13, 11)];
        double Crown(double along) =>
            crowns.Max(crown =>
                Abs(Mod(along - crown.Middle + Tile, 2 * Tile) - Tile) / crown.Half is < 1 and var aside
                    ? Sqrt(1 - aside * aside) * crown.Deep
                    : 0
            );
        var sun = new Area(
            size,
            size,
            (x, y) =>
                x > 44 + Crown(y)
                && y > 38 + Crown(x)
                && x < size - 28 - Crown(y + Tile) / 2
                && y < size - 30 - Crown(x) / 2
        ).Blades(3);
        return new Picture(size, size, (x, y) => sun[x, y] ? Colour(ramp, step, alpha) : Rgba.Clear).Sliced(
            rim,
            rim,
            rim,
            rim
        );
    }

    /// <summary>A patch of grass in the last sunlight, or of deeper snow.</summary>
    public static Picture Patch(Picture sunny, Ramp ramp, int step, byte alpha = 255) =>
        new(sunny.Width, sunny.Height, (x, y) => sunny[x, y].A > 0 ? Colour(ramp, step, alpha) : Rgba.Clear)
        {
            Pivot = sunny.Pivot,
        };

    /// <summary>A piece of unmown meadow with wildflowers.</summary>
    public static Picture Wildflowers(Album album, string flowers, int variant)
    {
        var dice = new Dice(variant + 3);
        var meadow = new Picture(64, 44);
        var tuft = album["undergrowth/tuft"];
        foreach (var (x, y) in new[] { (4, 17), (17, 4), (20, 28), (30, 16), (40, 33), (50, 9), (53, 22) })
            meadow.Add(tuft, x + dice.Whole(-3, 3), y + dice.Whole(-3, 3));
        foreach (var (x, y) in new[] { (4, 4), (24, 21), (36, 4) })
            meadow.Add(album[$"undergrowth/flowers-{flowers}"], x + dice.Whole(-3, 3), y + dice.Whole(-3, 3));
        return meadow.At(32, 22);
    }

    /// <summary>The path from the front door into the woods. It is so long that nobody sees it repeat.</summary>
    public static Picture Path(Ramp ramp, int step)
    {
        const int bump = 8;
        const int repeated = 9 * Tile;
        var fig = new Figure(44, Tile + repeated);
        var (left, right) = (new Hills(3, bump, repeated / bump), new Hills(11, bump, repeated / bump));
        double Inside(double x, double y) => 15.5 + 2.4 * (x < 22 ? left : right).At(0, y) - Abs(x - 22);
        fig.Paint(fig.Mask((x, y) => Inside(x, y) > 0), ramp, (x, y) => Inside(x, y) < 2 ? step - 1 : step);
        var places = new Hills(5, 1);
        for (var y = 9; y < Tile + repeated - 4; y += 13 + (int)(4 * places.At(0, y)))
            fig.Fill(Ellipse(22 + 9 * places.At(1, y), y, 3, 1.6), ramp, step - 1);
        return fig.Image().Sliced(0, Tile, 0, 0);
    }
}
