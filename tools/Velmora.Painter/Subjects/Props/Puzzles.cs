using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>Stones that the hero pushes or that slide, and the plates on which they belong.</summary>
sealed class Puzzles : ISubjects
{
    public void AddTo(Album album)
    {
        AddStone(album, "stone", pressed: 3, [8, 14, 20, 25], _ => Stone().Finish("stone/idle").Image());
        album.Add("pressure_floor/up", () => Plate(false).Finish("pressure_floor/up").Image().LyingAt(24, 35));
        album.Add("pressure_floor/solved", () => Plate(true).Finish("pressure_floor/solved").Image().LyingAt(24, 35));
        album.AddSparks("pressure_floor");
    }

    /// <summary>Adds a stone in all its states.</summary>
    /// <param name="pressed">How many pixels the stone sinks into its plate.</param>
    /// <param name="sinking">The stone's depths while it sinks into the ground.</param>
    /// <param name="draw">Draws the stone, lit or not.</param>
    public static void AddStone(Album album, string sheet, int pressed, int[] sinking, Func<bool, Picture> draw)
    {
        album.Add($"{sheet}/idle", () => draw(false));
        album.Add($"{sheet}/pressed", () => Gilded(Sunk(draw(true), pressed)));
        album.Add($"{sheet}/solved", () => Glowing(Sunk(draw(true), pressed)));
        foreach (var depth in sinking)
            album.Add($"{sheet}/sunk-{depth}", () => Glowing(Sunk(draw(true), depth)));
        album.AddSparks(sheet);
    }

    // ---- sinking and shining

    /// <summary>A thing that has sunk into the ground, with its foot cut off.</summary>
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
                return here.A > 0 && y == ground - 1 && ToneOf(here) is { } tone ? Colour(tone.Ramp, Line) : here;
            }
        )
        {
            Pivot = picture.Pivot,
        };
    }

    /// <summary>A solved stone in gold, like its plate.</summary>
    static Picture Gilded(Picture picture) =>
        picture.Swapped((Gold, Gold, 2), (Ramp.Stone, Gold, 0), (Wood, Gold, 0), (Sky, Gold, 0));

    static Picture Glowing(Picture picture) => Gilded(picture).Swapped((Gold, Gold, 1));

    // ---- stones

    /// <summary>The stone that the hero pushes: bevelled, with one crack and a golden ring in a dent.</summary>
    static Figure Stone()
    {
        var fig = Standing(48, 48, 47);
        // the block: bright edges above and to the left, dark ones below and to the right
        var block = Ellipse(0, -15.3, 15, 14.4, 5.1);
        fig.Part(block, Ramp.Stone, flat: Light);
        fig.Fill(Within(block, Union(Box(-30, -40, 30, -26.5), Box(-30, -40, -10.6, -21))), Ramp.Stone, Shine);
        fig.Fill(Within(block, Box(-13.3, -17, 18.9, 0)), Ramp.Stone, Base);
        fig.Fill(Within(block, Union(Box(10, -19.2, 30, 0), Box(-30, -4.4, 30, 0))), Ramp.Stone, Shade);
        // a crack
        fig.Stamp(8, -25, ["k..", "k..", "kk.", ".k."], new() { ['k'] = (Ramp.Stone, Shade) });
        // the dent, and in it the golden ring
        fig.Fill(Ellipse(0, -10.5, 7.7, 6.9), Ramp.Stone, Shade);
        var ring = Ellipse(-0.1, -10.5, 6.2, 5.6);
        fig.Fill(ring, Gold, Base);
        fig.Fill(Within(ring, Polygon([(-8, -18), (6.8, -18), (-8, -4.7)])), Gold, Light);
        fig.Fill(Within(ring, Polygon([(10, -15.7), (10, -2), (-4.6, -2)])), Gold, Shade);
        fig.Fill(Ellipse(0, -10.5, 3.7, 3.6), Ramp.Stone, Base);
        fig.Fill(Box(0, -12, 2, -9), Gold, Base);
        // moss around the foot
        foreach (var (x, y, r) in new[] { (-11.5, -6.2, 4.5), (-7.3, -3.5, 4.2), (11.7, -2.6, 2.8) })
        {
            fig.Part(Ellipse(x, y, r, r * 0.5), Leaf, flat: Base);
            fig.Fill(Ellipse(x - 1, y - 1.7, r * 0.7, r * 0.4), Leaf, Light);
        }
        return fig;
    }

    // ---- floors

    /// <summary>A pressure plate for a stone. Its red diamond turns to gold when it is solved.</summary>
    static Figure Plate(bool isSolved)
    {
        var (ramp, low) = isSolved ? (Gold, 2) : (Berry, 0);
        var fig = Standing(48, 48, 47);
        // the frame, and in it the plate that sinks
        fig.Part(Ellipse(0, -12, 15, 11, 5), Ramp.Stone, flat: Shade);
        var lid = Ellipse(0, -14 + low, 12.7, 8.8, 6);
        fig.Part(lid, Ramp.Stone, flat: Shine, glossy: true);
        fig.Fill(Ellipse(0.2, -13.6 + low, 12.5, 8.4, 5.8), Ramp.Stone, Light);
        // the diamond
        var y = -15 + low;
        fig.Fill(Polygon([(0, y - 6), (7, y), (0, y + 6), (-7, y)]), ramp, Light);
        fig.Fill(Polygon([(8, y - 1), (0, y + 7), (-5, y + 3)]), ramp, Shade);
        fig.Fill(Polygon([(0, y - 3), (4.3, y), (0, y + 4), (-4.3, y)]), ramp, isSolved ? Shine : Base);
        return fig;
    }
}
