namespace Velmora.Painter.Subjects.Characters;

/// <summary>What tells one animal from another: head and tail. The body between them is the same for all.</summary>
abstract class Animal
{
    /// <summary>The middle of a head is (0, 0).</summary>
    public abstract void PaintHead(Figure fig, View view, Skin skin, Face face, double ear);

    /// <summary>In the body's measure: (0, 47) is the ground between the feet.</summary>
    public abstract void PaintTail(Figure fig, View view, Skin skin, Pose pose);

    /// <summary>A head where a body in that pose has it. The figure stays moved there.</summary>
    public void PutHead(Figure fig, View view, Skin skin, Pose pose, Hats.Hat? hat)
    {
        fig.Dx -= pose.Lean;
        fig.Dy += 20 + pose.Sink + pose.Nod;
        PaintHead(fig, view, skin, pose.Face, pose.Ear);
        hat?.Invoke(fig, view, this, skin);
    }

    protected static void Spots(Figure fig, Skin skin, params Shape[] spots)
    {
        if (skin.Spots is not { } ramp)
            return;
        foreach (var spot in spots)
            fig.Tint(spot, ramp, only: [skin.Fur]);
    }

    /// <summary>Repaints what is there in the muzzle's colour, and keeps it light.</summary>
    protected static void PaintMuzzle(Figure fig, Skin skin, Shape muzzle) =>
        fig.Change(fig.Mask(muzzle) & fig.Surfaces, dot => (skin.Muzzle, dot.Step >= 2 ? 3 : 2));
}
