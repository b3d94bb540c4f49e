using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// A press of a finger or a mouse button. Its meaning is fixed when it begins, whatever moves below it afterwards.
/// </summary>
/// <param name="ground">The point of the world that the player saw there when the hand set out.</param>
/// <param name="seen">
/// A coin or door that was seen there a little earlier, or what is there now. It counts only if nothing lies on the
/// ground.
/// </param>
sealed class Press(Vector2 ground, Vector2 seen)
{
    public double Time { get; } = Now;

    public Vector2 Ground => ground;

    /// <summary>
    /// Whether the hero has struck already, without waiting for the finger to go up, because the enemy could be hurt at
    /// that moment.
    /// </summary>
    public bool HasStruck { get; set; }

    /// <summary>Whether the finger has moved since it came down, so that it may be steering with the stick.</summary>
    public bool HasSteered { get; set; }

    /// <summary>
    /// The coin on which the finger came down. If the finger moves from there to another coin, the hero fetches both;
    /// anywhere else it steers with the stick.
    /// </summary>
    public ItemDropCoin? FirstCoin { get; set; }

    static double Now => Game.Current.Time.Real.Now;

    public bool IsYoungerThan(float seconds) => Now <= Time + seconds;

    /// <summary>
    /// Returns the point to which a tap sends the hero. If nothing lay on the ground when the hand set out, this is
    /// whatever was seen there shortly before or after.
    /// </summary>
    public Vector2 PointMeant(Location here)
    {
        var isSeen =
            HitTest.IsPlain(ground, here)
            && HitTest.ThingAt(seen, here) switch
            {
                null => false,
                // Beside an enemy nobody thinks of a coin that lay there earlier.
                ItemDropCoin => here.IsCalm || here.IsQuiet(GameManager.Instance.player.currentPosIndex),
                _ => !HitTest.IsRoomBeside(HitTest.CellAt(ground, here), here),
            };
        return isSeen ? seen : ground;
    }
}
