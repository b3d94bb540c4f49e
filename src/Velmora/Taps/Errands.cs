using Velmora.Enemies;
using Velmora.Play;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.Taps;

/// <summary>
/// A tap leads: to a house, a gate, somebody, the arrow that points there, or any spot on the ground. Any other wish of the
/// player ends that <see cref="Errand"/>. A tap on a stone pushes it, from the side on which the player has put him.
/// </summary>
[After(typeof(InputManager))]
public sealed class Errands : Manager<Errands>, IUpdated
{
    /// <summary>A hasty press at the same place may still have been for the talk or the screen that has just closed.</summary>
    const float Calm = 1;

    /// <summary>A mouse that stays down longer leads him: he mustn't stand there for long.</summary>
    const float LongestClick = 0.2f;

    /// <summary>Until then he follows the pointer already, but whoever lets go in its place has only told him where to go.</summary>
    const float SlowestClick = 1;

    /// <summary>Whoever pulls a finger along a trail of coins has reached the second one by then.</summary>
    const float LongestReach = 1;

    readonly Glance glance = new();
    readonly Spoils spoils = new();
    readonly Aim aim = new();
    double pressed;

    /// <summary>The picture glides on under the finger: what the eye saw there as the finger set out is meant.</summary>
    Vector2 ground;

    /// <summary>Where nothing lies there, a coin that was seen there earlier, or what has come there since.</summary>
    Vector2 seen;

    /// <summary>Until then no press was for him.</summary>
    double busy;

    /// <summary>So long, and there, one may have been for a screen.</summary>
    double screenEnd;
    Vector2 screenPressed;

    /// <summary>Its frame was golden as the finger came down: he hasn't waited for it to go up.</summary>
    bool hasStruckAtOnce;

    ErrandWay? last;
    bool isLed;

    /// <summary>He was on his way when the tap began.</summary>
    ErrandWay? interrupted;
    Hold? follows;
    Vector2Int? followed;

    /// <summary>The mouse came down on a coin, or a finger trails them: however it is pulled over the others, he fetches them all.</summary>
    bool sweeps;

    /// <summary>A finger came down on it. Pulled from there to the next one it sweeps, too; anywhere else it is a stick.</summary>
    GridThing? firstOfTrail;

    /// <summary>A stone lies there below the finger, and is pushed as long as that stays.</summary>
    Direction pushes = Direction.None;
    PuzzleStone? pushed;

    /// <summary>Whoever taps may pull for some steps, too.</summary>
    bool isSteeredByTaps;

    /// <summary>Where he is to go as soon as he has arrived, seen from the place's corner.</summary>
    (Location Here, Vector2 Point)? later;

    /// <summary>Until he has been taken there.</summary>
    Crossing? crossing;

    /// <summary>The player has told him where to go, or whom to see to.</summary>
    public event Action? Sent;

    /// <summary>He pushes a stone: as long as a hand stays on it, or by one cell.</summary>
    internal event Action<bool>? Pushed;

    /// <summary>He is on his way to somebody or something else.</summary>
    internal bool LeadsPast(GridThing thing) => Input.IsLed && last?.LeadsTo(thing) == false;

