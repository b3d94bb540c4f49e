namespace Velmora.Painter.Subjects.Characters;

/// <summary>The parts by which animals differ: head and tail. All share the same body.</summary>
abstract class Animal
{
    /// <summary>Paints the head, whose middle is (0, 0).</summary>
    public abstract void PaintHead(Figure fig, View view, Skin skin, Face face, double ear);

    /// <summary>Paints the tail in the body's coordinates, in which (0, 47) is the ground between the feet.</summary>
    public abstract void PaintTail(Figure fig, View view, Skin skin, Pose pose);

    /// <summary>Paints the head in the place that it has in a pose. The figure's origin stays moved there.</summary>
    public void PutHead(Figure fig, View view, Skin skin, Pose pose, Hats.Hat? hat)
    {
        fig.Dx -= pose.Lying ? 8 : pose.Lean;
        fig.Dy += (pose.Lying ? 36 : 20) + pose.Sink + pose.Nod;
        PaintHead(fig, view, skin, pose.Face, pose.Ear);
        hat?.Invoke(fig, view, this, skin);
    }

    protected static void PaintSpots(Figure fig, Skin skin, params Shape[] spots)
    {
        if (skin.Spots is not { } ramp)
            return;
        foreach (var spot in spots)
            fig.Tint(spot, ramp, only: [skin.Fur]);
    }

    /// <summary>Recolours a part of the face in the muzzle's colour, and keeps it light.</summary>
    protected static void PaintMuzzle(Figure fig, Skin skin, Shape muzzle) =>
        fig.Change(fig.Mask(muzzle) & fig.Surfaces, dot => (skin.Muzzle, dot.Step >= Base ? Light : Base));
}
