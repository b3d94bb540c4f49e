using Velmora.Enemies;
using Velmora.Lessons;
using Velmora.Props;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>Builds a running stage from its map: the grid first, then each object with its cell, then the camera's room.</summary>
sealed class StageLoader(Stage stage, MapFile map)
{
    internal enum Layer
    {
        None,
        Floor,
        Above,
        AnimatedProp,
        Collectible,
    }

    /// <summary>Where each code is kept. What isn't listed stands in the scene, and the grid knows nothing of it.</summary>
    static readonly Dictionary<string, Layer> layers = new()
    {
        [TileCodes.TREASURE_CHEST] = Layer.Above,
        [TileCodes.BOSS] = Layer.Above,
        [TileCodes.DESTRUCTIBLE_PROP] = Layer.Above,
        [TileCodes.ANIMATED_BLOCK] = Layer.Above,
        [TileCodes.MINECART] = Layer.Above,
        [TileCodes.INTERACTABLE_PROP] = Layer.Above,
        [TileCodes.SLIDING_STONE_PUZZLE] = Layer.Above,
        [TileCodes.PUSHABLE_STONE_PUZZLE] = Layer.Above,
        [TileCodes.ENEMY] = Layer.Above,
        [TileCodes.BLOCK] = Layer.Above,
        [TileCodes.TRAP] = Layer.Above,
        [TileCodes.ANIMATED_PROP] = Layer.AnimatedProp,
        [TileCodes.ITEM] = Layer.Collectible,
        [TileCodes.TOWN_PORTAL] = Layer.Floor,
        [TileCodes.TIME_ATTACK_SPAWN] = Layer.Floor,
        [TileCodes.DOOR] = Layer.Floor,
        [TileCodes.RAIL_TURN] = Layer.Floor,
        [TileCodes.RAIL_PLATFORM] = Layer.Floor,
        [TileCodes.RED_PORTAL] = Layer.Floor,
        [TileCodes.FLOOR_TRAP] = Layer.Floor,
        [TileCodes.PUZZLE_FLOOR] = Layer.Floor,
        [TileCodes.BUTTON_UNLOCK_DOOR] = Layer.Floor,
        [TileCodes.FLOOR_TRIGGER] = Layer.Floor,
    };

    // The box around all walls. It starts at these values, so a place that begins further right or below keeps them.
    int minX = 9;
    int minRow = 9;
    int maxX = -9;
    int maxRow = -9;

    public void Load()
    {
        stage.CreateGrid(map.Width, map.Height);
        stage.tilesInfoPathFinding = new float[map.Width, map.Height];
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
        {
            stage.tilesInfoPathFinding[x, row] = Location.PlainCost;
            ReadMark(new Vector2Int(x, row));
        }
        Landscape.Lay(stage.Object, map);
        foreach (var thing in map.Things)
            Place(thing);

        stage.currentQtyEnemies += stage.enemies.Count;
        if (map.Extras.Contains("target-marks"))
            stage.enemies.ForEach(EnemyIndicator.Mark);
        if (map.Extras.Contains("stuck-stone-hint"))
            stage.Object.Add<CheckStoneStuckTutorial>();
        if (map.Scene.ContainsKey(nameof(IntroCutscene)))
            stage.Object.Add<IntroCutscene>().Set(stage);
        SetCameraLimits();
    }

    void ReadMark(Vector2Int cell)
    {
        var tile = stage.tilesInfo[cell.y, cell.x];
        switch (map.MarkAt(cell.x, cell.y))
        {
            case MapMark.NoDrop:
                tile.collectible = new TileInfo.Data(TileCodes.DONT_DROP_COINS, null);
                break;
            case MapMark.Wall:
                tile.aboveFloorTile = new TileInfo.Data(TileCodes.WALL, null);
                Block(cell);
                (minX, maxX) = (Math.Min(minX, cell.x), Math.Max(maxX, cell.x));
                (minRow, maxRow) = (Math.Min(minRow, cell.y), Math.Max(maxRow, cell.y));
                break;
            case MapMark.Barrier:
                tile.aboveFloorTile = new TileInfo.Data(TileCodes.INVISIBLE_WALL, null);
                Block(cell);
                break;
        }
    }

