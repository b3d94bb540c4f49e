namespace Velmora.World.Maps;

/// <summary>The mark of a drawn cell. The numbers are fixed, like all that others may rely on.</summary>
public enum MapMark
{
    None = 0,

    /// <summary>Things that are dropped never land on this cell.</summary>
    NoDrop = 12,
    Wall = 13,

    /// <summary>Nobody can walk on this cell, but shots pass over it.</summary>
    Barrier = 14,
}
