namespace Velmora.World.Maps;

/// <summary>
/// One thing that a map puts on its cells, anchored at {<paramref name="X"/>, <paramref name="Row"/>}.
/// </summary>
public sealed record MapThing(string Template, Parameters Parameters, int X, int Row)
{
    static readonly MapKind unknown = new();

    readonly string? words;

    /// <summary>The properties that all things of this template share.</summary>
    public MapKind Kind { get; internal init; } = unknown;

    /// <summary>
    /// The thing as a legend writes it, such as "E-RedSlime hp=2 path=R4". A door keeps the words that its map has for
    /// it.
    /// </summary>
    internal string Words
    {
        get =>
            words
            ?? string.Join(' ', [Template, .. Parameters.Names.Select(name => $"{name}={Parameters.Text(name)}")]);
        init => words = value;
    }

    /// <summary>Returns the thing with everything that a vocabulary knows about its template.</summary>
    internal MapThing Known(MapVocabulary vocabulary) =>
        this with
        {
            Kind = vocabulary.Kinds.GetValueOrDefault(Template, unknown),
        };

    public Vector2Int Cell => new(X, Row);

    /// <summary>The tile code: the template's name up to its first "-".</summary>
    public string Code { get; } = Template.Split('-', 2)[0];

    /// <summary>Whether the thing is a stone that the hero pushes onto a pressure floor.</summary>
    public bool IsStone => Code is TileCodes.PUSHABLE_STONE_PUZZLE or TileCodes.SLIDING_STONE_PUZZLE;

    /// <summary>The columns and rows of the thing, as the map gives them, or else those of its kind.</summary>
    public Vector2Int Size =>
        Parameters.Text("size") is [var columns, 'x', var rows] ? new(columns - '0', rows - '0') : Kind.Size;

    /// <summary>The cells that the thing covers.</summary>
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

    /// <inheritdoc cref="Area"/>
    public IEnumerable<Vector2Int> Cells
    {
        get
        {
            var (left, top, width, height) = Area;
            for (var row = top; row < top + height; row++)
            for (var x = left; x < left + width; x++)
                yield return new(x, row);
        }
    }

    public bool Covers(int x, int row)
    {
        var (left, top, width, height) = Area;
        return x >= left && x < left + width && row >= top && row < top + height;
    }
}
