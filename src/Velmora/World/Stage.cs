using Velmora.Enemies;
using Velmora.Props;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>A place with a way on that has to be earned. Each visit plays a fresh copy, built from its map.</summary>
public class Stage : Location
{
    public enum StageTransitionInfo
    {
        Normal,
        NextLocationIsCheckpoint,
        PreviousLocationIsCheckpoint,
        NextLocationIsTreasureRoom,
        NextLocationIsTown,
    }

    public MapFile map = null!;
    public bool ignorePlayerStartPos;
    public StageTransitionInfo stageTransition;
    public LocationManager.World world = LocationManager.World.Forest;

    public readonly List<Door> doors = [];
    public readonly List<Enemy> enemies = [];
    public readonly List<Trap> traps = [];
    public readonly List<FloorTrap> floorTraps = [];
    public readonly List<Stone> stones = [];
    public readonly List<SlidingStonePuzzle> slidingStonesPuzzle = [];
    public readonly List<PuzzleFloor> puzzleFloors = [];
    public readonly List<ButtonUnlockDoor> buttonsUnlockDoor = [];
    public readonly List<InteractableProp> interactableProps = [];

    public bool completed;
    public bool bossStage;
    public bool isPuzzle;
    public bool alreadySolvedPuzzle;
    public int currentQtyEnemies;
    public int qtyPuzzleFloors;
    public int qtyPuzzleFloorsEnabled;
    public int qtyButtonsUnlockDoor;
    public int qtyButtonsUnlockDoorPressed;
    public int qtyKeys;
    public int qtyCollectedKeys;

    /// <summary>The world's place in lists and in the save.</summary>
    public int WorldId => (int)world - (int)LocationManager.World.Forest;

    public override void Load()
    {
        stageTransition = map.Transition;
        world = map.World;
        new StageLoader(this, map).Load();
        LocationManager.Instance.SetStageProperties(this);
    }

    // ---- For the loader

    internal new void CreateGrid(int width, int height) => base.CreateGrid(width, height);

    internal void Register(string code, SceneObject thing, Vector2Int cell, StageLoader.Layer layer)
    {
        switch (layer)
        {
            case StageLoader.Layer.Floor:
                SetTile(code, thing, cell);
                break;
            case StageLoader.Layer.Above:
                SetAboveTile(code, thing, cell);
                break;
            case StageLoader.Layer.AnimatedProp:
                SetAnimatedProp(code, thing, cell);
                break;
            case StageLoader.Layer.Collectible:
                SetItem(code, thing, cell);
                break;
        }
    }
}
