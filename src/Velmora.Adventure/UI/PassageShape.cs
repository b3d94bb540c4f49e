namespace Velmora.UI;

/// <summary>A stretch of a horizontal line. An empty one ends before it begins.</summary>
readonly record struct Stretch(float Left, float Right)
{
    public static readonly Stretch Empty = new(1, -1);

    public bool IsEmpty => Left >= Right;
}

/// <summary>
/// The shape of the hole in a <see cref="Passage"/>, made of a few rounded pieces. Its middle is (0, 0), it is about 2
/// high, and y points up.
/// </summary>
sealed class PassageShape
{
    public const string Paw = "paw";

    enum Form
    {
        Round,
        Pointed,
        Straight,
    }

    /// <param name="Slant">How far the piece leans to the right for each unit up.</param>
    readonly record struct Piece(
        float X,
        float Y,
        float HalfWidth,
        float HalfHeight,
        Form Form = default,
        float Slant = 0
    )
    {
        /// <summary>Returns the part of a horizontal line that the piece covers.</summary>
        /// <param name="wider">How much larger than usual the piece is.</param>
        public Stretch At(float y, float wider)
        {
            var up = (y - Y) / (HalfHeight + wider);
            var rest = 1 - up * up;
            if (rest <= 0)
                return Stretch.Empty;
            var half =
                (HalfWidth + wider)
                * Form switch
                {
                    Form.Round => MathF.Sqrt(rest),
                    Form.Pointed => rest,
                    _ => 1,
                };
            var middle = X + Slant * (y - Y);
            return new(middle - half, middle + half);
        }

        /// <summary>Returns about how far a point is from the piece, as if it were round.</summary>
        public float DistanceTo(Vector2 point)
        {
            var across = (point.X - X - Slant * (point.Y - Y)) / HalfWidth;
            var up = (point.Y - Y) / HalfHeight;
            return (MathF.Sqrt(across * across + up * up) - 1) * Math.Min(HalfWidth, HalfHeight);
        }
    }

    static readonly Dictionary<string, PassageShape> all = new()
    {
        [Paw] = new(
            new(X: 0, Y: -0.2f, HalfWidth: 0.62f, HalfHeight: 0.5f),
            new(-0.36f, -0.45f, 0.34f, 0.3f),
            new(0.36f, -0.45f, 0.34f, 0.3f),
            new(-0.94f, 0.36f, 0.22f, 0.33f, Slant: -0.3f),
            new(-0.34f, 0.83f, 0.25f, 0.37f, Slant: -0.1f),
            new(0.34f, 0.83f, 0.25f, 0.37f, Slant: 0.1f),
            new(0.94f, 0.36f, 0.22f, 0.33f, Slant: 0.3f)
        ),
        ["leaf"] = new(
            new(0, 0.1f, 0.66f, 1.05f, Form.Pointed, Slant: 0.45f),
            new(-0.5f, -1, 0.06f, 0.3f, Form.Straight, Slant: 0.45f)
        ),
        ["bear"] = new(new(0, -0.12f, 1, 0.8f), new(-0.76f, 0.56f, 0.3f, 0.3f), new(0.76f, 0.56f, 0.3f, 0.3f)),
        ["note"] = new(
            new(0, -0.1f, 0.66f, 0.5f, Slant: 0.35f),
            new(0.58f, 0.6f, 0.08f, 0.65f, Form.Straight),
            new(0.85f, 0.85f, 0.2f, 0.42f, Form.Pointed, Slant: -0.7f)
        ),
    };

    readonly Piece[] pieces;

    PassageShape(params Piece[] pieces) => this.pieces = pieces;

    public static IReadOnlyCollection<string> Names => all.Keys;

    /// <summary>The largest number of pieces that a shape has.</summary>
    public static int MostPieces { get; } = all.Values.Max(shape => shape.pieces.Length);

    public static PassageShape Of(string name) => all[name];

    /// <summary>
    /// Whether a point lies within the first and largest piece. A rectangle whose corners all lie there is visible as a
    /// whole.
    /// </summary>
    public bool Contains(Vector2 point)
    {
        var span = pieces[0].At(point.Y, wider: 0);
        return span.Left <= point.X && point.X <= span.Right;
    }

    /// <summary>Returns about how far a point is from the hole's edge; a negative number within the hole.</summary>
    public float DistanceTo(Vector2 point)
    {
        var least = float.MaxValue;
        foreach (var piece in pieces)
            least = Math.Min(least, piece.DistanceTo(point));
        return least;
    }

    /// <summary>Finds the parts of a horizontal line that lie within the hole, from left to right.</summary>
    /// <param name="wider">How much larger than usual each piece is.</param>
    /// <returns>The number of these parts, which may overlap.</returns>
    public int GapsAt(float y, float wider, Span<Stretch> gaps)
    {
        var count = 0;
        foreach (var piece in pieces)
        {
            var span = piece.At(y, wider);
            if (span.IsEmpty)
                continue;
            var at = count++;
            for (; at > 0 && gaps[at - 1].Left > span.Left; at--)
                gaps[at] = gaps[at - 1];
            gaps[at] = span;
        }
        return count;
    }
}
