using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// The first lesson: walking and fighting. It marks where to swipe, explains with moving pictures, and opens the way on
/// when both tasks are done.
/// </summary>
public sealed class ScreenFirstTutorial : LessonScreen<ScreenFirstTutorial>, IUpdated, IFirstLesson
{
    /// <summary>The number of the task to keep walking, by holding what steers.</summary>
    internal const int Walk = 0;

    /// <summary>The number of the task to beat the first enemies.</summary>
    const int Fight = 1;

    const int StepsBeforeTasks = 5;

    /// <summary>The number of steps in a row by which the player shows that he knows how to keep walking.</summary>
    const int HeldSteps = 2;
    const int EnemiesToDefeat = 3;

    /// <summary>The column from which the hero sees the first enemies.</summary>
    const int ColumnOfEnemies = 14;

    /// <summary>
    /// The list of tasks first pulses so long after the last enemy, if the player must still keep walking.
    /// </summary>
    const float FirstReminderSeconds = 2;

    /// <summary>Seconds from one reminder to the next.</summary>
    const float ReminderSeconds = 3.5f;

    const float OpenSeconds = 0.2f;
    const float HideSeconds = 0.5f;

    /// <summary>The device whose controls are explained.</summary>
    InputDevice? shownDevice;
    SwipeArea swipeArea = null!;

    MovingHint hint = null!;

    public TutorialQuestSystem tutorialFirstLevel = null!;

    /// <summary>A hint: a moving picture with a line of text. Any touch or key closes it.</summary>
    public Widget canvasGroupTutorialGif = null!;
    public Widget canvasSwipeLocation = null!;

    public bool alreadyShowDefeatEnemy;
    public int qtyKilledEnemies;
    public int qtyMoves;

    /// <summary>Whether the player knows that he can hold a key to keep walking.</summary>
    bool keepsWalking;

    /// <summary>Whether the player uses a mouse. It works anywhere on the screen, and hides nothing.</summary>
    bool IsByMouse => shownDevice == InputDevice.Mouse;

    public Animator animatorTutorialGif => hint.Picture;
    public Label textTutorialGif => hint.Text;
    public bool canClose => hint.CanClose;

    public Label transformTextSwipe => swipeArea.Text;
    public Image imageBackgroundHighlight => swipeArea.Background;
    public bool highlighted => swipeArea.IsHighlighted;
    public bool unfocused => swipeArea.IsDim;

    static Player Hero => GameManager.Instance.player;
    static InputManager Input => InputManager.Instance;

    protected override Widget Build()
    {
        var list = new Widget("Tasks");
        tutorialFirstLevel = list.Add(
            new TutorialQuestSystem(
                this,
                "first",
                new LessonTask("TaskWalk", "lesson/walk", MouseText: "SwipeHereMouse"),
                new LessonTask("TaskEnemies", "icons/slime", EnemiesToDefeat)
            )
        );
        tutorialFirstLevel.HelpWanted += ExplainAgain;
        tutorialFirstLevel.Read += ExplainWalking;
        tutorialFirstLevel.Completed += OnTaskDone;
        canvasGroupTutorialGif = new Panel(width: MovingHint.Width).Hidden();
        hint = canvasGroupTutorialGif.Add(new MovingHint());
        return new Widget("Lesson") { BuildSwipeArea(), list.Fill(), canvasGroupTutorialGif }.Fill();
    }

    Widget BuildSwipeArea()
    {
        canvasSwipeLocation = new Widget("Swipe Area")
            .Fill(Vector2.Zero, new Vector2(1, SwipeArea.HeightShare))
            .Faded(0);
        swipeArea = canvasSwipeLocation.Add(new SwipeArea());
        return canvasSwipeLocation;
    }

    // ---- Opening and closing

    public override void Show(float delay)
    {
        GameManager.Instance.firstStageTutorial = true;
        GameManager.Instance.FirstLesson = this;
        base.Show(delay);
    }

