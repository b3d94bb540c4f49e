using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Whoever has rung his first bell hears once that the others open the gate. Where somebody lives there are two ways to win, and
/// the other bells would ring by themselves.
/// </summary>
public sealed class BellLesson : Manager<BellLesson>
{
    static SaveManager Save => SaveManager.Instance;

    protected override void Start() => Hints.Instance.Teach(IsNeeded, Tell);

    static bool IsNeeded() =>
        !Save.KnowsBells
        && LocationManager.Instance.currentStage
            is CampaignStage { completed: false, currentQtyEnemies: > 0, qtyButtonsUnlockDoorPressed: > 0 };

    static void Tell()
    {
        Save.KnowsBells = true;
        ScreenNotifications.Instance.ShowDefaultNotification("BellsHint");
    }
}
