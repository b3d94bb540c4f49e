/*
 * Gives the album the arcade's room, whose wall and pattern are stateless functions from a point
 * to a tone, and its floor, which Carpet draws as one figure.
 */
using static Velmora.Painter.Subjects.Town.Stores.StoreRoom;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The arcade: neon on dark.</summary>
sealed class ArcadeRoom : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddRoom("arcade_room", (NeonWall, 44), Stars, step: (Stage, Shade), mat: Sky);
        album.Add("arcade_room/floor", Carpet);
    }

    static Tone Stars(double x, double y)
    {
        var (column, row) = (Floor(x / Tile), Floor(y / Tile));
        // Distances from the tile's middle, so one formula serves its four quarters; u + v near 4
        // is a diamond-shaped ring.
        var (u, v) = (Abs(Mod(x, Tile) - Tile / 2), Abs(Mod(y, Tile) - Tile / 2));
        // stars and rings by turns
        var isShape = Mod(column + row, 2) == 0 ? Min(u, v) < 1 && u + v < 5 : Abs(u + v - 4) < 0.8;
        return (Stage, isShape ? Shade : Line);
    }

    /// <summary>The arcade's wall with two neon tubes.</summary>
    static Tone NeonWall(double x, double y)
    {
        // At y 46.5 the first tube gives its Light core, at 47.5 its Shade edge.
        foreach (var (tube, ramp) in new[] { (46, Petal), (52, Sky) })
            if (Abs(y - tube) < 2)
                return (ramp, Abs(y - tube) < 1 ? Light : Shade);
        return (Stage, x < 1 ? Line : Shade);
    }

    /// <summary>The arcade's dark carpet with many shapes in calm colours.</summary>
    static Picture Carpet()
    {
        string[][] shapes =
        [
            ["aaaaaaa", ".a...a.", "..a.a..", "...a..."],
            ["..aa..", ".a..a.", "a....a", ".a..a.", "..aa.."],
            ["a...a...", ".a.a.a.a", "..a...a."],
            ["..a..", "..a..", "aaaaa", "..a..", "..a.."],
        ];
        var fig = new Figure(4 * Tile, 4 * Tile);
        fig.Fill(Box(0, 0, fig.Width, fig.Height), Stage, Base);
        // Shapes take alternate tiles, eight in total. The remainders shift them by 0, 5, 1, 6
        // across and 0, 7, 3, 10 down, so they don't stand in straight lines.
        for (var row = 0; row < 4; row++)
        for (var column = (row + 1) % 2; column < 4; column += 2)
            fig.Stamp(
                column * Tile + 8 + row * 5 % 9,
                row * Tile + 8 + column * 7 % 11,
                shapes[(row + column * 3) % 4],
                new() { ['a'] = (Stage, Light) }
            );
        return fig.Image();
    }
}
