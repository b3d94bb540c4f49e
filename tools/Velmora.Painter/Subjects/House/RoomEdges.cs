namespace Velmora.Painter.Subjects.House;

/// <summary>
/// Everything that surrounds the house's rooms: passages, the way out, walls and dark corners, and the editor's grid.
/// </summary>
sealed class RoomEdges : ISubjects
{
    static readonly string[] paw = [".CC..CC..", "CC.CC.CC.", "..CCCC...", ".CCCCCC..", "..CCCC..."];

    public void AddTo(Album album)
    {
        album.Add("house_room/passage", Passage);
        album.Add("house_room/arrow", Arrow);
        album.Add("house_room/way-out", WayOut);
        album.Add("house_room/beam", Beam);
        album.Add("house_room/white", () => new Picture(8, 8, (_, _) => Colour(White, 0)));
        album.Add("house_room/corner-up", () => Corner(isUp: true));
        album.Add("house_room/corner-down", () => Corner(isUp: false));
        album.Add("house_room/grid", Grid);
    }

    /// <summary>A passage through a wall that is one cell thick: boards between golden posts.</summary>
    static Picture Passage()
    {
        const int wide = 36;
        const int high = 52;
        var fig = new Figure(wide, high);
        fig.Paint(fig.Mask((_, y) => y is > 9 and < high - 9), Ramp.Path, (x, y) => Mod(x, 12) < 1 || y < 12 ? 1 : 3);
        foreach (var top in new[] { 0, high - 10 })
        {
            fig.Paint(fig.Mask(Box(0, top, wide, top + 10)), Gold, (_, y) => y < top + 3 ? 3 : 2);
            fig.Shade(
                fig.Mask((x, y) => y >= top && y < top + 10 && (y < top + 1 || y > top + 9 || x < 1 || x > wide - 1)),
                0
            );
        }
        return fig.Image();
    }

    /// <summary>A mat with an arrow that points to the next room.</summary>
    static Picture Arrow()
    {
        var fig = new Figure(20, 26);
        fig.Paint(fig.Mask((_, _) => true), Berry, (x, y) => x < 2 || y < 2 || y > 24 || x > 18 ? 1 : 2);
        fig.Stamp(7, 9, ["C....", "CCC..", "CCCCC", "CCCCC", "CCCCC", "CCC..", "C...."]);
        return fig.Image();
    }

    /// <summary>The way out of the house: a gap in the frame, and a mat in front of it.</summary>
    static Picture WayOut()
    {
        var fig = new Figure(32, 32);
        fig.Paint(fig.Mask((_, y) => y > 20), Ramp.Path, 1);
        fig.Paint(fig.Mask(Box(2, 4, 30, 25)), Leaf, (x, y) => x < 4 || x > 28 || y < 6 || y > 23 ? 1 : 2);
        fig.Stamp(12, 12, paw);
        return fig.Image();
    }

    /// <summary>The visible part of the wall between two rooms.</summary>
    static Picture Beam()
    {
        var fig = new Figure(32, 32);
        fig.Paint(
            fig.Mask((_, _) => true),
            Wood,
            (x, y) =>
                Mod(y, 16) < 1 ? 0
                : Mod(y, 16) < 2 ? 2
                : 1
        );
        return fig.Image();
    }

    /// <summary>A cell of the editor's grid. It shows two of its sides; neighbouring cells show the others.</summary>
    static Picture Grid() => new(32, 32, (x, y) => Min(x, y) == 0 ? Colour(White, 0, 190) : Rgba.Clear);

    /// <summary>
    /// A corner of a room, which is darker because lamps light the middle. The picture is a left corner; the game
    /// mirrors it for the right ones.
    /// </summary>
    static Picture Corner(bool isUp)
    {
        const int wide = 128;
        const int high = 96;
        return new(
            wide,
            high,
            (x, y) =>
                Hypot(1 - (x + 0.5) / wide, 1 - ((isUp ? y : high - 1 - y) + 0.5) / high) switch
                {
                    > 1.21 => Colour(Ink, 0, 58),
                    > 1 => Colour(Ink, 0, 30),
                    _ => Rgba.Clear,
                }
        );
    }
}
