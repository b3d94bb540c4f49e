using Velmora.Enemies;

namespace Velmora.Taps;

/// <summary>Each tap on somebody is a blow, also one that comes before he has got there, or before he has drawn breath.</summary>
/// <param name="before">What he owed already.</param>
sealed class Blows(Enemy foe, Blows? before)
{
    /// <summary>More would keep him there long after the player has seen a danger.</summary>
    const int Most = 3;

    int hp = foe.hp;
    int left = before is { AreStruck: false } ? Math.Min(before.left + 1, Most) : 1;

    /// <summary>He has struck as often as he was told, whoever led his hand.</summary>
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
