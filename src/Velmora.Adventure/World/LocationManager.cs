using Velmora.World.Maps;
using Velmora.World.Moves;

namespace Velmora.World;

/// <summary>
/// Knows where the hero is and which stage comes next, and leads him from place to place, one way at a time. Each kind
/// of way is a <see cref="Way"/>.
/// </summary>
public sealed class LocationManager : WorldNews, ILoadsSave
{
    public enum World
    {
        None,
        TestRoom,
        Forest,
        Toy,
        Music,
        Unknown,
    }

    readonly TileGrid nowhere = new(null, 0, 0);
    readonly Departures departures;

    public LocationManager() => departures = new Departures(this);

    // ---- Where the hero is

    /// <summary>The place where the hero is. Inhabitants of the last place no longer find him there.</summary>
    public Location? currentLocation
    {
        get;
        set
        {
            var before = field;
            if (before != value)
                before?.Grid.Forget(GameManager.Instance.player);
            field = value;
            if (value is not null && value.IsEqualForAll != (before?.IsEqualForAll ?? false))
                GameManager.Instance.player.SetEnableAttributes(!value.IsEqualForAll);
        }
    }

    /// <summary>The grid that knows what stands on each cell of the present place.</summary>
    public TileGrid Grid => currentLocation?.Grid ?? nowhere;

    /// <summary>The present place, if it is a stage.</summary>
    public Stage? currentStage => currentLocation as Stage;

    /// <summary>The world being played: 0 is the Forest.</summary>
    public int currentPlayingWorldId;

    /// <summary>The stage being played; in a room, the one that its way on leads to.</summary>
    public int currentPlayingStageId;

    /// <summary>Whether the hero plays the world's hard stages.</summary>
    public bool playingHardStage;

    /// <summary>The stage before which the hero begins again after his death.</summary>
    public int stageIdWhenReachCheckpoint;

    /// <summary>The first stage of the present stretch between two rooms.</summary>
    public int stageIdAfterCheckpoint;

    /// <summary>Whether the hero has reached a room yet. The first one comes only after a few stages.</summary>
    public bool HasReachedRoom => playingHardStage || currentPlayingWorldId > 0 || stageIdWhenReachCheckpoint > 1;

    /// <summary>Whether the hero is between two places. Until he has arrived, no other way begins.</summary>
    public bool IsOnTheWay => departures.IsOnTheWay;

    /// <summary>
    /// Whether the player sees the new place already, but can't steer the hero there for another moment.
    /// </summary>
    public bool IsArriving => IsOnTheWay && GameManager.Instance.isPlaying;
    public bool isOnCheckpoint => currentLocation is Checkpoint;
    public bool comingFromTown;
    public Direction directionFacingLastLoadedStage;

    /// <summary>Whole seconds of game time at which the stage began.</summary>
    public int timeBeginStage;

    /// <summary>How often the hero has been hit since the stage began.</summary>
    public int hpLost;

    /// <summary>
    /// Held during every change of stage, and for a moment after each new try: meanwhile the restart button doesn't
    /// work.
    /// </summary>
    public Holds RestartHolds { get; } = new();

    /// <summary>The stage whose boss or villain the hero has met last.</summary>
    internal string KnownScene { get; set; } = "";

    /// <summary>Whether the stage can be restarted. Against a boss there is no second try but the next life.</summary>
    public bool canRestart => RestartHolds.AreFree && currentStage is { bossStage: false };

    public WorldMusic Music { get; private set; } = null!;

    // ---- Places and worlds

    /// <summary>
    /// The trophies that the worlds' bosses leave for the hero's house: first those of the usual bosses, then those of
    /// the hard ones.
    /// </summary>
    public readonly int[] bossTrophyIds = [.. Worlds.All.Select(world => world.Trophy)];

    /// <inheritdoc cref="bossTrophyIds"/>
    public readonly int[] bossHardTrophyIds = [.. Worlds.All.Select(world => world.HardTrophy)];

    /// <summary>The scene object below which all places stand.</summary>
    internal SceneObject Root { get; private set; } = null!;

    public Campaign Campaign { get; set; } = Campaign.Installed;
    public List<StageTemplate[]> worldStages => Campaign.Stages;
    public List<StageTemplate[]> worldStagesHard => Campaign.HardStages;
    public Checkpoint[] checkpoints = [];

    /// <summary>The hero's home, where all ways end. The home sets this itself.</summary>
    public IHome HomeTown { get; set; } = null!;

    /// <summary>
    /// Leads the hero from stage to stage, for example through the campaign or a race. At home that is the campaign
    /// again.
    /// </summary>
    public IRun Run { get; set; } = null!;

    /// <summary>The stages of the world and list being played.</summary>
    public StageTemplate[] PlayedStages => (playingHardStage ? worldStagesHard : worldStages)[currentPlayingWorldId];

    internal Route Route { get; private set; } = null!;

