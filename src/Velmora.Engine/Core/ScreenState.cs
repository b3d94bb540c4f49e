using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine;

/// <summary>The window as the game sees it, in pixels.</summary>
public sealed class ScreenState
{
    readonly Queue<(Frame Frame, Action<Shot> Taken)> shots = new();

    public int Width { get; private set; } = 720;
    public int Height { get; private set; } = 1280;

    /// <summary>Dots per inch; 0 when the system doesn't know.</summary>
    public float Density { get; set; }

    public Vector2 Size => new(Width, Height);
    public bool IsLandscape => Width > Height;

    /// <summary>Whether the player looks at the game. Nobody pauses it by itself.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>Nobody can see the game, though it goes on.</summary>
    public bool IsMinimised { get; set; }

    /// <summary>The game wishes, the window follows.</summary>
    public bool IsFullScreen { get; set; }

    /// <summary>Nobody has chosen its shape: the window opens as wide or as tall as the desktop lies.</summary>
    public bool OpensLikeDesktop { get; set; }

    /// <summary>The window is to close, and with it the game.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>Somebody looks for the game: its window is to come before all others, once.</summary>
    public bool IsWanted { get; set; }

    public event Action? Resized;
    public event Action<bool>? FocusChanged;

    /// <summary>Turns the window; without one, the game's idea of it.</summary>
    internal Action<int, int>? Resizer { get; set; }

    public void Resize(int width, int height)
    {
        // A minimised window has no size; the game goes on with the last one.
        if (width <= 0 || height <= 0 || (width == Width && height == Height))
            return;
        (Width, Height) = (width, height);
        Resized?.Invoke();
    }

    /// <summary>Portrait becomes landscape, and back.</summary>
    public void Turn() => (Resizer ?? Resize)(Height, Width);

    /// <summary>Draws a frame of any size into memory, soon: to share it, to keep it, to show it as a picture.</summary>
    public void Shoot(Frame frame, Action<Shot> taken) => shots.Enqueue((frame, taken));

    /// <summary>Whoever can draw does what <see cref="Shoot"/> wished.</summary>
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
