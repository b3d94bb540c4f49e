using Velmora.Characters;
using Velmora.Progression;

namespace Velmora.Hero;

/// <summary>His hearts and his luck, by what he has learned, what he wears, and what the dungeon lends him.</summary>
sealed class Strength(Player hero, Boosts boosts)
{
    const int MostHeartsEarned = 5;

    readonly int[] learned = new int[Enum.GetValues<Player.Attribute>().Length];
    int hearts;
    int heartsEarned;
    bool isEnabled = true;

    /// <summary>For whoever shows hearts or chances.</summary>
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

    /// <summary>What he has earned, which can be set, and one more while a boost lends it. A new heart comes empty.</summary>
    public int MostHearts
    {
        get => heartsEarned + (HeartLoan.Instance.IsLent ? 1 : 0);
        set
        {
            heartsEarned = Math.Clamp(value, hero.initialHp, MostHeartsEarned);
            Changed?.Invoke();
        }
    }

    int HeartsHeHas => hero.initialHp + (isEnabled ? Equipment.GetTotalAccessoriesHP() : 0);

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

    /// <summary>On top of it, while the dungeon lends it.</summary>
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

    /// <summary>What the levels so far have given him.</summary>
    public void Learn()
    {
        Array.Clear(learned);
        var level = SaveManager.Instance.PlayerLevel;
        foreach (var reward in LevelingSystem.Instance.rewards)
            if (reward.haveAttribute && reward.level <= level)
                learned[(int)reward.attribute] += reward.qtyAttribute;
        Changed?.Invoke();
    }

    /// <summary>Developers try out what takes long to earn.</summary>
    public void Learn(Player.Attribute attribute, int percent) => learned[(int)attribute] = percent;

    // ---- Accessories, once their slot has changed

    public void PutOn(PlayerEquipment accessory)
    {
        if (accessory.health > 0)
        {
            MostHearts = HeartsHeHas;
            if (LocationManager.Instance.currentLocation is null or { IsPeaceful: true })
                Hearts = MostHearts;
        }
        Changed?.Invoke();
    }

    public void TakeOff(PlayerEquipment accessory)
    {
        if (accessory.health > 0)
        {
            MostHearts = HeartsHeHas;
            Hearts = hearts;
        }
        Changed?.Invoke();
    }

    /// <summary>In races and on other players' stages all heroes are equal.</summary>
    public void SetEnabled(bool enabled)
    {
        isEnabled = enabled;
        MostHearts = HeartsHeHas;
        if (enabled)
            Learn();
        Hearts = enabled ? MostHearts : hearts;
    }
}
