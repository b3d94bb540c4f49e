namespace Velmora.Painter.Subjects.Characters;

/// <summary>The colours of an animal. Those that aren't set follow from fur and muzzle.</summary>
sealed record Skin
{
    readonly Ramp? ear;

    public required Ramp Fur { get; init; }
    public required Ramp Muzzle { get; init; }

    /// <summary>The ears of heroes; townspeople's have their own colours.</summary>
    public Ramp Ear
    {
        get => ear ?? Fur;
        init => ear = value;
    }

    /// <summary>Lining of a cat's ears.</summary>
    public Ramp EarLining { get; init; } = Petal;

    public Ramp? Nose { get; init; }
    public Ramp? Mouth { get; init; }
    public Ramp? Belly { get; init; }
    public Ramp? Paw { get; init; }
    public Ramp? Hand { get; init; }
    public Ramp? Tail { get; init; }
    public Ramp? TailTip { get; init; }

    public Tone Iris { get; init; } = (Ink, Light);

    /// <summary>Iris of the large eyes in portraits.</summary>
    public Ramp? LargeIris { get; init; }

    /// <summary>Whether the eyes are narrow, because there is little room, as in round icons.</summary>
    public bool NarrowEyes { get; init; }

    public Ramp? Scarf { get; init; }

    /// <summary>Whether a pale line runs from the muzzle up over the skull.</summary>
    public bool Blaze { get; init; }

    /// <summary>Colour of the patch around one eye.</summary>
    public Ramp? Patch { get; init; }

    /// <summary>Colour of the mask around both eyes.</summary>
    public Ramp? Mask { get; init; }

    public Ramp? Brow { get; init; }
    public Ramp? Spots { get; init; }

    /// <summary>Colour of a second patch on a cat's forehead.</summary>
    public Ramp? SecondSpot { get; init; }

    /// <summary>Whether the fur has darker stripes.</summary>
    public bool Stripes { get; init; }
}
