using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Velmora.Engine.Drawing.Card;
using Velmora.Engine.Sound;

namespace Velmora.Engine.Drawing;

/// <summary>
/// The native window in which a game runs: it lets time pass, tells the game what is pressed, and shows its frames.
/// </summary>
public sealed class GameWindow : IDisposable
{
    Game game;
    readonly ScreenState screen;
    readonly Action<Frame>? draw;
    readonly Frame frame = new();
    readonly Pace pace = new();
    readonly Host host;
    readonly WindowEvents events;
    readonly SystemClipboard clipboard = new();
    Renderer? renderer;
    int display = -1;
    bool isTyping = true;
    bool isFitted;

    GameWindow(Host host, Game game, Action<Frame>? draw)
    {
        this.host = host;
        this.game = game;
        this.draw = draw;
        screen = game.Outside.Screen;
        (host.Loaded, host.Updated, host.Drawn, host.Shown) = (Load, Update, Draw, Wait);
        events = new WindowEvents(game.Input);
        game.Input.Clipboard = clipboard;
        screen.Resizer = FillDesktop;
    }

    /// <summary>Plays until the window closes.</summary>
    /// <returns>The program's exit code. Where no window can open, one sentence on the error output says why.</returns>
    public static int Run(Game game, string title, Action<Frame>? draw = null, Picture? icon = null)
    {
        using var host = new Host(title);
        if (!Sdl.HasDisplay)
            return Refuse($"{title} needs a display to open its window on, and found none.");
        try
        {
            using var window = new GameWindow(host, game, draw);
            window.OpenLarge();
            if (icon is not null)
                Sdl.SetIcon(host.Window.Handle, Shot.Of(icon).AsIcon());
            host.Run();
            return 0;
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            return Refuse($"{title} draws with OpenGL, which this display doesn't offer.");
        }

        static int Refuse(string reason)
        {
            Console.Error.WriteLine(reason);
            return 1;
        }
    }

    public void Dispose()
    {
        game.Mixer.Speaker = null;
        events.Dispose();
        clipboard.Dispose();
        renderer?.Dispose();
    }

    void Load()
    {
        renderer = new Renderer(host.GraphicsDevice);
        pace.Start();
    }

    void Update()
    {
        FollowWindow();
        game.Advance(pace.TakeElapsed());
        if (game.Successor is { } begin)
            Follow(begin);
        if (screen.IsClosing)
            host.Exit();
        SwitchTyping(game.Input.IsTyping);
        clipboard.Answer();
        if (screen.IsFullScreen != host.Graphics.IsFullScreen)
            host.Graphics.ToggleFullScreen();
        if (screen.IsWanted)
            Sdl.Raise(host.Window.Handle);
        screen.IsWanted = false;
    }

    void Draw()
    {
        if (events.IsMinimised)
            return;
        frame.Begin(screen.Size);
        if (draw is null)
            game.Draw(frame);
        else
            draw(frame);
        renderer!.Draw(frame);
    }

    /// <summary>After the picture is shown and before input is read: what is pressed meanwhile counts at once.</summary>
    void Wait()
    {
        if (!isFitted)
        {
            isFitted = true;
            FitDesktop(screen.Width, screen.Height);
            game.Mixer.Speaker = SoundCard.Open(); // takes a moment, so the first picture comes first
            if (game.Mixer.Speaker is null)
                game.Outside.Log("There is no sound card here: the game plays on, silent.");
            new Thread(game.Pictures.LoadRest) { IsBackground = true, Name = "Pictures" }.Start();
        }
        screen.TakeShots(renderer!.Shoot);
        renderer!.Finish();
        pace.Wait();
    }

    /// <summary>Another running game takes over the window and the loudspeaker.</summary>
    void Follow(Func<Game> begin)
    {
        var speaker = game.Mixer.Speaker;
        game.Mixer.Speaker = null;
        game.Dispose();
        game = begin();
        game.Mixer.Speaker = speaker;
    }

    // ---- Size and place

    /// <summary>As large as the desktop allows, in the shape of a phone, held as the player held it last.</summary>
    void OpenLarge()
    {
        var desktop = Sdl.Desktop(0);
        var isWide = screen.OpensLikeDesktop ? desktop.Width > desktop.Height : screen.IsLandscape;
        var (wide, high) = isWide ? (16, 9) : (9, 16);
        var scale = Math.Min((float)desktop.Width / wide, (float)desktop.Height / high);
        Resize((int)(wide * scale), (int)(high * scale));
    }

    /// <summary>No larger than the desktop.</summary>
    void FitDesktop(int width, int height) => Fit(width, height, largest: 1);

    /// <summary>As large as the desktop allows.</summary>
    void FillDesktop(int width, int height) => Fit(width, height, largest: float.PositiveInfinity);

    /// <summary>Keeps the shape. How much room the frame takes is known only when the window stands there.</summary>
    void Fit(int width, int height, float largest)
    {
        var desktop = Sdl.Desktop(display);
        Sdl.Borders(host.Window.Handle, out var top, out _, out var bottom, out _);
        var free = desktop.Height - top - bottom;
        var scale = Math.Min(largest, Math.Min((float)desktop.Width / width, (float)free / height));
        (width, height) = ((int)MathF.Round(width * scale), (int)MathF.Round(height * scale));
        if (width != screen.Width || height != screen.Height)
            Resize(width, height);
        host.Window.Position = new(desktop.X + (desktop.Width - width) / 2, desktop.Y + top + (free - height) / 2);
    }

    void Resize(int width, int height)
    {
        host.Graphics.IsFullScreen = screen.IsFullScreen = false;
        host.Graphics.PreferredBackBufferWidth = width;
        host.Graphics.PreferredBackBufferHeight = height;
        host.Graphics.ApplyChanges();
    }

    void FollowWindow()
    {
        // Asked in every frame: the library's own events still tell the old size when the screen is filled.
        var size = host.GraphicsDevice.PresentationParameters;
        events.WindowSize = new Vector2(size.BackBufferWidth, size.BackBufferHeight);
        screen.Resize(size.BackBufferWidth, size.BackBufferHeight);
        screen.SetFocus(events.HasFocus);
        screen.IsMinimised = events.IsMinimised;
        if (!host.Graphics.IsFullScreen)
        {
            // Otherwise leaving the full screen would forget the size that the player has chosen.
            host.Graphics.PreferredBackBufferWidth = size.BackBufferWidth;
            host.Graphics.PreferredBackBufferHeight = size.BackBufferHeight;
        }

        var newDisplay = Sdl.DisplayOf(host.Window.Handle);
        if (newDisplay == display)
            return;
        display = newDisplay;
        pace.Rate = Sdl.Rate(display);
        screen.Density = Sdl.Density(display);
    }

    /// <summary>Text input is on when the window opens, and would hand game keys to input methods.</summary>
    void SwitchTyping(bool on)
    {
        if (isTyping == on)
            return;
        isTyping = on;
        if (on)
            Sdl.StartTextInput();
        else
            Sdl.StopTextInput();
    }
}
