using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>A fence whose rails are joined to its neighbours.</summary>
[Template("B-PicketFence")]
public sealed class PicketFence : Block
{
    Sprite sprite = null!;

    protected override void Build(Parameters parameters) => sprite = Object.Add(new Sprite());

    /// <summary>The picture is chosen when all neighbours have been placed.</summary>
    protected override void Start() =>
        sprite.Picture = Game.Pictures[
            (GoesOn(Direction.Left), GoesOn(Direction.Right)) switch
            {
                (true, true) => "picket_fence/middle",
                (true, false) => "picket_fence/right",
                (false, true) => "picket_fence/left",
                _ => "picket_fence/alone",
            }
        ];

    bool GoesOn(Direction side) =>
        LocationManager.Instance.Grid.ThingAt<PicketFence>(currentPosIndex + side) is not null;
}
