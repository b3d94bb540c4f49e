namespace Velmora.Engine.Art;

/// <summary>A piece of animation: pictures one after another.</summary>
public sealed class Clip(string name, IReadOnlyList<ClipStep> steps)
{
    public string Name => name;
    public IReadOnlyList<ClipStep> Steps => steps;
    public bool Loops { get; init; }

    /// <summary>The clip that follows automatically. Without one, and without a loop, the last picture stays.</summary>
    public string? Next { get; init; }

    /// <summary>Glides from each step's pose to the next one's instead of jumping.</summary>
    public bool IsSmooth { get; init; }

    public float Seconds { get; } = steps.Sum(step => step.Seconds);
}

/// <summary>A step of a clip: a picture of the clip's own subject, its seconds, and its pose.</summary>
/// <param name="Call">The name that the animator reports when the step begins.</param>
public sealed record ClipStep(string Picture, float Seconds, Pose Pose, string? Call = null);
