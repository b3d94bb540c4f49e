using Velmora.Props;
using static Velmora.World.TileCodes;

namespace Velmora.World;

/// <summary>
/// Knows what stands on each cell of a place, and moves it. The grid is the truth; pictures follow. Every question
/// takes any cell: outside the place, everything is empty and nothing is allowed.
/// </summary>
public sealed class TileGrid(Location? place, int width, int height)
{
    /// <summary>The codes of everything that stops a walker: walls, and all things whose kind says so.</summary>
    public static readonly IReadOnlySet<string> idsCantPassThrough = new HashSet<string>([
        WALL,
        INVISIBLE_WALL,
        .. GridKinds.CodesThatStop(Stops.Feet),
    ]);

    /// <summary>The codes of everything that stops a shot: the hero does, enemies and fences don't.</summary>
    public static readonly IReadOnlySet<string> idsProjectileCantPassThrough = new HashSet<string>([
        PLAYER,
        WALL,
        .. GridKinds.CodesThatStop(Stops.Shots),
    ]);

    PathFinder? pathFinder;

    public int Width => width;
    public int Height => height;

    /// <summary>The cell of the hero; null while he is in another place, or nobody notices him.</summary>
    internal Vector2Int? HeroCell => IsHeroOverlooked ? null : place?.Hero?.currentPosIndex;

    internal bool IsHeroOverlooked => place?.Hero is { IsOverlooked: true };

    /// <summary>All cells, rows first: [row, x].</summary>
    public TileInfo[,] tilesInfo { get; } = new TileInfo[height, width];

    /// <summary>The price of each cell for the path finder, columns first: [x, row].</summary>
    public float[,] tilesInfoPathFinding { get; } = new float[width, height];

    // ---- What is there

    public TileInfo? GetTile(Vector2Int cell) => CanMove(cell) ? tilesInfo[cell.y, cell.x] : null;

    public bool CanMove(Vector2Int cell) => cell.x >= 0 && cell.y >= 0 && cell.x < width && cell.y < height;

    public bool IsFloor(Vector2Int cell) => CanMove(cell);

    public TileInfo.Data GetFloorTileData(Vector2Int cell) => this[Layer.Floor, cell];

    public TileInfo.Data GetAboveFloorTileData(Vector2Int cell) => this[Layer.Above, cell];

    public TileInfo.Data GetCollectibleTileData(Vector2Int cell) => this[Layer.Collectible, cell];

    public TileInfo.Data GetAnimatedPropsTileData(Vector2Int cell) => this[Layer.AnimatedProp, cell];

    public IReadOnlyList<TileInfo.Data> GetProjectilesTileData(Vector2Int cell) =>
        GetTile(cell)?.projectiles ?? (IReadOnlyList<TileInfo.Data>)[];

    public string GetFloorId(Vector2Int cell) => GetFloorTileData(cell).id ?? "";

    public string GetAboveFloorId(Vector2Int cell) => GetAboveFloorTileData(cell).id ?? "";

    public string GetCollectibleTileId(Vector2Int cell) => GetCollectibleTileData(cell).id ?? "";

    public SceneObject? GetFloorTransform(Vector2Int cell) => GetFloorTileData(cell).transform;

    public SceneObject? GetAboveFloorTransform(Vector2Int cell) => GetAboveFloorTileData(cell).transform;

    public SceneObject? GetCollectibleTransform(Vector2Int cell) => GetCollectibleTileData(cell).transform;

    /// <summary>Finds the thing that stands on a cell, if it has this component.</summary>
    public T? ThingAt<T>(Vector2Int cell)
        where T : Component => GetAboveFloorTransform(cell)?.Get<T>();

    /// <summary>Finds the floor thing of a cell, if it has this component.</summary>
    public T? FloorAt<T>(Vector2Int cell)
        where T : Component => GetFloorTransform(cell)?.Get<T>();

    /// <summary>Finds the item that lies on a cell, if it has this component.</summary>
    public T? ItemAt<T>(Vector2Int cell)
        where T : Component => GetCollectibleTransform(cell)?.Get<T>();

    // ---- What is free

    public bool HaveCollectible(Vector2Int cell) => GetCollectibleTileId(cell) != "";

    public bool IsPlayer(Vector2Int cell) => GetAboveFloorId(cell) == PLAYER;

