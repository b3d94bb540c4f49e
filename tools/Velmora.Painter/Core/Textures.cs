namespace Velmora.Painter.Core;

/// <summary>
/// Surfaces of buildings and furniture, painted onto an area that a part has just covered: their steps replace the
/// part's own light.
/// </summary>
public static class Textures
{
    /// <summary>Roof: rows of tongues, every second row shifted by half a tongue.</summary>
    /// <param name="dark">A region in the shade.</param>
    public static void Shingles(
        this Figure fig,
        Area area,
        double x0,
        double y0,
        double width = 10,
        double height = 7,
        Region? dark = null
    )
    {
        fig.Shade(
            area,
            (x, y) =>
            {
                var (u, v) = InRow(x - x0, y - y0, width, height);
                // tongues end in round corners
                var rounded = Abs(u - width / 2) > width / 2 - 1.6 ? v + 1 : v;
                if (v < 1 || (u < 1 && v < height - 1))
                    return Shade;
                return rounded < 1 ? Shade
                    : rounded >= height - 1 ? Light
                    : Base;
            }
        );
        if (dark is not null)
            fig.Darken(area & fig.Mask(dark));
    }

    /// <summary>Wooden boards, with one dark and one light pixel at each seam.</summary>
    /// <param name="right">Beyond this x the wood is in the shade.</param>
    public static void Planks(
        this Figure fig,
        Area area,
        double start = 0,
        double width = 8,
        bool horizontal = false,
        double? right = null
    )
    {
        fig.Shade(
            area,
            (x, y) =>
                Mod((horizontal ? y : x) - start, width) switch
                {
                    < 1 => Shade,
                    < 2 => Light,
                    _ => Base,
                }
        );
        if (right is { } edge)
            fig.Darken(area & fig.Mask((x, _) => x > edge));
    }

    public static void Bricks(this Figure fig, Area area, double x0, double y0, double width = 12, double height = 8) =>
        fig.Shade(
            area,
            (x, y) =>
            {
                var (u, v) = InRow(x - x0, y - y0, width, height);
                return Min(u, v) switch
                {
                    < 1 => Shade,
                    < 2 => Light,
                    _ => Base,
                };
            }
        );

    /// <summary>The position of a point within its brick; every second row is shifted by half a brick.</summary>
    static (double U, double V) InRow(double x, double y, double width, double height) =>
        (Mod(x + Mod(Floor(y / height), 2) * width / 2, width), Mod(y, height));

    /// <summary>
    /// Finds the joints between stones, blocks or keys, whose numbers follow from their places: the pixels whose left
    /// neighbour has another number, and those whose upper neighbour has.
    /// </summary>
    public static (Area Upright, Area Lying) Joints(this Figure fig, Func<double, double, double> number) =>
        (fig.Mask((x, y) => number(x, y) != number(x - 1, y)), fig.Mask((x, y) => number(x, y) != number(x, y - 1)));

    /// <summary>
    /// Covers an area with blocks, whose numbers follow from their places. Each block takes the one step that most of
    /// it had in the part's light, so light ends at joints, never in the middle of a block.
    /// </summary>
    /// <param name="joint">The step of the joints; without one they are a step darker than their block.</param>
    public static Area Blocks(this Figure fig, Area area, Func<double, double, double> number, int? joint = Line)
    {
        var (upright, lying) = fig.Joints(number);
        var joints = area & (upright | lying);
        var lit = area & (joints.Shifted(1, 0) | joints.Shifted(0, 1));
        var steps = area
            .Places.Select(place => fig.DotAt(place.X, place.Y))
            .GroupBy(dot => number(dot.X, dot.Y), dot => dot.Step)
            .ToDictionary(block => block.Key, block => block.CountBy(step => step).MaxBy(count => count.Value).Key);
        fig.Change(
            area,
            dot =>
            {
                var step = steps[number(dot.X, dot.Y)];
                return (
                    dot.Ramp,
                    joints[dot.Column, dot.Row] ? joint ?? Max(Shade, step - 1)
                    : lit[dot.Column, dot.Row] ? Min(Shine, step + 1)
                    : step
                );
            }
        );
        return joints;
    }

    /// <summary>
    /// The number of the scale at a point, for <see cref="Blocks"/>. Each ends in a tongue over the row below.
    /// </summary>
    public static double Scale(double x, double y, double wide, double high)
    {
        var row = Floor(y / high);
        var column = x / wide + Mod(row, 2) / 2;
        var tongue = Abs(Mod(column, 1) - 0.5) * 2;
        return Mod(y, high) / high > 1 - 0.5 * tongue * tongue
            ? (row + 1) * 1000 + Floor(x / wide + Mod(row + 1, 2) / 2)
            : row * 1000 + Floor(column);
    }

    /// <summary>Darkens an area by one step, but never to the colour of a line.</summary>
    public static void Darken(this Figure fig, Area area) =>
        fig.Change(area, dot => (dot.Ramp, dot.Step > Shade ? dot.Step - 1 : dot.Step));

    /// <summary>Darkens the rows below an area, like the shadow beneath eaves.</summary>
    public static void ShadeBelow(this Figure fig, Area area, int rows = 3)
    {
        var dark = new Area(fig.Width, fig.Height);
        for (var row = 1; row <= rows; row++)
            dark |= area.Shifted(0, row);
        fig.Darken(dark & ~area);
    }
}
