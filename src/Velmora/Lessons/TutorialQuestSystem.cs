using Velmora.Journal;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// The tasks of a lesson, and which of them are done. If the hero stands still, their list appears large while time
/// stands still; if he walks, it is at the left edge from the beginning. The last ticked task wins the stage and closes
/// the list's screen.
/// </summary>
public sealed class TutorialQuestSystem : Component, IUpdated
{
    /// <summary>The rows can be pressed so long after the list has begun to shrink.</summary>
    const float RestSeconds = 0.5f;
    const float CloseSeconds = 1.7f;

    readonly ScreenBaseModel screen;
    readonly string lesson;
    readonly LessonTask[] tasks;
    readonly int[] counted;

    /// <summary>Tasks that were done before the list had reached its place. They are ticked there.</summary>
    readonly HashSet<int> doneBefore = [];

    /// <param name="screen">The screen that closes when all tasks are done.</param>
    /// <param name="lesson">The lesson's name in statistics.</param>
    public TutorialQuestSystem(ScreenBaseModel screen, string lesson, params LessonTask[] tasks)
    {
        this.screen = screen;
        this.lesson = lesson;
        this.tasks = tasks;
        counted = new int[tasks.Length];
        questsParent = new TaskList(tasks.Length);
    }

    public List<TutorialQuest> quests { get; } = [];

    /// <summary>The widget that holds the rows.</summary>
    public TaskList questsParent { get; }

    /// <summary>The dark background while the list is large.</summary>
    public Widget imageBlackMask => questsParent.Shade;

    /// <summary>Whether the tasks have appeared. Until then, what is done is only remembered.</summary>
    public bool IsShown => quests.Count > 0;

    public int qtyQuestsCompleted { get; private set; }

    /// <summary>The game time in whole seconds at which the list had reached its place.</summary>
    public int startTimeTutorial { get; private set; }

    /// <summary>Raised when the player presses a row to have it explained.</summary>
    public event Action<int>? HelpWanted;

    /// <summary>Raised when the player has seen the tasks and may go on.</summary>
    public event Action? Read;

    /// <summary>Raised when a task is done.</summary>
    public event Action<int>? Completed;

    protected override void OnCreated()
    {
        var place = (Widget)Object;
        place.Add(imageBlackMask);
        place.Add(questsParent);
    }

    public void Update()
    {
        foreach (var quest in quests)
            quest.GiveWay();
    }

    /// <summary>Builds the list and shows it.</summary>
    public void StartTutorial()
    {
        if (IsShown)
            Reset();
        StartRoutine(Set());
    }

    /// <summary>Removes the list and stops all its animations, as before the first task.</summary>
    public new void Reset()
    {
        StopRoutines();
        CancelCalls();
        questsParent.Clear();
        quests.Clear();
        doneBefore.Clear();
        Array.Clear(counted);
        qtyQuestsCompleted = 0;
    }

    IEnumerator<Wait> Set()
    {
        for (var i = 0; i < tasks.Length; i++)
            quests.Add(MakeRow(i));
        if (InputManager.Instance.IsTouching)
            questsParent.StandAtEdge();
        else
            yield return Wait.Until(questsParent.ShowLarge());
        Read?.Invoke();
        startTimeTutorial = (int)Game.Time.Game.Now;
        yield return Wait.Seconds(RestSeconds);

        foreach (var quest in quests)
        {
            quest.IsEnabled = HelpWanted is not null;
            quest.LetsTouchesPass = HelpWanted is null;
        }
        foreach (var index in doneBefore.ToArray())
            SetQuestCompleted(index);
        doneBefore.Clear();
    }

    TutorialQuest MakeRow(int number)
    {
        // Until the row can be pressed, touches on it steer the hero.
        var row = new TutorialQuest { IsEnabled = false, LetsTouchesPass = true };
        var task = tasks[number];
        var text = Game.Input.Device == InputDevice.Mouse ? task.MouseText ?? task.Text : task.Text;
        row.Set(text, Game.Pictures[task.Icon], number, task.Count);
        if (task.Count > 0)
            row.ShowCount(Math.Min(counted[number], task.Count), task.Count);
        row.Clicked += () => HelpWanted?.Invoke(number);
        questsParent.Append(row);
        return row;
    }

    /// <summary>Updates a task that counts. With the last one it is done.</summary>
    public void Count(int index, int done)
    {
        counted[index] = done;
        var count = tasks[index].Count;
        if (IsShown)
            quests[index].ShowCount(Math.Min(done, count), count);
        if (done == count)
            SetQuestCompleted(index);
    }

    /// <summary>
    /// Ticks a task, once. If the list isn't shown yet, the tick follows as soon as it has reached its place.
    /// </summary>
    public void SetQuestCompleted(int index)
    {
        if (!IsShown)
        {
            doneBefore.Add(index);
            return;
        }
        var quest = quests[index];
        if (quest.completed)
            return;
        quest.SetCompleted();
        qtyQuestsCompleted++;
        StartRoutine(quest.AnimateComplete());
        StartRoutine(questsParent.CloseGap());
        AnalyticsManager.LogEvent(
            $"{lesson}_tutorial_quest{index + 1}",
            ("seconds_to_complete", (int)Game.Time.Game.Now - startTimeTutorial)
        );
        Completed?.Invoke(index);
        if (qtyQuestsCompleted == quests.Count)
            End();
    }

    void End()
    {
        GameManager.Instance.firstStageTutorial = false;
        Call(DisableScreenTutorial, CloseSeconds);
        LocationManager.Instance.EndStage(dontReceivePuzzleXp: false);
    }

    /// <summary>Closes the lesson's screen, which may lie below others by now.</summary>
    void DisableScreenTutorial() => ScreenManager.Instance.Hide(screen);
}
