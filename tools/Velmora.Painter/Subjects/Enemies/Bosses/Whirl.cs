namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>A beaten boss who spins so fast that only his colours show, before he turns into a trophy.</summary>
static class Whirl
{
    const int Turns = 4;

    /// <param name="half">Half the whirl's greatest width.</param>
    /// <param name="bands">Colours that wind around the whirl; the first is the widest.</param>
    public static void Add(Album album, string sheet, double half, double high, params Ramp[] bands)
    {
        for (var turn = 0; turn < Turns; turn++)
        {
            var phase = (double)turn / Turns;
            album.Add($"{sheet}/whirl-{turn + 1}", () => Draw(half, high, bands, phase));
        }
    }

    static Picture Draw(double half, double high, Ramp[] bands, double phase)
    {
        var fig = Standing((int)(half * 2) + 24, (int)high + 16, (int)high + 8);
        // The whirl has the shape of a spinning top: a narrow foot, broad shoulders, a round head, and a rim that
        // flutters.
        double Height(double y) => -y / high;
        double Half(double y)
        {
            var up = Height(y);
            var shoulders = 0.7;
            var body =
                up < shoulders
                    ? 0.26 + 0.74 * Sin(up / shoulders * PI / 2)
                    : Sqrt(1 - Pow((up - shoulders) / (1 - shoulders), 2));
            return half * body + Sin((up * 2.4 + phase) * 2 * PI) * 2;
        }
        double Across(double x, double y) => Clamp(x / Half(y), -1, 1);
        // Bands climb from the lower right to the upper left.
        double Band(double x, double y) => Mod(Asin(Across(x, y)) / PI * 0.6 + Height(y) * 1.5 + phase, 1);

        var top = fig.Part(Where((x, y) => y < 0 && y > -high && Abs(x) < Half(y)), bands[0], flat: Base);
        fig.Change(
            top,
            dot =>
            {
                var across = Across(dot.X, dot.Y);
                var band = Band(dot.X, dot.Y) * (bands.Length + 1);
                var step =
                    across < -0.5 ? Light
                    : across > 0.45 ? Shade
                    : Base;
                // The first colour takes the space of two; where the other colours begin, light flashes.
                var number = Max((int)band - 1, 0);
                return (bands[number], number > 0 && band % 1 < 0.12 ? Shine : step);
            }
        );
        return fig.Image();
    }
}
