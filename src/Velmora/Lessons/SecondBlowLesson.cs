using Velmora.Enemies;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Lives in the stages with the first enemies that survive a blow, and answer it. As soon as one has, or he rests before
/// them, he is told how to fight them, and never again.
/// </summary>
[MapExtra("second-blow")]
sealed class SecondBlowLesson : Component
{
    const float LookSeconds = 0.2f;

    static SaveManager Save => SaveManager.Instance;

    protected override void Start()
    {
        if (!Save.KnowsSecondBlow)
            StartRoutine(Tell(Get<Stage>()!));
    }

    static IEnumerator<Wait> Tell(Stage stage)
    {
        while (LocationManager.Instance.currentStage != stage || !stage.Object.FindAllBelow<Enemy>().Exists(IsPuzzling))
            yield return Wait.Seconds(LookSeconds);
        Save.KnowsSecondBlow = true;
        ScreenNotifications.Instance.ShowDefaultNotification("SecondBlowHint");
    }

    static bool IsPuzzling(Enemy enemy) =>
        enemy is { dead: false, maxHp: > 1 } && (enemy.hp < enemy.maxHp || Rests.Instance.IsStill);
}
