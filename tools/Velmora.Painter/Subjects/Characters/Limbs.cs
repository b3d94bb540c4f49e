namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// The shapes of a body in its pose. Clothes use the same shapes, cut off at waist, hem, wrist and ankle, so they
/// follow every pose. (0, 47) is the ground between the feet.
/// </summary>
/// <param name="Soles">The middles of both feet.</param>
/// <param name="Order">The order in which the legs are drawn: the far or lifted leg first.</param>
/// <param name="Sleeves">Shoulder and wrist of the arms that get a sleeve.</param>
sealed record Limbs(
    (double X, double Y)[] Soles,
    Shape[] Feet,
    Shape[] Legs,
    Shape Torso,
    Shape[] Arms,
    Shape[] Hands,
    int[] Order,
    ((double X, double Y) Shoulder, (double X, double Y) Wrist)[] Sleeves,
    (double X, double Y) Neck,
    Shape Scarf
)
{
    /// <summary>The x of the feet of somebody who stands and is seen from the side.</summary>
    public const double NearFoot = -1.9;

    /// <inheritdoc cref="NearFoot"/>
    public const double FarFoot = 4.2;

    public static Limbs Of(View view, Pose pose) =>
        view != View.Side ? FrontOrBack(pose)
        : pose.Seated ? Seated(pose)
        : pose.Lying ? Lying(pose)
        : Side(pose);

    static Limbs FrontOrBack(Pose pose)
    {
        var sink = pose.Sink;
        var leftShoulder = (-6.0, 34.6 + sink);
        var rightShoulder = (6.0, 34.6 + sink);
        var leftWrist = (-8.9 + pose.LeftHand.X, 38.8 + sink + pose.LeftHand.Y);
        var rightWrist = (8.9 + pose.RightHand.X, 38.8 + sink + pose.RightHand.Y);
        (double X, double Y)[] soles =
        [
            (-4.5 + pose.LeftFoot.X, 44.4 + pose.LeftFoot.Y),
            (4.5 + pose.RightFoot.X, 44.4 + pose.RightFoot.Y),
        ];
        return new(
            soles,
            Feet: [.. soles.Select(sole => Ellipse(sole.X, sole.Y, 3.6, 2.7, 2.4))],
            Legs:
            [
                Tube((-3.4, 40.5 + sink, 2.7), (-4.2 + pose.LeftFoot.X, 43.4 + pose.LeftFoot.Y, 2.6)),
                Tube((3.4, 40.5 + sink, 2.7), (4.2 + pose.RightFoot.X, 43.4 + pose.RightFoot.Y, 2.6)),
            ],
            Torso: Union(Ellipse(0, 36.6 + sink, 6.5, 6, 2.4), Ellipse(0, 38.4 + sink, 7, 4.2, 2.3)),
            Arms: [Arm(leftShoulder, 2, leftWrist, 2.3), Arm(rightShoulder, 2, rightWrist, 2.3)],
            Hands:
            [
                Ellipse(-9.1 + pose.LeftHand.X, 39.4 + sink + pose.LeftHand.Y, 2.7, 2.2),
                Ellipse(9.1 + pose.RightHand.X, 39.4 + sink + pose.RightHand.Y, 2.7, 2.2),
            ],
            Order: pose.LeftFoot.Y <= pose.RightFoot.Y ? [0, 1] : [1, 0],
            Sleeves: [(leftShoulder, leftWrist), (rightShoulder, rightWrist)],
            Neck: (0, 0),
            Scarf: Ellipse(0, 32.3 + sink, 7.7, 2.2, 2.6)
        );
    }

    static Limbs Side(Pose pose)
    {
        var hip = (X: 1.4, Y: 40.4 + pose.Sink);
        var (near, far) = (
            (X: NearFoot + pose.LeftFoot.X, Y: 44.4 + pose.LeftFoot.Y),
            (X: FarFoot + pose.RightFoot.X, Y: 44 + pose.RightFoot.Y)
        );
        return FromSide(
            pose,
            hip,
            soles: [near, far],
            feet: [Ellipse(near.X, near.Y, 4.2, 2.7, 2.4), Ellipse(far.X, far.Y, 3.6, 2.5, 2.4)],
            legs:
            [
                Tube((hip.X - 0.2, hip.Y, 3.2), (-0.9 + pose.LeftFoot.X, 43.2 + pose.LeftFoot.Y, 2.7)),
                Tube((hip.X + 1, hip.Y, 3), (3.6 + pose.RightFoot.X, 43 + pose.RightFoot.Y, 2.6)),
            ]
        );
    }

    static Limbs Seated(Pose pose)
    {
        var near = (X: -6.4 + pose.LeftFoot.X, Y: 44.6 + pose.LeftFoot.Y);
        return FromSide(
            pose,
            hip: (2.6, 40.4 + pose.Sink),
            soles: [near, (-7.6, 43)],
            feet: [Ellipse(near.X, near.Y, 3.3, 2.6, 2.3), Ellipse(-7.6, 43, 3, 2.4)],
            legs:
            [
                Tube((2, 40.4, 3.2), (-3, 40.2, 2.9), (-4.8 + pose.LeftFoot.X, 43.4 + pose.LeftFoot.Y, 2.5)),
                Tube((1, 40, 2.6), (-5, 40, 2.4), (-6.4, 42, 2.2)),
            ]
        );
    }

    /// <summary>The limbs of somebody who lies on his belly, as they would be if he stood.</summary>
    static Limbs Lying(Pose pose)
    {
        var (near, far) = ((X: -2.8, Y: 46.2), (X: -1, Y: 47));
        var limbs = FromSide(
            pose,
            hip: (0.8, 40.4),
            soles: [near, far],
            feet: [Ellipse(near.X, near.Y, 2.4, 3.8, 2.4), Ellipse(far.X, far.Y, 2.2, 3.4, 2.4)],
            legs: [Tube((0.4, 41.6, 4), (-1.6, 44.6, 2.8)), Tube((1, 41.4, 3.4), (0, 45, 2.6))]
        );
        return limbs with { Torso = Tube((limbs.Neck.X, limbs.Neck.Y, 5.2), (2, 40.2, 7.4)) };
    }

    static Limbs FromSide(Pose pose, (double X, double Y) hip, (double X, double Y)[] soles, Shape[] feet, Shape[] legs)
    {
        var (x, y) = (0.4 - pose.Lean, 34.6 + pose.Sink);
        var shoulder = (x + 1, y + 0.6);
        var wrist = (x - 0.2 + pose.LeftHand.X, y + 5 + pose.LeftHand.Y);
        var farWrist = (x - 4.2 + pose.RightHand.X, y + 4 + pose.RightHand.Y);
        return new(
            soles,
            feet,
            legs,
            Torso: Tube((x, y, 4.7), (hip.X, hip.Y - 1.6, 5.4)),
            Arms: [Arm(shoulder, 2.2, wrist, 2.3), Arm((x - 2, y + 0.6), 2, farWrist, 2.1)],
            Hands:
            [
                Ellipse(x - 0.4 + pose.LeftHand.X, y + 5.8 + pose.LeftHand.Y, 2.8, 2.3),
                Ellipse(x - 4.6 + pose.RightHand.X, y + 4.8 + pose.RightHand.Y, 2.6, 2.1),
            ],
            Order: [1, 0],
            Sleeves: [(shoulder, wrist)],
            Neck: (x, y),
            Scarf: Ellipse(x + 0.2, 32.3 + pose.Sink, 6.4, 2.2, 2.6)
        );
    }

    static Shape Arm((double X, double Y) from, double shoulder, (double X, double Y) to, double wrist) =>
        Tube((from.X, from.Y, shoulder), (to.X, to.Y, wrist));
}
