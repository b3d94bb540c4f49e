using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The town's decorations at Carnival.</summary>
sealed class Carnival : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("balloons/balloons", Balloons);
        album.Add("drum/drum", Drum);
        album.Add("feather_crown/feather_crown", FeatherCrown);
        album.Add("streamer/curl", () => Streamer(44, 5));
        album.Add("streamer/curl-short", () => Streamer(30, 4));
        foreach (var ramp in new[] { Berry, Gold, Sky, Leaf, Violet, Ember })
        {
            var name = $"{ramp}".ToLowerInvariant();
            album.Add($"confetti/{name}", () => Air.Bits(["33", "22"], ramp));
            album.Add($"confetti/{name}-edge", () => Air.Bits(["33"], ramp));
        }
    }

    static Picture Balloons()
    {
        var fig = Standing(40, 66, 62);
        // strings, the stone that holds them, then balloons
        foreach (var x in new[] { -8.5, 0.5, 8.5 })
            fig.Stroke([(0.5, -5), (x, -43)], Ink, Base);
        fig.Part(Ellipse(0, -3.4, 6, 3.8, 2.6), Stone);
        fig.Part(Tube((-2, -7, 1), (2, -7, 1)), Berry);
        foreach (var (x, y, ramp) in new[] { (-9, -45, Berry), (9, -44, Gold), (0, -51, Sky) })
        {
            fig.Part(Ellipse(x, y, 7, 8.4), ramp, glossy: true);
            fig.Stamp(x - 4, y - 5, ["WW", "W."]);
        }
        return Picture.Layered(Picture.Shadow(40, 66, 20, 62, 9, 3), fig.Image()).At(20, 62);
    }

    static Picture Drum()
    {
        var fig = Standing(34, 34, 31);
        var drum = fig.Part(Union(Ellipse(0, -6, 13, 6), Box(-13, -19, 13, -6)), Berry);
        // the cord, the hoop, the skin
        fig.Paint(drum & fig.Mask((x, y) => Abs(y + 17 - Abs(Mod(x + 4, 9) - 4.5) * 2) < 1), Gold, Light);
        fig.Part(Ellipse(0, -19, 14, 6), Gold, contact: 2);
        fig.Part(Ellipse(0, -20, 12, 4.6), Cream, flat: Light);
        return fig.Image();
    }

    /// <summary>A feather crown for townspeople and heroes, placed by the middle of its band.</summary>
    static Picture FeatherCrown()
    {
        var fig = new Figure(44, 36, origin: (22, 30));
        foreach (var (i, ramp) in new[] { Berry, Gold, Sky, Violet, Leaf }.Index())
        {
            // The feathers fan out from the band.
            (double X, double Y) At(double reach) => OnEllipse(0, 0, reach, reach, i * 26 - 142);
            var root = At(4);
            var middle = At(10.5);
            var tip = At(17.5);
            fig.Part(Tube((root.X, root.Y, 2.2), (middle.X, middle.Y, 3.6), (tip.X, tip.Y, 1.6)), ramp);
            fig.Stroke([At(4), At(16.1)], ramp, Light);
        }
        var band = new Figure(44, 36, origin: (22, 30));
        band.Part(Tube((-8, 1, 1.8), (8, 1, 1.8)), Gold, glossy: true);
        return Picture.Layered(fig.Image(), band.Image()).At(22, 31);
    }

    /// <summary>A paper streamer that hangs down in curls from a line or a tree.</summary>
    static Picture Streamer(int high, double wide)
    {
        var fig = new Figure(16, high, origin: (8, 0));
        double At(double y) => Sin(y / 5) * wide * Min(1, 0.4 + y / high);
        for (var y = 0; y < high; y++)
        {
            var isFront = Cos(y / 5.0) > 0;
            fig.Fill(Box(At(y) - 1, y, At(y) + 1, y + 1), Berry, isFront ? Light : Shade);
        }
        return fig.Image().At(8, 0);
    }
}
