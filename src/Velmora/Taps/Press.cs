using Velmora.Props;

namespace Velmora.Taps;

/// <summary>A finger or the mouse has come down: what it means is settled then, whatever glides on below it.</summary>
/// <param name="ground">What the eye saw there as the hand set out.</param>
/// <param name="seen">Where nothing lies there, a coin or a door that was seen there earlier, or what has come there since.</param>
sealed class Press(Vector2 ground, Vector2 seen)
{
    public double Time { get; } = Now;

    public Vector2 Ground => ground;

    /// <summary>He hasn't waited for it to go up: a frame was golden.</summary>
    public bool HasStruck { get; set; }

    /// <summary>A finger came down on it. Pulled from there to the next one it sweeps them together; anywhere else it is a stick.</summary>
    public ItemDropCoin? FirstCoin { get; set; }

    static double Now => Game.Current.Time.Real.Now;

    public bool IsYoungerThan(float seconds) => Now <= Time + seconds;

    /// <summary>Nothing was there when the hand set out, but something before or since.</summary>
    /// <param name="isStepAside">Nobody means a coin who has to get away.</param>
    public Vector2 PointMeant(bool isStepAside, Location here)
    {
        var isSeen =
            Meant.IsPlain(ground, here)
            && Meant.ThingAt(seen, here) switch
            {
                null => false,
                ItemDropCoin => !isStepAside,
                _ => !Meant.IsRoomBeside(Meant.CellAt(ground, here), here),
            };
        return isSeen ? seen : ground;
    }
}
