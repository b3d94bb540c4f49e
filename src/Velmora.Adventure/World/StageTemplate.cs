using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>
/// A stage as it waits in its world's list. It answers questions without being built; each visit plays a fresh copy.
/// </summary>
public sealed class StageTemplate(string name, Lazy<MapFile> map)
{
    /// <summary>Its place in its world's list.</summary>
    public int id;

    public string Name => name;
    public MapFile Map => map.Value;
    public Stage.StageTransitionInfo stageTransition => Stage.Transition(Map);

    /// <summary>The side of the stage on which that door lies; None when there is no such door.</summary>
    public Direction GetDoorSide(Door.StageOrder order)
    {
        foreach (var thing in Map.Things)
            if (thing.Code == TileCodes.DOOR && thing.Parameters.Text("order") == order.ToString())
                return Enum.Parse<Direction>(thing.Parameters.Text("side"));
        return Direction.None;
    }

    public Direction GetStartDirection() => GetDoorSide(Door.StageOrder.Previous);

    /// <summary>A copy to play, not loaded yet.</summary>
    /// <param name="stage">Of the kind that the run wants.</param>
    public Stage Make(SceneObject parent, Stage stage)
    {
        (stage.template, stage.map, stage.id) = (this, Map, id);
        return parent.AddChild(name).Add(stage);
    }
}
