using Velmora.Enemies;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// Somebody comes up to a shut door, runs into it, or stands there and wonders, and sees what it waits for. If none of that
/// is in view, an arrow beside him shows the way until he comes there.
/// </summary>
public sealed class Reminder : Component, IUpdated
{
    const int AboveEverything = 3000;

    /// <summary>Whoever has come so near to the gate wants to go on.</summary>
    const float Reach = 4;

    /// <summary>Stones are pushed about there, too: among them he stands right before it.</summary>
    const float PuzzleReach = 1.2f;

    /// <summary>So near, enemies leave nobody time to look for others.</summary>
    const float FightReach = 4;

    /// <summary>Whoever stands still for so long among enemies doesn't know what is left to do.</summary>
    const float WonderSeconds = 4;

    /// <summary>He has seen where they are, and fights without arrows.</summary>
    const float MarkSeconds = 5;

    /// <summary>Of its tip from his middle.</summary>
    const float Distance = 1.8f;
    static readonly Vector2 middle = new(0, 0.6f);

    GridThing goal = null!;

    static SceneObject Hero => GameManager.Instance.player.Object;

    /// <summary>Once each time that he comes there. Where he begins beside the gate, he has to go away first.</summary>
    public static IEnumerator<Wait> WaitAtGate(Stage stage)
    {
        var reach = stage.qtyPuzzleFloors > 0 ? PuzzleReach : Reach;
        while (!stage.completed)
        {
            yield return Wait.Until(() => !IsAtGate(stage, Reach));
            yield return Wait.Until(() => IsAtGate(stage, reach) && !IsFighting(stage));
            Show(stage);
        }
    }

    /// <summary>Once each time that he stands still. Puzzles are there to be thought about.</summary>
    public static IEnumerator<Wait> WaitForWonder(Stage stage)
    {
        while (!stage.completed && stage.qtyPuzzleFloors == 0)
        {
            yield return Wait.Until(static () => Rests.Instance.IsStillFor(WonderSeconds));
            if (!stage.completed && !GameManager.Instance.firstStageTutorial)
                Show(stage);
            yield return Wait.Until(static () => !Rests.Instance.IsStill);
        }
    }

    static bool IsAtGate(Stage stage, float reach) =>
        stage.GetExitDoor() is { open: false } gate && Steps(gate) <= reach && !GameManager.Instance.firstStageTutorial;

    static bool IsFighting(Stage stage) =>
        stage.enemies.Exists(static enemy => !enemy.dead && Steps(enemy) <= FightReach);

    public static void Show(Stage stage)
    {
        var missing = Missing(stage);
        missing.ForEach(Mark);
        Hero.FindBelow<Reminder>()?.Object.Destroy();
        if (missing.Count > 0 && !missing.Exists(IsInView))
            Hero.AddChild("Way").Add(new Reminder { goal = missing.MinBy(Steps)! });
    }

    /// <summary>
    /// Bells, else plates, for the last of them wins the stage whoever still lives there, else enemies. A boss is seen well
    /// enough.
    /// </summary>
    static List<GridThing> Missing(Stage stage) =>
        stage.bossStage ? []
        : stage.qtyButtonsUnlockDoor > 0 ? [.. stage.buttonsUnlockDoor.Where(bell => !bell.pressed)]
        : stage.qtyPuzzleFloors > 0 ? [.. stage.puzzleFloors.Where(plate => !plate.IsPressed)]
        : [.. stage.enemies.Where(enemy => !enemy.dead)];

    static void Mark(GridThing thing)
    {
        if (thing is Enemy enemy)
            EnemyIndicator.Mark(enemy, MarkSeconds);
        else
            (thing as FloorPiece)?.PointOut();
    }

    static float Steps(GridThing thing) => Vector2.Distance(thing.Object.Position, Hero.Position);

    static bool IsInView(GridThing thing) => CameraController.Instance.Shows(thing.Object.Position);

    protected override void OnCreated() => Object.Add(new Sprite("guide_arrow/arrow") { Order = AboveEverything });

    public void Update()
    {
        var isGone = goal.Object.IsDestroyed || goal is Enemy { dead: true };
        if (isGone || IsInView(goal))
        {
            if (!isGone)
                Mark(goal);
            Object.Destroy();
            return;
        }
        var way = Vector2.Normalize(goal.Object.Position - Hero.Position);
        Object.LocalPosition = middle + way * Distance;
        // Unturned it points down.
        Object.LocalRotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + 90;
    }
}
