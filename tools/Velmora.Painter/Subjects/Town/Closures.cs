using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Town;

/// <summary>
/// Barriers in front of places that aren't open yet. All have the same board with a lock, so that players recognise a
/// closed place from afar. Each barrier has the name and the place of the picture that it covers.
/// </summary>
sealed class Closures : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("closed/workshop", Shutter);
        album.Add("closed/dungeon_gate", Boards);
        album.Add("closed/time_attack_arch", Rope);
        album.Add("closed/door", OnDoor);
    }

    /// <summary>A shutter that is rolled down over the counter.</summary>
    static Picture Shutter()
    {
        var fig = Standing(190, 150, 146, middle: 86);
        var shutter = fig.Part(Box(-53, -72, 54, -12, 1), Path, smooth: 0);
        fig.Shade(
            shutter,
            (_, y) =>
                Mod(y + 72, 7) is < 1 ? Shade
                : Mod(y + 72, 7) < 2.5 ? Light
                : Base
        );
        fig.ShadeBelow(shutter, 5);
        fig.Part(Box(-55, -14, 56, -9, 1), Wood, light: 0.2, contact: 2);
        PaintNotice(fig, 0, -50);
        return fig.Image();
    }

    /// <summary>Boards that are nailed across the cave's entrance.</summary>
    static Picture Boards()
    {
        var fig = Standing(172, 140, 136, middle: 85);
        foreach (var (left, right) in new[] { (-40, -8), (-12, -36) })
            fig.Part(
                Polygon([(-33, left - 5), (33, right - 5), (33, right + 4), (-33, left + 4)], 1),
                Wood,
                light: 0.1,
                contact: 2
            );
        foreach (var (x, y) in new[] { (-29, -38), (29, -9), (-29, -13), (29, -34) })
            fig.Stamp(x, y, ["KK", "KK"]);
        PaintNotice(fig, 0, -36);
        return fig.Image();
    }

    /// <summary>A rope from post to post.</summary>
    static Picture Rope()
    {
        var fig = Standing(130, 140, 136, middle: 64);
        fig.Stroke([(-40, -46), (-20, -39), (0, -37), (20, -39), (40, -46)], Berry, Shade, 3);
        fig.Stroke([(-40, -47), (-20, -40), (0, -38), (20, -40), (40, -47)], Berry, Light, 1);
        PaintNotice(fig, 0, -38);
        return fig.Image();
    }

    static Picture OnDoor()
    {
        var fig = Standing(40, 50, 46);
        PaintNotice(fig, 0, -34);
        return fig.Image();
    }

    /// <summary>Paints the board with the lock, which hangs on a string from a nail.</summary>
    static void PaintNotice(Figure fig, double x, double y)
    {
        fig.Stroke([(x - 10, y + 8), (x, y), (x + 10, y + 8)], Ink, Shade);
        fig.Part(Box(x - 14, y + 7, x + 14, y + 28, 2), Cream, contact: 2);
        fig.Paste(ScreenIcons.Lock(), x, y + 17);
    }
}
