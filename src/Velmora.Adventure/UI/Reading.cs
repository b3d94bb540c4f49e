namespace Velmora.UI;

/// <summary>Pauses until the player has read a card that lies over the game.</summary>
static class Reading
{
    /// <summary>
    /// Seconds in which nobody can react to the card, so that a press was on its way before. With 0.5, players who had
    /// answered quickly saw the game stand still.
    /// </summary>
    const float ReactionSeconds = 0.15f;

    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>
    /// Waits until the player has read. Each key or touch already counts in the game, so one is enough: if it comes too
    /// soon, the wait still ends without another one. Time doesn't run while another screen hides the card.
    /// </summary>
    /// <param name="least">
    /// The time before which no press ends the wait. Without it, even a key that is held already may end the wait.
    /// </param>
    /// <param name="isDone">Whether the player has done what the card says. Then the wait ends at once.</param>
    public static IEnumerator<Wait> For(float longest, float? least = null, Func<bool>? isDone = null)
    {
        using var rest = Screens.TimeHolds.Take();
        var seconds = 0d;
        var canAnswer = least is null;
        var hasAnswered = false;
        yield return Wait.Until(() =>
        {
            if (Screens.currentScreen is ScreenBaseModel { LetsPlayerWalk: false })
                return false;
            seconds += GameTime.StepSeconds;
            var isHeld = Game.Current.Input.SomethingIsHeld;
            canAnswer |= !isHeld && seconds >= ReactionSeconds;
            var isPlaying = least is null && GameManager.Instance.player.HasOrders;
            hasAnswered |= canAnswer && (isHeld || isPlaying);
            var hasRead = hasAnswered && seconds >= (least ?? 0);
            return hasRead || seconds >= longest || isDone?.Invoke() == true;
        });
    }
}
