using System.Diagnostics;
using System.Numerics;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Engine.Drawing;

/// <summary>
/// The native window in which a game runs: it lets time pass, tells the game what is pressed, and shows its frames.
/// </summary>
public sealed class GameWindow : IDisposable
{
    readonly Game game;
    readonly Action<Frame> draw;
    readonly Frame frame = new();
    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly Host host;
    readonly WindowEvents events;
    Renderer? renderer;
    TimeSpan lastUpdate;
    TimeSpan nextFrame;
    bool isTyping = true;

    GameWindow(Game game, string title, Action<Frame> draw)
    {
        this.game = game;
        this.draw = draw;
        host = new Host
        {
            Loaded = Load,
            Updated = Update,
            Drawn = Draw,
            Shown = Wait,
        };
        host.Window.Title = title;
        host.Window.AllowUserResizing = true;
        host.IsMouseVisible = true;
        events = new WindowEvents(game.Input);
        game.Input.Clipboard = new SystemClipboard();
        game.Outside.Screen.Resizer = Resize;
        OpenLarge();
    }

    /// <summary>Plays until the window closes.</summary>
    /// <returns>The program's exit code. When there is no display, one sentence on the error output says so.</returns>
    public static int Run(Game game, string title, Action<Frame> draw)
    {
        using var window = new GameWindow(game, title, draw);
        window.host.Run();
        return 0;
    }

    public void Dispose()
    {
        events.Dispose();
        renderer?.Dispose();
        host.Dispose();
    }

    /// <summary>As large as the desktop allows, in the shape of a phone.</summary>
    void OpenLarge()
    {
        var desktop = Sdl.Desktop(0);
        var height = Math.Min(desktop.Height, desktop.Width * 16 / 9);
        Resize(height * 9 / 16, height);
    }

    void Resize(int width, int height)
    {
        host.Graphics.PreferredBackBufferWidth = width;
        host.Graphics.PreferredBackBufferHeight = height;
        host.Graphics.ApplyChanges();
    }

    void Load() => renderer = new Renderer(host.GraphicsDevice);

    void Update()
    {
        var size = host.GraphicsDevice.PresentationParameters;
        events.WindowSize = new Vector2(size.BackBufferWidth, size.BackBufferHeight);
        game.Outside.Screen.Resize(size.BackBufferWidth, size.BackBufferHeight);
        game.Outside.Screen.SetFocus(events.HasFocus);

        var now = watch.Elapsed;
        game.Advance((now - lastUpdate).TotalSeconds);
        lastUpdate = now;
        if (game.Outside.Screen.IsClosing)
            host.Exit();
        SwitchTyping(game.Input.IsTyping);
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

    void Draw()
    {
        frame.Begin(game.Outside.Screen.Size);
        draw(frame);
        renderer!.Draw(frame);
    }

    /// <summary>
    /// Waits after the picture is shown and before the input is read, so that what is pressed meanwhile counts at once.
    /// </summary>
    void Wait()
    {
        nextFrame += TimeSpan.FromSeconds(1.0 / 60);
        var spare = nextFrame - watch.Elapsed;
        if (spare > TimeSpan.Zero)
            Sdl.Delay((uint)spare.TotalMilliseconds);
        else
            nextFrame = watch.Elapsed;
    }
}
