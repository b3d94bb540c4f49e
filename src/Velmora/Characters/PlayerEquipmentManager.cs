namespace Velmora.Characters;

/// <summary>Knows what the hero wears.</summary>
public sealed class PlayerEquipmentManager : Manager<PlayerEquipmentManager>
{
    const int MostExtraHearts = 3;

    /// <summary>Three slots.</summary>
    public readonly PlayerEquipment?[] equippedAccessories = new PlayerEquipment?[3];

    public bool HaveMagnetEquipped() =>
        Array.Exists(
            equippedAccessories,
            static accessory => accessory is { accessoryType: PlayerEquipment.AccessoryType.Magnet }
        );

    public int GetTotalAccessoriesHP() =>
        Math.Min(
            equippedAccessories
                .OfType<PlayerEquipment>()
                .Where(accessory => accessory.accessoryType == PlayerEquipment.AccessoryType.Health)
                .Sum(accessory => accessory.health),
            MostExtraHearts
        );
}
