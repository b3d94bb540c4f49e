namespace Velmora.World;

/// <summary>A gate of branches between two stages of the Forest.</summary>
[Template("DO-DoorForest", "picture=forest_door impact=forest_door/Leaves")]
public sealed class DoorForest : Door
{
    protected override string OpenSound => "misc_door_forest_open";
    protected override string CloseSound => "misc_door_forest_close";
}