    /// <summary>The mouse's key is down: he goes on with what it means.</summary>
    internal bool IsHeld => follows is not null;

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
        MindScreens();
        if (Spectacle.IsShown || LocationManager.Instance.currentLocation is not { } here)
        {
            Follow(false);
            return;
        }
        GoOn(here);
        if (Game.Canvas.FreeTouches is not [var touch])
        {
            Follow(false);
            if (!isLed && wasLed && (here is TreasureRoom || last is { HasBroken: true } or { HasWon: true }))
                spoils.Fall(here);
            else if (!isLed && (wasLed || spoils.AreDue))
                Gather();
            return;
        }
        var place = Game.Canvas.FromPixels(touch.Position);
        if (touch.Phase == TouchPhase.Began)
            Take(place, here, wasLed ? last : null);
        if (follows is not null)
            FollowPointer(touch, place, here);
        else if (BeginsTrail(touch, place, here))
            Sweep(place, here);
        else if (IsForHim(touch, place))
            Answer(touch, place, here);
    }

    /// <summary>He has arrived, and was told meanwhile where to go.</summary>
    void GoOn(Location here)
    {
        if (crossing is not null && Game.Input.IsByKeys)
            (later, crossing) = (null, null);
        if (
            later is not var (there, point)
            || LocationManager.Instance.IsOnTheWay
            || crossing is not null && !(crossing.IsOver && Input.detectionEnabled)
        )
            return;
        (later, crossing) = (null, null);
        if (there == here && Input.direction == Direction.None)
            GoTo(Game.Canvas.FromWorld(here.Object.Position + point), here);
    }

    void MindScreens()
    {
        if (ScreenManager.Instance.currentScreen is ScreenBaseModel { LetsPlayerWalk: false })
        {
            (busy, screenEnd) = (Game.Time.Real.Now, Game.Time.Real.Now + Calm);
            if (Game.Input.Touches is [var last, ..])
                screenPressed = Game.Canvas.FromPixels(last.Position);
        }
        // Taps before a boss end his entrance.
        else if (!Input.detectionEnabled && (!WillHear || LocationManager.Instance.currentStage is { bossStage: true }))
            busy = Game.Time.Real.Now;
    }

    /// <summary>He arrives, or stands startled by something that falls: in a moment he does what he is told now.</summary>
    static bool WillHear => LocationManager.Instance.IsArriving || ScreenIngame.Instance.HiddenHolds.AreFree;

    bool IsForHim(Touch touch, Vector2 place) =>
        pressed > busy
        && (pressed > screenEnd || Vector2.Distance(place, screenPressed) > Aim.SamePlace)
        && Input.FingerHolds.AreFree
        && (
            Input.detectionEnabled
                ? Input is { direction: Direction.None } or { IsLed: true }
                // Then a tap is all that he can say.
                : touch.Phase == TouchPhase.Ended
        );

    /// <summary>A finger comes down: what it means is settled now, whatever moves on below it.</summary>
    void Take(Vector2 place, Location here, ErrandWay? running)
    {
        pressed = Game.Time.Real.Now;
        (firstOfTrail, hasStruckAtOnce) = (null, false);
        if (crossing is not null)
            (later, crossing) = (null, null);
        (ground, seen) = glance.At(place, here);
        var isAtEnemy = aim.Take(place, ground, here, last);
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

    /// <summary>He stops as soon as nothing can strike from below.</summary>
    static void EndOffTraps(ErrandWay running, Location here) =>
        Input.Lead(new Errand(running, here, beyond: null, isOver: true).Walk());

    /// <summary>A tap sends him there. A hand that stays goes on leading him.</summary>
    void Answer(Touch touch, Vector2 place, Location here)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            hasStruckAtOnce = aim.Foe is { ShowsChance: true };
            if (hasStruckAtOnce)
                GoTo(place, here);
            if (aim.Foe is not null || aim.IsStepAside || Meant.Thing(place, here) is not ItemDropCoin coin)
                return;
            if (touch.IsMouse)
                Sweep(place, here);
            else if (Input.IsResting(touch))
                firstOfTrail = coin;
        }
        else if (Game.Time.Real.Now - pressed <= (touch.IsMouse ? LongestClick : InputManager.LongestTap))
        {
            if (Input.IsTap(touch) && !hasStruckAtOnce)
                GoTo(Game.Canvas.FromWorld(IsSeenElsewhere(here) ? seen : ground), here);
        }
        else if (!Input.IsResting(touch))
            return;
        else if (Meant.Thing(place, here) is PuzzleStone stone && stone.currentPosIndex.IsBeside(Hero.currentPosIndex))
        {
            Follow(true);
            (pushes, pushed) = ((stone.currentPosIndex.Centre - Hero.currentPosIndex.Centre).ToDirection(), stone);
            Input.Lead(Push());
            Pushed?.Invoke(true);
        }
        else if (touch.IsMouse)
        {
            Follow(true);
            followed = Meant.CellAt(Game.Canvas.ToWorld(place), here);
            GoTo(place, here);
        }
    }

    /// <summary>
    /// A finger has come straight from one coin to another, or the mouse, wherever it came down. Whoever may have to get out of
    /// harm's way keeps his stick.
    /// </summary>
    bool BeginsTrail(Touch touch, Vector2 place, Location here)
    {
        if (
            firstOfTrail is null && !touch.IsMouse
            || touch.Phase != TouchPhase.Held
            || Game.Time.Real.Now > pressed + LongestReach
            || Input.IsResting(touch)
            || Meant.Thing(place, here) is not ItemDropCoin next
            || next == (firstOfTrail ??= next)
        )
            return false;
        firstOfTrail = null;
        return Input.detectionEnabled && here.IsQuiet(Hero.currentPosIndex);
    }

    void Sweep(Vector2 place, Location here)
    {
        GameManager.Instance.arrowAngle.Hide();
        Follow(true);
        sweeps = true;
        GoTo(place, here);
    }

    /// <summary>Nothing was there when the finger set out, but something before or since.</summary>
    bool IsSeenElsewhere(Location here) =>
        Meant.IsPlain(ground, here)
        && Meant.ThingAt(seen, here) switch
        {
            null => false,
            ItemDropCoin => !aim.IsStepAside,
            _ => !Meant.IsRoomBeside(Meant.CellAt(ground, here), here),
        };

    /// <summary>Sent for a coin, he fetches all that lie around it; whoever wins by taps, whatever the stage has left.</summary>
    void Gather()
    {
        if (Input.IsTouching && !sweeps || !Input.detectionEnabled)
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

    IEnumerator<Order> Push()
    {
        yield return Order.Press(pushes);
        while (pushes != Direction.None)
            yield return Order.Hold;
        yield return Order.Stop;
    }

    /// <summary>Whoever keeps the mouse's key down leads him by the pointer. A mouse that is pulled at once is a stick.</summary>
    void FollowPointer(Touch touch, Vector2 place, Location here)
    {
        if (sweeps && !Input.IsLed)
            Gather();
        if (touch.Phase == TouchPhase.Ended || !Input.detectionEnabled)
        {
            var isClick = Input.IsResting(touch) && Game.Time.Real.Now < pressed + SlowestClick;
            if (!sweeps && !isClick && pushes == Direction.None && last is not null)
                EndOffTraps(last, here);
            Follow(false);
        }
        else if (pushes != Direction.None)
        {
            // Pulled along, it comes to lie below the pointer.
            var under = Meant.CellAt(Game.Canvas.ToWorld(place), here);
            var left = Vector2.Dot(under.Centre - pushed!.currentPosIndex.Centre, pushes.ToVector2());
            if (left > 0 || Input.IsResting(touch))
                return;
            (followed, pushes) = (under, Direction.None);
            Input.Lead(Halt());
        }
        else if (
            !sweeps
            && Meant.CellAt(Game.Canvas.ToWorld(place), here) is var cell
            && (cell != followed || !Input.IsLed && !Hero.isMoving && Meant.StoneBefore(cell, here) is not null)
        )
        {
            followed = cell;
            aim.Follow(Meant.EnemyAt(place, here));
            GoTo(place, here);
        }
    }

    /// <summary>No stick appears under the pointer meanwhile.</summary>
    void Follow(bool isHeld)
    {
        Input.FingerHolds.Keep(ref follows, isHeld);
        (followed, pushes, sweeps) = (null, Direction.None, false);
    }

    static IEnumerator<Order> Halt()
    {
        yield return Order.Stop;
    }

    void GoTo(Vector2 place, Location here)
    {
        var point = Game.Canvas.ToWorld(place);
        if (LocationManager.Instance.IsOnTheWay)
        {
            later = (here, point - here.Object.Position);
            return;
        }
        var cell = Meant.CellAt(point, here);
        var host = aim.IsStepAside ? null : HostAt(place, cell, here);
        if (host is Enemy { dead: true })
        {
            // Whom his last tap has felled needs no other one.
            if (last?.LeadsTo(host) == true)
                return;
            host = null;
        }
        var reach = ReachFor(host, here);
        if (host is null)
            cell = Meant.ShelterNear(point, here, reach) ?? cell;
        var isBeyond = host is null
            ? here.Grid.AboveFloorIsEmpty(cell) && !reach.Contains(cell)
            : !Meant.IsWithin(reach, host);
        if (isBeyond && Crossing.To(cell, host, here, reach) is { } ride)
            (crossing, later, host, isBeyond) = (ride, (here, point - here.Object.Position), ride.Cart, false);
        if (isBeyond)
            (cell, host) = (host?.currentPosIndex ?? cell, null);
        var goal =
            host is Seating
                ? host.MetAt.MinBy(seat => Vector2.Distance(seat.Centre, cell.Centre))
                : host?.currentPosIndex ?? GoalNear(cell, here, reach);
        // The way goes on behind it.
        host ??= here.doors.Find(door => goal == door.currentPosIndex || goal == door.currentPosIndex + door.direction);
        if (host is not Enemy)
            Hero.ForgetWishes();
        if (host is null)
            GameManager.Instance.playerTargetPos.Show(goal);
        (last, interrupted) = (new ErrandWay(here, goal, host, interrupted), null);
        spoils.Send(goal);
        isBeyond |= goal == Hero.currentPosIndex && cell != goal;
        Input.Lead(new Errand(last, here, isBeyond && follows is null ? cell : null).Walk());
        Sent?.Invoke();
        if (host is PuzzleStone)
            Pushed?.Invoke(false);
    }

    /// <summary>Nobody stands under fire until a gate opens.</summary>
    static List<Vector2Int> ReachFor(GridThing? host, Location here)
    {
        var reach = here.CellsInReach;
        if (host is Door { open: false } gate && here.ExposedCells.Contains(gate.currentPosIndex - gate.direction))
            reach.RemoveAll(free => free.IsBeside(gate.currentPosIndex) || free == gate.currentPosIndex);
        return reach;
    }

    Vector2Int GoalNear(Vector2Int cell, Location here, List<Vector2Int> reach)
    {
        if (aim.IsStepAside && !here.IsTrapped(cell))
            return cell;
        var near = Meant.FreeNear(cell, here, reach);
        if (
            aim.IsStepAside
            || !Meant.IsPerilous(cell, here)
            || near != Hero.currentPosIndex && here.TrapAt(cell) is null
        )
            return near;
        var behind = Meant.FreeBehind(cell, here, reach);
        return behind == Hero.currentPosIndex ? near : behind;
    }

    /// <summary>To whom a tap there sends him.</summary>
    GridThing? HostAt(Vector2 place, Vector2Int cell, Location here) =>
        aim.Foe
        ?? Meant.Thing(place, here)?.Host
        ?? Meant.EnemyNear(cell, place, here)
        ?? (follows is null ? null : Meant.StoneBefore(cell, here));
}
