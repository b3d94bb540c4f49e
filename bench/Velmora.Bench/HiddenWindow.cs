using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Bench;

/// <summary>A real window of the game on a display that nobody sees.</summary>
static class HiddenWindow
{
    /// <summary>Shows the game until it closes its window.</summary>
    public static void Run(Game game, string title, Action<Frame> draw)
    {
        Environment.SetEnvironmentVariable("SDL_VIDEODRIVER", "offscreen");
        Sdl.SetHint("SDL_VIDEODRIVER", "offscreen");
        GameWindow.Run(game, title, draw);
    }
}
