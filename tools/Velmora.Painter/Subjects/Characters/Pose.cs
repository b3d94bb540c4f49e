namespace Velmora.Painter.Subjects.Characters;

enum View
{
    Side,
    Front,
    Back,
}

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
}
