namespace Velmora.Engine.Art;

/// <summary>A piece of animation: pictures one after another.</summary>
public sealed record Clip(string Name, IReadOnlyList<ClipStep> Steps)
{
    public bool Loops { get; init; }

    /// <summary>The clip that follows by itself. Without one, and without a loop, the last picture stays.</summary>
    public string? Next { get; init; }

    /// <summary>Glides from each step's pose to the next one's instead of jumping.</summary>
    public bool IsSmooth { get; init; }

    public float Seconds { get; } = Steps.Sum(step => step.Seconds);
}

/// <summary>A picture of the clip's own subject, for how long, and how it is posed meanwhile.</summary>
/// <param name="Call">What the animator calls out when the step begins.</param>
public sealed record ClipStep(string Picture, float Seconds, Pose Pose, string? Call = null);
