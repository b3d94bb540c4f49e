namespace Velmora.Painter.Subjects.Characters;

/// <summary>Frames and arrows on the ground that tell where an enemy is about to strike, or can be struck.</summary>
static class GroundWarnings
{
    public static void AddTo(Album album)
    {
        album.Add("enemy/warning", () => Warning(94, corner: 14, arm: 9, middle: 8));
        album.Add("enemy/warning-cell", () => Warning(30, corner: 6, arm: 3, middle: 0));
        album.Add("enemy/warning-frame", () => Warning(30, corner: 6, arm: 3, middle: 0, hatching: 0));
        album.Add("enemy/chance-cell", Chance);
        album.Add("enemy/thorn-cell", ThornCell);
        album.Add("enemy/shot-way", ShotWay);
    }

    /// <summary>
    /// A warning on the ground around cells that are about to be hit. The ground is hatched, so that the danger is also
    /// visible where somebody stands before the frame.
    /// </summary>
    /// <param name="hatching">
    /// The opacity of the hatching, 0 to 255. The frame that closes in front of the hero has none.
    /// </param>
    static Picture Warning(int size, int corner, int arm, int middle, byte hatching = 195) =>
        Framed(
            size,
            corner,
            arm,
            middle,
            MarkedGround.Tape,
            (x, y) => hatching == 0 ? Rgba.Clear : MarkedGround.Hatching(x, y, hatching)
        );

    /// <summary>A plain golden frame around an enemy that the hero can strike in time.</summary>
    static Picture Chance() =>
        Framed(
            30,
            corner: 6,
            arm: 3,
            middle: 0,
            static (_, _, inside) => Colour(Gold, inside is < 1 or > 3 ? Line : Light),
            static (_, _) => Rgba.Clear
        );

    /// <summary>
    /// A frame of which only the corners and the middle of each side are drawn, so that the ground stays visible.
    /// </summary>
    /// <param name="corner">The radius of the frame's corners.</param>
    /// <param name="arm">How far the corners' lines run along the sides.</param>
    /// <param name="middle">Half the length of the line in the middle of each side.</param>
    /// <param name="frame">The frame's colour at a pixel, and at its distance from the outer edge.</param>
    static Picture Framed(
        int size,
        int corner,
        int arm,
        int middle,
        Func<int, int, double, Rgba> frame,
        Func<int, int, Rgba> ground
    )
    {
        var straight = size / 2 - corner;
        return new Picture(
            size,
            size,
            (x, y) =>
            {
                var (dx, dy) = (Abs(x + 0.5 - size / 2), Abs(y + 0.5 - size / 2));
                var (overX, overY) = (Max(dx - straight, 0), Max(dy - straight, 0));
                var inside = corner - Hypot(overX, overY);
                var isDrawn = overX + overY > 0 && (Min(dx, dy) > straight - arm || Min(dx, dy) < middle);
                return inside < 0 ? Rgba.Clear
                    : isDrawn && inside <= MarkedGround.TapeWidth ? frame(x, y, inside)
                    : ground(x, y);
            }
        ).LyingAt(size / 2, size / 2);
    }

    /// <summary>A warning around the cell at the hero's feet, where something is about to pierce the ground.</summary>
    static Picture ThornCell()
    {
        var fig = new Figure(30, 30);
        foreach (var x in new[] { 6, 12, 18 })
            fig.Stamp(
                x,
                16,
                ["..KK..", "..KK..", ".KWWK.", ".KWRK.", ".KRRK.", "KRRrrK", "KRRrrK", "KRrrbK", "KrrbbK"],
                new() { ['K'] = (Berry, Line) }
            );
        return Picture.Layered(Warning(30, corner: 6, arm: 3, middle: 0), fig.Image().At(15, 27));
    }

    /// <summary>A warning on the ground where a shot will pass; it points in the shot's direction.</summary>
    static Picture ShotWay()
    {
        var fig = new Figure(7, 9);
        fig.Stamp(
            0,
            0,
            ["bRR....", ".bRR...", "..bRR..", "...bRR.", "....bRR", "...bRR.", "..bRR..", ".bRR...", "bRR...."],
            new() { ['b'] = (Berry, Shade), ['R'] = (Berry, Light) }
        );
        return fig.Image();
    }
}
