namespace Velmora.Painter.Core;

/// <summary>Doors, windows and signs that buildings and furniture share.</summary>
public static class Fittings
{
    /// <summary>A doorway or window with a round top.</summary>
    /// <param name="y">The lower edge, where the sill is.</param>
    /// <param name="rim">How many pixels larger than the hole the shape is on each side.</param>
    public static Shape Opening(double x, double y, double width, double height, double rim)
    {
        var half = width / 2 + rim;
        var middle = y - height + width / 2;
        return Union(Ellipse(x, middle, half, half), Box(x - half, middle, x + half, y));
    }

    /// <summary>A window with light behind it and one bright streak, with its middle at x, y.</summary>
    public static void Window(
        this Figure fig,
        double x,
        double y,
        double width,
        double height,
        Ramp frame = Wood,
        Ramp glass = Gold
    )
    {
        var (w, h) = (width / 2, height / 2);
        fig.Part(Box(x - w - 2, y - h - 2, x + w + 2, y + h + 2), frame);
        var pane = fig.Fill(Box(x - w, y - h, x + w, y + h), glass, Light);
        fig.Shade(pane & fig.Mask((i, j) => i - x + (j - y) > width * 0.25), Base);
        fig.Shade(pane & fig.Mask((i, j) => Abs(i - x + (j - y) + width * 0.35) < 1.1), Shine);
        fig.Fill(Box(x - 0.5, y - height, x + 0.5, y + height), frame, Shade, pane);
        fig.Fill(Box(x - width, y - 0.5, x + width, y + 0.5), frame, Shade, pane);
        fig.Part(Box(x - w - 3, y + h + 1, x + w + 3, y + h + 4), frame, light: 0.3, contact: 2);
    }

    /// <summary>A wooden box of flowers below a window, with the middle of its upper edge at x, y.</summary>
    public static void FlowerBox(this Figure fig, double x, double y, double width, params Ramp[] flowers)
    {
        if (flowers.Length == 0)
            flowers = [Berry, Gold, Petal];
        fig.Part(Box(x - width / 2, y, x + width / 2, y + 6), Wood, contact: 2);
        const int apart = 4;
        var count = (int)(width / apart);
        for (var i = 0; i < count; i++)
            fig.Fill(Ellipse(x - width / 2 + 2 + i * apart, y - 1, 2.6, 2.4), Leaf, i % 2 == 0 ? Shade : Base);
        for (var i = 0; i < count; i++)
        {
            var flower = flowers[i % flowers.Length];
            fig.Stamp(
                x - width / 2 + 1 + i * apart,
                y - 4 + i % 2 * 2,
                ["Ff", "ff"],
                new() { ['f'] = (flower, Base), ['F'] = (flower, Light) }
            );
        }
    }

    /// <summary>A wooden door in a frame of stone, with a round top and a golden knob.</summary>
    /// <param name="y">The lower edge, where the sill is.</param>
    /// <param name="light">The colour of the light behind a round pane. Without it the door has no pane.</param>
    public static void ArchedDoor(
        this Figure fig,
        double x,
        double y,
        double width,
        double height,
        Ramp ramp = Wood,
        Ramp frame = Stone,
        Ramp? light = null
    )
    {
        fig.Part(Opening(x, y, width, height, 3), frame);
        var door = fig.Part(Opening(x, y, width, height, 0), ramp, smooth: 0);
        fig.Planks(door, x - width / 2, 5);
        var top = y - height + width / 2;
        fig.Shade(door & fig.Mask((i, j) => j < top + 1 && Hypot(i - x, j - top) > width / 2 - 2), Shade);
        if (light is { } pane)
        {
            fig.Part(Ellipse(x, y - height * 0.62, width * 0.22), ramp);
            fig.Fill(Ellipse(x, y - height * 0.62, width * 0.16), pane, Light);
        }
        fig.Part(Ellipse(x + width * 0.3, y - height * 0.36, 1.6), Gold, glossy: true);
    }

    /// <summary>A shop's sign on the wall.</summary>
    public static void RoundSign(
        this Figure fig,
        double x,
        double y,
        Picture icon,
        double radius = 14,
        Ramp ramp = Wood,
        Ramp paper = Cream
    )
    {
        fig.Part(Ellipse(x, y, radius, radius * 0.94, 2.4), ramp, contact: 2);
        var area = fig.Fill(Ellipse(x, y, radius - 2.6, (radius - 2.6) * 0.94, 2.4), paper, Light);
        fig.Shade(area & fig.Mask((_, j) => j < y - radius * 0.55), Base);
        fig.Paste(icon, x, y);
    }

    /// <summary>Striped cloth with a scalloped rim; it grows wider downwards.</summary>
    public static void Awning(
        this Figure fig,
        double x0,
        double y0,
        double x1,
        double height = 12,
        Ramp[]? ramps = null,
        int stripes = 8,
        double slope = 4
    )
    {
        ramps ??= [Berry, Cream];
        var width = (x1 - x0) / stripes;
        var scallops = Enumerable
            .Range(0, stripes)
            .Select(i => Ellipse(x0 + width * (i + 0.5), y0 + height, width / 2, 3.6));
        var cloth = Polygon([(x0 + slope, y0), (x1 - slope, y0), (x1, y0 + height), (x0, y0 + height)], 1);
        var area = fig.Part(Union([cloth, .. scallops]), ramps[0], smooth: 0, contact: 3);
        fig.Change(
            area,
            dot =>
            {
                var inset = slope * (1 - Clamp((dot.Y - y0) / height, 0, 1));
                var u = (dot.X - (x0 + inset)) / (x1 - x0 - 2 * inset) * stripes;
                var ramp = ramps[(int)Mod(Floor(u), ramps.Length)];
                var step =
                    (u - Floor(u)) * width < 1 || dot.Y > y0 + height ? Shade
                    : dot.Y < y0 + 2.2 ? Light
                    : Base;
                return (ramp, ramp == Cream ? Min(step + 1, Light) : step);
            }
        );
    }
}
