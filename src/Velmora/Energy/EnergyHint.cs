using Velmora.UI;

namespace Velmora.Energy;

/// <summary>
/// The first stages cost nothing. In his first temple, where he would wake up from now on, the plate with his energy says what
/// it is for.
/// </summary>
public sealed class EnergyHint : Manager<EnergyHint>
{
    /// <summary>He looks round first.</summary>
    const float WaitSeconds = 1;

    static SaveManager Save => SaveManager.Instance;

    protected override void OnCreated()
    {
        GameManager.Instance.GaveUp += static () => Save.KnowsEnergy = true;
        LocationManager.Instance.Entered += Tell;
    }

    void Tell(Location entered)
    {
        if (!Save.KnowsEnergy && !Save.VisitedTown && entered is Checkpoint)
            Call(Explain, WaitSeconds);
    }

    static void Explain()
    {
        var hud = ScreenIngame.Instance;
        if (
            ScreenManager.Instance.currentScreen != hud
            || ScreenNotifications.Instance.IsTelling
            || !hud.Top.contentEnergy.IsActive
        )
            return;
        Save.KnowsEnergy = true;
        hud.Floating.Explain(hud.Top.contentEnergy, "EnergyMeaning");
    }
}
