namespace Velmora.Painter.Subjects.House;

/// <summary>The flower and vegetable beds of the garden, with each season's plants.</summary>
static class GardenBeds
{
    /// <summary>A flower bed below a wall, as long as the flowers that grow there in summer.</summary>
    public static Picture Flowers(Action<Figure> plants, bool isSnowy = false)
    {
        var fig = new Figure(70, 32, origin: (35, 22));
        fig.Part(Ellipse(0, 0, 30, 5.4, 3), isSnowy ? Steel : Soil, flat: isSnowy ? Shine : Shade);
        plants(fig);
        return fig.Image().At(35, 22);
    }

    public static void Roses(Figure fig)
    {
        foreach (var (x, ramp) in new[] { (-22, Berry), (-7, Cream), (8, Petal), (22, Berry) })
        {
            fig.Part(Ellipse(x, -6, 8, 7), Leaf);
            foreach (var (dx, dy) in new[] { (-4, -8), (4, -10), (1, -4) })
                fig.Part(Ellipse(x + dx, dy, 2.6, 2.2), ramp, seam: Seam.Shade);
        }
    }

    public static void Lavender(Figure fig)
    {
        for (var x = -25; x <= 25; x += 5)
        {
            var high = 10 + Mod(x * 3, 7);
            fig.Fill(Tube((x, 0, 0.8), (x, -high, 0.8)), Leaf, Base);
            fig.Part(Ellipse(x, -high - 2, 1.8, 4.6), Violet);
        }
        foreach (var x in new[] { -20, -7, 7, 20 })
            fig.Part(Ellipse(x, -2, 8, 3.4), Leaf);
    }

    public static void Pumpkins(Figure fig)
    {
        foreach (var (x, y, size) in new[] { (-23, -3, 5), (-1, -2, 5), (21, -3, 5), (-12, 0, 6), (11, 0, 6) })
            PaintPumpkin(fig, x, y, size);
    }

    public static void PaintPumpkin(Figure fig, double x, double y, double size)
    {
        var pumpkin = fig.Part(Ellipse(x, y, size, size * 0.8), Ember);
        // two grooves, and the stalk
        fig.Shade(pumpkin & fig.Mask((px, _) => Abs(Abs(px - x) - size * 0.4) < 0.5), Shade);
        fig.Fill(Box(x - 1, y - size * 0.8 - 2, x + 1, y - size * 0.8 + 1), Leaf, Shade);
    }

    public static void Holly(Figure fig)
    {
        foreach (var x in new[] { -22, -8, 7, 21 })
        {
            fig.Part(Ellipse(x, -4, 6, 5), Pine);
            fig.Fill(Ellipse(x - 1, -7, 4, 1.6), Steel, Shine);
            fig.Stamp(x - 3, -4, ["BB..", "BB.B", "...B"], new() { ['B'] = (Berry, Base) });
        }
    }

    /// <summary>A vegetable bed with three rows of the season's plants, from back to front.</summary>
    public static Picture Vegetables(Action<Figure, double, double>[] plants, bool isSnowy = false)
    {
        var fig = new Figure(116, 76, origin: (58, 40));
        fig.Part(Box(-50, -24, 50, 26, 5), Wood, flat: Base);
        fig.Fill(Box(-47, -21, 47, 22, 3), isSnowy ? Steel : Soil, isSnowy ? Shine : Shade);
        foreach (var (row, plant) in plants.Index())
        {
            var y = row * 15 - 10;
            fig.Fill(Box(-45, y - 1, 45, y + 1, 1), isSnowy ? Steel : Soil, isSnowy ? Light : Line);
            for (var x = -36; x <= 36; x += 18)
                plant(fig, x, y - 4);
        }
        return fig.Image().At(58, 66);
    }

    public static void Cabbage(Figure fig, double x, double y)
    {
        // outer and inner leaves
        fig.Part(Ellipse(x, y, 6.4, 4.8), Leaf);
        fig.Part(Ellipse(x, y - 1, 3.4, 2.8), Meadow, seam: Seam.Shade);
    }

    /// <summary>Ripe tomatoes on a stick.</summary>
    public static void Tomato(Figure fig, double x, double y)
    {
        fig.Part(Box(x - 1, y - 14, x + 1, y + 4), Wood);
        fig.Part(Ellipse(x, y - 5, 6, 6.4), Leaf);
        foreach (var (dx, dy) in new[] { (-3, -7), (3, -5), (-2, -1) })
            fig.Part(Ellipse(x + dx, y + dy, 2.2), Berry, seam: Seam.Shade);
    }

    /// <summary>A carrot that looks out of the earth, with feathery leaves.</summary>
    public static void Carrot(Figure fig, double x, double y)
    {
        foreach (var dx in new[] { -5, 0, 5 })
            fig.Part(Tube((x, y, 1), (x + dx, y - 8 + Abs(dx) / 2.5, 1.6)), Meadow);
        fig.Part(Ellipse(x, y + 2, 4, 3), Ember);
    }

    /// <summary>A leek: a white stem and a fan of dark leaves.</summary>
    public static void Leek(Figure fig, double x, double y)
    {
        foreach (var dx in new[] { -5, 5, 0 })
            fig.Part(Tube((x, y - 2, 1.4), (x + dx, y - 9 + Abs(dx) / 2.5, 1.4)), Pine);
        fig.Part(Tube((x, y - 1, 1.8), (x, y + 3, 1.8)), Cream);
    }

    public static void Pumpkin(Figure fig, double x, double y)
    {
        if (Mod(x + y * 2, 36) < 18)
            PaintPumpkin(fig, x, y, 7);
        else
            fig.Part(Ellipse(x, y + 1, 6, 3.4), Leaf);
    }

    public static void Kale(Figure fig, double x, double y)
    {
        fig.Part(Ellipse(x, y, 6.4, 5), Pine);
        fig.Fill(Ellipse(x - 0.5, y - 3, 4.4, 2), Steel, Shine);
    }
}
