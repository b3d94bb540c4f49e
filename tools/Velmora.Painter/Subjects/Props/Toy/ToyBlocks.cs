using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props.Toy;

/// <summary>Little heaps of building blocks. One blow and they fly apart.</summary>
sealed class ToyBlocks : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("toy_blocks/1", Cubes);
        album.Add("toy_blocks/2", Roof);
        album.Add("toy_blocks/3", Pillars);
        foreach (var (name, ramp, angle) in new[] { ("red", Berry, 20), ("gold", Gold, -28), ("blue", Sky, 52) })
            album.Add($"toy_blocks/cube-{name}", () => FlyingCube(ramp, angle));
        album.Add("toy_blocks/star", () => Air.Bits(ToyKit.Star));
        album.Add("toy_blocks/dust", () => ToyKit.Puff(5.4));
        album.Add("toy_blocks/dust-small", () => ToyKit.Puff(4));
    }

    static Picture Cubes()
    {
        var fig = Standing(48, 56, 48);
        fig.Block(-7.5, 0, 15, 12, 4, Gold);
        fig.Block(7.5, 0, 15, 12, 4, Sky);
        fig.Print("star", -7, -6);
        fig.Print("heart", 8, -6);
        fig.Block(0, -13, 15, 12, 4, Berry);
        fig.Print("moon", 0.5, -19);
        return fig.Image();
    }

    static Picture Roof()
    {
        var fig = Standing(48, 56, 48);
        fig.Block(0, 0, 27, 11, 5, Leaf);
        fig.StampMiddle(0, -5, ["c.c.c.c.c"], new() { ['c'] = (Leaf, 3) });
        fig.Part(Polygon([(-11, -14), (11, -14), (0, -31)], 2), Ember, contact: 1);
        fig.StampMiddle(
            0,
            -18.6,
            [.. ToyKit.Sign("ball")[1..6].Select(row => row.Replace('a', 'C').Replace('b', 'C'))]
        );
        return fig.Image();
    }

    static Picture Pillars()
    {
        var fig = Standing(48, 56, 48);
        fig.Block(-6.5, 0, 16, 14, 4, Violet);
        fig.Print("diamond", -6, -7);
        fig.Part(Pillow(3, -22, 14, 0, 3.4), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(8.5, -21, 5.4, 2.6), Gold, flat: 3, seam: Seam.Shade);
        fig.Part(Ellipse(-6.5, -23.6, 6), Sky, glossy: true, contact: 1);
        return fig.Image();
    }

    static Picture FlyingCube(Ramp ramp, double angle)
    {
        var fig = new Figure(20, 20, origin: (10, 10));
        var corners = new[] { 45, 135, 225, 315 }.Select(corner => OnEllipse(0, 0, 7.07, 7.07, corner + angle));
        fig.Part(Polygon([.. corners]), ramp, glossy: true);
        fig.StampMiddle(0, 0, ["C.C", ".C.", "C.C"]);
        return fig.Image().Trimmed();
    }
}
