using Velmora.Play;

namespace Velmora.Hero;

/// <summary>
/// A finger, or the mouse: it holds one of the drawn sticks, else the one that appears where it comes down. There each flick is
/// one cell, however slow the hand; a finger that rests leads on.
/// </summary>
sealed class FingerSteering(InputManager input, KeySteering keys)
{
    /// <summary>Who stands and is pulled between two directions for so long takes the nearer one.</summary>
    const float SlantSeconds = 0.12f;

    /// <summary>A finger that lies still for longer won't tap any more.</summary>
    const float TapSeconds = 0.3f;

    /// <summary>As long as it travels, a finger makes a flick.</summary>
    const float LongestFlick = 0.5f;
    const float RestSeconds = 0.05f;

    /// <summary>Units of the canvas.</summary>
    const float RestReach = 3;

    Joystick? held;
    double touchedAt;
    double travelledAt;
    Vector2 travelledTo;
    double? slantSince;
    bool isFlicking;

    /// <summary>It has pulled him there since another place: that says nothing until it turns, or lets go.</summary>
    Direction stale = Direction.None;

    static Canvas Canvas => Game.Current.Canvas;
    static double Now => Game.Current.Time.Real.Now;
    static Player Hero => GameManager.Instance.player;

    /// <summary>Whoever is led hasn't been steered there.</summary>
    Direction Pulled => input.IsLed ? Direction.None : input.direction;

    /// <summary>It holds the stick that has come with it, and pulls that anew for each turn.</summary>
    bool HasOwnStick => held == input.joystickSwipe;

    bool IsTravelling => HasOwnStick && Now < Math.Min(touchedAt + LongestFlick, travelledAt + RestSeconds);

    /// <summary>In a moment it tells where to.</summary>
    bool HasJustTouched =>
        input.FingerHolds.AreFree
        && Now < touchedAt + TapSeconds
        && Canvas.FreeTouches is [var touch]
        && (input.IsResting(touch) || (HasOwnStick && Pulled == Direction.None));

    /// <summary>What it pulls now was meant for the place that he has left.</summary>
    public void Forget() =>
        stale =
            held is { Offset: var pull } && pull.Length() > input.joystickMoveAmount
                ? InputManager.GetNearestDirection(pull)
                : Direction.None;

    /// <param name="counts">He may steer by it now.</param>
    public Order Read(bool counts)
    {
        var touches = Canvas.FreeTouches;
        var phase = touches.Count > 0 && input.FingerHolds.AreFree ? Feel(touches[0]) : LetGo();
        var (began, ended, isHeld) = (phase == TouchPhase.Began, phase == TouchPhase.Ended, touches.Count > 0);
        // A thumb's flick may be over before it has gone far enough to be seen.
        var isFlick = ended && HasOwnStick && Pulled == Direction.None;
        var way = counts && isHeld && (isFlick || !ended) ? ReadDirection(isFlick) : null;
        if (!began && stale != Direction.None && way == stale)
            way = null;
        else if (began || !isHeld || way is not (null or Direction.None))
            stale = Direction.None;
        if (ended && HasOwnStick && !counts && Hero.IsUnderway)
            KeepFlick();

        var wasFlicking = isFlicking;
        isFlicking = phase == TouchPhase.Held && IsTravelling;
        if (isFlicking && Pulled != Direction.None)
            isHeld = false;
        else if (wasFlicking && phase == TouchPhase.Held && input.releasedTouch)
        {
            // He has stopped after its cell. Now the finger rests, and he goes on as if it had come anew.
            isFlicking = !Hero.Steps.HaveRested;
            way = isFlicking ? null : Direction.None;
        }
        // What the last finger wanted is over, even if this one says nothing yet. Whoever is led may be sent to the same place.
        if (began && HasOwnStick && !input.IsLed)
            way ??= Direction.None;
        if (ended)
            LetGo();
        return new(began, ended, isHeld, way, HasJustTouched);
    }

    TouchPhase Feel(Touch touch)
    {
        var place = Canvas.FromPixels(touch.Position);
        if (Vector2.Distance(place, travelledTo) > RestReach)
            (travelledTo, travelledAt) = (place, Now);
        if (touch.Phase == TouchPhase.Began)
        {
            touchedAt = Now;
            Take(touch);
        }
        if (touch.Position != touch.Start || touch.Phase != TouchPhase.Began)
            held?.OnDrag(place, touch.IsMouse);
        return touch.Phase;
    }

    /// <summary>What lies below it now is held, also if it has only just come there.</summary>
    public void Take(Touch touch)
    {
        var start = Canvas.FromPixels(touch.Start);
        LetGo();
        held = input.JoystickAt(start);
        held?.OnPress(start);
    }

    TouchPhase LetGo()
    {
        held?.OnRelease();
        held = null;
        return TouchPhase.Held;
    }

    /// <summary>It is still where it has come down, for longer than a tap.</summary>
    public bool IsWaiting(Touch touch) => input.IsResting(touch) && Now > touchedAt + InputManager.LongestTap;

    /// <param name="isFlick">It has ended: nothing clearer follows.</param>
    /// <returns>None for the middle of keys and crosses; null where nothing new is said.</returns>
    Direction? ReadDirection(bool isFlick)
    {
        var offset = held?.Offset ?? Vector2.Zero;
        if (Math.Max(Math.Abs(offset.X), Math.Abs(offset.Y)) <= input.joystickMoveAmount)
            return HasOwnStick ? null : Direction.None;
        if (HasOwnStick && !MaySwipeThere())
            return null;

        var angle = offset.VectorToAngle();
        var found = InputManager.GetAnalogDirection(angle);
        if (found != Direction.None || Pulled != Direction.None)
            slantSince = null;
        else if (Now - (slantSince ??= Now) >= SlantSeconds || isFlick)
            found = InputManager.GetNearestDirection(offset);
        if (HasOwnStick)
        {
            if (found != Direction.None && IsTooEarly(found))
            {
                if (isFlick)
                    keys.Keep(found, Game.Current.Time.Game.Now);
                found = Direction.None;
            }
            // A finger hides its stick, so the hero shows where it pulls.
            GameManager.Instance.arrowAngle.Point(angle, isClear: found != Direction.None);
        }
        return found == Direction.None ? null : found;
    }

    /// <summary>Whoever flicks on the way means his first step where it ends.</summary>
    void KeepFlick()
    {
        var offset = held!.Offset;
        if (offset.Length() > input.joystickMoveAmount)
            keys.Keep(InputManager.GetNearestDirection(offset), Game.Current.Time.Game.Now);
    }

    /// <summary>He is still following the last one.</summary>
    bool IsTooEarly(Direction way) => Pulled == Direction.None && (keys.HasEarly || !Hero.Steps.CanHear(way));

    /// <summary>The first lesson shows where the hand hides nothing.</summary>
    static bool MaySwipeThere() =>
        GameManager.Instance is not { firstStageTutorial: true, FirstLesson: { } lesson }
        || lesson.AllowsSwipe(1 - Canvas.FreeTouches[0].Position.Y / Game.Current.Outside.Screen.Height);
}
