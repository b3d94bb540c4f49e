using static Velmora.Painter.Subjects.Enemies.Music.BallerinaParts;

namespace Velmora.Painter.Subjects.Enemies.Music;

using Joint = (double X, double Y);
using Limb = (double X, double Y, double Radius);

/// <summary>
/// An enemy: a swan in a tutu. Each pose is put together from legs, tutu, wings, neck and head. The head always faces
/// the same way, as with spinning dancers.
/// </summary>
sealed class Ballerina : ISubjects
{
    public const Ramp Plumage = Cream;
    public const Ramp Tulle = Sky;

    /// <summary>By how much white feathers are brighter than their light makes them.</summary>
    public const double Glow = 0.16;

    /// <summary>The tutu: the middle of its disc, its half width and half height, and its slope in degrees.</summary>
    public readonly record struct Skirt(double X, double Y, double Rx = 15, double Ry = 5.2, double Turn = 0);

    /// <summary>The neck from the shoulder to the beak's root, with its bend, which is typical of a swan.</summary>
    public readonly record struct Neck(double X0, double Y0, double X, double Y, double Bend = 4.6);

    /// <param name="Wings">Shoulder, elbow and tip of the wings; a single wing is mirrored to the other side.</param>
    /// <param name="WingThickness">The radius of the wings at the shoulder.</param>
    /// <param name="HasWind">Whether streaks show how fast the swan flies.</param>
    readonly record struct Pose(
        Limb[][] Legs,
        Joint Body,
        Skirt Skirt,
        Joint[][] Wings,
        Neck Neck,
        Mood Mood = Mood.Open,
        double WingThickness = 3,
        bool HasWind = false
    );

    static readonly Limb[] onToe = [(1, -12, 2), (0, -6, 1.8), (0, -1.6, 1.6)];
    static readonly Limb[] bent = [(-1, -12, 2), (-8, -9, 1.9), (-3, -5.4, 1.5)];
    static readonly Limb[] bentFarther = [(2, -12, 2), (9, -9.6, 1.9), (2, -5, 1.5)];

    static readonly Dictionary<string, Pose> poses = new()
    {
        ["rest"] = new(
            [onToe, bent],
            (0, -18),
            new(0, -15),
            [
                [(5, -24), (11, -21.6), (6, -16.4)],
            ],
            new(0, -23, -2.5, -39)
        ),
        ["open"] = new(
            [
                [(2, -12, 2), (2.4, -6, 1.8), (2.6, -1.6, 1.6)],
                [(-2, -12, 2), (-2.4, -6, 1.8), (-2.6, -1.6, 1.6)],
            ],
            (0, -18),
            new(0, -15, 16, 4.8),
            [
                [(5, -24), (12, -25), (18, -22.4)],
            ],
            new(0, -23, -3, -39)
        ),
        ["other"] = new(
            [onToe, bentFarther],
            (0, -18),
            new(0, -15),
            [
                [(-5, -24), (-11, -21.6), (-6, -16.4)],
                [(5, -24), (11, -29), (10, -37)],
            ],
            new(0, -23, -2.5, -39)
        ),
        ["hop"] = new(
            [
                [(0, -17, 2), (-1, -11, 1.8), (-1, -6, 1.6)],
                [(2, -16, 2), (10, -14, 1.8), (17, -15.4, 1.5)],
            ],
            (0, -22),
            new(0, -19, 15, 4.4, -6),
            [
                [(-5, -28), (-12, -29), (-17, -33)],
                [(5, -28), (12, -27), (17.6, -26)],
            ],
            new(-1, -27, -5, -42)
        ),
        ["windup"] = new(
            [
                [(2, -8, 2), (9, -6.4, 1.9), (6, -1.6, 1.6)],
                [(-2, -8, 2), (-9, -6.4, 1.9), (-6, -1.6, 1.6)],
            ],
            (0, -13),
            new(0, -10, 17, 4.8),
            [
                [(5, -19), (13, -24), (19, -31)],
            ],
            new(0, -18, -3, -32, 6),
            Mood.Angry,
            WingThickness: 3.2
        ),
        ["leap"] = new(
            [
                [(4, -16, 2), (12, -17, 2), (22, -18.4, 1.6)],
                [(-4, -16, 2), (-12, -14, 2), (-20, -12, 1.6)],
            ],
            (0, -20),
            new(0, -17, 14, 4.4, -6),
            [
                [(-5, -26), (-12, -31), (-18, -33)],
                [(5, -26), (13, -29), (20, -28)],
            ],
            new(-2, -25, -9, -36, 3),
            Mood.Angry,
            HasWind: true
        ),
        ["hurt"] = new(
            [
                [(1, -12, 2), (5, -7, 1.8), (7, -1.6, 1.6)],
                [(-1, -12, 2), (-5, -7, 1.9), (-3, -1.6, 1.5)],
            ],
            (1, -17),
            new(1, -14, 15, 4.6, 10),
            [
                [(-5, -23), (-13, -20), (-17, -14)],
                [(5, -23), (13, -20), (17, -25)],
            ],
            new(1, -22, 3, -37, 5),
            Mood.Hurt,
            WingThickness: 2.9
        ),
    };

