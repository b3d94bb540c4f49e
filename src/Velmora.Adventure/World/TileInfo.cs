namespace Velmora.World;

/// <summary>One cell of a place: short codes say what lies and stands there, and which object shows it.</summary>
public sealed class TileInfo(string tileId)
{
    public readonly record struct Data(string? id, SceneObject? transform);

    /// <summary>What lies in the floor: doors, portals, plates. "F" when it is plain.</summary>
    public Data floorTile = new(tileId, null);

    /// <summary>What stands here and may block the way. "F" when the cell is free.</summary>
    public Data aboveFloorTile = new(TileCodes.EMPTY_FLOOR, null);

    /// <summary>What can be picked up, or the mark that nothing may drop here.</summary>
    public Data collectible;

    /// <summary>Decoration that moves.</summary>
    public Data animatedProps;

    /// <summary>The shots above this cell, in the order in which they came.</summary>
    public readonly List<Data> projectiles = [];
}
