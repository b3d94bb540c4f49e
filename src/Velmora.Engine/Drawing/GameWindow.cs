using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Velmora.Engine.Drawing.Card;
using Velmora.Engine.Sound;

namespace Velmora.Engine.Drawing;

/// <summary>
/// The native window in which a game runs. It lets time pass, passes input to the game, and shows its frames.
/// </summary>
public sealed class GameWindow : IDisposable
{
    readonly ScreenState screen;
    readonly Action<Frame>? draw;
    readonly Frame frame = new();
    readonly Pace pace = new();
    readonly Host host;
    readonly WindowPlace place;
    readonly WindowEvents events;
    readonly SystemClipboard clipboard = new();
    Game game;
    Renderer? renderer;

    /// <summary>The display on which the window stands; null until the first picture.</summary>
    int? display;
    bool isTyping = true;
    bool hasShownPicture;

    GameWindow(Host host, Game game, Action<Frame>? draw)
    {
        this.host = host;
        this.game = game;
        this.draw = draw;
        screen = game.Outside.Screen;
        place = new WindowPlace(host, screen);
        host.Loaded = Load;
        host.Updated = Update;
        host.Drawn = Draw;
        host.Shown = FinishPicture;
        events = new WindowEvents(game.Input);
        game.Input.Clipboard = clipboard;
        screen.Resizer = place.FillDesktop;
    }

    /// <summary>Plays until the window closes.</summary>
    /// <returns>The program's exit code. If no window can open, a sentence on the error output says why.</returns>
    public static int Run(Game game, string title, Action<Frame>? draw = null, Picture? icon = null)
    {
        using var host = new Host(title);
        if (!Sdl.HasDisplay)
            return Refuse($"{title} needs a display to open its window on, and found none.");
        try
        {
            using var window = new GameWindow(host, game, draw);
            window.place.OpenLarge();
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
            SwitchTo(begin);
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

    /// <summary>
    /// Draws what the game wants in memory, then waits for the next picture. This happens after a picture was shown and
    /// before input is read, so that keys pressed in between count at once.
    /// </summary>
    void FinishPicture()
    {
        if (!hasShownPicture)
            FinishOpening();
        hasShownPicture = true;
        screen.TakeShots(renderer!.Shoot);
        renderer!.Finish();
        pace.Wait();
    }

    /// <summary>Does everything that takes a moment, now that the player sees the first picture.</summary>
    void FinishOpening()
    {
        place.ShrinkToDesktop();
        game.Mixer.Speaker = SoundCard.Open();
        if (game.Mixer.Speaker is null)
            game.Outside.Log("There is no sound card here: the game plays on, silent.");
        new Thread(game.Pictures.LoadRest) { IsBackground = true, Name = "Pictures" }.Start();
    }

    /// <summary>Replaces the running game by another one, which takes over the window and the speaker.</summary>
    void SwitchTo(Func<Game> begin)
    {
        var speaker = game.Mixer.Speaker;
        game.Mixer.Speaker = null;
        game.Dispose();
        game = begin();
        game.Mixer.Speaker = speaker;
    }

    void FollowWindow()
    {
        // The size is read in every frame, because the library's own event still reports the old size when the game
        // switches to full screen.
        var size = host.GraphicsDevice.PresentationParameters;
        events.WindowSize = new Vector2(size.BackBufferWidth, size.BackBufferHeight);
        screen.Resize(size.BackBufferWidth, size.BackBufferHeight);
        screen.SetFocus(events.HasFocus);
        screen.IsMinimised = events.IsMinimised;
        if (!host.Graphics.IsFullScreen)
        {
            // Otherwise leaving the full screen would restore an old size instead of the one that the player has
            // chosen.
            host.Graphics.PreferredBackBufferWidth = size.BackBufferWidth;
            host.Graphics.PreferredBackBufferHeight = size.BackBufferHeight;
        }

        var newDisplay = Sdl.DisplayOf(host.Window.Handle);
        if (newDisplay == display)
            return;
        display = newDisplay;
        pace.Rate = Sdl.Rate(newDisplay);
        screen.Density = Sdl.Density(newDisplay);
    }

    /// <summary>Text input is on when a window opens, and would pass the game's keys to input methods.</summary>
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
