namespace Velmora.Enemies;

/// <summary>An arrow that quivers in whatever has stopped it, then fades.</summary>
[Template("PR-Arrow", "origin=Trap_Arrow picture=trap_arrow/arrow burst=Chips voice=trapArrow")]
public sealed class ProjectileTrapArrow : Projectile
{
    /// <summary>Distance from the arrow's middle to its tip, in cells.</summary>
    const float HalfLength = 0.275f;

    /// <summary>How long the arrow sticks before it fades.</summary>
    const float StaySeconds = 1;
    const float FadeSeconds = 0.7f;

    readonly Action goHome;

    public ProjectileTrapArrow() => goHome = () => Game.Pools.Return(Object);

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        body.Add(new Animator("trap_arrow"));
    }

    /// <summary>The arrow is too quick for a stone to shield the hero.</summary>
    protected override bool IsBehindStone => false;

    /// <summary>The arrow's tip stops at the edge of the obstacle.</summary>
    protected override float SeenAt(float flown)
    {
        var next = currentPosIndex + Way;
        var obstacle = Grid.GetAboveFloorId(next);
        var fliesOn =
            Grid.FloorIsEmptyForProjectile(next) || obstacle is TileCodes.PLAYER or TileCodes.DESTRUCTIBLE_PROP;
        return fliesOn ? flown : Math.Min(flown, Entered + 1 - StopDistance(obstacle));
    }

    protected override void StopAt(Vector2Int target)
    {
        Game.Mixer.Play("enemy_trapArrow_projectile_stick", at: Object.Position);
        body.Get<Animator>()!.Trigger("Stick");
        LeaveGrid();
        spriteShadow.FadeTo(0, FadeSeconds).Delay(StaySeconds);
        sprite.FadeTo(0, FadeSeconds).Delay(StaySeconds).OnDone(goHome);
    }

    /// <summary>Returns the distance from the middle of the obstacle to the middle of the arrow, in cells.</summary>
    /// <param name="obstacle">The grid's code of the obstacle.</param>
    float StopDistance(string obstacle) =>
        Way switch
        {
            Direction.Up => 0.5f,
            // A wall below the arrow is drawn up to the middle of the cell before it.
            Direction.Down when obstacle == TileCodes.WALL => 1.05f,
            Direction.Down => 0.15f + HalfLength,
            _ when obstacle == TileCodes.WALL => 0.5f + HalfLength,
            _ when obstacle == TileCodes.EMPTY_FLOOR => 0.475f + HalfLength,
            _ => 0.15f + HalfLength,
        };
}
