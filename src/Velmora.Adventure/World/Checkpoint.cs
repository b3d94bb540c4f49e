using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>
/// A quiet room between two runs of stages. Progress is saved here, and here the hero wakes up after a defeat. A room
/// is built when first entered, then only switched on and off.
/// </summary>
public sealed class Checkpoint : Location
{
    /// <summary>How long the room takes to get bright when the torches flare up.</summary>
    const float BrightenSeconds = 0.4f;

    /// <summary>The room's light as long as the torches don't burn.</summary>
    static readonly Color unlitColor = Color.Parse("#6a6288");
    static readonly Color torchlit = Color.White;
    static readonly Color dusk = Color.Parse("#2c2244");

    /// <summary>The cell on which a wounded hero finds a heart.</summary>
    public Vector2Int HeartCell { get; private set; }

    /// <summary>The door to the next stage, which every room has.</summary>
    public DoorCheckpoint WayOn =>
        (DoorCheckpoint)(lastDoor ?? throw new InvalidOperationException($"{map.Name} has no way on."));

    /// <summary>Rooms serve all worlds, so a room lies in the world being played.</summary>
    public override WorldKind WorldAround => LocationManager.Instance.PlayedWorld;

    public override Color Background => dusk;

    /// <summary>The room is dark until its torches burn.</summary>
    public override Color Light => unlitColor;

    public override bool NeedsEnergy => true;
    public override bool IsRest => true;
    public override bool IsForStrolling => true;

    /// <summary>The season of the stage ahead.</summary>
    public override string SeasonName =>
        LocationManager.Instance is { PlayedStages: var stages, currentPlayingStageId: var next }
        && next < stages.Length
            ? WorldAround.SeasonOf(stages[next].Map)
            : "";

    /// <summary>Doors of a room lead on as soon as the hero steps into them.</summary>
    public override void StepInto(Door door) => LocationManager.Instance.MoveToStage(door, 0);

    public override void BidFarewell() => Game.Mixer.Stop("misc_torchCheckpoint_loop");

    // ---- How the room is built

    public override void Load()
    {
        map =
            LocationManager.Instance.Campaign.RoomMaps[id]?.Value
            ?? throw new FileNotFoundException($"Nobody has drawn room {id}.");
        base.Load();
        lastDoor = doors.Find(door => door.stageOrder == Door.StageOrder.Next);
        HeartCell = PlaceForHeart();
    }

    /// <summary>
    /// The cell for the heart: the middle of the room or, where the portal stands there, two cells towards the way on.
    /// </summary>
    Vector2Int PlaceForHeart()
    {
        var middle = new Vector2Int(map.Width / 2, map.Height / 2);
        return doors.Exists(door => door.stageOrder == Door.StageOrder.Previous)
            ? middle
            : middle + WayOn.direction + WayOn.direction;
    }

    /// <summary>Rebuilds the landscape when the hero comes in another world or season than last time.</summary>
    internal void FitWorld()
    {
        var landscape = Object.FindBelow<Landscape>()!;
        if ((landscape.World, landscape.Season) == (WorldAround, SeasonName))
            return;
        landscape.Object.Destroy();
        Landscape.Lay(Object, map, WorldAround, SeasonName);
        if (Object.Get<Seasonal>() is { } things)
            things.Change();
        else
            Object.Add(new Seasonal());
    }

    // ---- What the hero finds there

    /// <summary>Opens the door to the next stage after a while, unless the hero leaves before.</summary>
    public void OpenWayOn(float afterSeconds)
    {
        StartRoutine(Open());

        IEnumerator<Wait> Open()
        {
            yield return Wait.Seconds(afterSeconds);
            WayOn.Open(1);
        }
    }

    /// <summary>
    /// Every door that stays shut points at the open way on, which a player who came by the portal hasn't seen. Before
    /// the first visit to the town the way on is shut, too, and says so.
    /// </summary>
    internal override void AnswerFrom(Door shut)
    {
        if (shut != WayOn)
            shut.SendOn();
        else if (!SaveManager.Instance.VisitedTown)
            shut.Say("SaysShutWayOn");
        if (WayOn is { open: true, IsBeckoning: false })
            WayOn.Beckon();
    }

    /// <summary>Offers a heart to a wounded hero. If he leaves it, he finds it again.</summary>
    public void OfferHeart()
    {
        var hero = GameManager.Instance.player;
        if (hero.IsHpFull || Grid.HaveCollectible(HeartCell))
            return;
        Put(new MapThing("IT-Heart", Parameters.None, HeartCell.x, HeartCell.y));
    }

    // ---- The torches

    public void PutOutTorches()
    {
        foreach (var torch in tilemapObjectsAbove.FindAllBelow<PlayAnimator>())
            torch.Disable();
    }

    public void LightTorches()
    {
        foreach (var torch in tilemapObjectsAbove.FindAllBelow<PlayAnimator>())
            torch.Play("misc_torchCheckpoint_activate");
        var camera = CameraController.Instance._camera;
        Game.Tweens.Value(
                Object,
                0,
                1,
                BrightenSeconds,
                share => camera.Ambient = Color.Lerp(unlitColor, torchlit, share)
            )
            .Delay(PlayAnimator.FlareSeconds);
        Game.Mixer.Play("misc_torchCheckpoint_loop", at: CameraController.Instance.Object.Position);
    }
}
