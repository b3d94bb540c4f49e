using Velmora.Props;

namespace Velmora.House;

/// <summary>
/// A seat in a house. The hero sits down on it from the front and from both sides; on a mount he can't.
/// </summary>
[OnGrid(TileCodes.PLATFORM_ITEM_HOUSE, Layer.Floor)]
public sealed class PlatformItemHouse(DecorationItemPrefab itemPrefab) : Seating
{
    /// <summary>Whether the hero sits here. He still does after a visit to another house.</summary>
    bool isTaken;

    internal override Direction Back =>
        itemPrefab.decorationItem.haveBack ? itemPrefab.FacingDirection().OpositeDirection() : Direction.None;

    internal override Vector2 Seat => itemPrefab.GetPositionBasedOnRotation();

    public override void UpdateDepth(int row, int extra = 0) => itemPrefab.SetDepth(row);

    protected internal override bool Refuses(Direction towards, bool leaves) =>
        base.Refuses(towards, leaves) || !leaves && GameManager.Instance.player.mountEnabled;

    protected internal override void StepOn(Player hero, Vector2 way)
    {
        if (itemPrefab.decorationItem.canRotate)
            Call(FaceLikeFurniture, hero.moveTime);
        isTaken = true;
        itemPrefab.SetTaken(true);
    }

    void FaceLikeFurniture()
    {
        var looks = GameManager.Instance.player.Looks;
        looks.Face(itemPrefab.FacingDirection());
        looks.StandStill();
    }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    /// <summary>Frees the seat when the hero has got up, but not when he moves along on it.</summary>
    void OnPlayerMove()
    {
        if (!isTaken)
            return;
        if (HeroHere is not { } hero || !itemPrefab.Footprint.Covers(hero.currentPosIndex))
            FreeSeat();
    }

    /// <summary>Frees the seat when it is taken away from under the hero.</summary>
    protected internal override void Quit(Location place) => FreeSeat();

    void FreeSeat()
    {
        isTaken = false;
        CancelCall(FaceLikeFurniture);
        itemPrefab.SetTaken(false);
    }
}
