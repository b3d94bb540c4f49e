namespace Velmora.Props;

/// <summary>The part of its cell that a thing takes.</summary>
public enum Layer
{
    /// <summary>The thing stands in the scene, but not on the grid.</summary>
    None,
    Floor,
    Above,
    AnimatedProp,
    Collectible,
}

/// <summary>The movements that a thing stops.</summary>
[Flags]
public enum Stops
{
    Nothing = 0,
    Feet = 1,
    Shots = 2,
}
