namespace Velmora.Painter.Subjects.Town;

/// <summary>Paints flat snow with an uneven rim.</summary>
static class SnowDrifts
{
    /// <summary>Paints a rest of snow on paving and paths.</summary>
    public static void Drift(this Figure fig, double x, double y, double wide, double high, int seed)
    {
        var drift = fig.Lying(x, y, wide, high, seed);
        fig.Paint(drift, Steel, Shine);
        fig.Shade(drift & ~drift.Shifted(0, -1), Light);
    }

    /// <summary>
    /// Paints a heap of snow on the lawn, blown together by the wind: white in the light, with a blue hollow at its
    /// lower right.
    /// </summary>
    public static void Mound(this Figure fig, double x, double y, double wide, double high, int seed)
    {
        var mound = fig.Lying(x, y, wide, high, seed);
        var hollow = mound.Shifted(2, 2) & ~mound & fig.Mask((i, j) => (i - x) / wide + (j - y) / high > 0.2);
        fig.Paint(mound, White, Line);
        fig.Paint(hollow.Smoothed(1), Steel, Light);
    }

    static Area Lying(this Figure fig, double x, double y, double wide, double high, int seed)
    {
        var dice = new Dice(seed + 20);
        var waves = new[] { 2, 3, 5 }.Select(count => (Count: count, Start: dice.Between(0, 2 * PI))).ToArray();
        return fig.Mask(
                (i, j) =>
                {
                    var (u, v) = ((i - x) / wide, (j - y) / high);
                    var turn = Atan2(v, u);
                    return Hypot(u, v)
                        < 0.8 + waves.Sum(wave => Sin(turn * wave.Count + wave.Start) * 0.3 / wave.Count);
                }
            )
            .Smoothed();
    }
}
