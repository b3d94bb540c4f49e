namespace Velmora.Taps;

/// <summary>He was told where to go, and can't yet: another place still glides past, or a cart carries him. He goes when he is there.</summary>
/// <param name="point">Seen from the place's corner: places move, too.</param>
/// <param name="ride">It has to take him across first.</param>
sealed class Later(Location here, Vector2 point, Crossing? ride)
{
    /// <summary>He takes the cart for it. Whoever steers meanwhile, or taps, has changed his mind.</summary>
    public bool IsCrossing => ride is not null;

    public Location Place => here;

    public Vector2 Point => here.Object.Position + point;

    public bool IsDue =>
        !LocationManager.Instance.IsOnTheWay
        && !GameManager.Instance.player.IsUnderway
        && (ride is null || ride.IsOver && InputManager.Instance.detectionEnabled);
}
