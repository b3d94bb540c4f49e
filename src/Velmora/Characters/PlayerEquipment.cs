namespace Velmora.Characters;

/// <summary>Something to wear. Clothes are seen, accessories make him stronger.</summary>
public sealed record PlayerEquipment
{
    public enum AccessoryType
    {
        Health,
        Luck,
        Critical,
        Evasion,
        Magnet,
    }

    public int id = -1;

    /// <summary>The subject whose clips its layer plays.</summary>
    public string animatorController = "";
    public bool customColor;
    public IReadOnlyList<ColorSwapColors> listColorSwap = [];

    public AccessoryType accessoryType;

    /// <summary>Hearts.</summary>
    public int health;

    // Percentage points.
    public int lucky;
    public int critical;
    public int evasion;
}
