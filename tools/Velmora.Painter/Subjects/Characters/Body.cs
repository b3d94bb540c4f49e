namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// Paints legs, torso, arms and scarf of heroes and townspeople, and the tail when it is behind them.
/// </summary>
static class Body
{
    public static void Paint(Figure fig, Animal animal, View view, Skin skin, Pose pose)
    {
        // Seen from behind, the tail hangs over all clothes, so it belongs to the head's layer.
        if (view != View.Back)
            animal.PaintTail(fig, view, skin, pose);
        if (view == View.Side)
            PaintSide(fig, skin, pose, Limbs.Of(view, pose));
        else
            PaintFrontOrBack(fig, view, skin, pose, Limbs.Of(view, pose));
    }

    static void PaintFrontOrBack(Figure fig, View view, Skin skin, Pose pose, Limbs limbs)
    {
        var fur = skin.Fur;
        var paw = skin.Paw ?? skin.Muzzle;
        var sink = pose.Sink;
        // legs, then the torso with its belly, then the arms
        foreach (var i in limbs.Order)
        {
            fig.Part(limbs.Legs[i], fur, seam: Seam.Shade);
            fig.Part(limbs.Feet[i], paw, seam: Seam.Shade, light: 0.2);
        }
        Patch belly = (Ellipse(0, 37.6 + sink, 4.1, 4, 2.3), skin.Belly ?? skin.Muzzle);
        fig.Part(
            limbs.Torso,
            fur,
            seam: paw == fur ? Seam.Shade : Seam.None,
            patches: view == View.Front ? [belly] : [],
            light: 0.1,
            contact: 1
        );
        if (skin.Spots is { } spots)
            fig.Tint(Ellipse(5, 40 + sink, 2.4), spots, only: [fur]);
        foreach (var (arm, hand) in limbs.Arms.Zip(limbs.Hands))
            fig.Part(arm, fur, patches: [(hand, skin.Hand ?? paw)], light: 0.1);
        if (skin.Scarf is not { } scarf)
            return;

        var end = PaintScarf(fig, view, pose, limbs, scarf);
        if (fig.IsLarge() && view == View.Front)
            PaintLargeDetails(fig, pose, paw, scarf, end);
    }

    /// <summary>Paints the scarf, and returns the shape of its end, which flies.</summary>
    static Shape PaintScarf(Figure fig, View view, Pose pose, Limbs limbs, Ramp scarf)
    {
        var sink = pose.Sink;
        var wave = pose.Scarf;
        fig.Part(limbs.Scarf, scarf, contact: 1);
        var end =
            view == View.Front
                ? Polygon(
                    [
                        (2.2, 33 + sink),
                        (5.4, 32.8 + sink),
                        (6.4 + wave, 37.6 + sink - wave),
                        (3.2 + wave, 38 + sink - wave),
                    ],
                    1.6
                )
                : Polygon([(-6, 33 + sink), (-2.6, 33 + sink), (-3.2, 38 + sink), (-6.8, 37.6 + sink)], 1.6);
        fig.Part(end, scarf, contact: 1);
        return end;
    }

    /// <summary>Paints details that only large pictures show: toes, fingers, folds and the scarf's fringe.</summary>
    static void PaintLargeDetails(Figure fig, Pose pose, Ramp paw, Ramp scarf, Shape scarfEnd)
    {
        var sink = pose.Sink;
        var wave = pose.Scarf;
        foreach (
            var (side, foot, hand) in new[] { (-1, pose.LeftFoot, pose.LeftHand), (1, pose.RightFoot, pose.RightHand) }
        )
        {
            foreach (var toe in new[] { -1.2, 1.2 })
            {
                var (x, y) = (side * 4.5 + foot.X + toe, 45.2 + foot.Y);
                fig.Fill(Tube((x, y, 0.26), (x + toe * 0.1, y + 1.4, 0.26)), paw, Shade);
            }
            foreach (var finger in new[] { -0.9, 0.9 })
            {
                var (x, y) = (side * 9.2 + hand.X + finger, 40.2 + sink + hand.Y);
                fig.Fill(Tube((x, y, 0.24), (x, y + 1, 0.24)), paw, Shade);
            }
        }
        foreach (var x in new[] { -5.2, -2.4 })
            fig.Fill(Tube((x, 31.4 + sink, 0.24), (x + 0.7, 33.4 + sink, 0.24)), scarf, Shade);
        var stripe = Polygon([(0, 35.4 + sink), (9, 35.2 + sink), (9, 36 + sink), (0, 36.2 + sink)]);
        fig.Fill(stripe, Cream, Light, only: fig.Mask(scarfEnd) & fig.Surfaces);
        foreach (var x in new[] { 4.2 + wave * 0.8, 5.4 + wave * 0.8 })
            fig.Fill(Tube((x, 37 + sink - wave, 0.24), (x + 0.1, 38 + sink - wave, 0.24)), scarf, Line);
    }

    static void PaintSide(Figure fig, Skin skin, Pose pose, Limbs limbs)
    {
        var fur = skin.Fur;
        var paw = skin.Paw ?? skin.Muzzle;
        var sink = pose.Sink;
        var x = limbs.Neck.X;
        // the far arm is hidden unless it moves
        if (pose.RightHand != (0, 0))
            fig.Part(limbs.Arms[1], fur, light: -0.3, patches: [(limbs.Hands[1], paw)]);
        fig.Part(limbs.Legs[1], fur, seam: Seam.Shade, light: -0.3);
        fig.Part(limbs.Feet[1], paw, seam: Seam.Shade, light: -0.2);
        if (!pose.Seated)
            PaintNearLeg();
        fig.Part(
            limbs.Torso,
            fur,
            seam: pose.Seated ? Seam.Shade : Seam.None,
            patches: [(Ellipse(x - 5, 37.2 + sink, 2.2, 3.6), skin.Belly ?? skin.Muzzle)],
            light: 0.1,
            contact: 1
        );
        if (pose.Seated) // the thigh lies before the belly
            PaintNearLeg();
        if (skin.Spots is { } spots)
            fig.Tint(Ellipse(4.4, 39.4 + sink, 2.2), spots, only: [fur]);
        fig.Part(limbs.Arms[0], fur, patches: [(limbs.Hands[0], paw)], light: 0.1);
        if (skin.Scarf is { } scarf)
        {
            fig.Part(limbs.Scarf, scarf, contact: 1);
            var wind = pose.Ear; // scarf and ears fly together
            var end = Tube(
                (x + 5.4, 32.8 + sink, 1.6),
                (x + 8.6, 33.6 + sink - wind * 1.2, 2.1),
                (x + 11.2, 34.8 + sink - wind * 2.4, 1.8)
            );
            if (!pose.Lying)
                fig.Part(end, scarf, contact: 1);
        }

        void PaintNearLeg()
        {
            fig.Part(limbs.Legs[0], fur, seam: Seam.Shade);
            fig.Part(limbs.Feet[0], paw, light: 0.2);
        }
    }
}
