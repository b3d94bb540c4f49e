namespace Velmora.Painter.Subjects.Characters;

/// <summary>Paints plain clothes for heroes and townspeople: the wearer's own limbs, cut off and recoloured.</summary>
static class Clothes
{
    /// <param name="scarf">Whether to leave a place for the scarf.</param>
    public static void PaintPants(Figure fig, Ramp ramp, View view, Pose pose, bool scarf = true)
    {
        var limbs = Limbs.Of(view, pose);
        var waist = Below(38 + pose.Sink);
        const double calf = 43.4;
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
                var far = view == View.Side && i == 1;
                var foot = i == 0 ? pose.LeftFoot : pose.RightFoot;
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

    /// <param name="trim">Colour of the cuffs.</param>
    /// <param name="shorter">How many pixels above the wrists the sleeves end.</param>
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
