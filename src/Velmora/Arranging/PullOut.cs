namespace Velmora.Arranging;

/// <summary>
/// How something comes out of a list onto the bench: a finger pulls it there, and keys take it along as long as Submit is
/// held. Or it is pressed, and then a cell. Its button hands on what it hears.
/// </summary>
/// <param name="toBench">It lies that way from the list.</param>
/// <param name="take">Out of the list, if he may have it.</param>
/// <param name="picture">Shows it while it hangs over buttons.</param>
/// <param name="mark">Shows whether it is chosen.</param>
public sealed class PullOut(
    Hands hands,
    CellFrame frame,
    Vector2 toBench,
    Func<ICarried?> take,
    Func<Widget> picture,
    Action<bool> mark
)
{
    int presses;

    /// <summary>Along the list it scrolls.</summary>
    public bool Wants(Vector2 way) => IsTowards(toBench, way);

    public static bool IsTowards(Vector2 bench, Vector2 way) =>
        way != Vector2.Zero && Vector2.Dot(way, bench) > MathF.Abs(Vector2.Dot(way, new(bench.Y, bench.X)));

    internal ICarried? Take()
    {
        presses = 0;
        return take();
    }

    internal void Show(bool isChosen) => mark(isChosen);

    /// <summary>The next cell gets it. Whoever presses again and again hears that he can pull it, too.</summary>
    public void Choose(Widget button)
    {
        hands.Chosen = this;
        if (++presses > 1)
            ScreenNotifications.Instance.ShowBalloonNotification(
                Game.Current.Input.IsByKeys ? "AlertDragItemKeys" : "AlertDragItem",
                button
            );
    }

    /// <summary>Its button goes.</summary>
    public void Forget()
    {
        if (hands.Chosen == this)
            hands.Chosen = null;
    }

    public void Begin(Finger finger)
    {
        if (hands.Holds.AreFree && Take() is { } piece)
            hands.Take(piece, finger.Position, picture());
    }

    public void Move(Finger finger) => hands.MoveTo(finger.Position);

    public void End()
    {
        if (Game.Current.Input.WasInterrupted)
            hands.Cancel();
        else if (hands.Carried is not null)
            hands.Release();
    }

    /// <returns>Whether the direction is used up.</returns>
    public bool UseDirection(Vector2 way)
    {
        if (!ScreenKeys.Instance.IsSubmitHeld || way != toBench && way != Vector2.UnitY)
            return false;
        if (hands.Holds.AreFree && Take() is { } piece)
        {
            ScreenKeys.Instance.GoToGame();
            frame.Take(piece);
        }
        return true;
    }
}
