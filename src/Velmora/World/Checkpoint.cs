using Velmora.Props;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>
/// A quiet room between two runs of stages: here progress is kept, and here the hero wakes up after a defeat. Built when
/// first entered, then only switched on and off.
/// </summary>
public sealed class Checkpoint : Location
{
    const float BrightenSeconds = 0.4f;

    /// <summary>Old walls let little light in.</summary>
    static readonly Color Dark = Color.Parse("#6a6288");
    static readonly Color Torchlit = Color.Parse("#f4eef2");

    /// <summary>Of what things the room's grid knows.</summary>
    static readonly string[] above = [TileCodes.BLOCK];
    static readonly string[] floor = [TileCodes.TOWN_PORTAL, TileCodes.DOOR];

    public MapFile map = null!;
    public TownPortal? townPortal;
    public readonly List<Door> doors = [];

    /// <summary>Where a heart waits for the hurt.</summary>
    public Vector2Int HeartCell { get; private set; }

    /// <summary>The way on, which every room has.</summary>
    public DoorCheckpoint WayOn =>
        (DoorCheckpoint)(lastDoor ?? throw new InvalidOperationException($"{map.Name} has no way on."));

    public Checkpoint() => type = Type.Checkpoint;

    public override void Load()
    {
        map =
            LocationManager.Instance.Campaign.RoomMaps[id]?.Value
            ?? throw new FileNotFoundException($"Nobody has drawn room {id}.");
        CreateGrid(map.Width, map.Height);
        Landscape.Lay(Object, map);
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
            if (map.MarkAt(x, row) is MapMark.Wall or MapMark.Barrier)
                SetAboveTile(
                    map.MarkAt(x, row) == MapMark.Wall ? TileCodes.WALL : TileCodes.INVISIBLE_WALL,
                    null,
                    new Vector2Int(x, row)
                );
        foreach (var thing in map.Things)
            Place(thing);

        var (cameraX, cameraY) = map.Camera ?? (map.Width / 2f, 1 - map.Height / 2f);
        minCameraPosition = maxCameraPosition = new Vector2(cameraX, cameraY) + Landscape.Lift;
        HeartCell = PlaceForHeart();
        alreadyLoaded = true;
    }

    /// <summary>The door by which somebody comes in who goes that way.</summary>
    public DoorCheckpoint? GetDoorToSpawn(Direction facingDirection) =>
        doors.Find(door => door.direction == facingDirection.OpositeDirection()) as DoorCheckpoint;

    /// <summary>Unless he leaves before.</summary>
    public void OpenWayOn(float afterSeconds)
    {
        StartRoutine(Open());

        IEnumerator<Wait> Open()
        {
            yield return Wait.Seconds(afterSeconds);
            WayOn.Open(1);
            SaveManager.Instance.VisitedCheckpoint = true;
        }
    }

    /// <summary>One for the hurt. Who leaves it finds it again.</summary>
    public void OfferHeart()
    {
        var hero = GameManager.Instance.player;
        if (hero.IsHpFull || LocationManager.Instance.HaveCollectible(HeartCell))
            return;
        if (
            Place(new MapThing("IT-Heart", Parameters.None, HeartCell.x, HeartCell.y), collectiblesParent)
            is not { } heart
        )
            return;
        SetItem(TileCodes.ITEM, heart, HeartCell);
        heart.Get<GridThing>()?.Set(HeartCell);
    }

    public void PutOutTorches()
    {
        CameraController.Instance._camera.Ambient = Dark;
        foreach (var torch in tilemapObjectsAbove.FindAllBelow<PlayAnimator>())
            torch.Disable();
    }

    public void LightTorches()
    {
        foreach (var torch in tilemapObjectsAbove.FindAllBelow<PlayAnimator>())
            torch.Play("misc_torchCheckpoint_activate");
        var camera = CameraController.Instance._camera;
        Game.Tweens.Value(Object, 0, 1, BrightenSeconds, share => camera.Ambient = Color.Lerp(Dark, Torchlit, share))
            .Delay(PlayAnimator.FlareSeconds);
        Game.Mixer.Play("misc_torchCheckpoint_loop", at: CameraController.Instance.Object.Position);
    }

    void Place(MapThing thing)
    {
        var isFloor = floor.Contains(thing.Code);
        if (Place(thing, isFloor ? tilemapObjectsFloor : tilemapObjectsAbove) is not { } made)
            return;
        if (isFloor)
            SetTile(thing.Code, made, thing.Cell);
        else if (above.Contains(thing.Code))
            SetAboveTile(thing.Code, made, thing.Cell);
        else
            SetAnimatedProp(thing.Code, made, thing.Cell);

        made.Get<GridThing>()?.Set(thing.Cell);
        townPortal = made.Get<TownPortal>() ?? townPortal;
        if (made.Get<Door>() is { } door)
        {
            doors.Add(door);
            if (door.stageOrder == Door.StageOrder.Next)
                lastDoor = door;
        }
    }

    /// <summary>In the middle; where the portal takes that place, two cells towards the way on.</summary>
    Vector2Int PlaceForHeart()
    {
        var middle = new Vector2Int(map.Width / 2, map.Height / 2);
        return doors.Exists(door => door.stageOrder == Door.StageOrder.Previous)
            ? middle
            : middle + WayOn.direction + WayOn.direction;
    }
}
