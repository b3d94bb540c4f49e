using Velmora.UI;

namespace Velmora.Taps;

/// <summary>Keeps presses from the hero that were meant for a screen or scene which has just closed.</summary>
sealed class PressFilter
{
    /// <summary>
    /// Seconds after a dialogue or screen has closed, in which a press at the same place may still have been meant for
    /// it.
    /// </summary>
    const float Calm = 0.5f;

    /// <summary>The last time at which presses weren't meant for the hero.</summary>
    double busy;

    /// <summary>
    /// The end of the time in which a press may still have been for a screen, and the place where that screen was
    /// pressed.
    /// </summary>
    double screenEnd;
    Vector2 screenPressed;

    static Game Game => Game.Current;
    static InputManager Input => InputManager.Instance;

    /// <summary>
    /// Whether the hero will follow a command as soon as he is free, because he is just arriving or startled by
    /// something that falls.
    /// </summary>
    static bool WillHear => LocationManager.Instance.IsArriving || ScreenIngame.Instance.HiddenHolds.AreFree;

    /// <summary>Notes in each step whether a screen or scene needs the player's presses.</summary>
    public void Watch()
    {
        if (ScreenManager.Instance.currentScreen is ScreenBaseModel { LetsPlayerWalk: false })
        {
            busy = Game.Time.Real.Now;
            screenEnd = Game.Time.Real.Now + Calm;
            if (Game.Input.Touches is [var last, ..])
                screenPressed = Game.Canvas.FromPixels(last.Position);
        }
        // Before a boss fight, taps skip the boss's entrance.
        else if (!Input.detectionEnabled && (!WillHear || LocationManager.Instance.currentStage is { bossStage: true }))
            busy = Game.Time.Real.Now;
    }

    /// <summary>Lets the present press mean nothing more, however long it stays.</summary>
    public void EndPress() => busy = Game.Time.Real.Now;

    public bool IsForHero(Touch touch, Vector2 place, Press press) =>
        press.Time > busy
        && (press.Time > screenEnd || Vector2.Distance(place, screenPressed) > AimAssist.SamePlace)
        && Input.FingerHolds.AreFree
        && (
            Input.detectionEnabled
                ? Input is { direction: Direction.None } or { IsLed: true }
                // A hero who can't move yet follows a tap later, but nothing else.
                : touch.Phase == TouchPhase.Ended
        );
}
