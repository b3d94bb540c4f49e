namespace Velmora.UI;

/// <summary>
/// Lets whatever opens by itself wait until it disturbs nobody: the player has seen the place, nothing threatens the
/// hero, and he has done what he was told. Each rest brings one message; the next one waits until the hero has moved
/// on.
/// </summary>
[After(typeof(InputManager))]
public sealed class Rests : Manager<Rests>, IUpdated
{
    /// <summary>A hero who only turns round or strikes stands still for less than this.</summary>
    const float StillSeconds = 0.6f;

    /// <summary>A player who only looks round, or thinks about where to go, sets off again within this time.</summary>
    const float PauseSeconds = 3;

    /// <summary>A player who steers by taps stands still for this long between two of them.</summary>
    const float NextTapSeconds = 1;

    /// <summary>
    /// A player who comes into a place looks round first, while its lamps flare up and its doors open.
    /// </summary>
    const float LookSeconds = 2;

    /// <summary>How long a player who comes into a temple has begun nothing there.</summary>
    const float ArrivalSeconds = 0.3f;

    /// <summary>After this time the player has nothing else to do.</summary>
    const float IdleSeconds = 8;

    // The delegates are stored, so that waiting allocates nothing.
    readonly Func<bool> take;
    readonly Func<bool> arrive;
    readonly Func<bool> takeWhenIdle;
    readonly Func<bool> isHarmless;

    /// <summary>The moment until which the player was last busy.</summary>
    double busyUntil;

    /// <summary>The moment when a key, a finger or the mouse was last in use.</summary>
    double lastInput = double.NegativeInfinity;
    Vector2 pointer;

    /// <summary>The moment until which the player only looks round in a new place.</summary>
    double looksUntil;

    /// <summary>Whether this rest has already brought a message.</summary>
    bool isTaken;

    public Rests()
    {
        take = () => IsStillFor(Pause) && Take();
        arrive = () => HasJustArrived && TakeNow() || take();
        takeWhenIdle = () => IsStillFor(IdleSeconds) && Take();
        isHarmless = () => IsHarmless;
    }

    /// <summary>
    /// A temple is a place to rest, so messages come soon after the hero has stopped there. Before an unsolved puzzle
    /// he stands still because the player thinks, so they don't come at all.
    /// </summary>
    static float Pause =>
        Places.currentLocation switch
        {
            Checkpoint => StillSeconds,
            Stage { completed: false } => float.PositiveInfinity,
            _ => PauseSeconds,
        };

    /// <summary>Waits for the next rest. Routines use it before they open something by themselves.</summary>
    public Wait Next => Wait.Until(take);

    /// <summary>
    /// Waits until the hero comes into a temple, or for any other rest. What opens at once there interrupts nothing
    /// that the player has begun.
    /// </summary>
    public Wait Arrival => Wait.Until(arrive);

    /// <summary>
    /// Waits until the player has done nothing for long. Questions that help only us, such as a rating, wait for this.
    /// </summary>
    public Wait Idle => Wait.Until(takeWhenIdle);

    /// <summary>Waits for a rest in which a condition holds.</summary>
    public Wait When(Func<bool> isDue) => Wait.Until(() => isDue() && Take());

    /// <summary>
    /// Waits until a screen that opens disturbs nobody and costs the hero neither a heart nor a race, for answers that
    /// come late.
    /// </summary>
    public Wait Harmless => Wait.Until(isHarmless);

    bool IsHarmless =>
        !Places.IsOnTheWay
        && (Game.Time.IsPaused || Places.currentLocation is null or { IsCalm: true, LeavesTime: true })
        && (IsReading || IsUndisturbed);

    /// <summary>Whether the player looks at a screen, so that the hero has nothing to do.</summary>
    static bool IsReading => ScreenManager.Instance.currentScreen is ScreenBaseModel { LetsPlayerWalk: false };

    /// <summary>
    /// Whether the player has seen the place, the hero has done what he was told, and no key, finger or mouse is in
    /// use.
    /// </summary>
    bool IsUndisturbed => IsStill && Game.Time.Real.Now >= Math.Max(lastInput + StillSeconds, looksUntil);

    /// <summary>Whether the player sees all of a temple for the first moment, and can walk there.</summary>
    bool HasJustArrived =>
        Places.currentLocation is Checkpoint
        && Game.Time.Real.Now is var now
        && now > looksUntil - LookSeconds
        && now <= looksUntil - LookSeconds + ArrivalSeconds
        && !Spectacle.IsShown
        && ScreenManager.Instance is { Animating: false, LetsPlayerWalk: true };

    /// <summary>Whether the hero stands still with no screen before him, wherever he is.</summary>
    public bool IsStill => IsStillFor(StillSeconds);

    public bool IsStillFor(float seconds) => Game.Time.Real.Now - busyUntil >= seconds;

    /// <summary>Held while the player is being taught something: all messages wait.</summary>
    public Holds LessonHolds { get; } = new();

    static LocationManager Places => LocationManager.Instance;
    static InputManager Input => InputManager.Instance;
    static ScreenIngame Hud => ScreenIngame.Instance;

    protected override void OnCreated()
    {
        EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);
        Places.Entered += _ => isTaken = false;
    }

    public void Update()
    {
        if (IsBusy)
            busyUntil = Math.Max(busyUntil, Game.Time.Real.Now);
        if (Places.IsOnTheWay || !ScreenFade.Instance.ShowsAll)
            looksUntil = Game.Time.Real.Now + LookSeconds;
        if (Game.Canvas.FreeTouches.Count > 0)
            busyUntil = Game.Time.Real.Now + NextTapSeconds;
        // A player who moves the mouse or the golden frame is about to press something.
        if (Game.Input.SomethingIsHeld || Game.Input.Pointer != pointer || Game.Canvas.Focus.Current is not null)
        {
            lastInput = Game.Time.Real.Now;
            pointer = Game.Input.Pointer;
        }
    }

    static bool IsBusy =>
        GameManager.Instance.player is { isMoving: true } or { attacking: true } or { dead: true } or { canMove: false }
        || Input is { IsTouching: true } or { IsLed: true } or { detectionEnabled: false }
        || !GameManager.Instance.isPlaying
        || Voices.Instance.IsSpeaking
        || ScreenManager.Instance is { Animating: true } or { currentScreen: ScreenBaseModel { LetsPlayerWalk: false } }
        || !Hud.HiddenHolds.AreFree
        || !Hud.DeafHolds.AreFree;

    /// <summary>
    /// Takes this rest for one message. Nothing opens while a key or finger is down or has just been: the next press
    /// would close it before the player has seen it.
    /// </summary>
    public bool Take() => IsUndisturbed && TakeNow();

    bool TakeNow()
    {
        if (isTaken || Places.currentLocation is not { IsCalm: true, LeavesTime: true } || !LessonHolds.AreFree)
            return false;
        isTaken = true;
        return true;
    }

    /// <summary>Notes that the hero has moved on. Only steps that the player steers himself count.</summary>
    void OnPlayerMove() => isTaken &= !Input.detectionEnabled;
}
