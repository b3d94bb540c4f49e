using Velmora.Engine.Drawing.Card;

namespace Velmora.Engine.Drawing;

/// <summary>Gives the window a size and a place that suit the desktop.</summary>
sealed class WindowPlace(Host host, ScreenState screen)
{
    /// <summary>
    /// Opens the window as large as the desktop allows, in the proportions of a phone, in the orientation that the
    /// player used last.
    /// </summary>
    public void OpenLarge()
    {
        var desktop = Sdl.Desktop(0);
        var isWide = screen.OpensLikeDesktop ? desktop.Width > desktop.Height : screen.IsLandscape;
        var (wide, high) = isWide ? (16, 9) : (9, 16);
        var scale = Math.Min((float)desktop.Width / wide, (float)desktop.Height / high);
        Resize((int)(wide * scale), (int)(high * scale));
    }

    /// <summary>Shrinks the window to the desktop if it is larger.</summary>
    public void ShrinkToDesktop() => Fit(screen.Width, screen.Height, largest: 1);

    /// <summary>Makes the window as large as the desktop allows, in the proportions of this width and height.</summary>
    public void FillDesktop(int width, int height) => Fit(width, height, largest: float.PositiveInfinity);

    /// <summary>
    /// Fits the window into the desktop and keeps its proportions. The size of the window's title bar and borders is
    /// known only once it is open.
    /// </summary>
    /// <param name="largest">The largest factor by which the window may grow.</param>
    void Fit(int width, int height, float largest)
    {
        var window = host.Window.Handle;
        var desktop = Sdl.Desktop(Sdl.DisplayOf(window));
        Sdl.Borders(window, out var top, out _, out var bottom, out _);
        var free = desktop.Height - top - bottom;
        var scale = Math.Min(largest, Math.Min((float)desktop.Width / width, (float)free / height));
        width = (int)MathF.Round(width * scale);
        height = (int)MathF.Round(height * scale);
        if (width != screen.Width || height != screen.Height)
            Resize(width, height);
        host.Window.Position = new(desktop.X + (desktop.Width - width) / 2, desktop.Y + top + (free - height) / 2);
    }

    void Resize(int width, int height)
    {
        screen.IsFullScreen = false;
        host.Graphics.IsFullScreen = false;
        host.Graphics.PreferredBackBufferWidth = width;
        host.Graphics.PreferredBackBufferHeight = height;
        host.Graphics.ApplyChanges();
    }
}
