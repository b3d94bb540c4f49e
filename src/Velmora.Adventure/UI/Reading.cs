namespace Velmora.UI;

/// <summary>A card lies over the game, and time rests until it has been read.</summary>
static class Reading
{
    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>Whichever key or touch leads on counts in the game already. Nobody reads what another screen hides.</summary>
    /// <param name="least">No press ends it sooner.</param>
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
