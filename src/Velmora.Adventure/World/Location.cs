using Velmora.Progression;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>
/// A place in which the hero can be. It owns the grid that says what stands where, and the limits of the camera.
/// </summary>
public abstract class Location : Component
{
    internal const int Impassable = 0;
    internal const int PlainCost = 1;

    /// <summary>Whoever seeks a way can't break it: any way round is better than to wait there.</summary>
    internal const int PropCost = 1000;

    public int id;
    public MapFile map = null!;
    public bool alreadyLoaded;
    public readonly List<Door> doors = [];

    /// <summary>The door by which the hero came or went last.</summary>
    public Door? lastDoor;
    public TownPortal? townPortal;

    /// <summary>Of a house: the way back into the town.</summary>
    public BuildingExit buildingExit = null!;

    /// <summary>The map's start marker doesn't move the hero: somebody else places him.</summary>
    public bool ignorePlayerStartPos;

    /// <summary>What stands where.</summary>
    public TileGrid Grid { get; internal set; }

    /// <summary>The hero, while he is here. Nobody minds him from another place.</summary>
    public Player? Hero => LocationManager.Instance.currentLocation == this ? GameManager.Instance.player : null;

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

    protected Location() => Grid = new TileGrid(this, 0, 0);

    // ---- What kind of place it is. A new kind says only where it differs.

    /// <summary>Nobody fights here: a new heart comes filled.</summary>
    public virtual bool IsPeaceful => true;

    /// <summary>Nothing threatens him now: he may read.</summary>
    public virtual bool IsCalm => IsPeaceful;

    /// <summary>He grows by what he does here.</summary>
    public virtual bool Teaches => false;

    /// <summary>What he wears and has learned lends him nothing here: all heroes are equal.</summary>
    public virtual bool IsEqualForAll => false;

    /// <summary>Nobody loses a heart here: whatever hurts him costs time.</summary>
    public virtual bool HitsCostTime => false;

    /// <summary>Whom he beats here counts for his quests.</summary>
    public virtual bool HelpsQuests => true;

    /// <summary>What breaks or dies here may leave coins.</summary>
    public virtual bool DropsCoins => true;

    /// <summary>Whoever leaves it in the middle loses something, and is asked before.</summary>
    public virtual bool LosesByLeaving => false;

    /// <summary>Ends what he has begun here: the options offer it. Null where a way out is in sight.</summary>
    public virtual Action? GiveUp => null;

    /// <summary>He may open screens that hold him. Where a clock runs against him, nothing stops it.</summary>
    public virtual bool LeavesTime => true;

    /// <summary>The town and its houses: here he tries out rides, and is asked for his opinion.</summary>
    public virtual bool IsHome => false;

    /// <summary>Streets: whoever walks on against a corner goes round it.</summary>
    public virtual bool LetsHimRound => false;

    /// <summary>Only who has energy left may go on from here.</summary>
    public virtual bool NeedsEnergy => false;

    /// <summary>Clouds throw their shadows on it.</summary>
    public virtual bool HasClouds => false;

    /// <summary>In a wide window he doesn't walk through it, but sees it as a whole.</summary>
    public virtual Panorama? WideView => null;

    /// <inheritdoc cref="CameraController.Columns"/>
    public virtual float? Columns => null;

    /// <summary>See <see cref="World.Season"/>; empty for the pictures as they are.</summary>
    public virtual string SeasonName => WorldAround.SeasonOf(map);

    /// <summary>What the camera sees beyond it.</summary>
    public virtual Color Background => WorldAround.Background;

    /// <summary>Where it is darker than white, he carries a light.</summary>
    public virtual Color Light => Color.White;

    /// <summary>Its own music begins. In the worlds that goes from place to place.</summary>
    public virtual void BeginMusic() { }

    /// <summary>What is shown as its name.</summary>
    public virtual string Sign => "TempleName";

    /// <summary>What of the HUD is needed.</summary>
    public virtual void Furnish(ScreenIngame hud)
    {
        LevelingSystem.Instance.ForceRefreshXp();
        hud.SetBottomBar(
            SaveManager.Instance.VisitedTown
                ? ScreenIngame.BottomBarTypes.OptionsShopBagAndQuest
                : ScreenIngame.BottomBarTypes.OptionsOnly
        );
        hud.SetTopBar(ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip);
    }

    /// <summary>He stands there and looks around.</summary>
    public virtual void Introduce(ScreenIngame hud) => hud.ShowCurrentLocation(Sign);

    /// <summary>He has been beaten. Null where that can't happen.</summary>
    public virtual IEnumerator<Wait>? AfterDeath(Defeat defeat) => null;

    /// <summary>He wants to go out by the front door, but something is left to do. It tells him what.</summary>
    public virtual bool KeepsHim() => false;

    /// <summary>He steps into a doorway.</summary>
    public virtual void StepInto(Door door) { }

    /// <summary>He walks on through it, and out.</summary>
    public virtual void GoThrough(Door door) { }

    /// <summary>He runs into a shut door, and sees what it waits for, or where else he can go.</summary>
    internal virtual void PointOutWhatIsLeft() { }

    /// <summary>He has stepped out of a doorway into the place.</summary>
    public virtual bool ShutsBehindHim(Door door) => door.stageOrder == Door.StageOrder.Previous;

    /// <summary>He steps into the portal that leads home.</summary>
    public virtual void EnterPortal()
    {
        GameManager.Instance.player.PlayTeleportAnimation();
        LocationManager.Instance.MoveToTown(toPortal: true);
    }

    /// <summary>He goes out by the front door.</summary>
    public virtual void GoOut() => LocationManager.Instance.MoveToTown();

