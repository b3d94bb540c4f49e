using System.Numerics;

namespace Velmora.Engine;

/// <summary>The window as the game sees it, in pixels.</summary>
public sealed class ScreenState
{
    public int Width { get; private set; } = 720;
    public int Height { get; private set; } = 1280;

    /// <summary>Dots per inch; 0 when the system doesn't know.</summary>
    public float Density { get; set; }

    public Vector2 Size => new(Width, Height);
    public bool IsLandscape => Width > Height;

    public event Action? Resized;

    public void Resize(int width, int height)
    {
        // A minimised window has no size; the game goes on with the last one.
        if (width <= 0 || height <= 0 || (width == Width && height == Height))
            return;
        (Width, Height) = (width, height);
        Resized?.Invoke();
    }
}
