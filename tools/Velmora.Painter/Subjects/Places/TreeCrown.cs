namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The crown of a tree or bush, painted of overlapping round tufts from back to front. Each tuft has one step of colour
/// that follows from the whole crown's light, a light upper and a dark lower edge.
/// </summary>
sealed record TreeCrown(TreeCrown.Tuft[] Tufts)
{
    /// <param name="X">The middle, in pixels from the foot of the trunk. Y counts downwards, so it is negative.</param>
    /// <param name="Step">From Shade (1) to Shine (4).</param>
    public readonly record struct Tuft(double X, double Y, double Radius, int Step);

    public void Paint(Figure fig, Ramp ramp)
    {
        fig.Part(
            Union([.. Tufts.Select(tuft => Ellipse(tuft.X, tuft.Y, tuft.Radius, tuft.Radius * 0.8))]),
            ramp,
            contact: 2
        );
        foreach (var tuft in Tufts)
        {
            double U(double x) => (x - tuft.X) / tuft.Radius;
            double V(double y) => (y - tuft.Y) / (tuft.Radius * 0.8);
            fig.Shade(
                fig.Mask((x, y) => U(x) * U(x) + V(y) * V(y) < 1),
                (x, y) =>
                    (V(y) + 0.35 * U(x)) switch
                    {
                        > 0.45 => Max(Shade, tuft.Step - 1),
                        < -0.55 => Min(Shine, tuft.Step + 1),
                        _ => tuft.Step,
                    }
            );
        }
    }

    /// <summary>The crown of a tree in green leaves.</summary>
    // csharpier-ignore
    public static readonly TreeCrown Leafy = new(
    [
        new(-12, -50.5, 8, 1), new(19, -43.5, 3.5, 1), new(-9, -51.5, 10, 3), new(-8, -26.5, 3, 1),
        new(20, -50.5, 7, 1), new(-5, -41.5, 8.5, 3), new(-21, -35.5, 5.5, 2), new(0, -45.5, 3, 2),
        new(14, -32.5, 10, 1), new(-13, -38.5, 9.5, 3), new(12, -42.5, 9.5, 3), new(-20, -36.5, 6, 2),
        new(-16, -60.5, 3.5, 4), new(11, -42.5, 10, 3), new(-3, -31.5, 10, 2), new(14, -36.5, 8, 2),
        new(-15, -31.5, 4.5, 2), new(-3, -59.5, 4, 3), new(-3, -40.5, 2.5, 2), new(12, -65.5, 3.5, 2),
        new(-9, -66.5, 6.5, 3), new(5, -59.5, 10, 3), new(-17, -27.5, 3.5, 1), new(8, -65.5, 7, 2),
        new(0, -44.5, 3, 2), new(2, -59.5, 7, 3), new(15, -58.5, 5, 2), new(10, -52.5, 6, 2), new(11, -48.5, 3, 1),
        new(-8, -61.5, 5, 4), new(5, -44.5, 5.5, 2), new(-18, -31.5, 4, 2), new(-1, -36.5, 4, 2),
        new(3, -48.5, 4, 3), new(1, -38.5, 5.5, 2), new(20, -51.5, 7, 2), new(3, -53.5, 5, 3), new(-9, -32.5, 5, 3),
        new(3, -28.5, 7.5, 1), new(-16, -45.5, 5.5, 3), new(-16, -30.5, 5, 2), new(-1, -64.5, 4.5, 3),
        new(19, -30.5, 3.5, 1), new(20, -37.5, 7, 2), new(-9, -35.5, 2.5, 3), new(2, -64.5, 5, 3),
        new(-5, -26.5, 3, 1), new(-18, -44.5, 5, 3), new(-15, -58.5, 4.5, 3), new(0, -55.5, 2.5, 3),
        new(-11, -57.5, 3, 3), new(0, -67.5, 2.5, 3), new(21, -34.5, 4, 1), new(-18, -55.5, 4, 3),
        new(2, -37.5, 3, 2), new(-10, -66.5, 6, 3), new(-10, -48.5, 3, 3), new(-19, -57.5, 3.5, 3),
        new(7, -55.5, 4, 3), new(-6, -25.5, 3, 1),
    ]);

    /// <summary>Leaves that hang over the upper end of a trunk.</summary>
    public static readonly TreeCrown Fringe = new([
        new(-8, -23, 5, 1),
        new(10, -23, 5.5, 1),
        new(5, -20, 5, 2),
        new(-3, -19, 5, 2),
        new(1, -24, 6, 2),
    ]);

