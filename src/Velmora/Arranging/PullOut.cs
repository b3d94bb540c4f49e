using Velmora.UI;

namespace Velmora.Arranging;

/// <summary>
/// Brings a piece out of a list onto the bench. A finger pulls it there, or presses first the piece and then a cell.
/// With keys, a press picks the piece up. The piece's button passes its events on to this object.
/// </summary>
/// <param name="toBench">The direction from the list to the bench.</param>
/// <param name="take">Takes the piece out of the list, or returns null if the player can't have it.</param>
/// <param name="picture">Creates a picture of the piece, shown while it hangs over buttons.</param>
/// <param name="mark">Shows whether the piece is chosen.</param>
public sealed class PullOut(
    Hands hands,
    CellFrame frame,
    Vector2 toBench,
    Func<ICarried?> take,
    Func<Widget> picture,
    Action<bool> mark
)
{
    /// <summary>How often the player has pressed the button without bringing the piece onto the bench.</summary>
    int presses;

    /// <summary>The piece that a finger has pulled out of the list; null when the finger has gone up.</summary>
    ICarried? pulled;

    /// <summary>
    /// Whether that piece still hangs on its finger. Another finger may have taken something else since.
    /// </summary>
    bool IsPulling => pulled is not null && hands.Carried == pulled;

    /// <summary>Whether a pull leads to the bench. A pull along the list scrolls it.</summary>
    public bool Wants(Vector2 way) => IsTowards(toBench, way);

    public static bool IsTowards(Vector2 bench, Vector2 way) =>
        way != Vector2.Zero && Vector2.Dot(way, bench) > MathF.Abs(Vector2.Dot(way, new(bench.Y, bench.X)));

    /// <summary>Takes the piece out of the list. Whatever the hands still hold goes back first.</summary>
    internal ICarried? Take()
    {
        presses = 0;
        hands.Cancel();
        return take();
    }

    internal void Show(bool isChosen) => mark(isChosen);

    /// <summary>
    /// Chooses the piece for the next cell that the player presses. If he presses the button several times, he is told
    /// that he can also pull the piece.
    /// </summary>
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

    /// <summary>
    /// Hangs the piece on the frame, which keys move from cell to cell, so that the player sees where it fits.
    /// </summary>
    internal void Carry()
    {
        if (!hands.Holds.AreFree || Take() is not { } piece)
            return;
        if (Game.Current.Canvas.Focus.Current is not null)
            ScreenKeys.Instance.GoToGame();
        frame.Take(piece, this);
    }

    /// <summary>Called when the piece's button is removed. No finger pulls there any more.</summary>
    public void Forget()
    {
        if (IsPulling)
            hands.Cancel();
        if (hands.Chosen == this)
            hands.Chosen = null;
    }

    public void Begin(Finger finger)
    {
        pulled = hands.Holds.AreFree ? Take() : null;
        if (pulled is not null)
            hands.Take(pulled, finger.Position, picture());
    }

    public void Move(Finger finger)
    {
        if (IsPulling)
            hands.MoveTo(finger.Position);
    }

    public void End()
    {
        if (IsPulling && Game.Current.Input.WasInterrupted)
            hands.Cancel();
        else if (IsPulling)
            hands.Release();
        pulled = null;
    }
}