    public void AddTo(Album album)
    {
        foreach (var (name, pose) in poses)
            album.Add($"ballerina/{name}", () => Draw(pose));
        foreach (var turn in Enumerable.Range(0, 4))
            album.Add($"ballerina/spin-{turn + 1}", () => Spin(turn));
        album.Add("ballerina/dead", LastPose);
    }

    static Figure Empty() => Standing(80, 80, 71);

    static Picture Draw(Pose pose)
    {
        var fig = Empty();
        foreach (var leg in pose.Legs)
            PaintLeg(fig, leg);
        PaintBody(fig, pose.Body);
        PaintSkirt(fig, pose.Skirt);
        if (pose.Wings is [var lone])
            PaintWing(fig, [.. lone.Select(at => (-at.X, at.Y))], pose.WingThickness);
        foreach (var wing in pose.Wings)
            PaintWing(fig, wing, pose.WingThickness);
        PaintHead(fig, pose.Neck, pose.Mood);
        if (pose.HasWind)
            foreach (var y in new[] { -26, -21, -10 })
                PaintWind(fig, Tube((27, y, 0.6), (21, y, 0.6)));
        return fig.Image();
    }

    /// <summary>A picture of the fast spin, with the wings over the head.</summary>
    static Picture Spin(int turn)
    {
        var fig = Empty();
        PaintLeg(fig, onToe);
        PaintLeg(fig, turn % 2 == 0 ? bentFarther : bent);
        PaintBody(fig, (0, -18));
        PaintSkirt(fig, new(0, -15, turn % 2 == 0 ? 18 : 17, 4.8));
        foreach (var side in Sides)
            fig.Part(
                Tube((side * 5, -22, 2.8), (side * 12.4, -30, 2.9), (side * 11.6, -43, 2.7), (side * 4, -50, 1.5)),
                Plumage,
                light: Glow,
                contact: 1
            );
        PaintHead(fig, new(0, -23, -2.5, -38), Mood.Angry);
        var phase = turn * 45;
        foreach (
            var (start, end, rx, ry, y) in new[]
            {
                (-70, 58, 24, 8, -15),
                (110, 238, 24, 8, -15),
                (15, 75, 19, 6, -5),
                (195, 255, 19, 6, -26),
            }
        )
            PaintWind(fig, Arc(0, y, rx, ry, start + phase, end + phase, 0.8, 15));
        return fig.Image();
    }

    static void PaintWind(Figure fig, Shape streak) => fig.Fill(streak, Sky, Shine, ~fig.Drawn);

    /// <summary>The beaten swan, in the final pose of a dying swan.</summary>
    static Picture LastPose()
    {
        var fig = Empty();
        // the tutu lies flat, with a leg stretched out
        fig.Part(Ellipse(3, -5, 16, 4.4), Tulle, light: 0.15);
        PaintLeg(fig, [(8, -5, 2), (16, -4, 2), (23, -2.4, 1.6)]);
        // the body, the near wing, the far wing
        foreach (
            var limb in new Limb[][]
            {
                [(4, -8, 5.2), (-2, -8.6, 4.6)],
                [(6, -10, 3), (0, -13, 3.2), (-10, -9, 2.4), (-16, -4.4, 1.4)],
                [(2, -12, 2.8), (9, -15, 2.6), (14, -10, 2.4)],
            }
        )
            fig.Part(Tube(limb), Plumage, light: Glow, contact: 1);
        // beak, head, a closed eye
        fig.Part(Polygon([(18, -7), (25.4, -3), (24.6, -1), (17, -2)], 1.4), Ember);
        fig.Part(Ellipse(14, -6.6, 7, 5.8), Plumage, light: Glow, contact: 1);
        fig.Stamp(19, -8, ["KK.", "KKK", "KKK", ".KK"]);
        fig.Stamp(12, -9, ["K..K", ".KK.", ".KK.", "K..K"]);
        // The crown has fallen off.
        fig.Part(Polygon([(-14, 0), (-14.6, -4), (-12, -2.4), (-10, -5), (-8, -2.4), (-5.4, -4), (-6, 0)], 1), Gold);
        return fig.Image();
    }
}
