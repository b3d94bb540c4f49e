using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>
/// A stage as it stands in its world's list. It answers questions without being built; each visit plays a fresh copy.
/// </summary>
public sealed class StageTemplate(string name, Lazy<MapFile> map)
{
    /// <summary>The stage's index in its world's list.</summary>
    public int id;

    public string Name => name;
    public MapFile Map => map.Value;
    public Stage.StageTransitionInfo stageTransition => Stage.Transition(Map);

    /// <summary>
    /// The side on which the door to the previous or next stage lies; None if there is no such door.
    /// </summary>
    public Direction GetDoorSide(Door.StageOrder order) =>
        DoorTo(order) is { } door ? Enum.Parse<Direction>(door.Parameters.Text("side")) : Direction.None;

    /// <summary>The door to the previous or next stage, as the map has it; null if there is none.</summary>
    internal MapThing? DoorTo(Door.StageOrder order) =>
        Map.Things.FirstOrDefault(thing =>
            thing.Code == TileCodes.DOOR && thing.Parameters.Text("order") == order.ToString()
        );

    public Direction GetStartDirection() => GetDoorSide(Door.StageOrder.Previous);

    /// <summary>Makes a copy to play, which isn't loaded yet.</summary>
    /// <param name="stage">An empty stage of the kind that the run wants.</param>
    public Stage Make(SceneObject parent, Stage stage)
    {
        stage.template = this;
        stage.map = Map;
        stage.id = id;
        return parent.AddChild(name).Add(stage);
    }
}
