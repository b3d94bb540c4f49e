using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>How bright the world is. Where all of it is, lights make no difference and cost nothing.</summary>
public sealed class Lights
{
    /// <summary>The colour of places that no light reaches: white for daylight.</summary>
    public Color Ambient { get; set; } = Color.White;

    public bool IsDaylight => Ambient is { R: >= 1, G: >= 1, B: >= 1 };

    internal List<Light> All { get; } = [];

    /// <summary>A round pool of light. It weakens in a few clear steps, as painted light does.</summary>
    /// <param name="radius">In units of the world.</param>
    public void Add(Vector2 place, float radius, Color color, float intensity = 1)
    {
        if (radius > 0 && intensity > 0)
            All.Add(new Light(place, radius, color, intensity));
    }

    internal void Clear()
    {
        All.Clear();
        Ambient = Color.White;
    }
}

readonly record struct Light(Vector2 Place, float Radius, Color Color, float Intensity);
