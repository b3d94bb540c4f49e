using Velmora.Painter.Subjects.Town;

namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Plants and fallen things in the temple, by season: on its walls, at their feet, and flat in the lower corners. None
/// of them blocks the way.
/// </summary>
sealed class TempleGrowth : ISubjects
{
    public void AddTo(Album album)
    {
        Add("temple", () => album["undergrowth/fern"], () => album["berry_bush/plain"], () => Carpet(1, Meadow));
        Add("temple_blossom", () => Heap(1, Petal), () => PinkBush(album), () => Carpet(2, Petal));
        Add("temple_rain", SnailAtHome, () => album["toadstools/ember"], Pool);
        Add("temple_harvest", Sheaf, () => album["barrel/apples"], Windfalls);
        Add("temple_autumn", () => Heap(3, Ember, Gold, Wood), Pumpkins, () => Carpet(4, Ember, Gold, Wood));
        Add("temple_christmas", SnowyFir, () => album["snowman/snowman"], Tracks);
        Add("temple_evening", () => album["lantern/lantern-evening"], NightFlowers, () => Carpet(6, Violet, Gold));

        foreach (var variant in Enumerable.Range(0, 5))
        {
            album.Add($"temple_christmas/creeper-{variant}", () => Snow(variant));
            album.Add($"temple_evening/creeper-{variant}", () => Starlight(variant));
        }
        album.Add("temple_blossom/ivy-3", () => Wisteria(3));
        album.Add("temple_blossom/ivy-4", () => Wisteria(4));
        album.Add("temple_harvest/ivy-3", () => Grapes(3));
        album.Add("temple_harvest/ivy-4", () => Grapes(4));
        album.Add("temple_christmas/ivy-3", () => Garland(3));
        album.Add("temple_christmas/ivy-4", () => Garland(4));
        album.Add("temple_evening/ivy-3", () => Lights(3));
        album.Add("temple_evening/ivy-4", () => Lights(4));

        void Add(string sheet, Func<Picture> first, Func<Picture> second, Func<Picture> flat)
        {
            album.Add($"{sheet}/lean-0", first);
            album.Add($"{sheet}/lean-1", second);
            album.Add($"{sheet}/heap", flat);
        }
    }

    // ---- at the foot of a wall

    static readonly string[][] leaves =
    [
        ["22.", "122"],
        [".33", "32."],
        ["34", "23"],
        [".32.", "2221"],
    ];

    static void Strew(Figure fig, Dice dice, Area where, int count, Ramp[] ramps)
    {
        var places = where.Places.ToArray();
        for (; count > 0; count--)
        {
            var ((x, y), ramp) = (dice.Pick(places), dice.Pick(ramps));
            fig.Stamp(
                x - fig.Left - 1,
                y - fig.Top - 1,
                dice.Pick(leaves),
                new()
                {
                    ['1'] = (ramp, Shade),
                    ['2'] = (ramp, Base),
                    ['3'] = (ramp, Light),
                    ['4'] = (ramp, Shine),
                }
            );
        }
    }

    /// <summary>A heap of leaves, blown together against the wall.</summary>
    static Picture Heap(int seed, params Ramp[] ramps)
    {
        var fig = Standing(48, 32, 26);
        var heap = fig.Part(
            Within(Union(Ellipse(-3, 0, 15, 14), Ellipse(8, 0, 12, 9), Ellipse(-13, 0, 8, 6)), Above(1)),
            ramps[0]
        );
        Strew(fig, new Dice(seed), heap & heap.Shifted(0, 2) & heap.Shifted(2, 0) & heap.Shifted(-2, 0), 34, ramps);
        return fig.Image();
    }

    static Picture PinkBush(Album album) => album["berry_bush/plain"].Swapped((Leaf, Petal));

