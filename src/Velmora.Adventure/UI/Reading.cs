namespace Velmora.UI;

/// <summary>Pauses until the player has read a card that lies over the game.</summary>
static class Reading
{
    /// <summary>Seconds in which a player can't have read yet. A press at that time was meant for the game.</summary>
    const float ReactionSeconds = 0.5f;

    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>
    /// Waits until the player has read. Each key or touch already counts in the game, so one is enough: if it comes too
    /// soon, the wait still ends without another one. Time doesn't run while another screen hides the card.
    /// </summary>
    /// <param name="least">
    /// The time before which no press ends the wait; 0 if a key that is held already may end it.
    /// </param>
    /// <param name="isDone">Whether the player has done what the card says. Then the wait ends at once.</param>
    public static IEnumerator<Wait> For(float least, float longest, Func<bool>? isDone = null)
    {
        using var rest = Screens.TimeHolds.Take();
        var seconds = 0d;
        var canAnswer = least == 0;
        var hasAnswered = false;
        yield return Wait.Until(() =>
        {
            if (Screens.currentScreen is ScreenBaseModel { LetsPlayerWalk: false })
                return false;
            seconds += GameTime.StepSeconds;
            var isHeld = Game.Current.Input.SomethingIsHeld;
            canAnswer |= !isHeld && seconds >= ReactionSeconds;
            var isPlaying = least == 0 && GameManager.Instance.player.HasOrders;
            hasAnswered |= canAnswer && (isHeld || isPlaying);
            var hasRead = hasAnswered && seconds >= least;
            return hasRead || seconds >= longest || isDone?.Invoke() == true;
        });
    }
}
