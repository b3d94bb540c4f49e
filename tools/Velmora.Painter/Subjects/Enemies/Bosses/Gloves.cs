namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>How one of the Maestro's hands is held.</summary>
enum Hand
{
    Open,
    Fist,
    Flat,
}

/// <summary>Paints the Maestro's white gloves.</summary>
static class Gloves
{
    /// <param name="thumb">The side on which the thumb is: -1 for left, 1 for right.</param>
    /// <param name="turn">Angle of an open hand in degrees.</param>
    public static void Glove(
        this Figure fig,
        double x,
        double y,
        Hand hand,
        int thumb,
        double size = 1,
        Ramp ramp = Cream,
        double turn = 0,
        double light = 0.16
    )
    {
        (double X, double Y, double Radius) At(double right, double down, double radius) =>
            (x + right * size, y + down * size, radius * size);
        switch (hand)
        {
            case Hand.Open:
                foreach (var (spread, reach) in new[] { (-34, 9.6), (-11, 11), (12, 10.8), (35, 9.2) })
                {
                    var (across, down) = OnEllipse(0, 0, 1, 1, spread + turn - 90);
                    fig.Part(
                        Tube(At(3 * across, 3 * down, 2.7), At(reach * across, reach * down, 2.6)),
                        ramp,
                        light: light
                    );
                }
                // the thumb and the palm
                var (thumbX, thumbY) = OnEllipse(0, 0, 8.4 * size, 8.4 * size, turn - 90 + thumb * 78);
                fig.Part(Tube((x, y + 1, 2.7 * size), (x + thumbX, y + thumbY + 1, 2.6 * size)), ramp, light: light);
                fig.Part(Ellipse(x, y + 0.6, 6.6 * size, 6.2 * size), ramp, light: light, seam: Seam.Shade);
                break;
            case Hand.Fist:
                fig.Part(Ellipse(x, y, 7.2 * size, 6.4 * size, 2.3), ramp, light: light, contact: 1);
                // the gaps between the fingers, and the thumb across them
                foreach (var finger in new[] { x - 3.4 * size, x, x + 3.4 * size })
                    fig.Mark(Tube((finger, y - 0.4 * size, 0.45), (finger, y + 4.4 * size, 0.45)), ramp, Shade);
                fig.Part(Tube(At(thumb * 5.5, -1, 2.3), At(thumb * 1.5, -2.4, 2.2)), ramp, light: light);
                break;
            case Hand.Flat:
                // fingers that hang over an edge, and the back of the hand
                foreach (var finger in new[] { -5.4, -1.8, 1.8, 5.4 })
                    fig.Part(
                        Tube((x + finger * size, y - 1, 2.4 * size), At(finger * 1.05, 5, 2.2)),
                        ramp,
                        light: light
                    );
                fig.Part(Ellipse(x, y - 2 * size, 7.6 * size, 5 * size, 2.2), ramp, light: light, seam: Seam.Shade);
                break;
        }
    }
}
