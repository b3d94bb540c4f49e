namespace Velmora.Play;

/// <summary>What the player wants of the hero in one step, whatever he steers with.</summary>
/// <param name="Began">He has just pressed or touched something.</param>
/// <param name="Ended">He has just let go.</param>
/// <param name="IsHeld">He presses something.</param>
/// <param name="Way">Where to; None means stay, null says nothing new.</param>
/// <param name="HasMore">Another press waits for its turn, or a finger has come down and doesn't yet say where to.</param>
public readonly record struct Order(bool Began, bool Ended, bool IsHeld, Direction? Way, bool HasMore = false)
{
    /// <summary>He lets go, whatever he holds.</summary>
    public static readonly Order Stop = new(false, true, false, Direction.None);

    /// <summary>He still presses what he has pressed.</summary>
    public static readonly Order Hold = new(false, false, true, Way: null);

    public static Order Press(Direction way) => new(Began: true, Ended: false, IsHeld: true, way);

    const int Ways = (int)Direction.None + 2;
    internal const int Count = 8 * Ways;

    /// <summary>From 0 up to <see cref="Count"/>, whether there is more or not.</summary>
    internal int Number =>
        ((Began ? 1 : 0) | (Ended ? 2 : 0) | (IsHeld ? 4 : 0)) * Ways + (Way is { } way ? (int)way + 1 : 0);

    internal static Order Of(int number)
    {
        var (flags, way) = Math.DivRem(number, Ways);
        return new((flags & 1) != 0, (flags & 2) != 0, (flags & 4) != 0, way == 0 ? null : (Direction)(way - 1));
    }
}
