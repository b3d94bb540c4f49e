using Velmora.Lessons;
using Velmora.UI;

namespace Velmora.Energy;

/// <summary>
/// The first stages cost nothing. In his first temple, where he would wake up from now on, the plate with his energy says what
/// it is for; whoever was off before that hears it in the next one.
/// </summary>
public sealed class EnergyHint : Manager<EnergyHint>
{
    static SaveManager Save => SaveManager.Instance;
    static ScreenIngame Hud => ScreenIngame.Instance;

    protected override void OnCreated() => GameManager.Instance.GaveUp += static () => Save.KnowsEnergy = true;

    protected override void Start() => Hints.Instance.Teach(IsNeeded, Tell);

    static bool IsNeeded() =>
        !Save.KnowsEnergy && LocationManager.Instance.currentLocation is Checkpoint && Hud.Top.contentEnergy.IsActive;

    static void Tell()
    {
        Save.KnowsEnergy = true;
        Hud.Floating.Explain(Hud.Top.contentEnergy, "EnergyMeaning");
    }
}
