namespace Velmora.Painter.Subjects.Interface;

/// <summary>The HUD's pictures: the hero's ring, floating buttons, a boss's health, and pointers.</summary>
sealed class Hud : ISubjects
{
    /// <summary>Half the width of the hero's ring. Its picture has one more row, for the shadow.</summary>
    const int Radius = 21;
    const int RingWidth = 2 * Radius + 2;
    const int RingHeight = RingWidth + 1;

    public void AddTo(Album album)
    {
        album.Add("hud/ring", Ring);
        album.Add("hud/ring_full", () => Filled(Gold, Base, outer: Light, lower: Shade));
        album.Add("hud/ring_soon", () => Filled(Gold, Light, outer: Shine, lower: Light));
        album.Add("hud/ring_flash", () => Filled(White, Line, outer: Line, lower: Line));
        album.Add("hud/ring_spark", () => Places.Air.Bits("..Y..", ".YWY.", "YWWWY", ".YWY.", "..Y.."));
        foreach (var (ending, isDown) in new[] { ("", false), ("-down", true) })
        foreach (var ramp in new[] { Plum, Berry, Gold })
            album.Add(
                $"hud/orb-{ramp.ToString().ToLowerInvariant()}{ending}",
                () => RoundButton.Draw(ramp, null, isDown, radius: 20)
            );
        album.Add("hud/boss_piece", () => BossPiece(isLost: false));
        album.Add("hud/boss_piece-lost", () => BossPiece(isLost: true));
        album.Add("hud/glow", Glow);
        album.Add("hand/hand", Hand);
        album.Add("hud/marker", Marker);
        album.Add("hud/stage", () => Stage(Leaf));
        album.Add("hud/stage-here", () => Stage(Gold));
        album.Add("hud/stage-ahead", () => Stage(Ink));
    }

    // ---- the hero's ring

    /// <summary>How far a pixel is from the ring's middle.</summary>
    static double Away(int x, int y) => Hypot(x - Radius - 0.5, y - Radius - 0.5);

    /// <summary>
    /// The dark, empty ring with room for the hero's head. The game fills it clockwise with experience.
    /// </summary>
    static Picture Ring()
    {
        var canvas = new Canvas(RingWidth, RingHeight);
        var disc = canvas.Mask((x, y) => Away(x, y) <= Radius);
        canvas.Fill(disc.Shifted(0, 1) & ~disc, Canvas.Shadow);
        canvas.Fill(disc, Colour(Ink, Line));
        canvas.Fill(canvas.Mask(IsRing), Colour(Ink, Base));
        return canvas.Image();
    }

    static bool IsRing(int x, int y) => Away(x, y) is > Radius - 5.8 and <= Radius - 1.2;

    /// <summary>The filled ring without its background, as large as the empty one.</summary>
    /// <param name="outer">The step of the ring's outer edge.</param>
    /// <param name="lower">The step of the inner edge below the hero's head.</param>
    static Picture Filled(Ramp ramp, int step, int outer, int lower) =>
        new(
            RingWidth,
            RingHeight,
            (x, y) =>
                !IsRing(x, y) ? Rgba.Clear
                : Away(x, y) > Radius - 2.6 ? Colour(ramp, outer)
                : Away(x, y) < Radius - 3.8 && y > Radius ? Colour(ramp, lower)
                : Colour(ramp, step)
        );

    // ---- bosses

    /// <summary>A piece of a boss's health bar; each piece stands for one hit.</summary>
    static Picture BossPiece(bool isLost)
    {
        var (ramp, upper, lower) = isLost ? (Ink, Shade, Base) : (Berry, Light, Shade);
        var canvas = new Canvas(25, 10);
        canvas.Frame(0, 0, 25, 10, Colour(ramp, Line), Colour(ramp, Base), [1]);
        canvas.Row(1, 1, 23, Colour(ramp, upper));
        canvas.Row(1, 8, 23, Colour(ramp, lower));
        if (!isLost)
            canvas.Row(2, 1, 4, Colour(ramp, Shine));
        return canvas.Image();
    }

    /// <summary>The light behind something that the hero has won.</summary>
    static Picture Glow() => Picture.Glow(56, 56, (0.785, Colour(Gold, Shine, 120)), (1, Colour(Gold, Shine, 64)));

    // ---- what points

    /// <summary>A pointing glove, placed by the tip of its finger.</summary>
    static Picture Hand()
    {
        var fig = Standing(32, 36, 4, middle: 12);
        fig.Part(Tube((9, 15, 3), (13, 12, 2.6)), Cream, light: 0.1);
        fig.Part(Tube((0, 2.6, 2.8), (0.6, 14, 3)), Cream, light: 0.15);
        foreach (var (x, y) in new[] { (5, 12), (9.4, 13), (13, 15) })
            fig.Part(Ellipse(x, y, 2.9, 4), Cream, light: 0.1);
        fig.Part(Ellipse(6, 18, 8.6, 6.6, 2.4), Cream, seam: Seam.None, light: 0.1);
        fig.Part(Tube((-4, 13, 2.4), (-1, 18, 3)), Cream, light: 0.1);
        fig.Part(Box(-1, 24, 13, 29, 1.4), Berry, contact: 1);
        fig.Mark(Box(-1, 24, 13, 25.4), Berry, Light);
        return fig.Image();
    }

    /// <summary>The marker over the chosen hero.</summary>
    static Picture Marker()
    {
        var canvas = new Canvas(20, 14);
        var chevron = canvas.Mask((x, y) => y - 2 - (9 - Abs(x - 9.5)) * 0.8 is >= -1 and < 3.6 && x is > 0 and < 19);
        canvas.Fill(chevron | chevron.Beside(), Colour(Gold, Line));
        canvas.Fill(chevron, Colour(Gold, Base));
        canvas.Fill(chevron & ~chevron.Shifted(0, 1), Colour(Gold, Shine));
        return canvas.Image();
    }

    /// <summary>A stage on the way back to life, on which the game writes its number.</summary>
    static Picture Stage(Ramp ramp)
    {
        var fig = new Figure(24, 24, origin: (12, 12));
        fig.Part(Ellipse(0, 1.4, 10, 9.6), ramp, flat: Shade);
        fig.Part(Ellipse(0, -0.6, 10, 9.6), ramp, flat: Base, seam: Seam.None);
        fig.Mark(Without(Ellipse(0, -0.6, 9.4, 9), Ellipse(0.8, 0.6, 9, 8.6)), ramp, Light);
        return fig.Image();
    }
}
