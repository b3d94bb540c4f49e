using Velmora.Props;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Lives in each stage with stones. Somebody has pushed one to where nobody can bring it onto a plate any more: once, the
/// restart button is shown to him. The hint goes after a while, or when the stage is solved, left or begun anew.
/// </summary>
[MapExtra("puzzle")]
public sealed class CheckStoneStuckTutorial : Component, IUpdated
{
    /// <summary>Nobody is told before he has looked around.</summary>
    const float CalmSeconds = 4;
    const float LookSeconds = 0.1f;
    const float HintSeconds = 1;

    /// <summary>Then he has seen it, and may want to look at his stones or press something else.</summary>
    const float LongestHint = 6;
    const float AroundButton = 20;

    // Kept, so that walking makes no garbage.
    readonly Action checkStonesStuck;
    StoneWays ways = null!;
    PuzzleStone[] stones = [];

    /// <summary>Where each of them lay when it was last judged.</summary>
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

    /// <summary>Once he stands there and wonders.</summary>
    IEnumerator<Wait> Hint()
    {
        yield return Wait.RealSeconds(HintSeconds);
        yield return Wait.Until(() => Rests.Instance.IsStill);
        ShowHint();
    }

    /// <summary>
    /// Off plates and belts, it stands in a corner, or where no push helps. A heavy one may also bar a door. Carts lead
    /// behind stones in ways of their own.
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

    /// <summary>Beside wide windows the gamepad has that button.</summary>
    void ShowHint()
    {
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
