namespace Velmora.Painter.Subjects.Characters;

/// <summary>The side from which somebody is seen.</summary>
enum View
{
    Side,
    Front,
    Back,
}

/// <summary>The expression on somebody's face.</summary>
enum Face
{
    Open,
    Blink,
    Happy,
    Joy,
    Oh,
    Sad,
    Sly,
    Fierce,
    Hurt,
}

/// <summary>A few numbers that move the joints of a standing body. Distances are pixels, y downwards.</summary>
sealed record Pose
{
    /// <summary>How far the upper body sinks.</summary>
    public double Sink { get; init; }

    /// <summary>How far the body leans forward.</summary>
    public double Lean { get; init; }

    /// <summary>How far the head alone is lowered.</summary>
    public double Nod { get; init; }

    public (double X, double Y) LeftFoot { get; init; }
    public (double X, double Y) RightFoot { get; init; }
    public (double X, double Y) LeftHand { get; init; }
    public (double X, double Y) RightHand { get; init; }

    /// <summary>How far ears, tail and scarf fly: 0 hangs, 1 flies up.</summary>
    public double Ear { get; init; }

    /// <inheritdoc cref="Ear"/>
    public double Tail { get; init; }

    /// <inheritdoc cref="Ear"/>
    public double Scarf { get; init; }

    public Face Face { get; init; }

    /// <summary>Whether the hero sits on a mount or in a cart, seen from the side.</summary>
    public bool Seated { get; init; }

    /// <summary>Whether the hero lies on his belly, seen from the side.</summary>
    public bool Lying { get; init; }

    /// <summary>
    /// The angle by which body and clothes are turned, in degrees. So whatever fits a standing hero fits a lying one.
    /// The head isn't turned.
    /// </summary>
    public double Tilt => Lying ? -84 : 0;

    /// <summary>
    /// The point around which a body tilts: its chest. So a lying body comes to rest behind the head, its belly on the
    /// ground.
    /// </summary>
    public static readonly (double X, double Y) Chest = (5, 35.4);
}
