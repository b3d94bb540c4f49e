using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>The point from which the scene is seen: the place of its object.</summary>
public sealed class Camera : Component
{
    /// <summary>The distance from the middle of the picture to its upper edge, in units.</summary>
    public float HalfHeight { get; set; } = 10;

    /// <summary>An offset that moves only the picture, for shaking.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>The colour behind everything else.</summary>
    public Color Background { get; set; } = Color.Black;

    /// <summary>The light where no lamp shines: white for daylight.</summary>
    public Color Ambient { get; set; } = Color.White;

    /// <summary>
    /// The light on all things, wherever they stand, when lamps shine only on the ground. Null when lamps shine on
    /// things as well.
    /// </summary>
    public Color? OnThings { get; set; }
}
