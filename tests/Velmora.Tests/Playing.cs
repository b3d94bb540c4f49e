using Velmora.Engine;
using Velmora.Engine.Time;

namespace Velmora.Tests;

static class Playing
{
    /// <summary>Lets so much time pass.</summary>
    public static void Wait(this Game game, double seconds)
    {
        for (var steps = Math.Round(seconds * GameTime.StepsPerSecond); steps > 0; steps--)
            game.Step();
    }
}
