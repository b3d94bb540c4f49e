using Velmora.Engine;
using Velmora.Engine.Drawing;

namespace Velmora.Bench;

/// <summary>Looks on while a game runs: 60 pictures a second.</summary>
sealed class Viewer(Game game)
{
    readonly Frame frame = new();

    /// <param name="play">What a player does before each picture, which he hears by its number.</param>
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

    /// <summary>Bytes that each picture leaves behind.</summary>
    public double Garbage(int seconds, Action<int>? play = null)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        Watch(seconds, play);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (seconds * 60.0);
    }
}
