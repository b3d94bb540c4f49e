namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>Paints falling water: lanes side by side, in each of which bright and dark waves run down.</summary>
static class FallingWater
{
    const int LaneWidth = 3;

    /// <summary>Pixels from one bright wave to the next.</summary>
    const int WaveLength = 26;

    /// <summary>Pixels by which the waves run down from one picture to the next.</summary>
    const int WaveDrop = 9;

    /// <param name="half">Half the water's width at its top. Below it is a little wider.</param>
    /// <param name="beat">Number of the picture, from 0.</param>
    public static void Paint(Figure fig, double x, double top, double bottom, double half, int beat, Ramp ramp = Water)
    {
        var water = fig.Fill(
            Where((i, j) => j > top && j < bottom && Abs(i - x) < half + (j - top) / (bottom - top) * 3),
            ramp,
            Base
        );
        fig.Change(
            water,
            dot =>
            {
                var lane = Floor((dot.X - x + 40) / LaneWidth);
                var phase = Mod(dot.Y - beat * WaveDrop + lane * WaveLength / 2, WaveLength);
                return (
                    ramp,
                    Abs(dot.X - x) > half ? Shade
                    : phase < 9 ? Shine
                    : phase < 15 ? Light
                    : Base
                );
            }
        );
        // foam
        fig.Part(
            Union([
                .. Evenly(x - half, x + half, 4).Select((at, i) => Ellipse(at, bottom + (i + beat) % 2 * 2, 5, 3.4)),
            ]),
            ramp,
            flat: Shine,
            seam: Seam.None
        );
    }
}
