using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Lives in the stage with the first enemies that survive a blow, and answer it. Once he stands still there, he is told how
/// to fight them, and never again.
/// </summary>
[MapExtra("second-blow")]
sealed class SecondBlowLesson : Component
{
    static SaveManager Save => SaveManager.Instance;

    protected override void Start()
    {
        if (!Save.KnowsSecondBlow)
            StartRoutine(Tell());
    }

    IEnumerator<Wait> Tell()
    {
        yield return Wait.Until(() => Rests.Instance.IsStill && LocationManager.Instance.currentStage == Get<Stage>());
        Save.KnowsSecondBlow = true;
        ScreenNotifications.Instance.ShowDefaultNotification("SecondBlowHint");
    }
}
