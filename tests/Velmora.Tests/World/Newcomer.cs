using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Menus;
using Velmora.Props;
using Velmora.Shops;
using Velmora.Tools.Maps;
using Velmora.Tools.Maps.Players;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>
/// A simulated new player who uses only keys. He accepts the terms, chooses a hero, follows the way, strikes enemies,
/// pushes stones onto their pressure floors, and presses what a screen offers him.
/// </summary>
sealed class Newcomer(Game game)
{
    static readonly Direction[] sides = [Direction.Left, Direction.Right, Direction.Up, Direction.Down];

    static readonly string[] passable = [TileCodes.EMPTY_FLOOR, TileCodes.PLAYER, TileCodes.DESTRUCTIBLE_PROP, ""];

    Stage? present;
    Person? person;
    double end;

    /// <summary>The names of the places that the player has reached, in order.</summary>
    public List<string> Way { get; } = [];

    static LocationManager Places => LocationManager.Instance;
    static Player Hero => GameManager.Instance.player;
    static ScreenManager Screens => ScreenManager.Instance;
    static Vector2Int Here => Hero.currentPosIndex;

    static bool CanSteer =>
        InputManager.Instance.detectionEnabled && !Hero.dead && GameManager.Instance.isPlaying && Hero.canMove;

    public void PlayUntil(Func<bool> isEnough, double atMostSeconds)
    {
        end = game.Time.Real.Now + atMostSeconds;
        while (!isEnough())
        {
            if (Places.currentLocation?.Object.Name is { } place && Way.LastOrDefault() != place)
                Way.Add(place);
            if (!AnswersScreen())
                Go();
        }
    }

    static string Scene() =>
        $"Screens: {string.Join(", ", Screens.OpenScreens.Select(screen => screen.GetType().Name))}. "
        + $"Enemies: {Places.currentStage?.currentQtyEnemies}. Steers: {CanSteer}. Hearts: {Hero.HP}.";

    void Wait(double seconds)
    {
        Assert.True(game.Time.Real.Now < end, $"He is stuck in {Way.LastOrDefault()}, on {Here}. {Scene()}");
        game.Wait(seconds);
    }

    // ---- Screens

    /// <returns>Whether a screen was in the player's way.</returns>
    bool AnswersScreen()
    {
        switch (Screens.currentScreen)
        {
            case null or ScreenBaseModel { LetsPlayerWalk: true } when !IsShownWhatToPress:
                return false;
            case ScreenPrivacyPolicy privacy:
                privacy.ButtonAccept();
                break;
            case ScreenCharacterSelect choice:
                choice.OnCompleteLogin();
                choice.SelectCharacter(1);
                choice.ButtonConfirm();
                Wait(1.5);
                break;
            case ScreenRevive revive:
                revive.ButtonSkip();
                break;
            case ScreenRateGame opinion:
                opinion.ButtonClose();
                break;
            case ScreenClothesShop:
                // The player thinks before he spends money.
                Wait(0.4);
                PressEnter();
                break;
            default:
                PressEnter();
                break;
        }
        Wait(0.4);
        return true;
    }

    void PressEnter()
    {
        game.Input.PostKey(Key.Enter, isDown: true);
        Wait(0.05);
        game.Input.PostKey(Key.Enter, isDown: false);
    }

    /// <summary>Whether a hint shows the player what to press. In a stage such a hint is only a reminder.</summary>
    static bool IsShownWhatToPress =>
        Screens.currentScreen is ScreenTutorialHighlight && Places.currentLocation is Store;

    // ---- In a place

    void Go()
    {
        if (Places.currentLocation is Stage stage)
        {
            Play(stage);
            return;
        }
        if (person is not null)
            LetGo();
        if (Places is { currentLocation: Town, IsOnTheWay: false } && !CanSteer)
            PressEnter();
        if (!CanSteer || Places.currentLocation is null)
            Wait(0.05);
        else if (Places.currentLocation is Store store)
            GoTo(GiftIn(store) ?? store.buildingExit.currentPosIndex);
        else if (Places.currentLocation is Town town)
            GoTo(GoalIn(town));
        else if (SaveManager.Instance is { currentStageId: 7, VisitedTown: false })
            GoTo(Places.currentLocation.townPortal!.currentPosIndex);
        else if (Places.currentLocation is Checkpoint room)
            LeaveBy(room.WayOn);
    }

