using Velmora.Characters;
using Velmora.Enemies;
using Velmora.House;
using Velmora.Lessons;
using Velmora.Minigames;
using Velmora.Props;
using Velmora.Races;
using Velmora.Services;
using Velmora.Shops;
using Velmora.TownLife;
using Velmora.Workshop;
using Velmora.World.Maps;
using Velmora.World.Moves;

namespace Velmora.World;

/// <summary>
/// Knows where the hero is and which stage comes next, and leads him from place to place. Each way to another place is a
/// class in Moves.
/// </summary>
public sealed class LocationManager : Manager<LocationManager>, ILoadsSave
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
    SceneObject placesRoot = null!;
    WallDust wallDust = null!;
    Slash slash = null!;
    Routine? move;
    Routine? respawn;
    Routine? hurry;
    MountTest? mountTest;
    HouseVisit? visit;
    WorkshopTour? tour;

    // ---- Where he is

    /// <summary>The present place. Whoever lives in the last one no longer finds him there.</summary>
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

    /// <summary>What stands where in it.</summary>
    public TileGrid Grid => currentLocation?.Grid ?? nowhere;

    /// <summary>The present place, if it is one with something to win.</summary>
    public Stage? currentStage => currentLocation as Stage;

    /// <summary>The world being played: 0 is the Forest.</summary>
    public int currentPlayingWorldId;

    /// <summary>The stage being played; in a room, the one that its way on leads to.</summary>
    public int currentPlayingStageId;

    /// <summary>The world's hard stages are played.</summary>
    public bool playingHardStage;

    /// <summary>Where the hero begins again after his death.</summary>
    public int stageIdWhenReachCheckpoint;

    /// <summary>The first stage of the present stretch between two rooms.</summary>
    public int stageIdAfterCheckpoint;

    /// <summary>The first room of all comes only after a few stages.</summary>
    public bool HasReachedRoom => playingHardStage || currentPlayingWorldId > 0 || stageIdWhenReachCheckpoint > 1;

    /// <summary>Between two places: until he has arrived, nothing else begins.</summary>
    public bool IsOnTheWay => move is { IsRunning: true };
    public bool isOnCheckpoint => currentLocation is Checkpoint;
    public bool comingFromTown;
    public Direction directionFacingLastLoadedStage;

    /// <summary>Whole seconds of game time at which the stage began.</summary>
    public int timeBeginStage;

    /// <summary>Hits taken since then.</summary>
    public int hpLost;

    /// <summary>Every stage change, and each new try for a moment, holds the restart button.</summary>
    public Holds RestartHolds { get; } = new();

    /// <summary>The arena whose entrance he has seen last.</summary>
    internal string KnownBoss { get; set; } = "";

    /// <summary>Against a boss there is no second try but the next life.</summary>
    public bool canRestart => RestartHolds.AreFree && currentStage is { bossStage: false };

    public WorldMusic Music { get; private set; } = null!;

    // ---- News

    /// <summary>Another place is the present one, and about to be seen.</summary>
    public event Action<Location>? Entered;

    /// <summary>He stands there and looks around.</summary>
    public event Action<Location>? Arrived;

    /// <summary>The way on is open, though somebody may still threaten him.</summary>
    public event Action<Stage>? Opened;

    /// <summary>It is open, and nothing threatens him any more.</summary>
    public event Action<Stage>? Won;

    /// <summary>An enemy has died, by whatever it was.</summary>
    public event Action<Enemy>? EnemyBeaten;

    /// <summary>A boss has beaten him.</summary>
    public event Action? LeftBoss;

    internal void TellEntered() => Entered?.Invoke(currentLocation!);

    internal void TellArrived() => Arrived?.Invoke(currentLocation!);

    internal void TellOpened(Stage stage) => Opened?.Invoke(stage);

    internal void TellBeaten(Enemy enemy) => EnemyBeaten?.Invoke(enemy);

    internal void TellLeftBoss() => LeftBoss?.Invoke();

    // ---- What there is

    /// <summary>What each world's boss leaves for the house, and what his hard twin.</summary>
    public readonly int[] bossTrophyIds = [.. Worlds.All.Select(world => world.Trophy)];

    /// <inheritdoc cref="bossTrophyIds"/>
    public readonly int[] bossHardTrophyIds = [.. Worlds.All.Select(world => world.HardTrophy)];

    public Campaign Campaign { get; set; } = Campaign.Installed;
    public List<StageTemplate[]> worldStages => Campaign.Stages;
    public List<StageTemplate[]> worldStagesHard => Campaign.HardStages;
    public Checkpoint[] checkpoints = [];

    /// <summary>The town and its stores.</summary>
    public Home Home { get; private set; } = null!;

    public Town town => Home.Town;

    /// <summary>The kind of house in which he is.</summary>
    public BuildingEntrance.Type currentBuilding =>
        (currentLocation is Store ? Home.currentBuildingEntrance?.type : null) ?? BuildingEntrance.Type.None;

    /// <summary>What leads him from stage to stage. At home that is the campaign again.</summary>
    public IRun Run { get; set; } = null!;

    /// <summary>The stages of the world and list being played.</summary>
    public StageTemplate[] PlayedStages => (playingHardStage ? worldStagesHard : worldStages)[currentPlayingWorldId];

    internal Route Route { get; private set; } = null!;

    internal WorldKind PlayedWorld => Worlds.At(currentPlayingWorldId);

    public string CurrentPlayingWorldName() => PlayedWorld.Name;

    public string PlayingHardIncrementString() => playingHardStage ? "Hard" : "";

    /// <summary>The room between two stages, by the sides on which he comes in and leaves.</summary>
    public Checkpoint GetCurrentCheckpoint(Direction doorDirectionIn, Direction doorDirectionOut) =>
        checkpoints[Route.RoomBetween(doorDirectionIn, doorDirectionOut)];

    /// <summary>The room in which the world being played begins.</summary>
    public Checkpoint GetCurrentFirstCheckpoint(List<StageTemplate[]> stagesList) =>
        checkpoints[Route.FirstRoom(stagesList[currentPlayingWorldId][0].GetStartDirection())];

    public Door? DoorToSpawn(Direction direction) => currentStage?.GetDoorToSpawn(direction);

    /// <summary>How many stages the present run has, and how many of them lie behind him.</summary>
    public (int Stages, int Behind) GetQtyStagesBetweenCheckpoints() => Route.Run(currentStage);

    protected override void OnCreated()
    {
        Run = Route = new Route(this);
        Music = new WorldMusic(this);
        placesRoot = Game.Root.AddChild("Places");
        Home = new Home(placesRoot);
        wallDust = Game.Root.Add<WallDust>();
        slash = Game.Root.Add<Slash>();
        checkpoints = new Checkpoint[Campaign.Rooms];
        for (var number = 0; number < checkpoints.Length; number++)
        {
            var room = placesRoot.AddChild($"Room {number}");
            room.IsActiveItself = false;
            checkpoints[number] = room.Add(new Checkpoint { id = number });
        }
    }

    public void LoadSave(SaveManager save)
    {
        // What is stored stays: one day its map is drawn.
        (currentPlayingWorldId, currentPlayingStageId) = Route.Nearest(save.currentWorldId, save.currentStageId);
        stageIdWhenReachCheckpoint = currentPlayingStageId;
    }

    // ---- Where the game begins

    /// <summary>Puts the hero where he left off, or where his run begins.</summary>
    public void LoadCurrentStage()
    {
        SpecialEventsManager.Instance.FetchCurrentEvent();
        Run.Begin();
    }

    /// <summary>The first stage of all, also for whoever has not got as far as the first room.</summary>
    public void LoadFirstStage()
    {
        currentPlayingStageId = 0;
        var stage = Enter(worldStages[0][0]);
        stage.ShowLight();
        ShowToCamera(stage);
        stage.SpawnEnemies();
        if (Game.Mixer.Music.Clip is null)
            Music.BeginWithTheme();
        TellEntered();
        if (stage.map.Has(MapExtras.FirstLesson) && stage.Teaches)
            ScreenManager.Instance.Open<ScreenFirstTutorial>();
        stage.Begin();
        ScreenFade.Instance.FadeOutScreen(0.7f, 0.1f);
    }

    /// <summary>He stands in a stage to which no way has led him.</summary>
    public void Arrive(StageTemplate template)
    {
        move?.Stop();
        currentLocation?.Leave();
        var stage = Enter(template);
        stage.ShowLight();
        if (stage.bossStage)
        {
            MeetBoss(stage);
            return;
        }
        GameManager.Instance.MovePlayerToStageEntranceDoor();
        ShowToCamera(stage);
        stage.SpawnEnemies();
        TellEntered();
    }

    /// <summary>In the town, or in one of its stores. From there the game goes on as always.</summary>
    public void TryOutAtHome(MapFile map)
    {
        var here = EnterTown();
        GameManager.Instance.MovePlayerToPortal();
        ShowToCamera(here);
        here.LookAtHero();
        if (Stores.Behind(map.Name) is { } store)
            Begin(() => new BuildingMove(this, store, here.EntranceTo(store), false, false).Run());
        else
        {
            Music.GoHome(fromStore: false);
            TellArrived();
        }
    }

    /// <summary>Without a machine that leads there.</summary>
    internal void TryOutMinigame(MapFile map)
    {
        switch (map.Head.Text("place"))
        {
            case "notes":
                EnterMinigame(new MinigameDogHero { map = map });
                break;
            case "ore-cart":
                EnterMinigame(new MinigameMinecart { map = map });
                break;
            default:
                Matchmaker.Instance.TryOut();
                return;
        }
        TellArrived();
    }

    /// <summary>As if the boss of the world being played had just fallen, and he were on his way to the next.</summary>
    internal void TryOutTreasureRoom()
    {
        var room = EnterTreasureRoom(PlayedWorld);
        TreasureChestOfTreasureRoom.Owe(currentPlayingWorldId++, playingHardStage);
        GameManager.Instance.MovePlayerToTreasureRoomDoor();
        ShowToCamera(room);
        TellArrived();
        GameManager.Instance.player.TryMove(Direction.Up);
    }

    /// <summary>As if the campaign had led him to this boss.</summary>
    internal void MeetBoss(Stage stage) => Begin(() => new BossEntrance(this, stage).RunAlone());

    /// <summary>Developers jump to any stage, as if they had walked in.</summary>
    public void LoadSpecificLevel(int levelIndex, int world = 0)
    {
        move?.Stop();
        (playingHardStage, currentPlayingWorldId) = (false, world);
        currentPlayingStageId = stageIdWhenReachCheckpoint = levelIndex;
        currentLocation?.Leave();
        // Every other way into a stage leads past a room that has put the town's keys away.
        ScreenIngame.Instance.Floating.HideAllFloatingButtons();
        var stage = Enter(worldStages[world][levelIndex]);
        stage.ShowLight();
        Game.Mixer.Stop("misc_torchCheckpoint_loop");
        Music.Follow(Worlds.Of(stage.map));
        Music.BeginRun();
        GameManager.Instance.player.RecoverHP();
        if (stage.bossStage)
        {
            MeetBoss(stage);
            return;
        }
        GameManager.Instance.MovePlayerToStageEntranceDoor();
        ShowToCamera(stage);
        stage.SpawnEnemies();
        TellEntered();
        TellArrived();
        stage.Begin();
    }

    // ---- Ways to other places. One at a time: a door acts once.

    public void MoveToStage(Door door, float delay)
    {
        if (IsOnTheWay)
            return;
        if (Run.Behind(door) is { } next)
            Begin(() => new StageMove(this, door, next, delay).Run());
        else
            Run.End();
    }

    /// <summary>Into the dungeon, where a run has just been made ready.</summary>
    public void MoveToFirstDungeonRoom() => Begin(() => new DungeonMove(this).Run());

    public void MoveToCheckpoint(bool fromTown, Door? door) =>
        Begin(() => new CheckpointMove(this, fromTown, door).Run());

    /// <param name="toPortal">Else he comes back to where he was in the town.</param>
    /// <param name="arriveOnEntrance">On foot: he sees where he is.</param>
    /// <param name="dontFadeIn">The window is white already.</param>
    public void MoveToTown(
        bool toPortal = false,
        bool arriveOnEntrance = false,
        float delayFade = 0.25f,
        bool dontFadeIn = false
    ) => Begin(() => new TownMove(this, toPortal, arriveOnEntrance, delayFade, dontFadeIn).Run());

    /// <summary>To the town's portal, where he waits for the choice of worlds.</summary>
    public void MoveToPortal() =>
        Begin(() => new TownMove(this, toPortal: true, false, 0.25f, false) { OpensWorlds = true }.Run());

    public void MoveToBuilding(
        BuildingEntrance storeDoor,
        bool returnToLastPosition = false,
        bool dontFadeIn = false
    ) => Begin(() => new BuildingMove(this, storeDoor.Store, storeDoor, returnToLastPosition, dontFadeIn).Run());

    /// <summary>Home, from anywhere in the town.</summary>
    public void MoveToHouse() => MoveToBuilding(town[BuildingEntrance.Type.PlayerHouse]!);

    /// <summary>Somebody else's house. From there others can follow, and one way back.</summary>
    /// <param name="isOnTour">He goes from house to house as chance will have it.</param>
    public void MoveToFriendHouse(FriendHouseInfo friendHouseInfo, bool isOnTour = false) =>
        Begin(() =>
            (visit = visitingFriendHouse && visit is not null ? visit : new HouseVisit(this)).Go(
                friendHouseInfo,
                isOnTour
            )
        );

    public void ExitFriendHouse() => Begin(() => visit!.Return());

    public bool visitingFriendHouse => currentLocation is PlayerHouseRoom { House.Owner: not null };

    /// <summary>A room has been added.</summary>
    public void UpgradeHouse() => Begin(() => new HouseUpgradeMove(this).Run());

    /// <summary>Through a door of a house, without a cut.</summary>
    public void ChangeHouseRoom(HouseRoomChanger sourceHouseRoomInfo) =>
        Begin(() => new HouseRoomMove(this, sourceHouseRoomInfo).Run());

    /// <summary>A ride round the paddock on an animal that isn't his.</summary>
    public void MoveToMountTest(PlayerEquipment mountToTest) =>
        Begin(() => (mountTest = new MountTest(this, mountToTest)).Begin());

    public void ExitMountTest()
    {
        if (mountTest is { } ride)
            Begin(ride.End);
        else
            ScreenManager.Instance.Hide(ScreenMountTest.Instance);
    }

    /// <summary>To build a stage.</summary>
    public void MoveToWorkshopCreateMode() => Begin(() => new WorkshopMove(this).Run());

    /// <summary>To the stage of somebody else that is loaded, or back to its beginning.</summary>
    public void MoveToWorkshopStage() =>
        Begin(() =>
            (tour = currentLocation is PublishedStage or WorkshopLobby && tour is not null ? tour : new(this)).Play()
        );

    /// <summary>To the lists in which he has found it; home, if he has only tried it out.</summary>
    public void LeaveWorkshopStage()
    {
        if (tour is not null)
            Begin(tour.Rest);
        else
            MoveToTown(delayFade: 0);
    }

    /// <summary>To where he was before the first of them.</summary>
    public void LeaveWorkshop()
    {
        if (tour!.EndsInTown)
            MoveToTown(delayFade: 0);
        else
            Begin(tour.Return);
    }

    /// <summary>To the first stage of the week's race, or of the one that he runs already, also for whoever has fallen.</summary>
    public void MoveToTimeAttack(bool dontFadeInScreen = false)
    {
        if (IsOnTheWay)
            return;
        var run = Run as TimeAttackRun ?? TimeAttackManager.Instance.NewRun();
        move = StartRoutine(new RaceStart(this, run, dontFadeInScreen).Run());
    }

    /// <summary>He has won a stage of a race.</summary>
    public void MoveToTimeAttackStage()
    {
        if (Run is TimeAttackRun run && TimeAttackManager.Instance.currentStageId < run.Stages.Length - 1)
            Begin(() => new RaceStageMove(this, run).Run());
        else
            TimeAttackManager.Instance.FinishTimeAttack();
    }

    /// <summary>Into the duels' arena.</summary>
    /// <param name="isReplay">It has been fought already.</param>
    public void LoadMinigame1(MatchInfo match, bool isReplay) => Begin(() => new DuelMove(this, match, isReplay).Run());

    /// <summary>Back into the arcade, to where he began it.</summary>
    public void ExitMinigame1() =>
        Begin(() =>
            new BuildingMove(
                this,
                Stores.Of(Store.StoreType.Minigames),
                Home.currentBuildingEntrance,
                returnToLastPosition: true,
                dontFadeIn: false
            ).Run()
        );

    /// <summary>By a short cut to somebody in the town, who answers at once.</summary>
    public void MoveToNpc(Npc targetNpc) => Begin(() => new NpcMove(this, targetNpc).Run());

    /// <summary>Through the town's portal to the room before a stage.</summary>
    public void SetOut(int world, int stage, bool hard)
    {
        if (IsOnTheWay)
            return;
        GameManager.Instance.player.PlayTeleportAnimation();
        (currentPlayingWorldId, playingHardStage) = (world, hard);
        currentPlayingStageId = stageIdWhenReachCheckpoint = stage;
        MoveToCheckpoint(fromTown: true, null);
    }

    public void ExitBuilding()
    {
        if (visitingFriendHouse)
            ExitFriendHouse();
        else
            MoveToTown();
    }

    public void MoveToTreasureRoom() => Begin(() => new TreasureRoomMove(this).Run());

    /// <summary>The only way for whoever has fallen. If he is on another one, it comes after that.</summary>
    public void RespawnOnCheckpoint()
    {
        if (respawn is not { IsRunning: true })
            move = respawn = StartRoutine(RespawnAfter(move));
    }

    IEnumerator<Wait> RespawnAfter(Routine? present)
    {
        if (present is not null)
            yield return Wait.Until(present);
        yield return Wait.Until(new Respawn(this).Run());
    }

    public void RestartStage() => new StageRestart(this).Run();

    /// <summary>Developers begin the stage anew, healed, at the door by which they came.</summary>
    public void ResetStage()
    {
        if (currentStage is not { } old)
            return;
        old.Object.Destroy();
        var stage = Enter(old.template);
        GameManager.Instance.player.Reset();
        stage.SpawnEnemies();
        if (old.id != 0)
            GameManager.Instance.MovePlayerToStageDoor(directionFacingLastLoadedStage);
        GameManager.Instance.EndDeath();
    }

    public void SkipStage(bool dontReceivePuzzleXp) => StartRoutine(new StageSkip(this, dontReceivePuzzleXp).Run());

    /// <summary>For so long the stage can't be begun anew.</summary>
    public void HoldRestart(float seconds) => Call(RestartHolds.Take().Dispose, seconds);

    /// <summary>
    /// He asks for it in a hurry. If he is on another way, or has fallen, it counts as soon as he is free; of several wishes
    /// the last one.
    /// </summary>
    internal void WhenFree(Action go)
    {
        hurry?.Stop();
        if (IsFree)
            go();
        else
            hurry = StartRoutine(Wait());

        IEnumerator<Wait> Wait()
        {
            yield return Engine.Time.Wait.Until(() => IsFree);
            go();
        }
    }

    bool IsFree => !IsOnTheWay && !GameManager.Instance.player.dead;

    void Begin(Func<IEnumerator<Wait>> way)
    {
        if (IsFree)
            move = StartRoutine(way());
    }

    // ---- The end of a stage

    /// <summary>The stage is won: the way on opens, and nothing threatens him any more. Once each visit.</summary>
    public void EndStage(bool dontReceivePuzzleXp)
    {
        if (currentStage is not { completed: false } stage)
            return;
        stage.OpenExitDoor();
        if (stage.stageTransition == Stage.StageTransitionInfo.NextLocationIsCheckpoint)
            Game.Mixer.Play("misc_door_checkpoint_entrance_particle_loop", owner: stage.GetExitDoor());
        stage.Complete();
        Won?.Invoke(stage);
        stage.Reward(dontReceivePuzzleXp);
    }

    // ---- For the moves

    /// <summary>A fresh copy becomes the present place.</summary>
    internal Stage Enter(StageTemplate template, bool ignoreStart = false)
    {
        var stage = template.Make(placesRoot, Run.NewStage());
        stage.ignorePlayerStartPos = ignoreStart;
        currentLocation = stage;
        stage.Load();
        return stage;
    }

    /// <summary>He stands where its race begins.</summary>
    internal Stage EnterRaceStage(StageTemplate template)
    {
        var stage = Enter(template);
        stage.ShowLight();
        ShowToCamera(stage);
        TellEntered();
        return stage;
    }

    /// <summary>After a cut: the last place is left, and this one seen in its stead.</summary>
    internal T Replace<T>(T place)
        where T : Location
    {
        currentLocation?.Leave();
        Enter(place);
        TellEntered();
        return place;
    }

    /// <summary>It becomes the present place, as it was left, and in its own light.</summary>
    internal T Enter<T>(T place)
        where T : Location
    {
        currentLocation = place;
        place.Object.IsActiveItself = true;
        if (!place.alreadyLoaded)
            place.Load();
        place.ShowLight();
        return place;
    }

    /// <summary>A fresh copy of the room behind a boss.</summary>
    internal TreasureRoom EnterTreasureRoom(WorldKind world) =>
        Replace(placesRoot.AddChild("Treasure Room").Add(new TreasureRoom { World = world }));

    /// <summary>The room before the next stage.</summary>
    internal Checkpoint EnterRoom()
    {
        var room = Replace(Route.RoomAhead());
        room.FitWorld();
        return room;
    }

    internal Town EnterTown()
    {
        Run = Route;
        return Replace(town);
    }

    /// <summary>A fresh one for each game.</summary>
    internal T EnterMinigame<T>(T game)
        where T : Minigame
    {
        Replace(placesRoot.AddChild(game.map.Title).Add(game));
        ShowToCamera(game);
        return game;
    }

    internal void EnterWorkbench()
    {
        Run = new WorkshopRun();
        Replace(WorkshopManager.Instance.LoadCreateMode(placesRoot));
    }

    internal Stage EnterPublishedStage()
    {
        var play = StagePlay.Instance;
        StepOut();
        Run = play;
        var stage = EnterRaceStage(WorkshopStage.Template(play.loadedStageData!.Map!));
        GameManager.Instance.player.RecoverHP();
        GameManager.Instance.RenewReviveOffer();
        return stage;
    }

    /// <summary>Before the colour of the world from which he comes.</summary>
    internal void EnterWorkshopLobby()
    {
        GameManager.Instance.player.Object.IsActiveItself = false;
        Replace(placesRoot.AddChild("Lobby").Add(new WorkshopLobby { map = currentLocation!.map }));
    }

    internal IEnumerator<Wait> EnterHouse()
    {
        yield return Wait.Until(HouseEditorManager.Instance.LoadHouse(placesRoot));
        currentLocation?.Leave();
        Enter(HouseEditorManager.Instance.currentHouse!);
    }

    /// <summary>His own house waits for him just as it is.</summary>
    internal IEnumerator<Wait> EnterFriendHouse(FriendHouseInfo owner, bool isOnTour)
    {
        var house = HouseEditorManager.LoadFriendHouse(placesRoot, owner, isOnTour);
        yield return Wait.Until(house.Furnish(HouseLayout.Read(owner.stringHouse), []));
        house.playerFriend = PlayerFriend.MoveIn(house.CurrentRoom, owner);
        StepOut();
        Enter(house);
    }

    void StepOut()
    {
        if (currentLocation is PlayerHouseRoom { House: { Owner: null } home })
            home.Rest();
        else
            currentLocation?.Leave();
    }

    /// <summary>To where he was before he began to visit others; if that was no place to come back to, to the town.</summary>
    internal Location ComeBackTo(Location place)
    {
        if (place is Store store)
            return Replace(store);
        if (place is not PlayerHouseRoom { House: var home })
            return EnterTown();
        currentLocation?.Leave();
        home.Object.IsActiveItself = true;
        return Enter(home);
    }

    PlayerHouseRoom Enter(PlayerHouse house)
    {
        var room = Enter(house.CurrentRoom);
        TellEntered();
        return room;
    }

    /// <summary>Whatever he opens there: afterwards he is here again. Only the town has such places.</summary>
    public void SetPlayerLastPositionInTown()
    {
        if (currentLocation is Town)
            Home.lastPositionInTown = GameManager.Instance.player.currentPosIndex;
    }

    /// <inheritdoc cref="SetPlayerLastPositionInTown"/>
    public void SetPlayerLastPositionInHouse() =>
        Home.lastPositionInHouse = GameManager.Instance.player.currentPosIndex;

    /// <param name="glides">It goes there instead of jumping.</param>
    internal void ShowToCamera(Location place, bool glides = false)
    {
        var camera = CameraController.Instance;
        (camera.WideView, camera.Columns) = (place.WideView, place.Columns);
        camera.SetCameraLimits(place.minCameraPosition, place.maxCameraPosition, place.fixCameraOnTop, glides);
    }

    internal void BeginCounting() => (hpLost, timeBeginStage) = (0, (int)Game.Time.Game.Now);

    /// <summary>As the journal calls the stage that he plays.</summary>
    internal StageName PlayedStage =>
        new($"{CurrentPlayingWorldName()}{PlayingHardIncrementString()}", currentPlayingStageId + 1);

    /// <summary>What follows the world of a new stage.</summary>
    public void SetStageProperties(Stage stage) => wallDust.Choose(Worlds.Of(stage.map));

    /// <summary>Somebody runs into a wall.</summary>
    public void PlayParticleWall(Vector2 pos, Vector2 dir) => wallDust.Play(pos, dir);

    /// <summary>A blow meets whoever stands there.</summary>
    public void AttackEffect(Vector2 pos, Vector2 dir) => slash.Play(pos, dir, scale: 1, speed: 1);

    /// <summary>A quick one, through bushes.</summary>
    public void CutEffect(Vector2 pos, Vector2 dir) => slash.Play(pos, dir, scale: 0.8f, speed: 2);
}
