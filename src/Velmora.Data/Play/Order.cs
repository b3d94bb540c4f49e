namespace Velmora.Play;

/// <summary>The player's wish for one step of the hero, whatever device he steers with.</summary>
/// <param name="Began">The player has just pressed or touched something.</param>
/// <param name="Ended">The player has just let go.</param>
/// <param name="IsHeld">The player is pressing something.</param>
/// <param name="Way">The wanted direction; None means to stay, null that there is nothing new.</param>
/// <param name="HasMore">
/// Another press waits for its turn, or a finger has come down and hasn't chosen a direction yet.
/// </param>
public readonly record struct Order(bool Began, bool Ended, bool IsHeld, Direction? Way, bool HasMore = false)
{
    const int Ways = (int)Direction.None + 2;

    /// <summary>The number of different orders, without <see cref="HasMore"/>.</summary>
    internal const int Count = 8 * Ways;

    /// <summary>The player lets go of everything.</summary>
    public static readonly Order Stop = new(Began: false, Ended: true, IsHeld: false, Direction.None);

    /// <summary>The player still presses what he has pressed.</summary>
    public static readonly Order Hold = new(Began: false, Ended: false, IsHeld: true, Way: null);

    public static Order Press(Direction way) => new(Began: true, Ended: false, IsHeld: true, way);

    /// <summary>The order as a number below <see cref="Count"/>, without <see cref="HasMore"/>.</summary>
    internal int Number =>
        ((Began ? 1 : 0) | (Ended ? 2 : 0) | (IsHeld ? 4 : 0)) * Ways + (Way is { } way ? (int)way + 1 : 0);

    internal static Order Of(int number)
    {
        var (flags, way) = Math.DivRem(number, Ways);
        return new((flags & 1) != 0, (flags & 2) != 0, (flags & 4) != 0, way == 0 ? null : (Direction)(way - 1));
    }
}
