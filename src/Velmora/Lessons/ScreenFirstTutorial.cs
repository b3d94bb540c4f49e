using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// The first lesson: walking and fighting. It marks where to swipe, explains with moving pictures, and opens the way on
/// when both tasks are done.
/// </summary>
public sealed class ScreenFirstTutorial : LessonScreen<ScreenFirstTutorial>, IUpdated, IFirstLesson
{
    const int Walk = 0;
    const int Fight = 1;

    const int StepsBeforeTasks = 5;
    const int HeldSteps = 2;
    const int EnemiesToDefeat = 3;

    /// <summary>The column from which the hero sees the first enemies.</summary>
    const int ColumnOfEnemies = 14;

    const float ReadSeconds = 2;
    const float FirstReminderSeconds = 2;
    const float ReminderSeconds = 3.5f;

    const float OpenSeconds = 0.2f;
    const float HideSeconds = 0.5f;

    const float HintWidth = 240;

    /// <summary>
    /// The distance of a hint from the upper edge, close below the coins. That way the hero and the first enemy stay
    /// visible, even on the uppermost row.
    /// </summary>
    const float BelowHud = 30;
    const float BesideTasks = 152;

    InputDevice? shownDevice;
    SwipeArea swipeArea = null!;

    /// <summary>A picture of what the player holds to keep walking, beside the hint about that.</summary>
    Image held = null!;

    public TutorialQuestSystem tutorialFirstLevel = null!;

    /// <summary>A hint: a moving picture with a line of text. Any touch or key closes it.</summary>
    public Widget canvasGroupTutorialGif = null!;
    public Animator animatorTutorialGif = null!;
    public Label textTutorialGif = null!;

    public Widget canvasSwipeLocation = null!;

    public bool alreadyShowDefeatEnemy;
    public bool canClose;
    public int qtyKilledEnemies;
    public int qtyMoves;

    /// <summary>Whether the player knows that he can hold a key to keep walking.</summary>
    bool keepsWalking;

    /// <summary>The task that the last hint was about.</summary>
    int hintedTask;

    /// <summary>Whether the player has done what the hint says.</summary>
    bool isDone;

