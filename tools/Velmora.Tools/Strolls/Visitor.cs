using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Time;
using Velmora.Minigames;
using Velmora.Presents;
using Velmora.Tools.Chance;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Strolls;

/// <summary>
/// A sensible player: he presses buttons once everything stands still, accepts presents, and finds home from anywhere.
/// </summary>
/// <param name="step">Lets one step of the game pass.</param>
sealed class Visitor(Action step, Action<string> tell)
{
    const float PressSeconds = 0.1f;

    /// <summary>Seconds that the way home may take, because the player may have to finish a whole duel first.</summary>
    const int LongestWayHomeSeconds = 180;

    /// <summary>
    /// The buttons that end something and lead nearer home. The first of them that is visible is pressed.
    /// </summary>
    static readonly string[] waysOut =
    [
        "Yes",
        "BackToTown",
        "ToTheTown",
        "Town",
        "Home",
        "GiveUp",
        "EndRun",
        "BackToLastRoom",
        "BackToWorkshop",
        "BackToShop",
        "BackToDuels",
        "StopTest",
        "Leave",
        "Skip",
        "Ok",
        nameof(ButtonMap),
        nameof(Workshop.ButtonMenuWorkshop),
    ];

    static Game Game => Game.Current;
    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static Player Hero => GameManager.Instance.player;

    /// <summary>Whether nothing keeps the hero from walking.</summary>
    public static bool IsFree =>
        InputManager.Instance.detectionEnabled
        && GameManager.Instance is { isPlaying: true, player.canMove: true }
        && !Game.Time.IsPaused
        && !ScreenFade.Instance.IsCovering;

    /// <summary>Whether no screen is moving, and the hero isn't on his way to another place.</summary>
    public static bool IsQuiet => !Screens.Animating && !Places.IsOnTheWay;

    // ---- Time

    public void Tell(string what) => tell(what);

    public void Step() => step();

    public void Wait(double seconds)
    {
        for (var end = Game.Time.Real.Now + seconds; Game.Time.Real.Now < end; )
            step();
    }

    /// <returns>Whether the condition was met in time.</returns>
    public bool WaitUntil(Func<bool> condition, double atMost)
    {
        for (var steps = atMost * GameTime.StepsPerSecond; steps > 0 && !condition(); steps--)
            step();
        return condition();
    }

    // ---- Hands

    public void Press(Key key, double seconds = PressSeconds)
    {
        tell($"{key}");
        Game.Input.PostKey(key, isDown: true);
        Wait(seconds);
        Game.Input.PostKey(key, isDown: false);
        Wait(0.05);
    }

    public void Press(Direction way, double seconds = PressSeconds) => Press(ArrowKeys.Of(way), seconds);

    /// <summary>Taps the button's middle with a finger.</summary>
    public void Tap(Pressable button)
    {
        tell($"taps {ScreenButtons.NameOf(button)}");
        var place = Game.Canvas.ToPixels(button.SceneMiddle);
        Game.Input.PostTouch(0, place, TouchPhase.Began);
        Wait(PressSeconds);
        Game.Input.PostTouch(0, place, TouchPhase.Ended);
        Wait(0.05);
    }

    /// <summary>The buttons that a finger can reach.</summary>
    public static IEnumerable<Pressable> Buttons => ScreenButtons.On(Game.Canvas).Where(IsReached);

    public static bool IsReached(Pressable button) => Game.Canvas.Under(button.SceneMiddle)?.IsWithin(button) == true;

    // ---- Feet

    /// <summary>
    /// Tries the direction keys. Returns whether one of them moves the hero, lets him strike or opens something.
    /// </summary>
    public bool Walks()
    {
        foreach (var key in (Key[])[Key.Left, Key.Right, Key.Down, Key.Up])
        {
            var before = Hero.currentPosIndex;
            Press(key);
            if (Hero.isMoving || Hero.hittingObject || Hero.currentPosIndex != before || !IsFree)
                return true;
        }
        return false;
    }

    // ---- Home

    /// <returns>Whether the hero has reached the town and can walk there.</returns>
    public bool GoHome()
    {
        tell("wants to go home");
        var end = Game.Time.Real.Now + LongestWayHomeSeconds;
        for (var tries = 0; Game.Time.Real.Now < end; tries++)
        {
            if (!WaitUntil(static () => IsQuiet, atMost: 20))
                continue;
            if (!IsFree)
                Answer(tries);
            else if (Places.currentLocation is Town)
                return true;
            else
                Leave();
            Wait(0.5);
        }
        return false;
    }

    /// <summary>Accepts or closes whatever screen is open.</summary>
    public void Answer(int tries)
    {
        if (Screens.currentScreen is ScreenDialogue or ScreenItemEarned or ScreenLevelUp)
            Press(Key.Enter);
        else if (tries % 4 < 3 && WayOut() is { } way)
            Tap(way);
        else
            Press(Key.Escape);
    }

    static Pressable? WayOut()
    {
        var buttons = Buttons.ToList();
        return waysOut
            .Select(name => buttons.Find(button => button.Name == name))
            .FirstOrDefault(way => way is not null);
    }

    /// <summary>Strikes each lantern that gives points as soon as it shows.</summary>
    /// <returns>Whether the duel is over.</returns>
    public static bool StrikeLanterns()
    {
        if (Places.currentLocation is not Minigame1 { updateTime: true } duel)
        {
            Game.Input.PostRelease();
            return Places.currentLocation is not Minigame1 || Screens.currentScreen is not ScreenMinigamePlaying;
        }
        DuelDeeds.Strike(duel);
        return false;
    }

    /// <summary>Leaves the place by the button, the door or the portal that leads out.</summary>
    void Leave()
    {
        var place = Places.currentLocation!;
        tell($"leaves {place.Object.Name}");
        if (WayOut() is { } way)
            Tap(way);
        else if (place is Minigame1)
            WaitUntil(StrikeLanterns, atMost: 30);
        else if (place.GiveUp is { } giveUp)
            giveUp();
        else if (place.buildingExit is not null)
            place.GoOut();
        else if (place.townPortal is not null)
            place.EnterPortal();
    }
}
