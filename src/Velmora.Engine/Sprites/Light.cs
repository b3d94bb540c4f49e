using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>A round light. It shows where the place around it is dark.</summary>
public sealed class Light : Component
{
    /// <summary>Tiles.</summary>
    public float Radius { get; set; } = 3;

    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;

    protected override void OnEnabled() => Game.lights.Add(this);

    protected override void OnDisabled() => Game.lights.Remove(this);
}
