using Velmora.Play;
using Velmora.UI;

namespace Velmora.Hero;

/// <summary>
/// Reads which way the player wants to go: by the stick under his finger, the controls on the screen, the keyboard or a
/// gamepad. Each new direction raises the event "Swipe"; while it is held, the hero goes on by himself.
/// </summary>
[After(typeof(ScreenKeys))]
public sealed class InputManager : Manager<InputManager>, IUpdated, ILoadsSave
{
    public enum ControlType
    {
        Swipe,
        Arrows,
        Dpad,
    }

    public enum DpadPosition
    {
        Left,
        Center,
        Right,
    }

    /// <summary>
    /// The density of the phone for which the controls were measured, in dots per inch. It is also used if a screen
    /// doesn't tell its own.
    /// </summary>
    public const int defaulDpi = 401;
    public const int defaultScreenHeight = 1920;

    /// <summary>The longest tap in seconds. A longer press is a hand on the stick.</summary>
    public const float LongestTap = 0.4f;

    readonly KeySteering keys = new();

    /// <summary>The direction that the player wanted last, even if the hero has been stopped since.</summary>
    Direction wanted;

    public InputManager() => Finger = new FingerSteering(this, keys);

    internal FingerSteering Finger { get; }

    internal DrawnControls Controls { get; private set; } = null!;

    /// <summary>Steers in place of the player; see <see cref="SelfSteering"/>.</summary>
    internal AutoSteering Auto { get; } = new();

    public JoystickSwipe joystickSwipe => Controls.Stick;
    public JoystickArrows joystickArrows => Controls.Arrows;
    public JoystickArrows joystickDpad => Controls.Cross;

    /// <summary>The controls that a finger can hold, besides the stick that appears under it.</summary>
    public List<Joystick> Pads { get; } = [];

    /// <inheritdoc cref="DrawnControls.WithPlace"/>
    public Widget canvasAlternativeControls => Controls.WithPlace;

    /// <summary>Whether the gamepad beside a wide window is in use.</summary>
    public bool landscapeMode;

    /// <summary>Whether the arrow keys or the cross on the screen steer, and not the stick.</summary>
    public bool alternativeControlMode { get; private set; }

    /// <inheritdoc cref="DrawnControls.LeastPull"/>
    public float joystickMoveAmount => Controls.LeastPull;

    /// <summary>Whether the player has let go. The hero stops at the end of his step.</summary>
    public bool releasedTouch;

    /// <summary>
    /// Whether the direction was pressed anew. The same event also comes for a direction that is still held when the
    /// hero is free again.
    /// </summary>
    public bool IsNews { get; private set; }

    /// <summary>The direction held at the moment.</summary>
    public Direction direction;

    /// <summary>
    /// Counts the player's commands. Each press and each turn is a new one; a key that is still held after a dialogue
    /// isn't.
    /// </summary>
    public int Wish { get; private set; }

    /// <inheritdoc cref="DrawnControls.ScreenHeight"/>
    public float multiplierScreenInch => Controls.ScreenHeight;

    /// <summary>Held by screens, scenes and moves while no direction may count. Confirming still works.</summary>
    public Holds DetectionHolds { get; } = new();

    /// <summary>Held while fingers on the world mean something else, so that no stick appears below them.</summary>
    public Holds FingerHolds { get; } = new();

    public bool detectionEnabled => DetectionHolds.AreFree;

    /// <summary>Whether a finger lies on the screen, or a direction key is down.</summary>
    public bool IsTouching { get; private set; }

    /// <summary>
    /// Whether a direction is about to come: a press waits for its turn, or a finger has just come down.
    /// </summary>
    public bool IsAboutToTell { get; private set; }

