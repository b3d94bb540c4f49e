using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// A hint of the first lesson: a moving picture with a line of text. The player can walk and fight on meanwhile. Any
/// touch or key closes it, once there was time to read it.
/// </summary>
sealed class MovingHint : Component
{
    public const float Width = 240;

    const float ReadSeconds = 2;
    const float OpenSeconds = 0.35f;
    const float CloseSeconds = 0.2f;

    /// <summary>
    /// The distance from the upper edge, close below the coins. That way the hero and the first enemy stay visible,
    /// even on the uppermost row.
    /// </summary>
    const float BelowHud = 30;

    /// <summary>The width that the list of tasks needs beside the hint.</summary>
    const float BesideTasks = 152;

    /// <summary>The task that the hint is about.</summary>
    int task;

    /// <summary>Whether the player has done what the hint says.</summary>
    bool isDone;

    public Animator Picture { get; } = new("tutorial");
    public Label Text { get; } = new(style: Lettering.Text);

    /// <summary>A picture of what the player holds to keep walking. Only the hint about that shows it.</summary>
    public Image Held { get; } = new Image().At(Anchor.TopRight, -4, -6);

    /// <summary>Whether there was time to read the hint, so that the player can close it.</summary>
    public bool CanClose { get; private set; }

    public bool IsShown => View.IsActiveItself;

    Widget View => (Widget)Object;

    static InputManager Input => InputManager.Instance;

    protected override void OnCreated()
    {
        var picture = new Image { Held, new Image("panels/focus").Fill(-3) }.Sized(128, 72);
        View.Add(picture);
        View.Add(Text);
        picture.Add(Picture);
        // A touch on the hint still steers the hero.
        View.LetsTouchesPass = true;
    }

    /// <summary>Shows the hint about a task.</summary>
    /// <param name="about">The task's number.</param>
    /// <param name="canCloseAtOnce">Whether the player has asked for the hint, so that he needs no time for it.</param>
    public void Show(int about, bool canCloseAtOnce)
    {
        task = about;
        Text.Say($"TutorialFirstStage{about + 1}");
        Held.IsActiveItself = about == ScreenFirstTutorial.Walk;
        View.KillTweens();
        View.Alpha = 0;
        View.IsActiveItself = true;
        FindPlace();
        View.FadeTo(1, OpenSeconds);
        Picture.Subject = Game.Pictures.Subject(
            PlayerAvatarManager.Instance.currentAvatar.category == PlayerAvatar.Category.Cat
                ? "tutorial_cat"
                : "tutorial"
        );
        Picture.Play($"Tutorial{about + 2}");

        CancelCall(LetClose);
        CanClose = canCloseAtOnce;
        isDone = false;
        if (!CanClose)
            Call(LetClose, ReadSeconds);
    }

    /// <summary>Moves the hint away from the fight that it covers.</summary>
    public void GiveWay()
    {
        if (IsShown && FightView.IsCoveredBy(View))
            FindPlace();
    }

    /// <summary>Usually the hint stands at the bottom; if a finger steers there, at the top.</summary>
    void FindPlace()
    {
        var isPulled = Input is { alternativeControlMode: false, landscapeMode: false } && !Game.Input.IsByKeys;
        View.Width = isPulled ? Math.Min(Width, ScreenManager.Instance.Place.Width - BesideTasks) : Width;
        (Vector2, Vector2) top = (Anchor.TopRight, new(-4, -BelowHud));
        (Vector2, Vector2) bottom = (Anchor.Bottom, new(0, 8));
        (Vector2, Vector2) middle = (Anchor.Center, default);
        if (isPulled)
            View.TakeFreePlace(top, middle, bottom);
        else
            View.TakeFreePlace(bottom, top, middle);
    }

    /// <summary>
    /// Closes the hint about a task that the player has just done. He can still read it to its end.
    /// </summary>
    public void End(int about)
    {
        if (task != about || !IsShown)
            return;
        isDone = true;
        Close();
    }

    void LetClose()
    {
        CanClose = true;
        if (isDone)
            Close();
    }

    public void Close()
    {
        if (!CanClose)
            return;
        CanClose = false;
        View.FadeTo(0, CloseSeconds).OnDone(() => View.IsActiveItself = false);
    }
}
