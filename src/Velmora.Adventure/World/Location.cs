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
    /// <summary>The path finder's price of a cell that no enemy can enter.</summary>
    internal const int Impassable = 0;

    /// <summary>The path finder's price of an empty cell.</summary>
    internal const int PlainCost = 1;

    /// <summary>
    /// The price of a cell with a breakable thing. Enemies can't break it, so any way round must be cheaper than
    /// waiting there.
    /// </summary>
    internal const int PropCost = 1000;

    /// <summary>The height of the tallest trees, in rows.</summary>
    const int TallestRows = 2;

    /// <summary>
    /// A point in the lower part of a coin, measured from the middle of the cell on which the coin lies.
    /// </summary>
    static readonly Vector2 footOfCoin = new(0, 8f / Frame.ArtPixels);

    public int id;
    public MapFile map = null!;
    public bool alreadyLoaded;
    public readonly List<Door> doors = [];

    /// <summary>The door by which the hero came or went last.</summary>
    public Door? lastDoor;
    public TownPortal? townPortal;

    /// <summary>The exit of a house, which leads back into the town.</summary>
    public BuildingExit buildingExit = null!;

    /// <summary>Whether the map's start marker leaves the hero alone, because other code places him.</summary>
    public bool ignorePlayerStartPos;

    /// <summary>The grid that knows what stands on each cell.</summary>
    public TileGrid Grid { get; internal set; }

    /// <summary>
    /// The hero while he is in this place, else null. Nothing here reacts to a hero who is elsewhere.
    /// </summary>
    public Player? Hero => LocationManager.Instance.currentLocation == this ? GameManager.Instance.player : null;

    public SceneObject collectiblesParent = null!;
    public SceneObject tilemapObjectsAbove = null!;
    public SceneObject tilemapObjectsFloor = null!;

    /// <summary>The limits of the camera's middle: x goes from min to max, y from max (below) up to min.</summary>
    public Vector2 minCameraPosition;
    public Vector2 maxCameraPosition;

    /// <summary>
    /// Added to the limits that follow from the map. The camera rises with the ground, and a little further at the
    /// upper end: there two rows lie under the bars, as many as at the lower end, so a stage of 16 rows stands still
    /// between them.
    /// </summary>
    public Vector2 minCameraPositionFix = Landscape.Lift + new Vector2(0, 0.75f);
    public Vector2 maxCameraPositionFix = Landscape.Lift;
    public bool fixCameraOnTop;

    protected Location() => Grid = new TileGrid(this, 0, 0);

    // ---- What kind of place it is. A new kind overrides only what differs.

    /// <summary>Whether nobody fights here.</summary>
    public virtual bool IsPeaceful => true;

    /// <summary>Whether nothing threatens the hero now, so that the player has time to read.</summary>
    public virtual bool IsCalm => IsPeaceful;

    /// <summary>Whether the hero gains experience here.</summary>
    public virtual bool Teaches => false;

    /// <summary>Whether all heroes are equal here: equipment and skills add nothing.</summary>
    public virtual bool IsEqualForAll => false;

    /// <summary>Whether a hit costs the hero time instead of a heart.</summary>
    public virtual bool HitsCostTime => false;

    /// <summary>Whether enemies beaten here count for the hero's quests.</summary>
    public virtual bool HelpsQuests => true;

    /// <summary>Whether broken things and beaten enemies may drop coins here.</summary>
    public virtual bool DropsCoins => true;

    /// <summary>
    /// Whether the hero loses something by leaving before the end. The game then asks the player first.
    /// </summary>
    public virtual bool LosesByLeaving => false;

    /// <summary>
    /// Ends what the hero has begun here; the options menu offers it. Null where a way out is in sight.
    /// </summary>
    public virtual Action? GiveUp => null;

    /// <summary>
    /// Whether the player may open screens that stop the hero. Where a clock runs against the hero, nothing may stop
    /// it.
    /// </summary>
    public virtual bool LeavesTime => true;

    /// <summary>
    /// Whether this is the town or one of its houses: here the hero tries out rides, and the player is asked for his
    /// opinion.
    /// </summary>
    public virtual bool IsHome => false;

    /// <summary>
    /// Whether the hero rests here on his journey, with nothing half done. This is when his save goes up to the server.
    /// </summary>
    public virtual bool IsRest => false;

    /// <summary>Whether the player may fetch another save here, which then takes the place of this one.</summary>
    public virtual bool LetsSaveBeReplaced => false;

    /// <summary>
    /// Whether the hero only walks about here: nobody threatens him, and no clock runs. He then goes round corners by
    /// himself, and long ways pass faster.
    /// </summary>
    public virtual bool IsForStrolling => false;

    /// <summary>Whether the hero needs energy to go on from here.</summary>
    public virtual bool NeedsEnergy => false;

    // ---- How it looks and sounds

    /// <summary>The world in which the place lies.</summary>
    public virtual WorldKind WorldAround => Worlds.Of(map);

    /// <summary>The name of the place's <see cref="World.Season"/>; empty for the pictures as they are.</summary>
    public virtual string SeasonName => WorldAround.SeasonOf(map);

    /// <summary>The colour that the camera shows beyond the place.</summary>
    public virtual Color Background => WorldAround.Background;

    /// <summary>The colour of the light here. Where it is darker than white, the hero carries a lamp.</summary>
    public virtual Color Light => Color.White;

    /// <summary>Whether clouds throw their shadows on the place.</summary>
    public virtual bool HasClouds => false;

    /// <summary>
    /// What a wide window shows of a place that is seen as a whole. Null: the camera follows the hero through the
    /// place.
    /// </summary>
    public virtual Panorama? WideView => null;

    /// <inheritdoc cref="CameraController.Columns"/>
    public virtual float? Columns => null;

    /// <inheritdoc cref="CameraController.BesideKeys"/>
    public virtual float BesideKeys => 0;

    /// <inheritdoc cref="CameraController.AboveKey"/>
    public virtual float AboveKey => 0;

    /// <summary>The key of the text that is shown as the place's name.</summary>
    public virtual string Sign => "TempleName";

    /// <summary>Starts the place's own music. In the worlds, music goes on from place to place.</summary>
    public virtual void BeginMusic() { }

    /// <summary>Chooses the parts of the HUD that are needed here.</summary>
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

    /// <summary>Shows the place's name when the hero has arrived and looks around.</summary>
    public virtual void Introduce(ScreenIngame hud) => hud.ShowCurrentLocation(Sign);

    // ---- Doors and portals

    /// <summary>The door by which a hero who walks in this direction comes in.</summary>
    public virtual Door? GetDoorToSpawn(Direction facingDirection) =>
        doors.Find(door => door.direction == facingDirection.OpositeDirection());

    /// <summary>Called when the hero steps into a doorway.</summary>
    public virtual void StepInto(Door door) { }

    /// <summary>Called when the hero walks on through a doorway, and out.</summary>
    public virtual void GoThrough(Door door) { }

    /// <summary>
    /// Called when the hero runs into a shut door: the door says what it waits for, or where else he can go.
    /// </summary>
    internal virtual void AnswerFrom(Door shut) { }

    /// <summary>Whether a door shuts behind the hero after he has stepped out of it into the place.</summary>
    public virtual bool ShutsBehindHero(Door door) => door.stageOrder == Door.StageOrder.Previous;

    internal Door? ShutDoorAt(Vector2Int cell) => doors.Find(door => door.currentPosIndex == cell && !door.open);

    /// <summary>
    /// Whether the hero has something left to do before he may go out by the front door. If so, the place tells him
    /// what.
    /// </summary>
    public virtual bool KeepsHeroInside() => false;

    /// <summary>Called when the hero goes out by the front door.</summary>
    public virtual void GoOut() => LocationManager.Instance.MoveToTown();

    /// <summary>
    /// Whether the portal stays asleep, even if the hero comes near, because he has something left to do.
    /// </summary>
    public virtual bool ClosesPortal => false;

    /// <summary>
    /// Whether the hero has something left to do before he may go through the portal. If so, the place tells him what.
    /// </summary>
    public virtual bool KeepsFromPortal() => false;

    /// <summary>Called when the hero steps into the portal that leads home.</summary>
    public virtual void EnterPortal()
    {
        GameManager.Instance.player.PlayTeleportAnimation();
        LocationManager.Instance.MoveToTown(toPortal: true);
    }

    // ---- What happens to the hero there

    /// <summary>
    /// Whether the beaten enemy or broken thing leaves something that only this place has. It then drops nothing else.
    /// </summary>
    public virtual bool TryDropOwn(GridThing beaten) => false;

    /// <summary>Plays what follows after the hero has been beaten. Null where that can't happen.</summary>
    public virtual IEnumerator<Wait>? AfterDeath(Defeat defeat) => null;

    // ---- Coming and going

    /// <summary>Shows everything in the colours of this place, whatever the last place was like.</summary>
    internal void ShowLight()
    {
        var camera = CameraController.Instance;
        camera.CameraBackgroundColor = Background;
        camera._camera.Ambient = Light;
        GameManager.Instance.player.pointLight.Object.IsActiveItself = Light != Color.White;
    }

    /// <summary>Called when the hero is about to go to another place.</summary>
    public virtual void BidFarewell() { }

    /// <summary>
    /// Called when the hero has gone to another place. This place then waits for his next visit, or ends.
    /// </summary>
    public virtual void Leave() => Object.IsActiveItself = false;

    /// <summary>Called when the hero leaves only for a while.</summary>
    internal virtual void StepOut() => Leave();

    /// <summary>Called when the hero comes back after a while. Null for a place that has ended behind him.</summary>
    internal virtual Location? ComeBack() => null;

    // ---- How it is built

    protected override void OnCreated()
    {
        tilemapObjectsFloor = Object.AddChild("Objects Floor");
        tilemapObjectsAbove = Object.AddChild("Objects");
        collectiblesParent = Object.AddChild("Collectibles");
    }

    /// <summary>Builds the place from its map: the grid, and everything that stands on it.</summary>
    public virtual void Load()
    {
        new PlaceLoader(this, map).Load();
        alreadyLoaded = true;
    }

    /// <summary>Finds the place in which an object stands.</summary>
    internal static Location Around(SceneObject thing)
    {
        for (var above = thing; above is not null; above = above.Parent)
            if (above.Get<Location>() is { } place)
                return place;
        throw new InvalidOperationException($"{thing} stands in no place.");
    }

    /// <summary>Fits the place to the tilted view, in which upright things look a little shorter.</summary>
    public virtual void ChangeToCameraMode(bool perspective)
    {
        foreach (var tile in Grid.tilesInfo)
        {
            Tilt(tile.aboveFloorTile.transform, perspective);
            Tilt(tile.floorTile.transform, perspective);
            Tilt(tile.animatedProps.transform, perspective);
        }
    }

    // ---- What stands here

    /// <summary>Makes a thing of the map and puts it on its cells. A thing that has no class yet is left out.</summary>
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

    /// <summary>Registers a thing on all its cells, and tells the thing its place.</summary>
    /// <param name="area">The cells of a thing that covers more than one. Whatever lay below is gone.</param>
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

    /// <summary>Takes a thing off all its cells, as if it had never stood there, and destroys it.</summary>
    internal void TakeOut(GridThing thing)
    {
        Lift(thing);
        thing.Object.Destroy();
    }

    /// <summary>Takes a thing off all its cells, but keeps it, because it may come back.</summary>
    internal void Lift(GridThing thing)
    {
        foreach (var cell in thing.CellsAt(thing.currentPosIndex))
            Grid.Unregister(thing, cell);
        thing.Quit(this);
    }

    /// <summary>
    /// Whether a small thing that lies on the cell can be seen: no hedge, tree or other solid thing hides it.
    /// </summary>
    internal bool IsInSight(Vector2Int cell)
    {
        var point = Object.Position + cell.Centre + footOfCoin;
        if (Object.FindBelow<Landscape>()?.Hides(point, Extensions.GetSortingOrder(cell.y)) ?? false)
            return false;
        for (var row = cell.y + 1; row <= cell.y + TallestRows; row++)
        for (var x = cell.x - 1; x <= cell.x + 1; x++)
            if (
                Grid.GetAboveFloorTransform(new(x, row)) is { } thing
                && thing.Get<GridThing>()?.OnGrid?.Stops.HasFlag(Stops.Shots) == true
                && thing.FindAllBelow<Sprite>().Exists(sprite => sprite.Covers(point))
            )
                return false;
        return true;
    }

    internal void CloseToSeekers(Vector2Int cell) => Grid.tilesInfoPathFinding[cell.x, cell.y] = Impassable;

    internal static void Tilt(SceneObject? thing, bool perspective)
    {
        var height = perspective ? MathF.Cos(float.DegreesToRadians(CameraController.Instance.perspectiveAngle)) : 1;
        if (thing is not null)
            thing.LocalScale = thing.LocalScale with { Y = height };
    }
}
