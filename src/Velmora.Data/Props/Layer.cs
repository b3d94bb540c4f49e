namespace Velmora.Props;

/// <summary>Which part of its cell a thing takes.</summary>
public enum Layer
{
    /// <summary>It stands in the scene, and the grid knows nothing of it.</summary>
    None,
    Floor,
    Above,
    AnimatedProp,
    Collectible,
}

[Flags]
public enum Stops
{
    Nothing = 0,
    Feet = 1,
    Shots = 2,
}
