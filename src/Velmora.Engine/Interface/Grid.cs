using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>Cells of equal size, row by row in reading direction.</summary>
public sealed class Grid : Widget
{
    readonly int columns;
    readonly float leastWidth;
    readonly Vector2 cell;
    readonly float gap;
    readonly Insets padding;
    readonly bool fillsLastRow;

    /// <summary>Creates a grid with this many columns, which share the width.</summary>
    /// <param name="leastWidth">The least width of a cell. A narrow grid has fewer columns instead.</param>
    /// <param name="fillsLastRow">A single cell in the last row gets the whole row.</param>
    public Grid(int columns, float gap = 0, Insets padding = default, float leastWidth = 0, bool fillsLastRow = false)
    {
        this.fillsLastRow = fillsLastRow;
        this.leastWidth = leastWidth;
        this.columns = columns;
        this.gap = gap;
        this.padding = padding;
    }

    /// <summary>Creates a grid of cells with a fixed size, as many side by side as fit.</summary>
    public Grid(float cellWidth, float cellHeight, float gap = 0, Insets padding = default)
    {
        cell = new Vector2(cellWidth, cellHeight);
        this.gap = gap;
        this.padding = padding;
    }

    protected override Vector2 AskContents(float widest)
    {
        var (across, size) = FindCells(widest);
        var count = CountShown();
        across = Math.Min(across, Math.Max(count, 1));
        var rows = (count + across - 1) / across;
        return padding.Sum + new Vector2(across * (size.X + gap) - gap, Math.Max(0, rows * (size.Y + gap) - gap));
    }

    protected override void Arrange()
    {
        var (across, size) = FindCells(Size.X);
        // If fixed cells leave some width, they are centred.
        var rest = Size.X - padding.Across - across * (size.X + gap) + gap;
        var left = padding.Left + MathF.Max(0, Pixels.Round(rest / 2));
        var number = 0;
        var last = CountShown() - 1;
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Widget { IsActiveItself: true, IsFloating: false } child)
                continue;
            var (column, row) = (number % across, number / across);
            var (start, end) = (Pixels.Round(column * (size.X + gap)), Pixels.Round(column * (size.X + gap) + size.X));
            if (fillsLastRow && number == last && column == 0)
                end = Size.X - padding.Across;
            number++;
            var lower = Size.Y - padding.Top - row * (size.Y + gap) - size.Y;
            var x = Game.Texts.Language.IsRightToLeft ? Size.X - left - end : left + start;
            Place(child, new Vector2(x, lower), new Vector2(end - start, size.Y));
        }
    }

    (int Across, Vector2 Size) FindCells(float width)
    {
        var room = width - padding.Across;
        if (columns == 0)
            return (Math.Max(1, (int)((room + gap) / (cell.X + gap))), cell);

        var across = columns;
        while (across > 1 && (room + gap) / across - gap < leastWidth)
            across--;
        var size = new Vector2((room + gap) / across - gap, 0);
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Widget { IsActiveItself: true, IsFloating: false } child)
                size.Y = Math.Max(size.Y, child.Ask(size.X).Y);
        return (across, size);
    }

    int CountShown()
    {
        var count = 0;
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Widget { IsActiveItself: true, IsFloating: false })
                count++;
        return count;
    }
}
