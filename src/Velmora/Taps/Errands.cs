using Velmora.Enemies;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.Taps;

/// <summary>
/// Steers the hero by taps: a short tap sends him somewhere, and a finger that stays down leads him as a <see
/// cref="Hand"/>. In each step, <see cref="PressJudge"/> decides what a press begins. Any other command of the player
/// ends it.
/// </summary>
[After(typeof(InputManager))]
public sealed class Errands : Manager<Errands>, IUpdated
{
    /// <summary>
    /// How many cells the view looks ahead, up or down, of a hero who is led by a finger or the mouse.
    /// </summary>
    const float Outlook = 2;

    readonly PressJudge judge = new();
    readonly Guide guide;
    readonly Spoils spoils;

    /// <summary>The finger or mouse that leads the hero at the moment; null if none does.</summary>
    Hand? hand;

    /// <summary>Held while a hand leads the hero, so that no stick appears under the same finger.</summary>
    Hold? noStick;
    bool isLed;

    /// <summary>
    /// Whether the player steers by taps at the moment, and not by keys or a stick. He may still pull the hero for a
    /// few steps.
    /// </summary>
    bool isSteeredByTaps;

    public Errands()
    {
        guide = new Guide(judge.Aim);
        spoils = new Spoils(guide);
        guide.Sent += OnSent;
    }

    /// <summary>Raised when the player has sent the hero to a place, a thing or somebody.</summary>
    public event Action? Sent;

    /// <summary>
    /// Raised when the hero pushes a stone. The value is true if he pushes as long as a finger stays on the stone, and
    /// false if he pushes it by one cell.
    /// </summary>
    internal event Action<bool>? Pushed;

    /// <summary>
    /// Whether a tap is leading the hero to somebody or something else, so that he only passes this thing.
    /// </summary>
    internal bool LeadsPast(GridThing thing) => Input.IsLed && guide.Way?.LeadsTo(thing) == false;

    /// <summary>
    /// Raised when the hero is sent to an enemy that needs several blows. The value is true if he strikes as long as
    /// the mouse button stays down, and false if each tap asks for one blow.
    /// </summary>
    internal event Action<bool>? SentToFight;

    /// <summary>Whether the hero was last sent to an enemy.</summary>
    internal bool IsSentToFight => guide.Way?.Foe is not null;

    /// <summary>Whether the enemy to which the hero was last sent has fallen.</summary>
    internal bool HasFelled => guide.Way?.Foe is { dead: true };

    /// <summary>Whether a finger or mouse button that stays down leads the hero.</summary>
    internal bool IsHeld => hand is not null;

    static InputManager Input => InputManager.Instance;

    public void Update()
    {
        judge.Watch();
        var wasLed = isLed;
        isLed = Input.IsLed;
        if (isLed || Game.Input.IsByKeys)
            isSteeredByTaps = isLed;
        ShowCamera();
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
                spoils.Rest(here, hasArrived: wasLed);
        }
    }

    /// <summary>
    /// Points the camera at the hero's goal, or at him. While a finger leads him, the camera looks ahead, so that the
    /// player sees what comes; in a fight it keeps still. With keys and in carts, it simply follows the hero.
    /// </summary>
    void ShowCamera()
    {
        var hero = GameManager.Instance.player;
        var camera = CameraController.Instance;
        camera.PointedAt =
            !isSteeredByTaps || hero.isInsideMinecart ? null
            : isLed && !IsHeld && guide.Way is { } way ? way.Goal.Centre
            : hero.Object.LocalPosition + new Vector2(0, FightView.IsEmpty ? Ahead : 0);
    }

    /// <summary>How many cells the view looks up, or down, of a hero whom a finger leads.</summary>
    static float Ahead => Input.direction.ToVector2().Y * Outlook + CameraController.Instance.LeadUp;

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
        {
            // A blow that won't come soon has ended with the button that asked for it.
            if (!GameManager.Instance.player.Fight.Owed.ComesWithin(OwedBlow.PromiseSeconds))
                GameManager.Instance.player.ForgetWishes();
            // Nobody means to leave the hero standing in a gate.
            if (guide.Way?.IsLeaving != true)
                guide.Stop(here);
        }
        // The hero may arrive at a coin just as the finger goes up.
        if (leading is SweepingHand)
            leading.Lead(touch, place, here);
        // The hero has been struck at the stone. Whatever lies below the finger now, the player doesn't mean it.
        if (leading is PushingHand or ReachingHand && touch.Phase != TouchPhase.Ended)
            judge.EndPress();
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

    /// <summary>Sends the hero to where the pointer that leads him is now.</summary>
    internal void PointAt(Vector2 place, Location here)
    {
        judge.Aim.Follow(place, here);
        guide.Send(place, here);
    }

    /// <summary>Sends the hero to the next coin, after a finger or the mouse has swept over several.</summary>
    internal void Gather(Location here) => spoils.Gather(here);

    void OnSent(Destination to)
    {
        spoils.Remember(to.Goal, LocationManager.Instance.currentLocation!);
        Sent?.Invoke();
        if (to.Host is Enemy { hp: > 1 })
            SentToFight?.Invoke(IsHeld);
        if (to.Host is PuzzleStone stone && stone.currentPosIndex.IsBeside(GameManager.Instance.player.currentPosIndex))
            Pushed?.Invoke(false);
    }
}
