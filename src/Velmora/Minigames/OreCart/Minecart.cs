using Velmora.Props;
using Velmora.Rides;

namespace Velmora.Minigames;

/// <summary>
/// The ore cart. It never stops; the player only chooses the way. Where the rails end, he has a moment to turn
/// it; otherwise it leaves the rails and loses its load.
/// </summary>
public sealed class Minecart : Component
{
    /// <summary>The cart rolls from one cell to the next in so many seconds.</summary>
    const float moveTime = 0.2f;
    const float StartSeconds = 1;

    /// <summary>The player can still turn the cart for so long after the rails have ended.</summary>
    const float DerailSeconds = 0.1f;
    const float RestSeconds = 1;
    const float RescueSeconds = 0.08f;
    const float LiftBackSeconds = 0.25f;

    /// <summary>Seconds in which the cart tips over, and an ore flies into it.</summary>
    const float TipSeconds = 0.2f;

    /// <summary>How far from the last rail the cart comes to lie, in cells.</summary>
    const float DerailedCells = 0.3f;

    /// <summary>The height of an ore in the load.</summary>
    const float OreHeight = 0.2f;

    /// <summary>How far each ore lies left or right of the middle.</summary>
    const float OreShift = 0.06f;

    /// <summary>Drawing order, within the cart's row, of the first ore in the load.</summary>
    const int OrderOfLoad = 5;

    /// <summary>
    /// The number of ores that are drawn each in front of the last. With more, the load would cover what stands in the
    /// row before it.
    /// </summary>
    const int MostOrdered = 9;

    /// <summary>The cell in front of the heap, where the cart unloads.</summary>
    static readonly Vector2Int deliveryCell = MinigameMinecart.Heap + Direction.Down;

    readonly List<ItemDropOre> load = [];
    readonly MinigameMinecart place;
    SceneObject body = null!;
    MinecartObject cart = null!;
    Direction direction;
    Direction lastDirection = Direction.Left;
    Vector2Int cell;
    int qtyDelivered;

    /// <summary>Whether the player has turned the cart since this was last reset.</summary>
    bool hasTurned;

    /// <summary>Whether the cart lies beside the rails. Then it can go back in any direction.</summary>
    bool derailed;

    public Minecart(MinigameMinecart place, Vector2Int cell)
    {
        this.place = place;
        this.cell = cell;
    }

    protected override void OnCreated()
    {
        Object.LocalPosition = cell.Centre;
        body = Object.AddChild("Body");
        cart = Game.Templates.Make("MI-Minecart", body).Get<MinecartObject>()!;
        place.Follow(cell);
        cart.UpdateDepth(cell.y);
        StartRoutine(Run());
    }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.Swipe, OnSwipe);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.Swipe, OnSwipe);

    /// <summary>Turns the cart. It can't go back the way it came, except from beside the rails.</summary>
    void OnSwipe()
    {
        var towards = InputManager.Instance.direction;
        if (towards == lastDirection.OpositeDirection() && !derailed)
            return;
        direction = towards;
        hasTurned = true;
        cart.ChangeDirection(towards);
    }

    IEnumerator<Wait> Run()
    {
        yield return Wait.Seconds(StartSeconds);
        direction = Direction.Right;
        cart.SetOff();
        while (true)
            if (place.Grid.GetFloorId(cell + direction) == TileCodes.RAIL)
            {
                Move();
                yield return Wait.Seconds(moveTime);
            }
            else
                yield return Wait.Until(LeaveRails());
    }

    void Move()
    {
        if (cell == deliveryCell)
            DeliverOres();
        lastDirection = direction;
        cell += direction;
        place.Follow(cell);
        cart.ChangeDirection(direction);
        cart.UpdateDepth(cell.y);
        Object.MoveLocalTo(cell.Centre, moveTime).Ease(Ease.Linear);
        place.Grid.ItemAt<ItemDrop>(cell)?.Collect();
    }

    /// <summary>Tips the cart over the end of the rails. A player who turns at once saves it.</summary>
    IEnumerator<Wait> LeaveRails()
    {
        var way = direction.ToVector2();
        hasTurned = false;
        body.MoveLocalTo(way, TipSeconds);
        for (var end = Game.Time.Game.Now + DerailSeconds; !Game.Time.Game.HasReached(end); )
        {
            if (hasTurned)
            {
                BackOntoRails(RescueSeconds);
                yield return Wait.Seconds(RescueSeconds);
                yield break;
            }
            yield return Wait.NextStep;
        }

        Derail(way);
        yield return Wait.Seconds(RestSeconds);

        BackOntoRails(LiftBackSeconds);
        hasTurned = false;
        yield return Wait.Until(() => hasTurned);
        derailed = false;
    }

    void BackOntoRails(float seconds)
    {
        body.KillTweens();
        body.MoveLocalTo(Vector2.Zero, seconds).Ease(Ease.OutBack);
    }

    void Derail(Vector2 way)
    {
        derailed = true;
        foreach (var ore in load)
        {
            // Beyond an upper end of the rails, the ores lie behind the cart.
            if (way.Y > 0)
                ore.Order = Extensions.GetSortingOrder(cell.y) - 1;
            ore.Spill(way);
        }
        load.Clear();
        body.KillTweens();
        body.MoveLocalTo(way * DerailedCells, TipSeconds).Ease(Ease.OutBack);
        CameraController.Shake(duration: 0.2f, amount: 3, delay: 0.1f);
        Game.Mixer.Play("player_hitWall", at: Object.Position);
    }

    // ---- The load

    /// <summary>Puts one more ore onto the cart.</summary>
    internal void Load(ItemDropOre ore)
    {
        load.Add(ore);
        ore.Object.SetParent(body);
        ore.Object.MoveLocalTo(PlaceOf(load.Count, load.Count * OreHeight + 0.1f), TipSeconds).Ease(Ease.InOutBack);
        ore.Order = Extensions.GetSortingOrder(cell.y) + OrderOfLoad + Math.Min(load.Count, MostOrdered);
    }

    void DeliverOres()
    {
        if (load.Count == 0)
            return;
        place.CollectTime();
        foreach (var ore in load)
        {
            ore.Object.SetParent(place.Collector);
            ore.Object.MoveLocalTo(PlaceOf(qtyDelivered, 0.2f + 0.1f * qtyDelivered), 0.1f);
            ore.Order = Extensions.GetSortingOrder(deliveryCell.y) + qtyDelivered;
            qtyDelivered++;
        }
        load.Clear();
    }

    /// <summary>Returns an ore's place on a heap: one on the other, in turns left and right of the middle.</summary>
    Vector2 PlaceOf(int number, float height)
    {
        var shift = OreShift + Game.Whims.Between(-0.02f, 0.02f);
        return new Vector2(number % 2 == 1 ? -shift : shift, height);
    }
}
