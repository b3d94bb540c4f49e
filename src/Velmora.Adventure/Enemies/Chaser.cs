namespace Velmora.Enemies;

/// <summary>
/// A walker that follows the hero along the shortest way while he is near, then walks back to where it woke and takes up
/// its path again. With <c>mark</c> in its row, a sign over its head tells that it is after him.
/// </summary>
public abstract class Chaser : Walker
{
    Sprite? spriteFollowing;
    ChaseMark? mark;
    bool isChasing;
    float walkTime = 0.2f;
    float moveTimeFollowing = 0.15f;

    /// <summary>By default it notices him within three cells to each side.</summary>
    protected virtual bool NoticesHero => Grid.IsPlayerInNeighborhood(currentPosIndex, distance: 3);

    protected override bool IsRestless => true;
    protected override string HopClip => isChasing ? "Follow" : base.HopClip;

    /// <summary>It swings on after it has landed, and is heard when it stands.</summary>
    protected override float SettleSeconds => 0.39f;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        if (!parameters.Has("mark"))
            return;
        spriteFollowing = Object.AddChild("Following").Add(new Sprite());
        spriteFollowing.Object.Add(new Animator("enemy")).Play("Hunts");
        mark = spriteFollowing.Object.Add(new ChaseMark(animator));
    }

    /// <summary>The "!" hangs before its mark.</summary>
    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        spriteFollowing?.UpdateSpriteDepth(row + 3);
    }

    private protected override void Take(Pace pace)
    {
        base.Take(pace);
        (walkTime, moveTimeFollowing) = (pace.Hop, pace.Hunt);
    }

    /// <summary>He is its prey now, or no longer.</summary>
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

    /// <summary>It looks first: no hop against a wall.</summary>
    protected override Direction? NextStep()
    {
        var notices = NoticesHero;
        if (notices != isChasing)
            OnChase(isChasing = notices);
        IsAstray |= isChasing;
        moveTime = isChasing ? moveTimeFollowing : walkTime;
        var step = isChasing ? StepToHero() : FollowPath();
        return step is null or Direction.None || CanStepOn(currentPosIndex + step.Value) ? step : null;
    }

    protected override Direction Ahead =>
        isChasing ? Grid.SideOfPlayer(currentPosIndex) ?? Direction.None
        : IsAstray ? Direction.None
        : base.Ahead;

    /// <summary>It never loses sight of him, also where it goes up or down.</summary>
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
