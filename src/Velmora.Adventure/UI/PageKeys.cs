namespace Velmora.UI;

/// <summary>Q and E, or the gamepad's shoulder buttons, turn to the next tab or page of a screen.</summary>
static class PageKeys
{
    static InputState Input => Game.Current.Input;

    /// <returns>False if none of the keys was pressed, or the screen has neither tabs nor pages.</returns>
    public static bool TryTurn(ScreenBaseModel? screen) =>
        (Input.WasPressed(Key.Q) || Input.WasPressed(Key.PadLeftShoulder)) && TryTurn(screen, -1)
        || (Input.WasPressed(Key.E) || Input.WasPressed(Key.PadRightShoulder)) && TryTurn(screen, 1);

    /// <param name="way">-1 to the left, 1 to the right.</param>
    static bool TryTurn(ScreenBaseModel? screen, int way)
    {
        if (screen is null)
            return false;
        var tabs = screen.contentScreen.Find<Tabs>() is { IsActive: true } found ? found : null;
        if (tabs is not null)
            tabs.Turn(way);
        else if (screen.contentScreen.Find<Pages>() is { IsActive: true } pages)
            pages.GoToScreen(pages.CurrentPage + way);
        else
            return false;
        if (screen.FirstFocus is { } first)
            Frame(first, tabs);
        return true;
    }

    /// <summary>
    /// Moves the golden frame to the page's first button. A player who turns pages wants something on the page, not the
    /// close button or anything beside the tabs.
    /// </summary>
    static void Frame(Widget first, Tabs? tabs)
    {
        var focus = Game.Current.Canvas.Focus;
        focus.Show(first);
        if (tabs is not null && !focus.IsIn(tabs.Parent as Widget))
            focus.Show(tabs.ChosenTab);
    }
}
