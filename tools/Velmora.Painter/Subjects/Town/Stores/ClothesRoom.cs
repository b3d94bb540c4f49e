/*
 * Gives the album the clothes store's room and floor; its patterns are stateless functions that
 * turn a point into a tone.
 */
using static Velmora.Painter.Subjects.Town.Stores.StoreRoom;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The clothes store, inside the ball of yarn.</summary>
sealed class ClothesRoom : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddRoom("clothes_room", (KnittedWall, 48), Strands, step: (Path, Shade), mat: Berry);
        album.Add("clothes_room/floor", () => Draw(2 * Tile, 2 * Tile, ShortBoards));
    }

    /// <summary>
    /// A zigzag 32 wide that repeats every 16 down: its line passes y 0 at x 16 and y 14.4 at x 0.
    /// </summary>
    static Tone Strands(double x, double y) =>
        (Plum, Mod(y - Abs(Mod(x, 32) - 16) * 0.9, 16) < 2 || Mod(x, 32) < 1 ? Shade : Line);

    /// <summary>The wall of the clothes store: plain knitting above wood.</summary>
    static Tone KnittedWall(double x, double y)
    {
        // The tests run from the bottom up, so the order matters: y > 44 below is only reached for
        // 44 to 46.
        if (y > 46)
            return y <= 48 ? (Wood, Light)
                : y <= 49 ? (Wood, Line)
                : (
                    Wood,
                    Mod(x, 12) switch
                    {
                        < 1 => Shade,
                        < 2 => Light,
                        _ => Base,
                    }
                );
        if (y > 44)
            return (Wood, Light);
        if (y is > 3 and < 9)
            return (Cream, y < 7 ? Light : Base);
        var loop = Mod(y - Abs(Mod(x, 8) - 4) * 0.9, 8);
        return (Petal, loop < 1 || Mod(x, 8) < 1 ? Base : Light);
    }

    /// <summary>A floor of short boards that are laid crosswise.</summary>
    static Tone ShortBoards(double x, double y)
    {
        // True in the two tiles on one diagonal, where seams follow y; in the other two they
        // follow x. The picture is therefore two tiles wide and high.
        var isLying = x < Tile == y < Tile;
        var isSeam = Mod(isLying ? y : x, 16) < 1 || Mod(x, Tile) < 1 || Mod(y, Tile) < 1;
        return (Path, isSeam ? Base : Light);
    }
}
