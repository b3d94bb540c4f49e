namespace Velmora.World;

/// <summary>
/// Where the camera may stand in a place: between a position at the upper left and one at the lower right.
/// </summary>
/// <param name="Min">The leftmost and uppermost position. Its y is the larger one, because y grows upwards.</param>
readonly record struct ViewLimits(Vector2 Min, Vector2 Max)
{
    /// <summary>A place that is larger than the view by at most this much still rests in its middle.</summary>
    public const float Slack = 0.5f;

    /// <summary>
    /// A view that shows less than usual begins further up: by this many cells for each one that half its height lacks.
    /// </summary>
    const float HigherWhenNear = 0.1f;

    /// <summary>
    /// How far the camera looks beyond the left end of a place that is wider than the view, in cells: the HUD's column
    /// of buttons lies there, and not on a house.
    /// </summary>
    const float BelowButtons = 1;

    /// <summary>
    /// How much higher the camera looks to show the upper walls, unless the hero may stand in a lower gate.
    /// </summary>
    static float WallsAbove =>
        LocationManager.Instance.currentStage is { } stage && !stage.doors.Exists(IsBelow)
            ? Worlds.Of(stage.map).Walls
            : 0;

    static bool IsBelow(Door door) => door.direction == Direction.Down;

    /// <summary>Returns the limits for a place that a wide window shows as a whole.</summary>
    public static ViewLimits Around(Panorama place, Vector2 viewSize)
    {
        var reach = new Vector2(Math.Max(0, (place.Size.X - viewSize.X) / 2), 0);
        var left = place.Middle - reach;
        return new(reach.X > 0 ? left - new Vector2(BelowButtons, 0) : left, place.Middle + reach);
    }

    /// <summary>Lets a wide window show the same ends of the place as a tall one, and nothing beyond them.</summary>
    /// <param name="aside">
    /// How far to the right of its middle the camera stands before a place that fits the view.
    /// </param>
    public ViewLimits InWideWindow(Vector2 viewSize, float aside)
    {
        var (min, max) = this;
        var more = viewSize / 2 - ViewDistance.BetweenBars;
        min += new Vector2(more.X, -more.Y);
        max -= new Vector2(more.X, -more.Y);
        if (max.X - min.X < Slack)
        {
            var middle = (min.X + max.X) / 2 + aside;
            min.X = middle;
            max.X = middle;
        }
        if (min.Y - max.Y < Slack)
        {
            var middle = (min.Y + max.Y) / 2 + WallsAbove;
            min.Y = middle;
            max.Y = middle;
        }
        else
        {
            // A hero in an upper or lower gate must be seen from head to foot.
            min.Y += Math.Max(WallsAbove, Landscapes.Landscape.Lift.Y);
            max.Y -= Landscapes.Landscape.Lift.Y;
        }
        return new(min, max);
    }

    /// <summary>Moves the left limit of a place that scrolls sideways, for a tall window of this shape.</summary>
    /// <param name="shape">The window's width for each unit of its height.</param>
    public ViewLimits InTallWindow(float shape)
    {
        var left = shape / ViewDistance.PortraitShape * Min.X;
        return new(Min with { X = left }, Max with { X = Min.X - left + Max.X });
    }

    /// <summary>Fits the limits to the size of the view: a camera that sees less may go further.</summary>
    /// <param name="keepsColumn">Whether a place that doesn't scroll sideways stays where it is.</param>
    public ViewLimits SeenFrom(float halfHeight, bool keepsColumn)
    {
        var min = halfHeight / ViewDistance.Usual * Min;
        if (keepsColumn && Min.X == Max.X)
            min.X = Min.X;
        var max = Max + Min - min;
        min.Y += (ViewDistance.Usual - halfHeight) * HigherWhenNear;
        return new(min, max);
    }

    /// <summary>Returns limits between which the camera doesn't move sideways.</summary>
    public ViewLimits InMiddle()
    {
        var middle = (Min.X + Max.X) / 2;
        return new(Min with { X = middle }, Max with { X = middle });
    }
}