    /// <summary>Whether the player uses a mouse. It works anywhere on the screen, and hides nothing.</summary>
    bool IsByMouse => shownDevice == InputDevice.Mouse;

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
        return new Widget("Lesson") { BuildSwipeArea(), list.Fill(), BuildHint() }.Fill();
    }

    Widget BuildSwipeArea()
    {
        canvasSwipeLocation = new Widget("Swipe Area")
            .Fill(Vector2.Zero, new Vector2(1, SwipeArea.HeightShare))
            .Faded(0);
        swipeArea = canvasSwipeLocation.Add(new SwipeArea());
        return canvasSwipeLocation;
    }

    Widget BuildHint()
    {
        var picture = new Image
        {
            new Image().At(Anchor.TopRight, -4, -6).In(out held),
            new Image("panels/focus").Fill(-3),
        }.Sized(128, 72);
        canvasGroupTutorialGif = new Panel(width: HintWidth)
        {
            picture,
            new Label(style: Lettering.Text).In(out textTutorialGif),
        }.Hidden();
        animatorTutorialGif = picture.Add(new Animator("tutorial"));
        // A touch on the hint still steers the hero.
        canvasGroupTutorialGif.LetsTouchesPass = true;
        return canvasGroupTutorialGif;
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
        if (canvasGroupTutorialGif.IsActiveItself)
            ButtonCloseTutorial();
        else if (!Input.PressAhead() && qtyKilledEnemies == 0 && tutorialFirstLevel.quests.Count > 0)
            ShowHintAbout(Fight, canCloseAtOnce: false);
    }

    public override void Back()
    {
        if (canvasGroupTutorialGif.IsActiveItself)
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
        if (canvasGroupTutorialGif.IsActiveItself && FightView.IsCoveredBy(canvasGroupTutorialGif))
            PlaceHint();
        if (canvasGroupTutorialGif.IsActiveItself && Input is { IsTouching: true, detectionEnabled: true })
            ButtonCloseTutorial();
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
        held.Picture = Game.Pictures[heldPicture];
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

    /// <summary>Explains how to fight when the hero stops before the first enemies. Whoever strikes one knows it.</summary>
    IEnumerator<Wait> ExplainFighting()
    {
        yield return Wait.Until(() => Rests.Instance.IsStill);
        if (qtyKilledEnemies == 0)
            ShowHintAbout(Fight, canCloseAtOnce: false);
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
        HideHintAbout(Fight);
    }

    void OnTaskDone(int task)
    {
        HideHintAbout(task);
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
            ShowHintAbout(Walk, canCloseAtOnce: false);
    }

    // ---- Hints with moving pictures

    void ExplainAgain(int task)
    {
        if (!canvasGroupTutorialGif.IsActiveItself)
            ShowHintAbout(task, canCloseAtOnce: true);
    }

    void ExplainWalking()
    {
        if (!keepsWalking)
            ShowHintAbout(Walk, canCloseAtOnce: false);
    }

    void ShowHintAbout(int task, bool canCloseAtOnce) => ShowTutorialGif(task + 1, canCloseAtOnce);

    /// <summary>Shows a hint. The player can walk and fight on meanwhile.</summary>
    /// <param name="index">1 for walking, 2 for fighting.</param>
    public void ShowTutorialGif(int index, bool canCloseImediatelly)
    {
        hintedTask = index - 1;
        textTutorialGif.Say($"TutorialFirstStage{index}");
        held.IsActiveItself = hintedTask == Walk;
        canvasGroupTutorialGif.KillTweens();
        canvasGroupTutorialGif.Alpha = 0;
        canvasGroupTutorialGif.IsActiveItself = true;
        PlaceHint();
        canvasGroupTutorialGif.FadeTo(1, 0.35f);
        var heroes = PlayerAvatarManager.Instance;
        animatorTutorialGif.Subject = Game.Pictures.Subject(
            heroes.currentAvatar.category == PlayerAvatar.Category.Cat ? "tutorial_cat" : "tutorial"
        );
        animatorTutorialGif.Play($"Tutorial{index + 1}");

        CancelCall(EnableClose);
        canClose = canCloseImediatelly;
        isDone = false;
        if (!canClose)
            Call(EnableClose, ReadSeconds);
    }

    /// <summary>
    /// Places the hint where it leaves the fight free. Usually it stands at the bottom; if a finger steers there, at the
    /// top.
    /// </summary>
    void PlaceHint()
    {
        var isPulled = Input is { alternativeControlMode: false, landscapeMode: false } && !Game.Input.IsByKeys;
        canvasGroupTutorialGif.Width = isPulled ? Math.Min(HintWidth, Screens.Place.Width - BesideTasks) : HintWidth;
        (Vector2, Vector2) top = (Anchor.TopRight, new(-4, -BelowHud));
        (Vector2, Vector2) bottom = (Anchor.Bottom, new(0, 8));
        (Vector2, Vector2) middle = (Anchor.Center, default);
        if (isPulled)
            canvasGroupTutorialGif.TakeFreePlace(top, middle, bottom);
        else
            canvasGroupTutorialGif.TakeFreePlace(bottom, top, middle);
    }

    void EnableClose()
    {
        canClose = true;
        if (isDone)
            ButtonCloseTutorial();
    }

    /// <summary>
    /// Closes a hint, because the player has just done what it says. It still stays long enough to be read.
    /// </summary>
    void HideHintAbout(int task)
    {
        if (hintedTask != task || !canvasGroupTutorialGif.IsActiveItself)
            return;
        isDone = true;
        ButtonCloseTutorial();
    }

    public void ButtonCloseTutorial()
    {
        if (!canClose)
            return;
        canClose = false;
        canvasGroupTutorialGif.FadeTo(0, 0.2f).OnDone(() => canvasGroupTutorialGif.IsActiveItself = false);
    }

    // ---- Where to swipe

    /// <summary>Tells whether a swipe may begin at this height. Higher up, the hand would hide the game.</summary>
    /// <param name="height">The finger's height, as a share of the screen.</param>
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
        if (!canvasGroupTutorialGif.IsActiveItself)
            swipeArea.Highlight();
    }

    public void UnfocusSwipeArea()
    {
        if (!canvasGroupTutorialGif.IsActiveItself)
            swipeArea.Dim();
    }
}
