using Velmora.Play;
using Velmora.UI;

namespace Velmora.Hero;

/// <summary>
/// Reads which way the player wants to go: by the stick under his finger, the arrow keys or the cross on the screen, the
/// keyboard or a gamepad. Each new direction is news ("Swipe"); the hero goes on by himself while it is held.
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

    /// <summary>Dots per inch of the phone for which the controls were measured; also taken where none are known.</summary>
    public const int defaulDpi = 401;
    public const int defaultScreenHeight = 1920;

    /// <summary>Units of the canvas: whoever goes further has pulled.</summary>
    const float SteadyHand = 8;
    const float ShortestPull = 0.2f;
    const float LongestPull = 0.45f;

    /// <summary>A longer press is a hand on the stick.</summary>
    public const float LongestTap = 0.4f;

    const string SensitivityKey = "SliderSwipeSensitivity";
    const int UsualSensitivity = 2;
    const int HighestSensitivity = 4;

    /// <summary>Each notch of the slider makes the stick so much smaller.</summary>
    const float sensitivityDistance = 0.4f;

    /// <summary>Clear of the HUD's lower tray.</summary>
    const float AboveTray = 72;
    const float DpadBeside = 120;

    /// <summary>A wide window has woods in its lower corners; at the right, keys stand at the edge.</summary>
    const float InCorner = 12;
    const float BesideKeys = 84;

    readonly KeySteering keys = new();
    DpadPosition dpadPosition = DpadPosition.Center;
    Direction wanted;
    Recording? recorder;
    IEnumerator<Order>? replay;
    IEnumerator<Order>? guide;

    public InputManager() => Finger = new FingerSteering(this, keys);

    internal FingerSteering Finger { get; }

    public JoystickSwipe joystickSwipe = null!;
    public JoystickArrows joystickArrows = null!;
    public JoystickArrows joystickDpad = null!;

    /// <summary>All that a finger can hold, besides the stick that appears under it.</summary>
    public List<Joystick> Pads { get; } = [];

    /// <summary>Holds the arrow keys and the cross, which some scenes hide.</summary>
    public Widget canvasAlternativeControls = null!;

    /// <summary>The gamepad beside a wide window is in use.</summary>
    public bool landscapeMode;

    /// <summary>The arrow keys or the cross steer, not the stick.</summary>
    public bool alternativeControlMode { get; private set; }

    /// <summary>How far the stick must be pulled before a direction counts.</summary>
    public float joystickMoveAmount { get; private set; }

    /// <summary>The player has let go; the hero stops when he sees it.</summary>
    public bool releasedTouch;

    /// <summary>It was pressed anew; the same event comes for a direction that is held when he is free again.</summary>
    public bool IsNews { get; private set; }

    /// <summary>The direction held at the moment.</summary>
    public Direction direction;

    /// <summary>Each press and each turn is another one. A key that he still holds after a talk is the same.</summary>
    public int Wish { get; private set; }

    /// <summary>The screen's height in inches beside that of the phone for which the controls were measured.</summary>
    public float multiplierScreenInch { get; private set; } = 1;

    /// <summary>Screens, scenes and moves take a hold while no direction may count. Confirming still works.</summary>
    public Holds DetectionHolds { get; } = new();

    /// <summary>Fingers on the world are somebody else's: no stick appears below them.</summary>
    public Holds FingerHolds { get; } = new();

    public bool detectionEnabled => DetectionHolds.AreFree;

    /// <summary>A finger lies on the screen, or a direction key is down.</summary>
    public bool IsTouching { get; private set; }

    /// <summary>A press waits for its turn, or a finger has just come down: in a moment it tells where to.</summary>
    public bool IsAboutToTell { get; private set; }

    // ---- Plays that can be played again. Both begin with the recording's own chance, just before the place is built.

    /// <summary>From now on all that the player wants is written down.</summary>
    public void Record(Recording recording)
    {
        BeginAnew(recording);
        (recorder, replay) = (recording, null);
    }

    /// <summary>From now on it steers the hero, and nobody else does.</summary>
    public void Play(Recording recording)
    {
        BeginAnew(recording);
        (recorder, replay) = (null, recording.Play().GetEnumerator());
    }

    void BeginAnew(Recording recording)
    {
        Game.Random.BeginAnew(recording.Seed);
        direction = wanted = Direction.None;
        releasedTouch = IsNews = false;
    }

    /// <summary>The player steers him again, and nobody writes it down.</summary>
    public void EndRecording() => (recorder, replay) = (null, null);

    /// <summary>It steers the hero until the player does.</summary>
    public void Lead(IEnumerator<Order> way) => guide = way;

    public bool IsLed => guide is not null;

    /// <summary>Only what he is ordered is written down: nothing else may change his steps.</summary>
    public bool IsRecorded => recorder is not null;

    protected override void OnCreated()
    {
        joystickSwipe = new JoystickSwipe().At(Anchor.Center);
        joystickArrows = new JoystickArrows("arrows");
        joystickDpad = new JoystickArrows("cross");
        Pads.AddRange([joystickArrows, joystickDpad]);
        canvasAlternativeControls = new Widget("Alternative Controls") { joystickArrows, joystickDpad }.Fill();

        var controls = new Widget("Controls") { canvasAlternativeControls, joystickSwipe }.Fill();
        Game.Canvas.Add(controls);
        // Below all screens.
        controls.SiblingIndex = 0;
        Show(ControlType.Swipe);
        Measure();
        Game.Outside.Screen.Resized += Measure;
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= Measure;

    // ---- What the player has chosen

    public void LoadSave(SaveManager save)
    {
        Show(save.ControlType);
        PlacePads(save.DpadPosition);
        ShowSensitivity(Sensitivity);
    }

    public void SetControlScheme(ControlType type)
    {
        SaveManager.Instance.ControlType = type;
        Show(type);
    }

    public void SetDpadPosition(DpadPosition position)
    {
        SaveManager.Instance.DpadPosition = position;
        PlacePads(position);
    }

    /// <inheritdoc cref="SetSwipeSensitivity"/>
    public int Sensitivity =>
        Math.Clamp(Game.Outside.Preferences.Int(SensitivityKey, UsualSensitivity), 0, HighestSensitivity);

    /// <param name="notch">0 to 4: the higher, the shorter the pull that walks.</param>
    public void SetSwipeSensitivity(int notch)
    {
        Game.Outside.Preferences.Set(SensitivityKey, notch);
        ShowSensitivity(notch);
    }

    public void SetVisibleAlternativeControls(bool visible)
    {
        canvasAlternativeControls.KillTweens();
        canvasAlternativeControls.LetsTouchesPass = !visible;
        canvasAlternativeControls.FadeTo(visible ? 1 : 0, visible ? 0.3f : 0.2f);
    }

    /// <summary>For now only: the next start brings the player's own choice back.</summary>
    public void Show(ControlType type)
    {
        alternativeControlMode = type != ControlType.Swipe;
        joystickArrows.IsActiveItself = type == ControlType.Arrows;
        joystickDpad.IsActiveItself = type == ControlType.Dpad;
    }

    /// <summary>In a wide window the middle belongs to the stage: what would stand there goes to the left.</summary>
    void PlacePads(DpadPosition position)
    {
        dpadPosition = position;
        var side = (int)position;
        if (Game.Outside.Screen.IsLandscape)
        {
            joystickArrows.At(Anchor.BottomLeft, InCorner, InCorner);
            _ =
                position == DpadPosition.Right
                    ? joystickDpad.At(Anchor.BottomRight, -BesideKeys, InCorner)
                    : joystickDpad.At(Anchor.BottomLeft, InCorner, InCorner);
            return;
        }
        joystickArrows.At(Anchor.Bottom, 0, AboveTray);
        joystickDpad.AnchorMin = joystickDpad.AnchorMax = new Vector2(side / 2f, 0);
        joystickDpad.Pivot = Anchor.Bottom;
        joystickDpad.AnchoredPosition = new Vector2((1 - side) * DpadBeside, AboveTray);
    }

    void ShowSensitivity(int notch) =>
        joystickSwipe.SetJoystickSensitivity(1 + sensitivityDistance * (UsualSensitivity - notch));

    // ---- Directions

    /// <summary>Stops the hero at the end of his step, for a block of code.</summary>
    public BlockHold StopPlayerMovement()
    {
        LetGo();
        return DetectionHolds.Take();
    }

    /// <summary>Stops the hero at the end of his step, as long as the holder is there.</summary>
    public Hold StopPlayerMovement(Component holder)
    {
        LetGo();
        return DetectionHolds.Take(holder);
    }

    /// <summary>The same for a condition, asked again and again.</summary>
    public void StopPlayerMovement(ref Hold? mine, bool isHeld)
    {
        if (isHeld && mine is null)
            LetGo();
        DetectionHolds.Keep(ref mine, isHeld);
    }

    /// <summary>Whatever steered him is over.</summary>
    void LetGo()
    {
        HideArrow();
        direction = Direction.None;
        releasedTouch = true;
    }

    /// <summary>He stands elsewhere: a key that was held there says nothing here before it has been up. So does a finger.</summary>
    internal void ForgetWhatIsHeld()
    {
        keys.Forget();
        Finger.Forget();
    }

    /// <summary>Four sectors with gaps of 20° at the diagonals, where nobody can tell what was meant.</summary>
    public static Direction GetAnalogDirection(float angle) =>
        angle switch
        {
            > 55 and < 125 => Direction.Up,
            > 145 and < 215 => Direction.Left,
            > 235 and < 305 => Direction.Down,
            > 325 or < 35 => Direction.Right,
            _ => Direction.None,
        };

    internal static Direction GetNearestDirection(Vector2 offset) =>
        (Math.Abs(offset.X) > Math.Abs(offset.Y) ? offset with { Y = 0 } : offset with { X = 0 }).ToDirection();

    public void Update()
    {
        // Many stages begin just there.
        joystickArrows.ShowHeroBelow();
        joystickDpad.ShowHeroBelow();
        var order = Read();
        // What is pressed in a scene ends that.
        var isHis = !Spectacle.IsShown && (order.Began || order.Way is not (null or Direction.None));
        if (isHis || guide?.MoveNext() != true)
            guide = null;
        else
            order = guide.Current;
        if (replay is not null)
            order = replay.MoveNext() ? replay.Current : default;
        // Whoever looks at a key on the screen stops him. That key isn't there when he runs again.
        recorder?.Add(detectionEnabled || !GameManager.Instance.isPlaying ? order : Order.Stop);
        Obey(order);
    }

    /// <summary>From fingers and keys. While a key is down, it alone leads him.</summary>
    Order Read()
    {
        var key = keys.Read(Game.Input, GameManager.Instance.player);
        var isFree = detectionEnabled && GameManager.Instance.isPlaying && key is { IsHeld: false, Ended: false };
        var touch = Finger.Read(isFree);
        var ended = key.Ended || touch.Ended;
        if (ended || key.IsHeld || !detectionEnabled)
            HideArrow();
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
        if (order.Ended)
            releasedTouch = true;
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
            // Whoever rolls from key to key lets none go before the next.
            IsNews |= way != wanted;
            if (IsNews)
                Wish++;
            direction = wanted = way;
            EventManager.TriggerEvent(EventManager.Swipe);
            IsNews = false;
        }
    }

    // ---- What lies below a finger

    /// <summary>The one that lies there, else the stick comes.</summary>
    internal Joystick? JoystickAt(Vector2 place) =>
        PadAt(place) ?? (alternativeControlMode || IsForGamepad(place) ? null : joystickSwipe);

    internal Joystick? PadAt(Vector2 place)
    {
        foreach (var pad in Pads)
            if (pad.IsActive && pad.Contains(pad.ToLocal(place)))
                return pad;
        return null;
    }

    /// <summary>A finger that has just been lifted meant what lies there in the world, and no direction.</summary>
    public bool IsTap(Touch touch) => touch.Phase == TouchPhase.Ended && IsResting(touch);

    /// <summary>It is still where it has come down, and pulls nothing.</summary>
    public bool IsResting(Touch touch)
    {
        var (start, end) = (Game.Canvas.FromPixels(touch.Start), Game.Canvas.FromPixels(touch.Position));
        return Vector2.Distance(start, end) <= SteadyHand && PadAt(start) is null && !IsForGamepad(start);
    }

    /// <summary>It has missed one of the gamepad's parts.</summary>
    bool IsForGamepad(Vector2 place) =>
        IsBesideGame(place) && VirtualGamepadEnabler.Instance.panelLandscape.Swallows(place);

    /// <summary>On the gamepad, but on none of its parts.</summary>
    public bool IsBesideGame(Vector2 place) =>
        Math.Abs(place.X) > Game.Canvas.Size.X / 2 - ScreenManager.Instance.SideWidth;

    void Measure()
    {
        var screen = Game.Outside.Screen;
        var density = screen.Density > 0 ? screen.Density : defaulDpi;
        multiplierScreenInch = screen.Height / density / ((float)defaultScreenHeight / defaulDpi);
        joystickMoveAmount = Math.Clamp(LongestPull / multiplierScreenInch, ShortestPull, LongestPull);
        joystickSwipe.FitScreen();
        PlacePads(dpadPosition);
    }

    static void HideArrow() => GameManager.Instance.arrowAngle.Hide();
}
