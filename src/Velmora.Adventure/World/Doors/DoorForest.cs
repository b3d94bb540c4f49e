namespace Velmora.World;

/// <summary>A gate of branches between two stages of the Forest.</summary>
[Template("DO-DoorForest", "art=forest_door voice=misc_door_forest")]
public sealed class DoorForest : Door;
