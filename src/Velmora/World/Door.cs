using Velmora.Props;

namespace Velmora.World;

/// <summary>Shows whether a way is open. It moves nobody: the hero's step reads <see cref="open"/>.</summary>
[Template("DO-Door")]
[Template("DO-DoorForest")]
[Template("DO-DoorCheckpoint")]
[Template("DO-DoorCheckpointEntrance")]
public class Door : GridThing
{
    public enum StageOrder
    {
        Next,
        Previous,
    }

    /// <summary>The way out: from the door's cell in this direction.</summary>
    public Direction direction;
    public StageOrder stageOrder;
    public bool open;

    protected override void Build(Parameters parameters)
    {
        direction = Enum.Parse<Direction>(parameters.Text("side", nameof(Direction.Up)));
        stageOrder = Enum.Parse<StageOrder>(parameters.Text("order", nameof(StageOrder.Next)));
    }

    public virtual void Open(float speed = 1, bool playParticle = true) => open = true;

    public virtual void Close() => open = false;
}
