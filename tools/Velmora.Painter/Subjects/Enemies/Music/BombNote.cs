namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>
/// An enemy: a quaver with a fuse as its stem. With every hop it gets hotter and the fuse gets shorter, until the note
/// explodes. The sheet bomb_note shows it waiting, bomb_note_1 to bomb_note_3 after one to three hops.
/// </summary>
sealed class BombNote : ISubjects
{
    /// <summary>Colour and length of the fuse, by the number of hops.</summary>
    static readonly (Ramp Heat, double Fuse)[] fuses = [(Water, 20), (Gold, 15), (Ember, 10), (Berry, 5)];

    /// <param name="Lift">How far the feet are above the ground.</param>
    /// <param name="Lean">How far the fuse bends back.</param>
    readonly record struct Pose(double Rx, double Ry, double Lift = 0, double Lean = 0, double Flame = 1);

    static Pose PoseOf(string name) =>
        name switch
        {
            "settle" => new(14, 10.2, Flame: 0.86),
            "hop" => new(12.4, 12.2, Lift: 6, Lean: -2),
            "alert" => new(14.8, 9.4, Lean: 1.5),
            "warning" => new(15.6, 14.6),
            "warning-2" => new(14.4, 13.4, Flame: 0.8),
            "hurt" => new(11.6, 12.4, Lean: 4),
            _ => new(13.6, 10.8),
        };

    public void AddTo(Album album)
    {
        string[] poses = ["rest", "settle", "hop", "hurt"];
        album.Add("bomb_note", pose => Draw(0, pose), [.. poses, "alert"]);
        album.Add("bomb_note/dead", PutOut);
        foreach (var hops in Enumerable.Range(1, fuses.Length - 1))
            album.Add($"bomb_note_{hops}", pose => Draw(hops, pose), poses);
        album.Add("bomb_note_3", pose => Draw(3, pose), "warning", "warning-2");
    }

    static Picture Draw(int hops, string name)
    {
        var ((ramp, fuse), (rx, ry, lift, lean, flame)) = (fuses[hops], PoseOf(name));
        var fig = Standing(80, 72, 63);
        var middle = -3 - ry - lift;
        foreach (var side in Sides)
            fig.Part(
                Ellipse(side * 5.4 + Sign(lift), -2 - lift + (lift > 0 && side < 0 ? 1.4 : 0), 4, 2.4, 2.3),
                ramp,
                light: -0.2
            );

        var (stemX, stemY) = (rx * 0.78, middle - ry * 0.3);
        var (tipX, tipY) = (stemX + lean, stemY - fuse);
        // the fuse
        fig.Part(Tube((stemX, stemY, 1.9), (tipX, tipY, 1.9)), ramp, glossy: true);
        var burns = hops > 0 || name is "alert" or "hurt";
        if (!burns) // the fuse doesn't burn yet and still has the quaver's flag
            fig.Part(
                Tube((tipX, tipY - 0.4, 1.9), (tipX + 5, tipY + 3.4, 2.6), (tipX + 8.4, tipY + 9.4, 1.5)),
                ramp,
                glossy: true,
                seam: Seam.Shade
            );
        var swells = name.StartsWith("warning", StringComparison.Ordinal);
        // the note's head with two glints
        fig.Part(Ellipse(0, middle, rx, ry, 2.1, swells ? 0 : -17), ramp, glossy: true, contact: 1);
        fig.Fill(Ellipse(-rx * 0.45, middle - ry * 0.52, 2.5, 1.5, turn: -30), White);
        fig.Fill(Ellipse(-rx * 0.7, middle - ry * 0.18, 1), ramp, Shine);
        if (burns)
            PaintFlame(fig, tipX, tipY, (hops == 3 ? 1.25 : 1) * flame);
        PaintFace(fig, hops, name, Round(middle - 2.4));
        return fig.Image();
    }

    static void PaintFace(Figure fig, int hops, string pose, double y)
    {
        var ramp = fuses[hops].Heat;
        var line = new Inks { ['L'] = (ramp, Line), ['p'] = ramp == Gold ? (Ember, Light) : (Petal, Base) };
        if (pose.StartsWith("warning", StringComparison.Ordinal))
        {
            fig.PaintEyes(-7, 3, y - 1, Mood.Hurt);
            fig.Stamp(-4, y + 5, [".BBBBB.", "BWBWBWB", "BWBWBWB", ".BBBBB."]);
            return;
        }
        fig.PaintEyes(
            -6,
            3,
            y,
            pose == "hurt" ? Mood.Hurt
                : pose == "hop" && hops >= 2 ? Mood.Angry
                : Mood.Open
        );
        if (pose == "hurt")
        {
            fig.Stamp(-2, y + 5, [".LL.", "L..L"], line);
            return;
        }
        if (pose == "alert")
            fig.Stamp(-1, y + 5, ["LL", "LL"], line);
        else if (hops >= 2)
            fig.Stamp(-3, y + 6, [".LLLL.", "L....L"], line);
        else if (hops == 1 || pose == "hop")
            fig.Stamp(-2, y + 6, ["LLLL"], line);
        else
            fig.Stamp(-3, y + 5, ["L....L", ".LLLL."], line);
        if (hops < 2)
            foreach (var x in new[] { -9, 6 })
                fig.Stamp(x, y + 5, ["ppp"], line);
    }

    /// <summary>Paints the flame, which leans back like a quaver's flag.</summary>
    static void PaintFlame(Figure fig, double x, double y, double size)
    {
        fig.Part(
            Union(
                Ellipse(x + 0.6, y - 1.6 * size, 3.5 * size, 3.4 * size),
                Tube(
                    (x + 0.4, y - 3 * size, 2.8 * size),
                    (x + 1.4, y - 7 * size, 1.5 * size),
                    (x + 3.6, y - 10 * size, 0.6)
                ),
                Tube((x + 2.4, y - 2 * size, 1.9 * size), (x + 5.4, y - 4.6 * size, 0.7))
            ),
            Ember,
            flat: Base
        );
        fig.Fill(
            Union(
                Ellipse(x + 0.5, y - 1.2 * size, 2.1 * size, 2.2 * size),
                Tube((x + 0.6, y - 2.6 * size, 1.5 * size), (x + 1.3, y - 5.6 * size, 0.7))
            ),
            Gold,
            Light
        );
        fig.Fill(Ellipse(x + 0.5, y - 0.6 * size, 1.1 * size, 1.3 * size), White);
    }

    /// <summary>The beaten note: its fuse has gone out, and it lies on the ground.</summary>
    static Picture PutOut()
    {
        var fig = Standing(80, 72, 63);
        // the broken fuse, the burnt-out head, and a wisp of smoke
        fig.Part(Tube((8, -6, 1.9), (23, -3.4, 1.8)), Steel);
        fig.Part(Tube((23, -3.6, 1.7), (25, -8, 1.6)), Steel);
        fig.Part(Ellipse(-2, -9, 12.6, 9), Steel, glossy: true);
        fig.PaintEyes(-8, 0, -12, Mood.Dizzy);
        fig.Stamp(-3, -6, [".nn.", "n..n"]);
        fig.Part(Tube((24, -13, 1.4), (22.4, -17, 1.7), (25, -21, 1.2)), Ink, flat: Shine);
        return fig.Image();
    }
}
