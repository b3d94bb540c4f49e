using Velmora.Props;

namespace Velmora.Hero;

/// <summary>How he gets from one cell to the next: the grid changes first, the news goes out, then his picture follows.</summary>
sealed class Steps
{
    const float LongestStep = 1.5f;
    const int MagnetReach = 2;

    /// <summary>Nobody threatens him any more: he takes money as he passes, and needn't step on each coin.</summary>
    const int ArmsReach = 1;

    /// <summary>Whoever still walks on then wants to get past.</summary>
    const float InsistSeconds = 0.2f;

    /// <summary>Before a temple's portal, or a stone on its plate, a key that he still holds may not mean that.</summary>
    const float HesitateSeconds = 0.4f;
    const float CrouchDepth = 6f / Frame.ArtPixels;

    readonly Player hero;

    // Kept, so that walking makes no garbage.
    readonly Action endMove;
    readonly Action moveAgain;
    readonly Action endCarry;
    readonly Action updateDepth;
    readonly Action goRound;
    Tween slide;

    /// <summary>When the running step ends, or the last one has: between two steps of the game.</summary>
    double arrival;
    bool goesOnAtOnce;
    bool isLeaning;
    bool isCarried;
    bool hasHesitated;

    public Steps(Player hero)
    {
        this.hero = hero;
        (endMove, moveAgain, endCarry) = (EndMove, MoveAgain, EndCarry);
        (updateDepth, goRound) = (hero.UpdatePlayerDepth, GoRound);
    }

    /// <summary>Pressed anew during a step: he takes it at once when that step ends, however soon the key goes up.</summary>
    public Direction Wish { private get; set; } = Direction.None;

    public bool HasWish => Wish != Direction.None;

    /// <summary>Whether a press takes no other one back that he is still following.</summary>
    public bool CanHear(Direction press)
    {
        if (hero.dead || hero.sleeping || !InputManager.Instance.detectionEnabled)
            return true;
        if (hero.Fight.Owed.ComesBefore(press))
            return false;
        // Before a stone that somebody else moves he may change his mind.
        var isBusy = hero.isMoving || hero.attacking || Wish.ToVector2() == hero.lastMoveDirection;
        if (hero.Harm.IsDizzy || (HasWish && isBusy))
            return false;
        // Whoever walks on by a held key may turn a little late.
        return !hero.isMoving
            || hero.qtyMovesInSequence > 0
            || Math.Abs(Vector2.Dot(press.ToVector2(), hero.lastMoveDirection)) > 0.5f
            || !hero.IsNearLastCell;
    }

    /// <summary>He has stood for as long as between two steps.</summary>
    public bool HaveRested =>
        hero is { isMoving: false, attacking: false, canMove: true }
        && hero.Game.Time.Game.Now >= arrival + hero.currentDelayNextMove;

    /// <summary>Something else moves him, or is about to.</summary>
    public bool AreBusy => isLeaning || isCarried || hero.willStepFloorTrigger;

    static LocationManager Places => LocationManager.Instance;

    // ---- A step

    /// <summary>Slides to the next cell, whoever wants it.</summary>
    public void Go(Vector2Int target, Vector2 way)
    {
        hero.Ride.End();
        if (!Take(target, way))
            return;
        var distance = Vector2.Distance(hero.PositionTransform, hero.nextMoveTarget);
        hero.recalculatedMoveTime = Math.Clamp(hero.currentMoveTime * distance, 0, LongestStep);
        // What is left of a step of the game goes into the next cell, or animals would lose speed.
        var start = goesOnAtOnce ? arrival : hero.Game.Time.Game.Now;
        arrival = start + hero.recalculatedMoveTime;
        slide = hero.Object.MoveLocalTo(hero.nextMoveTarget, hero.recalculatedMoveTime);
        slide = hero.mountEnabled ? slide.Ease(Ease.Linear) : slide.Ease(hero.curveMove);
        // Behind a stone he walks slower, but may push again at the usual pace.
        if (isLeaning)
            hero.Call(endMove, hero.moveTime);
        else
            slide.OnDone(endMove);
        slide.Since(start);
        UpdateDepth(way, hero.recalculatedMoveTime);
    }