    /// <summary>Plays a stage like the simulated players who check every map.</summary>
    void Play(Stage stage)
    {
        if (stage != present)
        {
            var pushes = stage.qtyPuzzleFloors > 0 ? new StoneSolver(stage.map, new(stage.map)).Solve()!.Pushes : [];
            present = stage;
            person = new Person(game, new Sight(stage.Object, absence: 0, new GameRandom(1)), pushes);
        }
        person!.Play();
        Wait(1.0 / Sight.LooksPerSecond);
    }

    /// <summary>Releases the keys, because the hero has run out of the stage with a key held down.</summary>
    void LetGo()
    {
        foreach (var side in sides)
            game.Input.PostKey(Enum.Parse<Key>(side.ToString()), isDown: false);
        person = null;
        present = null;
    }

    void LeaveBy(Door door)
    {
        if (!door.open)
            Wait(0.1);
        else if (Here == door.currentPosIndex - door.direction || Here == door.currentPosIndex)
            Step(door.direction);
        else
            WalkTo(cell => cell == door.currentPosIndex - door.direction);
    }

    /// <summary>
    /// The cell to which arrows lead the player in the town: to the sheep, to the magpie, and then away.
    /// </summary>
    static Vector2Int GoalIn(Town town) =>
        TutorialManager.Instance.activeTutorial switch
        {
            TutorialManager.TutorialName.VisitClothesStore => town[BuildingEntrance.Type.Clothes].currentPosIndex,
            TutorialManager.TutorialName.VisitAccessories => town[BuildingEntrance.Type.Accessories].currentPosIndex,
            _ => town.townPortal!.currentPosIndex,
        };

    static Vector2Int? GiftIn(Store store) =>
        store.Object.FindBelow<ItemDrop>() is { collected: false } gift ? gift.currentPosIndex : null;

    void GoTo(Vector2Int goal)
    {
        if (Here == goal)
            Step(Direction.Down);
        else
            WalkTo(cell => cell == goal);
        Wait(0.05);
    }

    // ---- Steps

    /// <summary>Walks one straight part of the shortest way.</summary>
    /// <returns>Whether the hero has arrived.</returns>
    bool WalkTo(Func<Vector2Int, bool> isGoal)
    {
        if (isGoal(Here))
        {
            Wait(0.05);
            return true;
        }
        var cameFrom = new Dictionary<Vector2Int, Vector2Int> { [Here] = Here };
        var next = new Queue<Vector2Int>([Here]);
        while (next.TryDequeue(out var cell))
        {
            if (isGoal(cell))
            {
                while (cameFrom[cell] != Here)
                    cell = cameFrom[cell];
                Step(sides.First(side => Here + side == cell));
                return false;
            }
            foreach (var side in sides)
                if ((CanEnter(cell + side) || isGoal(cell + side)) && cameFrom.TryAdd(cell + side, cell))
                    next.Enqueue(cell + side);
        }
        Wait(0.1);
        return false;
    }

    static bool CanEnter(Vector2Int cell) =>
        Places.Grid.CanMove(cell)
        && passable.Contains(Places.Grid.GetAboveFloorId(cell))
        && Places.Grid.GetFloorTransform(cell) is var floor
        && floor?.Get<Door>() is null
        && floor?.Get<RedPortal>() is null
        && floor?.Get<BuildingExit>() is null;

    void Step(Direction side) => Hold(side, 0.05);

    void Hold(Direction side, double seconds)
    {
        var key = Enum.Parse<Key>(side.ToString());
        game.Input.PostKey(key, isDown: true);
        Wait(seconds);
        game.Input.PostKey(key, isDown: false);
        Wait(0.02);
        while (Hero.isMoving)
            Wait(0.01);
    }
}
