namespace Velmora.Painter.Subjects.Characters;

/// <summary>Clothes fit every animal. What isn't said is plain.</summary>
sealed record Outfit
{
    public Ramp? Shirt { get; init; }

    /// <summary>Reaches down over the hips.</summary>
    public bool Long { get; init; }

    /// <summary>Of hem and cuffs.</summary>
    public Ramp? Trim { get; init; }

    /// <summary>Covers the scarf.</summary>
    public Ramp? Collar { get; init; }

    /// <summary>Bibs, stripes and buttons: figure, view, how far the body sinks, x of the neck.</summary>
    public Action<Figure, View, double, double>? Front { get; init; }

    public Ramp? Pants { get; init; }
    public Ramp? Shoes { get; init; }
    public Ramp? Cuff { get; init; }
}

/// <summary>Each piece is a layer of its own, and leaves scarf and paws free.</summary>
static class Clothes
{
    public static void PaintPants(Figure fig, Ramp ramp, View view, Pose pose, bool scarf = true)
    {
        var limbs = Limbs.Of(view, pose);
        var (waist, calf) = (Below(38 + pose.Sink), 43.4);
        if (pose.Seated)
        {
            fig.Part(limbs.Legs[1], ramp, clip: Above(42), light: -0.2);
            fig.Part(limbs.Torso, ramp, clip: waist, seam: Seam.None);
            fig.Part(limbs.Legs[0], ramp, clip: Above(calf), seam: Seam.Shade);
        }
        else
        {
            foreach (var i in limbs.Order)
            {
                var (far, foot) = (view == View.Side && i == 1, i == 0 ? pose.LeftFoot : pose.RightFoot);
                fig.Part(
                    limbs.Legs[i],
                    ramp,
                    clip: Above(calf + foot.Y * 0.6 + 0.5),
                    seam: far ? Seam.Shade : Seam.Line,
                    light: far ? -0.25 : 0
                );
            }
            fig.Part(limbs.Torso, ramp, clip: waist, seam: Seam.None);
        }
        var arms = fig.Mask(view == View.Side ? limbs.Arms[0] : Union(limbs.Arms));
        fig.Erase(arms | arms.Beside());
        if (scarf)
            fig.Erase(fig.Mask(limbs.Scarf));
    }

    /// <param name="cuff">A turned-down edge.</param>
    public static void PaintShoes(Figure fig, Ramp ramp, View view, Pose pose, Ramp? cuff = null)
    {
        var limbs = Limbs.Of(view, pose);
        foreach (var i in limbs.Order)
        {
            var ankle = 43 + (i == 0 ? pose.LeftFoot : pose.RightFoot).Y;
            fig.Part(
                limbs.Feet[i],
                ramp,
                clip: Below(ankle - (pose.Seated ? 9 : 0)),
                light: view == View.Side && i == 1 ? -0.25 : 0,
                patches: cuff is { } edge ? [(Above(ankle), edge)] : []
            );
        }
        if (pose.Seated)
            return;
        // no line between shoe and leg
        var top = 43 + Min(pose.LeftFoot.Y, pose.RightFoot.Y);
        fig.Erase(fig.Mask(dot => dot.Step == 0 && dot.Y < top));
    }

    public static void PaintShirt(Figure fig, Outfit outfit, View view, Pose pose, bool scarf = true)
    {
        var (limbs, sink) = (Limbs.Of(view, pose), pose.Sink);
        var ramp = outfit.Shirt ?? throw new ArgumentException("The outfit has no shirt.");
        var hem = 40 + sink + (outfit.Long ? 1.6 : 0);
        fig.Part(limbs.Torso, ramp, clip: Above(hem), patches: Trimmed(Below(hem - 1.6)));
        outfit.Front?.Invoke(fig, view, sink, limbs.Neck.X);
        PaintSleeves(fig, limbs, ramp, outfit.Trim);
        if (outfit.Collar is not { } collar)
        {
            if (scarf) // and what would show above it
                fig.Erase(fig.Mask(limbs.Scarf) | fig.Mask(Above(32 + sink)));
        }
        else if (view == View.Side)
            fig.Part(Ellipse(limbs.Neck.X + 0.2, 32.8 + sink, 6.8, 2.7, 2.6), collar, contact: 1);
        else
            fig.Part(Ellipse(0, 32.8 + sink, 8.2, 2.8, 2.6), collar, contact: 1);

        Patch[] Trimmed(Region edge) => outfit.Trim is { } trim ? [(edge, trim)] : [];
    }

    /// <param name="trim">Of the cuffs.</param>
    /// <param name="shorter">So far above the wrists they end.</param>
    public static void PaintSleeves(
        Figure fig,
        Limbs limbs,
        Ramp ramp,
        Ramp? trim = null,
        double shorter = 0,
        bool glossy = false
    )
    {
        foreach (var (arm, (shoulder, wrist)) in limbs.Arms.Zip(limbs.Sleeves))
        {
            var length = Hypot(wrist.X - shoulder.X, wrist.Y - shoulder.Y) + 1e-6;
            var (ux, uy) = ((wrist.X - shoulder.X) / length, (wrist.Y - shoulder.Y) / length);
            Shape Beyond(double distance) => Where((x, y) => (x - wrist.X) * ux + (y - wrist.Y) * uy >= distance);

            var sleeve = ~fig.Mask(Beyond(-0.2 - shorter));
            Patch[] cuff = trim is { } edge ? [(Beyond(-1.5 - shorter), edge)] : [];
            fig.Part(arm, ramp, clip: sleeve, patches: cuff, light: 0.1, glossy: glossy);
            fig.Erase(fig.Mask(arm) & ~sleeve);
        }
    }
}
