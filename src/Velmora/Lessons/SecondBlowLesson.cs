using Velmora.Enemies;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Lives in the stages with the first enemies that strike back. As soon as he sees the first frame close around him he is told
/// what it means, and never again.
/// </summary>
[MapExtra("second-blow")]
sealed class SecondBlowLesson : Component
{
    const float LookSeconds = 0.1f;

    static SaveManager Save => SaveManager.Instance;

    protected override void Start()
    {
        if (!Save.KnowsSecondBlow)
            StartRoutine(Tell(Get<Stage>()!));
    }

    static IEnumerator<Wait> Tell(Stage stage)
    {
        while (
            LocationManager.Instance.currentStage != stage || !stage.Object.FindAllBelow<Enemy>().Exists(IsAimingAtHim)
        )
            yield return Wait.Seconds(LookSeconds);
        Save.KnowsSecondBlow = true;
        ScreenNotifications.Instance.ShowDefaultNotification("SecondBlowHint");
    }

    static bool IsAimingAtHim(Enemy enemy) =>
        !enemy.dead && enemy.IsAimingAt(GameManager.Instance.player.currentPosIndex);
}
