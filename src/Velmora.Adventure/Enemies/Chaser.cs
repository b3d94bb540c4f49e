namespace Velmora.Enemies;

/// <summary>
/// A walking enemy that follows the hero along the shortest way while he is near, then returns to the cell where it
/// woke and takes up its path again. With <c>mark</c> in its template, a sign over its head shows that it is chasing
/// the hero.
/// </summary>
public abstract class Chaser : Walker
{
    ChaseMark? mark;
    bool isChasing;

    /// <summary>Duration of a hop while the enemy isn't chasing the hero.</summary>
    float walkTime;

    /// <summary>Duration of a hop during a chase.</summary>
    float moveTimeFollowing = 0.15f;

    /// <summary>Whether the enemy notices the hero, by default within three cells to each side.</summary>
    protected virtual bool NoticesHero => Grid.IsPlayerInNeighborhood(currentPosIndex, distance: 3);

    protected override bool IsRestless => true;
    protected override string HopClip => isChasing ? "Follow" : base.HopClip;

    protected override Direction Ahead =>
        isChasing ? Grid.SideOfPlayer(currentPosIndex) ?? Direction.None
        : IsAstray ? Direction.None
        : base.Ahead;

    /// <summary>The enemy swings on after it has landed, so the sound of its landing comes later.</summary>
    protected override float SettleSeconds => 0.39f;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        walkTime = moveTime;
        if (!parameters.Has("mark"))
            return;
        var sign = aboveGround.AddChild("Following");
        sign.Add(new Sprite());
        sign.Add(new Animator("enemy")).Play("Hunts");
        mark = sign.Add(new ChaseMark(animator));
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        mark?.UpdateDepth(row);
    }

    private protected override void SetPace(Pace pace)
    {
        base.SetPace(pace);
        walkTime = pace.Hop;
        moveTimeFollowing = pace.Chase;
    }

    /// <summary>Called when the enemy begins or ends a chase.</summary>
    protected virtual void OnChase(bool begins)
    {
        ShowMark(begins);
        if (begins)
            Say("follow");
    }

    protected void ShowMark(bool isSeen) => mark?.Show(isSeen);

    public override void WakeUp()
    {
        isChasing = false;
        base.WakeUp();
    }

    /// <summary>Begins a chase when the hero is near, and ends it when he has escaped.</summary>
    protected override void LookAround()
    {
        var notices = NoticesHero;
        if (notices != isChasing)
        {
            isChasing = notices;
            OnChase(notices);
        }
        moveTime = isChasing ? moveTimeFollowing : walkTime;
        if (isChasing)
            IsAstray = true;
        else
            TakeUpPath();
    }

    /// <summary>
    /// Returns null if the next cell isn't free, so that the enemy doesn't hop against a wall, and while the hero lies
    /// fallen, so that it doesn't hop onto him.
    /// </summary>
    protected override Direction? NextStep()
    {
        if (isChasing && HeroHere is { dead: true })
            return null;
        var step = isChasing ? StepToHero() : FollowPath();
        return step is null or Direction.None || CanStepOn(currentPosIndex + step.Value) ? step : null;
    }

    /// <summary>During a chase the enemy keeps looking at the hero, even when it goes up or down.</summary>
    protected override void Face(Direction side)
    {
        base.Face(side);
        if (isChasing && side.IsVertical())
            FaceHero();
    }

    protected override void OnStepped()
    {
        if (!IsAstray)
            base.OnStepped();
    }

    protected override void OnDie()
    {
        base.OnDie();
        ShowMark(false);
    }
}
