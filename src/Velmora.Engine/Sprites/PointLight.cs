using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>
/// A light, such as a lamp, a torch or the hero's own glow. In dark places it lights a circle around its object.
/// </summary>
public sealed class PointLight : Drawable
{
    (float Range, Color Color, float Intensity) asMade;

    /// <summary>The radius of the light in tiles.</summary>
    public float Range { get; set; } = 3;

    public Color Color { get; set; } = Color.White;

    /// <summary>The brightness, from 0 for dark to 1 for daylight.</summary>
    public float Intensity { get; set; } = 1;

    public override void Draw(DrawList list) => list.AddLight(Object.Position, Range, Color.WithAlpha(Intensity));

    protected override void OnMade() => asMade = (Range, Color, Intensity);

    protected override void Reset()
    {
        Range = asMade.Range;
        Color = asMade.Color;
        Intensity = asMade.Intensity;
    }
}
