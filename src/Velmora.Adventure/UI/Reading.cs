namespace Velmora.UI;

/// <summary>Pauses until the player has read a card that lies over the game.</summary>
static class Reading
{
    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>
    /// Waits until the player has read. Any key or touch ends the wait and already counts in the game. Time doesn't run
    /// while another screen hides the card.
    /// </summary>
    /// <param name="least">The time before which no press ends the wait.</param>
    public static IEnumerator<Wait> For(float least, float longest)
    {
        using var rest = Screens.TimeHolds.Take();
        var seconds = 0d;
        yield return Wait.Until(() =>
        {
            if (Screens.currentScreen is not ScreenBaseModel { LetsPlayerWalk: false })
                seconds += GameTime.StepSeconds;
            return seconds >= longest || seconds >= least && Game.Current.Input.SomethingIsHeld;
        });
    }
}
