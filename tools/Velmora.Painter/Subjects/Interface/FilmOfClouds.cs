using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>Pictures for a short film about hide-and-seek, in which the sheep hides among the clouds.</summary>
sealed class FilmOfClouds : ISubjects
{
    static readonly string[] smallEye = ["KWK", "KKK", "KKK"];

    public void AddTo(Album album)
    {
        var beaver = new Beaver();
        var sheep = new Sheep();
        Add("beaver", () => album["beaver/rest"]);
        Add("beaver-blink", () => album["beaver/blink"]);
        Add("beaver-counts", Counting);
        Add("beaver-points", () => Neighbours.Stand(beaver, new() { Face = Face.Joy, RightHand = (9, -20) }));
        Add("beaver-gasps", () => Neighbours.Stand(beaver, new() { LeftHand = (-7, -9), RightHand = (7, -9) }));
        Add("sheep", () => album["sheep/rest"]);
        Add("sheep-blink", () => album["sheep/blink"]);
        Add("sheep-glad", () => Neighbours.Stand(sheep, new() { Face = Face.Joy }));
        Add("sheep-leaps", () => Neighbours.Stand(sheep, new() { LeftHand = (-5, -10), RightHand = (5, -10) }));
        Add("cloud", Films.Cloud);
        Add("cloud-sheep", () => Woolly(isAllFace: true));
        Add("cloud-peeks", () => Woolly(isAllFace: false));
        Add("cloud-small", SmallCloud);
        Add("lamb", () => Lamb(smallEye));
        Add("lamb-blink", () => Lamb(["...", "K.K", ".K."]));

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_clouds/{name}", draw);
    }

    /// <summary>The seeker, who counts with both paws over his eyes.</summary>
    static Picture Counting()
    {
        var fig = new Figure { Dx = Layers.Middle };
        // arms, and paws with their fingers before his eyes
        foreach (var side in Sides)
        {
            fig.Part(Tube((side * 8, 35, 2.2), (side * 13, 30, 2.3), (side * 9, 25, 2.6)), Chestnut, light: 0.1);
            fig.Part(Ellipse(side * 6, 23.4, 4.6, 3.9, 2.2), Path, light: 0.2);
            foreach (var finger in new[] { 4.5, 7.5 })
                fig.Fill(Box(side * finger - 0.5, 19, side * finger + 0.5, 23), Path, Line);
        }
        return Picture.Layered(Neighbours.Stand(new Beaver(), new() { Face = Face.Blink }), fig.Image());
    }

    /// <summary>The sheep in her cloud, with her whole face or only her eyes showing.</summary>
    static Picture Woolly(bool isAllFace)
    {
        var fig = Standing(64, 28, 24);
        // ears and face
        if (isAllFace)
        {
            foreach (var side in Sides)
                fig.Part(Ellipse(side * 9, -8, 3, 2, turn: side * 20), SkinAmber);
            fig.Part(Ellipse(0, -8, 7.4, 6.4, 2.3), SkinAmber, patches: [(Ellipse(0, -4.4, 4.4, 2.6), SkinFair)]);
            fig.Stamp(-1, -6, ["rr"]);
        }
        foreach (var x in isAllFace ? new[] { -5, 2 } : [-7, 2])
            fig.Stamp(x, isAllFace ? -11 : -12, isAllFace ? smallEye : [".KKK.", "KWWKK", "KWWKK", "KKKKK", ".KKK."]);
        return Picture.Layered(Films.Cloud(), fig.Image()).At(32, 24);
    }

    public static Picture SmallCloud()
    {
        var fig = Standing(40, 22, 18);
        fig.Part(Union(Ellipse(-7, -4, 6, 4), Ellipse(0, -7, 7, 6), Ellipse(7, -4, 6, 4)), Cream, light: 0.2);
        return fig.Image();
    }

    static Picture Lamb(string[] eye)
    {
        var fig = Standing(32, 32, 30);
        // legs, wool, ears, face, and a woolly fringe
        foreach (var x in new[] { -4.5, -1.5, 2.5, 5 })
            fig.Part(Tube((x, -4, 1), (x, -1, 1)), SkinAmber);
        foreach (var (x, y, radius) in new[] { (-6, -8, 4.0), (6, -8, 4), (0, -7, 5), (-4, -13, 4.4), (4, -13, 4.4) })
            fig.Part(Ellipse(x, y, radius), Cream, seam: Seam.Shade, light: 0.05);
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 8, -13, 2.6, 1.6, turn: side * 24), SkinAmber);
        fig.Part(Ellipse(0, -12, 6, 5, 2.3), SkinFair);
        fig.Part(Union(Ellipse(-2.6, -17, 2.6), Ellipse(2.6, -17, 2.6), Ellipse(0, -18, 3)), Cream, light: 0.05);
        // eyes and mouth
        fig.Stamp(-5, -14, eye);
        fig.Stamp(2, -14, eye);
        fig.Stamp(-1, -10, ["rr"]);
        return fig.Image();
    }
}
