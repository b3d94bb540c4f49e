namespace Velmora.Waiting;

/// <summary>Something that the player can have again after a while, such as a gift.</summary>
public sealed class Cooldown(StoredMoment taken, TimeSpan length)
{
    /// <summary>
    /// The time that is left until the player can have it again: zero if that is now, or if he never had it.
    /// </summary>
    public TimeSpan Left => taken.Age is { } age && age < length ? length - age : TimeSpan.Zero;

    /// <summary>
    /// The time left in whole seconds, for a countdown. It is 0 only when the player can have it again.
    /// </summary>
    public int SecondsLeft => (int)Math.Ceiling(Left.TotalSeconds);

    public bool IsDue => Left == TimeSpan.Zero;

    /// <summary>When the wait ends, by this device's clock, as a message needs it.</summary>
    public DateTime DueAt => StoredMoment.After(Left);

    /// <summary>Starts the wait, because the player has just got it.</summary>
    public void Begin() => taken.SetNow();
}
