using Velmora.World.Landscapes;

namespace Velmora.Enemies;

/// <summary>
/// Shows the way that a shot is about to take: red arrows run over the floor from the shooter to whatever will stop the
/// shot, faster and faster. When the shot is fired the arrows vanish, or run on ahead of it. Where the hero is far away
/// they are faint.
/// </summary>
sealed class ShotLine(Resident shooter) : Drawable
{
    /// <summary>How long before the shot the arrows appear, even if its time is known earlier.</summary>
    const float ForesightSeconds = 1.2f;
    const float FadeSeconds = 0.15f;

    /// <summary>Distance between two arrows, in cells.</summary>
    const float ArrowDistance = 0.5f;

    /// <summary>The length over which the arrows fade at both ends of the line, in cells.</summary>
    const float FadeLength = 0.35f;

    /// <summary>The arrows' speed at the beginning, in cells a second.</summary>
    const float ArrowSpeed = 0.8f;

    /// <summary>How much faster the arrows get in each second, in cells a second.</summary>
    const float Acceleration = 1.8f;

    /// <summary>A line this near to the hero is fully visible, in cells.</summary>
    const float NearCells = 1.3f;

    /// <summary>A line this far from the hero is <see cref="FaintAlpha"/>, in cells.</summary>
    const float FarCells = 3.5f;

    /// <summary>Opacity of a line that is far from the hero.</summary>
    const float FaintAlpha = 0.5f;

    readonly Picture arrow = Game.Current.Pictures["enemy/shot-way"];
    Vector2Int from;
    Direction way;
    bool isTwoWay;
    Projectile? flying;
    double begin;
    double end;

    /// <param name="seconds">Seconds until the shot.</param>
    /// <param name="isTwoWay">Whether another shot flies the opposite way.</param>
    public void Show(Vector2Int from, Direction way, float seconds, bool isTwoWay = false)
    {
        var now = Game.Time.Game.Now;
        if (now >= end || (from, way) != (this.from, this.way))
            begin = now;
        this.from = from;
        this.way = way;
        this.isTwoWay = isTwoWay;
        end = now + seconds;
    }

    /// <summary>
    /// Lets the arrows run ahead of a shot that flies far, so that a player who sees only a part of its way still sees
    /// it coming.
    /// </summary>
    public void RunAheadOf(Projectile shot) => flying = shot;

    public void Hide()
    {
        end = 0;
        flying = null;
    }

    public override void Draw(DrawList list)
    {
        if (flying is { destroyed: false } && flying.Shooter == shooter)
            Draw(list, flying.currentPosIndex, way, ForesightSeconds);
        var shown = ForesightSeconds - (float)(end - Game.Time.Game.Now);
        if (shown is < 0 or >= ForesightSeconds)
            return;
        Draw(list, from, way, shown);
        if (isTwoWay)
            Draw(list, from, way.OpositeDirection(), shown);
    }

    /// <param name="muzzle">The cell from which the arrows run.</param>
    void Draw(DrawList list, Vector2Int muzzle, Direction side, float shown)
    {
        var cells = 0;
        for (var cell = muzzle + side; shooter.Grid.LetsShotPass(cell); cell += side)
            cells++;
        // When the shooter turns, the line fades in anew on the other side.
        var age = Math.Min(shown, (float)(Game.Time.Game.Now - begin));
        var strength = Math.Min(age / FadeSeconds, 1) * Strength(muzzle, side, cells);
        var step = side.ToVector2();
        var start = muzzle.Centre + step / 2 + Landscape.Lift;
        var turned = new Matrix3x2(step.X, step.Y, -step.Y, step.X, 0, 0) * (1f / Frame.ArtPixels);
        for (var at = (ArrowSpeed + Acceleration / 2 * shown) * shown % ArrowDistance; at < cells; at += ArrowDistance)
        {
            turned.Translation = start + step * at;
            var alpha = strength * Math.Min(1, Math.Min(at, cells - at) / FadeLength);
            var look = new Look(Color.White.WithAlpha(alpha), Unlit: true);
            list.Add(arrow, turned * shooter.Place.Object.World, Landscape.OnTheFloor, look);
        }
    }

    /// <summary>Returns the line's opacity, which depends on the hero's distance from it.</summary>
    float Strength(Vector2Int muzzle, Direction side, int cells)
    {
        if (shooter.Place.Hero is not { } hero)
            return FaintAlpha;
        var step = side.ToVector2();
        var hence = hero.Object.LocalPosition - muzzle.Centre;
        var nearest = step * Math.Clamp(Vector2.Dot(hence, step), 0, cells);
        var distance = Vector2.Distance(hence, nearest);
        return float.Lerp(1, FaintAlpha, Math.Clamp((distance - NearCells) / (FarCells - NearCells), 0, 1));
    }
}
