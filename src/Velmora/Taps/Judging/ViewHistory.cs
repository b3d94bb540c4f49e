using Velmora.Enemies;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Taps;

/// <summary>
/// A finger comes down where the eye has seen something a moment ago. Meanwhile the picture glides while he walks, and others hop
/// about: so the last moments are remembered.
/// </summary>
sealed class ViewHistory
{
    /// <summary>
    /// The ground glides under the finger: the eye has seen it there so long ago. Whoever walks on and taps would else hit
    /// the next cell in one case of three.
    /// </summary>
    const float GlanceSeconds = 0.12f;

    /// <summary>
    /// In cells: if the picture has moved further since, it flies back at the end of a scene, and nobody aims at what passes by
    /// so fast.
    /// </summary>
    const float Flight = 1.5f;

    /// <summary>
    /// Whoever walks on meanwhile aims at a coin for longer; it is looked for wherever it was seen, in steps of so many cells.
    /// </summary>
    const float AimSeconds = 1;
    const float AimStep = 0.2f;

    /// <summary>A door was seen there so long ago: whoever taps one wants to come in.</summary>
    const float DoorSeconds = 0.4f;

    /// <summary>Somebody who hops about was seen there so long ago.</summary>
    const float ReactionSeconds = 0.7f;

    /// <summary>The same for an enemy far from the hero: there nobody taps for anything else.</summary>
    const float FarReactionSeconds = 1.5f;

    /// <summary>In cells from the hero.</summary>
    const int Far = 3;

    /// <summary>In cells: a press so near to the middle of an enemy's picture hits it.</summary>
    public const float Reach = 0.8f;

    /// <summary>Hardly any stage has more enemies, so that no list of them grows while the player fights.</summary>
    const int Crowd = 16;

    static readonly Vector2 middle = new(0, 0.3f);

    /// <summary>One step as it was seen: where the camera stood, and which enemy was where.</summary>
    sealed class Moment
    {
        public double Time;
        public Vector2 View;
        public readonly List<(Enemy Who, Vector2 Place)> Walkers = new(Crowd);
    }

    // Used again and again: nothing is thrown away while he plays.
    readonly Queue<Moment> moments = new();

    static Game Game => Game.Current;
    static Vector2 View => CameraController.Instance.Object.Position;

    /// <summary>In each step.</summary>
    public void Watch()
    {
        var now = Game.Time.Real.Now;
        var moment =
            moments.TryPeek(out var oldest) && oldest.Time < now - FarReactionSeconds
                ? moments.Dequeue()
                : new Moment();
        (moment.Time, moment.View) = (now, View);
        moment.Walkers.Clear();
        if (LocationManager.Instance.currentStage is { } stage)
            foreach (var enemy in stage.enemies)
                if (enemy is { dead: false, isHidden: false, isSpawning: false, Walks: true })
                    moment.Walkers.Add((enemy, enemy.Object.Position));
        moments.Enqueue(moment);
    }

    /// <returns>
    /// The ground that the eye saw there as the finger set out; and a coin or a door that was seen there earlier, or what lies there now.
    /// </returns>
    public (Vector2 Ground, Vector2 Seen) At(Vector2 place, Location here)
    {
        var now = Game.Canvas.ToWorld(place);
        var (glance, last) = (now, new Vector2(float.PositiveInfinity));
        // The arrow at the window's edge doesn't glide.
        var glides = WayMarker.Instance.MeantBy(place) is null;
        Vector2? coin = null;
        Vector2? door = null;
        foreach (var moment in moments.Reverse().TakeWhile(static moment => IsSince(moment, AimSeconds)))
        {
            var point = now + moment.View - View;
            if (glides && IsSince(moment, GlanceSeconds))
                glance = point;
            if (coin is not null || Vector2.Distance(point, last) < AimStep)
                continue;
            last = point;
            if (HitTest.ThingAt(point, here) is ItemDropCoin)
                coin = point;
            if (IsSince(moment, DoorSeconds))
                door ??= HitTest.DoorAt(point, here)?.Doorway;
        }
        return (Vector2.Distance(glance, now) < Flight ? glance : now, coin ?? door ?? now);
    }

    static bool IsSince(Moment moment, float seconds) => moment.Time >= Game.Time.Real.Now - seconds;

    /// <summary>
    /// Many hop about: a tap beside one is meant for it, and so is one where it was seen, wherever it has got to since. Who stands
    /// still is where he is seen.
    /// </summary>
    public Enemy? WalkerAt(Vector2 place, Location here)
    {
        if (here.IsCalm)
            return null;
        var now = Game.Canvas.ToWorld(place) - Landscape.Lift;
        var isFar = !HitTest
            .CellAt(Game.Canvas.ToWorld(place), here)
            .IsAround(GameManager.Instance.player.currentPosIndex, Far);
        foreach (
            var moment in moments
                .Reverse()
                .TakeWhile(moment => IsSince(moment, isFar ? FarReactionSeconds : ReactionSeconds))
        )
        {
            var point = now + moment.View - View;
            var (found, least) = (default(Enemy), IsSince(moment, GlanceSeconds) ? Reach : 0);
            foreach (var (who, at) in moment.Walkers)
                if (
                    who is { dead: false, isHidden: false }
                    && who.Place == here
                    && DistanceTo(at, point) is var distance
                    && distance <= least
                )
                    (found, least) = (who, distance);
            if (found is not null)
                return found;
        }
        return null;
    }

    /// <summary>0 on the very cell.</summary>
    static float DistanceTo(Vector2 at, Vector2 point)
    {
        var away = Vector2.Abs(point - at);
        return Math.Max(away.X, away.Y) <= 0.5f ? 0 : Vector2.Distance(at + middle, point);
    }
}
