using Velmora.Play;

namespace Velmora.Hero;

/// <summary>
/// Steers the hero with a finger: by one of the drawn controls, or by a stick that appears where the finger comes down.
/// The mouse can only hold a drawn control; elsewhere the hero follows the pointer. With the stick, each flick is one
/// cell, however slow the hand is; a finger that rests makes the hero walk on.
/// </summary>
sealed class FingerSteering(InputManager input, KeySteering keys)
{
    /// <summary>
    /// A standing hero takes the nearer of two directions when a finger has pulled between them for this long.
    /// </summary>
    const float SlantSeconds = 0.12f;

    /// <summary>A finger that lies still for longer won't tap any more.</summary>
    const float TapSeconds = 0.3f;

    /// <summary>The longest time for which a moving finger makes a flick.</summary>
    const float LongestFlickSeconds = 0.5f;

    /// <summary>A finger that hasn't moved for so long is resting.</summary>
    const float RestSeconds = 0.05f;

    /// <summary>A finger that moves less than this is resting, in units of the canvas.</summary>
    const float RestReach = 3;

    /// <summary>The control that the finger holds.</summary>
    Joystick? heldControl;

    /// <summary>The moment when the finger came down.</summary>
    double touchedAt;

    /// <summary>The moment when the finger last moved, and where to.</summary>
    double travelledAt;

    /// <inheritdoc cref="travelledAt"/>
    Vector2 travelledTo;

    /// <summary>The moment since which the finger has pulled between two directions; null if it doesn't.</summary>
    double? slantSince;

    /// <summary>
    /// Whether the finger was still moving in the last step, so that its pull is one cell and no walk.
    /// </summary>
    bool isFlicking;

    /// <summary>
    /// The direction in which the finger has pulled since the hero was in another place. It says nothing until the
    /// finger turns or lets go.
    /// </summary>
    Direction stalePull = Direction.None;

    static Canvas Canvas => Game.Current.Canvas;
    static double Now => Game.Current.Time.Real.Now;
    static Player Hero => GameManager.Instance.player;

    /// <summary>The direction in which the finger steers. While a tap leads the hero, there is none.</summary>
    Direction Pulled => input.IsLed ? Direction.None : input.direction;

    /// <summary>
    /// Whether the finger holds the stick that has appeared under it, which is pulled anew for each turn.
    /// </summary>
    bool HasOwnStick => heldControl == input.joystickSwipe;

    /// <summary>Whether the finger is in the middle of a flick.</summary>
    bool IsTravelling => HasOwnStick && Now < Math.Min(touchedAt + LongestFlickSeconds, travelledAt + RestSeconds);

    /// <summary>Whether a finger has only just come down, and will show a direction in a moment.</summary>
    bool HasJustTouched =>
        input.FingerHolds.AreFree
        && Now < touchedAt + TapSeconds
        && Canvas.FreeTouches is [var touch]
        && (input.IsResting(touch) || (HasOwnStick && Pulled == Direction.None));

    /// <summary>Ignores what the finger pulls now, because it was meant for the place that the hero has left.</summary>
    public void Forget() =>
        stalePull =
            heldControl is { Offset: var pull } && pull.Length() > input.joystickMoveAmount
                ? pull.ToNearestDirection()
                : Direction.None;

    /// <param name="counts">Whether the finger may steer now.</param>
    public Order Read(bool counts)
    {
        var touches = Canvas.FreeTouches;
        var phase = TouchPhase.Held;
        if (touches.Count > 0 && input.FingerHolds.AreFree)
        {
            phase = touches[0].Phase;
            Follow(touches[0]);
        }
        else
            LetGo();
        var began = phase == TouchPhase.Began;
        var ended = phase == TouchPhase.Ended;
        var isHeld = touches.Count > 0;
        // A thumb's flick may be over before it has gone far enough to be seen.
        var isFlick = ended && HasOwnStick && Pulled == Direction.None;
        var way = counts && isHeld && (isFlick || !ended) ? ReadDirection(isFlick) : null;
        if (!began && stalePull != Direction.None && way == stalePull)
            way = null;
        else if (began || !isHeld || way is not (null or Direction.None))
            stalePull = Direction.None;
        if (ended && HasOwnStick && !counts && Hero.IsUnderway)
            KeepFlick();

        var wasFlicking = isFlicking;
        isFlicking = phase == TouchPhase.Held && IsTravelling;
        if (isFlicking && Pulled != Direction.None)
            isHeld = false;
        else if (wasFlicking && phase == TouchPhase.Held && input.releasedTouch)
        {
            // The hero has stopped after the flick's cell. Now the finger rests, and he goes on as if it had come down
            // anew.
            isFlicking = !Hero.Steps.HaveRested;
            way = isFlicking ? null : Direction.None;
        }
        // A new finger ends what the last one wanted, even before it pulls. A tap that leads the hero goes on, because
        // the new finger may tap the same place.
        if (began && HasOwnStick && !input.IsLed)
            way ??= Direction.None;
        if (ended)
            LetGo();
        return new(began, ended, isHeld, way, HasJustTouched);
    }

