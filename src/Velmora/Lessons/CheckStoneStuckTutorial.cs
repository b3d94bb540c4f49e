using Velmora.Props;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Shows the restart button, once, when a stone is stuck where it can't be brought onto a plate any more. It is part of
/// each stage with stones. The hint goes after some seconds, or when the stage is solved, left or begun anew.
/// </summary>
[MapExtra("puzzle")]
public sealed class CheckStoneStuckTutorial : Component, IUpdated
{
    /// <summary>Seconds before the first check, in which the player can look around.</summary>
    const float CalmSeconds = 4;
    const float LookSeconds = 0.1f;
    const float HintSeconds = 1;

    /// <summary>
    /// The hint ends after this many seconds. By then the player has seen it, and it may cover what he wants to press.
    /// </summary>
    const float LongestHint = 6;
    const float AroundButton = 20;

    // The delegate is kept, so that walking creates no garbage.
    readonly Action checkStonesStuck;
    StoneWays ways = null!;
    PuzzleStone[] stones = [];

    /// <summary>The cells on which the stones lay at the last check.</summary>
    Vector2Int[] cells = [];
    bool hasCarts;
    bool checkStones = true;
    bool isShown;
    bool shownBeside;

    public CheckStoneStuckTutorial() => checkStonesStuck = CheckStonesStuck;

    static LocationManager Places => LocationManager.Instance;

    protected override void Start()
    {
        var stage = Get<Stage>()!;
        ways = new StoneWays(stage.Grid);
        stones = [.. stage.stones, .. stage.slidingStonesPuzzle];
        cells = Array.ConvertAll(stones, stone => stone.currentPosIndex);
        hasCarts = stage.map.Things.Any(thing => thing.Code == TileCodes.MINECART);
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
        if (IsOver)
            TakeHintAway();
        else if (shownBeside != InputManager.Instance.landscapeMode)
            ShowHint();
    }

    /// <summary>Whether the restart button would lead nowhere: the puzzle is solved, or the hero has left it.</summary>
    bool IsOver => Get<Stage>() is { } stage && (stage.completed || stage.IsSolved || stage != Places.currentStage);

    void OnPlayerMove()
    {
        if (checkStones)
            Call(checkStonesStuck, LookSeconds);
    }

    void CheckStonesStuck()
    {
        for (var i = 0; checkStones && i < stones.Length; i++)
        {
            if (stones[i] is SlidingStonePuzzle { isMoving: true } || stones[i].currentPosIndex == cells[i])
                continue;
            cells[i] = stones[i].currentPosIndex;
            if (!IsStuck(stones[i]))
                continue;
            checkStones = false;
            StartRoutine(Hint());
        }
    }

    /// <summary>
    /// Shows the hint when the hero next stands still. By then he may have solved the puzzle with another stone.
    /// </summary>
    IEnumerator<Wait> Hint()
    {
        yield return Wait.RealSeconds(HintSeconds);
        yield return Wait.Until(() => Rests.Instance.IsStill);
        if (!IsOver)
            ShowHint();
    }

    /// <summary>
    /// Tells whether a stone is stuck: it lies in a corner, or no push can bring it to a plate. A heavy stone may also
    /// block a door. Where carts run, only corners and doors count, because they can carry the hero behind a stone.
    /// </summary>
    bool IsStuck(PuzzleStone stone)
    {
        var cell = stone.currentPosIndex;
        if (ways.IsPlate(cell) || ways.BeltAt(cell) is not null)
            return false;
        if (ways.IsCorner(cell) || stone is Stone && ways.IsBesideDoor(cell))
            return true;
        return !hasCarts && !ways.LeadToPlate(cell, GameManager.Instance.player.currentPosIndex);
    }

    void ShowHint()
    {
        isShown = true;
        shownBeside = InputManager.Instance.landscapeMode;
        var button = ScreenIngame.Instance.RestartButton;
        Game.Canvas.ArrangeNow();
        var size = button.ToScene(button.Size) - button.ToScene(Vector2.Zero);
        ScreenTutorialHighlight.Instance.Set(
            button,
            RestartStageAndDisableHighlight,
            size + new Vector2(AroundButton),
            handOnTop: false,
            flipHand: true
        );
        CancelCall(TakeHintAway);
        CallInRealTime(TakeHintAway, LongestHint);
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
