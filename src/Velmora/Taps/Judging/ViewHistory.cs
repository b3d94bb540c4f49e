using Velmora.Enemies;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Taps;

/// <summary>
/// Remembers what the player has seen in the last moments, because a finger aims at what the eye saw a moment ago.
/// Meanwhile the view may have moved on, and enemies may have hopped away.
/// </summary>
sealed class ViewHistory
{
    /// <summary>
    /// The age of the view at which a finger aims, in seconds. Without it, a player who taps while the hero walks would
    /// hit the next cell in one case of three.
    /// </summary>
    const float GlanceSeconds = 0.12f;

    /// <summary>
    /// If the view has moved by more cells than this, it was flying back after a scene, and nobody has aimed at
    /// anything.
    /// </summary>
    const float Flight = 1.5f;

    /// <summary>
    /// Seconds for which the place of a coin is remembered, since players aim at coins for longer while the hero walks
    /// on.
    /// </summary>
    const float CoinSeconds = 1;

    /// <summary>
    /// Places that lie closer together than this, in cells, count as one: a coin isn't looked for at each of them.
    /// </summary>
    const float SearchStep = 0.2f;

    /// <summary>
    /// Seconds for which the place of a door is remembered. A player who taps a door wants the hero to enter.
    /// </summary>
    const float DoorSeconds = 0.4f;

    /// <summary>Seconds for which the place of a moving enemy is remembered.</summary>
    const float ReactionSeconds = 0.7f;

    /// <summary>
    /// Seconds for which the place of an enemy far from the hero is remembered. Nothing else there would be tapped.
    /// </summary>
    const float FarReactionSeconds = 1.5f;

    /// <summary>
    /// An enemy that has moved on by more cells than this isn't meant any more: nobody aims at one that rushes by.
    /// </summary>
    const float Gone = 2.2f;

    /// <summary>Distance from the hero, in cells, from which an enemy counts as far.</summary>
    const int Far = 3;

    /// <summary>A press within this many cells of the middle of an enemy's picture hits the enemy.</summary>
    public const float Reach = 0.8f;

    /// <summary>Hardly any stage has more enemies, so that no list of them grows while the player fights.</summary>
    const int Crowd = 16;

    static readonly Vector2 middle = new(0, 0.3f);

    /// <summary>The view in one step: the position of the camera and of all moving enemies.</summary>
    sealed class Moment
    {
        public double Time;
        public Vector2 View;
        public readonly List<(Enemy Who, Vector2 Place, float Height)> Walkers = new(Crowd);
    }

    // The moments are used again and again, so that no garbage is created during play.
    readonly Queue<Moment> moments = new();

    static Game Game => Game.Current;
    static Vector2 View => CameraController.Instance.Object.Position;

    /// <summary>Notes in each step what the player sees.</summary>
    public void Watch()
    {
        var now = Game.Time.Real.Now;
        var moment =
            moments.TryPeek(out var oldest) && oldest.Time < now - FarReactionSeconds
                ? moments.Dequeue()
                : new Moment();
        moment.Time = now;
        moment.View = View;
        moment.Walkers.Clear();
        if (LocationManager.Instance.currentStage is { } stage)
            foreach (var enemy in stage.enemies)
                if (enemy is { dead: false, isHidden: false, isSpawning: false, Walks: true })
                    moment.Walkers.Add((enemy, enemy.Object.Position, enemy.SeenHeight));
        moments.Enqueue(moment);
    }

    /// <returns>
    /// The point of the ground that the player saw at this place when the finger set out; and a coin or door that was
    /// seen there earlier, or the point that is there now.
    /// </returns>
    public (Vector2 Ground, Vector2 Seen) At(Vector2 place, Location here)
    {
        var now = Game.Canvas.ToWorld(place);
        var glance = now;
        var last = new Vector2(float.PositiveInfinity);
        // The arrow at the window's edge doesn't move with the view.
        var glides = WayMarker.Instance.MeantBy(place) is null;
        Vector2? coin = null;
        Vector2? door = null;
        foreach (var moment in moments.Reverse().TakeWhile(static moment => IsSince(moment, CoinSeconds)))
        {
            var point = now + moment.View - View;
            if (glides && IsSince(moment, GlanceSeconds))
                glance = point;
            if (coin is not null || Vector2.Distance(point, last) < SearchStep)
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
    /// Returns the moving enemy that was seen near this place in the last moments, wherever it is now; null if there
    /// was none. An enemy that stands still counts only where it is.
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
            Enemy? found = null;
            // A moment ago the player may have missed; what he saw earlier counts only where he hits it.
            var least = IsSince(moment, GlanceSeconds) ? Reach : 0;
            foreach (var (who, at, height) in moment.Walkers)
                if (
                    who is { dead: false, isHidden: false }
                    && who.Place == here
                    && Vector2.Distance(who.Object.Position, at) <= Gone
                    && DistanceTo(at, height, point) is var distance
                    && distance <= least
                )
                {
                    found = who;
                    least = distance;
                }
            if (found is not null)
                return found;
        }
        return null;
    }

    /// <summary>
    /// Returns the distance from a point to the middle of an enemy's picture; 0 on the enemy's own cell, and on its
    /// head, which reaches into the cell behind it.
    /// </summary>
    static float DistanceTo(Vector2 at, float height, Vector2 point)
    {
        var away = point - at;
        var top = Math.Max(0.5f, height - Landscape.Lift.Y);
        return Math.Abs(away.X) <= 0.5f && away.Y >= -0.5f && away.Y <= top ? 0 : Vector2.Distance(at + middle, point);
    }
}
