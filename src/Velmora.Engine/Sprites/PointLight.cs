using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>A lamp, a torch, the hero's own shine: it lights a circle around its object in dark places.</summary>
public sealed class PointLight : Drawable
{
    (float, Color, float) asMade;

    /// <summary>How far it reaches, in tiles.</summary>
    public float Range { get; set; } = 3;

    public Color Color { get; set; } = Color.White;

    /// <summary>0 dark, 1 as bright as day.</summary>
    public float Intensity { get; set; } = 1;

    public override void Draw(DrawList list) => list.AddLight(Object.Position, Range, Color.WithAlpha(Intensity));

    protected override void OnMade() => asMade = (Range, Color, Intensity);

    protected override void Reset() => (Range, Color, Intensity) = asMade;
}
