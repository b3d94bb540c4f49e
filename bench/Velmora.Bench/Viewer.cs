using Velmora.Engine;
using Velmora.Engine.Drawing;

namespace Velmora.Bench;

/// <summary>Runs a game and draws it 60 times a second, as a window does.</summary>
sealed class Viewer(Game game)
{
    readonly Frame frame = new();

    /// <param name="play">What the player does before each frame; it receives the frame's number.</param>
    public void Watch(int seconds, Action<int>? play = null)
    {
        for (var picture = 0; picture < seconds * 60; picture++)
        {
            play?.Invoke(picture);
            game.Step();
            game.Step();
            frame.Begin(game.Outside.Screen.Size);
            game.Draw(frame);
        }
    }

    /// <summary>Bytes that each frame allocates.</summary>
    public double Garbage(int seconds, Action<int>? play = null)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        Watch(seconds, play);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (seconds * 60.0);
    }
}