    /// <summary>A snail under a leaf that keeps it dry.</summary>
    static Picture SnailAtHome()
    {
        var fig = Standing(48, 40, 34);
        // the leaf's stalk
        fig.Part(Tube((9, 0, 1.2), (11, -12, 1.2), (4, -22, 1.2)), Pine);
        // the snail
        fig.Part(Tube((-12, -1.4, 1), (-6, -2, 2.4), (5, -2, 2.4), (8, -6, 2.4)), Straw, clip: Above(0));
        fig.Part(Ellipse(-2, -7, 7, 6.4), Ember, glossy: true, contact: 1);
        fig.Mark(Arc(-2, -7, 3.4, 3, 30, 320, 0.7), Ember, Shade);
        fig.Stamp(7, -10, ["K.K", "S.S"], new() { ['S'] = (Straw, Base) });
        // the leaf, whose ribs shine wet
        fig.Part(Within(Ellipse(2, -18, 17, 12), Above(-18)), Pine, light: 0.2);
        fig.Mark(Tube((2, -29, 0.7), (1, -19, 0.7)), Pine, Shine);
        fig.Mark(Tube((3, -27, 0.6), (12, -20, 0.6)), Pine, Shine);
        fig.Mark(Tube((1, -27, 0.6), (-9, -20, 0.6)), Pine, Shine);
        return fig.Image();
    }

    static Picture Sheaf()
    {
        var fig = Standing(40, 48, 42);
        // stalks below and above the cord
        fig.Part(Polygon([(-10, 0), (10, 0), (4, -15), (-4, -15)], 4), Straw);
        fig.Part(Polygon([(-4, -14), (4, -14), (12, -28), (-12, -28)], 4), Straw);
        foreach (var x in new[] { -7, -2, 4 })
            fig.Mark(Tube((x, -1, 0.6), (x * 0.4, -14, 0.6), (x * 1.2, -27, 0.6)), Straw, Shade);
        // ears of corn
        foreach (var (x, y) in new[] { (-12, -28), (12, -28), (-6, -32), (6, -32), (0, -34), (-1, -28) })
            fig.Part(Ellipse(x, y, 3, 5.2, turn: x * 2), Gold, seam: Seam.Shade);
        // the cord
        fig.Part(Box(-6, -17, 6, -13), Berry, contact: 1);
        return fig.Image();
    }

    static Picture Pumpkins()
    {
        var fig = Standing(48, 36, 30);
        foreach (var (x, size) in new[] { (6.0, 11.0), (-10, 8) })
        {
            fig.Part(Ellipse(x, -size * 0.8, size, size * 0.82), Ember, glossy: true, contact: 1);
            // grooves between the ribs
            foreach (var side in Sides)
                fig.Mark(
                    Arc(x, -size * 0.8, size * 0.45, size * 0.8, 90 - side * 70, 90 + side * -290 + 180, 0.5),
                    Ember,
                    Shade
                );
            // the stalk
            fig.Part(Tube((x, -size * 1.5, 1.6), (x + 2, -size * 1.5 - 4, 1.2)), Leaf);
        }
        return fig.Image();
    }

    static Picture SnowyFir()
    {
        var fir = Firs.Draw(30, 40, snow: true);
        var fig = new Figure(fir.Width, fir.Height + 4);
        var foot = fir.Pivot ?? (fir.Width / 2.0, fir.Height - 1);
        fig.Mound(foot.X, foot.Y - 1, 14, 4, 3);
        var picture = new Picture(fir.Width, fir.Height + 4);
        picture.Add(fir, 0, 0);
        picture.Add(fig.Image(), 0, 0);
        return picture.At(foot.X, foot.Y);
    }

    /// <summary>Flowers that open at dusk.</summary>
    static Picture NightFlowers()
    {
        var fig = Standing(44, 36, 31);
        // leaves, stalks, blossoms
        fig.Part(Within(Union(Ellipse(-6, 0, 10, 7), Ellipse(7, 0, 11, 9)), Above(1)), Pine);
        foreach (var (x, y) in new[] { (-11, -12), (-2, -17), (7, -13), (14, -8) })
        {
            fig.Part(Tube((x * 0.7, -3, 0.8), (x, y, 0.8)), Pine);
            fig.Part(Ellipse(x, y, 4.6, 3.8), Violet, light: 0.3);
            fig.Fill(Ellipse(x, y, 1.8, 1.5), Gold, Shine);
        }
        return fig.Image();
    }

