namespace Velmora.World;

/// <summary>Finds the camera position that shows a point of the place, and nothing beyond the place's limits.</summary>
sealed class Framing(CameraController camera, PixelPerfectCamera view)
{
    /// <summary>The distance between the hero and a gamepad that covers the window's side.</summary>
    const float AroundHero = 1;

    static bool IsWide => Game.Current.Outside.Screen.IsLandscape;

    /// <summary>Whether the window shows all of the place, even if a gamepad covers its sides.</summary>
    public bool FitsWindow =>
        IsWide && camera.WideView is { Size: var whole } && whole.X <= 2 * view.cameraSize.X + ViewLimits.Slack;

    /// <summary>
    /// How far the camera's middle lies below the point that should be seen: a tall window has a bar at its lower end.
    /// </summary>
    public float Below => IsWide ? 0 : ViewDistance.BelowHero * view.cam.HalfHeight / ViewDistance.Usual;

    /// <summary>
    /// The camera position that shows a point in the middle of what the HUD leaves free, as far as the place's limits
    /// allow.
    /// </summary>
    public Vector2 Show(Vector2 point) =>
        Nearest(new Vector2(FitsWindow ? BesideGamepad(point.X) : point.X, point.Y - Below));

    /// <summary>The camera position within the place's limits that is nearest to a wished one.</summary>
    public Vector2 Nearest(Vector2 wished)
    {
        var (min, max) = (camera.minCameraPosition, camera.maxCameraPosition);
        return new Vector2(Clamp(wished.X, min.X, max.X), min.Y > max.Y ? Clamp(wished.Y, max.Y, min.Y) : Rest);
    }

    /// <summary>
    /// The camera's x for a place that fits the window: its middle, unless the gamepad would then cover the hero.
    /// </summary>
    float BesideGamepad(float hero)
    {
        var free = camera.ViewSize.X / 2 - AroundHero;
        return hero - Math.Clamp(hero - camera.WideView!.Value.Middle.X, -free, free);
    }

    /// <summary>
    /// The camera's y before a place that is lower than the window. A tall window begins with the place's upper edge,
    /// unless that leaves half of the window empty; a place that says how many columns are seen lies in the middle.
    /// Still taller windows show more above and below the place.
    /// </summary>
    float Rest
    {
        get
        {
            if (!IsWide && camera.Columns is not null && camera.WideView is { Middle.Y: var own })
                return own;
            var upper = camera.minCameraPosition.Y;
            var middle = (upper + camera.maxCameraPosition.Y) / 2;
            var more = Math.Max(0, view.cam.HalfHeight - ViewDistance.Usual);
            return IsWide ? middle : Math.Min(middle, Math.Max(upper, middle - Below) + more) - camera.AboveKey;
        }
    }

    /// <summary>Keeps a value between two others. Where the lower one lies above the higher one, it wins.</summary>
    static float Clamp(float value, float low, float high) =>
        value < low ? low
        : value > high ? high
        : value;
}
