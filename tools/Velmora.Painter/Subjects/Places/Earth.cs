namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The deep earth around a treasure vault. It gets darker step by step, and is full of buried things.
/// </summary>
sealed class Earth : ISubjects
{
    /// <summary>Pixels after which the picture of the dark earth repeats.</summary>
    const int Period = 320;

    /// <summary>Width of a vault with its walls and the earth that its torches still light.</summary>
    const int VaultWide = 352;
    const int VaultHigh = 240;

    /// <summary>How far the lit earth may reach beyond the vault.</summary>
    const int Reach = 92;

    public void AddTo(Album album)
    {
        album.Add("earth/far", Far);
        album.Add("earth/near", Near);
        album.Add("earth/dragon", BuriedThings.Dragon);
        album.Add("earth/snail", BuriedThings.Snail);
        album.Add("earth/gems", () => BuriedThings.Gems(Violet, Sky));
        album.Add("earth/gems-small", () => BuriedThings.Gems(Sky, Violet, isSmall: true));
        album.Add("earth/stones", () => BuriedThings.Stones(1));
        album.Add("earth/stones-left", () => BuriedThings.Stones(-1));
        album.Add("earth/bone", BuriedThings.Bone);
        album.Add("earth/glint", () => Air.Bits(".V.", "VWV", ".V."));
        album.Add("earth/glint-large", () => Air.Bits("..V..", "..W..", "VWWWV", "..W..", "..V.."));
        album.Add("earth/keepsake-forest", Keepsakes.Acorn);
        album.Add("earth/keepsake-toy", Keepsakes.SpinningTop);
        album.Add("earth/keepsake-music", Keepsakes.Horn);
        album.Add("earth/roots", () => BuriedThings.Roots(2));
        album.Add("earth/roots-long", () => BuriedThings.Roots(5, 1.5));
    }

    /// <summary>The earth far from the vault: thin layers, and pebbles between them. The picture repeats.</summary>
    static Picture Far()
    {
        const int layer = 64;
        var fig = new Figure(Period, Period);
        var bends = new Hills(7, 80, Period / 80);
        var breaks = new Hills(5, 40, Period / 40);
        var dice = new Dice(6);
        fig.Paint(~fig.Drawn, Plum, Line);
        double Depth(double x, double y) => Mod(y + 16 * bends.At(x, y), layer);
        fig.Paint(fig.Mask((x, y) => Depth(x, y) < 3 && breaks.At(x, y) > -0.15), Ink, Line);
        fig.Paint(fig.Mask((x, y) => Depth(x, y) is > 30 and < 32 && breaks.At(y, x) > 0.25), Plum, Shade);
        for (var i = 0; i < 22; i++)
        {
            var (x, y) = (dice.Between(8, Period - 8), dice.Between(8, Period - 8));
            var size = dice.Between(2.2, 4.6);
            // a pebble and the shadow below it
            fig.Fill(Ellipse(x + 1, y + 1, size, size * 0.7), Ink, Line);
            fig.Fill(Ellipse(x, y, size, size * 0.7), Plum, Shade);
        }
        return fig.Image();
    }

    /// <summary>The earth around the vault's walls, lit in two steps with an uneven rim.</summary>
    static Picture Near()
    {
        var fig = new Figure(VaultWide + 2 * Reach, VaultHigh + 2 * Reach);
        var wander = new Hills(3, 46);
        var clods = new Hills(12, 15);
        // How far a point is from the vault's walls, whose corners the light rounds off.
        double Away(double x, double y)
        {
            const int rounding = 24;
            var across = Max(Abs(x - fig.Width / 2.0) - VaultWide / 2.0 + rounding, 0);
            var down = Max(Abs(y - fig.Height / 2.0) - VaultHigh / 2.0 + rounding, 0);
            return Hypot(across, down) - rounding + 11 * wander.At(x, y) + 3 * clods.At(x, y);
        }
        fig.Paint(fig.Mask((x, y) => Away(x, y) < 74), Soil, Line);
        var lit = fig.Mask((x, y) => Away(x, y) < 34);
        fig.Paint(lit, Soil, Shade);
        // Clods of earth, each with a crack below it.
        var dice = new Dice(4);
        for (var i = 0; i < 110; i++)
        {
            var (x, y) = (dice.Between(0, fig.Width), dice.Between(0, fig.Height));
            var size = dice.Between(3, 7);
            var clod = fig.Mask(Ellipse(x, y, size, size * 0.6));
            fig.Paint(clod & ~clod.Shifted(0, -1) & lit, Soil, Line);
            fig.Paint(clod & ~clod.Shifted(0, -1) & ~lit & fig.Drawn, Plum, Line);
        }
        return fig.Image();
    }
}
