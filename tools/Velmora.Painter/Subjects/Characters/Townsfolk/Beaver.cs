namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>The beaver, who runs the workshop and wears a hard hat.</summary>
sealed class Beaver : Townsperson
{
    public override Skin Skin { get; } =
        new()
        {
            Fur = Chestnut,
            Muzzle = Path,
            Paw = Soil,
        };

    public override Outfit Outfit { get; } = new() { Shirt = Ember };

    public override void PaintHead(Figure fig, View view, Skin skin, Face face, double ear)
    {
        PaintEar(fig, skin.Fur, Ellipse(13.2, -2.4 - ear * 0.5, 2.5), Ellipse(13.6, -2.1 - ear * 0.5, 1.2, 1.3));
        fig.Part(Union(Ellipse(0, -0.6, 12, 9.6, 2.4), Ellipse(0, 4.4, 14, 6.4, 2.2)), skin.Fur);
        PaintPale(fig, Union(Ellipse(-3.2, 6.4, 4, 3.2), Ellipse(3.2, 6.4, 4, 3.2)), Path, 3);
        // the hard hat: its dome, its ridge, its brim
        fig.Part(
            Within(Ellipse(0, -6.4, 11.4, 8.4, 2.4), Box(-20, -30, 20, -5.4)),
            Gold,
            glossy: fig.IsLarge(),
            contact: 1
        );
        fig.Part(Tube((0, -14, 1.5), (0, -7, 1.5)), Gold, seam: Seam.Shade, light: 0.2);
        fig.Part(Ellipse(0, -5.2, 13.2, 1.7, 3), Gold, contact: 2);
        fig.PaintEyes(skin, face, gap: 10);
        // nose, teeth, cheeks
        if (!fig.IsLarge())
        {
            fig.Stamp(-2, 4, ["nnnn", ".nn."], TownInks());
            fig.Stamp(-3, 7, ["mmmmmm", ".WWWW.", ".WWWW.", "..mm.."], TownInks(Path));
            fig.Stamp(-12, 5, ["ppp", ".pp"]);
            fig.Stamp(9, 5, ["ppp", "pp."]);
            return;
        }
        // the nose and its glint
        fig.Fill(Ellipse(0, 4.7, 2.4, 1.5, 2.3), Ink, Line);
        fig.Fill(Ellipse(-0.6, 4.3, 1, 0.5), Ink, Light);
        fig.PaintLargeMouth(face, 7, Path, width: 2.4);
        // two long front teeth
        fig.Fill(Polygon([(-2.4, 8.2), (2.4, 8.2), (2.2, 12), (-2.2, 12)]), Path, Line);
        fig.Fill(Polygon([(-1.9, 8.2), (1.9, 8.2), (1.7, 11.5), (-1.7, 11.5)]), White);
        fig.Fill(Box(0, 8, 0.58, 11.4), Path, Shade);
        PaintCheeks(fig, 10.6, 6.4);
    }

    /// <summary>Paints the flat, scaly tail.</summary>
    public override void PaintTail(Figure fig, View view, Skin skin, Pose pose)
    {
        var tail = fig.Part(Ellipse(14, 40.4, 4.6, 6.4, 2.4, turn: 24), Soil);
        fig.Shade(tail & fig.Mask((x, y) => Mod(Truncate(x + y), 3) == 0), Shade);
    }

    /// <summary>Paints a belt with a hammer.</summary>
    public override void PaintTool(Figure fig)
    {
        // belt, hammer, buckle
        fig.Part(Within(Ellipse(0, 37.2, 8, 6), Box(-12, 37.8, 12, 40.4)), Wood);
        fig.Part(Box(3.4, 36.6, 5.4, 42, 1), Steel);
        fig.Stamp(-1, 38, ["YY", "YY"]);
    }
}