    /// <summary>Notes where the finger goes, and moves the control that it holds.</summary>
    void Follow(Touch touch)
    {
        var place = Canvas.FromPixels(touch.Position);
        if (Vector2.Distance(place, travelledTo) > RestReach)
        {
            travelledTo = place;
            travelledAt = Now;
        }
        if (touch.Phase == TouchPhase.Began)
        {
            touchedAt = Now;
            Take(touch);
        }
        if (touch.Position != touch.Start || touch.Phase != TouchPhase.Began)
            heldControl?.OnDrag(place);
    }

    /// <summary>Takes hold of the control below the finger, even if that has only just appeared.</summary>
    public void Take(Touch touch)
    {
        var start = Canvas.FromPixels(touch.Start);
        LetGo();
        heldControl = touch.IsMouse ? input.PadAt(start) : input.JoystickAt(start);
        heldControl?.OnPress(start);
    }

    void LetGo()
    {
        heldControl?.OnRelease();
        heldControl = null;
    }

    /// <summary>Tells whether the finger has stayed where it came down for longer than a tap.</summary>
    public bool IsWaiting(Touch touch) => input.IsResting(touch) && Now > touchedAt + InputManager.LongestTap;

    /// <param name="isFlick">Whether the finger has been lifted, so that nothing clearer follows.</param>
    /// <returns>None for the middle of the drawn controls; null if there is nothing new.</returns>
    Direction? ReadDirection(bool isFlick)
    {
        var offset = heldControl?.Offset ?? Vector2.Zero;
        if (Math.Max(Math.Abs(offset.X), Math.Abs(offset.Y)) <= input.joystickMoveAmount)
            return HasOwnStick ? null : Direction.None;
        if (HasOwnStick && !MaySwipeThere())
            return null;

        var angle = offset.VectorToAngle();
        var found = InputManager.GetAnalogDirection(angle);
        if (found != Direction.None || Pulled != Direction.None)
            slantSince = null;
        else if (Now - (slantSince ??= Now) >= SlantSeconds || isFlick)
            found = offset.ToNearestDirection();
        // A flick is one step to where it points, also towards a wall.
        if (!isFlick && !IsTravelling && (found == Direction.None ? Pulled : found) is var first)
            found = first == Direction.None ? first : Hero.PassWall(first, Slant.SecondOf(offset, first));
        if (HasOwnStick)
        {
            if (found != Direction.None && IsTooEarly(found))
            {
                if (isFlick)
                    keys.Keep(found, Game.Current.Time.Game.Now);
                found = Direction.None;
            }
            // The finger hides its stick, so an arrow around the hero shows where it pulls.
            GameManager.Instance.arrowAngle.Point(angle, isClear: found != Direction.None);
        }
        return found == Direction.None ? null : found;
    }

    /// <summary>Keeps a flick that comes while the hero is taken elsewhere. It is his first step there.</summary>
    void KeepFlick()
    {
        var offset = heldControl!.Offset;
        if (offset.Length() > input.joystickMoveAmount)
            keys.Keep(offset.ToNearestDirection(), Game.Current.Time.Game.Now);
    }

    /// <summary>Tells whether the hero is still following the last flick.</summary>
    bool IsTooEarly(Direction way) => Pulled == Direction.None && (keys.HasEarly || !Hero.Steps.CanHear(way));

    /// <summary>
    /// Tells whether the finger may steer at its height. In the first lesson, it may only do so where the hand hides
    /// nothing.
    /// </summary>
    static bool MaySwipeThere() =>
        GameManager.Instance is not { firstStageTutorial: true, FirstLesson: { } lesson }
        || lesson.AllowsSwipe(1 - Canvas.FreeTouches[0].Position.Y / Game.Current.Outside.Screen.Height);
}
