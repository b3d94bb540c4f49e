/*
 * Draws an alarm clock in three poses that differ only in the number ring. Draw makes a figure,
 * lets Paint fill it and turns it into a picture; Paint is public and takes any figure, so the
 * clock can be added to a larger scene. Later parts cover earlier ones, so the order runs from
 * feet and bells to dial, face and hands.
 */
namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>An alarm clock that shows whose turn it is.</summary>
sealed class AlarmClock : ISubjects
{
    public void AddTo(Album album) =>
        ToyLandmarks.Add(album, "alarm_clock", () => Draw(0), ("left", () => Draw(-1)), ("right", () => Draw(1)));

    /// <param name="ring">The side to which the ringing clock shakes.</param>
    static Picture Draw(int ring)
    {
        var fig = Standing(96, 100, 94, right: ring);
        Paint(fig, ring);
        return fig.Image();
    }

    /// <param name="ring">The bell that the hammer strikes: -1 the left one, 1 the right one, 0 none.</param>
    public static void Paint(Figure fig, int ring = 0)
    {
        // Multiplying each x and each turn by side mirrors the part, so one set of numbers serves
        // both halves.
        foreach (var side in Sides)
        {
            // feet, then the bells and what holds them
            fig.Part(Tube((side * 18, -14, 4), (side * 27, -3, 4)), Gold, glossy: true);
            fig.Part(Tube((side * 14, -74, 2), (side * 18, -79, 2)), Gold);
            fig.Part(
                Within(
                    Ellipse(side * 21, -77, 14, 12, turn: side * 30),
                    Polygon([(side * 2, -74), (side * 30, -58), (side * 46, -92), (side * 8, -100)])
                ),
                Gold,
                glossy: true
            );
            fig.Part(Ellipse(side * 25, -88, 2.6), Gold);
        }
        // the hammer between the bells
        fig.Part(Tube((0, -76, 1.8), (ring * 5, -87, 1.8)), Steel);
        fig.Part(Ellipse(ring * 5, -88, 5.4, 3.6), Berry, glossy: true);
        PaintDial(fig);
        PaintFace(fig);
        // the hands
        fig.Stroke([(0, -42), (13, -57)], Sky, Shade, 1.4);
        // The hands are about 20 and 17 long, so both end before the quarter dots, which begin
        // 20.8 from the middle.
        fig.Stroke([(0, -42), (-17, -42)], Sky, Shade, 1.4);
        fig.Part(Ellipse(0, -42, 3), Gold, glossy: true);
    }

    static void PaintDial(Figure fig)
    {
        fig.Part(Ellipse(0, -42, 36), Berry, glossy: true, contact: 2);
        fig.Part(Ellipse(0, -42, 28), Cream, flat: Light);
        // The second ellipse lies further down and right, so what remains is a crescent at the
        // upper left, like a shadow of the rim.
        fig.Fill(Without(Ellipse(0, -42, 28), Ellipse(1.6, -40.4, 27.4)), Cream, Shade);
        for (var hour = 0; hour < 12; hour++)
        {
            var (x, y) = OnEllipse(0, -42, 23, 23, hour * 30);
            // Hours 0, 3, 6 and 9 get the larger dots.
            var isQuarter = hour % 3 == 0;
            fig.Fill(Ellipse(x, y, isQuarter ? 2.2 : 1.1), isQuarter ? Berry : Cream, isQuarter ? Base : Shade);
        }
    }

    static void PaintFace(Figure fig)
    {
        foreach (var side in Sides)
        {
            fig.StampMiddle(side * 9, -47, [".KKK.", "KWWKK", "KWWKK", "KKKKK", "KKKiK", ".KKK."]);
            fig.StampMiddle(side * 15, -38, ["ppp", "ppp"]);
        }
        fig.Stroke([(-5, -32), (0, -29), (5, -32)], Ink, Line, 0.7);
    }
}
