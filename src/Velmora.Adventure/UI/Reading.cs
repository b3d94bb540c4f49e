namespace Velmora.UI;

/// <summary>Pauses until the player has read a card that lies over the game.</summary>
static class Reading
{
    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>
    /// Waits until the player has read. Each key or touch already counts in the game, so one is enough: if it comes too
    /// soon, the wait still ends without another one. Time doesn't run while another screen hides the card.
    /// </summary>
    /// <param name="least">The time before which no press ends the wait.</param>
    /// <param name="isDone">Whether the player has done what the card says. Then the wait ends at once.</param>
    public static IEnumerator<Wait> For(float least, float longest, Func<bool>? isDone = null)
    {
        using var rest = Screens.TimeHolds.Take();
        var seconds = 0d;
        var hasAnswered = false;
        yield return Wait.Until(() =>
        {
            if (Screens.currentScreen is ScreenBaseModel { LetsPlayerWalk: false })
                return false;
            seconds += GameTime.StepSeconds;
            hasAnswered |= Game.Current.Input.SomethingIsHeld || GameManager.Instance.player.HasOrders;
            return seconds >= longest || hasAnswered && seconds >= least || isDone?.Invoke() == true;
        });
    }
}
