namespace Velmora.Painter.Subjects.Characters;

/// <summary>The ramps of an animal. What isn't said follows from fur and muzzle.</summary>
sealed record Skin
{
    public required Ramp Fur { get; init; }
    public required Ramp Muzzle { get; init; }

    public Ramp Ear { get; init; } = Ramp.None;

    /// <summary>Lining of a cat's ears.</summary>
    public Ramp EarLining { get; init; } = Petal;

    public Ramp Nose { get; init; } = Ramp.None;
    public Ramp Mouth { get; init; } = Ramp.None;
    public Ramp Belly { get; init; } = Ramp.None;
    public Ramp Paw { get; init; } = Ramp.None;
    public Ramp Hand { get; init; } = Ramp.None;
    public Ramp Tail { get; init; } = Ramp.None;
    public Ramp TailTip { get; init; } = Ramp.None;

    public Tone Iris { get; init; } = (Ink, 3);

    /// <summary>Iris of the large eyes in portraits.</summary>
    public Ramp LargeIris { get; init; } = Ramp.None;

    /// <summary>Where little room is left, as in round icons.</summary>
    public bool NarrowEyes { get; init; }

    public Ramp? Scarf { get; init; }

    /// <summary>A pale line from the muzzle up over the skull.</summary>
    public bool Blaze { get; init; }

    /// <summary>Around one eye.</summary>
    public Ramp? Patch { get; init; }

    /// <summary>Around both eyes.</summary>
    public Ramp? Mask { get; init; }

    public Ramp? Brow { get; init; }
    public Ramp? Spots { get; init; }

    /// <summary>Of a cat's second ear.</summary>
    public Ramp? SecondSpot { get; init; }

    /// <summary>Darker stripes in the fur.</summary>
    public bool Stripes { get; init; }
}

static class Ramps
{
    /// <summary>This ramp, or the other one if none was said.</summary>
    public static Ramp Or(this Ramp ramp, Ramp other) => ramp == Ramp.None ? other : ramp;
}
