using System.Numerics;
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

    /// <summary>A finger, on a point of the scene.</summary>
    public static void Tap(this Game game, Vector2 point, double seconds = 0.05)
    {
        var place = game.Canvas.ToPixels(game.Canvas.FromWorld(point));
        game.Input.PostTouch(1, place, TouchPhase.Began);
        game.Wait(seconds);
        game.Input.PostTouch(1, place, TouchPhase.Ended);
        game.Step();
    }
}
