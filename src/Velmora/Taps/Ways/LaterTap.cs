namespace Velmora.Taps;

/// <summary>
/// A tap that the hero can't follow yet, because he is on his way to another place or in a cart. He follows it when he
/// has arrived.
/// </summary>
/// <param name="point">
/// The point that was tapped. It is stored relative to the corner of its place, because places move.
/// </param>
class LaterTap(Location here, Vector2 point)
{
    readonly Vector2 fromCorner = point - here.Object.Position;

    public Location Place => here;

    public Vector2 Point => here.Object.Position + fromCorner;

    public virtual bool IsDue => !LocationManager.Instance.IsOnTheWay && !GameManager.Instance.player.IsUnderway;
}
