namespace Velmora.UI;

/// <summary>
/// Tells whether a player who presses Cancel only wants to get out. He then presses it several times in a row, without
/// looking at what opens or asks a question meanwhile.
/// </summary>
sealed class CancelPresses
{
    /// <summary>The longest pause between two presses of a player who hammers a key without looking.</summary>
    public const float HammerSeconds = 0.35f;

    /// <summary>For so long after a screen has closed, Cancel is still meant to leave.</summary>
    const float LeavingSeconds = 1;

    double closed = double.NegativeInfinity;
    double pressed = double.NegativeInfinity;

    static double Now => Game.Current.Time.Real.Now;

    /// <summary>
    /// Whether the last press came so soon after a screen had closed, or in such haste after another press, that the
    /// player only wants to leave, and not to open anything.
    /// </summary>
    public bool IsLeaving { get; private set; }

    /// <summary>Whether the player may still be hammering the key.</summary>
    public bool AreGoingOn => Now < pressed + HammerSeconds;

    /// <summary>Notes that Cancel was pressed.</summary>
    public void Add()
    {
        IsLeaving = Now < closed + LeavingSeconds || (IsLeaving && AreGoingOn);
        pressed = Now;
    }

    /// <summary>
    /// Notes that a screen has closed. The one that Cancel opens doesn't count: there each press closes or opens it.
    /// </summary>
    public void NoteClosed() => closed = Now;
}
