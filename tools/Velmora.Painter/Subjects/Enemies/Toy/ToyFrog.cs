namespace Velmora.Painter.Subjects.Enemies.Toy;

/// <summary>An enemy: a frog's head on a spring. The flatter it crouches, the farther it bites.</summary>
sealed class ToyFrog : ISubjects
{
    /// <param name="HasCrown">Whether the frog wears a crown, as the Wind-up Lord's servants do.</param>
    public sealed record Livery(Ramp Skin, Ramp Jaw, Ramp Foot, bool HasCrown = false);

    enum Mouth
    {
        Smiles,
        Shut,
        Puffed,
        Bites,
        Gasps,
        Tongue,
    }

    /// <param name="Spring">How far the spring is stretched.</param>
    /// <param name="Lean">How far the head is ahead of the foot.</param>
    /// <param name="Stars">How far the stars around a dizzy frog's head have circled.</param>
    sealed record Pose(
        double Spring,
        Mouth Mouth = Mouth.Smiles,
        ToyMood Mood = ToyMood.Calm,
        double Lean = 0,
        double Wide = 1,
        double Tall = 1,
        bool IsBack = false,
        bool HasFallen = false,
        double? Stars = null
    );

    /// <summary>The poses of the hop: calm, hunting, and from behind.</summary>
    static readonly (string Name, Pose Pose)[] hop =
    [
        ("rest", new(10)),
        ("settle", new(9, Wide: 1.02)),
        ("crouch", new(4, Mouth.Shut, Wide: 1.06, Tall: 0.95)),
        ("leap", new(14, Mouth.Shut)),
        ("swing", new(12.4, Mouth.Shut, Wide: 0.97)),
    ];

    static readonly (string Name, Pose Pose)[] others =
    [
        ("blink", new(10, Mood: ToyMood.Asleep)),
        ("windup", new(3, Mouth.Puffed, ToyMood.Angry, -3, 1.08, 0.94)),
        ("lunge", new(16, Mouth.Bites, ToyMood.Angry, 9)),
        ("hurt", new(6, Mouth.Gasps, ToyMood.Hurt, -2, 0.88, 1.1)),
        ("dizzy-1", new(5, Mouth.Tongue, ToyMood.Dizzy, -3, Stars: 20)),
        ("dizzy-2", new(5.6, Mouth.Tongue, ToyMood.Dizzy, -1, Stars: 60)),
        ("dizzy-3", new(5, Mouth.Tongue, ToyMood.Dizzy, 1, Stars: 100)),
        ("dead", new(15, Mouth.Tongue, ToyMood.Dead, HasFallen: true)),
    ];

    public void AddTo(Album album) => AddAs(album, "toy_hopper", new(Leaf, Meadow, Berry));

    /// <summary>Adds a frog in all poses, in colours of its own.</summary>
    public static void AddAs(Album album, string sheet, Livery livery)
    {
        foreach (var (name, pose) in hop)
        {
            album.Add($"{sheet}/{name}", () => Draw(pose, livery));
            album.Add(
                $"{sheet}/angry-{name}",
                () => Draw(pose with { Mood = ToyMood.Angry, Mouth = Mouth.Shut }, livery)
            );
            album.Add($"{sheet}/back-{name}", () => Draw(pose with { IsBack = true }, livery));
        }
        foreach (var (name, pose) in others)
            album.Add($"{sheet}/{name}", () => Draw(pose, livery));
    }

    static Picture Draw(Pose pose, Livery livery)
    {
        var fig = pose.HasFallen
            ? Standing(80, 80, 68, right: -14, down: -3, tilt: 78, pivot: (0, -4))
            : Standing(80, 80, 68, wide: pose.Wide, tall: pose.Tall);
        PaintSpring(fig, pose, livery.Foot);

        var (x, y) = (pose.Lean, -pose.Spring - 14.2);
        var turn = pose.IsBack ? 0 : 2;
        var eyes = x + turn * 0.6;
        if (!pose.IsBack)
            fig.WindUpKey(x - 12, y + 1, 192);
        PaintHead(fig, x, y, eyes, turn, pose.IsBack, livery);
        if (pose.IsBack)
            fig.WindUpKey(x, y + 2, 90);
        else
        {
            fig.ToyEyes(eyes, y - 7.8, 14, pose.Mood, isLarge: true);
            if (pose.Mood == ToyMood.Angry)
                PaintBrows(fig, eyes, y - 10.6, livery.Skin);
            PaintMouth(fig, x, y, turn, pose.Mouth, livery);
            if (pose.Mood == ToyMood.Calm)
                foreach (var side in Sides)
                    fig.StampMiddle(x + turn + side * 9.4, y - 0.6, ["pp"]);
        }
        if (livery.HasCrown)
            PaintCrown(fig, eyes, y - 14.6);
        if (pose.Stars is { } phase)
            fig.DizzyStars(x, y - 17, 12, phase);
        return fig.Image();
    }

