namespace Velmora.UI;

/// <summary>
/// A figure of the game in a picture on a screen, usually at twice its size. It moves while the game stands still.
/// </summary>
public sealed class Figure : Image
{
    public const int Zoom = 2;

    /// <summary>Room for the widest figure. Its picture may reach beyond that.</summary>
    const float Side = 48;

    public Figure([ContentName(ContentKind.Subject)] string subject, string clip = "Idle", int zoom = Zoom)
    {
        Ground = Anchor.Bottom;
        LocalScale = new Vector2(zoom);
        Add(new Animator(subject) { IsInRealTime = true }).Play(clip);
        this.Sized(Side, Side);
    }
}
