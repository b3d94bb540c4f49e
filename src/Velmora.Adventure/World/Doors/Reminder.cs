using Velmora.Enemies;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// Reminds the player of what a shut door waits for, when the hero comes up to the door, runs into it or stands still.
/// If nothing of that is in view, a <see cref="WayArrow"/> leads there.
/// </summary>
static class Reminder
{
    /// <summary>A hero who has come this near to the gate wants to go on.</summary>
    const float NearCells = 4;

    /// <summary>
    /// In a puzzle the hero also pushes stones about, so only a hero right before the gate, as near as this, wants to
    /// go on.
    /// </summary>
    const float PuzzleReach = 1.2f;

    /// <summary>An enemy this near leaves the player no time to look for others.</summary>
    const float FightReach = 4;

    /// <summary>
    /// The time for which the hero stands still among enemies when the player doesn't know what is left to do.
    /// </summary>
    const float WonderSeconds = 4;

    /// <summary>
    /// Reminds the player each time that the hero comes to the gate. If he begins beside it, he has to go away first.
    /// </summary>
    public static IEnumerator<Wait> WaitAtGate(Stage stage)
    {
        var reach = stage.qtyPuzzleFloors > 0 ? PuzzleReach : NearCells;
        while (!stage.completed)
        {
            yield return Wait.Until(() => !IsAtGate(stage, NearCells));
            yield return Wait.Until(() => IsAtGate(stage, reach) && !IsFighting(stage));
            Show(stage);
        }
    }

    /// <summary>
    /// Reminds the player each time that the hero stands still for long. Puzzles are there to be thought about. Only
    /// the opening's puzzle tells what all of them ask for: it points out the plates until the first stone lies on one.
    /// </summary>
    public static IEnumerator<Wait> WaitForWonder(Stage stage)
    {
        while (!stage.completed && !IsRiddle(stage))
        {
            yield return Wait.Until(static () => Rests.Instance.IsStillFor(WonderSeconds));
            if (!stage.completed && !IsRiddle(stage) && !GameManager.Instance.firstStageTutorial)
                Show(stage);
            yield return Wait.Until(static () => !Rests.Instance.IsStill);
        }
    }

    static bool IsRiddle(Stage stage) =>
        stage.qtyPuzzleFloors > 0 && (!stage.map.Has(MapExtras.Unnumbered) || stage.qtyPuzzleFloorsEnabled > 0);

    static bool IsAtGate(Stage stage, float reach) =>
        stage.GetExitDoor() is { open: false } gate
        && CellsAway(gate) <= reach
        && !GameManager.Instance.firstStageTutorial;

    static bool IsFighting(Stage stage) =>
        stage.enemies.Exists(static enemy => !enemy.dead && CellsAway(enemy) <= FightReach);

    /// <summary>Marks everything that the gate still waits for.</summary>
    public static void Show(Stage stage)
    {
        var missing = Missing(stage);
        missing.ForEach(Mark);
        var isOutOfView = missing.Count > 0 && !missing.Exists(WayArrow.IsInView);
        WayArrow.PointAt(isOutOfView ? missing.MinBy(CellsAway) : null);
    }

    /// <summary>
    /// What the gate still waits for: bells, else plates, else enemies. Plates come before enemies, because the last
    /// plate wins the stage whoever still lives there. A boss needs no reminder.
    /// </summary>
    static List<GridThing> Missing(Stage stage) =>
        stage.bossStage ? []
        : stage.qtyButtonsUnlockDoor > 0 ? [.. stage.buttonsUnlockDoor.Where(bell => !bell.pressed)]
        : stage.qtyPuzzleFloorsEnabled < stage.qtyPuzzleFloors
            ? [.. stage.puzzleFloors.Where(plate => !plate.IsPressed)]
        : [.. stage.enemies.Where(enemy => !enemy.dead)];

    internal static void Mark(GridThing thing)
    {
        if (thing is Enemy enemy)
            EnemyIndicator.Mark(enemy);
        else
            (thing as FloorPiece)?.PointOut();
    }

    static float CellsAway(GridThing thing) =>
        Vector2.Distance(thing.Object.Position, GameManager.Instance.player.Object.Position);
}