    /// <summary>It sleeps, whoever comes near: something is left to do before.</summary>
    public virtual bool ClosesPortal => false;

    /// <summary>Something is left to do before he goes through the portal. It tells him what.</summary>
    public virtual bool KeepsFromPortal() => false;

    /// <summary>Whoever is beaten or broken here leaves something of this place, and nothing else.</summary>
    public virtual bool DropsOwn(GridThing beaten) => false;

    /// <summary>He is about to go to another place.</summary>
    public virtual void BidFarewell() { }

    /// <summary>The world in which it lies.</summary>
    public virtual WorldKind WorldAround => Worlds.Of(map);

    /// <summary>Builds it from its map: the grid, and all that stands on it.</summary>
    public virtual void Load()
    {
        new PlaceLoader(this, map).Load();
        alreadyLoaded = true;
    }

    /// <summary>From now on all is seen in its colours, whatever the last place was like.</summary>
    internal void ShowLight()
    {
        var camera = CameraController.Instance;
        (camera.CameraBackgroundColor, camera._camera.Ambient) = (Background, Light);
        GameManager.Instance.player.pointLight.Object.IsActiveItself = Light != Color.White;
    }

    /// <summary>He has gone to another place. This one waits for his next visit, or ends.</summary>
    public virtual void Leave() => Object.IsActiveItself = false;

    /// <summary>He has gone only for a while.</summary>
    internal virtual void StepOut() => Leave();

    /// <summary>He is here again. Null for a place that has ended behind him.</summary>
    internal virtual Location? ComeBack() => null;

    /// <summary>For the tilted view: upright things look a little shorter.</summary>
    public virtual void ChangeToCameraMode(bool perspective)
    {
        foreach (var tile in Grid.tilesInfo)
        {
            Tilt(tile.aboveFloorTile.transform, perspective);
            Tilt(tile.floorTile.transform, perspective);
            Tilt(tile.animatedProps.transform, perspective);
        }
    }

    /// <summary>The door by which somebody comes in who goes that way.</summary>
    public virtual Door? GetDoorToSpawn(Direction facingDirection) =>
        doors.Find(door => door.direction == facingDirection.OpositeDirection());

    protected override void OnCreated()
    {
        tilemapObjectsFloor = Object.AddChild("Objects Floor");
        tilemapObjectsAbove = Object.AddChild("Objects");
        collectiblesParent = Object.AddChild("Collectibles");
    }

    /// <summary>The place in which an object stands.</summary>
    internal static Location Around(SceneObject thing)
    {
        for (var above = thing; above is not null; above = above.Parent)
            if (above.Get<Location>() is { } place)
                return place;
        throw new InvalidOperationException($"{thing} stands in no place.");
    }

    // ---- What stands here

    /// <summary>Makes a thing of the map and puts it on its cells. What nobody has made yet is left out.</summary>
    internal GridThing? Put(MapThing thing)
    {
        if (!Game.Templates.Knows(thing.Template))
        {
            Game.Outside.Log($"{Object.Name} lacks {thing.Template}: nobody has made it.");
            return null;
        }
        var made = Game.Templates.Make(thing.Template, Object, WorldAround.Dress(thing));
        made.Name = $"{thing.Template}-{thing.X}x{thing.Row}";
        made.LocalPosition = thing.Cell.Centre;
        var answers = made.Get<GridThing>();
        made.SetParent(
            answers?.OnGrid?.Layer switch
            {
                Layer.Floor => tilemapObjectsFloor,
                Layer.Collectible => collectiblesParent,
                _ => tilemapObjectsAbove,
            },
            keepScenePlace: false
        );
        if (answers is not null)
            Put(answers, thing.Cell, thing.Area);
        return answers;
    }

    /// <summary>From now on the grid knows it on all its cells, and it knows its place.</summary>
    /// <param name="area">Its cells, if it has more than one: what lies below is gone.</param>
    internal void Put(GridThing thing, Vector2Int cell, (int Left, int Top, int Width, int Height)? area = null)
    {
        var (left, top, width, height) = area ?? (cell.x, cell.y, 1, 1);
        thing.Area = (left - cell.x, top - cell.y, width, height);
        foreach (var covered in thing.CellsAt(cell))
        {
            if (width * height > 1)
                Grid.tilesInfo[covered.y, covered.x] = new TileInfo(TileCodes.EMPTY_FLOOR);
            Grid.Register(thing, covered);
        }
        if (CameraController.Instance.perspectiveCameraMode && thing.OnGrid?.Layer != Layer.Collectible)
            Tilt(thing.Object, perspective: true);
        thing.Set(cell);
        thing.Join(this);
    }

    /// <summary>It leaves all its cells, as if it had never stood there, and is gone.</summary>
    internal void TakeOut(GridThing thing)
    {
        Lift(thing);
        thing.Object.Destroy();
    }

    /// <summary>It leaves all its cells, but may come back.</summary>
    internal void Lift(GridThing thing)
    {
        foreach (var cell in thing.CellsAt(thing.currentPosIndex))
            Grid.Unregister(thing, cell);
        thing.Quit(this);
    }

    internal void CloseToSeekers(Vector2Int cell) => Grid.tilesInfoPathFinding[cell.x, cell.y] = Impassable;

    internal static void Tilt(SceneObject? thing, bool perspective)
    {
        var height = perspective ? MathF.Cos(float.DegreesToRadians(CameraController.Instance.perspectiveAngle)) : 1;
        if (thing is not null)
            thing.LocalScale = thing.LocalScale with { Y = height };
    }
}
