using Velmora.Enemies;
using Velmora.Play;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.Taps;

/// <summary>
/// A tap leads: to a house, a gate, somebody, the arrow that points there, or any spot on the ground. Any other wish of the
/// player ends that <see cref="Errand"/>. A finger that stays down is a <see cref="Hand"/>.
/// </summary>
[After(typeof(InputManager))]
public sealed class Errands : Manager<Errands>, IUpdated
{
    /// <summary>A mouse that stays down longer leads him: he mustn't stand there for long.</summary>
    const float LongestClick = 0.2f;

    /// <summary>Until then he follows the pointer already, but whoever lets go in its place has only told him where to go.</summary>
    const float SlowestClick = 1;

    /// <summary>Whoever pulls a finger along a trail of coins has reached the second one by then.</summary>
    const float LongestReach = 1;

    readonly Glance glance = new();
    readonly Attention attention = new();
    readonly Aim aim;
    readonly Spoils spoils = new();
    Press press = new(default, default);
    Hand? hand;

    /// <summary>No stick appears under that hand.</summary>
    Hold? noStick;
    ErrandWay? last;
    Later? later;
    bool isLed;

    /// <summary>He was on his way when the tap began.</summary>
    ErrandWay? interrupted;

    /// <summary>Whoever taps may pull for some steps, too.</summary>
    bool isSteeredByTaps;

    public Errands() => aim = new Aim(glance);

    /// <summary>The player has told him where to go, or whom to see to.</summary>
    public event Action? Sent;

    /// <summary>He pushes a stone: as long as a hand stays on it, or by one cell.</summary>
    internal event Action<bool>? Pushed;

    /// <summary>He is on his way to somebody or something else.</summary>
    internal bool LeadsPast(GridThing thing) => Input.IsLed && last?.LeadsTo(thing) == false;

    /// <summary>The mouse's key is down: he goes on with what it means.</summary>
    internal bool IsHeld => hand is not null;

    static InputManager Input => InputManager.Instance;
    static Player Hero => GameManager.Instance.player;

    protected override void Start() => LocationManager.Instance.Won += OnWon;

    void OnWon(Stage stage)
    {
        if (isSteeredByTaps)
            spoils.FallToVictor(stage);
    }

    public void Update()
    {
        glance.Watch();
        attention.Watch();
        var wasLed = isLed;
        isLed = Input.IsLed;
        if (isLed || Game.Input.IsByKeys)
            isSteeredByTaps = isLed;
        CameraController.Instance.PointedAt =
            !isSteeredByTaps ? null
            : isLed && !IsHeld && last is not null ? last.Goal.Centre
            : Hero.Object.LocalPosition;
        if (isLed ? spoils.IsSentElsewhere : Input.direction != Direction.None)
            spoils.Wait();
        if (Spectacle.IsShown || LocationManager.Instance.currentLocation is not { } here)
        {
            Take(null);
            return;
        }
        GoOn(here);
        if (Game.Canvas.FreeTouches is not [var touch])
        {
            Take(null);
            if (!isLed)
                Rest(here, wasLed);
            return;
        }
        var place = Game.Canvas.FromPixels(touch.Position);
        if (touch.Phase == TouchPhase.Began)
            Take(place, here, wasLed ? last : null);
        if (hand is not null)
            Follow(hand, touch, place, here);
        else if (BeginsTrail(touch, place, here))
            Sweep(place, here);
        else if (attention.IsHis(touch, place, press))
            Answer(touch, place, here);
    }

    /// <summary>He has arrived, and was told meanwhile where to go.</summary>
    void GoOn(Location here)
    {
        if (later is { IsCrossing: true } && Game.Input.IsByKeys)
            later = null;
        if (later is not { IsDue: true } wish)
            return;
        later = null;
        if (wish.Place == here && Input.direction == Direction.None)
            GoTo(Game.Canvas.FromWorld(wish.Point), here);
    }

    /// <summary>Nobody tells him anything: he sees to what lies about.</summary>
    void Rest(Location here, bool hasArrived)
    {
        if (hasArrived && (here is TreasureRoom || last is { HasBroken: true } or { HasWon: true }))
            spoils.Fall(here);
        else if (hasArrived || spoils.AreDue)
            Gather();
    }

    /// <summary>A finger comes down.</summary>
    void Take(Vector2 place, Location here, ErrandWay? running)
    {
        if (later is { IsCrossing: true })
            later = null;
        var (ground, seen) = glance.At(place, here);
        var isAtEnemy = aim.Take(place, ground, here, last);
        press = new Press(ground, seen);
        interrupted = running;
        // Away from there he goes at once: what he has been told before comes too late.
        if (aim.IsStepAside || !isAtEnemy && here.IsHeroInDanger)
        {
            Hero.ForgetWishes();
            Input.Lead(Halt());
        }
        else if (running is not null)
            EndOffTraps(running, here);
    }

