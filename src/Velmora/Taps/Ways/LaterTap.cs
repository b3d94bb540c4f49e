namespace Velmora.Taps;

/// <summary>
/// A tap that the hero can't follow yet, because another place still glides past, or a cart carries him. He does so when he is
/// there.
/// </summary>
/// <param name="point">What was tapped. Places move: so it is kept as seen from the corner of its own.</param>
class LaterTap(Location here, Vector2 point)
{
    readonly Vector2 fromCorner = point - here.Object.Position;

    public Location Place => here;

    public Vector2 Point => here.Object.Position + fromCorner;

    public virtual bool IsDue => !LocationManager.Instance.IsOnTheWay && !GameManager.Instance.player.IsUnderway;
}
