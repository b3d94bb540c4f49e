using Velmora.Props;

namespace Velmora.World.Maps;

/// <summary>Notes which thing takes which part of each cell, and refuses things for which there is no room.</summary>
sealed class MapCells(MapMark[,] marks, string place, MapVocabulary vocabulary)
{
    static readonly int layers = Enum.GetValues<Layer>().Length;

    readonly MapThing?[,,] taken = new MapThing?[layers, marks.GetLength(0), marks.GetLength(1)];

    /// <summary>Returns why a thing can't stand at its place, with a remedy; null if it can.</summary>
    public string? Objection(MapThing thing)
    {
        var kind = thing.Kind;
        if (vocabulary.Limits.Codes?.Contains(thing.Code) == false)
            return $"{thing.Template} isn't for players' stages: take it out.";
        if (kind.Place != "" && place != kind.Place && place is not ("" or "practice"))
            return $"{thing.Template} works only in a {kind.Place}: take it out.";
        var (left, top, width, height) = thing.Area;
        if (left < 0 || top < 0 || left + width > marks.GetLength(0) || top + height > marks.GetLength(1))
            return $"{thing.Template}, {width} x {height} cells, reaches beyond the drawing: move it, or make it smaller.";
        if (kind.Layer == Layer.None)
            return null;
        for (var row = top; row < top + height; row++)
        for (var x = left; x < left + width; x++)
        {
            var mark = marks[x, row];
            var isClosed = mark == MapMark.Wall || mark == MapMark.Barrier && kind.Layer != Layer.Floor;
            if (isClosed)
                return $"{thing.Template} stands in a {mark.ToString().ToLowerInvariant()}: move it.";
            if (taken[(int)kind.Layer, x, row] is { } other)
                return $"{thing.Template} and {other.Template} want the same place at {x},{row}: move one of them.";
        }
        return null;
    }

    /// <summary>Marks the cells of a thing as taken.</summary>
    public void Occupy(MapThing thing)
    {
        foreach (var cell in thing.Cells)
            taken[(int)thing.Kind.Layer, cell.x, cell.y] = thing;
    }

    /// <summary>Whether a big thing reaches to this cell from the cell on which it is drawn.</summary>
    public bool IsCovered(int x, int row)
    {
        for (var layer = 0; layer < layers; layer++)
            if (taken[layer, x, row] is { } thing && (thing.X, thing.Row) != (x, row))
                return true;
        return false;
    }
}
