namespace Velmora.Core;

/// <summary>
/// The grid's geometry: directions, cells, angles, and the depth rule by which lower rows cover higher ones.
/// </summary>
public static class Extensions
{
    /// <summary>The difference in drawing order between one row of the grid and the next.</summary>
    public const int layersDistance = 20;

    /// <summary>A direction on the screen. Saved records and paths store its number.</summary>
    public enum Direction
    {
        Left,
        Right,
        Up,
        Down,
        None,
    }

    /// <summary>A cell of the grid {column, row}, rows counted from the top; or a pair of whole numbers.</summary>
    public readonly record struct Vector2Int(int x, int y)
    {
        /// <summary>Returns the neighbouring cell in a direction. Up is one row less.</summary>
        public static Vector2Int operator +(Vector2Int cell, Direction direction)
        {
            var step = direction.ToVector2Int();
            return new Vector2Int(cell.x + step.x, cell.y - step.y);
        }

        public static Vector2Int operator -(Vector2Int cell, Direction direction) =>
            cell + direction.OpositeDirection();

        public static Vector2Int operator +(Vector2Int cell, Vector2Int other) =>
            new(cell.x + other.x, cell.y + other.y);

        /// <summary>The middle of the cell, in the coordinates of its place.</summary>
        public Vector2 Centre => new(x + 0.5f, 0.5f - y);

        /// <summary>Whether the other cell is exactly one step away.</summary>
        public bool IsBeside(Vector2Int other) => Math.Abs(x - other.x) + Math.Abs(y - other.y) == 1;

        /// <summary>Whether the other cell is within this distance, diagonals included.</summary>
        public bool IsAround(Vector2Int other, int distance = 1) =>
            this != other && Math.Max(Math.Abs(x - other.x), Math.Abs(y - other.y)) <= distance;

        /// <summary>
        /// Returns the direction in which another cell lies. Left and right have precedence over up and down.
        /// </summary>
        public Direction DirectionTo(Vector2Int other) => (other.Centre - Centre).ToDirection();

        public override string ToString() => $"{{{x}, {y}}}";
    }

    // ---- Directions

    static readonly Direction[] sides = [Direction.Left, Direction.Right, Direction.Up, Direction.Down];

    extension(Direction)
    {
        /// <summary>The four directions, without <see cref="Direction.None"/>.</summary>
        public static Direction[] Sides => sides;
    }

    public static Direction OpositeDirection(this Direction direction) =>
        direction switch
        {
            Direction.Left => Direction.Right,
            Direction.Right => Direction.Left,
            Direction.Up => Direction.Down,
            Direction.Down => Direction.Up,
            _ => Direction.None,
        };

    /// <summary>Returns the direction's name as pictures and clips have it, such as "left".</summary>
    public static string PictureName(this Direction direction) => direction.ToString().ToLowerInvariant();

    public static bool IsHorizontal(this Direction direction) => direction is Direction.Left or Direction.Right;

    public static bool IsVertical(this Direction direction) => direction is Direction.Up or Direction.Down;

    /// <summary>Returns one step in the direction, y upwards.</summary>
    public static Vector2Int ToVector2Int(this Direction direction) =>
        direction switch
        {
            Direction.Left => new Vector2Int(-1, 0),
            Direction.Right => new Vector2Int(1, 0),
            Direction.Up => new Vector2Int(0, 1),
            Direction.Down => new Vector2Int(0, -1),
            _ => default,
        };

    /// <inheritdoc cref="ToVector2Int(Direction)"/>
    public static Vector2 ToVector2(this Direction direction) => direction.ToVector2Int().ToVector2();

    /// <summary>
    /// Returns how somebody leans who turns to another direction: 1 to the left, −1 to the right, 0 for a turn back.
    /// </summary>
    public static float LeanTo(this Direction from, Direction to)
    {
        var (old, now) = (from.ToVector2(), to.ToVector2());
        return old.X * now.Y - old.Y * now.X;
    }

    /// <summary>Returns the angle of the direction in degrees, anticlockwise from the right.</summary>
    public static float ToRotation(this Direction direction) =>
        direction switch
        {
            Direction.Left => 180,
            Direction.Up => 90,
            Direction.Down => 270,
            _ => 0,
        };

    /// <summary>
    /// Returns the direction of a vector. Left and right have precedence over up and down; a vector without length
    /// gives down.
    /// </summary>
    public static Direction ToDirection(this Vector2 way) =>
        way.X switch
        {
            > 0 => Direction.Right,
            < 0 => Direction.Left,
            _ => way.Y > 0 ? Direction.Up : Direction.Down,
        };

    /// <summary>Returns the direction of a single step, y upwards.</summary>
    public static Direction ToDirection(this Vector2Int step) =>
        step switch
        {
            { x: 1 } => Direction.Right,
            { y: 1 } => Direction.Up,
            { y: -1 } => Direction.Down,
            _ => Direction.Left,
        };

    /// <summary>
    /// Returns the angle of a vector in degrees, anticlockwise from the right: from 0 up to, but not including, 360. A
    /// vector without length gives 0.
    /// </summary>
    public static float VectorToAngle(this Vector2 way)
    {
        if (way == Vector2.Zero)
            return 0;
        var angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        return angle < 0 ? angle + 360 : angle;
    }

    // ---- Cells and vectors

    public static Vector2Int ToVector2Int(this Vector2 vector) =>
        new((int)MathF.Round(vector.X), (int)MathF.Round(vector.Y));

    public static Vector2 ToVector2(this Vector2Int pair) => new(pair.x, pair.y);

    // ---- Depth

    /// <summary>Returns the drawing order of what stands on a row, with room for things before and behind it.</summary>
    public static int GetSortingOrder(int row) => row * layersDistance + layersDistance / 2;
}
