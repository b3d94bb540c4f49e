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
    enum Deed
    {
        Stand,
        Aim,
        Fall,
        Lie,
    }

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

    readonly FallLine line;
    readonly Func<bool> isRested;
    SlimePile pile = null!;

    /// <summary>Hangs over the fallen slimes, where every blow counts and none is answered.</summary>
    StrikeNow strikeNow = null!;
    MarkedLine marks = null!;
    Deed deed;

    /// <summary>The moment when the fallen slimes have recovered.</summary>
    double restedAt;

    public EnemySlimeTower()
    {
        moveTime = 0.35f;
        line = new FallLine(this);
        isRested = () => Game.Time.Game.Now >= restedAt;
    }

    /// <summary>The cells onto which the tower falls, from the first mark until it has hit the ground.</summary>
    public override IEnumerable<Vector2Int> Threatened => IsStriking ? line.Cells : [];

    internal override bool IsAboutToStrike(Vector2Int cell) => IsStriking && line.NumberAt(cell) is not null;

    bool IsStriking => deed is Deed.Aim or Deed.Fall;

    /// <summary>The cells on which the fallen slimes lie. On each of them the hero can strike.</summary>
    internal override IEnumerable<Vector2Int> MetAt =>
        deed == Deed.Lie ? line.Cells.Prepend(currentPosIndex) : base.MetAt;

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
        strikeNow.UpdateDepth(row + line.Reach, PlayerBumps.BeforeHero);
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
    bool TryTarget() =>
        HeroHere is { dead: false }
        && Grid.SideOfPlayer(currentPosIndex) is { } side
        && line.TryAim(side, mostCells: hp - 1);

    /// <summary>
    /// Returns the next step towards the hero. The tower waits while he stands on a trap or the like, so that he has
    /// time for that.
    /// </summary>
    Direction? StepNearer()
    {
        if (!Grid.IsPlayerInNeighborhood(currentPosIndex, SightCells) || !Grid.FloorIsEmpty(HeroHere!.currentPosIndex))
            return null;
        var step = StepToHero();
        return line.IsOpen(currentPosIndex + step) ? step : null;
    }

    // ---- The fall

    void LeanBack()
    {
        deed = Deed.Aim;
        Alert();
        Aim(WarningSeconds + FallSeconds);
        Say("attack_pre");
        marks.Show(line.Way, line.Reach);
        pile.LeanBack(line.Way, WarningSeconds / 2);
    }

    void Fall()
    {
        deed = Deed.Fall;
        if (HeroHere is { } hero && IsAboutToStrike(hero.currentPosIndex))
            Aim(FallSeconds);
        else
            Foretell(FallSeconds);
        Say("attack");
        pile.Fall(line.Way, line.Reach, FallSeconds);
        UpdateDepth(currentPosIndex.y);
    }

    /// <summary>Ends the fall: the slimes strike whoever is below them, and lie there dizzy.</summary>
    void Lie()
    {
        deed = Deed.Lie;
        marks.Hide();
        Say("land");
        pile.Lie(line.Reach);
        strikeNow.HangAt(line.Way.ToVector2() * line.Reach / 2 + new Vector2(0, ArrowHeight));
        strikeNow.Show(DizzySeconds);
        line.Strike();
        restedAt = Game.Time.Game.Now + DizzySeconds;
    }

    void Rise()
    {
        deed = Deed.Stand;
        strikeNow.Hide();
        line.FreeCells();
        pile.Rise(RiseSeconds);
        UpdateDepth(currentPosIndex.y);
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
        if (IsStriking)
            ShortenFall();
        switch (deed)
        {
            case Deed.Stand:
                pile.Drop();
                break;
            case Deed.Aim:
                pile.LeanBack(line.Way, StartledSeconds);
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
        line.Shorten(mostCells: hp - 1);
        marks.Show(line.Way, line.Reach);
        if (HeroHere is { } hero && !IsAboutToStrike(hero.currentPosIndex))
            LoseAim();
    }

    void KnockOut(Vector2 dir)
    {
        var storey = Math.Min(StruckStorey(dir), pile.Count - 1);
        var template = pile.KnockOut(storey) == "red_slime" ? "E-RedSlime" : "E-BlueSlime";
        KnockedOut.Fly(template, this, line[storey], dir);
    }

    /// <summary>
    /// Returns the number of the slime that a blow hits: the one before the hero if the slimes lie, the lowest if they
    /// stand.
    /// </summary>
    int StruckStorey(Vector2 dir) =>
        deed == Deed.Lie && HeroHere is { } hero ? line.NumberAt(hero.currentPosIndex + dir.ToDirection()) ?? 0 : 0;

    protected override void OnDie()
    {
        base.OnDie();
        line.FreeCells();
        marks.Hide();
        strikeNow.Hide();
        pile.Fade();
    }
}