    public bool FloorIsEmpty(Vector2Int cell) => GetFloorId(cell) == EMPTY_FLOOR;

    public bool AboveFloorIsEmpty(Vector2Int cell) =>
        CanMove(cell) && !idsCantPassThrough.Contains(GetAboveFloorId(cell));

    public bool AboveFloorIsEmpty(Vector2Int cell, IReadOnlyCollection<string> excludeObjects) =>
        AboveFloorIsEmpty(cell) || (CanMove(cell) && excludeObjects.Contains(GetAboveFloorId(cell)));

    public bool AboveFloorIsTotallyEmpty(Vector2Int cell) => AboveFloorIsEmpty(cell) && !IsPlayer(cell);

    public bool FloorIsEmptyForProjectile(Vector2Int cell) =>
        CanMove(cell) && !idsProjectileCantPassThrough.Contains(GetAboveFloorId(cell)) && GetFloorId(cell) != DOOR;

    /// <summary>
    /// Whether an item may lie on the cell. Ways to other places are left out: a hero who fetched the item would be
    /// gone with his first step.
    /// </summary>
    public bool TileIsTotallyEmpty(Vector2Int cell) =>
        AboveFloorIsEmpty(cell)
        && !HaveCollectible(cell)
        && GetFloorId(cell) is not (DOOR or TOWN_PORTAL or BUILDING_ENTRANCE or BUILDING_EXIT);

    /// <summary>
    /// Finds the cheapest way for an enemy: each cell after the source, up to the target. Empty when there is none.
    /// </summary>
    public void FindPath(Vector2Int source, Vector2Int target, List<Vector2Int> path) =>
        (pathFinder ??= new PathFinder(tilesInfoPathFinding)).Find(source, target, path);

    // ---- Changes

    /// <summary>Puts a thing on a cell, on the layer that its kind names.</summary>
    internal void Register(GridThing thing, Vector2Int cell)
    {
        if (thing.OnGrid is not { Layer: not Layer.None } kind)
            return;
        this[kind.Layer, cell] = new TileInfo.Data(kind.Code, thing.Object);
        // A thing without a price of its own doesn't open a cell that a wall has closed.
        if (kind.Cost != Location.PlainCost && tilesInfoPathFinding[cell.x, cell.y] != Location.Impassable)
            SetPathCost(cell, kind.Cost);
    }

    /// <summary>Frees the cell, if the thing still stands there.</summary>
    internal void Unregister(GridThing thing, Vector2Int cell)
    {
        if (thing.OnGrid is not { Layer: not Layer.None } kind || this[kind.Layer, cell].transform != thing.Object)
            return;
        this[kind.Layer, cell] = kind.Layer is Layer.Floor or Layer.Above
            ? new TileInfo.Data(EMPTY_FLOOR, null)
            : default;
        UpdatePathCost(cell);
    }

    /// <summary>What stands on a layer of a cell. Outside the place that is nothing.</summary>
    TileInfo.Data this[Layer layer, Vector2Int cell]
    {
        get =>
            GetTile(cell) is not { } tile
                ? default
                : layer switch
                {
                    Layer.Floor => tile.floorTile,
                    Layer.Above => tile.aboveFloorTile,
                    Layer.AnimatedProp => tile.animatedProps,
                    _ => tile.collectible,
                };
        set
        {
            var tile = Tile(cell);
            switch (layer)
            {
                case Layer.Floor:
                    tile.floorTile = value;
                    break;
                case Layer.Above:
                    tile.aboveFloorTile = value;
                    break;
                case Layer.AnimatedProp:
                    tile.animatedProps = value;
                    break;
                case Layer.Collectible:
                    tile.collectible = value;
                    break;
            }
        }
    }

    /// <summary>The price of a cell for the path finder, from what stands there.</summary>
    static float PriceOf(TileInfo tile)
    {
        if (tile.aboveFloorTile.id is WALL or INVISIBLE_WALL)
            return Location.Impassable;
        float price = Location.PlainCost;
        foreach (var thing in (ReadOnlySpan<TileInfo.Data>)[tile.floorTile, tile.aboveFloorTile, tile.animatedProps])
        {
            if (thing.transform?.Get<GridThing>()?.OnGrid is not { Cost: not Location.PlainCost and var cost })
                continue;
            if (cost == Location.Impassable)
                return cost;
            price = cost;
        }
        return price;
    }

