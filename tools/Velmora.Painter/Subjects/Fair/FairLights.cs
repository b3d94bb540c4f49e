namespace Velmora.Painter.Subjects.Fair;

/// <summary>The lamps around the arena: masts, and strings of small lamps between them.</summary>
sealed class FairLights : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("fair_lights/mast", Mast);
        foreach (var (length, sag) in new[] { (96, 10), (160, 14), (256, 20) })
        foreach (var beat in new[] { 0, 1 })
            album.Add($"fair_lights/string-{length}-{beat + 1}", () => LampString(length, sag, beat));
    }

    /// <summary>A striped mast. Its lamp shines, so it isn't darkened.</summary>
    static Picture Mast()
    {
        var fig = Standing(32, 112, 106);
        var pole = fig.Part(Box(-2.4, -84, 2.4, -4, 0.8), Cream, flat: Light);
        fig.Change(pole, dot => (Mod(dot.Y + dot.X * 1.4, 13) < 6.5 ? Berry : Cream, dot.X > 0.6 ? Shade : Light));
        fig.Part(Box(-6, -5, 6, 0, 1), Stone);
        fig.Part(Ellipse(0, -90, 7), Gold, glossy: true, light: 0.4);
        fig.Part(Box(-7, -101, 7, -96, 1.4), Berry, contact: 1);
        fig.Fill(Ellipse(-1, -91, 3.4), White);
        return fig.Image();
    }

    /// <summary>A string of coloured lamps. Every second lamp is brighter, in turns.</summary>
    /// <param name="sag">How far the string hangs down in its middle.</param>
    /// <param name="beat">0 or 1: the number of the picture.</param>
    static Picture LampString(int length, int sag, int beat)
    {
        Ramp[] lamps = [Gold, Petal, Water, Ember, Meadow];
        var fig = new Figure(length, sag + 10);
        double Rope(double x) => 1 + sag * (1 - Pow(2 * x / length - 1, 2));
        fig.Fill(Where((x, y) => Abs(y - Rope(x)) < 0.8), Ink, Line);
        for (var (x, number) = (8, 0); x < length - 4; x += 14, number++)
        {
            var y = Rope(x) + 2;
            var ramp = lamps[number % lamps.Length];
            var isBright = (number + beat) % 2 == 0;
            fig.Stamp(
                x - 1,
                Round(y),
                [".k.", "***", "***", ".*."],
                new() { ['*'] = (ramp, isBright ? Shine : Light) }
            );
        }
        return fig.Image().At(0, 0);
    }
}
