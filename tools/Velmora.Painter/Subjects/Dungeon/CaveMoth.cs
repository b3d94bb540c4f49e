namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>An enemy: a moth with eyespots on its wings, which gathers dust and throws it.</summary>
sealed class CaveMoth : ISubjects
{
    enum Mood
    {
        Calm,
        Furious,
        Hurt,
    }

    /// <param name="Spread">How far the wings are open, up to 1.</param>
    /// <param name="Droop">How far the wings hang.</param>
    /// <param name="Dust">Radius of the ball of dust between the moth's hands.</param>
    /// <param name="Sparks">0 or 1: where sparks stand around the ball, in turns.</param>
    readonly record struct Pose(
        double Lift,
        double Spread,
        double Droop = 0,
        Mood Mood = Mood.Calm,
        double Dust = 0,
        int Sparks = 0
    );

    static readonly Dictionary<string, Pose> poses = new()
    {
        ["open"] = new(0, 0.9),
        ["half"] = new(1.5, 0.76),
        ["shut"] = new(3, 0.6),
        ["gather"] = new(2, 0.62, -3, Mood.Furious, 2.4, 0),
        ["gather-more"] = new(2, 0.46, -7, Mood.Furious, 4, 1),
        ["full"] = new(2, 0.42, -8, Mood.Furious, 5.4, 0),
        ["full-glint"] = new(3, 0.42, -8, Mood.Furious, 5.4, 1),
        ["throw"] = new(0, 1, 0, Mood.Furious),
        ["hurt"] = new(-6, 0.66, 6, Mood.Hurt),
        ["dead"] = new(-13, 1, 12, Mood.Hurt),
    };

    static readonly Ramp[] wings = [Ember, Violet, Steel, Berry];
    static readonly Ramp[] spots = [Gold, Sky, Violet, Gold];

    public void AddTo(Album album)
    {
        album.AddForEachDepth("moth", (pose, depth) => Draw(poses[pose], depth), [.. poses.Keys]);
        album.Add("dust_ball/dust_ball", () => Ball(0));
        album.Add("dust_ball/glint", () => Ball(1));
        foreach (var (name, radius) in new[] { ("puff", 3.6), ("puff-small", 2.2) })
            album.Add($"dust_ball/{name}", () => Puff(radius));
    }

    static Picture Draw(Pose pose, int depth)
    {
        var fig = Build.Rest.Figure();
        var y = -25 - pose.Lift;
        foreach (var side in Sides)
            PaintWings(fig, pose, (wings[depth], spots[depth]), side, y);
        // feathered feelers
        foreach (var side in Sides)
        {
            var feeler = fig.Part(Tube((side * 2, y - 9, 1), (side * 6, y - 17, 1.8), (side * 11, y - 21, 1)), Straw);
            fig.Shade(feeler & fig.Mask((_, j) => Mod(j, 2) < 1), Shade);
        }
        var body = fig.Part(Tube((0, y + 4, 6), (0, y + 13, 4.4), (0, y + 18, 2.4)), Straw, contact: 1);
        fig.Shade(body & fig.Mask((_, j) => Mod(j - y, 4) < 1.2), Shade);
        // A fur collar.
        foreach (var (x, down, radius) in new[] { (-7, 1, 4), (7, 1, 4), (0, 4, 5), (-5, 4, 4), (5, 4, 4) })
            fig.Part(Ellipse(x, y + down, radius, radius * 0.9), Cream, seam: Seam.Shade, light: 0.15);
        // the head
        fig.Part(Ellipse(0, y - 4, 9, 8, 2.2), Cream, light: 0.15, contact: 1);
        PaintFace(fig, pose.Mood, y);
        PaintDust(fig, pose, spots[depth], y);
        return fig.Image();
    }

