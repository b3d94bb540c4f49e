using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>Stones that are pushed and slide, and the floors that want them.</summary>
sealed class Puzzles : ISubjects
{
    /// <summary>Flat things lie in the middle of their cell; feet stand 12 lower.</summary>
    const int Feet = 12;

    /// <summary>How deep a solved stone has sunk.</summary>
    static readonly int[] Sinking = [8, 14, 20, 25];

    public void AddTo(Album album)
    {
        album.Add("stone/idle", () => Stone().Finish("stone/idle").Image());
        album.Add("stone/pressed", () => Lit(Sunk(Stone().Finish("stone/idle").Image(), 3)));
        album.Add("stone/solved", () => Glowing(Sunk(Stone().Finish("stone/idle").Image(), 3)));
        foreach (var depth in Sinking)
            album.Add($"stone/sunk-{depth}", () => Glowing(Sunk(Stone().Finish("stone/idle").Image(), depth)));

        album.Add("pressure_floor/up", () => Plate(false).Finish("pressure_floor/up").Image().At(24, 35 + Feet));
        album.Add("pressure_floor/solved", () => Plate(true).Finish("pressure_floor/solved").Image().At(24, 35 + Feet));

        album.Add("sliding_stone/idle", () => Slider().Image());
        album.Add("sliding_stone/pressed", () => Lit(Sunk(Slider().Image(), 2)));
        album.Add("sliding_stone/solved", () => Glowing(Sunk(Slider().Image(), 2)));
        foreach (var depth in new[] { 6, 10, 14 })
            album.Add($"sliding_stone/sunk-{depth}", () => Glowing(Sunk(Slider().Image(), depth)));
        album.Add("sliding_stone/trail", Trail);

        album.Add("door_button", Bell, "up", "down", "rung");
        foreach (var sheet in new[] { "stone", "pressure_floor", "sliding_stone", "door_button" })
        {
            album.Add($"{sheet}/spark", () => Air.Bits(".Y.", "YWY", ".Y."));
            album.Add($"{sheet}/spark-small", () => Air.Bits("Y"));
        }
    }

    // ---- sinking and shining

    /// <summary>Deeper in the ground: its foot is cut off.</summary>
    public static Picture Sunk(Picture picture, int depth)
    {
        var ground = picture.Height - 1;
        return new(
            picture.Width,
            picture.Height,
            (x, y) =>
            {
                if (y < depth || y >= ground)
                    return Rgba.Clear;
                var here = picture[x, y - depth];
                return here.A > 0 && y == ground - 1 && ToneOf(here) is { } tone ? Colour(tone.Ramp, 0) : here;
            }
        )
        {
            Pivot = picture.Pivot,
        };
    }

    static Picture Lit(Picture picture) => picture.Swapped((Gold, Gold, 1));

    public static Picture Glowing(Picture picture) => picture.Swapped((Gold, Gold, 2), (Ramp.Stone, Ramp.Stone, 1));

    // ---- stones

    /// <summary>The stone that is pushed: bevel lit on the upper left, one crack, a golden ring in a dent.</summary>
    static Figure Stone()
    {
        var fig = Standing(48, 48, 47);
        var block = Ellipse(0, -15.3, 15, 14.4, 5.1);
        fig.Part(block, Ramp.Stone, flat: 3);
        fig.Fill(Within(block, Union(Box(-30, -40, 30, -26.5), Box(-30, -40, -10.6, -21))), Ramp.Stone, 4);
        fig.Fill(Within(block, Box(-13.3, -17, 18.9, 0)), Ramp.Stone, 2);
        fig.Fill(Within(block, Union(Box(10, -19.2, 30, 0), Box(-30, -4.4, 30, 0))), Ramp.Stone, 1);
        fig.Stamp(8, -25, ["k..", "k..", "kk.", ".k."], new() { ['k'] = (Ramp.Stone, 1) });
        fig.Fill(Ellipse(0, -10.5, 7.7, 6.9), Ramp.Stone, 1);
        var ring = Ellipse(-0.1, -10.5, 6.2, 5.6);
        fig.Fill(ring, Gold, 2);
        fig.Fill(Within(ring, Polygon([(-8, -18), (6.8, -18), (-8, -4.7)])), Gold, 3);
        fig.Fill(Within(ring, Polygon([(10, -15.7), (10, -2), (-4.6, -2)])), Gold, 1);
        fig.Fill(Ellipse(0, -10.5, 3.7, 3.6), Ramp.Stone, 2);
        fig.Fill(Box(0, -12, 2, -9), Gold, 2);
        foreach (var (x, y, r) in new[] { (-11.5, -6.2, 4.5), (-7.3, -3.5, 4.2), (11.7, -2.6, 2.8) })
        {
            fig.Part(Ellipse(x, y, r, r * 0.5), Leaf, flat: 2);
            fig.Fill(Ellipse(x - 1, y - 1.7, r * 0.7, r * 0.4), Leaf, 3);
        }
        return fig;
    }