    /// <summary>A tap sends him there. A hand that stays goes on leading him.</summary>
    void Answer(Touch touch, Vector2 place, Location here)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            press.HasStruck = aim.Foe is { ShowsChance: true };
            if (press.HasStruck)
                GoTo(place, here);
            if (aim.Foe is not null || aim.IsStepAside || Meant.Thing(place, here) is not ItemDropCoin coin)
                return;
            if (touch.IsMouse)
                Sweep(place, here);
            else if (Input.IsResting(touch))
                press.FirstCoin = coin;
        }
        else if (press.IsYoungerThan(touch.IsMouse ? LongestClick : InputManager.LongestTap))
        {
            if (Input.IsTap(touch) && !press.HasStruck)
                GoTo(Game.Canvas.FromWorld(press.PointMeant(aim.IsStepAside, here)), here);
        }
        else if (!Input.IsResting(touch))
            return;
        else if (Meant.Thing(place, here) is PuzzleStone stone && stone.currentPosIndex.IsBeside(Hero.currentPosIndex))
        {
            Take(new PushingHand(stone));
            Pushed?.Invoke(true);
        }
        else if (touch.IsMouse)
        {
            Take(new PointingHand(Meant.CellAt(Game.Canvas.ToWorld(place), here)));
            GoTo(place, here);
        }
    }

    // ---- A finger that stays down

    void Take(Hand? next)
    {
        if (hand != next)
            hand?.LetGo();
        hand = next;
        Input.FingerHolds.Keep(ref noStick, next is not null);
    }

    void Follow(Hand leading, Touch touch, Vector2 place, Location here)
    {
        if (touch.Phase != TouchPhase.Ended && Input.detectionEnabled)
        {
            Take(leading.Lead(touch, place, here));
            return;
        }
        var isClick = Input.IsResting(touch) && press.IsYoungerThan(SlowestClick);
        if (leading is PointingHand && !isClick && last is not null)
            EndOffTraps(last, here);
        Take(null);
    }

    /// <summary>
    /// A finger has come straight from one coin to another, or the mouse, wherever it came down. Whoever may have to get out of
    /// harm's way keeps his stick.
    /// </summary>
    bool BeginsTrail(Touch touch, Vector2 place, Location here)
    {
        if (
            press.FirstCoin is null && !touch.IsMouse
            || touch.Phase != TouchPhase.Held
            || !press.IsYoungerThan(LongestReach)
            || Input.IsResting(touch)
            || Meant.Thing(place, here) is not ItemDropCoin next
            || next == (press.FirstCoin ??= next)
        )
            return false;
        press.FirstCoin = null;
        return Input.detectionEnabled && here.IsQuiet(Hero.currentPosIndex);
    }

    void Sweep(Vector2 place, Location here)
    {
        GameManager.Instance.arrowAngle.Hide();
        Take(new SweepingHand());
        GoTo(place, here);
    }

    /// <summary>The pointer that leads him has come there, to somebody else or to the ground.</summary>
    internal void PointAt(Vector2 place, Location here)
    {
        aim.Follow(place, here);
        GoTo(place, here);
    }

    // ---- His way

    /// <summary>Sent for a coin, he fetches all that lie around it; whoever wins by taps, whatever the stage has left.</summary>
    internal void Gather()
    {
        if (Input.IsTouching && hand is not SweepingHand || !Input.detectionEnabled)
            return;
        var here = LocationManager.Instance.currentLocation;
        var goesOn = last is { HasCoin: true };
        var isMeant = goesOn || isSteeredByTaps && spoils.AreDueIn(here);
        if (here is null || !isMeant || spoils.Next(here, goesOn) is not { } coin)
        {
            if (spoils.AreDue)
                spoils.Forget();
            return;
        }
        last = new ErrandWay(here, coin.currentPosIndex, coin, before: null);
        Input.Lead(new Errand(last, here, beyond: null).Walk());
    }

    /// <summary>He stops as soon as nothing can strike from below.</summary>
    static void EndOffTraps(ErrandWay running, Location here) =>
        Input.Lead(new Errand(running, here, beyond: null, isOver: true).Walk());

    static IEnumerator<Order> Halt()
    {
        yield return Order.Stop;
    }

    void GoTo(Vector2 place, Location here)
    {
        var point = Game.Canvas.ToWorld(place);
        if (LocationManager.Instance.IsOnTheWay || Hero.IsUnderway)
        {
            later = new Later(here, point - here.Object.Position, ride: null);
            return;
        }
        var host = aim.IsStepAside ? null : HostAt(place, here);
        if (host is Enemy { dead: true })
        {
            // Whom his last tap has felled needs no other one.
            if (last?.LeadsTo(host) == true)
                return;
            host = null;
        }
        var to = Destination.Of(point, host, aim.IsStepAside, here);
        if (to.Ride is not null)
            later = new Later(here, point - here.Object.Position, to.Ride);
        if (to.Host is not Enemy)
            Hero.ForgetWishes();
        if (to.Host is null)
            GameManager.Instance.playerTargetPos.Show(to.Goal);
        (last, interrupted) = (new ErrandWay(here, to.Goal, to.Host, interrupted), null);
        spoils.Send(to.Goal);
        Input.Lead(new Errand(last, here, IsHeld ? null : to.Beyond).Walk());
        Sent?.Invoke();
        if (to.Host is PuzzleStone)
            Pushed?.Invoke(false);
    }

    /// <summary>To whom a tap there sends him.</summary>
    GridThing? HostAt(Vector2 place, Location here)
    {
        var cell = Meant.CellAt(Game.Canvas.ToWorld(place), here);
        return aim.Foe
            ?? Meant.Thing(place, here)?.Host
            ?? Meant.EnemyNear(cell, place, here)
            ?? (IsHeld ? Meant.StoneBefore(cell, here) : null);
    }
}
