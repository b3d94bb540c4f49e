namespace Velmora.UI;

/// <summary>
/// Whoever moves isn't stopped. What nobody has asked for waits here until he stands still and nothing threatens him, in
/// this place or in another one. Each rest brings one thing; the next waits until he has gone on.
/// </summary>
[After(typeof(InputManager))]
public sealed class Rests : Manager<Rests>, IUpdated
{
    /// <summary>Who only turns round, or strikes, stands still for less.</summary>
    const float StillSeconds = 0.6f;

    /// <summary>Who only looks round, before he sets off again, or thinks about where to.</summary>
    const float PauseSeconds = 3;

    /// <summary>Who goes by taps stands still between two of them.</summary>
    const float NextTapSeconds = 1;

    /// <summary>Who has nothing else to do just now.</summary>
    const float IdleSeconds = 8;

    // Kept, so that waiting makes no garbage.
    readonly Func<bool> take;
    readonly Func<bool> takeWhenIdle;
    double busy;
    double pressed = double.NegativeInfinity;
    Vector2 pointer;
    bool isTaken;

    public Rests() =>
        (take, takeWhenIdle) = (() => IsStillFor(Pause) && Take(), () => IsStillFor(IdleSeconds) && Take());

    /// <summary>
    /// A temple is there to rest: what he has won on his way comes before he goes on. Who stands still before a puzzle thinks.
    /// </summary>
    static float Pause =>
        Places.currentLocation switch
        {
            Checkpoint => StillSeconds,
            Stage { completed: false } => float.PositiveInfinity,
            _ => PauseSeconds,
        };

    /// <summary>A routine waits for it before it opens something by itself.</summary>
    public Wait Next => Wait.Until(take);

    /// <summary>For a question that is ours, not his.</summary>
    public Wait Idle => Wait.Until(takeWhenIdle);

    /// <summary>For what makes sense only sometimes, or somewhere.</summary>
    public Wait When(Func<bool> isDue) => Wait.Until(() => isDue() && Take());

    /// <summary>For an answer that comes late: whatever opens now costs him neither a heart nor a race.</summary>
    public Wait Harmless =>
        Wait.Until(static () =>
            !Places.IsOnTheWay
            && (Game.Current.Time.IsPaused || Places.currentLocation is null or { IsCalm: true, LeavesTime: true })
        );

    /// <summary>He stands there with nothing before him, wherever that is.</summary>
    public bool IsStill => IsStillFor(StillSeconds);

    public bool IsStillFor(float seconds) => Game.Time.Real.Now - busy >= seconds;

    /// <summary>He is being taught something: all else waits.</summary>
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
            busy = Math.Max(busy, Game.Time.Real.Now);
        if (Game.Canvas.FreeTouches.Count > 0)
            busy = Game.Time.Real.Now + NextTapSeconds;
        // Who leads the mouse, or the golden frame, is about to press something.
        if (Game.Input.SomethingIsHeld || Game.Input.Pointer != pointer || Game.Canvas.Focus.Current is not null)
            (pressed, pointer) = (Game.Time.Real.Now, Game.Input.Pointer);
    }

    static bool IsBusy =>
        GameManager.Instance.player is { isMoving: true } or { attacking: true } or { dead: true } or { canMove: false }
        || Input is { IsTouching: true } or { IsLed: true } or { detectionEnabled: false }
        || !GameManager.Instance.isPlaying
        || IngameUI.Instance.IsSpeaking
        || ScreenManager.Instance is { Animating: true } or { currentScreen: ScreenBaseModel { LetsPlayerWalk: false } }
        || !Hud.HiddenHolds.AreFree
        || !Hud.DeafHolds.AreFree;

    /// <summary>Nothing comes under a key or finger that is down, or comes again: it would be gone before he has seen it.</summary>
    bool Take()
    {
        if (
            isTaken
            || !IsStill
            || Game.Time.Real.Now - pressed < StillSeconds
            || Places.currentLocation is not { IsCalm: true, LeavesTime: true }
            || !LessonHolds.AreFree
        )
            return false;
        return isTaken = true;
    }

    /// <summary>A step on which somebody else leads him is no step of his.</summary>
    void OnPlayerMove() => isTaken &= !Input.detectionEnabled;
}
