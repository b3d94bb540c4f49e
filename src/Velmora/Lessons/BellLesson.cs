namespace Velmora.Lessons;

/// <summary>
/// Explains once that all bells together open the gate, after the first one has rung. It is only needed where enemies
/// are left: there the stage can be won in two ways.
/// </summary>
public sealed class BellLesson : Manager<BellLesson>
{
    static SaveManager Save => SaveManager.Instance;

    protected override void Start() => Hints.Instance.Teach("BellsHint", IsNeeded, static () => Save.KnowsBells = true);

    static bool IsNeeded() =>
        !Save.KnowsBells
        && LocationManager.Instance.currentStage
            is CampaignStage { completed: false, currentQtyEnemies: > 0, qtyButtonsUnlockDoorPressed: > 0 };
}
