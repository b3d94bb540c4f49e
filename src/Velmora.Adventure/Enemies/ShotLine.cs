using Velmora.World.Landscapes;

namespace Velmora.Enemies;

/// <summary>
/// The way that a shot is about to take: red arrows run over the floor from its shooter's mouth to whatever will stop it,
/// faster and faster. When it leaves they are gone, or run on ahead of it. Where the hero is far away they are faint.
/// </summary>
sealed class ShotLine(Resident shooter) : Drawable
{
    /// <summary>From the first arrow to the shot. Whoever knows it longer before doesn't tell yet.</summary>
    const float Seconds = 1.2f;
    const float FadeSeconds = 0.15f;

    /// <summary>In cells, from one arrow to the next, and from the line's ends until they are seen in full.</summary>
    const float Distance = 0.5f;
    const float Fringe = 0.35f;

    /// <summary>Cells that the arrows run in the first second, and how many more in each further one.</summary>
    const float Speed = 0.8f;
    const float Hurry = 1.8f;

    /// <summary>So near a line must come to the hero to be seen in full, and so far away it is as faint as can be.</summary>
    const float Near = 1.3f;
    const float Far = 3.5f;
    const float Faint = 0.5f;

    readonly Picture arrow = Game.Current.Pictures["enemy/shot-way"];
    Vector2Int from;
    Direction way;
    bool isTwoWay;
    Projectile? flying;
    double begin;
    double end;

    /// <param name="seconds">Until the shot.</param>
    /// <param name="isTwoWay">Another one flies the opposite way.</param>
    public void Show(Vector2Int from, Direction way, float seconds, bool isTwoWay = false)
    {
        var now = Game.Time.Game.Now;
        if (now >= end || (from, way) != (this.from, this.way))
            begin = now;
        (this.from, this.way, this.isTwoWay, end) = (from, way, isTwoWay, now + seconds);
    }

    /// <summary>It flies far: who sees only a part of its way still sees it coming.</summary>
    public void RunAheadOf(Projectile shot) => flying = shot;

    public void Hide() => (end, flying) = (0, null);

    public override void Draw(DrawList list)
    {
        if (flying is { destroyed: false } && flying.Shooter == shooter)
            Draw(list, flying.currentPosIndex, way, Seconds);
        var shown = Seconds - (float)(end - Game.Time.Game.Now);
        if (shown is < 0 or >= Seconds)
            return;
        Draw(list, from, way, shown);
        if (isTwoWay)
            Draw(list, from, way.OpositeDirection(), shown);
    }

    void Draw(DrawList list, Vector2Int from, Direction way, float shown)
    {
        var cells = 0;
        for (var cell = from + way; shooter.Grid.LetsShotPass(cell); cell += way)
            cells++;
        // Whoever turns begins anew on his other side.
        var age = Math.Min(shown, (float)(Game.Time.Game.Now - begin));
        var strength = Math.Min(age / FadeSeconds, 1) * Strength(from, way, cells);
        var step = way.ToVector2();
        var start = from.Centre + step / 2 + Landscape.Lift;
        var turned = new Matrix3x2(step.X, step.Y, -step.Y, step.X, 0, 0) * (1f / Frame.ArtPixels);
        for (var at = (Speed + Hurry / 2 * shown) * shown % Distance; at < cells; at += Distance)
        {
            turned.Translation = start + step * at;
            var alpha = strength * Math.Min(1, Math.Min(at, cells - at) / Fringe);
            var look = new Look(Color.White.WithAlpha(alpha), Unlit: true);
            list.Add(arrow, turned * shooter.Place.Object.World, Landscape.OnTheFloor, look);
        }
    }

    /// <summary>By the hero's distance from the line.</summary>
    float Strength(Vector2Int from, Direction way, int cells)
    {
        if (shooter.Place.Hero is not { } hero)
            return Faint;
        var step = way.ToVector2();
        var hence = hero.Object.LocalPosition - from.Centre;
        var nearest = step * Math.Clamp(Vector2.Dot(hence, step), 0, cells);
        var distance = Vector2.Distance(hence, nearest);
        return float.Lerp(1, Faint, Math.Clamp((distance - Near) / (Far - Near), 0, 1));
    }
}
