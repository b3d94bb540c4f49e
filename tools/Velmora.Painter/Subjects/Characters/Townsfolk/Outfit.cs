namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>
/// The plain clothes that townspeople wear beneath the signs of their trade. Pieces that aren't set are left out.
/// </summary>
sealed record Outfit
{
    public Ramp? Shirt { get; init; }

    /// <summary>Whether the shirt reaches down over the hips.</summary>
    public bool IsLong { get; init; }

    /// <summary>Colour of hem and cuffs.</summary>
    public Ramp? Trim { get; init; }

    public Ramp? Pants { get; init; }
    public Ramp? Shoes { get; init; }

    public void PaintPants(Figure fig, Pose pose)
    {
        if (Pants is { } ramp)
            Clothes.PaintPants(fig, ramp, View.Front, pose, scarf: false);
    }

    public void PaintShoes(Figure fig, Pose pose)
    {
        if (Shoes is not { } ramp)
            return;
        var limbs = Limbs.Of(View.Front, pose);
        foreach (var i in limbs.Order)
            fig.Part(limbs.Feet[i], ramp, clip: Below(limbs.Soles[i].Y - 1.4));
        // no line between shoe and leg
        var top = limbs.Soles.Min(sole => sole.Y) - 1.4;
        fig.Erase(fig.Mask(dot => dot.Step == Line && dot.Y < top));
    }

    public void PaintShirt(Figure fig, Pose pose)
    {
        if (Shirt is not { } ramp)
            return;
        var limbs = Limbs.Of(View.Front, pose);
        var hem = 40 + pose.Sink + (IsLong ? 1.6 : 0);
        fig.Part(limbs.Torso, ramp, clip: Above(hem), patches: Trim is { } trim ? [(Below(hem - 1.6), trim)] : []);
        Clothes.PaintSleeves(fig, limbs, ramp, Trim);
    }
}