    static void PaintWings(Figure fig, Pose pose, (Ramp Wing, Ramp Spot) ramps, int side, double y)
    {
        var spread = pose.Spread;
        var droop = pose.Droop;
        // The wings hang from their shoulders, so their outer ends droop furthest.
        (double, double) At(double x, double down, double hang = 0) => (side * x, y + down + droop * hang);
        // the lower wing with a small spot
        fig.Part(
            Polygon([At(3, 2), At(22 * spread, 4), At(21 * spread, 14, 0.4), At(12 * spread, 18, 0.4), At(4, 10)], 3),
            ramps.Wing,
            light: -0.2
        );
        fig.Fill(Ellipse(side * 15 * spread, y + 11 + droop * 0.3, 3 * spread + 0.6, 2.6), ramps.Spot, Base);
        // the upper wing
        var wing = fig.Part(
            Polygon(
                [
                    At(3, -5),
                    At(14 * spread, -19, 1),
                    At(29 * spread, -17, 1),
                    At(30 * spread, -7, 1),
                    At(22 * spread, 6, 0.3),
                    At(4, 5),
                ],
                3
            ),
            ramps.Wing,
            contact: 1
        );
        // an eyespot, which gets narrow as the wing folds
        var x = side * 20 * spread;
        var middle = y - 7 + droop * 0.7;
        var radius = 5.6 * Max(0.55, spread);
        var narrow = Max(0.6, Sqrt(spread));
        fig.Fill(Ellipse(x, middle, radius * narrow, radius), Cream, Light, wing);
        fig.Fill(Ellipse(x, middle, radius * 0.62 * narrow, radius * 0.62), Ink, Line, wing);
        var iris = pose.Mood == Mood.Furious ? Berry : ramps.Spot;
        fig.Fill(Ellipse(x, middle, radius * 0.3, radius * 0.36), iris, Base, wing);
        // A pale hem along the lower and the outer rim.
        var beyond = ~wing;
        var hem = beyond.Shifted(0, -1) | beyond.Shifted(0, -2) | beyond.Shifted(0, -3);
        hem |= beyond.Shifted(-side, 0) | beyond.Shifted(-side * 2, 0);
        fig.Change(wing & hem & fig.Surfaces & fig.Mask((_, j) => j > y - 8 + droop), dot => (Cream, dot.Step));
    }

    static void PaintFace(Figure fig, Mood mood, double y)
    {
        if (mood == Mood.Hurt)
        {
            fig.Stamp(-5, y - 6, ["KK.....KK", "..K...K..", "KK.....KK"]);
            return;
        }
        foreach (var side in Sides)
        {
            var x = 1 + side * 4.4;
            fig.Fill(Ellipse(x, y - 4, 3.2, 3.8), Ink, Line);
            fig.Fill(Ellipse(x, y - 2.4, 1.8, 1.2), mood == Mood.Furious ? Berry : Violet, Base);
            fig.Stamp(x - 2, y - 7, ["WW", "W."]);
            if (mood == Mood.Furious)
                fig.Stroke([(1 + side * 1.4, y - 7), (1 + side * 7, y - 9.6)], Ink, Line, 0.8);
        }
        foreach (var cheek in new[] { -6, 7 })
            fig.Stamp(cheek, y + 1, ["pp"]);
    }

    static void PaintDust(Figure fig, Pose pose, Ramp ramp, double y)
    {
        if (pose.Dust == 0)
            return;
        // the ball of dust, and sparks around it
        fig.Part(Ellipse(3, y + 6, pose.Dust), ramp, glossy: true, contact: 1);
        if (pose.Dust > 3)
            fig.Stamp(0, y + 3, ["WW", "W."]);
        for (var angle = pose.Sparks * 30; angle < 360; angle += 60)
        {
            var (x, spark) = OnEllipse(3, y + 6, pose.Dust + 3.6, pose.Dust + 3.6, angle);
            fig.Stamp(x, spark, ["s"], new() { ['s'] = (Gold, Shine) });
        }
    }

    static Picture Puff(double radius)
    {
        var fig = new Figure(10, 10);
        fig.Fill(Ellipse(5, 5, radius), Ember, Light);
        fig.Fill(Ellipse(4.4, 4.4, radius * 0.6), Gold, Light);
        return fig.Image();
    }

    /// <param name="glint">0 or 1: which of two glints the ball has.</param>
    static Picture Ball(int glint)
    {
        var fig = new Figure(18, 18);
        fig.Part(Ellipse(9, 9, 6.6), Gold, glossy: true);
        fig.Stamp(5, 4, glint == 0 ? ["WWW", "WW."] : [".WW", "WWW", "W.."]);
        fig.Stamp(11, 12, ["WW"], new() { ['W'] = (Gold, Light + glint) });
        return fig.Image();
    }
}
