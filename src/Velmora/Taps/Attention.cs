using Velmora.UI;

namespace Velmora.Taps;

/// <summary>Whom a press is for: him, or the screen or the scene that was there a moment ago.</summary>
sealed class Attention
{
    /// <summary>A hasty press at the same place may still have been for the talk or the screen that has just closed.</summary>
    const float Calm = 1;

    /// <summary>Until then no press was for him.</summary>
    double busy;

    /// <summary>So long, and there, one may have been for a screen.</summary>
    double screenEnd;
    Vector2 screenPressed;

    static Game Game => Game.Current;
    static InputManager Input => InputManager.Instance;

    /// <summary>He arrives, or stands startled by something that falls: in a moment he does what he is told now.</summary>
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

    public bool IsHis(Touch touch, Vector2 place, Press press) =>
        press.Time > busy
        && (press.Time > screenEnd || Vector2.Distance(place, screenPressed) > Aim.SamePlace)
        && Input.FingerHolds.AreFree
        && (
            Input.detectionEnabled
                ? Input is { direction: Direction.None } or { IsLed: true }
                // Then a tap is all that he can say.
                : touch.Phase == TouchPhase.Ended
        );
}
