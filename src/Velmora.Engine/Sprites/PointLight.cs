using Velmora.Engine.Drawing;
using Velmora.Engine.Tweens;

namespace Velmora.Engine.Sprites;

/// <summary>A lamp, a torch, the hero's own shine: it lights a circle around its object in dark places.</summary>
public sealed class PointLight : Drawable
{
    static readonly ReadValue ReadIntensity = static o => new(((PointLight)o).Intensity);
    static readonly WriteValue WriteIntensity = static (o, v) => ((PointLight)o).Intensity = v.X;

    (float, Color, float) asMade;

    /// <summary>How far it reaches, in tiles.</summary>
    public float Range { get; set; } = 3;

    public Color Color { get; set; } = Color.White;

    /// <summary>0 dark, 1 as bright as day.</summary>
    public float Intensity { get; set; } = 1;

    public Tween IntensityTo(float intensity, float seconds) =>
        Game.Tweens.To(Object, this, ReadIntensity, WriteIntensity, new(intensity), seconds);

    public override void Draw(DrawList list) => list.AddLight(Object.Position, Range, Color.WithAlpha(Intensity));

    protected override void OnMade() => asMade = (Range, Color, Intensity);

    protected override void Reset() => (Range, Color, Intensity) = asMade;
}
