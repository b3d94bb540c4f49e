using Velmora.Enemies;

namespace Velmora.Taps;

/// <summary>
/// Counts the blows that the hero still owes an enemy: each tap on it is one, also a tap that comes before he has got there.
/// </summary>
/// <param name="before">The blows that he owed already.</param>
sealed class Blows(Enemy foe, Blows? before)
{
    /// <summary>More would keep him there long after the player has seen a danger.</summary>
    const int Most = 3;

    int hp = foe.hp;
    int left = before is { AreStruck: false } ? Math.Min(before.left + 1, Most) : 1;

    /// <summary>The hero has struck as often as he was told, by taps or by keys.</summary>
    public bool AreStruck
    {
        get
        {
            if (foe.hp < hp)
                (hp, left) = (foe.hp, left - 1);
            return left <= 0;
        }
    }
}
