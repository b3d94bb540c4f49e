namespace Velmora.World.Maps;

/// <summary>One thing that a map puts on its cells, anchored at {<paramref name="X"/>, <paramref name="Row"/>}.</summary>
public sealed record MapThing(string Template, Parameters Parameters, int X, int Row)
{
    public Vector2Int Cell => new(X, Row);

    /// <summary>The tile code: the template's name up to its first "-".</summary>
    public string Code => Template.Split('-', 2)[0];

    /// <summary>The cells it covers. Bosses grow right and up from their anchor, the red portal all around, the rest right and down.</summary>
    public (int Left, int Top, int Width, int Height) Area
    {
        get
        {
            if (Code == "RP")
                return (X - 1, Row - 1, 3, 3);

            var size = Parameters.Text("size", "1x1").Split('x');
            var (width, height) = (Whole(size[0]), Whole(size[1]));
            return (X, Code == "BO" ? Row - height + 1 : Row, width, height);
        }
    }

    public bool Covers(int x, int row)
    {
        var (left, top, width, height) = Area;
        return x >= left && x < left + width && row >= top && row < top + height;
    }

    static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