    void Place(MapThing thing)
    {
        var cell = thing.Cell;
        if (thing.Code == TileCodes.PLAYER)
        {
            PlaceHero(cell);
            return;
        }

        var layer = layers.GetValueOrDefault(thing.Code);
        var parent = layer switch
        {
            Layer.Floor => stage.tilemapObjectsFloor,
            Layer.Collectible => stage.collectiblesParent,
            _ => stage.tilemapObjectsAbove,
        };
        if (stage.Place(thing, parent) is not { } made)
            return;
        stage.Register(thing.Code, made, cell, layer);
        made.Get<GridThing>()?.Set(cell);
        Enlist(thing, made, cell);
    }

    /// <summary>What a kind of thing means for its stage: lists, counters, the price of its cell.</summary>
    void Enlist(MapThing thing, SceneObject made, Vector2Int cell)
    {
        switch (made.Get<GridThing>())
        {
            case Door door:
                stage.doors.Add(door);
                Block(cell);
                break;
            case Enemy enemy:
                stage.enemies.Add(enemy);
                if (!enemy.Walks)
                    Block(cell);
                break;
            case Trap trap:
                stage.traps.Add(trap);
                break;
            case Stone stone:
                stage.stones.Add(stone);
                stage.isPuzzle = true;
                Block(cell);
                break;
            case SlidingStonePuzzle stone:
                stage.slidingStonesPuzzle.Add(stone);
                stage.isPuzzle = true;
                break;
            case PuzzleFloor floor:
                stage.puzzleFloors.Add(floor);
                stage.qtyPuzzleFloors++;
                break;
            case ButtonUnlockDoor button:
                stage.buttonsUnlockDoor.Add(button);
                stage.qtyButtonsUnlockDoor++;
                break;
            case InteractableProp prop:
                stage.interactableProps.Add(prop);
                Cover(thing, made);
                break;
            case DestructibleProp:
                stage.tilesInfoPathFinding![cell.x, cell.y] = Location.PropCost;
                break;
            default:
                if (thing.Code is TileCodes.BLOCK or TileCodes.ANIMATED_BLOCK or TileCodes.MINECART)
                    Block(cell);
                if (thing.Code is TileCodes.RED_PORTAL)
                    Cover(thing, made);
                break;
        }
    }

    /// <summary>Big things fill all their cells, and what those held before is gone.</summary>
    void Cover(MapThing thing, SceneObject made)
    {
        var (left, top, width, height) = thing.Area;
        for (var x = left; x < left + width; x++)
        for (var row = top; row < top + height; row++)
        {
            stage.tilesInfo[row, x] = new TileInfo(TileCodes.EMPTY_FLOOR);
            stage.Register(thing.Code, made, new Vector2Int(x, row), layers[thing.Code]);
        }
    }

    void PlaceHero(Vector2Int cell)
    {
        if (stage.ignorePlayerStartPos)
            return;
        var hero = GameManager.Instance.player;
        hero.SetPosition(cell.Centre, cell);
        stage.tilesInfo[cell.y, cell.x].aboveFloorTile = new TileInfo.Data(TileCodes.PLAYER, hero.Object);
    }

    void Block(Vector2Int cell) => stage.tilesInfoPathFinding![cell.x, cell.y] = Location.Impassable;

    void SetCameraLimits()
    {
        var width = maxX - minX + 1;
        var height = maxRow - minRow + 1;
        var min = new Vector2(minX + 5.5f, -(minRow + 7.5f));
        var max = new Vector2(width - 5.5f + minX, 9 - height - minRow);

        // A door's side has one more line of wall, which stays beyond the screen's edge.
        if (HasDoor(Direction.Left))
            min.X++;
        if (HasDoor(Direction.Right))
            max.X--;
        if (HasDoor(Direction.Up))
            min.Y--;
        if (HasDoor(Direction.Down))
            max.Y++;

        var fix = map.CameraFix;
        stage.minCameraPosition = min + stage.minCameraPositionFix + new Vector2(fix.Left, fix.Top);
        stage.maxCameraPosition = max + stage.maxCameraPositionFix + new Vector2(fix.Right, fix.Bottom);
    }

    bool HasDoor(Direction side) => stage.doors.Exists(door => door.direction == side);
}
