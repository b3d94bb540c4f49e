namespace Velmora.UI;

/// <summary>
/// Pauses until the player has read a card that lies over the game. Time doesn't run while another screen hides the
/// card.
/// </summary>
static class Reading
{
    /// <summary>
    /// Seconds in which nobody can react to the card, so that a press was on its way before. With 0.5, players who had
    /// answered quickly saw the game stand still.
    /// </summary>
    const float ReactionSeconds = 0.15f;

    static ScreenManager Screens => ScreenManager.Instance;
    static bool SomethingIsHeld => Game.Current.Input.SomethingIsHeld;

    /// <summary>
    /// Waits until the player plays on, or the time is over. Even a key that he has held all along counts.
    /// </summary>
    public static IEnumerator<Wait> UntilPlayedOn(float longest) =>
        Until(seconds => seconds >= longest || SomethingIsHeld || GameManager.Instance.player.HasOrders);

    /// <summary>
    /// Waits for the player's next press. It already counts in the game, so one is enough: a press that comes too soon
    /// is remembered, and ends the wait when <paramref name="least"/> is over.
    /// </summary>
    /// <param name="least">The seconds that the card stays in any case.</param>
    /// <param name="longest">The seconds after which the wait ends without a press.</param>
    /// <param name="isDone">Whether the player has done what the card says. Then the wait ends at once.</param>
    public static IEnumerator<Wait> UntilAnswered(float least, float longest, Func<bool> isDone)
    {
        var canAnswer = false;
        var hasAnswered = false;
        return Until(seconds => HasAnswered(seconds) && seconds >= least || seconds >= longest || isDone());

        // A key that was held before the card came isn't an answer.
        bool HasAnswered(double seconds)
        {
            canAnswer |= !SomethingIsHeld && seconds >= ReactionSeconds;
            return hasAnswered |= canAnswer && SomethingIsHeld;
        }
    }

    /// <param name="hasRead">Asked in each step, with the seconds for which the card was in sight.</param>
    static IEnumerator<Wait> Until(Func<double, bool> hasRead)
    {
        using var rest = Screens.TimeHolds.Take();
        var seconds = 0d;
        yield return Wait.Until(() =>
        {
            if (Screens.currentScreen is ScreenBaseModel { LetsPlayerWalk: false })
                return false;
            seconds += GameTime.StepSeconds;
            return hasRead(seconds);
        });
    }
}
