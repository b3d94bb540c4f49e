using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.World;

/// <summary>
/// Somebody runs into a shut door, and sees what it waits for. If none of that is in view, an arrow beside him shows the way
/// until he comes there.
/// </summary>
public sealed class Reminder : Component, IUpdated
{
    const int AboveEverything = 3000;

    /// <summary>Of its tip from his middle.</summary>
    const float Distance = 1.8f;
    static readonly Vector2 middle = new(0, 0.6f);

    GridThing goal = null!;

    static SceneObject Hero => GameManager.Instance.player.Object;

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
        : stage.qtyButtonsUnlockDoorPressed < stage.qtyButtonsUnlockDoor
            ? [.. stage.buttonsUnlockDoor.Where(bell => !bell.pressed)]
        : stage.qtyPuzzleFloorsEnabled < stage.qtyPuzzleFloors
            ? [.. stage.puzzleFloors.Where(plate => !plate.IsPressed)]
        : [.. stage.enemies.Where(enemy => !enemy.dead)];

    static void Mark(GridThing thing)
    {
        if (thing is Enemy enemy)
            EnemyIndicator.Mark(enemy);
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
