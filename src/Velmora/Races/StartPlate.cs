using Velmora.Props;

namespace Velmora.Races;

/// <summary>The cell on which the hero begins a race.</summary>
[Template("TAS-Start")]
[OnGrid(TileCodes.TIME_ATTACK_SPAWN, Layer.Floor)]
public sealed class StartPlate : GridThing
{
    protected override void Build(Parameters parameters) => Object.Add(new Sprite("start_plate/plate"));

    protected internal override void Join(Location place) =>
        GameManager.Instance.MovePlayerTo(currentPosIndex, Direction.Right);
}
