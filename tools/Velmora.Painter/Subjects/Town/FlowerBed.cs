namespace Velmora.Painter.Subjects.Town;

/// <summary>A bed with tulips behind, daisies, and bellflowers in front.</summary>
sealed class FlowerBed : ISubjects
{
    static readonly string[] tulip = [".L.L.L.", "LaLbLcL", "LabbbcL", "LabbbcL", ".LbbcL.", "..LLL.."];
    static readonly string[] daisy = [".LL.LL.", "LaaLaaL", "LaayaaL", ".LyYyL.", "LaayabL", "LabLbbL", ".LL.LL."];
    static readonly string[] bell = ["...L...", "..LaL..", ".LabcL.", ".LabcL.", "LaabbcL", "LLLyLLL"];

    public void AddTo(Album album) => album.Add("flower_bed/flower_bed", Bed);

    static Picture Bed()
    {
        (string[] Flower, Ramp Ramp, double X, double Y)[] flowers =
        [
            (tulip, Berry, -22, -22),
            (tulip, Gold, -1, -24),
            (tulip, Petal, 20, -22),
            (daisy, Cream, -12, -17),
            (daisy, Cream, 10, -18),
            (bell, Violet, -25, -14),
            (bell, Sky, -4, -14),
            (bell, Violet, 17, -14),
        ];
        var fig = Standing(66, 40, 36);
        fig.Part(Ellipse(0, -6, 30, 7, 3), Soil, flat: Base);
        fig.Fill(Ellipse(-3, -9, 25, 3.4, 3), Soil, Light, fig.Last);
        foreach (var (flower, ramp, x, y) in flowers)
        {
            var foot =
                flower == tulip ? -9
                : flower == daisy ? -7
                : -5;
            if (flower != bell)
                fig.Stroke([(x, y + 2), (x, foot)], Leaf, Shade, 1);
            foreach (var side in Sides)
                fig.Part(
                    Tube((x, foot, 1.5), (x + side * 4, foot - 5, 0.8)),
                    Leaf,
                    seam: Seam.Shade,
                    light: side * -0.2
                );
            fig.StampMiddle(
                x,
                y,
                flower,
                new()
                {
                    ['L'] = (ramp, ramp == Cream ? Shade : Line),
                    ['a'] = (ramp, Light),
                    ['b'] = (ramp, Base),
                    ['c'] = (ramp, Shade),
                    ['y'] = (Gold, Base),
                    ['Y'] = (Gold, Light),
                }
            );
        }
        return fig.Image();
    }
}
