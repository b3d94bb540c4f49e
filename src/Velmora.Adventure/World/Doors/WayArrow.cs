using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.World;

/// <summary>
/// An arrow beside the hero that shows the way to something out of view. It vanishes when that comes into view or is
/// gone.
/// </summary>
public sealed class WayArrow : Component, IUpdated
{
    /// <summary>The distance from the hero's middle to the arrow's tip, in cells.</summary>
    const float Distance = 1.8f;

    /// <summary>The hero's middle, measured from his feet.</summary>
    static readonly Vector2 middle = new(0, 0.6f);

    GridThing goal = null!;

    static SceneObject Hero => GameManager.Instance.player.Object;

    /// <summary>Shows the way to a thing, or to nothing if it is null. The last arrow vanishes.</summary>
    public static void PointAt(GridThing? goal)
    {
        Hero.FindBelow<WayArrow>()?.Object.Destroy();
        if (goal is not null)
            Hero.AddChild("Way").Add(new WayArrow { goal = goal });
    }

    public static bool IsInView(GridThing thing) => CameraController.Instance.Shows(thing.Object.Position);

    protected override void OnCreated() => Object.Add(new Sprite("guide_arrow/arrow") { Order = DrawingOrder.Arrows });

    public void Update()
    {
        var isGone = goal.Object.IsDestroyed || goal is Enemy { dead: true };
        if (isGone || IsInView(goal))
        {
            if (!isGone)
                Reminder.Mark(goal);
            Object.Destroy();
            return;
        }
        var way = Vector2.Normalize(goal.Object.Position - Hero.Position);
        Object.LocalPosition = middle + way * Distance;
        // The arrow's picture points down.
        Object.LocalRotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + 90;
    }
}
