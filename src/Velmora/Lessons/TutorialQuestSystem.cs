using Velmora.Journal;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>A task of a lesson: its text, its picture, and how many times it must be done, if it counts.</summary>
/// <param name="MouseText">The text for whoever does it by mouse, if that is done in another way.</param>
public readonly record struct LessonTask(
    [ContentName(ContentKind.Text)] string Text,
    [ContentName(ContentKind.Picture)] string Icon,
    int Count = 0,
    [ContentName(ContentKind.Text)] string? MouseText = null
);

/// <summary>
/// The list of tasks in a lesson. If the hero stands still, it appears large in the middle while time stands still, and
/// then shrinks to the left edge, or at once if a key is pressed. If he walks, it is there from the beginning. The last
/// ticked task wins the stage and closes the list's screen.
/// </summary>
public sealed class TutorialQuestSystem : Component, IUpdated
{
    const float Large = 2;
    const float ShadeSeconds = 0.3f;
    const float FirstRowSeconds = 0.3f;
    const float RowSeconds = 0.4f;
    const float ReadSeconds = 2.4f;
    const float RestSeconds = 0.5f;
    const float ShrinkSeconds = 0.7f;
    const float CloseSeconds = 1.7f;

    /// <summary>The place of the rows, from the upper left corner of the screen: just below the hero's level.</summary>
    static readonly Vector2 corner = new(-2, -95);

    readonly ScreenBaseModel screen;
    readonly string lesson;
    readonly LessonTask[] tasks;
    readonly int[] counted;
    readonly HashSet<int> doneBefore = [];

    /// <param name="screen">The screen that closes when all tasks are done.</param>
    /// <param name="lesson">The lesson's name in statistics.</param>
    public TutorialQuestSystem(ScreenBaseModel screen, string lesson, params LessonTask[] tasks)
    {
        this.screen = screen;
        this.lesson = lesson;
        this.tasks = tasks;
        counted = new int[tasks.Length];
    }

    public List<TutorialQuest> quests { get; } = [];

    /// <summary>The widget that holds the rows.</summary>
    public Widget questsParent { get; } = new("Tasks");

    /// <summary>
    /// The dark background while the list is large. It takes the touch that ends the reading, which mustn't send the hero
    /// anywhere.
    /// </summary>
    public Widget imageBlackMask { get; } = new Backdrop().Fill().Hidden();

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
        questsParent.Size = TutorialQuest.RowSize * new Vector2(1, tasks.Length);
        StandInMiddle();
    }

    public void Update()
    {
        foreach (var quest in quests)
            quest.GiveWay();
    }

    /// <summary>Builds the list and shows it.</summary>
    public void StartTutorial()
    {
        if (quests.Count > 0)
            Reset();
        StartRoutine(Set());
    }

    /// <summary>Removes the list and stops all its animations, as before the first task.</summary>
    public new void Reset()
    {
        StopRoutines();
        CancelCalls();
        questsParent.DestroyChildren();
        questsParent.KillTweens();
        imageBlackMask.KillTweens();
        imageBlackMask.IsActiveItself = false;
        quests.Clear();
        doneBefore.Clear();
        Array.Clear(counted);
        qtyQuestsCompleted = 0;
        StandInMiddle();
    }

    void StandInMiddle()
    {
        questsParent.At(Anchor.Center);
        questsParent.LocalScale = new Vector2(Large);
    }

    IEnumerator<Wait> Set()
    {
        for (var i = 0; i < tasks.Length; i++)
            quests.Add(MakeRow(i));
        if (InputManager.Instance.IsTouching)
        {
            HangOnCorner();
            questsParent.AnchoredPosition = corner;
            questsParent.LocalScale = Vector2.One;
        }
        else
            yield return Wait.Until(ShowLarge());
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

    IEnumerator<Wait> ShowLarge()
    {
        imageBlackMask.Alpha = 0;
        imageBlackMask.IsActiveItself = true;
        imageBlackMask.LetsTouchesPass = false;
        imageBlackMask.FadeTo(1, ShadeSeconds).InRealTime();
        yield return Wait.Until(Reading.For(ReadSeconds + RestSeconds));

        imageBlackMask.LetsTouchesPass = true;
        HangOnCorner();
        questsParent.MoveAnchoredTo(corner, ShrinkSeconds).Ease(Ease.InOutQuad);
        questsParent.ScaleTo(1, ShrinkSeconds).Ease(Ease.InOutQuad);
        imageBlackMask.FadeTo(0, ShrinkSeconds).OnDone(() => imageBlackMask.IsActiveItself = false);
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
        questsParent.Add(row.At(Anchor.Top, 0, PlaceOf(number)));
        row.LocalScale = Vector2.Zero;
        row.ScaleTo(1, 0.5f).Ease(Ease.OutBack).Delay(FirstRowSeconds + number * RowSeconds).InRealTime();
        return row;
    }

    static float PlaceOf(int row) => -row * TutorialQuest.RowSize.Y;

    /// <summary>
    /// Ties the list to the upper left corner, so that it stays there when the window changes. It doesn't move on the
    /// screen by that.
    /// </summary>
    void HangOnCorner()
    {
        var seen = questsParent.Position;
        questsParent.AnchorMin = questsParent.AnchorMax = Anchor.TopLeft;
        questsParent.Pivot = Anchor.Left;
        Game.Canvas.ArrangeNow();
        questsParent.Position = seen - new Vector2(TutorialQuest.RowSize.X * Large / 2, 0);
    }

    /// <summary>Updates a task that counts. With the last one it is done.</summary>
    public void Count(int index, int done)
    {
        counted[index] = done;
        var count = tasks[index].Count;
        if (quests.Count > 0)
            quests[index].ShowCount(Math.Min(done, count), count);
        if (done == count)
            SetQuestCompleted(index);
    }

    /// <summary>
    /// Ticks a task, once. If the list isn't shown yet, the tick follows as soon as it has reached its place.
    /// </summary>
    public void SetQuestCompleted(int index)
    {
        if (quests.Count == 0)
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
        StartRoutine(RepositionElements());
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

    /// <summary>Moves the other rows up while a ticked one leaves.</summary>
    IEnumerator<Wait> RepositionElements()
    {
        yield return Wait.Seconds(1.4f);
        var place = 0;
        foreach (var quest in quests)
            if (!quest.completed)
                quest.MoveAnchoredTo(new Vector2(0, PlaceOf(place++)), 0.2f);
    }
}
