using Velmora.Lessons;
using Velmora.UI;

namespace Velmora.Energy;

/// <summary>
/// Explains energy to the player. The first stages cost none, so the explanation comes in his first temple, where he
/// would wake up from now on. If he is away before he has heard it, it comes in the next temple.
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
        Hud.Floating.tip.Explain(Hud.Top.contentEnergy, "EnergyMeaning");
    }
}
