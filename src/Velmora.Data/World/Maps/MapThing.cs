namespace Velmora.World.Maps;

/// <summary>One thing that a map puts on its cells, anchored at {<paramref name="X"/>, <paramref name="Row"/>}.</summary>
public sealed record MapThing(string Template, Parameters Parameters, int X, int Row)
{
    internal const string Door = "DO";
    internal const string Hero = "P";

    static readonly MapKind unknown = new();

    readonly string? words;

    /// <summary>What its template says of it; a map fills it in.</summary>
    public MapKind Kind { get; internal init; } = unknown;

    /// <summary>As a legend writes it: "E-RedSlime hp=2 path=R4". A door keeps what its map said of it.</summary>
    internal string Words
    {
        get =>
            words
            ?? string.Join(' ', [Template, .. Parameters.Names.Select(name => $"{name}={Parameters.Text(name)}")]);
        init => words = value;
    }

    /// <summary>With all that a vocabulary says of its template.</summary>
    internal MapThing Known(MapVocabulary vocabulary) =>
        this with
        {
            Kind = vocabulary.Kinds.GetValueOrDefault(Template, unknown),
        };

    public Vector2Int Cell => new(X, Row);

    /// <summary>The tile code: the template's name up to its first "-".</summary>
    public string Code { get; } = Template.Split('-', 2)[0];

    /// <summary>Columns and rows. Only a map's own word can say another size than its kind.</summary>
    public Vector2Int Size =>
        Parameters.Text("size") is [var columns, 'x', var rows] ? new(columns - '0', rows - '0') : Kind.Size;

    /// <summary>The cells it covers.</summary>
    public (int Left, int Top, int Width, int Height) Area
    {
        get
        {
            var (width, height) = (Size.x, Size.y);
            return Kind.Growth switch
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
}
