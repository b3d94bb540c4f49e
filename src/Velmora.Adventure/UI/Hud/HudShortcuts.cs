namespace Velmora.UI;

/// <summary>
/// Keys for the HUD's buttons. Number keys open and close the screens of its bar, and R begins a stage anew. On a
/// gamepad Start does so with the options, the upper button with the bag and, where there are no pages, the shoulder
/// buttons with map and quests; the left button, pressed twice, begins a stage anew.
/// </summary>
static class HudShortcuts
{
    static Focus Focus => Game.Current.Canvas.Focus;
    static InputState Input => Game.Current.Input;

    /// <summary>Presses the button whose key was pressed in this step.</summary>
    /// <param name="top">The top screen.</param>
    /// <param name="topSince">The moment when that screen has come to the top.</param>
    /// <returns>False if the player has pressed none of the HUD's keys.</returns>
    public static bool TryPress(ScreenBaseModel? top, double topSince)
    {
        var hud = ScreenIngame.Instance;
        if (hud.Bottom.Struck(Input) is { } struck)
        {
            if (!TryGiveToLesson(top, struck.Button))
                Toggle(top, struck.Key, topSince);
            return true;
        }
        if (hud.RestartButton is not { IsActive: true } restart)
            return false;
        var isMeant = Input.WasPressed(Key.R);
        if (!isMeant && !Input.WasPressed(Key.PadWest))
            return false;
        if (!TryGiveToLesson(top, restart) && top is { LetsPlayerWalk: true } && hud.HiddenHolds.AreFree)
            BeginAnew(restart, isMeant);
        return true;
    }

    /// <summary>
    /// Gives the press to an open lesson, which accepts it only for the button at which it points.
    /// </summary>
    /// <returns>Whether a lesson is open.</returns>
    static bool TryGiveToLesson(ScreenBaseModel? top, HudButton button)
    {
        if (top is not ScreenTutorialHighlight lesson)
            return false;
        if (lesson.PointsAt(button))
            lesson.Confirm();
        return true;
    }

    /// <summary>Opens or closes the screen that belongs to a button of the HUD's bar.</summary>
    static void Toggle(ScreenBaseModel? top, BarKey key, double topSince)
    {
        if (top is { LetsPlayerWalk: true })
            ScreenIngame.Instance.Press(key);
        // On a text entry a number key writes a number.
        else if (
            top is not null
            && top.GetType() == key.Screen
            && Focus.Current is not TextField
            // A lesson may have opened the screen by itself, just before the player wanted to.
            && (
                Rests.Instance.LessonHolds.AreFree
                || Game.Current.Time.Real.Now > topSince + CancelPresses.HammerSeconds
            )
            && !top.TryPutOff(top.Back)
        )
            top.Back();
    }

    /// <summary>
    /// Begins the stage anew. A gamepad's buttons lie under the thumb, so the first press only moves the frame to the
    /// restart button, and the next one confirms.
    /// </summary>
    static void BeginAnew(HudButton restart, bool isMeant)
    {
        if (!isMeant && Focus.Current != restart)
            Focus.Show(restart);
        else if (isMeant || Focus.Haste.TryPress(restart))
            restart.Click();
    }
}
