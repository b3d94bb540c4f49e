using Velmora.Props;

namespace Velmora.House;

/// <summary>He sits down on it, from the front and from both sides; riders stay in the saddle.</summary>
[OnGrid(TileCodes.PLATFORM_ITEM_HOUSE, Layer.Floor)]
public sealed class PlatformItemHouse(DecorationItemPrefab itemPrefab) : Seating
{
    internal override Direction Back =>
        itemPrefab.decorationItem.haveBack ? itemPrefab.FacingDirection().OpositeDirection() : Direction.None;

    internal override Vector2 Seat => itemPrefab.GetPositionBasedOnRotation();

    public override void UpdateDepth(int row, int extra = 0) => itemPrefab.SetDepth(row);

    protected internal override bool Refuses(Direction towards, bool leaves) =>
        base.Refuses(towards, leaves) || !leaves && GameManager.Instance.player.mountEnabled;

    protected internal override void StepOn(Player hero, Vector2 way)
    {
        if (itemPrefab.decorationItem.canRotate)
            Call(FaceAsItDoes, hero.moveTime);
        itemPrefab.SetTaken(true);
        EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);
    }

    void FaceAsItDoes()
    {
        var looks = GameManager.Instance.player.Looks;
        looks.Face(itemPrefab.FacingDirection());
        looks.StandStill();
    }

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    /// <summary>He has got up, or moved along on it.</summary>
    void OnPlayerMove()
    {
        if (HeroHere is not { } hero || !itemPrefab.Footprint.Covers(hero.currentPosIndex))
            BeLeft();
    }

    /// <summary>Taken away from under him, too.</summary>
    protected internal override void Quit(Location place) => BeLeft();

    void BeLeft()
    {
        CancelCall(FaceAsItDoes);
        itemPrefab.SetTaken(false);
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
    }
}