    /// <summary>Going up he stays before what he leaves until he is half-way.</summary>
    void UpdateDepth(Vector2 way, float seconds)
    {
        if (way.Y > 0)
            hero.Call(updateDepth, seconds / 2);
        else
            hero.UpdatePlayerDepth();
    }

    /// <summary>On rails, evenly: he has left the last cell at that moment.</summary>
    public void Roll(Vector2Int target, Direction towards, float seconds, double moment)
    {
        slide.Kill();
        hero.CancelCall(updateDepth);
        hero.Object.LocalPosition = hero.nextMoveTarget;
        hero.lastDirection = towards;
        StandOn(target);
        slide = hero.Object.MoveLocalTo(hero.nextMoveTarget, seconds).Ease(Ease.Linear).Since(moment);
        UpdateDepth(towards.ToVector2(), seconds);
        Announce(target);
    }

    /// <summary>A floor carries him to the next cell. What lies there acts; else he walks on, if that is his wish.</summary>
    public void Carry(Vector2Int target, Vector2 way, float seconds)
    {
        if (!Take(target, way))
            return;
        isCarried = true;
        // From floor to floor he glides evenly.
        var ease = hero.willStepFloorTrigger ? Ease.Linear : Ease.OutQuad;
        slide = hero.Object.MoveLocalTo(hero.nextMoveTarget, seconds).Ease(ease).OnDone(endCarry);
        hero.UpdatePlayerDepth();
    }

    /// <returns>False when somebody who heard the news has pushed him elsewhere.</returns>
    bool Take(Vector2Int target, Vector2 way)
    {
        if (Places.Grid.AboveFloorIsEmpty(target))
            hero.Gestures.ComeBack();
        Cancel();
        StandOn(target);
        Settle();
        (hero.isMoving, hero.lastMoveDirection) = (true, way);
        hero.AnimatePlayerTarget();

        var floor = Places.Grid.FloorAt<GridThing>(target);
        hero.willStepFloorTrigger = floor is FloorTrigger;
        floor?.StepOn(hero, way);
        Announce(target);
        return hero.currentPosIndex == target;
    }

    /// <summary>What lies there is his, and everybody hears where he is.</summary>
    void Announce(Vector2Int cell)
    {
        Places.Grid.ItemAt<ItemDrop>(cell)?.Collect();
        if (hero.magnetEnabled)
            Places.Grid.TryGetCollectiblesNearby(cell, MagnetReach);
        else
            TakeMoneyAround(cell);
        EventManager.TriggerEvent(EventManager.PlayerChangePosition);
    }

    /// <summary>He has just won, or something has landed beside him: he needn't go for it.</summary>
    public void TakeMoneyAround()
    {
        if (!hero.dead)
            TakeMoneyAround(hero.currentPosIndex);
    }

    static void TakeMoneyAround(Vector2Int cell)
    {
        if (Places.currentStage is { completed: true })
            Places.Grid.TryGetCollectiblesNearby(cell, ArmsReach, static item => item is ItemDropCoin or ItemDropGem);
    }

    /// <summary>His cell changes; where he is seen is another matter. Water stays water when rails carry him over it.</summary>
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

    /// <summary>Where he stands may be a seat, or no longer.</summary>
    /// <param name="isLow">He crouches there.</param>
    public void Settle(bool isLow = false)
    {
        var seat = Places.Grid.FloorAt<GridThing>(hero.currentPosIndex)?.Seat ?? Vector2.Zero;
        hero.Gestures.Settle(isLow ? seat - new Vector2(0, CrouchDepth) : seat, isLow);
    }

