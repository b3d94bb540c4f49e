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
    readonly CellMarks lane = stage.Object.AddChild("Lane").Add<CellMarks>();
    const float StepSeconds = 0.2f;
    const float PulseDelay = 0.1f;
    const float PulseSeconds = 0.4f;
    const float PauseSeconds = 1;
    const float Pulse = 0.2f;
    const float EndPulse = 0.35f;
    const float Pale = 0.5f;

    static readonly string[] arrows = ["cells/left", "cells/right", "cells/up", "cells/down"];

    /// <summary>The arrows lie on the floor, below all things.</summary>
    const int Order = -899;

    readonly List<Vector2> points = [];
    readonly List<SceneObject> signs = [];
    SceneObject? copy;
    int walked;
    int valid;
    double begin;

    public void Hide()
    {
        foreach (var sign in signs)
            sign.Destroy();
        signs.Clear();
        lane.Clear();
        copy?.Destroy();
        copy = null;
    }

    public void Show(MapFile map, WorkshopObject piece, MapThing thing) =>
        Show(map, piece, thing, MapPath.Read(thing.Parameters.Text("path")));

    /// <param name="map">The map without the piece.</param>
    public void Show(MapFile map, WorkshopObject piece, MapThing thing, IReadOnlyList<Direction> path)
    {
        Hide();
        if (!piece.HasPath || path.Count == 0)
            return;
        valid = Placement.ValidSteps(map, thing.Cell, path);
        begin = Game.Time.Real.Now;
        points.Clear();
        points.Add(thing.Cell.Centre);
        var cell = thing.Cell;
        for (var i = 0; i < path.Count; i++)
        {
            if (i < valid)
                lane.Mark(cell += path[i], "cells/lane");
            Sign(points[i], i <= valid ? arrows[(int)path[i]] : "cells/blocked", lies: i <= valid);
            points.Add(points[i] + path[i].ToVector2());
        }
        Sign(points[^1], valid == path.Count ? "cells/wait" : "cells/blocked", lies: valid == path.Count);
        copy = stage.Make(thing);
        foreach (var sprite in copy.FindAllBelow<Sprite>())
            sprite.Alpha *= Pale;
        walked = 0;
        Walk();
    }

    void Sign(Vector2 place, string picture, bool lies)
    {
        var sign = Object.AddChild("Sign");
        sign.LocalPosition = place + Landscape.Lift;
        sign.Add(new Sprite(picture) { Order = lies ? Order : int.MaxValue / 2 });
        signs.Add(sign);
    }

    public void Update()
    {
        if (copy is null)
            return;
        var now = (float)(Game.Time.Real.Now - begin);
        var round = signs.Count * PulseDelay + PauseSeconds;
        for (var i = 0; i < signs.Count; i++)
        {
            var pulse = (now % round - i * PulseDelay) / PulseSeconds;
            var size = i == signs.Count - 1 ? EndPulse : Pulse;
            signs[i].LocalScale = new Vector2(1 + (pulse is > 0 and < 1 ? size * MathF.Sin(pulse * MathF.PI) : 0));
        }
        Walk();
    }

    /// <summary>Moves the copy: in a circle if the path ends where it begins, otherwise there and back.</summary>
    void Walk()
    {
        var steps = (float)(Game.Time.Real.Now - begin) / StepSeconds;
        var isLoop = points[valid] == points[0];
        steps %= Math.Max(1, isLoop ? valid : 2 * valid);
        if (steps > valid)
            steps = 2 * valid - steps;
        var from = (int)steps;
        copy!.LocalPosition = Vector2.Lerp(points[from], points[Math.Min(from + 1, valid)], steps - from);
        if (from == walked)
            return;
        walked = from;
        copy.Get<Props.GridThing>()!.UpdateDepth((int)MathF.Round(0.5f - copy.LocalPosition.Y));
    }
}
