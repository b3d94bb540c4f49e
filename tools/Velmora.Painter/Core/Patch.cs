namespace Velmora.Painter.Core;

/// <summary>Repaints a region of a part in another ramp, and some steps lighter if wanted.</summary>
public readonly record struct Patch(Region Region, Ramp Ramp, int Lighter = 0)
{
    public static implicit operator Patch((Region Region, Ramp Ramp) patch) => new(patch.Region, patch.Ramp);

    public static implicit operator Patch((Region Region, Ramp Ramp, int Lighter) patch) =>
        new(patch.Region, patch.Ramp, patch.Lighter);
}
