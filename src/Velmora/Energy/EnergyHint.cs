using Velmora.UI;

namespace Velmora.Energy;

/// <summary>
/// The first stages cost nothing. In his first temple, where he would wake up from now on, the plate with his energy says what
/// it is for; whoever was off before that hears it in the next one.
/// </summary>
public sealed class EnergyHint : Manager<EnergyHint>
{
    /// <summary>He looks round first.</summary>
    const float WaitSeconds = 1;

    static SaveManager Save => SaveManager.Instance;

    Routine? telling;

    protected override void OnCreated()
    {
        GameManager.Instance.GaveUp += static () => Save.KnowsEnergy = true;
        LocationManager.Instance.Entered += Tell;
    }

    void Tell(Location entered)
    {
        telling?.Stop();
        if (!Save.KnowsEnergy && entered is Checkpoint)
            telling = StartRoutine(Explain());
    }

    /// <summary>The place's name stands in the same corner of a narrow window, and whatever else is told comes first.</summary>
    static IEnumerator<Wait> Explain()
    {
        var hud = ScreenIngame.Instance;
        yield return Wait.Seconds(WaitSeconds);
        yield return Wait.Until(() =>
            ScreenManager.Instance.currentScreen == hud
            && ScreenNotifications.Instance.IsFree
            && !hud.transformCurrentLocation.IsActiveItself
            && hud.Top.contentEnergy.IsActive
        );
        Save.KnowsEnergy = true;
        hud.Floating.Explain(hud.Top.contentEnergy, "EnergyMeaning");
    }
}
