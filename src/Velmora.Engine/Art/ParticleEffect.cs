using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>From one number to another: a range to choose from, or a change in the course of a life.</summary>
public readonly record struct Span(float From, float To)
{
    public float At(float share) => From + (To - From) * share;
}

/// <summary>Many small pictures that fly about: leaves, dust, sparks. Lengths in tiles, times in seconds, degrees.</summary>
public sealed record ParticleEffect(string Name, IReadOnlyList<string> Pictures)
{
    /// <summary>How many appear at once.</summary>
    public int Count { get; init; } = 1;

    /// <summary>After how long as many appear again; 0 when there is only one burst.</summary>
    public float Every { get; init; }

    /// <summary>Each shows all pictures in turn during its life, instead of one for good.</summary>
    public bool PlaysPictures { get; init; }

    public Span Life { get; init; } = new(0.5f, 0.5f);
    public float LongestLife => Math.Max(Life.From, Life.To);
    public Span Speed { get; init; }

    /// <summary>Where to: 0 is right, 90 up.</summary>
    public Span Angle { get; init; } = new(0, 360);

    /// <summary>What pulls them down, in tiles a second, each second. Below 0 they rise.</summary>
    public float Fall { get; init; }

    /// <summary>What slows them: after 1 / drag seconds about two thirds of their way lie behind them.</summary>
    public float Drag { get; init; }

    /// <summary>Degrees a second.</summary>
    public Span Turn { get; init; }

    public Span Scale { get; init; } = new(1, 1);
    public Span Alpha { get; init; } = new(1, 1);

    /// <summary>Width and height of the area in which they appear.</summary>
    public Span Area { get; init; }

    public bool Glows { get; init; }
}

/// <summary>An effect with its pictures at hand.</summary>
public sealed record DrawnParticles(ParticleEffect Effect, Picture[] Pictures);
