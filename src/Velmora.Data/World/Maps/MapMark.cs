namespace Velmora.World.Maps;

/// <summary>What a drawn cell is marked with; the numbers are the marker tiles of the map "Walls Info".</summary>
public enum MapMark
{
    None = 0,

    /// <summary>Nothing that is dropped lands here.</summary>
    NoDrop = 12,
    Wall = 13,

    /// <summary>Stops feet, lets shots pass.</summary>
    Barrier = 14,
}