    // ---- flat

    /// <summary>A carpet of moss with fallen leaves or blossoms.</summary>
    static Picture Carpet(int seed, params Ramp[] ramps)
    {
        var fig = new Figure(48, 28, origin: (24, 14));
        var dice = new Dice(seed + 8);
        var moss = fig.Mask(Union(Ellipse(-3, 1, 15, 8), Ellipse(7, -1, 12, 7), Ellipse(2, 4, 13, 6)));
        var ground = ramps[0];
        fig.Paint(moss, ground, Base);
        fig.Paint(moss & ~moss.Shifted(0, 1), ground, Light);
        fig.Paint(moss & ~moss.Shifted(0, -1), ground, Shade);
        Strew(fig, dice, moss.Beside() | moss, 18, seed == 1 ? [Meadow, Meadow, Petal] : ramps);
        return fig.Image().At(24, 14);
    }

    static Picture Pool()
    {
        var fig = new Figure(48, 28, origin: (24, 14));
        var water = fig.Mask(Union(Ellipse(-3, 0, 17, 8), Ellipse(8, 2, 12, 7)));
        // the water, its dark far edge and its bright near edge
        fig.Paint(water, FeltSky, Base);
        fig.Paint(water & ~water.Shifted(0, 1), Steel, Shade);
        fig.Paint(water & ~water.Shifted(0, -1), FeltSky, Shine);
        // rings where a drop has fallen
        foreach (var size in new[] { 6.0, 3 })
            fig.Paint(
                fig.Mask(Ellipse(-6, 0, size + 1, size * 0.5 + 1)) & ~fig.Mask(Ellipse(-6, 0, size, size * 0.5)),
                FeltSky,
                Shine
            );
        // a water lily's leaf
        fig.Part(Without(Ellipse(9, 2, 6, 3.6), Polygon([(9, 2), (17, -2), (17, 2)])), Pine, flat: Light);
        return fig.Image().At(24, 14);
    }

    /// <summary>Fallen apples in straw.</summary>
    static Picture Windfalls()
    {
        var fig = new Figure(48, 28, origin: (24, 14));
        var dice = new Dice(5);
        // straw, then apples
        for (var i = 0; i < 26; i++)
        {
            var (x, y) = (dice.Between(-15, 15), dice.Between(-6, 8));
            var turn = dice.Between(-5, 5);
            fig.Fill(Tube((x - 5, y - turn / 2, 0.7), (x + 5, y + turn / 2, 0.7)), Straw, dice.Whole(1, 2));
        }
        foreach (var (x, y) in new[] { (-7, 0), (3, -3), (8, 3) })
        {
            fig.Part(Ellipse(x, y, 4), Meadow, glossy: true, contact: 1);
            fig.Stamp(x, y - 5, ["K", "K"], new() { ['K'] = (Wood, Shade) });
        }
        return fig.Image().At(24, 14);
    }

    /// <summary>Footprints in the snow.</summary>
    static Picture Tracks()
    {
        var fig = new Figure(52, 32, origin: (26, 16));
        fig.Mound(0, 0, 22, 11, 4);
        foreach (var (x, y) in new[] { (-14, 1), (-4, -5), (6, 1) })
            fig.Stamp(x, y, ["2.2.2", ".....", ".222.", ".222."], new() { ['2'] = (FeltSky, Shade) });
        return fig.Image().At(26, 16);
    }

    static Picture Snow(int variant)
    {
        var fig = new Figure(48, 28, origin: (24, 14));
        fig.Mound(0, 0, 15 - variant, 7, variant);
        return fig.Image().Trimmed();
    }

