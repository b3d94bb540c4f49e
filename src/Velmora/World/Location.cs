using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>
/// A place in which the hero can be. It owns the grid that says what stands where, and the limits of the camera.
/// </summary>
public abstract class Location : Component
{
    public enum Type
    {
        Stage,
        Checkpoint,
        Town,
        Store,
        Minigame,
        TreasureRoom,
        PlayerHouse,
        WorkshopStage,
        WorkshopStageCreate,
        TimeAttackStage,
        Dungeon,
        TestMode,
    }

    internal const int Impassable = 0;
    internal const int PlainCost = 1;
    internal const int PropCost = 4;

    PathFinder? pathFinder;

    public Type type;
    public int id;

    /// <summary>Rows first: [row, x].</summary>
    public TileInfo[,] tilesInfo = new TileInfo[0, 0];

    /// <summary>The price of each cell for whoever seeks a way, columns first: [x, row]. Only stages have one.</summary>
    public float[,]? tilesInfoPathFinding;

    public SceneObject collectiblesParent = null!;
    public SceneObject tilemapObjectsAbove = null!;
    public SceneObject tilemapObjectsFloor = null!;

    /// <summary>Where the camera's middle may go: x from min to max, y from max (below) up to min.</summary>
    public Vector2 minCameraPosition;
    public Vector2 maxCameraPosition;

    /// <summary>
    /// Added to what follows from the map. The camera rises with the ground, and at the upper end a little further: there
    /// two rows lie under the bars, as many as at the lower end, so a stage of 16 rows stands still between them.
    /// </summary>
    public Vector2 minCameraPositionFix = Landscape.Lift + new Vector2(0, 0.75f);
    public Vector2 maxCameraPositionFix = Landscape.Lift;
    public bool fixCameraOnTop;

    /// <summary>The door by which the hero came or went last.</summary>
    public Door? lastDoor;
    public bool alreadyLoaded;

    public int Width => tilesInfo.GetLength(1);
    public int Height => tilesInfo.GetLength(0);

    public bool Contains(Vector2Int cell) => cell.x >= 0 && cell.y >= 0 && cell.x < Width && cell.y < Height;

    /// <summary>Builds the grid and all that stands on it.</summary>
    public abstract void Load();

    /// <summary>For the tilted view: upright things look a little shorter.</summary>
    public virtual void ChangeToCameraMode(bool perspective)
    {
        foreach (var tile in tilesInfo)
        {
            Tilt(tile.aboveFloorTile.transform, perspective);
            Tilt(tile.floorTile.transform, perspective);
            Tilt(tile.animatedProps.transform, perspective);
        }
    }

    /// <summary>The cheapest way for an enemy: each cell after the source, up to the target. Empty when there is none.</summary>
    public void FindPath(Vector2Int source, Vector2Int target, List<Vector2Int> path) =>
        (pathFinder ??= new PathFinder(tilesInfoPathFinding!)).Find(source, target, path);

    protected override void OnCreated()
    {
        tilemapObjectsFloor = Object.AddChild("Objects Floor");
        tilemapObjectsAbove = Object.AddChild("Objects");
        collectiblesParent = Object.AddChild("Collectibles");
    }

    /// <summary>Puts a thing of the map on its cell. What nobody has made yet is left out: the rest can be played.</summary>
    internal SceneObject? Place(MapThing thing, SceneObject parent)
    {
        if (!Game.Templates.Knows(thing.Template))
        {
            Game.Outside.Log($"{Object.Name} lacks {thing.Template}: nobody has made it.");
            return null;
        }
        var made = Game.Templates.Make(thing.Template, parent, thing.Parameters);
        made.Name = $"{thing.Template}-{thing.X}x{thing.Row}";
        made.LocalPosition = thing.Cell.Centre;
        return made;
    }

    protected void CreateGrid(int width, int height)
    {
        tilesInfo = new TileInfo[height, width];
        for (var row = 0; row < height; row++)
        for (var x = 0; x < width; x++)
            tilesInfo[row, x] = new TileInfo(LocationManager.EMPTY_FLOOR);
    }

    // ---- What stands on a cell, by layer

    protected void SetTile(string tileId, SceneObject? thing, Vector2Int cell) =>
        tilesInfo[cell.y, cell.x].floorTile = Upright(tileId, thing);

    protected void SetAboveTile(string tileId, SceneObject? thing, Vector2Int cell) =>
        tilesInfo[cell.y, cell.x].aboveFloorTile = Upright(tileId, thing);

    protected void SetAnimatedProp(string tileId, SceneObject? thing, Vector2Int cell) =>
        tilesInfo[cell.y, cell.x].animatedProps = Upright(tileId, thing);

    protected void SetItem(string tileId, SceneObject? thing, Vector2Int cell) =>
        tilesInfo[cell.y, cell.x].collectible = new TileInfo.Data(tileId, thing);

    static TileInfo.Data Upright(string tileId, SceneObject? thing)
    {
        Tilt(thing, CameraController.Instance.perspectiveCameraMode);
        return new TileInfo.Data(tileId, thing);
    }

    internal static void Tilt(SceneObject? thing, bool perspective)
    {
        var height = perspective ? MathF.Cos(float.DegreesToRadians(CameraController.Instance.perspectiveAngle)) : 1;
        if (thing is not null)
            thing.LocalScale = thing.LocalScale with { Y = height };
    }
}
