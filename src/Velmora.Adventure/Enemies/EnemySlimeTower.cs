namespace Velmora.Enemies;

/// <summary>
/// Slimes that have climbed on each other's heads to be big for once. The tower hops after the hero, leans back and
/// falls on him; then its slimes lie there dizzy. Each blow knocks one slime out of the tower, and the last one is only
/// embarrassed.
/// </summary>
[Template(
    "E-SlimeTower",
    "name=ForestRedSlime xp=30 coins=4:40,5:60 hp=4 art=red_slime above=blue_slime,red_slime,blue_slime voice=slimeTower falls=remains/RedDrops"
)]
[Template(
    "E-TallSlimeTower",
    "name=ForestRedSlime xp=40 coins=5:40,6:60 hp=5 art=blue_slime "
        + "above=red_slime,blue_slime,blue_slime,red_slime voice=slimeTower falls=remains/BlueDrops"
)]
public sealed class EnemySlimeTower : MovingEnemy
{
    /// <summary>How far the tower sees to all sides, in cells.</summary>
    const int SightCells = 4;

    const float LookSeconds = 0.2f;
    const float PauseSeconds = 0.5f;
    const float WarningSeconds = 1.1f;
    const float FallSeconds = 0.3f;
    const float DizzySeconds = 2.4f;

    /// <summary>Time from a blow until the remaining slimes recover.</summary>
    const float StartledSeconds = 0.5f;
    const float RiseSeconds = 0.7f;

    /// <summary>Height of the arrow's tip above the ground.</summary>
    const float ArrowHeight = 1.1f;

    readonly Func<bool> isRested;
    SlimePile pile = null!;

    /// <summary>Hangs over the fallen slimes, where every blow counts and none is answered.</summary>
    StrikeNow strikeNow = null!;
    MarkedLine marks = null!;
    Deed deed;

    /// <summary>The direction in which the tower falls or has fallen.</summary>
    Direction fallWay;

    /// <summary>How many cells the fall covers, besides the tower's own.</summary>
    int fallReach;
    double restedAt;

    public EnemySlimeTower()
    {
        moveTime = 0.35f;
        isRested = () => Game.Time.Game.Now >= restedAt;
    }

    enum Deed
    {
        Stand,
        Aim,
        Fall,
        Lie,
    }

    /// <summary>The cells onto which the tower falls, from the first mark until it has hit the ground.</summary>
    public override IEnumerable<Vector2Int> Threatened =>
        deed is Deed.Aim or Deed.Fall ? Enumerable.Range(1, fallReach).Select(Cell) : [];

    internal override bool IsAboutToStrike(Vector2Int cell)
    {
        for (var i = deed is Deed.Aim or Deed.Fall ? fallReach : 0; i > 0; i--)
            if (Cell(i) == cell)
                return true;
        return false;
    }

    /// <summary>The cells on which the fallen slimes lie. On each of them the hero can strike.</summary>
    internal override IEnumerable<Vector2Int> MetAt =>
        deed == Deed.Lie ? Enumerable.Range(0, fallReach + 1).Select(Cell) : base.MetAt;

