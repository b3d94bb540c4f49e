namespace Velmora.Core;

/// <summary>The grid's geometry: directions, cells, angles, and the depth rule by which lower rows cover higher ones.</summary>
public static class Extensions
{
    /// <summary>Draw orders between one row of the grid and the next.</summary>
    public const int layersDistance = 20;

    /// <summary>Directions on the screen. Saved records and paths keep one as its number.</summary>
    public enum Direction
    {
        Left,
        Right,
        Up,
        Down,
        None,
    }

    /// <summary>A figure's front, as the angle that <see cref="FaceObject"/> takes off.</summary>
    public enum FacingDirection
    {
        RIGHT = 0,
        DOWN = 90,
        LEFT = 180,
        UP = 270,
    }

    /// <summary>A cell of the grid {column, row}, rows counted from the top; or a pair of whole numbers.</summary>
    public readonly record struct Vector2Int(int x, int y)
    {
        /// <summary>The neighbour in a direction. Up is one row less.</summary>
        public static Vector2Int operator +(Vector2Int cell, Direction direction)
        {
            var step = direction.ToVector2Int();
            return new Vector2Int(cell.x + step.x, cell.y - step.y);
        }

        public static Vector2Int operator -(Vector2Int cell, Direction direction) =>
            cell + direction.OpositeDirection();

        /// <summary>The middle of the cell in its place's space.</summary>
        public Vector2 Centre => new(x + 0.5f, 0.5f - y);

        public override string ToString() => $"{{{x}, {y}}}";
    }

    // ---- Directions

    public static Direction OpositeDirection(this Direction direction) =>
        direction switch
        {
            Direction.Left => Direction.Right,
            Direction.Right => Direction.Left,
            Direction.Up => Direction.Down,
            Direction.Down => Direction.Up,
            _ => Direction.None,
        };

    public static bool IsHorizontal(this Direction direction) => direction is Direction.Left or Direction.Right;

    public static bool IsVertical(this Direction direction) => direction is Direction.Up or Direction.Down;

    /// <summary>One unit in that direction, y upwards.</summary>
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

    /// <summary>Degrees against the clock, from the right.</summary>
    public static float ToRotation(this Direction direction) =>
        direction switch
        {
            Direction.Left => 180,
            Direction.Up => 90,
            Direction.Down => 270,
            _ => 0,
        };

    /// <summary>The same for exact unit vectors; any other gives 0.</summary>
    public static float Vector2ToRotation(this Vector2 vector) =>
        vector switch
        {
            { X: 1 } => 0,
            { X: -1 } => 180,
            { Y: 1 } => 90,
            { Y: -1 } => 270,
            _ => 0,
        };

    /// <summary>Sideways wins over up and down; no way at all is down.</summary>
    public static Direction ToDirection(this Vector2 way) =>
        way.X switch
        {
            > 0 => Direction.Right,
            < 0 => Direction.Left,
            _ => way.Y > 0 ? Direction.Up : Direction.Down,
        };

    /// <summary>The direction of one step, y upwards.</summary>
    public static Direction ToDirection(this Vector2Int step) =>
        step switch
        {
            { x: 1 } => Direction.Right,
            { y: 1 } => Direction.Up,
            { y: -1 } => Direction.Down,
            _ => Direction.Left,
        };

    /// <summary>1 for a quarter turn with the clock, otherwise −1.</summary>
    public static int RotationDirection(Direction start, Direction end) =>
        (start, end) switch
        {
            (Direction.Left, Direction.Up) => 1,
            (Direction.Right, Direction.Down) => 1,
            (Direction.Up, Direction.Right) => 1,
            (Direction.Down, Direction.Left) => 1,
            _ => -1,
        };

    /// <summary>Degrees against the clock from the right, 0 up to but never 360. No way at all gives 0.</summary>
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

    /// <summary>x without its fraction.</summary>
    public static int IntX(this Vector2 vector) => (int)vector.X;

    // ---- Depth

    public static int GetSortingOrder(int row) => row * layersDistance + 10;

    /// <param name="extra">0 to 19: the order of an object's parts within its row.</param>
    public static void UpdateSpriteDepth(this Drawable sprite, int row, int extra = 0) =>
        sprite.Order = GetSortingOrder(row) + extra;

    // ---- Objects

    /// <summary>The object and everything below it.</summary>
    public static void SetLayerRecursively(this SceneObject thing, int layer)
    {
        thing.Layer = layer;
        foreach (var child in thing.Children)
            child.SetLayerRecursively(layer);
    }

    /// <summary>Turns the object so that its front looks at the point.</summary>
    public static void FaceObject(this SceneObject thing, Vector2 target, FacingDirection facing) =>
        thing.LocalRotation = (target - thing.Position).VectorToAngle() - (int)facing;

    // ---- Chance and lists

    /// <summary>From 1 up to max − 1, with either sign.</summary>
    public static float RandomNegativeAndPositive(float max) =>
        Game.Current.Random.Between(1f, max - 1) * (Game.Current.Random.Below(2) == 0 ? -1 : 1);

    public static T GetRandom<T>(this IReadOnlyList<T> choices) => Game.Current.Random.Pick(choices);

    public static void Shuffle<T>(this IList<T> list)
    {
        for (var left = list.Count; left > 1; left--)
        {
            var chosen = Game.Current.Random.Below(left);
            (list[chosen], list[left - 1]) = (list[left - 1], list[chosen]);
        }
    }

    /// <summary>A grid of the new size that keeps what both have in common.</summary>
    public static T[,] ResizeArray<T>(this T[,] grid, int rows, int cols)
    {
        var resized = new T[rows, cols];
        for (var row = 0; row < Math.Min(rows, grid.GetLength(0)); row++)
        for (var col = 0; col < Math.Min(cols, grid.GetLength(1)); col++)
            resized[row, col] = grid[row, col];
        return resized;
    }
}