    /// <summary>He has struck from there, wherever he was on his way.</summary>
    public void Return(float seconds)
    {
        slide = hero.Object.MoveLocalTo(hero.nextMoveTarget, seconds).OnDone(endMove);
        hero.AnimatePlayerTarget();
    }

    // ---- Its end, and the next one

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
            Wish = hero.Fight.Riposte;
        if (HasLetGo || Wish != Direction.None)
            FollowWish();
        else if (hero.currentDelayNextMove > 0)
            hero.Call(moveAgain, hero.currentDelayNextMove);
        else
            GoOnAtOnce();
    }

    /// <summary>One more step or blow, then he stands.</summary>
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
        hero.isMoving = isCarried = false;
        if (StartsFloor())
            return;
        InputManager.Instance.releasedTouch = false;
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

    /// <summary>The next step of a held walk.</summary>
    public void MoveAgain()
    {
        if (HasLetGo)
        {
            FollowWish();
            return;
        }
        // Behind a stone that has only just come to rest he follows a press of its own.
        var isAsked = HasWish;
        if (!isAsked && !hasHesitated && (IsBeforePortal || IsBeforePlate))
        {
            hasHesitated = true;
            MoveAgain(HesitateSeconds);
            return;
        }
        // Walls have no answer that he would miss.
        if (Places.Grid.GetAboveFloorId(hero.currentPosIndex + hero.direction) != TileCodes.WALL || !GoesRound())
            hero.TryMove(hero.direction);
        if (!isAsked)
            hero.qtyMovesInSequence++;
    }

    bool IsBeforePortal =>
        Places.isOnCheckpoint
        && !InputManager.Instance.IsLed
        && Places.Grid.FloorAt<TownPortal>(hero.currentPosIndex + hero.direction) is { Invites: false };

    /// <summary>A stone lies where it should, and the key that has pushed it there is still down.</summary>
    bool IsBeforePlate =>
        Caution.IsUnhurried
        && Places.Grid.ThingAt<PuzzleStone>(hero.currentPosIndex + hero.direction) is { IsOnPlate: true };

    /// <summary>He has run into something, and hears its answer. Then he goes round it, unless he lets go.</summary>
    public void Insist() => hero.Call(goRound, InsistSeconds);

    void GoRound()
    {
        if (!HasLetGo && !hero.isMoving)
            GoesRound();
    }

    bool GoesRound()
    {
        var towards = hero.direction;
        if (Detour.Find(hero.currentPosIndex, towards) is not { } side)
            return false;
        hero.TryMove(side);
        hero.direction = towards;
        return true;
    }

    /// <summary>In a while he tries again, unless something else comes first.</summary>
    public void MoveAgain(float afterSeconds) => hero.Call(moveAgain, afterSeconds);

    public void CancelNext() => hero.CancelCall(moveAgain);

    /// <summary>Whatever moves him ends where he is.</summary>
    public void Cancel()
    {
        slide.Kill();
        hero.CancelCall(endMove);
        hero.CancelCall(updateDepth);
        CancelNext();
        hero.isMoving = hero.willStepFloorTrigger = isCarried = hasHesitated = false;
        Wish = Direction.None;
    }

    bool HasLetGo => InputManager.Instance is { releasedTouch: true } or { IsTouching: false } || hero.dead;

    void StopWalking()
    {
        InputManager.Instance.releasedTouch = true;
        hero.Fight.LetGo();
        hero.qtyMovesInSequence = 0;
        hasHesitated = false;
        hero.direction = Wish = Direction.None;
    }

    // ---- Behind a stone

    /// <summary>It gives way: he leans on it for a moment, then walks slowly behind it.</summary>
    public void FollowStone()
    {
        isLeaning = true;
        hero.currentMoveTime = hero.moveTimePushingStone;
        hero.Call(EnableMoveAgain, hero.moveTime * 0.4f);
    }

    public void EnableMoveAgain()
    {
        hero.CancelCall(EnableMoveAgain);
        isLeaning = false;
        hero.ResetMoveTime();
    }
}
