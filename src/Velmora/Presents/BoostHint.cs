using Velmora.Lessons;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>Explains the boost in the next temple, once the player has seen the town.</summary>
public sealed class BoostHint : Manager<BoostHint>
{
    static SaveManager Save => SaveManager.Instance;

    protected override void Start() => Hints.Instance.Teach(IsNeeded, Tell);

    static bool IsNeeded() =>
        Save is { KnowsBoost: false, KnowsEnergy: true, VisitedTown: true }
        && LocationManager.Instance.currentLocation is Checkpoint;

    static void Tell()
    {
        Save.KnowsBoost = true;
        ScreenIngame.Instance.Floating.Explain<ButtonHealthBoost>("BoostHint");
    }
}