    /// <summary>Paints a rubber foot, and a spring of separate loops.</summary>
    static void PaintSpring(Figure fig, Pose pose, Ramp foot)
    {
        fig.Part(Ellipse(0, -2.4, 9.2, 3.5, 2.6), foot, glossy: true);
        fig.Part(Ellipse(0, -4.8, 5.6, 2.1, 2.2), foot, light: 0.1, seam: Seam.Shade);
        var coils = Max(2, (int)Round(pose.Spring / 3.2));
        for (var i = 0; i < coils; i++)
        {
            var (from, to) = ((double)i / coils, (i + 1.0) / coils);
            fig.Part(
                Tube(
                    (-6.4 + pose.Lean * from, -5 - pose.Spring * from, 1.3),
                    (6.4 + pose.Lean * to, -4 - pose.Spring * to, 1.3)
                ),
                Steel,
                glossy: true,
                light: 0.25
            );
        }
    }

    static void PaintHead(Figure fig, double x, double y, double eyes, double turn, bool isBack, Livery livery)
    {
        // bulges for the eyes, behind the head and in front of it
        var bulbs = Sides.Select(side => Ellipse(eyes + side * 7, y - 8.4, 5.6)).ToList();
        foreach (var bulb in bulbs)
            fig.Part(bulb, livery.Skin, glossy: true, light: 0.08);
        foreach (var side in Sides)
            // front feet
            fig.Part(Ellipse(x + side * 10.4, y + 9.6, 3.4, 2.5), livery.Skin, light: -0.1, contact: 1);
        fig.Part(
            Ellipse(x, y + 1, 14.6, 9.8, 2.35),
            livery.Skin,
            glossy: true,
            patches: isBack ? [] : [(Ellipse(x + turn, y + 9.2, 11.6, 6.4, 2.1), livery.Jaw)],
            contact: 1
        );
        foreach (var bulb in bulbs)
            fig.Part(Within(bulb, Above(y - 6.4)), livery.Skin, glossy: true, light: 0.08, seam: Seam.None);
    }

    /// <summary>Paints the brows. Without them the frog looks sad, and therefore harmless.</summary>
    static void PaintBrows(Figure fig, double x, double y, Ramp skin)
    {
        var inks = new Inks { ['K'] = (skin, Line) };
        fig.StampMiddle(x - 6.5, y, ["KK.....", "KKKK...", "..KKKK.", "....KKK"], inks);
        fig.StampMiddle(x + 6.5, y, [".....KK", "...KKKK", ".KKKK..", "KKK...."], inks);
    }

    static void PaintMouth(Figure fig, double head, double y, double turn, Mouth mouth, Livery livery)
    {
        var x = head + turn;
        var lips = new Inks { ['K'] = (livery.Skin, Line) };
        switch (mouth)
        {
            case Mouth.Smiles:
                fig.StampMiddle(x, y + 2.4, ["K..........K", ".KK......KK.", "...KKKKKK..."], lips);
                break;
            case Mouth.Shut:
                fig.StampMiddle(x, y + 2.4, ["...KKKKKK...", ".KK......KK."], lips);
                break;
            case Mouth.Puffed:
                fig.StampMiddle(x, y + 2, ["KKKKKK"], lips);
                foreach (var side in Sides)
                    fig.Part(Ellipse(head + side * 11.4, y + 3.6, 5, 4.6), livery.Jaw, light: 0.2);
                break;
            case Mouth.Bites:
                fig.Part(Ellipse(x, y + 3, 10.4, 6, 2.4), Berry, flat: Shade);
                fig.Fill(Ellipse(x, y + 6.6, 6.4, 2.2), Berry, Base);
                fig.Fill(Ellipse(x, y + 6.2, 3.4, 1), Berry, Light);
                break;
            case Mouth.Gasps:
                fig.Part(Ellipse(x, y + 3.6, 2.8, 2.4), Berry, flat: Line);
                fig.Fill(Ellipse(x, y + 4.6, 1.6, 1), Berry, Base);
                break;
            case Mouth.Tongue:
                fig.StampMiddle(x, y + 2.4, ["...KKKKKK...", ".KK......KK."], lips);
                fig.Part(Tube((x + 3, y + 4.4, 1.7), (x + 4, y + 9, 2.1)), Petal);
                break;
        }
    }

    static void PaintCrown(Figure fig, double x, double y)
    {
        (double, double)[] outline =
        [
            (x - 4.6, y + 3.6),
            (x - 6, y - 4),
            (x - 2.6, y - 0.8),
            (x, y - 5.6),
            (x + 2.6, y - 0.8),
            (x + 6, y - 4),
            (x + 4.6, y + 3.6),
        ];
        fig.Part(Polygon(outline, 1.2), Gold, glossy: true, contact: 1);
        fig.StampMiddle(x + 0.5, y + 1.6, ["b"]);
    }
}
