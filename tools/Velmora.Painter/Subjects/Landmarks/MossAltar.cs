namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>An altar covered with moss.</summary>
sealed class MossAltar : ISubjects
{
    public void AddTo(Album album) => album.Add("moss_altar/moss_altar", Draw);

    static Picture Draw()
    {
        var fig = Standing(84, 84, 78);
        fig.Plinth(36, 10);
        // the block, with three niches
        fig.Part(Box(-26, -34, 26, -9, 2), Stone);
        foreach (var x in new[] { -17, 0, 17 })
        {
            fig.Part(Union(Ellipse(x, -24, 5), Box(x - 5, -24, x + 5, -12)), Stone, flat: Shade);
            fig.Fill(Ellipse(x, -19, 2.4), Stone, Line);
        }
        // the slab
        fig.Part(Box(-33, -42, 33, -33, 2), Stone, light: 0.2, contact: 2);
        PaintMossCloth(fig);
        // a plant where offerings once lay
        fig.Part(Tube((-1, -44, 1.8), (-3, -56, 1.6), (1, -62, 1.4)), Wood);
        foreach (var (x, y, size) in new[] { (-8, -61, 7), (8, -62, 7), (0, -68, 9) })
            fig.Part(Ellipse(x, y, size, size * 0.84), Petal, contact: 1);
        // flowers
        foreach (var (x, y) in new[] { (-19, -47), (15, -46), (22, -47) })
            fig.Stamp(x - 1, y - 1, [".C.", "CYC", ".C."]);
        fig.Moss((-34, -2, 7), (30, -1, 8));
        return fig.Image();
    }

    /// <summary>Paints moss that hangs over the slab like a cloth.</summary>
    static void PaintMossCloth(Figure fig)
    {
        var cloth = Union(
            Box(-30, -45, 24, -38, 2),
            Ellipse(-24, -36, 8, 7),
            Ellipse(-11, -37, 7, 9),
            Ellipse(1, -36, 7, 6),
            Ellipse(15, -36, 9, 10)
        );
        var moss = fig.Part(cloth, Leaf, contact: 2);
        fig.Shade(moss & fig.Mask((_, y) => y < -41), Light);
        fig.Shade(moss & ~moss.Shifted(0, -2), Shade);
    }
}
