using Velmora.Props;
using Velmora.UI;

namespace Velmora.Taps;

/// <summary>
/// Taps steer the hero: a short one sends him somewhere, a finger that stays down leads him as a <see cref="Hand"/>. In each step
/// <see cref="PressJudge"/> says what the press begins. Any other wish of the player ends it.
/// </summary>
[After(typeof(InputManager))]
public sealed class Errands : Manager<Errands>, IUpdated
{
    /// <summary>In cells: the view looks so far up or down before a hero whom a finger or the mouse leads.</summary>
    const float Outlook = 2;

    readonly PressJudge judge = new();
    readonly Guide guide;
    readonly Spoils spoils;

    /// <summary>The finger that stays down, and leads him.</summary>
    Hand? hand;

    /// <summary>No stick appears under that hand.</summary>
    Hold? noStick;
    bool isLed;

    /// <summary>The player taps lately, and uses no keys or stick. Whoever taps may pull for some steps, too.</summary>
    bool isSteeredByTaps;

    public Errands()
    {
        guide = new Guide(judge.Aim);
        spoils = new Spoils(guide);
        guide.Sent += OnSent;
    }

    /// <summary>The player has sent the hero somewhere, or to somebody.</summary>
    public event Action? Sent;

    /// <summary>The hero pushes a stone: true as long as a finger stays on it, false by one cell.</summary>
    internal event Action<bool>? Pushed;

    /// <summary>The hero is on his way to somebody or something else.</summary>
    internal bool LeadsPast(GridThing thing) => Input.IsLed && guide.Way?.LeadsTo(thing) == false;

    /// <summary>A finger or the mouse's key stays down, and leads him.</summary>
    internal bool IsHeld => hand is not null;

    static InputManager Input => InputManager.Instance;

    protected override void Start() => LocationManager.Instance.Won += OnWon;

    public void Update()
    {
        judge.Watch();
        var wasLed = isLed;
        isLed = Input.IsLed;
        if (isLed || Game.Input.IsByKeys)
            isSteeredByTaps = isLed;
        ShowCamera();
        if (isLed ? spoils.IsSentElsewhere : Input.direction != Direction.None)
            spoils.Wait();
        if (Spectacle.IsShown || LocationManager.Instance.currentLocation is not { } here)
        {
            Take(null);
            return;
        }
        guide.GoOn(here);
        if (Game.Canvas.FreeTouches is [var touch])
            Hear(touch, wasLed, here);
        else
        {
            Take(null);
            if (!isLed)
                spoils.Rest(here, hasArrived: wasLed, isSteeredByTaps);
        }
    }

    /// <summary>
    /// The view rests on what the hero is sent to, or on himself. As long as a finger leads him it rests on what lies before him,
    /// so that the player sees what comes. Keys and carts take the view along.
    /// </summary>
    void ShowCamera()
    {
        var hero = GameManager.Instance.player;
        CameraController.Instance.PointedAt =
            !isSteeredByTaps || hero.isInsideMinecart ? null
            : isLed && !IsHeld && guide.Way is { } way ? way.Goal.Centre
            : hero.Object.LocalPosition + new Vector2(0, Input.direction.ToVector2().Y * Outlook);
    }

    void Hear(Touch touch, bool wasLed, Location here)
    {
        var place = Game.Canvas.FromPixels(touch.Position);
        if (touch.Phase == TouchPhase.Began)
            guide.Interrupt(wasLed, isAway: judge.Take(place, here, guide.Way), here);
        if (hand is not null)
            Follow(hand, touch, place, here);
        else if (judge.Judge(touch, place, here) is { } begun)
        {
            Take(begun.Hand);
            if (begun.Goal is { } goal)
                guide.Send(goal, here);
        }
    }

    void Follow(Hand leading, Touch touch, Vector2 place, Location here)
    {
        if (touch.Phase != TouchPhase.Ended && Input.detectionEnabled)
        {
            Take(leading.Lead(touch, place, here));
            return;
        }
        if (leading is PointingHand or ReachingHand && !judge.IsSlowClick(touch))
            guide.Stop(here);
        Take(null);
    }

    void Take(Hand? next)
    {
        Input.FingerHolds.Keep(ref noStick, next is not null);
        if (hand == next)
            return;
        hand?.LetGo();
        hand = next;
        next?.Begin();
        if (next is PushingHand)
            Pushed?.Invoke(true);
    }

    /// <summary>The pointer that leads him has come there, to somebody else or to the ground.</summary>
    internal void PointAt(Vector2 place, Location here)
    {
        judge.Aim.Follow(place, here);
        guide.Send(place, here);
    }

    /// <summary>A hand has swept him to a coin: he goes on to the next one.</summary>
    internal void Gather() => spoils.Gather(isSteeredByTaps);

    void OnSent(Destination to)
    {
        spoils.Send(to.Goal);
        Sent?.Invoke();
        if (to.Host is PuzzleStone)
            Pushed?.Invoke(false);
    }

    void OnWon(Stage stage)
    {
        if (isSteeredByTaps)
            spoils.FallToVictor(stage);
    }
}
