namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>
/// The clothes store's counter: patchwork hangs over its front, and on top are a sewing machine and the sheep's
/// knitting.
/// </summary>
static class ClothesDesk
{
    public static Picture Draw()
    {
        var (fig, front, _) = Counter.Build(160, Wood, Path);
        fig.Planks(front, -78, 13);
        PaintQuilt(fig);
        PaintSewingMachine(fig);
        PaintKnitting(fig);
        PaintButtons(fig);
        return fig.Image();
    }

    /// <summary>Paints the sewing machine on its table, and the cloth that is being sewn.</summary>
    static void PaintSewingMachine(Figure fig)
    {
        fig.Part(Box(-70, -43, -42, -38, 1.5), Wood, contact: 2);
        fig.Part(
            Union(Box(-68, -62, -46, -55, 2.5), Box(-54, -60, -46, -43, 2), Box(-68, -58, -63, -48, 1.5)),
            Sky,
            glossy: true
        );
        // the wheel, the needle, a spool of thread
        fig.Part(Ellipse(-44, -56, 3, 5), Gold, glossy: true);
        fig.Fill(Box(-66, -48, -65, -42), Steel, Light);
        fig.Part(Box(-60, -67, -55, -62, 0.8), Berry);
        // the cloth that is being sewn
        fig.Part(Polygon([(-78, -44), (-58, -43), (-58, -39), (-76, -38)], 1), Petal);
    }

    /// <summary>Paints a piece of knitting on its needles.</summary>
    static void PaintKnitting(Figure fig)
    {
        fig.Part(Polygon([(40, -47), (56, -47), (58, -37), (38, -37)], 1.5), Leaf, light: 0.2, contact: 1);
        foreach (var y in new[] { -44, -41 })
            fig.Fill(Box(40, y, 57, y + 1), Leaf, Shade);
        // needles
        foreach (var (x, end) in new[] { (37, 52), (60, 44) })
            fig.Part(Tube((x, -54, 0.8), (end, -46, 0.8)), Path);
    }

    /// <summary>Paints a jar of buttons.</summary>
    static void PaintButtons(Figure fig)
    {
        fig.Part(Box(64, -53, 74, -41, 2.5), FeltMint, light: 0.3, glossy: true, contact: 1);
        fig.Part(Box(63, -56, 75, -52, 1), Wood);
        foreach (var (x, y, ramp) in new[] { (66, -46, Berry), (70, -47, Gold), (68, -44, Sky), (71, -43, Petal) })
            fig.Stamp(x, y, ["**", "**"], new() { ['*'] = (ramp, Base) });
    }

    static void PaintQuilt(Figure fig)
    {
        Tone[] patches = [(Berry, Base), (FeltMint, Light), (Gold, Base), (Cream, Light), (Sky, Base)];
        var hem = Enumerable.Range(0, 11).Select(k => (60.0 - k * 12, k % 2 == 0 ? -9.0 : -7.0));
        fig.Change(
            fig.Part(Polygon([(-60, -30), (60, -30), .. hem], 1), Cream, flat: Light, contact: 2),
            dot =>
            {
                var (ramp, step) = patches[
                    (int)Mod(Floor((dot.X + 60) / 12) + 2 * Floor((dot.Y + 30) / 10), patches.Length)
                ];
                return (ramp, Mod(dot.X, 12) < 1 || Mod(dot.Y, 10) < 1 ? step - 1 : step);
            }
        );
    }
}
