namespace Velmora.Painter.Subjects.Places;

/// <summary>Draws whole firs, with or without snow.</summary>
static class Firs
{
    /// <summary>A fir: tiers with a saw-toothed lower edge, each over the one below.</summary>
    /// <param name="snow">Whether snow lies on every tier.</param>
    /// <param name="isTop">Without the trunk and the lowest tier, as it rises out of other crowns.</param>
    public static Picture Draw(double width = 46, double height = 66, bool snow = false, bool isTop = false)
    {
        const int tiers = 4;
        var fig = new Figure((int)width + 6, (int)height + 6);
        var cx = (width + 6) / 2;
        var ground = height + 3;
        if (!isTop)
            PaintTrunk(fig, cx, ground);
        for (var k = tiers - 1; k >= (isTop ? 1 : 0); k--)
        {
            var bottom = ground - 9 - k * (height - 20) / tiers * 0.92;
            var top = bottom - (height - 14) / tiers * 1.75;
            var half = width / 2 * (1 - 0.2 * k);
            var tier = Polygon([(cx, top), .. Rim(cx, bottom, half, teeth: k < 2 ? 5 : 4)], 3);
            var skirt = fig.Part(tier, Pine, contact: 3);
            fig.Shade(
                skirt,
                (x, y) =>
                {
                    // Light and shade widen down each tier and begin anew on the next, in steps like its needles.
                    var spread = half * (Floor((y - top) / 4) * 4 + 4) / (bottom - top);
                    var step =
                        x - cx < spread * -0.3 ? Light
                        : x - cx > spread * 0.34 ? Shade
                        : Base;
                    var isNeedle = Mod(x + Floor(y / 4) * 3, 7) < 2 && Mod(y, 4) < 1;
                    return isNeedle ? Min(step + 1, Light) : step;
                }
            );
            fig.ShadeBelow(skirt);
            if (snow)
                fig.Fill(Within(tier, SnowOn(cx, top, bottom, half)), Steel, Shine);
        }
        return fig.Image().At(cx, ground);
    }

    /// <summary>The saw-toothed lower edge of a tier, from right to left.</summary>
    /// <param name="half">Half of the tier's width.</param>
    /// <param name="teeth">The number of teeth on each side of the middle.</param>
    static IEnumerable<(double X, double Y)> Rim(double cx, double bottom, double half, int teeth)
    {
        for (var tooth = teeth; tooth >= -teeth; tooth--)
        {
            var side = (double)tooth / teeth;
            yield return (cx + half * side, bottom - Abs(tooth % 2) * 2.4 - Pow(side, 2) * 3 + 2.5);
        }
    }

    static void PaintTrunk(Figure fig, double cx, double ground)
    {
        var trunk = fig.Part(
            Polygon(
                [
                    (cx - 5, ground - 16),
                    (cx + 5, ground - 16),
                    (cx + 5, ground - 4),
                    (cx + 9, ground),
                    (cx - 9, ground),
                    (cx - 5, ground - 4),
                ],
                2
            ),
            Wood
        );
        fig.Planks(trunk, cx - 5, 5, right: cx + 1);
    }

    static Shape SnowOn(double cx, double top, double bottom, double half)
    {
        double Down(double part) => top + (bottom - top) * part;
        return Polygon([
            (cx - half, Down(0.45)),
            (cx - half * 0.2, Down(0.65)),
            (cx + half * 0.1, Down(0.5)),
            (cx + half, Down(0.7)),
            (cx + half, top - 3),
            (cx - half, top - 3),
        ]);
    }
}
