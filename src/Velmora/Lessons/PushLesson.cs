using Velmora.Props;
using Velmora.Taps;

namespace Velmora.Lessons;

/// <summary>
/// Tells the player once that he can keep pushing a stone by holding on. It comes after he has pushed cell by cell, as
/// long as there are stones left to push. Curling stones glide by themselves, so it isn't said where they are.
/// </summary>
public sealed class PushLesson : Manager<PushLesson>
{
    const int TapsBeforeLesson = 2;

    int taps;

    static SaveManager Save => SaveManager.Instance;

    protected override void OnCreated() => Errands.Instance.Pushed += Count;

    protected override void Start() =>
        Hints.Instance.Teach(
            "PushHint",
            IsNeeded,
            static () => Save.KnowsPushes = true,
            isMoment: static () => Array.Exists(Direction.Sides, IsTowardsStone)
        );

    void Count(bool isHeld)
    {
        if (isHeld)
            Save.KnowsPushes = true;
        else
            taps++;
    }

    bool IsNeeded() =>
        taps >= TapsBeforeLesson
        && !Save.KnowsPushes
        && LocationManager.Instance.currentStage
            is { completed: false, IsSolved: false, qtyPuzzleFloors: > 0, slidingStonesPuzzle.Count: 0 };

    /// <summary>Whether a stone that hasn't arrived on a plate yet lies beside the hero.</summary>
    static bool IsTowardsStone(Direction way) =>
        LocationManager.Instance.Grid.ThingAt<PuzzleStone>(GameManager.Instance.player.currentPosIndex + way)
            is { IsOnPlate: false };
}
