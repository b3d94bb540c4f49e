namespace Velmora.Waiting;

/// <summary>Something that can be had again after a while, such as a gift.</summary>
public sealed class Cooldown(StoredMoment taken, TimeSpan length)
{
    /// <summary>Zero when it is due, as it is for whoever never had it.</summary>
    public TimeSpan Left => taken.Age is { } age && age < length ? length - age : TimeSpan.Zero;

    /// <summary>Whole ones, for a countdown: 0 only when it is due.</summary>
    public int SecondsLeft => (int)Math.Ceiling(Left.TotalSeconds);

    public bool IsDue => Left == TimeSpan.Zero;

    /// <summary>By this device's clock, as a message needs it.</summary>
    public DateTime DueAt => StoredMoment.After(Left);

    /// <summary>He has it. The next comes later.</summary>
    public void Begin() => taken.SetNow();
}