    /// <summary>The tower turns transparent where it hides the hero.</summary>
    internal override bool StandsFirm => true;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        marks = Object.AddChild("Marks").Add<MarkedLine>();
        pile = Object.Add<SlimePile>();
        pile.Build(animator, parameters.Text("above").Split(','));
        strikeNow = new StrikeNow(Object, radius: 0.8f);
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        pile.UpdateDepth(row, extra + 3);
        strikeNow.UpdateDepth(row + fallReach, PlayerBumps.BeforeHero);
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
            pile.Face(isLeft: HeroHere?.currentPosIndex.x < currentPosIndex.x);
            if (TryTarget())
            {
                LeanBack();
                yield return Wait.Seconds(WarningSeconds);
                EndAlert();
                // Blows may have left only one slime during the warning.
                if (hp == 1)
                    break;
                Fall();
                yield return Wait.Seconds(FallSeconds);
                Lie();
                yield return Wait.Until(isRested);
                Rise();
                yield return Wait.Seconds(RiseSeconds);
                pile.Stand();
                yield return Wait.Seconds(PauseSeconds);
                continue;
            }
            if (StepNearer() is { } step)
            {
                Say("step_jump");
                Hop(step);
                pile.Hop(step, moveTime);
                yield return UntilEntry;
                TryEnter(step);
                yield return UntilLanding;
                Say("step");
                pile.Stand();
                yield return Wait.Seconds(PauseSeconds - LookSeconds);
            }
            yield return Wait.Seconds(LookSeconds);
        }
        marks.Hide();
        animator.Trigger("Bashful");
    }

    // ---- Choosing where to go

    /// <summary>
    /// Looks for the hero in the tower's row or column, no farther away than the tower is high, with nothing in
    /// between. The tower will fall in that direction.
    /// </summary>
    bool TryTarget()
    {
        if (HeroHere is not { dead: false } || Grid.SideOfPlayer(currentPosIndex) is not { } side)
            return false;
        var isThere = false;
        fallWay = side;
        fallReach = 0;
        for (var cell = currentPosIndex + side; fallReach < hp - 1 && IsOpen(cell); cell += side)
        {
            fallReach++;
            isThere |= Grid.IsPlayer(cell);
        }
        return isThere;
    }

    /// <summary>
    /// Returns the next step towards the hero. The tower waits while he stands on a trap or the like, so that he has
    /// time for that.
    /// </summary>
    Direction? StepNearer()
    {
        if (!Grid.IsPlayerInNeighborhood(currentPosIndex, SightCells) || !Grid.FloorIsEmpty(HeroHere!.currentPosIndex))
            return null;
        var step = StepToHero();
        return IsOpen(currentPosIndex + step) ? step : null;
    }

    /// <summary>Whether a cell is neither blocked nor a trap.</summary>
    bool IsOpen(Vector2Int cell) => CanStepOn(cell) && Grid.FloorIsEmpty(cell);

    // ---- The fall

    void LeanBack()
    {
        deed = Deed.Aim;
        Alert();
        Aim(WarningSeconds + FallSeconds);
        Say("attack_pre");
        marks.Show(fallWay, fallReach);
        pile.LeanBack(fallWay, WarningSeconds / 2);
    }

    void Fall()
    {
        deed = Deed.Fall;
        if (HeroHere is { } hero && IsAboutToStrike(hero.currentPosIndex))
            Aim(FallSeconds);
        else
            Foretell(FallSeconds);
        Say("attack");
        pile.Fall(fallWay, fallReach, FallSeconds);
        UpdateDepth(currentPosIndex.y);
    }

    /// <summary>Strikes whoever is below the fallen slimes, which then lie there dizzy.</summary>
    void Lie()
    {
        deed = Deed.Lie;
        marks.Hide();
        Say("land");
        pile.Lie(fallReach);
        strikeNow.HangAt(fallWay.ToVector2() * fallReach / 2 + new Vector2(0, ArrowHeight));
        strikeNow.Show(DizzySeconds);
        Strike();
        restedAt = Game.Time.Game.Now + DizzySeconds;
    }

    void Rise()
    {
        deed = Deed.Stand;
        strikeNow.Hide();
        FreeCells();
        pile.Rise(RiseSeconds);
        UpdateDepth(currentPosIndex.y);
    }

    /// <summary>
    /// Returns the cell onto which a slime falls. The lowest slime has number 0 and stays on its own cell; the others
    /// fall onto the next ones.
    /// </summary>
    Vector2Int Cell(int number)
    {
        var step = fallWay.ToVector2Int();
        return new(currentPosIndex.x + number * step.x, currentPosIndex.y - number * step.y);
    }

    void Strike()
    {
        CameraController.Shake(duration: 0.2f, amount: 3);
        for (var i = 1; i <= fallReach; i++)
        {
            var cell = Cell(i);
            Particles.Burst(
                "enemy/Thud",
                Object,
                fallWay.ToVector2() * i,
                Extensions.GetSortingOrder(cell.y) + PlayerBumps.BeforeHero
            );
            if (Grid.IsPlayer(cell))
                HeroHere!.ReceiveAttack(AsideFrom(cell), "Red Slime", this);
            if (Grid.AboveFloorIsTotallyEmpty(cell))
                Grid.PutObjectOnPosition(cell, TileCodes.ENEMY, Object);
        }
    }

    /// <summary>
    /// Returns the direction in which the hero is thrown: out of the tower's line, and not onto a trap if that can be
    /// avoided.
    /// </summary>
    Vector2 AsideFrom(Vector2Int cell)
    {
        var side = fallWay.IsHorizontal() ? Direction.Up : Direction.Right;
        return (IsOpen(cell + side) ? side : side.OpositeDirection()).ToVector2();
    }

    void FreeCells()
    {
        for (var i = 1; i <= fallReach; i++)
            if (Grid.GetAboveFloorTransform(Cell(i)) == Object)
                Grid.RemoveObjectFromPosition(Cell(i), TileCodes.ENEMY);
    }

    // ---- Blows

    protected override Vector2Int StruckFrom(Player hero, Direction towards) =>
        deed == Deed.Lie ? hero.currentPosIndex : base.StruckFrom(hero, towards);

    public override bool ReceiveAttack(Vector2 dir, int damage, bool isCritical)
    {
        var isFelt = base.ReceiveAttack(dir, damage, isCritical);
        if (isFelt && dead)
            LostHelmet.FlyIntoSky(this, dir, "saucepan/lost", "misc_saucepan_lost");
        return isFelt;
    }

    /// <summary>Knocks out a slime for each heart that the blow has cost, so a hard blow knocks out two.</summary>
    protected override void OnHurt(Vector2 dir)
    {
        Say("out");
        while (pile.Count > hp)
            KnockOut(dir);
        if (deed is Deed.Aim or Deed.Fall)
            ShortenFall();
        switch (deed)
        {
            case Deed.Stand:
                pile.Drop();
                break;
            case Deed.Aim:
                pile.LeanBack(fallWay, StartledSeconds);
                balloonExclamation.Object.LocalPosition = new Vector2(0, pile.Height);
                break;
            case Deed.Lie:
                restedAt = Game.Time.Game.Now + StartledSeconds;
                strikeNow.LastUntil(restedAt);
                break;
        }
    }

    /// <summary>Frees the last marked cells, because the slimes that would have fallen there are gone.</summary>
    void ShortenFall()
    {
        fallReach = Math.Min(fallReach, hp - 1);
        marks.Show(fallWay, fallReach);
        if (HeroHere is { } hero && !IsAboutToStrike(hero.currentPosIndex))
            LoseAim();
    }

    void KnockOut(Vector2 dir)
    {
        var storey = Math.Min(StruckStorey(dir), pile.Count - 1);
        var template = pile.KnockOut(storey) == "red_slime" ? "E-RedSlime" : "E-BlueSlime";
        KnockedOut.Fly(template, this, Cell(storey), dir);
    }

    /// <summary>
    /// Returns the number of the slime that a blow hits: the one before the hero if the slimes lie, the lowest if they
    /// stand.
    /// </summary>
    int StruckStorey(Vector2 dir)
    {
        for (var i = fallReach; deed == Deed.Lie && i > 0; i--)
            if (Cell(i) == HeroHere?.currentPosIndex + dir.ToDirection())
                return i;
        return 0;
    }

    protected override void OnDie()
    {
        base.OnDie();
        FreeCells();
        marks.Hide();
        strikeNow.Hide();
        pile.Fade();
    }
}
