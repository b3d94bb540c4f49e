namespace Velmora.Enemies;

/// <summary>
/// Slimes who have climbed on each other's heads to be big for once. The tower hops after the hero, leans back and falls
/// on him; then it lies there, dizzy. Each blow knocks one out of it, and the last one is rather embarrassed.
/// </summary>
[Template("E-SlimeTower", "name=ForestRedSlime xp=30 coins=4:40,5:60 hp=4 art=red_slime voice=redSlime")]
public sealed class EnemySlimeTower : MovingEnemy
{
    const string Origin = "Red Slime";

    /// <summary>In cells, to all sides.</summary>
    const int Sight = 4;
    const float LookSeconds = 0.2f;
    const float PauseSeconds = 0.5f;
    const float WarningSeconds = 1.1f;
    const float FallSeconds = 0.3f;
    const float DizzySeconds = 2.4f;

    /// <summary>From a blow until those who are left pull themselves together.</summary>
    const float StartledSeconds = 0.5f;
    const float RiseSeconds = 0.7f;

    /// <summary>In cells, of a slime that is knocked out.</summary>
    const int Flight = 2;

    /// <summary>From its landing until it bursts.</summary>
    const float SitSeconds = 0.3f;

    static readonly Toss toss = new(Seconds: 0.5f, Ease.OutQuad, Stretch: 0.05f, Rise: 0.2f, Fall: 0.3f);

    readonly Func<bool> isRested;
    SlimePile pile = null!;
    MarkedLine? marks;

    /// <summary>There it falls, or has fallen.</summary>
    Direction way;
    int reach;
    bool isFalling;
    bool isLying;
    double restedAt;

    public EnemySlimeTower()
    {
        moveTime = 0.35f;
        isRested = () => Game.Time.Game.Now >= restedAt;
    }

    /// <summary>From the first mark until it has hit the ground.</summary>
    public override IEnumerable<Vector2Int> Threatened
    {
        get
        {
            var cell = currentPosIndex;
            for (var i = 0; isFalling && i < reach; i++)
                yield return cell += way;
        }
    }

