using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Races;

/// <summary>
/// Things that turn a Forest stage into a race: start plate, flags at corners, chalk on the path, dust.
/// </summary>
sealed class Track : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("start_plate/plate", StartPlate);
        album.Add("race_flag/wave-1", () => Flag(0));
        album.Add("race_flag/wave-2", () => Flag(0.25));
        album.Add("race_flag/wave-3", () => Flag(0.5));
        album.Add("race_flag/wave-4", () => Flag(0.75));
        album.Add("chalk/right", Chalk);
        album.Add("chalk/left", () => Chalk().Flipped());
        album.Add("chalk/up", () => Chalk().QuarterTurned());
        album.Add("chalk/down", () => Chalk().Flipped().QuarterTurned());
        album.AddDust("runner_dust", size: 0.7);
    }

    /// <summary>A chequered board, a little larger than its cell.</summary>
    static Picture StartPlate()
    {
        var fig = new Figure(62, 60, origin: (31, 38));
        fig.Part(Box(-21, -15, 21, 16, 0.8), Cream, flat: Shade);
        var board = fig.Fill(Box(-21, -15, 21, 13), Cream, Light);
        fig.Paint(board & fig.Mask((x, y) => Mod(Floor((x + 21) / 7) + Floor((y + 15) / 7), 2) == 0), Ink, Base);
        fig.Fill(Box(-21, 12, 21, 13), Cream, Line);
        fig.Tint(Box(-21, -15, 21, -14), lighter: 1);
        // The flags are low, so that a hero behind them stays visible.
        foreach (var (side, ramp) in new[] { (-1, Berry), (1, Sky) })
        {
            fig.Part(Box(side * 23 - 1, -32, side * 23 + 1, -11, 0.6), Cream);
            fig.Part(
                Polygon([(side * 23 - side, -32), (side * 23 - side * 12, -28), (side * 23 - side, -23)], 0.6),
                ramp
            );
        }
        return fig.Image().LyingAt(31, 38);
    }

    /// <param name="time">The phase of the flag's wave, 0 to 1.</param>
    static Picture Flag(double time)
    {
        var fig = Standing(48, 60, 56, middle: 12);
        fig.Part(Box(-1, -42, 1, 0, 0.6), Cream);
        double Sway(double x) => Sin((x / 22 - time) * 2 * PI) * 1.7 * Clamp(x / 8, 0, 1);
        var cloth = fig.Part(Where((x, y) => x is > 1 and < 23 && y - Sway(x) is > -41 and < -26), Cream, flat: Light);
        fig.Paint(
            cloth & fig.Mask((x, y) => Mod(Floor((x - 1) / 5.5) + Floor((y - Sway(x) + 41) / 5), 2) == 0),
            Ink,
            Shade
        );
        // The part of the flag that turns away from the light is darker.
        fig.Tint(Where((x, _) => x > 1 && Cos((x / 22 - time) * 2 * PI) < -0.5), lighter: -1, only: [Cream]);
        fig.Part(Ellipse(0, -44, 2.6), Gold, glossy: true);
        return fig.Image();
    }

    /// <summary>Two chalk arrows on the ground.</summary>
    static Picture Chalk()
    {
        var fig = new Figure(28, 28, origin: (14, 14));
        foreach (var x in new[] { -11, -1 })
            fig.Fill(Polygon([(x, -9), (x + 5, -9), (x + 13, 0), (x + 5, 9), (x, 9), (x + 8, 0)]), Path, Light);
        return fig.Image();
    }
}
