using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Props;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>
/// A player who presses whatever he sees, with several fingers and keys at once, at any moment: during fades, beside a
/// tutorial's hand, or twice in a row. Only the random seed decides what he does next.
/// </summary>
sealed class Toddler(GameRandom chance, Action<string> tell)
{
    /// <summary>Steps that a finger takes from the list of pieces to the stage beside it.</summary>
    const int ReachSteps = 24;

    static readonly Key[] keys =
    [
        .. Enum.GetValues<Key>().Where(key => key is > Key.None and <= Key.Tab or >= Key.PadLeft),
    ];

    static readonly (int Width, int Height)[] windows =
    [
        (720, 1280),
        (1280, 720),
        (360, 480),
        (640, 360),
        (2560, 1080),
    ];

    readonly PriorityQueue<Action, long> releases = new();
    readonly Wanderer wanderer = new(chance);
    long nextDeed;

    static Player Hero => GameManager.Instance.player;
    static InputState Input => Game.Current.Input;
    static ScreenState Window => Game.Current.Outside.Screen;
    static long Now => Game.Current.Time.Steps;

    /// <summary>Releases keys and fingers that are due, and sometimes does something new.</summary>
    public void Play()
    {
        while (releases.TryPeek(out var release, out var moment) && moment <= Now)
        {
            releases.Dequeue();
            release();
        }
        if (Now < nextDeed)
            return;
        nextDeed = Now + (chance.Percent(75) ? chance.Between(1, 15) : chance.Between(15, 150));
        if (WorkshopManager.Instance.isActive && chance.Percent(40))
        {
            Build();
            return;
        }
        // Each number is the sum of the chances so far, in per cent.
        switch (chance.Below(100))
        {
            case < 35:
                if (wanderer.NextKey() is { } key)
                    Press(key, chance.Between(5, 40));
                break;
            case < 45:
                TapThing();
                break;
            case < 70:
                TapButton();
                break;
            case < 74:
                Press(Key.Escape, SomeSteps());
                break;
            case < 86:
                Press(chance.Pick(keys), SomeSteps());
                break;
            case < 96:
                Swipe();
                break;
            case < 97:
                Resize();
                break;
            case < 98:
                if (chance.Percent(60))
                    SolveStage();
                else
                    Fall();
                break;
            case < 99:
                SetClock();
                break;
            default:
                Input.PostRelease();
                break;
        }
    }

    /// <summary>Releases all keys and fingers.</summary>
    public void ReleaseAll()
    {
        releases.Clear();
        Input.PostRelease();
    }

    int SomeSteps() => chance.Percent(70) ? chance.Between(1, 20) : chance.Between(20, 240);

    /// <summary>
    /// Taps a random thing in the world, and sometimes taps it again before the first tap has had any effect.
    /// </summary>
    void TapThing()
    {
        var things = LocationManager.Instance.currentLocation?.Object.FindAllBelow<GridThing>() ?? [];
        if (things.Count == 0)
            return;
        var thing = chance.Pick(things);
        tell($"taps {thing.Object.Name} at {thing.currentPosIndex}");
        var canvas = Game.Current.Canvas;
        var place = canvas.ToPixels(canvas.FromWorld(thing.Object.Position));
        Touch(place, steps: 6);
        if (chance.Percent(30))
            releases.Enqueue(() => Touch(place, SomeSteps()), Now + chance.Between(8, 40));
    }

    void Press(Key key, int steps)
    {
        tell($"{key} for {steps} steps");
        Input.PostKey(key, isDown: true);
        releases.Enqueue(() => Input.PostKey(key, isDown: false), Now + steps);
    }

    /// <summary>Taps a random button, even if something else covers it.</summary>
    void TapButton()
    {
        var buttons = ScreenButtons.On(Game.Current.Canvas).ToList();
        if (buttons.Count == 0)
            return;
        Tap(chance.Pick(buttons));
    }

    void Tap(Pressable button)
    {
        tell($"taps {ScreenButtons.NameOf(button)}");
        Touch(SomewhereOn(button), SomeSteps());
    }

