using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine;

/// <summary>The window as the game sees it, in pixels.</summary>
public sealed class ScreenState
{
    readonly Queue<(Frame Frame, Action<Shot> Taken)> shots = new();

    public int Width { get; private set; } = 720;
    public int Height { get; private set; } = 1280;

    /// <summary>The display's dots per inch; 0 when the system doesn't know them.</summary>
    public float Density { get; set; }

    public Vector2 Size => new(Width, Height);
    public bool IsLandscape => Width > Height;

    /// <summary>Whether the window has the keyboard focus. Losing it doesn't pause the game automatically.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>The window is minimised; the game still goes on.</summary>
    public bool IsMinimised { get; set; }

    /// <summary>The wanted full-screen mode. The game sets it, and the window follows.</summary>
    public bool IsFullScreen { get; set; }

    /// <summary>
    /// The player has never chosen portrait or landscape, so the window opens in the orientation of the desktop.
    /// </summary>
    public bool OpensLikeDesktop { get; set; }

    /// <summary>The game has asked to close its window and end.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>The player has started the game a second time, so its window must come to the front once.</summary>
    public bool IsWanted { get; set; }

    public event Action? Resized;
    public event Action<bool>? FocusChanged;

    /// <summary>Resizes the real window. Without a window, <see cref="Resize"/> takes its place.</summary>
    internal Action<int, int>? Resizer { get; set; }

    public void Resize(int width, int height)
    {
        // A minimised window reports no size; the game keeps the last one.
        if (width <= 0 || height <= 0 || (width == Width && height == Height))
            return;
        Width = width;
        Height = height;
        Resized?.Invoke();
    }

    /// <summary>Switches between portrait and landscape.</summary>
    public void Turn() => (Resizer ?? Resize)(Height, Width);

    /// <summary>
    /// Asks for a frame of any size to be drawn into memory soon, so that it can be shared, saved or shown as a
    /// picture.
    /// </summary>
    public void Shoot(Frame frame, Action<Shot> taken) => shots.Enqueue((frame, taken));

    /// <summary>Called by the renderer's owner: draws all frames that <see cref="Shoot"/> has asked for.</summary>
    public void TakeShots(Func<Frame, Shot> draw)
    {
        while (shots.TryDequeue(out var wish))
            wish.Taken(draw(wish.Frame));
    }

    public void Close() => IsClosing = true;

    public void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus)
            return;
        HasFocus = hasFocus;
        FocusChanged?.Invoke(hasFocus);
    }
}
