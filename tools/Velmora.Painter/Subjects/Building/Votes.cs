namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// Four faces with which players rate a stage. Each has two pictures for its animation.
/// </summary>
sealed class Votes : ISubjects
{
    /// <summary>The y of a face's middle.</summary>
    const int Middle = -18;

    public void AddTo(Album album)
    {
        foreach (var isSecond in new[] { false, true })
        {
            var number = isSecond ? 2 : 1;
            album.Add($"votes/challenging-{number}", () => Challenging(isSecond));
            album.Add($"votes/boring-{number}", () => Boring(isSecond));
            album.Add($"votes/chaotic-{number}", () => Chaotic(isSecond));
            album.Add($"votes/fun-{number}", () => Fun(isSecond));
        }
    }

    /// <summary>A ball-shaped face, squashed or stretched a little.</summary>
    static Figure Ball(Ramp ramp, double wide, double tall)
    {
        var fig = Standing(64, 64, 58, wide: wide, tall: tall);
        fig.Part(Ellipse(0, Middle, 17.4, 16.4, 2.2), ramp, glossy: ramp == Gold);
        return fig;
    }

    /// <summary>Paints a drop of sweat or a tear.</summary>
    /// <param name="lean">How far its tip leans to the right.</param>
    static void PaintDrop(Figure fig, double x, double y, double lean) =>
        fig.Part(
            Union(Ellipse(x, y, 2.9, 3.4), Polygon([(x - 2.4, y - 1), (x + lean, y - 6), (x + 2.4, y - 1)], 2)),
            Sky,
            glossy: true
        );

    /// <summary>The face for a challenging stage: it sweats and clenches its teeth, but goes on.</summary>
    static Picture Challenging(bool isSecond)
    {
        var fig = Ball(Ember, isSecond ? 1.04 : 1, isSecond ? 0.97 : 1);
        var wave = isSecond ? 1.5 : 0;
        // a headband with a knot whose ends flutter
        fig.Part(Tube((16, -28, 2.2), (23, -31 - wave, 2.8)), Berry);
        fig.Part(Tube((16, -27, 2.2), (24, -24 - wave, 2.8)), Berry);
        fig.Part(Within(Ellipse(0, Middle, 18.4, 17), Box(-30, -30, 30, -24)), Berry, contact: 1);
        fig.Part(Ellipse(16.4, -27.4, 2.4), Berry);
        foreach (var side in Sides)
            fig.StampMiddle(side * 7.6, -18.5, ["KK...", ".KKKK", "..KWK", "..KKK", "...K."], flip: side > 0);
        fig.StampMiddle(0, -10, [".KKKKKKKKKKK.", "KWWiWWWiWWWiK", "KWWiWWWiWWWiK", ".KKKKKKKKKKK."]);
        // sweat
        PaintDrop(fig, -18, -20 + (isSecond ? 3 : 0), 1);
        PaintDrop(fig, 18.4, -12 + (isSecond ? 4 : 0), -1);
        return fig.Image();
    }

    static Picture Boring(bool isSecond)
    {
        var fig = Ball(Water, isSecond ? 0.97 : 1, isSecond ? 1.04 : 1);
        var sag = isSecond ? 2 : 0;
        // a nightcap with its fur rim and bobble
        fig.Part(
            Polygon([(-17, -29), (-12, -40), (4, -45), (12, -42), (21, -32 + sag), (14, -34), (16, -29)], 4),
            Violet,
            light: 0.1
        );
        fig.Part(Tube((-14.6, -28, 3.4), (0, -29.4, 3.4), (14.6, -28, 3.4)), Cream, contact: 2);
        fig.Part(Ellipse(20.6, -31 + sag, 4), Cream);
        // sleepy eyes and cheeks
        foreach (var side in Sides)
        {
            fig.StampMiddle(side * 9, -19, ["K....K", ".KKKK."]);
            fig.StampMiddle(side * 13.4, -12, ["ppp", ".p."], flip: side > 0);
        }
        // a yawn
        var open = isSecond ? 5.6 : 4.4;
        fig.Fill(Ellipse(0, -9, 4.6, open, 2.6), Water, Line);
        fig.Fill(Within(Ellipse(0, -5 + (isSecond ? 1 : 0), 3.8, 3), Ellipse(0, -9, 4.6, open, 2.6)), Berry, Base);
        return fig.Image();
    }

    static Picture Chaotic(bool isSecond)
    {
        var fig = Ball(Violet, 1, isSecond ? 0.96 : 1);
        string[] spiral =
        [
            ".WWWWWW.",
            "WKKKKKKW",
            "WKWWWWKW",
            "WKWKKWKW",
            "WKWKWWKW",
            "WKWKKKKW",
            "WWWWWWWW",
            ".WKKKKW.",
        ];
        if (isSecond)
            spiral = [.. spiral.Reverse()];
        // dizzy eyes, and a mouth that trembles
        foreach (var side in Sides)
            fig.StampMiddle(side * 7, -19, spiral, flip: side > 0 != isSecond);
        fig.StampMiddle(
            0,
            -8.5,
            isSecond ? [".K...K...K.", "K.K.K.K.K.K", "...K...K..."] : ["...K...K...", "K.K.K.K.K.K", ".K...K...K."]
        );
        // Stars circle around the face.
        fig.Part(Arc(0, -34, 15, 3, 0, 360, 0.8, 17), Gold, flat: Light);
        foreach (var start in new[] { 90, 210, 330 })
        {
            var (x, y) = OnEllipse(0, -34, 15, 3.4, start + (isSecond ? 50 : 0));
            fig.Part(Ellipse(x, y, 3.3), Gold, glossy: true, light: 0.2);
        }
        return fig.Image();
    }

    static Picture Fun(bool isSecond)
    {
        var fig = Ball(Gold, isSecond ? 1.03 : 1, isSecond ? 1.04 : 0.99);
        var lift = isSecond ? 1 : 0;
        // laughing eyes, cheeks, tears of joy
        foreach (var side in Sides)
        {
            fig.StampMiddle(side * 9, -21, ["..KK..", ".K..K.", "K....K"]);
            fig.StampMiddle(side * 13.6, -14.6, [".oo", "ooo"], flip: side > 0);
            PaintDrop(fig, side * (18 + lift), -22 - lift, side * -1.6);
        }
        // teeth and tongue in an open mouth
        fig.Part(Within(Ellipse(0, -13.4, 8.4, 10 + lift), Below(-13.4)), Gold, flat: Line);
        fig.Fill(Box(-7.4, -13, 7.4, -10.6), White);
        fig.Fill(Within(Ellipse(0, -4, 5, 3.2), Ellipse(0, -13.4, 7.4, 9 + lift)), Berry, Base);
        return fig.Image();
    }
}
