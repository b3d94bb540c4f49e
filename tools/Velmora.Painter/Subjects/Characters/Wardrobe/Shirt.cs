namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>
/// Paints a shirt on a hero. It is drawn in the upright pose: while the hero breathes out, the game lowers the whole
/// layer.
/// </summary>
sealed class Shirt : Garment
{
    public Shirt(View view, Pose pose)
        : base(view, StandingTall(pose)) => Dy = pose.Sink;

    /// <summary>Changes a pose so that the body stays up and the feet rise instead.</summary>
    static Pose StandingTall(Pose pose) =>
        pose with
        {
            Sink = 0,
            LeftFoot = (pose.LeftFoot.X, pose.LeftFoot.Y - pose.Sink),
            RightFoot = (pose.RightFoot.X, pose.RightFoot.Y - pose.Sink),
        };

    /// <summary>The x of the neck; 0 except from the side.</summary>
    public double Neck => Limbs.Neck.X;

    public void Torso(Ramp ramp, double hem = 40, Ramp? trim = null) =>
        Part(Limbs.Torso, ramp, clip: Above(hem), patches: trim is { } edge ? [(Below(hem - 1.6), edge)] : []);

    /// <summary>
    /// Paints sleeves and leaves a place for the scarf, where the shirt would otherwise show around it.
    /// </summary>
    /// <inheritdoc cref="Clothes.PaintSleeves"/>
    public void Sleeves(Ramp ramp, Ramp? trim = null, double shorter = 0, bool glossy = false)
    {
        Clothes.PaintSleeves(this, Limbs, ramp, trim, shorter, glossy);
        this.Erase(Mask(Limbs.Scarf) | Mask(Box(Neck - 8, 20, Neck + 8, 32)));
    }

    /// <summary>Paints a collar over the scarf.</summary>
    public void Collar(Ramp ramp, double high = 2.7, double wider = 0, Ramp? edge = null, bool glossy = false)
    {
        var (x, wide) = View == View.Side ? (Neck + 0.2, 6.8) : (0, 8.2);
        Part(
            Ellipse(x, 32.8, wide + wider, high, 2.6),
            ramp,
            contact: 1,
            patches: edge is { } trim ? [(Above(32.6), trim)] : [],
            glossy: glossy
        );
    }

    /// <summary>Stamps a map of pixels on the middle of the chest.</summary>
    public void Chest(double y, string[] drawn, Inks? inks = null)
    {
        if (View == View.Front)
            this.Stamp(-(drawn[0].Length / 2), y, drawn, inks);
    }

    /// <summary>Adds a round piece to each shoulder.</summary>
    public void Shoulders(Ramp ramp, double wide = 2.9, double high = 2, double apart = 8, bool glossy = false)
    {
        foreach (var x in View == View.Side ? [Neck + 1.2] : new[] { -apart, apart })
            Part(Ellipse(x, 34.4, wide, high), ramp, glossy: glossy);
    }
}
