using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>A range of numbers: either to choose from, or to pass through in the course of a particle's life.</summary>
public readonly record struct Span(float From, float To)
{
    public float At(float share) => From + (To - From) * share;
}

/// <summary>
/// Many small pictures that fly about, such as leaves, dust or sparks. Lengths are in tiles, times in seconds, angles
/// in degrees.
/// </summary>
public sealed record ParticleEffect(string Name, IReadOnlyList<string> Pictures)
{
    /// <summary>How many particles appear at once.</summary>
    public int Count { get; init; } = 1;

    /// <summary>Seconds between two bursts; 0 for a single burst.</summary>
    public float Every { get; init; }

    /// <summary>Each particle shows all pictures in turn during its life, instead of one picture throughout.</summary>
    public bool PlaysPictures { get; init; }

    public Span Life { get; init; } = new(0.5f, 0.5f);
    public float LongestLife => Math.Max(Life.From, Life.To);
    public Span Speed { get; init; }

    /// <summary>The direction in which the particles fly: 0 is right, 90 is up.</summary>
    public Span Angle { get; init; } = new(0, 360);

    /// <summary>Gravity in tiles per second, per second. With a negative value the particles rise.</summary>
    public float Fall { get; init; }

    /// <summary>Air resistance: after 1 / drag seconds, a particle has covered about two thirds of its way.</summary>
    public float Drag { get; init; }

    /// <summary>Rotation in degrees per second.</summary>
    public Span Turn { get; init; }

    public Span Scale { get; init; } = new(1, 1);
    public Span Alpha { get; init; } = new(1, 1);

    /// <summary>Width and height of the area in which particles appear.</summary>
    public Span Area { get; init; }

    public bool Glows { get; init; }
}

/// <summary>A particle effect together with its pictures.</summary>
public sealed record DrawnParticles(ParticleEffect Effect, Picture[] Pictures);
