using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// Whoever has seen the town finds a golden heart beside his way. In the next temple where he has nothing else to read it says
/// what it is for.
/// </summary>
public sealed class BoostHint : Manager<BoostHint>
{
    /// <summary>He looks round first.</summary>
    const float WaitSeconds = 1;

    static SaveManager Save => SaveManager.Instance;

    protected override void OnCreated() => LocationManager.Instance.Entered += Tell;

    void Tell(Location entered)
    {
        if (!Save.KnowsBoost && Save is { KnowsEnergy: true, VisitedTown: true } && entered is Checkpoint)
            Call(Explain, WaitSeconds);
    }

    static void Explain()
    {
        if (ScreenManager.Instance.currentScreen is not ScreenIngame || ScreenNotifications.Instance.IsTelling)
            return;
        Save.KnowsBoost = true;
        ScreenIngame.Instance.Floating.Explain<ButtonHealthBoost>("BoostHint");
    }
}
