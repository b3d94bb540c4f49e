using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>Looks at the scene from its object's place.</summary>
public sealed class Camera : Component
{
    /// <summary>From the middle of the picture to its upper edge, in units.</summary>
    public float HalfHeight { get; set; } = 10;

    /// <summary>Added to its place for the picture alone, for trembling.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>What is seen where nothing else is.</summary>
    public Color Background { get; set; } = Color.Black;

    /// <summary>The colour of what no light reaches: white for daylight.</summary>
    public Color Ambient { get; set; } = Color.White;

    /// <summary>What the dark looks like: black, or a colour that lies over everything as far as no light is.</summary>
    public Color Haze { get; set; } = Color.Black;
}