    protected override void OnCreated()
    {
        Controls = new DrawnControls();
        Pads.AddRange([joystickArrows, joystickDpad]);
        Game.Canvas.Add(Controls);
        // The controls lie below all screens.
        Controls.SiblingIndex = 0;
        Controls.FitScreen();
        Game.Outside.Screen.Resized += Controls.FitScreen;
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= Controls.FitScreen;

    public void LoadSave(SaveManager save) => this.ShowChosen(save);

    /// <summary>Shows other controls for now. The next start brings the player's own choice back.</summary>
    public void Show(ControlType type)
    {
        alternativeControlMode = type != ControlType.Swipe;
        Controls.Show(type);
        VirtualGamepadEnabler.Instance.panelLandscape.Reconsider();
    }

    /// <summary>Shows or hides the arrow keys or the cross, if the player uses them.</summary>
    public void SetVisibleAlternativeControls(bool visible)
    {
        canvasAlternativeControls.KillTweens();
        canvasAlternativeControls.LetsTouchesPass = !visible;
        canvasAlternativeControls.FadeTo(visible ? 1 : 0, visible ? 0.3f : 0.2f);
    }

    // ---- Directions

    /// <summary>
    /// Presses the direction of the enemy or the thing beside the hero, for a player who presses Submit to strike or to
    /// talk.
    /// </summary>
    /// <returns>False if the hero has nobody beside him.</returns>
    public bool PressAhead()
    {
        var side = GameManager.Instance.player.SideMeant;
        if (side != Direction.None && detectionEnabled)
            keys.Keep(side, Game.Time.Game.Now);
        return side != Direction.None;
    }

    /// <summary>Forgets the last direction, because a recording begins in which nobody has steered yet.</summary>
    internal void BeginAnew()
    {
        wanted = Direction.None;
        direction = Direction.None;
        IsNews = false;
        releasedTouch = false;
    }

    /// <summary>
    /// Ignores keys and fingers that are still held, because the hero has come to another place. They count again after
    /// they have been released.
    /// </summary>
    internal void ForgetWhatIsHeld()
    {
        keys.Forget();
        Finger.Forget();
    }

    /// <summary>
    /// Returns the direction of an angle in degrees. There are four sectors, with gaps of 20 degrees at the diagonals,
    /// where nobody can tell what was meant.
    /// </summary>
    public static Direction GetAnalogDirection(float angle) =>
        angle switch
        {
            > 55 and < 125 => Direction.Up,
            > 145 and < 215 => Direction.Left,
            > 235 and < 305 => Direction.Down,
            > 325 or < 35 => Direction.Right,
            _ => Direction.None,
        };

    public void Update()
    {
        // The controls fade where they would cover the hero, because many stages begin there.
        joystickArrows.ShowHeroBelow();
        joystickDpad.ShowHeroBelow();
        var order = Auto.Next(Read());
        // What stops the hero now, such as an open screen, isn't there during playback, so the recording gets a stop.
        Auto.Note(detectionEnabled || !GameManager.Instance.isPlaying ? order : Order.Stop);
        Obey(order);
    }

    /// <summary>Reads fingers and keys. While a key is down, only the key counts.</summary>
    Order Read()
    {
        var key = keys.Read(Game.Input, GameManager.Instance.player);
        var isFree = detectionEnabled && GameManager.Instance.isPlaying && key is { IsHeld: false, Ended: false };
        var touch = Finger.Read(isFree);
        var ended = key.Ended || touch.Ended;
        if (ended || key.IsHeld || !detectionEnabled)
            GameManager.Instance.arrowAngle.Hide();
        return new(
            key.Began || touch.Began,
            ended,
            key.IsHeld || touch.IsHeld,
            key.IsHeld ? key.Way : touch.Way,
            keys.HasEarly || touch.HasMore
        );
    }

    void Obey(Order order)
    {
        IsTouching = order.IsHeld;
        IsAboutToTell = order.HasMore && detectionEnabled;
        if (!detectionEnabled)
            return;
        if (order.Began)
        {
            if (!GameManager.Instance.player.isMoving)
                releasedTouch = false;
            direction = Direction.None;
            IsNews = true;
        }
        if (!GameManager.Instance.isPlaying)
            return;
        if (order.Way is { } way)
            Turn(way);
        if (!order.Ended)
            return;
        releasedTouch = true;
        // A recording notes a stop where a screen has stopped the hero, and no key has gone up then.
        if (order.Way is null)
            GameManager.Instance.player.Steps.Walk.LetGo();
    }

    void Turn(Direction way)
    {
        if (way == Direction.None)
        {
            direction = Direction.None;
            releasedTouch = true;
        }
        else if (way != direction)
        {
            // A player who rolls from key to key presses the next one before he releases the last.
            IsNews |= way != wanted;
            if (IsNews)
                Wish++;
            wanted = way;
            direction = way;
            EventManager.TriggerEvent(EventManager.Swipe);
            IsNews = false;
        }
    }
}