    void Touch(Vector2 place, int steps)
    {
        var finger = chance.Between(InputState.MouseFinger, 2);
        Input.PostTouch(finger, place, TouchPhase.Began);
        releases.Enqueue(() => Input.PostTouch(finger, place, TouchPhase.Ended), Now + steps);
    }

    void Swipe()
    {
        var finger = chance.Between(InputState.MouseFinger, 2);
        var steps = chance.Between(4, 90);
        var (from, to) = (Somewhere(), Somewhere());
        tell($"swipes from {from.X:0},{from.Y:0} to {to.X:0},{to.Y:0} in {steps} steps");
        Input.PostTouch(finger, from, TouchPhase.Began);
        releases.Enqueue(() => Input.PostTouch(finger, Vector2.Lerp(from, to, 0.4f), TouchPhase.Held), Now + steps / 2);
        releases.Enqueue(() => Input.PostTouch(finger, to, TouchPhase.Held), Now + steps - 1);
        releases.Enqueue(() => Input.PostTouch(finger, to, TouchPhase.Ended), Now + steps);
    }

    Vector2 SomewhereOn(Widget widget) =>
        Game.Current.Canvas.ToPixels(
            widget.ToScene(widget.Corner + widget.Size * new Vector2(chance.Part(), chance.Part()))
        );

    Vector2 Somewhere() => Window.Size * new Vector2(chance.Part(), chance.Part());

    void Resize()
    {
        var (width, height) = chance.Pick(windows);
        tell($"makes the window {width} x {height}");
        Window.Resize(width, height);
    }

    /// <summary>
    /// Changes the computer's clock, as after a flight, at the end of summer time, or to get a gift early.
    /// </summary>
    void SetClock()
    {
        var hours = chance.Pick([-24, -1, 1, 6, 24, 24 * 40]);
        tell($"sets the clock by {hours} hours");
        if (Game.Current.Outside.Clock is SetClock clock)
        {
            clock.Now = clock.Now.AddHours(hours);
            clock.Skipped += TimeSpan.FromHours(hours);
        }
    }

    /// <summary>Ends the stage as if it were won, because random play would seldom get through its door.</summary>
    void SolveStage()
    {
        if (Game.Current.Time.IsPaused || !GameManager.Instance.isPlaying || GameManager.Instance.firstStageTutorial)
            return;
        tell("solves the stage");
        LocationManager.Instance.EndStage(dontReceivePuzzleXp: false);
    }

    /// <summary>
    /// Kills the hero, to cover his revival. Random play seldom meets enemies that are strong enough.
    /// </summary>
    void Fall()
    {
        if (
            Game.Current.Time.IsPaused
            || !GameManager.Instance.isPlaying
            || LocationManager.Instance is not { IsOnTheWay: false, currentStage.completed: false }
        )
            return;
        tell("falls");
        Hero.HP = 1;
        Hero.ReceiveAttack(default, attackOrigin: "chance");
    }

    /// <summary>
    /// Adds pieces to the player's own stage, or goes on to test it. Half of the time a test is won at once, so that
    /// the stage can be published.
    /// </summary>
    void Build()
    {
        var buttons = ScreenButtons.On(Game.Current.Canvas).ToList();
        var pieces = buttons.OfType<ButtonWorkshopObject>().ToList();
        var onwards = buttons.OfType<MainButton>().ToList();
        if (WorkshopManager.Instance.Test.IsRunning && chance.Percent(50))
            SolveStage();
        else if (pieces.Count > 0 && chance.Percent(75))
        {
            Tap(chance.Pick(pieces));
            releases.Enqueue(TapStage, Now + ReachSteps);
        }
        else if (onwards.Count > 0)
            Tap(chance.Pick(onwards));
    }

    /// <summary>Taps a random cell of the stage, where the piece that was just chosen may fit.</summary>
    void TapStage()
    {
        var workshop = WorkshopManager.Instance;
        var (first, size) = workshop.Bench.Cells;
        var cell = first + new Vector2Int(chance.Below(size.x), chance.Below(size.y));
        Touch(Game.Current.Canvas.ToPixels(workshop.Lookout.PointOf(cell)), steps: 4);
    }
}
