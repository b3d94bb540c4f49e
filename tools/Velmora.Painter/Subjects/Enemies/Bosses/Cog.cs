using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// The cogs that the Wind-up Lord fires in all four directions when he lands. The pictures roll to the right.
/// </summary>
sealed class Cog : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var (name, turn) in new[] { ("cog", 0), ("cog-2", 15), ("cog-3", 30) })
            album.Add($"cog/{name}", () => Draw(turn));
        album.Add("cog/tooth", () => Air.Bits(["33.", "332", ".21"], Gold));
        album.AddSparks("cog");
    }

    static Picture Draw(double turn)
    {
        var fig = new Figure(32, 32, origin: (16, 16));
        foreach (var (x, radius) in new[] { (-13, 1.2), (-9.6, 2.0) })
            fig.Fill(Ellipse(x, 0, radius + 1.4, radius), Ember, Light);
        PaintWheel(fig, turn, Gold);
        return fig.Image().At(16, 16);
    }

    static void PaintWheel(Figure fig, double turn, Ramp ramp)
    {
        var teeth = Enumerable
            .Range(0, 8)
            .Select(i => OnEllipse(1, 0, 7.2, 7.2, turn + i * 45))
            .Select(tip => Tube((1, 0, 1.7), (tip.X, tip.Y, 1.7)));
        fig.Part(Union([Ellipse(1, 0, 6), .. teeth]), ramp, glossy: true);
        fig.Part(Ellipse(1, 0, 2.3), Ink, flat: Line, outline: ramp);
    }

    /// <summary>A cogwheel from a clockwork.</summary>
    public static Picture Wheel(Ramp ramp)
    {
        var fig = new Figure(24, 24, origin: (12, 12));
        PaintWheel(fig, 0, ramp);
        return fig.Image().At(13, 12);
    }
}
