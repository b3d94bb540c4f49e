namespace Velmora.UI;

/// <summary>
/// The last press that came while a screen opened or closed. It takes effect when all screens stand still.
/// </summary>
sealed class PutOffPress(ScreenBaseModel screen)
{
    /// <summary>A press that has waited longer than this is forgotten.</summary>
    const float LongestSeconds = 1;

    Routine? waiting;

    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>Puts off a press, unless no screen opens or closes.</summary>
    public bool TryTake(Action press)
    {
        if (Screens.Changes.AreFree || !Screens.Animating)
            return false;
        Forget();
        waiting = screen.StartRoutine(PressLater(press));
        return true;
    }

    public void Forget() => waiting?.Stop();

    IEnumerator<Wait> PressLater(Action press)
    {
        var end = screen.Game.Time.Real.Now + LongestSeconds;
        yield return Wait.Until(() => !Screens.Animating || screen.Game.Time.Real.Now > end);
        waiting = null;
        if (!Screens.Animating)
            press();
    }
}
