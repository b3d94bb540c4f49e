namespace Velmora.World;

/// <summary>How much of a place the window shows at once, as half the height of the view in cells.</summary>
static class ViewDistance
{
    /// <summary>The half height for which places give their limits.</summary>
    public const float Usual = 10;

    /// <summary>The shape of the window for which places give their limits.</summary>
    public const float PortraitShape = 9 / 16f;

    /// <summary>
    /// In a tall window the camera's middle lies so many cells below the hero, because a bar covers the window's lower
    /// end.
    /// </summary>
    public const float BelowHero = 2;

    /// <summary>
    /// The usual half height in a wide window, which has no bars above and below. With 1080 rows of pixels, art is then
    /// shown at exactly twice its size.
    /// </summary>
    const float Wide = 8.4375f;

    /// <summary>
    /// The smallest half height in a wide window: with 1080 rows of pixels, art is shown at three times its size.
    /// </summary>
    const float NearestWide = 5.625f;

    /// <summary>
    /// The largest half height in a wide window. A place that needs still more room is seen in parts.
    /// </summary>
    const float FurthestWide = 12.5f;

    /// <summary>The smallest half height in a tall window.</summary>
    const float NearestTall = 7.5f;

    /// <summary>
    /// The largest half height in a tall window. Up to there, the window shows a place's whole width and more above and
    /// below it.
    /// </summary>
    const float FurthestTall = 12.5f;

    /// <summary>Half of what a tall window shows between its upper and lower bars, in cells.</summary>
    public static readonly Vector2 BetweenBars = new(Usual * PortraitShape, Usual - BelowHero);

    /// <param name="shape">The window's width for each unit of its height.</param>
    /// <param name="whole">The size of a place that is seen as a whole, else null.</param>
    /// <param name="closeness">0 is the usual distance, 1 is as near as in the smallest places.</param>
    public static float InWideWindow(float shape, Vector2? whole, float closeness) =>
        whole is { } size
            ? Math.Clamp(Math.Max(size.X / shape, size.Y) / 2, NearestWide, FurthestWide)
            : float.Lerp(Wide, NearestWide, closeness);

    /// <summary>
    /// Small places that say how many columns are seen are shown from nearer, as long as all rows fit between the bars.
    /// </summary>
    /// <param name="shape">The window's width for each unit of its height.</param>
    /// <param name="whole">The size of a place that is seen as a whole, else null.</param>
    /// <param name="columns">The columns that the window shows at once; null if the camera follows the hero.</param>
    public static float InTallWindow(float shape, Vector2? whole, float? columns)
    {
        if (columns is not { } shown)
            return Math.Clamp(BetweenBars.X / shape, Usual, FurthestTall);
        var rows = whole is { } size ? size.Y / 2 + Usual - BetweenBars.Y : Usual;
        return Math.Clamp(Math.Max(shown / 2 / shape, Math.Min(rows, Usual)), NearestTall, FurthestTall);
    }
}
