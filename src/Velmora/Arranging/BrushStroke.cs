namespace Velmora.Arranging;

/// <summary>A stroke of the brush. It paints every cell on the pointer's way, however quick that was.</summary>
sealed class BrushStroke(IWorkbench bench, CellMarks marks)
{
    /// <summary>The last cell of the stroke.</summary>
    Vector2Int cell;

    public void Begin(Vector2Int first)
    {
        cell = first;
        Paint(begins: true);
    }

    public void GoTo(Vector2Int goal)
    {
        while (cell != goal)
        {
            var (right, down) = (goal.x - cell.x, goal.y - cell.y);
            cell =
                Math.Abs(right) >= Math.Abs(down)
                    ? new(cell.x + Math.Sign(right), cell.y)
                    : new(cell.x, cell.y + Math.Sign(down));
            Paint(begins: false);
        }
    }

    void Paint(bool begins)
    {
        if (bench.HasCell(cell))
            marks.Mark(cell, bench.Paint(cell, begins) ? "cells/paint" : "cells/no");
    }
}
