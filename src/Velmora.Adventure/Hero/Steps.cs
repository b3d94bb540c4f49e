using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Moves the hero from cell to cell: the grid changes first, then everybody is told, then his picture follows.
/// </summary>
sealed class Steps
{
    /// <summary>The longest time of a step in seconds, however far the hero was thrown before.</summary>
    const float LongestStepSeconds = 1.5f;

    /// <summary>The share of a usual step for which the hero leans on a stone before it gives way.</summary>
    const float LeaningShare = 0.4f;

    /// <summary>How much lower the hero's body is when he crouches, in cells.</summary>
    const float CrouchDepth = 6f / Frame.ArtPixels;

    readonly Player hero;

    // The delegates are kept, so that walking creates no garbage.
    readonly Action endMove;
    readonly Action moveAgain;
    readonly Action endCarry;
    readonly Action updateDepth;
    readonly Hesitation hesitation;
    Tween slide;

    /// <summary>
    /// The exact time at which the running step ends, or the last one has ended. It may lie between two steps of the
    /// game.
    /// </summary>
    double arrivesAt;

    /// <summary>Whether the next step begins without a pause, as on an animal.</summary>
    bool goesOnAtOnce;

    /// <summary>Whether the hero leans on a stone, or walks behind it.</summary>
    bool isLeaning;

    /// <summary>Whether a moving floor carries the hero.</summary>
    bool isCarried;

    public Steps(Player hero)
    {
        this.hero = hero;
        Walk = new HeldWalk(hero);
        Detour = new Detour(hero);
        hesitation = new Hesitation(hero);
        endMove = EndMove;
        moveAgain = MoveAgain;
        endCarry = EndCarry;
        updateDepth = hero.UpdatePlayerDepth;
    }

    /// <summary>
    /// A direction that was pressed during a step. The hero takes it at once when that step ends, however soon the key
    /// goes up.
    /// </summary>
    public Direction Wish { private get; set; } = Direction.None;

    public bool HasWish => Wish != Direction.None;

    public HeldWalk Walk { get; }
    public Detour Detour { get; }

    /// <summary>Tells whether a new press can be followed without losing an earlier one.</summary>
    public bool CanHear(Direction press)
    {
        if (hero.dead || hero.sleeping || !InputManager.Instance.detectionEnabled)
            return true;
        if (hero.Fight.Owed.ComesBefore(press))
            return false;
        // If the hero only waits, such as before a stone that somebody else moves, the player may change his mind.
        var isBusy = hero.isMoving || hero.attacking || Wish.ToVector2() == hero.lastMoveDirection;
        if (hero.Harm.IsDizzy || (HasWish && isBusy))
            return false;
        // A hero who walks on by a held key may turn a little late, but a step that was asked for is made.
        return !hero.isMoving
            || Walk.IsStepping
            || Math.Abs(Vector2.Dot(press.ToVector2(), hero.lastMoveDirection)) > 0.5f
            || !hero.IsNearLastCell;
    }

    /// <summary>Whether the hero has stood still for as long as between two steps.</summary>
    public bool HaveRested =>
        hero is { isMoving: false, attacking: false, canMove: true }
        && hero.Game.Time.Game.Now >= arrivesAt + hero.currentDelayNextMove;

    /// <summary>Whether something else moves the hero, or is about to.</summary>
    public bool AreBusy => isLeaning || isCarried || hero.willStepFloorTrigger;

    static LocationManager Places => LocationManager.Instance;

    // ---- A step

    /// <summary>Moves the hero to the next cell, whether he walks or is pushed.</summary>
    public void Go(Vector2Int target, Vector2 way)
    {
        hero.Ride.End();
        Walk.End();
        if (!Take(target, way))
            return;
        var distance = Vector2.Distance(hero.PositionTransform, hero.nextMoveTarget);
        hero.recalculatedMoveTime = Math.Clamp(hero.currentMoveTime * distance, 0, LongestStepSeconds);
        // The rest of a game's step counts for the next cell, or animals would lose speed.
        var start = goesOnAtOnce ? arrivesAt : hero.Game.Time.Game.Now;
        arrivesAt = start + hero.recalculatedMoveTime;
        slide = hero.Object.MoveLocalTo(hero.nextMoveTarget, hero.recalculatedMoveTime);
        slide = hero.mountEnabled ? slide.Ease(Ease.Linear) : slide.Ease(hero.curveMove);
        // Behind a stone the hero walks more slowly, but can push again at the usual pace.
        if (isLeaning)
            hero.Call(endMove, hero.moveTime);
        else
            slide.OnDone(endMove);
        slide.Since(start);
        UpdateDepth(way, hero.recalculatedMoveTime);
    }

