namespace Velmora.World.Maps;

/// <summary>One thing that a map puts on its cells, anchored at {<paramref name="X"/>, <paramref name="Row"/>}.</summary>
public sealed record MapThing(string Template, Parameters Parameters, int X, int Row)
{
    internal const string Door = "DO";
    internal const string Hero = "P";

    /// <summary>What its template says of its cells.</summary>
    internal MapKind? Kind { get; init; }

    public Vector2Int Cell => new(X, Row);

    /// <summary>The tile code: the template's name up to its first "-".</summary>
    public string Code => Template.Split('-', 2)[0];

    /// <summary>The cells it covers.</summary>
    public (int Left, int Top, int Width, int Height) Area
    {
        get
        {
            var (width, height) =
                Parameters.Text("size").Split('x') is [var columns, var rows] ? (Whole(columns), Whole(rows))
                : Kind is { } kind ? (kind.Size.x, kind.Size.y)
                : (1, 1);
            return Kind?.Growth switch
            {
                Growth.RightAndUp => (X, Row - height + 1, width, height),
                Growth.Left => (X - width + 1, Row, width, height),
                Growth.Around => (X - width / 2, Row - height / 2, width, height),
                _ => (X, Row, width, height),
            };
        }
    }

    public bool Covers(int x, int row)
    {
        var (left, top, width, height) = Area;
        return x >= left && x < left + width && row >= top && row < top + height;
    }

    static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
