namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>An enemy: a slime of pink jelly under a powdered wig with a bow.</summary>
sealed class WigSlime : ISubjects
{
    enum Face
    {
        Calm,
        Angry,
        Hurt,

        /// <summary>The slime is seen from behind.</summary>
        Hidden,
    }

    /// <summary>The slime's shape: half its width, its height, and half the width of its foot.</summary>
    readonly record struct Pose(double Dome, double High, double Foot, Wig Wig);

    static readonly (string Name, Pose Pose)[] poses =
    [
        ("rest", new(14, 25, 15.2, new(-16))),
        ("squash", new(15.8, 21, 17, new(-13, Wide: 1.12, Tall: 0.84))),
        ("stretch", new(12.4, 28, 13.4, new(-19, Wide: 0.92, Tall: 1.08))),
        ("settle", new(14.5, 24, 15.6, new(-15, Wide: 1.02, Tall: 0.97))),
        ("hurt", new(12.6, 26.8, 13.8, new(-18, Wide: 0.96, Tilt: 5))),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, pose) in poses)
        {
            album.Add($"wig_slime/{name}", () => Draw(pose, name == "hurt" ? Face.Hurt : Face.Calm));
            if (name == "hurt")
                continue;
            album.Add($"wig_slime/angry-{name}", () => Draw(pose, Face.Angry));
            album.Add($"wig_slime/back-{name}", () => Draw(pose, Face.Hidden));
        }
        album.Add("wig_slime/dead", Puddle);
    }

    static Picture Draw(Pose pose, Face face)
    {
        var fig = Standing(64, 64, 63);
        Slimes.Jelly(fig, pose.Dome, pose.High, pose.Foot, Petal);
        if (face != Face.Hidden)
            PaintFace(fig, face, Floor(pose.Wig.Y) + 3);
        pose.Wig.Paint(fig, isBack: face == Face.Hidden);
        return fig.Image();
    }

    static void PaintFace(Figure fig, Face face, double y)
    {
        var line = new Inks { ['L'] = (Petal, Line) };
        fig.PaintEyes(-8, 4, y, face == Face.Hurt ? Mood.Hurt : Mood.Open);
        // angry brows
        if (face == Face.Angry)
        {
            fig.Stamp(-9, y - 1, ["LL....", "LLLL..", "..LLL."], line);
            fig.Stamp(3, y - 1, ["....LL", "..LLLL", ".LLL.."], line);
        }
        // mouth and cheeks
        fig.Stamp(-2, y + 5, face == Face.Calm ? ["L..L", ".LL."] : [".LL.", "L..L"], line);
        fig.Stamp(-11, y + 5, ["RR"]);
        fig.Stamp(9, y + 5, ["RR"]);
    }

    /// <summary>The beaten slime: a puddle with the wig.</summary>
    static Picture Puddle()
    {
        var fig = Standing(64, 64, 63);
        // the puddle, and two drops that have splashed away
        fig.Part(Union(Ellipse(-2, -3, 17, 3.6), Ellipse(6, -4, 9, 3.4)), Petal, glossy: true);
        fig.Fill(Ellipse(-9, -4.4, 2.2, 0.8), Petal, Shine);
        fig.Part(Ellipse(-18, -8, 2.2), Petal, glossy: true);
        fig.Part(Ellipse(17, -12, 1.7), Petal, glossy: true);
        new Wig(-5, X: 1, Wide: 1.04, Tall: 0.86, Tilt: 4).Paint(fig);
        return fig.Image();
    }
}
