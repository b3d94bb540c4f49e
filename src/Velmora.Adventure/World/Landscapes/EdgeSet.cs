namespace Velmora.World.Landscapes;

/// <summary>Which of the four cells around a point belong to an area.</summary>
[Flags]
enum Corners
{
    None = 0,
    UpperLeft = 1,
    UpperRight = 2,
    LowerLeft = 4,
    LowerRight = 8,
    Upper = UpperLeft | UpperRight,
    Lower = LowerLeft | LowerRight,
    Left = UpperLeft | LowerLeft,
    Right = UpperRight | LowerRight,
    All = Upper | Lower,
}

/// <summary>
/// Pieces that lie between four cells and carry an area's edge. The edge crosses each side of a piece at one of three
/// places. Chance picks that place for each side, and two pieces that share a side share its place, so they always
/// meet.
/// </summary>
sealed class EdgeSet
{
    const int Tile = Frame.ArtPixels;

    /// <summary>The number of places at which an edge may cross the side of a piece.</summary>
    const int Crossings = 3;

    /// <summary>How many pieces without an edge there are.</summary>
    const int InnerPieces = 8;

    /// <summary>The shapes in the rows of the drawn picture; the last row holds the pieces without an edge.</summary>
    static readonly Corners[] rows =
    [
        Corners.UpperLeft,
        Corners.UpperRight,
        Corners.LowerLeft,
        Corners.LowerRight,
        Corners.Upper,
        Corners.Lower,
        Corners.Left,
        Corners.Right,
        Corners.All ^ Corners.UpperLeft,
        Corners.All ^ Corners.UpperRight,
        Corners.All ^ Corners.LowerLeft,
        Corners.All ^ Corners.LowerRight,
        Corners.All,
    ];

    readonly Picture[,] pieces = new Picture[(int)Corners.All + 1, Crossings * Crossings];
    readonly int salt;
    readonly Terrain land;

    /// <param name="land">
    /// The ground of the map. Beyond the map edges run straight, so that they meet those of any other place.
    /// </param>
    /// <param name="salt">The seed of chance. Areas with the same seed have edges that run alike.</param>
    public EdgeSet(Picture set, int salt, Terrain land)
    {
        this.salt = salt;
        this.land = land;
        for (var row = 0; row < rows.Length; row++)
        for (var column = 0; column < Crossings * Crossings; column++)
            pieces[(int)rows[row], column] = set.Cut(new(column * Tile, row * Tile, Tile, Tile));
    }

    /// <summary>A piece without an edge, to show what such ground looks like.</summary>
    public static Picture Sample(Picture set, int variant) =>
        set.Cut(new(variant % InnerPieces * Tile, (rows.Length - 1) * Tile, Tile, Tile));

    /// <summary>The pieces around the upper left corner of a cell: none, one, or two that touch there.</summary>
    /// <param name="isInside">Whether a cell belongs to the area.</param>
    public (Placed First, Placed Second) At(int x, int row, Func<int, int, bool> isInside)
    {
        var (first, second) = ShapesAt(x, row, isInside);
        return (Piece(first, x, row), Piece(second, x, row));
    }

    /// <summary>The shapes around a point. Areas that touch only at this point are two pieces.</summary>
    public static (Corners First, Corners Second) ShapesAt(int x, int row, Func<int, int, bool> isInside) =>
        CornersAt(x, row, isInside) switch
        {
            Corners.UpperLeft | Corners.LowerRight => (Corners.UpperLeft, Corners.LowerRight),
            Corners.UpperRight | Corners.LowerLeft => (Corners.UpperRight, Corners.LowerLeft),
            var corners => (corners, Corners.None),
        };

    /// <summary>Whether a shape has a lower edge, below which a wall shows its front.</summary>
    public static bool Hangs(Corners corners) =>
        corners
            is Corners.UpperLeft
                or Corners.UpperRight
                or Corners.Upper
                or (Corners.All ^ Corners.LowerLeft)
                or (Corners.All ^ Corners.LowerRight);

    static Corners CornersAt(int x, int row, Func<int, int, bool> isInside) =>
        (isInside(x - 1, row - 1) ? Corners.UpperLeft : 0)
        | (isInside(x, row - 1) ? Corners.UpperRight : 0)
        | (isInside(x - 1, row) ? Corners.LowerLeft : 0)
        | (isInside(x, row) ? Corners.LowerRight : 0);

    Placed Piece(Corners corners, int x, int row)
    {
        if (corners == Corners.None)
            return default;
        if (corners == Corners.All)
            return new(corners, pieces[(int)corners, Chance.Pick(InnerPieces, x, row, salt + 2)]);

        int Upper() => Crossing(x, row - 1, salt);
        int Lower() => Crossing(x, row, salt);
        int Left() => Crossing(x - 1, row, salt + 1);
        int Right() => Crossing(x, row, salt + 1);

        // The corner that differs from the other three says which two sides the edge crosses.
        var single = int.IsPow2((int)corners) ? corners : Corners.All ^ corners;
        var (first, second) = corners switch
        {
            Corners.Upper or Corners.Lower => (Left(), Right()),
            Corners.Left or Corners.Right => (Upper(), Lower()),
            _ => ((single & Corners.Upper) != 0 ? Upper() : Lower(), (single & Corners.Left) != 0 ? Left() : Right()),
        };
        return new(corners, pieces[(int)corners, first * Crossings + second]);
    }

    int Crossing(int x, int row, int question) =>
        land.Contains(x, row) || land.IsAround(x, row) ? Chance.Pick(Crossings, x, row, question) : Crossings / 2;

    public readonly record struct Placed(Corners Corners, Picture? Picture);
}
