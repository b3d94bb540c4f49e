using Velmora.Props;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>The second lesson: beat the enemies from the portal, and fell the dead tree onto it.</summary>
public sealed class ScreenSecondTutorial : LessonScreen<ScreenSecondTutorial>
{
    const int Fight = 0;
    const int Tree = 1;
    const int EnemiesToDefeat = 3;

    /// <summary>Seconds after which an arrow shows the tree.</summary>
    const float ArrowSeconds = 7;

    public TutorialQuestSystem tutorialSecondLevel = null!;

    public int qtyKilledEnemies { get; private set; }

    /// <summary>
    /// The number of story scenes that the player has seen. They aren't repeated when he tries the stage again.
    /// </summary>
    internal int ScenesSeen { get; set; }

    protected override Widget Build()
    {
        var list = new Widget("Tasks").Fill();
        tutorialSecondLevel = list.Add(
            new TutorialQuestSystem(
                this,
                "second",
                new LessonTask("TaskEnemies", "icons/slime", EnemiesToDefeat),
                new LessonTask("TaskTree", "lesson/tree")
            )
        );
        tutorialSecondLevel.Completed += OnCompleted;
        return list;
    }

    public override void Show(float delay)
    {
        base.Show(delay);
        tutorialSecondLevel.StartTutorial();
    }

    protected override void Leave()
    {
        CancelCall(ShowTreeArrow);
        qtyKilledEnemies = 0;
        tutorialSecondLevel.Reset();
        base.Leave();
    }

    /// <summary>Counts a beaten enemy, also before the tasks are shown.</summary>
    public void OnPlayerKillEnemy() => tutorialSecondLevel.Count(Fight, ++qtyKilledEnemies);

    /// <summary>Completes the task after the portal was destroyed.</summary>
    public void OnDestroyTree() => tutorialSecondLevel.SetQuestCompleted(Tree);

    void OnCompleted(int task)
    {
        if (task == Fight && !tutorialSecondLevel.quests[Tree].completed)
            CallInRealTime(ShowTreeArrow, ArrowSeconds);
        else
            CancelCall(ShowTreeArrow);
    }

    static void ShowTreeArrow() =>
        LocationManager.Instance.currentStage?.Object.FindBelow<DeadTree>()?.SetArrowEnabled(true);
}
