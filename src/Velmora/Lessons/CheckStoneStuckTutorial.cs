using Velmora.Props;

namespace Velmora.Lessons;

/// <summary>
/// Somebody has pushed a stone to where nobody can move it away again: once, the restart button is shown to him. The hint
/// goes as soon as the stage is solved, left or begun anew.
/// </summary>
[MapExtra("stuck-stone-hint")]
public sealed class CheckStoneStuckTutorial : Component, IUpdated
{
    /// <summary>Nobody is told before he has looked around.</summary>
    const float CalmSeconds = 4;
    const float LookSeconds = 0.1f;
    const float HintSeconds = 1;
    const float AroundButton = 20;

    /// <summary>What never gives way. Other stones, bushes and whoever walks may be gone in a moment.</summary>
    static readonly HashSet<string> fixedThings =
    [
        TileCodes.WALL,
        TileCodes.INVISIBLE_WALL,
        TileCodes.BLOCK,
        TileCodes.ANIMATED_BLOCK,
        TileCodes.TREASURE_CHEST,
        TileCodes.INTERACTABLE_PROP,
        TileCodes.TRAP,
    ];

    static readonly Direction[] sides = [Direction.Left, Direction.Up, Direction.Right, Direction.Down];

    // Kept, so that walking makes no garbage.
    readonly Action checkStonesStuck;
    Stone[] stones = [];
    bool checkStones = true;
    bool isShown;
    bool shownBeside;

    public CheckStoneStuckTutorial() => checkStonesStuck = CheckStonesStuck;

    static LocationManager Places => LocationManager.Instance;

    protected override void Start()
    {
        stones = [.. Object.FindAllBelow<Stone>()];
        CallInRealTime(() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove), CalmSeconds);
    }

    protected override void OnDestroyed()
    {
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
        TakeHintAway();
    }

    public void Update()
    {
        if (!isShown)
            return;
        if (Get<Stage>() is { } stage && (stage.completed || stage.IsSolved || stage != Places.currentStage))
            TakeHintAway();
        else if (shownBeside != InputManager.Instance.landscapeMode)
            ShowHint();
    }

    void OnPlayerMove()
    {
        if (checkStones)
            Call(checkStonesStuck, LookSeconds);
    }

    void CheckStonesStuck()
    {
        if (!checkStones || !Array.Exists(stones, IsStuck))
            return;
        checkStones = false;
        CallInRealTime(ShowHint, HintSeconds);
    }

    /// <summary>Off its plate, it stands beside a door or in a corner.</summary>
    static bool IsStuck(Stone stone)
    {
        var cell = stone.currentPosIndex;
        if (Places.Grid.GetFloorTransform(cell)?.Get<PuzzleFloor>() is not null)
            return false;
        var (isBesideWall, isBelowOrAboveWall) = (false, false);
        foreach (var side in sides)
        {
            if (IsDoor(cell + side))
                return true;
            if (Blocks(cell + side))
                (isBesideWall, isBelowOrAboveWall) = (
                    isBesideWall || side.IsHorizontal(),
                    isBelowOrAboveWall || side.IsVertical()
                );
        }
        return isBesideWall && isBelowOrAboveWall;
    }

    static bool Blocks(Vector2Int cell) =>
        !Places.Grid.CanMove(cell) || fixedThings.Contains(Places.Grid.GetAboveFloorId(cell));

    static bool IsDoor(Vector2Int cell) => Places.Grid.GetFloorId(cell) == TileCodes.DOOR;

    /// <summary>Beside wide windows the gamepad has that button.</summary>
    void ShowHint()
    {
        if (ScreenManager.Instance.currentScreen is ScreenBaseModel { LetsPlayerWalk: false })
        {
            // Nobody sees the button now.
            CallInRealTime(ShowHint, HintSeconds);
            return;
        }
        isShown = true;
        shownBeside = InputManager.Instance.landscapeMode;
        var button = shownBeside
            ? VirtualGamepadEnabler.Instance.panelLandscape.RestartButton
            : ScreenIngame.Instance.Top.buttonRestart;
        Game.Canvas.ArrangeNow();
        var size = button.ToScene(button.Size) - button.ToScene(Vector2.Zero);
        ScreenTutorialHighlight.Instance.Set(
            button,
            RestartStageAndDisableHighlight,
            size + new Vector2(AroundButton),
            handOnTop: false,
            flipHand: true
        );
    }

    void RestartStageAndDisableHighlight()
    {
        ScreenIngame.Instance.ButtonRestart();
        TakeHintAway();
    }

    void TakeHintAway()
    {
        if (!isShown)
            return;
        isShown = false;
        ScreenTutorialHighlight.Instance.Disable();
    }
}
