namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The change machine that runs the arcade. It takes coins and gives tickets.</summary>
sealed class ChangeMachine : ISubjects
{
    static readonly (string Name, string[] Eyes)[] faces =
    [
        ("rest", [".uu......uu.", "UUuu....UUuu", "UUuu....UUuu", "uuuu....uuuu", ".uu......uu."]),
        ("blink", ["", "", "uuuu....uuuu"]),
        ("joy", ["", ".uu......uu.", "u..u....u..u"]),
    ];

    static readonly Inks light = new()
    {
        ['u'] = (Sky, Light),
        ['U'] = (Sky, Shine),
        ['z'] = (Stage, Shine),
    };

    public void AddTo(Album album)
    {
        foreach (var (name, eyes) in faces)
            album.Add($"change_machine/{name}", () => Machine(eyes));
        album.Add("change_machine/breathe", () => Machine(faces[0].Eyes, sink: 1));
        album.Add("change_machine/asleep", () => Machine(eyes: null));
    }

    /// <param name="eyes">The eyes' pixels; null if the machine is switched off.</param>
    /// <param name="sink">How far the body sinks as the machine breathes out.</param>
    static Picture Machine(string[]? eyes, double sink = 0)
    {
        var fig = Standing(80, 56, 47);
        // feet, which stay where they are as the body sinks
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 6, -2, 5, 3, 2.4), Gold, glossy: true);
        fig.Dy = sink;
        // arms and gloves
        foreach (var side in Sides)
        {
            fig.Part(Tube((side * 12, -14, 2), (side * 17, -9, 2)), Steel);
            fig.Part(Ellipse(side * 17.4, -8, 3.2, 3), Cream);
        }
        // the body; a ticket hangs from its slot
        fig.Part(Box(-12, -17, 12, -2, 3), Violet, glossy: true);
        fig.Part(Box(-5, -9, 5, -5, 1), Ink);
        fig.Part(Polygon([(-3, -7), (3, -7), (4, -1), (-2, -1)], 0.8), Gold, flat: Light);
        PaintBowTie(fig);
        PaintHead(fig, eyes);
        return fig.Image();
    }

    static void PaintBowTie(Figure fig) =>
        fig.Part(
            Union(Polygon([(0, -14), (-6, -17), (-6, -11)], 1.5), Polygon([(0, -14), (6, -17), (6, -11)], 1.5)),
            Berry,
            contact: 1
        );

    static void PaintHead(Figure fig, string[]? eyes)
    {
        // dials at both sides, and a lamp on the antenna
        foreach (var x in new[] { -17, 17 })
            fig.Part(Box(x - 2, -34, x + 2, -24, 1), Gold, glossy: true);
        fig.Part(Tube((0, -40, 1.2), (0, -43, 1.2)), Steel);
        fig.Part(Ellipse(0, -43.6, 2.6, 2.4), eyes is null ? Stone : Berry, glossy: true);
        // the head with its screen
        fig.Part(Box(-17, -41, 17, -17, 5), Violet, glossy: true, contact: 2);
        var screen = fig.Part(Box(-13, -37, 13, -21, 4), Ink, flat: Shade);
        if (eyes is null)
        {
            fig.Stamp(-6, -32, ["zzzz....zzzz"], light);
            fig.Stamp(-3, -28, ["..zz.."], light);
            return;
        }
        // the lit screen with eyes, mouth and cheeks
        fig.Fill(Box(-11, -35, 11, -23), Stage, Shade, screen);
        fig.Stamp(-6, -34, eyes, light);
        fig.Stamp(-3, -28, ["u....u", ".uuuu."], light);
        fig.Stamp(-10, -28, ["pp................pp"]);
    }
}
