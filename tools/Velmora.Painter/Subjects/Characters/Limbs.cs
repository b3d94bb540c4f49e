namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// The shapes of a body in its pose. Clothes use the same shapes, cut off at waist, hem, wrist and ankle, so they
/// follow every pose. (0, 47) is the ground between the feet.
/// </summary>
sealed record Limbs(
    // The middles of both feet.
    (double X, double Y)[] Soles,
    Shape[] Feet,
    Shape[] Legs,
    Shape Torso,
    Shape[] Arms,
    Shape[] Hands,
    // The order in which the legs are drawn: the far or lifted leg first.
    int[] Order,
    // Shoulder and wrist of the arms that get a sleeve.
    ((double X, double Y) Shoulder, (double X, double Y) Wrist)[] Sleeves,
    (double X, double Y) Neck,
    Shape Scarf
)
{
    public static Limbs Of(View view, Pose pose) =>
        view != View.Side ? FrontOrBack(pose)
        : pose.Seated ? Seated(pose)
        : Side(pose);

    static Limbs FrontOrBack(Pose p)
    {
        var sink = p.Sink;
        var (shoulderL, shoulderR) = ((-6.0, 34.6 + sink), (6.0, 34.6 + sink));
        var wristL = (-8.9 + p.LeftHand.X, 38.8 + sink + p.LeftHand.Y);
        var wristR = (8.9 + p.RightHand.X, 38.8 + sink + p.RightHand.Y);
        (double X, double Y)[] soles =
        [
            (-4.5 + p.LeftFoot.X, 44.4 + p.LeftFoot.Y),
            (4.5 + p.RightFoot.X, 44.4 + p.RightFoot.Y),
        ];
        return new(
            soles,
            Feet: [.. soles.Select(sole => Ellipse(sole.X, sole.Y, 3.6, 2.7, 2.4))],
            Legs:
            [
                Tube((-3.4, 40.5 + sink, 2.7), (-4.2 + p.LeftFoot.X, 43.4 + p.LeftFoot.Y, 2.6)),
                Tube((3.4, 40.5 + sink, 2.7), (4.2 + p.RightFoot.X, 43.4 + p.RightFoot.Y, 2.6)),
            ],
            Torso: Union(Ellipse(0, 36.6 + sink, 6.5, 6, 2.4), Ellipse(0, 38.4 + sink, 7, 4.2, 2.3)),
            Arms: [Arm(shoulderL, 2, wristL, 2.3), Arm(shoulderR, 2, wristR, 2.3)],
            Hands:
            [
                Ellipse(-9.1 + p.LeftHand.X, 39.4 + sink + p.LeftHand.Y, 2.7, 2.2),
                Ellipse(9.1 + p.RightHand.X, 39.4 + sink + p.RightHand.Y, 2.7, 2.2),
            ],
            Order: p.LeftFoot.Y <= p.RightFoot.Y ? [0, 1] : [1, 0],
            Sleeves: [(shoulderL, wristL), (shoulderR, wristR)],
            Neck: (0, 0),
            Scarf: Ellipse(0, 32.3 + sink, 7.7, 2.2, 2.6)
        );
    }

    static Limbs Side(Pose p)
    {
        var hip = (X: 1.4, Y: 40.4 + p.Sink);
        var (near, far) = (
            (X: -1.9 + p.LeftFoot.X, Y: 44.4 + p.LeftFoot.Y),
            (X: 4.2 + p.RightFoot.X, Y: 44 + p.RightFoot.Y)
        );
        return FromSide(
            p,
            hip,
            soles: [near, far],
            feet: [Ellipse(near.X, near.Y, 4.2, 2.7, 2.4), Ellipse(far.X, far.Y, 3.6, 2.5, 2.4)],
            legs:
            [
                Tube((hip.X - 0.2, hip.Y, 3.2), (-0.9 + p.LeftFoot.X, 43.2 + p.LeftFoot.Y, 2.7)),
                Tube((hip.X + 1, hip.Y, 3), (3.6 + p.RightFoot.X, 43 + p.RightFoot.Y, 2.6)),
            ]
        );
    }

    static Limbs Seated(Pose p)
    {
        var near = (X: -6.4 + p.LeftFoot.X, Y: 44.6 + p.LeftFoot.Y);
        return FromSide(
            p,
            hip: (2.6, 40.4 + p.Sink),
            soles: [near, (-7.6, 43)],
            feet: [Ellipse(near.X, near.Y, 3.3, 2.6, 2.3), Ellipse(-7.6, 43, 3, 2.4)],
            legs:
            [
                Tube((2, 40.4, 3.2), (-3, 40.2, 2.9), (-4.8 + p.LeftFoot.X, 43.4 + p.LeftFoot.Y, 2.5)),
                Tube((1, 40, 2.6), (-5, 40, 2.4), (-6.4, 42, 2.2)),
            ]
        );
    }

    static Limbs FromSide(Pose p, (double X, double Y) hip, (double X, double Y)[] soles, Shape[] feet, Shape[] legs)
    {
        var (x, y) = (0.4 - p.Lean, 34.6 + p.Sink);
        var (shoulder, wrist) = ((x + 1, y + 0.6), (x - 0.2 + p.LeftHand.X, y + 5 + p.LeftHand.Y));
        var farWrist = (x - 4.2 + p.RightHand.X, y + 4 + p.RightHand.Y);
        return new(
            soles,
            feet,
            legs,
            Torso: Tube((x, y, 4.7), (hip.X, hip.Y - 1.6, 5.4)),
            Arms: [Arm(shoulder, 2.2, wrist, 2.3), Arm((x - 2, y + 0.6), 2, farWrist, 2.1)],
            Hands:
            [
                Ellipse(x - 0.4 + p.LeftHand.X, y + 5.8 + p.LeftHand.Y, 2.8, 2.3),
                Ellipse(x - 4.6 + p.RightHand.X, y + 4.8 + p.RightHand.Y, 2.6, 2.1),
            ],
            Order: [1, 0],
            Sleeves: [(shoulder, wrist)],
            Neck: (x, y),
            Scarf: Ellipse(x + 0.2, 32.3 + p.Sink, 6.4, 2.2, 2.6)
        );
    }

    static Shape Arm((double X, double Y) from, double shoulder, (double X, double Y) to, double wrist) =>
        Tube((from.X, from.Y, shoulder), (to.X, to.Y, wrist));
}
