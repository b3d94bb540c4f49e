using Velmora.Enemies;
using Velmora.Progression;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>
/// A place whose way on has to be earned. Each visit plays a fresh copy, built from its map; all calls that a copy has
/// planned end with it.
/// </summary>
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

    /// <summary>Time from the moment when the enemies appear until they begin to act.</summary>
    const float WakeSeconds = 0.6f;

    /// <summary>Time from the last stone on its plate until the stage is won.</summary>
    const float SolvedSeconds = 1.2f;

    /// <summary>Time from the last stone on its plate until all plates light up.</summary>
    const float SolveAnimationSeconds = 1.3f;

    /// <summary>Time from the last bell until the way on opens.</summary>
    const float BellSeconds = 0.5f;

    /// <summary>Time from bell to bell when the remaining ones ring by themselves.</summary>
    const float PealSeconds = 0.12f;

    /// <summary>
    /// How much higher a boss's arena lies in a tall window, in cells. The boss's health bar then lies below its wall.
    /// </summary>
    const float AboveHealthBar = 0.6f;

    /// <summary>Keeps the hero from losing hearts after the puzzle is solved, until the stage is won.</summary>
    Hold? harmless;

    /// <summary>The stage of which this is a copy.</summary>
    public StageTemplate template = null!;

    public StageTransitionInfo stageTransition;
    public LocationManager.World world = LocationManager.World.Forest;

    public readonly List<Enemy> enemies = [];
    public readonly List<Trap> traps = [];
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

    /// <summary>The world's index in lists and in the save.</summary>
    public int WorldId => world.Index;

    /// <summary>Whether every enemy is beaten, every floor pressed and every key found.</summary>
    public bool IsSolved =>
        currentQtyEnemies == 0 && qtyPuzzleFloorsEnabled == qtyPuzzleFloors && qtyCollectedKeys == qtyKeys;

    public override void Load()
    {
        stageTransition = Transition(map);
        world = Worlds.Of(map).World;
        base.Load();
        currentQtyEnemies += enemies.Count;
        LocationManager.Instance.SetStageProperties(this);
    }

    protected override void Start()
    {
        StartRoutine(Reminder.WaitAtGate(this));
        StartRoutine(Reminder.WaitForWonder(this));
    }

    /// <summary>Tells where the doors of a map lead.</summary>
    public static StageTransitionInfo Transition(MapFile map) =>
        Enum.Parse<StageTransitionInfo>(map.Head.Text("transition", nameof(StageTransitionInfo.Normal)));

    /// <summary>Destroys the copy with all that it had planned; the next visit plays a fresh one.</summary>
    public override void Leave() => Object.Destroy();

    // ---- What kind of place it is

    public override bool IsPeaceful => false;

    // The opening's slimes aren't counted, because beating them doesn't win the stage. A falling boss is counted.
    public override bool IsCalm =>
        completed || (currentQtyEnemies <= 0 && traps.Count == 0 && enemies.TrueForAll(static enemy => enemy.dead));

    public override bool Teaches => true;
    public override bool LosesByLeaving => true;
    public override float AboveKey => bossStage ? AboveHealthBar : 0;
    public override bool HasClouds => Worlds.Of(map).HasClouds && !map.IsTestRoom;

    /// <summary>Whether this is one of a world's hard stages, where beaten enemies pay more.</summary>
    public virtual bool IsHard => false;

    /// <summary>Whether the hero has already got further than this stage.</summary>
    public virtual bool IsLeftBehind => false;

    /// <summary>
    /// Whether the hero wakes up in the last room after a defeat. Otherwise he tries again, and it costs him nothing.
    /// </summary>
    public virtual bool HasRoomBehind => false;

    /// <summary>Whether the player may pay for a revival with a video each time, not just once.</summary>
    public virtual bool KeepsReviveOffer => false;

    public override void Furnish(ScreenIngame hud)
    {
        hud.SetBottomBar(ScreenIngame.BottomBarTypes.OptionsOnly);
        hud.SetTopBar(
            bossStage ? ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip : ScreenIngame.TopBarTypes.Complete
        );
    }

    public override void Introduce(ScreenIngame hud) { }

    /// <summary>Drops the experience gained in a stage that the hero gives up.</summary>
    public override void BidFarewell()
    {
        if (!completed)
            LevelingSystem.Instance.ClearAccumulatedXp();
        if (bossStage)
            LocationManager.Instance.TellLeftBoss();
    }

    /// <summary>Called when the player can steer the hero.</summary>
    public virtual void Begin() => LocationManager.Instance.BeginCounting();

    /// <summary>Whether the player may restart the stage just now.</summary>
    public virtual bool CanRestart =>
        LocationManager.Instance is { canRestart: true, IsOnTheWay: false } && !GameManager.Instance.player.dead;

    /// <summary>Restarts the stage at the player's wish.</summary>
    public virtual void Restart() => LocationManager.Instance.RestartStage();

    /// <summary>Called when the player has paid, and the hero rises where he fell.</summary>
    public virtual void OnRevive() { }

    /// <summary>Pays the experience for a won stage. Bosses pay by themselves.</summary>
    public virtual void Reward(bool dontReceivePuzzleXp)
    {
        if (!bossStage)
            LocationManager.Instance.Call(LevelingSystem.Instance.ReceiveXpAfterCompleteLevel, 0.1f);
    }

    // ---- Doors

    /// <summary>Doors to rooms lead on as soon as the hero steps into them.</summary>
    public override void StepInto(Door door)
    {
        if (!IsExit(door))
            return;
        switch (stageTransition)
        {
            case StageTransitionInfo.NextLocationIsCheckpoint:
                Game.Mixer.Stop("misc_door_checkpoint_entrance_particle_loop");
                LocationManager.Instance.MoveToCheckpoint(fromTown: false, door);
                break;
            case StageTransitionInfo.NextLocationIsTreasureRoom:
                Game.Mixer.Stop("misc_door_checkpoint_entrance_particle_loop");
                LocationManager.Instance.MoveToTreasureRoom();
                break;
        }
    }

    /// <summary>Doors between stages lead on when the hero walks on through them.</summary>
    public override void GoThrough(Door door)
    {
        switch (door.stageOrder, stageTransition)
        {
            case (Door.StageOrder.Previous, StageTransitionInfo.PreviousLocationIsCheckpoint):
                LocationManager.Instance.MoveToCheckpoint(fromTown: false, door);
                break;
            case (Door.StageOrder.Next, StageTransitionInfo.NextLocationIsTown):
                LocationManager.Instance.MoveToTown(arriveOnEntrance: true);
                break;
            default:
                if (qtyPuzzleFloors > 0 && qtyPuzzleFloorsEnabled == qtyPuzzleFloors)
                    completed = true;
                GameManager.Instance.player.playNextMoveSound = false;
                LocationManager.Instance.MoveToStage(door, 0);
                break;
        }
    }

    public override bool ShutsBehindHero(Door door) => !completed;

    public Door? GetExitDoor() => doors.Find(IsExit);

    public Door? GetEntranceDoor() => doors.Find(door => !IsExit(door));

    public void OpenExitDoor()
    {
        if (GetExitDoor() is not { open: false })
            return;
        foreach (var door in doors)
            if (IsExit(door))
                door.Open(speed: 1, playParticle: true);
        LocationManager.Instance.TellOpened(this);
    }

    internal override void AnswerFrom(Door shut)
    {
        if (shut.stageOrder == Door.StageOrder.Previous)
            shut.SendOn();
        Reminder.Show(this);
    }

    public void OpenDoors()
    {
        foreach (var door in doors)
            door.Open(speed: 1, playParticle: true);
    }

    public void CloseExitDoor()
    {
        foreach (var door in doors)
            if (IsExit(door))
                door.Close();
    }

    public void CloseDoors()
    {
        foreach (var door in doors)
            door.Close();
    }

    /// <summary>
    /// The door by which a hero who walks in this direction arrives; in a won stage, the door by which he left it.
    /// </summary>
    public override Door? GetDoorToSpawn(Direction facingDirection) =>
        completed ? doors.Find(door => door == lastDoor) : base.GetDoorToSpawn(facingDirection);

    static bool IsExit(Door door) => door.stageOrder == Door.StageOrder.Next;

    // ---- What earns the way on

    /// <summary>
    /// Counts a puzzle floor that got its stone, or lost it. The last one wins the stage, even if enemies are left.
    /// </summary>
    public void SetPuzzleFloor(bool press)
    {
        qtyPuzzleFloorsEnabled += press ? 1 : -1;
        if (qtyPuzzleFloorsEnabled == qtyPuzzleFloors)
            SolvePuzzle();
    }

    /// <summary>Shows that all plates have their stones. Until the stage is won, nothing can hurt the hero.</summary>
    void SolvePuzzle()
    {
        if (alreadySolvedPuzzle)
            completed = true;
        else
        {
            harmless = GameManager.Instance.player.InvincibleHolds.Take(this);
            CallInRealTime(End, SolvedSeconds);
        }
        WakeStatues();
        // Where no prop has changed, another solution ends the stage like the first one.
        alreadySolvedPuzzle |= interactableProps.Count > 0;
        foreach (var floor in puzzleFloors)
            floor.Call(floor.AnimateSolve, SolveAnimationSeconds);
        foreach (var stone in stones)
            stone.SetStateCompletedPuzzle();
        foreach (var stone in slidingStonesPuzzle)
            stone.SetStateCompletedPuzzle();
    }

    /// <summary>Lets the statues speak that have nothing to say until the puzzle is solved.</summary>
    internal void WakeStatues()
    {
        foreach (var prop in interactableProps)
            prop.OnCompleteStage();
    }

    /// <summary>Counts a bell that has been rung. The last one opens the way on.</summary>
    public void SetButtonFloorPressed()
    {
        qtyButtonsUnlockDoorPressed = Math.Min(qtyButtonsUnlockDoorPressed + 1, qtyButtonsUnlockDoor);
        if (qtyButtonsUnlockDoorPressed < qtyButtonsUnlockDoor)
            return;
        Call(OpenExitDoor, BellSeconds);
        foreach (var landmark in Object.FindAllBelow<Landmark>())
            landmark.Ring();
    }

    public void CollectKey()
    {
        qtyCollectedKeys++;
        if (qtyCollectedKeys >= qtyKeys)
            End();
    }

    /// <summary>
    /// Makes the won stage harmless: all enemies and traps die, and the hero's protection ends. A gate that leads to a
    /// room hums from now on.
    /// </summary>
    internal void Complete()
    {
        // This comes first: each dying enemy reports its death, and would win the stage again.
        completed = true;
        if (stageTransition == StageTransitionInfo.NextLocationIsCheckpoint)
            Game.Mixer.Play("misc_door_checkpoint_entrance_particle_loop", owner: GetExitDoor());
        if (currentQtyEnemies > 0)
            foreach (var enemy in enemies)
                enemy.Die();
        foreach (var trap in traps)
            trap.Die();
        harmless?.Dispose();
        Peal();
    }

    /// <summary>
    /// Rings the remaining bells, which open the way on. If the hero wins before he has rung them all, the player hears
    /// them and needn't look for them.
    /// </summary>
    void Peal()
    {
        var delay = 0f;
        foreach (var bell in buttonsUnlockDoor)
            if (!bell.pressed)
                bell.Call(bell.Press, delay += PealSeconds);
    }

    /// <summary>Shows the puzzle solved to a player who skips it.</summary>
    internal void ShowSolved()
    {
        foreach (var floor in puzzleFloors)
            floor.AnimateSolve();
        foreach (var stone in (IEnumerable<PuzzleStone>)[.. stones, .. slidingStonesPuzzle])
            stone.TakeAway();
    }

    /// <summary>Called when an enemy has died. The last death may win the stage.</summary>
    internal void RemoveEnemy(Enemy enemy)
    {
        currentQtyEnemies--;
        LocationManager.Instance.TellBeaten(enemy);
        if (IsSolved && !GameManager.Instance.firstStageTutorial)
            End();
    }

    void End()
    {
        if (LocationManager.Instance.currentStage == this)
            LocationManager.Instance.EndStage(dontReceivePuzzleXp: false);
    }

    // ---- Enemies

    /// <summary>The enemies appear one after another within this many seconds.</summary>
    protected virtual float LongestSpawnDelay => 0.5f;

    public virtual void SpawnEnemies(bool dontWake = false, bool instantSpawn = false)
    {
        foreach (var enemy in enemies)
            if (!enemy.dead)
                enemy.PrepareToSpawn(instantSpawn ? 0 : Game.Random.Between(0, LongestSpawnDelay));
        if (!dontWake)
            Call(WakeEnemies, WakeSeconds);
    }

    public void WakeEnemies()
    {
        foreach (var enemy in enemies)
            if (!enemy.dead)
                enemy.WakeUp();
        foreach (var trap in traps)
            trap.WakeUp();
    }

    public void DisableXpEnemies()
    {
        foreach (var enemy in enemies)
            enemy.dontReceiveXp = true;
    }

    public Enemy? GetBoss() => enemies.Find(enemy => enemy.isBoss);
}
