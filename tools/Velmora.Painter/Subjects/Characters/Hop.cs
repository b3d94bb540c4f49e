namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// The poses of a hero's step: crouch, rise, top, land. Steps 0 to 3 lead with one foot, 4 to 7 with the other. The
/// height of the leap is set in the hero's clips.
/// </summary>
static class Hop
{
    public const int Steps = 8;

    /// <summary>The feet's places, measured from the body's middle, in each quarter of the step.</summary>
    static readonly ((double X, double Up) Lead, (double X, double Up) Trail)[] feetFromSide =
    [
        ((-3, 1), (3, 0)),
        ((-6, 1.4), (4.4, -0.6)),
        ((-6, -0.4), (5, 1.4)),
        ((-4.6, 0), (3.4, 0.8)),
    ];

    /// <summary>How far each foot is lowered in each quarter of the step.</summary>
    static readonly (double Lead, double Trail)[] feetFromFront = [(-1, 0), (1, -2), (0.6, -1.6), (0, -1.2)];

    public static Pose Of(View view, int step)
    {
        var phase = step % 4;
        var other = step >= 4;
        var pose = phase switch
        {
            0 => new Pose { Sink = 1, Ear = -0.2 },
            1 => new Pose
            {
                Ear = 0.3,
                Tail = 0.4,
                Scarf = 0.5,
            },
            2 => new Pose
            {
                Ear = view == View.Side ? 1.2 : 1,
                Tail = 1,
                Scarf = 1,
            },
            _ => new Pose
            {
                Sink = 1,
                Ear = 0.5,
                Tail = -0.4,
            },
        };
        if (view == View.Side)
        {
            var (lead, trail) = feetFromSide[phase];
            var (left, right) = other ? (trail, lead) : (lead, trail);
            return pose with
            {
                LeftFoot = (left.X - Limbs.NearFoot, -left.Up),
                RightFoot = (right.X - Limbs.FarFoot, -right.Up),
            };
        }
        var (first, second) = feetFromFront[phase];
        var (apart, up) = phase switch
        {
            1 => (1.0, 1.0),
            2 => (1.6, 2.0),
            _ => (0, 0),
        };
        return pose with
        {
            LeftFoot = (0, other ? second : first),
            RightFoot = (0, other ? first : second),
            LeftHand = (-apart, -up),
            RightHand = (apart, -up),
        };
    }
}
