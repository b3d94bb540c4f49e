using Velmora.Props;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>The second stage's tasks: beat what the portal has sent, and fell the dead tree onto it.</summary>
public sealed class ScreenSecondTutorial : LessonScreen<ScreenSecondTutorial>
{
    const int Fight = 0;
    const int Tree = 1;
    const int EnemiesToDefeat = 3;

    /// <summary>Who still looks around by then is shown the tree.</summary>
    const float ArrowSeconds = 7;

    public TutorialQuestSystem tutorialSecondLevel = null!;

    public int qtyKilledEnemies { get; private set; }

    /// <summary>He knows how it came to this, and needn't watch it before each new try.</summary>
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

    /// <summary>Counts from the first slime on, also before the tasks are known.</summary>
    public void OnPlayerKillEnemy()
    {
        tutorialSecondLevel.Count(Fight, ++qtyKilledEnemies);
    }

    /// <summary>The portal lies in pieces.</summary>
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
