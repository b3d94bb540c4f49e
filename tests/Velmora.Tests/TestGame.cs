using System.Numerics;
using System.Runtime.CompilerServices;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Sound;
using Velmora.Engine.Time;
using Velmora.Props;
using Velmora.Start;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests;

/// <summary>
/// The real game without a window. A test draws a place, presses keys, lets time pass, and looks at the grid.
/// </summary>
public sealed class TestGame : IDisposable
{
    readonly Game game;

    /// <param name="kind">The kind of place; without it, a stage of the campaign.</param>
    public TestGame(string plan, Stage? kind = null, SoundBook? sounds = null)
    {
        game = GameScene.Create(new Outside { Sounds = sounds ?? SoundBook.Empty });
        game.Templates.AddMarked(typeof(TestGame).Assembly);
        Stage = game.Root.AddChild("Stage").Add(kind ?? new CampaignStage());
        Stage.map = GameMaps.Parse("test", plan);
        Stage.template = new StageTemplate("test", new(Stage.map));
        LocationManager.Instance.currentLocation = Stage;
        Stage.Load();
        Step();
    }

    public Stage Stage { get; }
    public Player Hero => GameManager.Instance.player;

    /// <summary>Makes all enemies appear and wake at once.</summary>
    /// <returns>The first enemy.</returns>
    public Enemy Wake()
    {
        Stage.SpawnEnemies(dontWake: true, instantSpawn: true);
        Stage.WakeEnemies();
        return Stage.enemies[0];
    }

    public void Step(int steps = 1)
    {
        for (var i = 0; i < steps; i++)
            game.Step();
    }

    public void Wait(double seconds) => Step((int)Math.Round(seconds * GameTime.StepsPerSecond));

    /// <inheritdoc cref="Playing.WaitUntil"/>
    public void WaitUntil(
        Func<bool> condition,
        double atMost = 60,
        Action? meanwhile = null,
        [CallerArgumentExpression(nameof(condition))] string what = ""
    ) => game.WaitUntil(condition, atMost, meanwhile, what);

    public void Press(Key key) => game.Input.PostKey(key, isDown: true);

    public void Release(Key key) => game.Input.PostKey(key, isDown: false);

    public void Hold(Key key, double seconds)
    {
        Press(key);
        Wait(seconds);
        Release(key);
    }

    /// <summary>Taps a cell with a finger.</summary>
    public void Tap(Extensions.Vector2Int cell) => TapAt(Stage.Object.Position + cell.Centre + Landscape.Lift);

    /// <summary>Taps a thing where it is drawn at the moment.</summary>
    public void TapOn(GridThing thing) => TapAt(thing.Object.Position + Landscape.Lift);

    public void TapAt(Vector2 point)
    {
        ExpectInWindow(point);
        game.Tap(point);
    }

    /// <summary>
    /// Presses, moves or releases a pointer on a cell. The pointer is the mouse unless a finger is given.
    /// </summary>
    public void Point(Extensions.Vector2Int cell, TouchPhase phase, int finger = InputState.MouseFinger)
    {
        var point = Stage.Object.Position + cell.Centre + Landscape.Lift;
        if (phase == TouchPhase.Began)
            ExpectInWindow(point);
        game.Input.PostTouch(finger, game.Canvas.ToPixels(game.Canvas.FromWorld(point)), phase);
    }

    /// <summary>
    /// Reports a press outside the window. The game wouldn't hear it, and the test would fail elsewhere.
    /// </summary>
    void ExpectInWindow(Vector2 point)
    {
        var place = Vector2.Abs(game.Canvas.FromWorld(point));
        if (place.X > game.Canvas.Size.X / 2 || place.Y > game.Canvas.Size.Y / 2)
            throw new ArgumentException(
                $"{point} is outside the window. Enlarge it first: Stage.Game.Outside.Screen.Resize(1280, 720)."
            );
    }

    public void Dispose() => game.Dispose();
}
