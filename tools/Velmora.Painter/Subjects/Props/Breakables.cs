using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>Things that a single blow breaks, and their fragments.</summary>
sealed class Breakables : ISubjects
{
    static readonly string[] shard = [".33..", "32222", ".2221", "..11."];
    static readonly string[] smallShard = ["33.", "221", ".1."];
    static readonly string[] curl = ["33...", "..3..", ".22..", "2....", ".22.."];

    /// <summary>Half of the pot's rim, with the dark opening under it.</summary>
    static readonly string[] potRim = ["..0000000..", ".044433320.", "04430002210", "0330...0210", ".00.....00."];

    /// <summary>A piece of the pot's belly with its band of diamonds.</summary>
    static readonly string[] potBand =
    [
        "...0000..",
        ".0044330.",
        "0CCCCCCC0",
        "0COCCCOC0",
        "0OCOCOCO0",
        ".0cOccO0.",
        ".032210..",
        "..0210...",
        "...00....",
    ];

    static readonly string[] potShard = [".0000..", "0443300", "0433220", ".032210", ".02210.", "..000.."];

    public void AddTo(Album album)
    {
        album.Add("pot/pot", Pot);
        album.Add("pot/rim", () => Air.Bits(potRim, Ember));
        album.Add("pot/band", () => Air.Bits(potBand, Ember));
        album.Add("pot/shard", () => Air.Bits(potShard, Ember));

        // The vases stand around a treasure.
        foreach (var (name, ramp) in new[] { ("vase", Ember), ("1", Ember), ("2", Sky), ("3", Violet), ("4", Leaf) })
            album.Add($"vase/{name}", () => Pot().Swapped((Ember, ramp)));
        foreach (var (name, ramp) in new[] { ("", Ember), ("-sky", Sky), ("-violet", Violet), ("-leaf", Leaf) })
            album.Add($"vase/shard{name}", () => Air.Bits(smallShard, ramp));
        album.Add("vase/shard-band", () => Air.Bits(shard, Cream));

        album.Add("gift_box/gift_box", GiftBox);
        album.Add("gift_box/paper", () => Air.Bits(shard, Petal));
        album.Add("gift_box/paper-small", () => Air.Bits(smallShard, Petal));
        album.Add("gift_box/ribbon", () => Air.Bits(curl, Berry));
        album.Add("gift_box/star", () => Air.Bits(".Y.", "YWY", ".Y."));
    }

    /// <summary>A pot of glazed clay with a band of small diamonds, lit from the upper left.</summary>
    static Picture Pot()
    {
        var fig = Standing(48, 48, 47);
        fig.Dx = -0.7;
        var body = Ellipse(0, -10.4, 11.1, 9.3, 2.9);
        fig.Part(Union(body, Box(-7, -21, 7, -16, 2)), Ember, glossy: true);
        var band = Within(body, Box(-20, -14, 20, -9));
        fig.Fill(band, Cream, Base);
        fig.Fill(Within(band, Box(-20, -20, -1, 0)), Cream, Light);
        fig.Fill(Within(band, Box(8.5, -20, 20, 0)), Cream, Shade);
        for (var x = -11; x < 10; x += 4)
            fig.Stamp(x, -13, [".O.", "O.o", ".o."]);
        // rim and opening
        fig.Part(Ellipse(0, -22.5, 8.2, 3.3, 2.4), Ember, glossy: true, light: 0.15);
        fig.Fill(Ellipse(0, -22.8, 6, 1.5), Ember, Line);
        return fig.Finish("pot/pot").Image();
    }

    /// <summary>A gift box in pink paper with a broad red ribbon and a bow.</summary>
    static Picture GiftBox()
    {
        var fig = Standing(48, 48, 47);
        // the box with its ribbon
        fig.Part(Box(-13, -15, 13, -1, 1), Petal, flat: Base);
        fig.Fill(Box(10, -15, 13, -1), Petal, Shade);
        fig.Fill(Box(-3, -15, 3, -1), Berry, Base);
        fig.Fill(Box(2, -15, 3, -1), Berry, Shade);
        // the lid with its ribbon
        fig.Part(Box(-14.5, -21, 14.5, -14.5, 1), Petal, flat: Light, contact: 1);
        fig.Fill(Box(-14.5, -17, 14.5, -14.5), Petal, Base);
        fig.Fill(Box(-3, -21, 3, -14.5), Berry, Light);
        fig.Fill(Box(-3, -17, 3, -14.5), Berry, Base);
        // the bow
        foreach (var side in Sides)
            fig.Part(
                Without(
                    Ellipse(side * 5.4, -24.6, 5.4, 3.6, turn: side * -22),
                    Ellipse(side * 5.4, -24.6, 2, 1, turn: side * -22)
                ),
                Berry,
                contact: 1
            );
        fig.Part(Ellipse(0, -22.6, 2.4), Berry);
        return fig.Image();
    }
}
