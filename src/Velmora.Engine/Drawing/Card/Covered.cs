using System.Numerics;

namespace Velmora.Engine.Drawing.Card;

/// <summary>Finds out roughly which parts of the window are covered by anything drawn.</summary>
sealed class Covered
{
    /// <summary>The number of grid cells across the window, and as many down.</summary>
    const int Cells = 32;

    readonly bool[] cells = new bool[Cells * Cells];

    /// <summary>
    /// The covered areas as upper left and lower right corners, in fractions of the window's size. None overlap.
    /// </summary>
    public List<(Vector2 Least, Vector2 Most)> Areas { get; } = [];

    /// <param name="quads">The quads, already sorted.</param>
    /// <param name="size">The window's size in the pixels of the quads.</param>
    public void Find(Quads quads, Vector2 size)
    {
        Array.Clear(cells);
        for (var i = 0; i < quads.Count; i++)
            Mark(quads.Sorted.AsSpan(i * 4, 4), size);

        Areas.Clear();
        for (var row = 0; row < Cells; row++)
        for (var column = 0; column < Cells; column++)
        {
            var first = column;
            while (column < Cells && cells[row * Cells + column])
                column++;
            if (column > first)
                Areas.Add((new Vector2(first, row) / Cells, new Vector2(column, row + 1) / Cells));
        }
    }

    void Mark(ReadOnlySpan<Corner> quad, Vector2 size)
    {
        var least = Vector4.Min(Vector4.Min(quad[0].Point, quad[1].Point), Vector4.Min(quad[2].Point, quad[3].Point));
        var most = Vector4.Max(Vector4.Max(quad[0].Point, quad[1].Point), Vector4.Max(quad[2].Point, quad[3].Point));
        // Smooth scaling spreads every pixel to its neighbours, so the area is one pixel larger on each side.
        var (left, right) = (Cell(least.X - 1, size.X), Cell(most.X + 1, size.X));
        var (top, bottom) = (Cell(least.Y - 1, size.Y), Cell(most.Y + 1, size.Y));
        for (var row = top; row <= bottom; row++)
            cells.AsSpan(row * Cells + left, right - left + 1).Fill(true);
    }

    static int Cell(float place, float size) => (int)Math.Clamp(place / size * Cells, 0, Cells - 1);
}
