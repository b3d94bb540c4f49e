using Velmora.Props;
using Velmora.UI;

namespace Velmora.Taps;

/// <summary>
/// The picture glides while he walks, and a finger comes down where the eye has seen something a moment ago. So the camera's
/// last places are remembered.
/// </summary>
sealed class Glance
{
    /// <summary>
    /// The ground glides under the finger: the eye has seen it there so long ago. Whoever walks on and taps would else hit
    /// the next cell in one case of three.
    /// </summary>
    const float GlanceSeconds = 0.12f;

    /// <summary>In cells. At the end of a scene the picture flies back: nobody aims at what passes by so fast.</summary>
    const float Flight = 1.5f;

    /// <summary>Whoever walks on meanwhile aims at a coin for longer; it is looked for wherever it was seen, in steps of so many cells.</summary>
    const float AimSeconds = 1;
    const float AimStep = 0.2f;

    /// <summary>A door was seen there so long ago: whoever taps one wants to come in.</summary>
    const float DoorSeconds = 0.4f;

    readonly Queue<(double Time, Vector2 Place)> views = new();

    static Game Game => Game.Current;

    /// <summary>In each step.</summary>
    public void Watch()
    {
        var now = Game.Time.Real.Now;
        views.Enqueue((now, CameraController.Instance.Object.Position));
        while (views.Peek().Time < now - AimSeconds)
            views.Dequeue();
    }

    /// <returns>
    /// The ground that the eye saw there as the finger set out; and a coin or a door that was seen there earlier, or what lies there now.
    /// </returns>
    public (Vector2 Ground, Vector2 Seen) At(Vector2 place, Location here)
    {
        var camera = CameraController.Instance.Object.Position;
        var now = Game.Canvas.ToWorld(place);
        var (glance, last) = (now, new Vector2(float.PositiveInfinity));
        // The arrow at the window's edge doesn't glide.
        var glides = WayMarker.Instance.MeantBy(place) is null;
        Vector2? coin = null;
        Vector2? door = null;
        foreach (var (time, view) in views.Reverse())
        {
            var point = now + view - camera;
            if (glides && time >= Game.Time.Real.Now - GlanceSeconds)
                glance = point;
            if (coin is not null || Vector2.Distance(point, last) < AimStep)
                continue;
            last = point;
            if (Meant.ThingAt(point, here) is ItemDropCoin)
                coin = point;
            if (time >= Game.Time.Real.Now - DoorSeconds)
                door ??= Meant.DoorAt(point, here)?.Doorway;
        }
        return (Vector2.Distance(glance, now) < Flight ? glance : now, coin ?? door ?? now);
    }
}