    protected override void OnEnabled()
    {
        EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);
        EventManager.StartListening(EventManager.PlayerKilledEnemy, OnPlayerKillEnemy);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
        EventManager.StopListening(EventManager.PlayerKilledEnemy, OnPlayerKillEnemy);
    }

    protected override void Leave()
    {
        keepsWalking = false;
        GameManager.Instance.firstStageTutorial = false;
        qtyKilledEnemies = 0;
        qtyMoves = 0;
        CancelCalls();
        hint.CancelCalls();
        swipeArea.CancelCalls();
        StopRoutines();
        tutorialFirstLevel.Reset();
        base.Leave();
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        canvasSwipeLocation.FadeTo(SwipeArea.BrightAlpha, OpenSeconds);
        yield return Wait.Seconds(OpenSeconds);
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        canvasSwipeLocation.FadeTo(0, HideSeconds);
        yield return Wait.Seconds(HideSeconds);
    }

    /// <summary>
    /// Closes a hint. Without one, the player is looking for a key to strike with: the hero strikes if he can, and
    /// otherwise the player is told how to.
    /// </summary>
    public override void Confirm()
    {
        if (Screens.Animating)
            return;
        if (hint.IsShown)
            hint.Close();
        else if (!Input.PressAhead() && qtyKilledEnemies == 0 && tutorialFirstLevel.IsShown)
            hint.Show(Fight, canCloseAtOnce: false);
    }

    public override void Back()
    {
        if (hint.IsShown)
            Confirm();
        else
            base.Back();
    }

    // ---- What the player does

    public void Update()
    {
        ShowDevice();
        canvasSwipeLocation.IsActiveItself =
            swipeArea.ShowsDevice || Input is { alternativeControlMode: false, landscapeMode: false };
        hint.GiveWay();
        if (hint.IsShown && Input is { IsTouching: true, detectionEnabled: true })
            hint.Close();
        if (keepsWalking || Hero.qtyMovesInSequence < HeldSteps)
            return;
        keepsWalking = true;
        tutorialFirstLevel.SetQuestCompleted(Walk);
    }

    /// <summary>Explains the controls of the device that the player is using, also after he has changed it.</summary>
    void ShowDevice()
    {
        var device = Game.Input.Device;
        if (shownDevice == device)
            return;
        shownDevice = device;
        var (words, picture, heldPicture) = SteeringBy(device);
        hint.Held.Picture = Game.Pictures[heldPicture];
        swipeArea.Explain(words, picture, IsByMouse);
    }

    /// <summary>
    /// Returns the text for an input device, a picture of the device if the player doesn't swipe, and a picture of what
    /// he holds to keep walking.
    /// </summary>
    static (string Words, string? Picture, string Held) SteeringBy(InputDevice device) =>
        device switch
        {
            InputDevice.Mouse => ("SwipeHereMouse", null, "steering/mouse-pulled"),
            InputDevice.Keys => ("SwipeHereKeys", "steering/arrows", "tutorial/held-key"),
            InputDevice.Pad => ("SwipeHerePad", "steering/pad-stick", "steering/pad-stick"),
            _ => ("SwipeHere", null, "tutorial/held-stick"),
        };

    void OnPlayerMove()
    {
        UnfocusSwipeArea();
        if (++qtyMoves == StepsBeforeTasks)
            StartRoutine(GiveTasks());
        if (alreadyShowDefeatEnemy || Hero.currentPosIndex.x < ColumnOfEnemies)
            return;
        alreadyShowDefeatEnemy = true;
        StartRoutine(ExplainFighting());
    }

    /// <summary>
    /// Explains how to fight when the hero stops before the first enemies. Whoever strikes one knows it.
    /// </summary>
    IEnumerator<Wait> ExplainFighting()
    {
        yield return Wait.Until(() => Rests.Instance.IsStill);
        if (qtyKilledEnemies == 0)
            hint.Show(Fight, canCloseAtOnce: false);
    }

    /// <summary>
    /// Shows the tasks. A player who keeps walking isn't stopped; all others read them when the hero rests.
    /// </summary>
    IEnumerator<Wait> GiveTasks()
    {
        yield return Wait.Until(() => keepsWalking && Input.IsTouching || Rests.Instance.IsStill);
        tutorialFirstLevel.StartTutorial();
    }

    void OnPlayerKillEnemy()
    {
        tutorialFirstLevel.Count(Fight, ++qtyKilledEnemies);
        hint.End(Fight);
    }

    void OnTaskDone(int task)
    {
        hint.End(task);
        if (task == Fight)
            StartRoutine(CheckIfCompletedKeepPressing());
    }

    /// <summary>Makes the list of tasks pulse as long as the player only has to learn to hold a key.</summary>
    IEnumerator<Wait> CheckIfCompletedKeepPressing()
    {
        yield return Wait.Seconds(FirstReminderSeconds);
        while (tutorialFirstLevel.quests is [{ completed: false }, ..])
        {
            tutorialFirstLevel.questsParent.ScaleTo(1.2f, 0.2f).Repeat(Loop.Yoyo, 4);
            yield return Wait.Seconds(ReminderSeconds);
        }
    }

    /// <summary>
    /// Explains walking again, when all enemies are beaten and the hero stands before the closed door.
    /// </summary>
    public void OnDoorShut()
    {
        if (tutorialFirstLevel.quests is [{ completed: false }, { completed: true }])
            hint.Show(Walk, canCloseAtOnce: false);
    }

    // ---- Hints with moving pictures

    void ExplainAgain(int task)
    {
        if (!hint.IsShown)
            hint.Show(task, canCloseAtOnce: true);
    }

    void ExplainWalking()
    {
        if (!keepsWalking)
            hint.Show(Walk, canCloseAtOnce: false);
    }

    /// <summary>Shows a hint. The player can walk and fight on meanwhile.</summary>
    /// <param name="index">1 for walking, 2 for fighting.</param>
    public void ShowTutorialGif(int index, bool canCloseImediatelly) => hint.Show(index - 1, canCloseImediatelly);

    public void ButtonCloseTutorial() => hint.Close();

    // ---- Where to swipe

    public bool AllowsSwipe(float height)
    {
        var isFree = IsByMouse || height <= SwipeArea.HeightShare;
        if (isFree)
            UnfocusSwipeArea();
        else
            HighlightSwipeArea();
        return isFree;
    }

    public void HighlightSwipeArea()
    {
        if (!hint.IsShown)
            swipeArea.Highlight();
    }

    public void UnfocusSwipeArea()
    {
        if (!hint.IsShown)
            swipeArea.Dim();
    }
}
