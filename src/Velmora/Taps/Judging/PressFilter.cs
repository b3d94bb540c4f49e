using Velmora.UI;

namespace Velmora.Taps;

/// <summary>Keeps presses from the hero that were for a screen or a scene which was there a moment ago.</summary>
sealed class PressFilter
{
    /// <summary>A hasty press at the same place may still have been for the talk or the screen that has just closed.</summary>
    const float Calm = 1;

    /// <summary>The last moment in which no press was for the hero.</summary>
    double busy;

    /// <summary>
    /// The end of the time in which a press may still have been for a screen, and the place where that screen was pressed.
    /// </summary>
    double screenEnd;
    Vector2 screenPressed;

    static Game Game => Game.Current;
    static InputManager Input => InputManager.Instance;

    /// <summary>The hero arrives, or stands startled by something that falls: in a moment he does what he is told now.</summary>
    static bool WillHear => LocationManager.Instance.IsArriving || ScreenIngame.Instance.HiddenHolds.AreFree;

    /// <summary>In each step.</summary>
    public void Watch()
    {
        if (ScreenManager.Instance.currentScreen is ScreenBaseModel { LetsPlayerWalk: false })
        {
            (busy, screenEnd) = (Game.Time.Real.Now, Game.Time.Real.Now + Calm);
            if (Game.Input.Touches is [var last, ..])
                screenPressed = Game.Canvas.FromPixels(last.Position);
        }
        // Taps before a boss end his entrance.
        else if (!Input.detectionEnabled && (!WillHear || LocationManager.Instance.currentStage is { bossStage: true }))
            busy = Game.Time.Real.Now;
    }

    public bool IsForHero(Touch touch, Vector2 place, Press press) =>
        press.Time > busy
        && (press.Time > screenEnd || Vector2.Distance(place, screenPressed) > AimAssist.SamePlace)
        && Input.FingerHolds.AreFree
        && (
            Input.detectionEnabled
                ? Input is { direction: Direction.None } or { IsLed: true }
                // Then a tap is all that he can say.
                : touch.Phase == TouchPhase.Ended
        );
}
