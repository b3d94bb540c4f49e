using Velmora.Props;

namespace Velmora.Taps;

/// <summary>A finger or the mouse has come down: what it means is settled then, whatever glides on below it.</summary>
/// <param name="ground">The point of the world that the eye saw there as the hand set out.</param>
/// <param name="seen">A coin or a door that was seen there earlier, or what has come there since. Counts only where nothing
/// lies on the ground.</param>
sealed class Press(Vector2 ground, Vector2 seen)
{
    public double Time { get; } = Now;

    public Vector2 Ground => ground;

    /// <summary>The hero has struck already, and hasn't waited for the finger to go up: a frame was golden.</summary>
    public bool HasStruck { get; set; }

    /// <summary>The finger has been pulled from where it came down: it may be on a stick.</summary>
    public bool HasSteered { get; set; }

    /// <summary>
    /// The coin on which a finger came down. Pulled from there to the next coin it sweeps them together; anywhere else it is a
    /// stick.
    /// </summary>
    public ItemDropCoin? FirstCoin { get; set; }

    static double Now => Game.Current.Time.Real.Now;

    public bool IsYoungerThan(float seconds) => Now <= Time + seconds;

    /// <summary>
    /// The point to which a tap sends the hero: the ground, or what was seen there before or since, if nothing lay there when
    /// the hand set out.
    /// </summary>
    /// <param name="isStepAside">The hero has to get away: then nobody means a coin.</param>
    public Vector2 PointMeant(bool isStepAside, Location here)
    {
        var isSeen =
            HitTest.IsPlain(ground, here)
            && HitTest.ThingAt(seen, here) switch
            {
                null => false,
                ItemDropCoin => !isStepAside,
                _ => !HitTest.IsRoomBeside(HitTest.CellAt(ground, here), here),
            };
        return isSeen ? seen : ground;
    }
}
