using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Rides;

/// <summary>
/// A ride in a minecart, from the hop into it to the hop out of it. The cart follows its rails cell by cell, runs over
/// whoever stands there, and rolls back from what it can't pass.
/// </summary>
sealed class CartRide(Player hero)
{
    /// <summary>How long the cart needs from cell to cell.</summary>
    public const float CellSeconds = 0.12f;

    /// <summary>The cart is heard and felt so long after the hero has begun to hop into it.</summary>
    const float BumpAfterSeconds = 0.1f;
    const float SettleSeconds = 0.2f;
    const float ExitSeconds = 0.2f;

    Routine? ride;

    /// <summary>The direction in which the cart leaves its present cell.</summary>
    Direction nextWay;

    /// <summary>Whether the hero rides, from his hop into the cart to the end of his hop out of it.</summary>
    public bool IsRunning => ride is { IsRunning: true };

    /// <summary>The cart in which the hero sits.</summary>
    public MinecartObject? Cart { get; private set; }

    static LocationManager Places => LocationManager.Instance;

    double Now => hero.Game.Time.Game.Now;

    public void Begin(MinecartObject cart) => ride = hero.StartRoutine(Run(cart));

    /// <summary>Ends the ride because the hero is taken elsewhere.</summary>
    public void Stop() => ride?.Stop();

    IEnumerator<Wait> Run(MinecartObject cart)
    {
        using var noSteering = InputManager.Instance.StopPlayerMovement();
        using var noSteps = hero.MoveHolds.Take();
        using var noHits = hero.InvulnerableHolds.Take();
        using var onFoot = hero.FootHolds.Take();
        try
        {
            HideMount();
            Jolt(BumpAfterSeconds);
            hero.Game.Mixer.Play("misc_minecart_enter", at: hero.Object.Position, delay: BumpAfterSeconds);
            yield return Wait.Seconds(hero.moveTime / 2);

            hero.Sit(isSeated: true, hero.moveTime / 2);
            yield return Wait.Seconds(hero.moveTime / 2);

            TakeSeat(cart);
            yield return Wait.Seconds(SettleSeconds);

            SetOff(cart);
            var moment = Now;
            while (true)
            {
                var isFree = TryMakeRoom(hero.currentPosIndex + nextWay);
                if (isFree && RailAt(hero.currentPosIndex + nextWay) is RailEnd)
                    break;
                if (isFree)
                    Roll(cart, moment);
                else
                    RollBack(cart);
                // The rest of a game step goes into the next cell, so that the cart keeps its speed.
                moment += CellSeconds;
                yield return Wait.Seconds((float)(moment - Now));
            }

            HopOut(cart);
            yield return Wait.Seconds(ExitSeconds);
        }
        finally
        {
            End();
        }
    }

    /// <summary>Shakes the picture as the cart bumps.</summary>
    static void Jolt(float delay = 0) => CameraController.Shake(duration: 0.15f, amount: 0.75f, delay);

    /// <summary>
    /// Lets the hero's mount vanish in a puff of dust as he jumps off it. It would stick out of the cart.
    /// </summary>
    void HideMount()
    {
        if (hero.currentMount is not { } mount)
            return;
        mount.SetAlpha(0);
        var place = hero.Object.LocalPosition + new Vector2(0, 0.4f);
        Particles.Burst("enemy/Puff", hero.Object.Parent!, place, hero.spriteShadow.Order);
    }

    void TakeSeat(MinecartObject cart)
    {
        Cart = cart;
        cart.Object.SetParent(hero.body, keepScenePlace: false);
        cart.Object.LocalPosition = Vector2.Zero;
        hero.FaceDirectionNow(cart.startDirection);
        hero.UpdatePlayerDepth();
    }

    void SetOff(MinecartObject cart)
    {
        nextWay = cart.startDirection;
        cart.SetOff();
        hero.Gestures.Rock(CellSeconds / 2);
        hero.Game.Mixer.Play("misc_minecart_moving_loop", owner: this);
    }

    // ---- From cell to cell

    static Rail? RailAt(Vector2Int cell) => Places.Grid.FloorAt<Rail>(cell);

    /// <summary>
    /// Clears a cell for the cart. Enemies and breakable things are run over. A stone is pushed on, which takes all the
    /// cart's speed.
    /// </summary>
    /// <returns>Whether the cart gets there.</returns>
    bool TryMakeRoom(Vector2Int cell)
    {
        if (RailAt(cell) is not { } rail)
            return false;
        switch (Places.Grid.ThingAt<GridThing>(cell))
        {
            case Enemy enemy:
                enemy.ForceKill(nextWay.ToVector2(), Slayer.Cart);
                return true;
            case DestructibleProp prop:
                prop.Hit(isPlayer: true, delay: 0);
                return true;
            case Stone stone:
                return stone.TryMove(nextWay.ToVector2(), movedByDirectionalFloor: false) && rail is RailEnd;
            case SlidingStonePuzzle stone:
                return stone.StartMoveToDirection(nextWay.ToVector2()) && rail is RailEnd;
            default:
                return IsFree(cell);
        }
    }

    /// <summary>Whether a cell is free for a cart. Rails lead over water, too.</summary>
    internal static bool IsFree(Vector2Int cell) =>
        Places.Grid.AboveFloorIsEmpty(cell) || Places.Grid.GetAboveFloorId(cell) == TileCodes.INVISIBLE_WALL;

    void Roll(MinecartObject cart, double moment)
    {
        Look(cart);
        var cell = hero.currentPosIndex + nextWay;
        hero.Steps.Roll(cell, nextWay, CellSeconds, moment);
        var next = RailAt(cell)!.TargetDirection(nextWay);
        if (next != nextWay)
            cart.LeanInto(next, CellSeconds);
        nextWay = next;
    }

    void RollBack(MinecartObject cart)
    {
        Jolt();
        nextWay = WayBack;
        Look(cart);
    }

    /// <summary>
    /// The direction in which the cart has come to its present cell, turned back. A corner turns it aside.
    /// </summary>
    Direction WayBack =>
        RailAt(hero.currentPosIndex)?.TargetDirection(nextWay.OpositeDirection()) ?? nextWay.OpositeDirection();

    /// <summary>Turns the cart and its rider to where the cart goes.</summary>
    void Look(MinecartObject cart)
    {
        if (cart.startDirection == nextWay)
            return;
        cart.ChangeDirection(nextWay);
        hero.FaceDirectionNow(nextWay);
        hero.UpdatePlayerDepth();
    }

    // ---- The end of the ride

    void HopOut(MinecartObject cart)
    {
        Look(cart);
        var cell = hero.currentPosIndex;
        var wayBack = WayBack;
        Cart = null;
        hero.Game.Mixer.StopAllOf(this);
        hero.Game.Mixer.Play("misc_minecart_end", at: hero.Object.Position);
        Jolt();
        hero.Gestures.Rest();
        hero.Sit(isSeated: false, hero.moveTime);
        hero.TurnAndHop(nextWay);
        hero.Move(cell + nextWay, nextWay);
        cart.ComeToRest(cell, wayBack);
    }

    void End()
    {
        // A hero who is taken elsewhere in the first moment still has his mount.
        hero.currentMount?.SetAlpha(1);
        if (Cart is not null)
        {
            // The cart's place is gone, and the cart with it.
            Cart.Object.Destroy();
            Cart = null;
            hero.Game.Mixer.StopAllOf(this);
            hero.Gestures.Rest();
            hero.Sit(isSeated: false, 0);
        }
        // A key that is still held is read anew, so that the hero walks on.
        InputManager.Instance.direction = Direction.None;
    }
}
