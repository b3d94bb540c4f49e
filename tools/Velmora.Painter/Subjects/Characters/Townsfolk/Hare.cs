namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>The hare, who runs the races and has a bent ear.</summary>
sealed class Hare : Townsperson
{
    public override Skin Skin { get; } =
        new()
        {
            Fur = Path,
            Muzzle = Cream,
            Iris = (Wood, Base),
        };

    public override Outfit Outfit { get; } =
        new()
        {
            Shirt = Sky,
            Pants = Stage,
            Shoes = Berry,
        };

    public override (double Scale, double Head) Portrait => (1.66, 38);

    public override void PaintHead(Figure fig, View view, Skin skin, Face face, double ear)
    {
        PaintEars(fig, skin.Fur, ear);
        var skull = Union(Ellipse(0, -0.4, 10.8, 9.4, 2.3), Ellipse(0, 4.4, 12, 5.8, 2.2));
        var muzzle = Ellipse(0, 7.2, 5.4, 3.4);
        fig.Part(skull, skin.Fur, patches: [(muzzle, Cream)]);
        PaintPale(fig, muzzle, Cream, Light);
        // headband
        fig.Part(Within(Ellipse(0, -0.4, 11.4, 9.9, 2.3), Box(-14, -6.6, 14, -3)), Berry, contact: 1);
        if (fig.IsLarge())
            fig.Tint(Box(-14, -5.2, 14, -4.3), Cream, only: [Berry]);
        fig.PaintEyes(skin, face);
        if (fig.IsLarge())
        {
            PaintLargeNose(fig, Petal);
            fig.PaintLargeMouth(face, 7, Cream, width: 2.1);
        }
        else
        {
            fig.Stamp(-1, 5, ["TT"], TownInks());
            PaintSmallMouth(fig, face, 7, Cream);
        }
        PaintCheeks(fig, 9.5, 6.4);
        if (!fig.IsLarge() || IsGlad(face) || IsTroubled(face))
            return;
        // front teeth
        fig.Fill(Polygon([(-1.1, 8.5), (1.1, 8.5), (0.9, 10.4), (-0.9, 10.4)]), White);
        fig.Fill(Tube((0, 8.6, 0.2), (0, 10.3, 0.2)), Cream, Shade);
    }

    static void PaintEars(Figure fig, Ramp fur, double ear)
    {
        var x = -6 - ear * 0.6;
        // the near side of the upright ear, which has a dark tip
        fig.Part(
            Tube((-4.4, -6, 2.4), (x, -11.6, 3.1), (-6.6 - ear, -16.7, 2.3)),
            fur,
            patches:
            [
                (Tube((-4.8, -9, 0.9), (x, -12, 1.5), (-6.5 - ear, -15.6, 0.9)), Petal),
                (Box(-14, -30, 0, -16.6, 2.5), Soil),
            ]
        );
        // the other ear is bent: its lower half, then the tip that hangs down
        fig.Part(
            Tube((4.4, -6, 2.4), (6.2, -10.6, 3), (7.6, -14, 2.8)),
            fur,
            patches: [(Tube((4.8, -8.4, 0.9), (6.3, -11.4, 1.4)), Petal)]
        );
        fig.Part(
            Tube((7.8, -14.6, 2.6), (11.4, -13, 2.7), (14, -9 + ear, 2.2)),
            fur,
            patches: [(Polygon([(12.2, -11.6), (19, -11.6), (19, -3), (10, -3)]), Soil)],
            contact: 2
        );
    }

    public override void PaintTail(Figure fig, View view, Skin skin, Pose pose) =>
        fig.Part(Ellipse(9, 40, 3, 2.8), Cream);

    /// <summary>Paints a stopwatch on a string.</summary>
    public override void PaintTool(Figure fig)
    {
        // the string, the watch, its dial and hands
        fig.Fill(Union(Tube((-4.6, 32, 0.6), (0, 36.4, 0.6)), Tube((4.6, 32, 0.6), (0, 36.4, 0.6))), Ink, Shade);
        fig.Part(Ellipse(0, 37.4, 2.9), Gold, contact: 1);
        if (!fig.IsLarge())
        {
            fig.Stamp(-1, 36, ["WW", "WK"]);
            return;
        }
        fig.Fill(Ellipse(0, 37.4, 2), White);
        fig.Fill(Union(Tube((0, 37.4, 0.25), (0, 36, 0.25)), Tube((0, 37.4, 0.25), (1.1, 37.9, 0.25))), Ink, Line);
        fig.Fill(Box(-0.7, 33.6, 0.7, 34.7), Gold, Base);
    }
}