    /// <summary>Starlight that falls through branches.</summary>
    static Picture Starlight(int variant)
    {
        var fig = new Figure(48, 28, origin: (24, 14));
        var dice = new Dice(variant + 60);
        for (var i = 0; i < 3; i++)
            fig.Stamp(
                dice.Whole(i * 14 - 22, i * 14 - 14),
                dice.Whole(-10, 6),
                i == variant % 3 ? ["..1..", ".121.", "12221", ".121.", "..1.."] : [".1.", "121", ".1."],
                new() { ['1'] = (FeltLilac, Light), ['2'] = (Gold, Shine) }
            );
        return fig.Image().Trimmed();
    }

    // ---- on the walls

    static Figure Hanging() => new(48, 48, origin: (24, 14));

    static Picture Wisteria(int count)
    {
        var fig = Hanging();
        for (var i = 0; i < count; i++)
        {
            var x = (i - (count - 1) / 2.0) * 9;
            var length = 12 + i * 7 % 9;
            // clusters of blossoms
            fig.Part(Tube((x, 2, 4.4), (x + 0.5, length * 0.6, 3.4), (x + 1, length, 1.4)), Petal, seam: Seam.Shade);
            for (var y = 2; y < length; y += 4)
                fig.Mark(Ellipse(x - 1 + y % 3, y, 1.2, 1), Petal, Shine);
        }
        // leaves
        for (var i = 0; i <= count; i++)
            fig.Part(Ellipse((i - count / 2.0) * 8, -1 - i % 2, 5.4, 3.6), Leaf, seam: Seam.Shade);
        return fig.Image();
    }

    static Picture Grapes(int count)
    {
        var fig = Hanging();
        // the vine
        fig.Part(Tube((-count * 5, 0, 1.2), (0, 2, 1.2), (count * 5, -1, 1.2)), Wood);
        for (var i = 0; i < count; i++)
        {
            var x = (i - (count - 1) / 2.0) * 10;
            if (i % 2 == 0)
                // grapes
                foreach (var (right, down) in new[] { (-3, 5), (3, 5), (0, 6), (-2, 10), (2, 10), (0, 14) })
                    fig.Part(Ellipse(x + right, down, 2.7), Violet, glossy: true, seam: Seam.Shade);
            fig.Part(Ellipse(x + 4, 0, 5.4, 4), i % 2 == 0 ? Leaf : Gold, seam: Seam.Shade);
            fig.Part(Ellipse(x - 3, -1, 4.4, 3.4), Leaf, seam: Seam.Shade);
        }
        return fig.Image();
    }

    /// <summary>A garland of fir twigs with berries, under fresh snow.</summary>
    static Picture Garland(int count)
    {
        var fig = Hanging();
        var half = count * 5;
        fig.Part(Arc(0, -1, half, 10, 10, 170, 3.6), Pine);
        // berries, and a ribbon at each end
        for (var i = 0; i < 4; i++)
        {
            var (x, y) = OnEllipse(0, -1, half, 10, 30 + i * 40);
            fig.Part(Ellipse(x, y + 1, 2.2), Berry, seam: Seam.Shade);
        }
        foreach (var side in Sides)
        {
            fig.Part(Polygon([(side * half - 4, 0), (side * half + 4, 0), (side * half, 13)], 2), Berry);
            fig.Part(Ellipse(side * half, 0, 3.2), Gold, glossy: true);
        }
        return fig.Image();
    }

    /// <summary>Paper lanterns on a string.</summary>
    static Picture Lights(int count)
    {
        var fig = Hanging();
        var half = count * 5;
        fig.Fill(Arc(0, -2, half, 5, 0, 180, 0.7), Ink, Line);
        for (var i = 0; i < count; i++)
        {
            var x = (i - (count - 1) / 2.0) * 9.5;
            var y = 8 - Abs(x) * 0.3;
            // the glow, the paper, the light in it
            fig.Fill(Ellipse(x, y, 7, 8), Gold, Shade);
            fig.Part(Ellipse(x, y, 4.2, 5), i % 2 == 0 ? Gold : Ember, light: 0.4);
            fig.Fill(Ellipse(x, y, 2, 3), Gold, Shine);
        }
        return fig.Image();
    }
}
