namespace Velmora.Engine.Drawing;

/// <summary>What a part of a place gets its light from, where it is dark.</summary>
public enum LitBy
{
    /// <summary>Bright where they shine, dark elsewhere.</summary>
    Lamps,

    /// <summary>No lamp reaches it: it is as dark as everything is without any.</summary>
    Dusk,

    /// <summary>It keeps its colours.</summary>
    Itself,
}
