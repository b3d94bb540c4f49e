using static Velmora.Painter.Core.Canvas;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>Frames around pictures and chosen things. The game stretches them.</summary>
static class Frames
{
    /// <summary>
    /// A frame around pictures of places that the player has reached. It covers two pixels of the picture.
    /// </summary>
    public static Picture PictureFrame()
    {
        var canvas = new Canvas(13, 13);
        var ring = canvas.Box(0, 0, 13, 13, Soft) & ~canvas.Box(5, 5, 3, 3);
        canvas.Fill(ring, Colour(Plum, Line));
        canvas.Fill(ring & canvas.Box(1, 1, 11, 11, [1]), Colour(Gold, Base));
        canvas.Fill(ring & canvas.Box(2, 1, 9, 1), Colour(Gold, Light));
        canvas.Fill(ring & canvas.Box(2, 11, 9, 1), Colour(Gold, Shade));
        canvas.Fill(ring & canvas.Box(4, 4, 5, 5), Colour(Plum, Line));
        return canvas.Image().Sliced(6, 6, 6, 6);
    }

    /// <summary>
    /// The gamepad's focus frame, three pixels wide and brighter than the golden frame of chosen things.
    /// </summary>
    public static Picture Focus()
    {
        var canvas = new Canvas(25, 25);
        var ring = canvas.Box(0, 0, 25, 25, Big) & ~canvas.Box(3, 3, 19, 19, Rounded);
        canvas.Fill(ring, Colour(Gold, Base));
        canvas.Fill(ring & ~canvas.Box(2, 2, 21, 21, Rounded), Colour(Gold, Shine));
        canvas.Fill(ring & ~canvas.Box(1, 1, 23, 23, Big), Colour(Gold, Line));
        return canvas.Image().Sliced(12, 12, 12, 12);
    }

    /// <summary>The frame around a chosen picture, broader than the focus frame.</summary>
    public static Picture Chosen()
    {
        var canvas = new Canvas(25, 25);
        var ring = canvas.Box(0, 0, 25, 25, Big) & ~canvas.Box(6, 6, 13, 13, Soft);
        canvas.Fill(ring, Colour(Gold, Base));
        canvas.Fill(ring & canvas.Box(0, 0, 25, 2), Colour(Gold, Light));
        canvas.Fill(ring & canvas.Box(0, 23, 25, 2), Colour(Gold, Shade));
        canvas.Fill(ring & ~canvas.Box(1, 1, 23, 23, Big), Colour(Gold, Line));
        return canvas.Image().Sliced(12, 12, 12, 12);
    }
}