    /// <inheritdoc cref="Route.Places"/>
    public IEnumerable<(MapFile Map, string Season)> PlacesOnTheWay => Route.Places();

    public WorldKind PlayedWorld => Worlds.At(currentPlayingWorldId);

    public string CurrentPlayingWorldName() => PlayedWorld.Name;

    public string PlayingHardIncrementString() => playingHardStage ? "Hard" : "";

    /// <summary>The room between two stages, found by the sides on which the hero comes in and leaves.</summary>
    public Checkpoint GetCurrentCheckpoint(Direction doorDirectionIn, Direction doorDirectionOut) =>
        checkpoints[Route.RoomBetween(doorDirectionIn, doorDirectionOut)];

    /// <summary>The room in which the world being played begins.</summary>
    public Checkpoint GetCurrentFirstCheckpoint(List<StageTemplate[]> stagesList) =>
        checkpoints[Route.FirstRoom(stagesList[currentPlayingWorldId][0].GetStartDirection())];

    public Door? DoorToSpawn(Direction direction) => currentStage?.GetDoorToSpawn(direction);

    /// <summary>How many stages the present run has, and how many of them lie behind the hero.</summary>
    public (int Stages, int Behind) GetQtyStagesBetweenCheckpoints() => Route.Run(currentStage);

    protected override void OnCreated()
    {
        Run = Route = new Route(this);
        Music = new WorldMusic(this);
        Root = Game.Root.AddChild("Places");
        checkpoints = new Checkpoint[Campaign.Rooms];
        for (var number = 0; number < checkpoints.Length; number++)
        {
            var room = Root.AddChild($"Room {number}");
            room.IsActiveItself = false;
            checkpoints[number] = room.Add(new Checkpoint { id = number });
        }
    }

    public void LoadSave(SaveManager save)
    {
        // The save keeps its stage even if that has no map yet: one day the map will exist.
        (currentPlayingWorldId, currentPlayingStageId) = Route.Nearest(save.currentWorldId, save.currentStageId);
        stageIdWhenReachCheckpoint = currentPlayingStageId;
    }

    // ---- Where the game begins

    /// <summary>Puts the hero where the player left off, or where his run begins.</summary>
    public void LoadCurrentStage()
    {
        TellBeginning();
        Run.Begin();
    }

    // ---- Ways to other places

    /// <summary>Starts a way, unless the hero is on another one: a door acts only once.</summary>
    public void Go(Way way) => departures.Go(way);

    /// <inheritdoc cref="Departures.IsFree"/>
    internal bool IsFree => departures.IsFree;

    /// <inheritdoc cref="Departures.WhenFree"/>
    internal void WhenFree(Action go) => departures.WhenFree(go);

    /// <inheritdoc cref="Departures.Halt"/>
    internal void Halt() => departures.Halt();

    /// <inheritdoc cref="IHome.WayThere"/>
    public void MoveToTown(
        bool toPortal = false,
        bool arriveOnEntrance = false,
        float delayFade = 0.25f,
        bool dontFadeIn = false
    ) => Go(HomeTown.WayThere(toPortal, arriveOnEntrance, delayFade, dontFadeIn));

    public void MoveToStage(Door door, float delay)
    {
        if (IsOnTheWay)
            return;
        if (Run.Behind(door) is { } next)
            Go(new StageMove(door, next, delay));
        else
            Run.End();
    }

    public void MoveToCheckpoint(bool fromTown, Door? door) => Go(new CheckpointMove(fromTown, door));

    public void MoveToTreasureRoom() => Go(new TreasureRoomMove());

    /// <summary>
    /// Leads a beaten hero back to the last room, the only way open to him. If he is on another way, that one ends
    /// first.
    /// </summary>
    public void RespawnOnCheckpoint() => departures.Respawn();

    public void RestartStage() => new StageRestart(this).Run();

    public void SkipStage(bool dontReceivePuzzleXp) => StartRoutine(new StageSkip(dontReceivePuzzleXp).Go());

    /// <summary>Prevents restarting the stage for a while.</summary>
    public void HoldRestart(float seconds) => Call(RestartHolds.Take().Dispose, seconds);

    // ---- The end of a stage

    /// <summary>
    /// Ends the stage as won: the way on opens, and nothing threatens the hero any more. This works once each visit.
    /// </summary>
    public void EndStage(bool dontReceivePuzzleXp)
    {
        if (currentStage is not { completed: false } stage)
            return;
        stage.OpenExitDoor();
        stage.Complete();
        GameManager.Instance.player.Gathering.TakeMoney();
        TellWon(stage);
        stage.Reward(dontReceivePuzzleXp);
    }

    /// <summary>Counts the hero's time and wounds anew, because a stage begins.</summary>
    internal void BeginCounting()
    {
        hpLost = 0;
        timeBeginStage = (int)Game.Time.Game.Now;
    }
}
