namespace Velmora.World.Landscapes;

/// <summary>
/// Puts lily pads on the Forest's water, reeds into its upper right corners, and glints that come and go.
/// </summary>
sealed class Ponds(Terrain land, Layout layout, PictureBook pictures)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels by which a lily pad may lie to the right and below its cell's upper left corner.</summary>
    const int Scatter = 14;

    /// <summary>The share of cells with a lily pad, except along the right and lower banks.</summary>
    const float LilyShare = 0.3f;

    public void Fill(List<(int X, int Row)> cells)
    {
        foreach (var (x, row) in cells)
        {
            if (!IsWater(x, row))
                continue;
            if (HasLily(x, row))
                layout.Lay(
                    pictures[$"undergrowth/lily-{(int)(land.Chance(x, row, question: 20) * 100) % 2}"],
                    x * Tile + (int)(land.Chance(x, row, question: 21) * Scatter),
                    row * Tile + (int)(land.Chance(x, row, question: 22) * Scatter)
                );
            else if (IsWater(x - 1, row) && IsWater(x, row - 1) && IsWater(x - 1, row - 1))
                Glint(x, row);
            if (!IsWater(x + 1, row) && !IsWater(x, row - 1))
                layout.Stand(pictures["undergrowth/reeds"], x * Tile + 25, row * Tile + 14);
        }
    }

    /// <summary>Lets the water glint around a cell's upper left corner, unless a lily pad lies there.</summary>
    void Glint(int x, int row)
    {
        if (!HasLily(x - 1, row) && !HasLily(x, row - 1) && !HasLily(x - 1, row - 1))
            layout.Animate(
                "ripple",
                x * Tile + (int)(land.Chance(x, row, question: 24) * 20) - 10,
                row * Tile + (int)(land.Chance(x, row, question: 25) * 16) - 8,
                land.Chance(x, row, question: 26)
            );
    }

    bool IsWater(int x, int row) => land.FloorAt(x, row) == Floor.Water;

    bool HasLily(int x, int row) =>
        land.Chance(x, row, question: 20) < LilyShare && IsWater(x + 1, row) && IsWater(x, row + 1);
}
