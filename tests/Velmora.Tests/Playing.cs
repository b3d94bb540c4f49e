using System.Numerics;
using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Engine.Time;

namespace Velmora.Tests;

static class Playing
{
    /// <summary>Lets the game run for this many seconds.</summary>
    public static void Wait(this Game game, double seconds)
    {
        for (var steps = Math.Round(seconds * GameTime.StepsPerSecond); steps > 0; steps--)
            game.Step();
    }

    /// <summary>
    /// Lets the game run until the condition is met. It gives up after a while, so that a fault fails one test instead
    /// of stopping all.
    /// </summary>
    /// <param name="meanwhile">Called in each step.</param>
    public static void WaitUntil(
        this Game game,
        Func<bool> condition,
        double atMost = 60,
        Action? meanwhile = null,
        [CallerArgumentExpression(nameof(condition))] string what = ""
    )
    {
        for (var steps = atMost * GameTime.StepsPerSecond; !condition(); steps--)
        {
            Assert.True(steps > 0, $"Nothing came of it within {atMost} s: {what}");
            game.Step();
            meanwhile?.Invoke();
        }
    }

    /// <summary>Taps a point of the scene with a finger.</summary>
    public static void Tap(this Game game, Vector2 point, double seconds = 0.05)
    {
        var place = game.Canvas.ToPixels(game.Canvas.FromWorld(point));
        game.Input.PostTouch(1, place, TouchPhase.Began);
        game.Wait(seconds);
        game.Input.PostTouch(1, place, TouchPhase.Ended);
        game.Step();
    }
}
