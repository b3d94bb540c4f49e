using Velmora.Characters;
using Velmora.Progression;

namespace Velmora.Hero;

/// <summary>
/// The hero's hearts and chances, which depend on his levels, his accessories and the boosts of the dungeon.
/// </summary>
sealed class Strength(Player hero, Boosts boosts)
{
    /// <summary>No hero earns more hearts than this. A lent one is added to them.</summary>
    const int MostHeartsEarned = 5;

    /// <summary>What the hero's levels add to each chance, in percentage points.</summary>
    readonly int[] learned = new int[Enum.GetValues<Player.Attribute>().Length];
    int hearts;

    /// <summary>The number of hearts that the hero can have, without a lent one.</summary>
    int heartsEarned;

    /// <summary>Whether levels and accessories count.</summary>
    bool isEnabled = true;

    /// <summary>Raised when hearts or chances have changed.</summary>
    public event Action? Changed;

    static PlayerEquipmentManager Equipment => PlayerEquipmentManager.Instance;

    // ---- Hearts

    public int Hearts
    {
        get => hearts;
        set
        {
            hearts = Math.Clamp(value, 0, MostHearts);
            Changed?.Invoke();
        }
    }

    /// <summary>
    /// The number of hearts that the hero has earned, which can be set, and one more while a boost lends it. A new
    /// heart comes empty.
    /// </summary>
    public int MostHearts
    {
        get => heartsEarned + (HeartLoan.Instance.IsLent ? 1 : 0);
        set
        {
            heartsEarned = Math.Clamp(value, hero.initialHp, MostHeartsEarned);
            Changed?.Invoke();
        }
    }

    int HeartsWithAccessories => hero.initialHp + (isEnabled ? Equipment.GetTotalAccessoriesHP() : 0);

    // ---- Chances, in percent

    public int this[Player.Attribute attribute]
    {
        get
        {
            if (!isEnabled)
                return 0;
            var chance = learned[(int)attribute];
            foreach (var accessory in Equipment.equippedAccessories)
                if (accessory is not null)
                    chance += attribute switch
                    {
                        Player.Attribute.Luck => accessory.lucky,
                        Player.Attribute.Critical => accessory.critical,
                        _ => accessory.evasion,
                    };
            return chance;
        }
    }

    /// <summary>Returns what the dungeon adds to a chance.</summary>
    public int Lent(Player.Attribute attribute) =>
        attribute switch
        {
            Player.Attribute.Critical => boosts.Critical,
            Player.Attribute.Evasion => boosts.Evasion,
            _ => 0,
        };

    public bool WillDealCriticalDamage() => Roll(Player.Attribute.Critical);

    public bool WillEvadeAttack() => Roll(Player.Attribute.Evasion);

    bool Roll(Player.Attribute attribute) => hero.Game.Random.Percent(this[attribute] + Lent(attribute));

    public bool WillHaveLucky() => Roll(Player.Attribute.Luck);

    /// <summary>Adds up what all levels so far have given the hero.</summary>
    public void Learn()
    {
        Array.Clear(learned);
        var level = SaveManager.Instance.PlayerLevel;
        foreach (var reward in LevelingSystem.Instance.rewards)
            if (reward.haveAttribute && reward.level <= level)
                learned[(int)reward.attribute] += reward.qtyAttribute;
        Changed?.Invoke();
    }

    /// <summary>Sets a chance directly, so that developers can try out what takes long to earn.</summary>
    public void Learn(Player.Attribute attribute, int percent) => learned[(int)attribute] = percent;

    // ---- Accessories, once their slot has changed

    public void PutOn(PlayerEquipment accessory)
    {
        if (accessory.health > 0)
        {
            MostHearts = HeartsWithAccessories;
            if (LocationManager.Instance.currentLocation is null or { IsPeaceful: true })
                Hearts = MostHearts;
        }
        Changed?.Invoke();
    }

    public void TakeOff(PlayerEquipment accessory)
    {
        if (accessory.health > 0)
        {
            MostHearts = HeartsWithAccessories;
            Hearts = hearts;
        }
        Changed?.Invoke();
    }

    /// <summary>
    /// Switches the effect of levels and accessories on or off: in races and on other players' stages all heroes are
    /// equal.
    /// </summary>
    public void SetEnabled(bool enabled)
    {
        isEnabled = enabled;
        MostHearts = HeartsWithAccessories;
        if (enabled)
            Learn();
        Hearts = enabled ? MostHearts : hearts;
    }
}
