using Velmora.UI;

namespace Velmora.Arranging;

/// <summary>
/// How something comes out of a list onto the bench: a finger pulls it there, or presses it and then a cell. Keys press it and
/// have it in the hand. Its button hands on what it hears.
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
        if (Game.Current.Input.IsByKeys)
        {
            Carry();
            return;
        }
        hands.Chosen = this;
        if (++presses > 1)
            ScreenNotifications.Instance.ShowBalloonNotification("AlertDragItem", button);
    }

    /// <summary>Keys lead it from cell to cell, and see where it fits.</summary>
    internal void Carry()
    {
        if (!hands.Holds.AreFree || Take() is not { } piece)
            return;
        if (Game.Current.Canvas.Focus.Current is not null)
            ScreenKeys.Instance.GoToGame();
        frame.Take(piece, this);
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
}