    public void PutObjectOnPosition(Vector2Int cell, string id, SceneObject? thing)
    {
        Tile(cell).aboveFloorTile = new TileInfo.Data(id, thing);
        if (id == MINECART)
            SetPathCost(cell, Location.Impassable);
    }

    /// <summary>Frees the cell if this code stands there; an empty code frees it from anything.</summary>
    public void RemoveObjectFromPosition(Vector2Int cell, string id)
    {
        if (id != "" && id != GetAboveFloorId(cell))
            return;
        Tile(cell).aboveFloorTile = new TileInfo.Data(EMPTY_FLOOR, null);
        UpdatePathCost(cell);
    }

    /// <summary>
    /// Moves something from one cell to another. Whatever else has come to the old cell meanwhile stays there.
    /// </summary>
    /// <param name="dontOverridePosition">The mover only leaves its old cell; what stands on the new one stays.</param>
    public void ChangeObjectPosition(
        Vector2Int from,
        Vector2Int to,
        string id,
        SceneObject? mover,
        bool dontOverridePosition = false
    )
    {
        var isStone = id is PUSHABLE_STONE_PUZZLE or SLIDING_STONE_PUZZLE;
        var old = GetAboveFloorTileData(from);
        if (old.id == id && (old.transform == mover || old.transform is null))
        {
            Tile(from).aboveFloorTile = new TileInfo.Data(EMPTY_FLOOR, null);
            if (isStone)
                UpdatePathCost(from);
        }
        if (dontOverridePosition)
            return;
        Tile(to).aboveFloorTile = new TileInfo.Data(id, mover);
        if (isStone)
            SetPathCost(to, Location.Impassable);
    }

    /// <summary>Takes the hero off his cell.</summary>
    internal void Forget(Player hero)
    {
        if (GetAboveFloorTransform(hero.currentPosIndex) == hero.Object)
            Tile(hero.currentPosIndex).aboveFloorTile = new TileInfo.Data(EMPTY_FLOOR, null);
    }

    public void RemoveFloorObjectFromPosition(Vector2Int cell, string id)
    {
        if (id == "" || id == GetFloorId(cell))
            MakeFloorEmpty(cell);
    }

    public void MakeFloorEmpty(Vector2Int cell) => Tile(cell).floorTile = new TileInfo.Data(EMPTY_FLOOR, null);

    /// <summary>Destroys only the object on a cell; the grid keeps its code.</summary>
    public void DestroyAboveFloorObject(Vector2Int cell) => GetAboveFloorTransform(cell)?.Destroy();

    /// <inheritdoc cref="DestroyAboveFloorObject"/>
    public void DestroyFloorObject(Vector2Int cell) => GetFloorTransform(cell)?.Destroy();

    public void AddItem(Vector2Int cell, SceneObject item) => Tile(cell).collectible = new TileInfo.Data(ITEM, item);

    public void RemoveCollectible(Vector2Int cell) => Tile(cell).collectible = default;

    public void AddProjectile(Vector2Int cell, SceneObject shot) =>
        Tile(cell).projectiles.Add(new TileInfo.Data(PROJECTILE, shot));

    public void RemoveProjectile(Vector2Int cell, SceneObject shot)
    {
        var shots = Tile(cell).projectiles;
        for (var i = shots.Count - 1; i >= 0; i--)
            if (shots[i].transform == shot)
                shots.RemoveAt(i);
    }

    public void ChangeProjectilePosition(Vector2Int from, Vector2Int to, SceneObject shot)
    {
        RemoveProjectile(from, shot);
        AddProjectile(to, shot);
    }

    TileInfo Tile(Vector2Int cell) =>
        GetTile(cell) ?? throw new ArgumentOutOfRangeException(nameof(cell), $"{cell} lies outside {place}.");

    /// <summary>Gives a cell that something has left the price of whatever else stands there.</summary>
    void UpdatePathCost(Vector2Int cell) => SetPathCost(cell, PriceOf(Tile(cell)));

    void SetPathCost(Vector2Int cell, float cost) => tilesInfoPathFinding[cell.x, cell.y] = cost;
}
