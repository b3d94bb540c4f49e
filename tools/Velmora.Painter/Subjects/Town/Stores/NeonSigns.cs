namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>Neon signs: tubes of light with a dark edge and a bright core.</summary>
sealed class NeonSigns : ISubjects
{
    /// <summary>Half a tube's thickness.</summary>
    const double Thick = 1.5;

    static readonly Shape slime = Union(
        Arc(0, 6, 15, 14, 180, 360, Thick),
        Tube((-15, 6, Thick), (-12, 12, Thick), (12, 12, Thick), (15, 6, Thick))
    );

    static readonly Shape sprout = Union(Arc(-5, -12, 5, 3, 180, 400, Thick), Arc(5, -12, 5, 3, 140, 360, Thick));

    static readonly Shape eyes = Union(Tube((-6, 2, Thick), (-6, 5, Thick)), Tube((6, 2, Thick), (6, 5, Thick)));

    static readonly Shape star = Tube([
        .. StarCorners(0, 0, 14, 6.44).Select(point => (point.X, point.Y, Thick)),
        (0, -14, Thick),
    ]);

    static readonly Shape heart = Tube([
        .. new (double X, double Y)[]
        {
            (0, 12),
            (-13, -2),
            (-11, -10),
            (-4, -11),
            (0, -5),
            (4, -11),
            (11, -10),
            (13, -2),
            (0, 12),
        }.Select(point => (point.X, point.Y, Thick)),
    ]);

    public void AddTo(Album album)
    {
        album.Add("neon_sign/slime", () => Neon((Sky, slime), (Leaf, sprout), (Petal, eyes)));
        album.Add("neon_sign/star", () => Neon((Gold, star)));
        album.Add("neon_sign/heart", () => Neon((Petal, heart)));
    }

    static Picture Neon(params (Ramp Ramp, Shape Tubes)[] colours)
    {
        var fig = new Figure(64, 48, origin: (32, 24));
        foreach (var (ramp, tubes) in colours)
        {
            var glass = fig.Fill(tubes, ramp, Base);
            fig.Shade(glass & ~(~glass).Beside(), Shine);
        }
        return fig.Image();
    }
}