    /// <summary>
    /// Updates the drawing order. On his way up, the hero stays in front of what he leaves until he is half-way.
    /// </summary>
    void UpdateDepth(Vector2 way, float seconds)
    {
        if (way.Y > 0)
            hero.Call(updateDepth, seconds / 2);
        else
            hero.UpdatePlayerDepth();
    }

    /// <summary>
    /// Moves the hero along rails at an even speed, from the moment at which he has left the last cell.
    /// </summary>
    public void Roll(Vector2Int target, Direction towards, float seconds, double moment)
    {
        slide.Kill();
        hero.CancelCall(updateDepth);
        hero.Object.LocalPosition = hero.nextMoveTarget;
        hero.lastDirection = towards;
        StandOn(target);
        slide = hero.Object.MoveLocalTo(hero.nextMoveTarget, seconds).Ease(Ease.Linear).Since(moment);
        UpdateDepth(towards.ToVector2(), seconds);
        EnterCell(target);
    }

    /// <summary>
    /// Lets a moving floor carry the hero to the next cell. The floor there may act in turn; otherwise he walks on, if
    /// a key is held.
    /// </summary>
    public void Carry(Vector2Int target, Vector2 way, float seconds)
    {
        if (!Take(target, way))
            return;
        isCarried = true;
        // From one moving floor to the next, the hero glides evenly.
        var ease = hero.willStepFloorTrigger ? Ease.Linear : Ease.OutQuad;
        slide = hero.Object.MoveLocalTo(hero.nextMoveTarget, seconds).Ease(ease).OnDone(endCarry);
        hero.UpdatePlayerDepth();
    }

    /// <returns>False if somebody who was told of the step has pushed the hero elsewhere.</returns>
    bool Take(Vector2Int target, Vector2 way)
    {
        if (Places.Grid.AboveFloorIsEmpty(target))
            hero.Gestures.ComeBack();
        Cancel();
        StandOn(target);
        Settle();
        hero.isMoving = true;
        hero.lastMoveDirection = way;
        hero.AnimatePlayerTarget();

        var floor = Places.Grid.FloorAt<GridThing>(target);
        hero.willStepFloorTrigger = floor is FloorTrigger;
        floor?.StepOn(hero, way);
        EnterCell(target);
        return hero.currentPosIndex == target;
    }

    /// <summary>Takes what lies there, and tells everybody where the hero is.</summary>
    void EnterCell(Vector2Int cell)
    {
        hero.Gathering.TakeFrom(cell);
        EventManager.TriggerEvent(EventManager.PlayerChangePosition);
    }

    /// <summary>
    /// Changes the hero's cell, but not the place where he is seen. Water stays in the grid when rails carry him over
    /// it.
    /// </summary>
    public void StandOn(Vector2Int cell)
    {
        Places.Grid.ChangeObjectPosition(
            hero.currentPosIndex,
            cell,
            TileCodes.PLAYER,
            hero.Object,
            dontOverridePosition: Places.Grid.GetAboveFloorId(cell) == TileCodes.INVISIBLE_WALL
        );
        hero.currentPosIndex = cell;
        hero.nextMoveTarget = cell.Centre;
    }

    /// <summary>Adapts the hero's height to a seat on his cell, or to the ground.</summary>
    /// <param name="isLow">Whether the hero crouches there.</param>
    public void Settle(bool isLow = false)
    {
        var seat = Places.Grid.FloorAt<GridThing>(hero.currentPosIndex)?.Seat ?? Vector2.Zero;
        hero.Gestures.Settle(isLow ? seat - new Vector2(0, CrouchDepth) : seat, isLow);
    }

    /// <summary>Returns the hero to his cell after a blow, wherever he was on his way.</summary>
    public void Return(float seconds)
    {
        slide = hero.Object.MoveLocalTo(hero.nextMoveTarget, seconds).OnDone(endMove);
        hero.AnimatePlayerTarget();
    }

    // ---- The end of a step, and the next one

