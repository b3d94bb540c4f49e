using static Velmora.Painter.Core.Canvas;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Signs beside the tutorial's moving pictures: tasks, the place to swipe, and corners around important things.
/// </summary>
sealed class LessonMarks : ISubjects
{
    static readonly string[] paw =
    [
        "...22...22...",
        "...22...22...",
        "22.22...22.22",
        "22.........22",
        "22..22222..22",
        "...2222222...",
        "..222222222..",
        "..222222222..",
        "...22...22...",
    ];

    public void AddTo(Album album)
    {
        album.Add("lesson/walk", Steps);
        album.Add("lesson/tree", Tree);
        album.Add("lesson/swipe_area", SwipeArea);
        album.Add("lesson/corners", Corners);
    }

    /// <summary>Footprints, the sign for walking on.</summary>
    static Picture Steps()
    {
        var icon = new Icon(27, 23);
        icon.Stamp(0, 13, Ember, paw);
        icon.Stamp(13, 1, Ember, paw);
        return icon.Image();
    }

    /// <summary>The dead tree, with a notch on its right.</summary>
    static Picture Tree()
    {
        var icon = new Icon(26, 27);
        icon.Tube(Soil, [(11, 12), (5, 7), (3, 1)], 1.9, end: 1, seam: false);
        icon.Tube(Soil, [(13, 13), (20, 9), (22, 3)], 1.9, end: 1, seam: false);
        icon.Tube(Soil, [(12, 11), (13, 2)], 1.7, end: 1, seam: false);
        icon.Tube(Soil, [(14, 25), (13, 17), (12, 10)], 4.2, end: 2.4, seam: false);
        icon.Tube(Soil, [(13, 24), (6, 26)], 2, end: 1, seam: false);
        icon.Tube(Soil, [(15, 24), (22, 26)], 2, end: 1, seam: false);
        icon.Polygon(Ramp.Path, [(19, 16), (19, 22), (13, 19)]);
        return icon.Image();
    }

    /// <summary>The swipe area's frame of dashes, which repeat along the edges.</summary>
    static Picture SwipeArea()
    {
        const int size = 36;
        var canvas = new Canvas(size, size);
        var ring = canvas.Box(0, 0, size, size, Big) & ~canvas.Box(3, 3, size - 6, size - 6, Rounded);
        static bool IsGap(int place) => place is (> 11 and < 15) or (> 20 and < 24);
        canvas.Fill(ring & ~canvas.Mask((x, y) => IsGap(x) || IsGap(y)), Colour(Cream, Shine));
        return canvas.Image().Sliced(12, 12, 12, 12);
    }

    /// <summary>A frame of which only the corners are seen, around what the tutorial tells about.</summary>
    static Picture Corners()
    {
        const int size = 27;
        const int middle = size / 2;
        var canvas = new Canvas(size, size);
        var whole = canvas.Box(0, 0, size, size, Big) & ~canvas.Box(5, 5, size - 10, size - 10, Rounded);
        var arms = canvas.Mask((x, y) => Abs(x - middle) > 2 && Abs(y - middle) > 2);
        canvas.Fill(whole & arms, Colour(Gold, Line));
        var inner = canvas.Mask((x, y) => Abs(x - middle) > 3 && Abs(y - middle) > 3);
        var bright = canvas.Box(1, 1, size - 2, size - 2, Big) & ~canvas.Box(4, 4, size - 8, size - 8, Rounded);
        canvas.Fill(bright & inner, Colour(Gold, Light));
        return canvas.Image().Sliced(middle, middle, middle, middle);
    }
}