    /// <summary>The crown of a tree in blossom.</summary>
    // csharpier-ignore
    public static readonly TreeCrown Blossoming = new(
    [
        new(-10.5, -64.5, 6.5, 3), new(-15.5, -25.5, 3.5, 1), new(-12.5, -31.5, 10, 1), new(-14.5, -43.5, 9, 3),
        new(-15.5, -35.5, 9, 2), new(12.5, -49.5, 10, 1), new(4.5, -63.5, 10, 3), new(-16.5, -31.5, 3.5, 3),
        new(-13.5, -52.5, 5, 3), new(8.5, -66.5, 6, 2), new(0.5, -55.5, 4.5, 3), new(-12.5, -34.5, 6, 1),
        new(15.5, -59.5, 6.5, 2), new(-7.5, -55.5, 8.5, 3), new(2.5, -67.5, 4.5, 3), new(-16.5, -34.5, 5.5, 2),
        new(12.5, -45.5, 10, 3), new(-4.5, -48.5, 8.5, 2), new(4.5, -44.5, 6, 3), new(-17.5, -57.5, 3, 3),
        new(-10.5, -48.5, 4.5, 3), new(-23.5, -36.5, 5.5, 3), new(-10.5, -42.5, 4.5, 2), new(16.5, -29.5, 4.5, 1),
        new(-9.5, -37.5, 5, 3), new(-15.5, -48.5, 2.5, 4), new(20.5, -52.5, 6, 2), new(-7.5, -41.5, 2, 3),
        new(3.5, -64.5, 2.5, 3), new(22.5, -44.5, 6.5, 2), new(5.5, -50.5, 2.5, 2), new(-5.5, -45.5, 4.5, 2),
        new(2.5, -43.5, 6, 3), new(-24.5, -39.5, 4, 3), new(-5.5, -42.5, 3.5, 2), new(12.5, -28.5, 7.5, 1),
        new(19.5, -37.5, 8.5, 2), new(9.5, -38.5, 5.5, 2), new(0.5, -36.5, 6.5, 2), new(6.5, -58.5, 3.5, 3),
        new(-16.5, -31.5, 2, 1), new(-15.5, -60.5, 4.5, 3), new(6.5, -61.5, 2.5, 3), new(-3.5, -31.5, 5, 2),
        new(3.5, -29.5, 8.5, 2), new(-21.5, -36.5, 3.5, 3), new(-4.5, -27.5, 3, 1), new(11.5, -51.5, 4.5, 2),
        new(24.5, -36.5, 2.5, 1), new(21.5, -47.5, 2.5, 3), new(18.5, -33.5, 4, 1), new(-15.5, -59.5, 4.5, 3),
        new(16.5, -31.5, 3, 1), new(11.5, -49.5, 2.5, 3), new(-13.5, -58.5, 3, 3), new(8.5, -27.5, 5, 1),
        new(2.5, -25.5, 5, 1), new(-12.5, -40.5, 2.5, 3), new(-18.5, -30.5, 3, 1),
    ]);

    /// <summary>A berry bush, which is all crown.</summary>
    // csharpier-ignore
    public static readonly TreeCrown Bushy = new(
    [
        new(8.5, -22.5, 6, 2), new(-7.5, -23.5, 6, 3), new(0.5, -24.5, 4.5, 2), new(-7.5, -15.5, 10, 2),
        new(-9.5, -7.5, 5, 2), new(5.5, -17.5, 4, 3), new(-11.5, -4.5, 4.5, 1), new(-4.5, -17.5, 4.5, 2),
        new(-0.5, -23.5, 5.5, 3), new(11.5, -7.5, 5.5, 1), new(-3.5, -16.5, 2, 2), new(-13.5, -7.5, 2, 3),
        new(5.5, -15.5, 5.5, 3), new(4.5, -12.5, 3.5, 2), new(12.5, -5.5, 2, 1), new(-9.5, -16.5, 4, 3),
        new(-6.5, -12.5, 6, 1), new(11.5, -16.5, 5.5, 2), new(-12.5, -16.5, 4.5, 3), new(16, -11.5, 5, 1),
        new(-0.5, -9.5, 7.5, 2), new(-8.5, -9.5, 2, 3), new(5.5, -13.5, 6.5, 2), new(11.5, -10.5, 3, 1),
        new(-0.5, -26.5, 2.5, 3), new(7.5, -9.5, 4.5, 2), new(3.5, -11.5, 6.5, 2), new(1.5, -24.5, 2, 2),
        new(-4.5, -24.5, 5, 3), new(-0.5, -22.5, 2, 3), new(-8.5, -12.5, 5, 2), new(-4.5, -20.5, 2.5, 3),
        new(-14.5, -9.5, 4, 1), new(6.5, -15.5, 3, 3), new(-12.5, -8.5, 4, 1), new(-11.5, -5.5, 4.5, 1),
        new(-12.5, -7.5, 2.5, 2), new(-13.5, -13.5, 2.5, 2), new(4.5, -24.5, 3.5, 3), new(4.5, -5.5, 2.5, 2),
        new(-15.5, -11.5, 5, 2), new(-3.5, -9.5, 3.5, 1), new(4.5, -6.5, 5.5, 2), new(-3.5, -5.5, 5, 2),
        new(-0.5, -10.5, 2, 2), new(-4.5, -6.5, 5, 1), new(17.5, -10.5, 3, 1), new(7.5, -4.5, 2.5, 1),
        new(-11.5, -3.5, 2, 1), new(-12.5, -18.5, 2.5, 3), new(19, -14.5, 2, 1), new(-3.5, -5.5, 2.5, 1),
    ]);
}