    /// <summary>Smooth as ice: a low round block of polished steel stone that slides until something stops it.</summary>
    static Figure Slider()
    {
        var fig = Standing(48, 48, 47);
        var side = Union(Ellipse(0, -6.2, 14.2, 5.6, 2.4), Box(-14.2, -13, 14.2, -6.2, 3));
        fig.Part(side, Steel, flat: 2);
        fig.Fill(Within(side, Box(-15, -20, -11, 0)), Steel, 3);
        fig.Fill(Within(side, Box(9, -20, 15, 0)), Steel, 1);
        fig.Part(Ellipse(0, -14, 14.2, 6.2, 2.4), Water, flat: 3);
        fig.Mark(Ellipse(0, -14, 10.4, 4.2, 2.3), Water, 2);
        fig.Mark(Polygon([(-12, -14), (-4, -20), (0, -20), (-8, -10), (-11, -11)]), Water, 4);
        fig.Part(Ellipse(0, -14, 4.4, 2.6), Gold, flat: 2);
        fig.Fill(Ellipse(-0.6, -14.4, 2.4, 1), Gold, 3);
        return fig;
    }

    /// <summary>Water that it leaves behind.</summary>
    static Picture Trail() =>
        new(
            14,
            3,
            (x, y) => (y == 1 || x is > 2 and < 10) ? Colour(Water, 4, y == 1 ? (byte)200 : (byte)110) : Rgba.Clear
        );

    // ---- floors

    /// <summary>A red diamond wants a stone; it turns to gold.</summary>
    static Figure Plate(bool isSolved)
    {
        var (ramp, low) = isSolved ? (Gold, 2) : (Berry, 0);
        var fig = Standing(48, 48, 47);
        fig.Part(Ellipse(0, -12, 15, 11, 5), Ramp.Stone, flat: 1);
        var lid = Ellipse(0, -14 + low, 12.7, 8.8, 6);
        fig.Part(lid, Ramp.Stone, flat: 4, glossy: true);
        fig.Fill(Ellipse(0.2, -13.6 + low, 12.5, 8.4, 5.8), Ramp.Stone, 3);
        var y = -15 + low;
        fig.Fill(Polygon([(0, y - 6), (7, y), (0, y + 6), (-7, y)]), ramp, 3);
        fig.Fill(Polygon([(8, y - 1), (0, y + 7), (-5, y + 3)]), ramp, 1);
        fig.Fill(Polygon([(0, y - 3), (4.3, y), (0, y + 4), (-4.3, y)]), ramp, isSolved ? 4 : 2);
        return fig;
    }

    /// <summary>A bell in the floor, in a ring of stone.</summary>
    static Picture Bell(string pose)
    {
        var fig = new Figure(40, 32, origin: (20, 16));
        fig.Part(Ellipse(0, 1.4, 14, 10, 2.3), Ramp.Stone, flat: 1);
        fig.Part(Ellipse(0, 0, 14, 9.6, 2.3), Ramp.Stone, light: 0.1);
        fig.Part(Ellipse(0, 0, 10, 6.4), Gold, flat: 1, seam: Seam.Shade);
        if (pose == "up")
            fig.Part(Union(Ellipse(0, -1, 8, 5), Ellipse(0, -4, 7, 4.8)), Gold, glossy: true, contact: 1);
        else
        {
            fig.Part(Ellipse(0, 0.4, 7.6, 4.4), Meadow, flat: pose == "rung" ? 4 : 3, glossy: true);
            fig.Fill(Ellipse(-1.4, -0.6, 3.6, 1.4), Meadow, 4);
        }
        return fig.Image().At(20, 16 + Feet);
    }
}
