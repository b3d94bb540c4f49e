namespace Velmora.Enemies;

/// <summary>What beats an enemy.</summary>
public enum Slayer
{
    /// <summary>The enemy vanished without a fight, because the stage was won or left.</summary>
    Nobody,
    Blow,
    Cart,

    /// <summary>A stone, a belt or thorns.</summary>
    Trap,

    /// <summary>Another enemy.</summary>
    Colleague,
}