    void EndMove()
    {
        hero.isMoving = false;
        hero.hasMovedSinceStart = true;
        if (!hero.sleeping)
            hero.Looks.EndHurry();
        CancelNext();
        if (StartsFloor())
            return;
        if (HasLetGo && Wish == Direction.None)
            Wish = hero.Fight.Foes.Riposte;
        if (HasLetGo || Wish != Direction.None)
            FollowWish();
        else if (hero.currentDelayNextMove > 0)
            hero.Call(moveAgain, hero.currentDelayNextMove);
        else
            GoOnAtOnce();
    }

    /// <summary>Follows the last press with one more step or blow. Then the hero stands still.</summary>
    public void FollowWish()
    {
        var wish = Wish;
        StopWalking();
        if (wish != Direction.None && !hero.dead && InputManager.Instance.detectionEnabled)
            hero.TryMove(wish);
    }

    void GoOnAtOnce()
    {
        goesOnAtOnce = true;
        MoveAgain();
        goesOnAtOnce = false;
    }

    void EndCarry()
    {
        isCarried = false;
        hero.isMoving = false;
        // A key that was pressed on the way counts wherever the ride ends, also on a floor that carries him no further.
        InputManager.Instance.releasedTouch = false;
        if (!StartsFloor())
            MoveAgain();
    }

    bool StartsFloor()
    {
        if (!hero.willStepFloorTrigger)
            return false;
        hero.willStepFloorTrigger = false;
        Places.Grid.FloorAt<FloorTrigger>(hero.currentPosIndex)?.OnTrigger();
        return true;
    }

    /// <summary>Makes the next step of a walk, while a key is held.</summary>
    public void MoveAgain()
    {
        if (HasLetGo)
        {
            FollowWish();
            return;
        }
        // A new press is followed at once, even towards a stone that has only just come to rest.
        var isAsked = HasWish;
        if (!isAsked && hesitation.IsDue)
        {
            hesitation.Begin();
            MoveAgain(Hesitation.Seconds);
            return;
        }
        var isPlain = Places.Grid.ThingAt<GridThing>(hero.currentPosIndex + hero.direction) is null;
        // A wall has no answer that the hero would miss, so he goes around it at once.
        if (Places.Grid.GetAboveFloorId(hero.currentPosIndex + hero.direction) != TileCodes.WALL || !Detour.TryTake())
            hero.TryMove(hero.direction);
        if (isAsked)
            return;
        // A key that is only held leaves no wish behind: the next push would come after it has gone up.
        Wish = Direction.None;
        hero.qtyMovesInSequence++;
        if (isPlain && hero.isMoving)
            Walk.GoOn(arrivesAt);
    }

    /// <summary>Tries the next step after this time, unless something else comes first.</summary>
    public void MoveAgain(float afterSeconds) => hero.Call(moveAgain, afterSeconds);

    public void CancelNext() => hero.CancelCall(moveAgain);

    /// <summary>Stops the hero where he is, whatever moves him.</summary>
    public void Cancel()
    {
        slide.Kill();
        hero.CancelCall(endMove);
        hero.CancelCall(updateDepth);
        CancelNext();
        isCarried = false;
        hero.willStepFloorTrigger = false;
        hero.isMoving = false;
        hesitation.EndStep();
        Wish = Direction.None;
    }

    /// <summary>Whether the player holds no key any more, so that the hero stops.</summary>
    public bool HasLetGo => InputManager.Instance is { releasedTouch: true } or { IsTouching: false } || hero.dead;

    void StopWalking()
    {
        InputManager.Instance.releasedTouch = true;
        hero.Fight.LetGo();
        hero.qtyMovesInSequence = 0;
        hesitation.LetGo();
        Wish = Direction.None;
        hero.direction = Direction.None;
    }

    // ---- Behind a stone

    /// <summary>
    /// Makes the hero follow a stone that gives way: he leans on it for a moment, then walks slowly behind it.
    /// </summary>
    public void FollowStone()
    {
        isLeaning = true;
        RememberPush();
        hero.currentMoveTime = hero.moveTimePushingStone;
        hero.Call(EnableMoveAgain, hero.moveTime * LeaningShare);
    }

    /// <summary>Notes that the held key has pushed a stone.</summary>
    public void RememberPush() => hesitation.RememberPush();

    /// <summary>Ends the hero's leaning on a stone, so that he can take the next step.</summary>
    public void EnableMoveAgain()
    {
        hero.CancelCall(EnableMoveAgain);
        isLeaning = false;
        hero.ResetMoveTime();
    }
}
