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

    /// <summary>The stones are checked so long after the hero's step, when a pushed one has arrived.</summary>
    const float LookSeconds = 0.1f;

    /// <summary>
    /// The hint waits at least so long after a stone got stuck, so that the player may see it himself.
    /// </summary>
    const float PatienceSeconds = 1;

    /// <summary>
    /// The hint ends after this many seconds. By then the player has seen it, and it may cover what he wants to press.
    /// </summary>
    const float HintSeconds = 6;

    /// <summary>How much larger than the restart button its frame is.</summary>
    const float AroundButton = 20;

    // The delegate is kept, so that walking creates no garbage.
    readonly Action checkStonesStuck;
    StoneWays ways = null!;
    PuzzleStone[] stones = [];

    /// <summary>The cells on which the stones lay at the last check.</summary>
    Vector2Int[] cells = [];
    bool hasCarts;

    /// <summary>Whether no stone has got stuck yet. The hint comes only once.</summary>
    bool checkStones = true;
    bool isShown;

    /// <summary>
    /// Whether the virtual gamepad was in use when the hint was shown. It has a restart button of its own.
    /// </summary>
    bool hadGamepad;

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
        else if (hadGamepad != InputManager.Instance.landscapeMode)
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
        yield return Wait.RealSeconds(PatienceSeconds);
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
        hadGamepad = InputManager.Instance.landscapeMode;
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
        CallInRealTime(TakeHintAway, HintSeconds);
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
