namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// The whirl that carries a racer from one stage to the next, striped like the poles of the race's gate. It winds
/// itself around the racer and hides him.
/// </summary>
sealed class RaceWhirl : ISubjects
{
    const int Width = 64;
    const int Height = 104;
    const int Ground = Height - 8;
    const int FramesPerTurn = 4;

    /// <summary>
    /// Frame by frame: the whirl's height, half its width at the top, and the share of it that is cloth.
    /// </summary>
    static readonly (int High, double Wide, double Share)[] winding =
    [
        (20, 17, 0.34),
        (38, 19, 0.42),
        (54, 21, 0.55),
        (60, 22, 0.75),
    ];

    /// <summary>Frame by frame: the height and half the width of the whirl while it rises and vanishes.</summary>
    static readonly (int High, double Wide)[] parting = [(66, 15), (80, 8), (94, 3)];

    public void AddTo(Album album)
    {
        foreach (var (frame, (high, wide, share)) in winding.Index())
            album.Add($"race_whirl/winding-{frame + 1}", () => Draw(high, wide, share, frame));
        var (fullHeight, fullWidth, _) = winding[^1];
        foreach (var frame in Enumerable.Range(0, FramesPerTurn))
            album.Add($"race_whirl/closed-{frame + 1}", () => Draw(fullHeight, fullWidth, 1, frame));
        foreach (var (frame, (high, wide)) in parting.Index())
            album.Add($"race_whirl/parting-{frame + 1}", () => Draw(high, wide, 1, frame));
    }

    /// <param name="wide">Half the whirl's width at its top.</param>
    /// <param name="share">The share of it that is cloth.</param>
    static Picture Draw(int high, double wide, double share, int frame)
    {
        var turn = (double)frame / FramesPerTurn;
        return new Picture(
            Width,
            Height,
            (x, y) =>
            {
                var up = Ground - (y + 0.5);
                // The whirl sways on its way up.
                var middle = Width / 2.0 + Sin(up / 9 + turn * 2 * PI) * wide / 14;
                var half = wide * Slimness(up, high);
                var across = (x + 0.5 - middle) / half;
                if (half < 0.5 || Abs(across) >= 1)
                    return Rgba.Clear;
                // The whirl is seen from above, so its bands hang lower in the middle.
                var sag = Sqrt(1 - across * across) * half * 0.3;
                if (up < -sag)
                    return Rgba.Clear;
                var stripe = Mod((up + sag) / 15 + Asin(across) / PI * 0.7 - turn, 1);
                var lit =
                    across < -0.55 ? Shine
                    : across < 0.5 ? Light
                    : Base;
                return stripe > share ? Rgba.Clear
                    : stripe < 0.1 ? Colour(Berry, Shade)
                    : stripe < share * 0.5 ? Colour(Berry, lit)
                    : across < 0.5 ? Colour(White)
                    : Colour(Petal, Shine);
            }
        ).At(Width / 2.0, Ground);
    }

    /// <summary>The whirl's relative width at a height: narrow at the feet, and round above the head.</summary>
    static double Slimness(double up, double high)
    {
        var cap = Clamp((up - high + 16) / 16, 0, 1);
        return (0.66 + 0.34 * Clamp(up / 30, 0, 1)) * Sqrt(1 - cap * cap);
    }
}
