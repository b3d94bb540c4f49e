using Velmora.Arranging;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// Shows the path of an enemy: pulsing arrows, a red mark where it is blocked, and a pale copy that walks along it.
/// Everything is calculated from the time.
/// </summary>
sealed class PathPreview(EditedStage stage) : Component, IUpdated
{
    const float StepSeconds = 0.2f;
    const float PulseDelay = 0.1f;
    const float PulseSeconds = 0.4f;
    const float PauseSeconds = 1;

    /// <summary>How much an arrow grows while it pulses.</summary>
    const float PulseGrowth = 0.2f;

    /// <summary>How much the last sign grows while it pulses.</summary>
    const float EndPulseGrowth = 0.35f;

    const float PaleAlpha = 0.5f;

    /// <summary>The arrows lie on the floor, below all things.</summary>
    const int Order = DrawingOrder.FlatThings + 1;

    readonly CellMarks lane = stage.Object.AddChild("Lane").Add<CellMarks>();

    /// <summary>The middles of all cells on the path.</summary>
    readonly List<Vector2> points = [];

    readonly List<SceneObject> signs = [];

    /// <summary>The pale copy of the enemy.</summary>
    SceneObject? paleCopy;

    /// <summary>The last point that the copy has reached.</summary>
    int reachedPoint;

    /// <summary>Number of steps until the path is blocked.</summary>
    int validSteps;

    double beganAt;

    public void Hide()
    {
        foreach (var sign in signs)
            sign.Destroy();
        signs.Clear();
        lane.Clear();
        paleCopy?.Destroy();
        paleCopy = null;
    }

    public void Show(MapFile map, WorkshopObject piece, MapThing thing) =>
        Show(map, piece, thing, MapPath.Read(thing.Parameters.Text("path")));

    /// <param name="map">The map without the piece.</param>
    public void Show(MapFile map, WorkshopObject piece, MapThing thing, IReadOnlyList<Direction> path)
    {
        Hide();
        if (!piece.HasPath || path.Count == 0)
            return;
        validSteps = Placement.ValidSteps(map, thing.Cell, path);
        beganAt = Game.Time.Real.Now;
        points.Clear();
        points.Add(thing.Cell.Centre);
        var cell = thing.Cell;
        for (var i = 0; i < path.Count; i++)
        {
            if (i < validSteps)
                lane.Mark(cell += path[i], "cells/lane");
            Sign(points[i], i <= validSteps ? ArrowTo(path[i]) : "cells/blocked", lies: i <= validSteps);
            points.Add(points[i] + path[i].ToVector2());
        }
        Sign(points[^1], validSteps == path.Count ? "cells/wait" : "cells/blocked", lies: validSteps == path.Count);
        paleCopy = stage.Make(thing);
        foreach (var sprite in paleCopy.FindAllBelow<Sprite>())
            sprite.Alpha *= PaleAlpha;
        reachedPoint = 0;
        Walk();
    }

    static string ArrowTo(Direction way) => $"cells/{way.PictureName()}";

    void Sign(Vector2 place, string picture, bool lies)
    {
        var sign = Object.AddChild("Sign");
        sign.LocalPosition = place + Landscape.Lift;
        sign.Add(new Sprite(picture) { Order = lies ? Order : int.MaxValue / 2 });
        signs.Add(sign);
    }

    public void Update()
    {
        if (paleCopy is null)
            return;
        var now = (float)(Game.Time.Real.Now - beganAt);
        var round = signs.Count * PulseDelay + PauseSeconds;
        for (var i = 0; i < signs.Count; i++)
        {
            var pulse = (now % round - i * PulseDelay) / PulseSeconds;
            var size = i == signs.Count - 1 ? EndPulseGrowth : PulseGrowth;
            signs[i].LocalScale = new Vector2(1 + (pulse is > 0 and < 1 ? size * MathF.Sin(pulse * MathF.PI) : 0));
        }
        Walk();
    }

    /// <summary>Moves the copy: in a circle if the path ends where it begins, otherwise there and back.</summary>
    void Walk()
    {
        var steps = (float)(Game.Time.Real.Now - beganAt) / StepSeconds;
        var isLoop = points[validSteps] == points[0];
        steps %= Math.Max(1, isLoop ? validSteps : 2 * validSteps);
        if (steps > validSteps)
            steps = 2 * validSteps - steps;
        var from = (int)steps;
        paleCopy!.LocalPosition = Vector2.Lerp(points[from], points[Math.Min(from + 1, validSteps)], steps - from);
        if (from == reachedPoint)
            return;
        reachedPoint = from;
        paleCopy.Get<Props.GridThing>()!.UpdateDepth((int)MathF.Round(0.5f - paleCopy.LocalPosition.Y));
    }
}
