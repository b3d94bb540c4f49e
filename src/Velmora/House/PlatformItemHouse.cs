using Velmora.Props;

namespace Velmora.House;

/// <summary>He sits down on it, from the front and from both sides; riders stay in the saddle.</summary>
[OnGrid(TileCodes.PLATFORM_ITEM_HOUSE, Layer.Floor)]
public sealed class PlatformItemHouse(DecorationItemPrefab itemPrefab) : GridThing
{
    bool haveBack => itemPrefab.decorationItem.haveBack;

    internal override Vector2 Seat => itemPrefab.GetPositionBasedOnRotation();

    public override void UpdateDepth(int row, int extra = 0) => itemPrefab.SetDepth(row);

    /// <summary>From behind he would run into its back, and so he would from the cushion.</summary>
    protected internal override bool Refuses(Direction towards, bool leaves)
    {
        var facing = itemPrefab.FacingDirection();
        return haveBack && towards == (leaves ? facing.OpositeDirection() : facing)
            || !leaves && GameManager.Instance.player.mountEnabled;
    }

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
