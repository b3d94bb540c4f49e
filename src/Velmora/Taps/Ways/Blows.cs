using Velmora.Enemies;

namespace Velmora.Taps;

/// <summary>
/// Counts the blows that the hero still has to strike at an enemy. Each tap on the enemy asks for one, even if the hero
/// hasn't arrived yet.
/// </summary>
/// <param name="before">The blows for which earlier taps on this enemy have asked.</param>
sealed class Blows(Enemy foe, Blows? before)
{
    /// <summary>
    /// The most blows that wait. With more, the hero would stay long after the player has seen a danger.
    /// </summary>
    const int Most = 3;

    int hp = foe.hp;
    int left = LeftWithOneMore(before);

    /// <summary>Whether the hero has struck as often as he was told.</summary>
    public bool AreStruck => left <= 0;

    static int LeftWithOneMore(Blows? before)
    {
        before?.Count();
        return before is { AreStruck: false } ? Math.Min(before.left + 1, Most) : 1;
    }

    /// <summary>
    /// Counts a blow if the enemy has lost health since the last time. Call it in each step; blows by keys count, too.
    /// </summary>
    public void Count()
    {
        if (foe.hp >= hp)
            return;
        hp = foe.hp;
        left--;
    }
}