    /// <summary>Who stands behind it is seen through it.</summary>
    internal override bool StandsFirm => true;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        pile = Object.Add<SlimePile>();
        pile.Build(animator, ["red_slime", "blue_slime", "red_slime", "blue_slime"]);
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        pile.UpdateDepth(row, extra + 3);
    }

    internal override float SignHeight(float atLeast) => pile.Height;

    public override void WakeUp()
    {
        base.WakeUp();
        StartRoutine(Live());
    }

    IEnumerator<Wait> Live()
    {
        pile.Stand();
        yield return Wait.Seconds(startDelay);
        while (hp > 1)
        {
            if (!SeesHeroInReach())
            {
                if (StepNearer() is { } step)
                {
                    pile.Face(HeroHere?.currentPosIndex.x < currentPosIndex.x);
                    animator.Trigger("Move");
                    Say("step_jump");
                    Hop(step);
                    pile.Hop(moveTime);
                    yield return UntilEntry;
                    TryEnter(step);
                    yield return UntilLanding;
                    Say("step");
                    pile.Stand();
                    yield return Wait.Seconds(PauseSeconds);
                }
                else
                    yield return Wait.Seconds(LookSeconds);
                continue;
            }

            isFalling = true;
            pile.Face(HeroHere?.currentPosIndex.x < currentPosIndex.x);
            Alert();
            Say("attack_pre");
            marks ??= Object.Parent!.AddChild("Marks").Add<MarkedLine>();
            marks.Show(currentPosIndex, way, reach);
            pile.LeanBack(way, WarningSeconds / 2);
            yield return Wait.Seconds(WarningSeconds);

            EndAlert();
            Say("attack");
            pile.Fall(way, reach, FallSeconds);
            UpdateDepth(currentPosIndex.y);
            yield return Wait.Seconds(FallSeconds);

            Land();
            restedAt = Game.Time.Game.Now + DizzySeconds;
            yield return Wait.Until(isRested);

            GetUp();
            yield return Wait.Seconds(RiseSeconds);
            pile.Stand();
            yield return Wait.Seconds(PauseSeconds);
        }
        animator.Trigger("Bashful");
    }

    // ---- Where to

    /// <summary>Its way is free as far as him, and no longer than it is high.</summary>
    bool SeesHeroInReach()
    {
        if (HeroHere is not { dead: false } || Grid.SideOfPlayer(currentPosIndex) is not { } side)
            return false;
        var isNear = false;
        (way, reach) = (side, 0);
        for (var cell = currentPosIndex + side; reach < hp - 1 && IsOpen(cell); cell += side)
        {
            reach++;
            isNear |= Grid.IsPlayer(cell);
        }
        return isNear;
    }

    /// <summary>Whoever minds traps just now has time to do so.</summary>
    Direction? StepNearer()
    {
        if (!Grid.IsPlayerInNeighborhood(currentPosIndex, Sight) || !Grid.FloorIsEmpty(HeroHere!.currentPosIndex))
            return null;
        var step = StepToHero();
        return IsOpen(currentPosIndex + step) ? step : null;
    }

    /// <summary>Neither blocked nor a trap.</summary>
    bool IsOpen(Vector2Int cell) => CanStepOn(cell) && Grid.FloorIsEmpty(cell);

    // ---- Its fall

    void Land()
    {
        (isFalling, isLying) = (false, true);
        marks!.Hide();
        pile.Daze();
        Game.Mixer.Play("misc_wood_knock", at: Object.Position);
        CameraController.Shake(0.2f, 3);
        var cell = currentPosIndex;
        for (var i = 1; i <= reach; i++)
        {
            cell += way;
            Particles.Burst("enemy/Puff", Object, way.ToVector2() * i, Extensions.GetSortingOrder(cell.y) + 18);
            if (Grid.IsPlayer(cell))
                HeroHere!.ReceiveAttack(AsideFrom(cell), Origin, this);
            if (Grid.AboveFloorIsTotallyEmpty(cell))
                Grid.PutObjectOnPosition(cell, TileCodes.ENEMY, Object);
        }
    }

    /// <summary>He is thrown out of the line, to where nothing else hurts him.</summary>
    Vector2 AsideFrom(Vector2Int cell)
    {
        var side = way.IsHorizontal() ? Direction.Down : Direction.Right;
        return (IsOpen(cell + side) ? side : side.OpositeDirection()).ToVector2();
    }

    void GetUp()
    {
        isLying = false;
        FreeCells();
        pile.Rise(RiseSeconds);
        UpdateDepth(currentPosIndex.y);
    }

    void FreeCells()
    {
        var cell = currentPosIndex;
        for (var i = 1; i <= reach; i++)
            if (Grid.GetAboveFloorTransform(cell += way) == Object)
                Grid.RemoveObjectFromPosition(cell, TileCodes.ENEMY);
    }

    // ---- Blows

    protected override void OnHurt(Vector2 dir)
    {
        while (pile.Count > hp)
            KnockOut(dir);
        if (isLying)
            restedAt = Game.Time.Game.Now + StartledSeconds;
        else
            pile.Drop();
    }

    /// <summary>It flies off, sits there for a moment, and bursts.</summary>
    void KnockOut(Vector2 dir)
    {
        var struck = StruckCell(dir);
        var storey = Math.Abs(struck.x - currentPosIndex.x) + Math.Abs(struck.y - currentPosIndex.y);
        var template =
            pile.KnockOut(Math.Min(storey, pile.Count - 1)).Name == "red_slime" ? "E-RedSlime" : "E-BlueSlime";
        var slime = Summoned.Throw(template, this, LandingCell(struck, dir), toss, Origin);
        slime.Call(() => slime.Die(Slayer.Blow), toss.Seconds + SitSeconds);
    }

    /// <summary>He may strike whoever of them lies before him.</summary>
    Vector2Int StruckCell(Vector2 dir) =>
        isLying && dir != Vector2.Zero && HeroHere is { } hero
            ? hero.currentPosIndex + dir.ToDirection()
            : currentPosIndex;

    /// <summary>As far as the blow carries it; else wherever there is room.</summary>
    Vector2Int LandingCell(Vector2Int from, Vector2 dir)
    {
        var cell = from;
        for (var i = 0; i < Flight && dir != Vector2.Zero && HasRoom(cell + dir.ToDirection()); i++)
            cell += dir.ToDirection();
        return cell != from ? cell : Grid.GetNeighborhoodEmptyTiles(from, Flight).Find(HasRoom);
    }

    bool HasRoom(Vector2Int cell) => Grid.TileIsTotallyEmpty(cell) && !Grid.IsPlayer(cell);

    protected override void OnDie()
    {
        base.OnDie();
        FreeCells();
        marks?.Hide();
    }
}
