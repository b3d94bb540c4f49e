namespace Velmora.Enemies;

/// <summary>
/// A walker that follows the hero along the shortest way while he is near, then walks back to where it woke and takes up
/// its path again.
/// </summary>
public abstract class Chaser : Walker
{
    const float WalkSeconds = 0.2f;
    const float ChaseSeconds = 0.15f;

    bool isChasing;

    /// <summary>By default it notices him within three cells to each side.</summary>
    protected virtual bool NoticesHero => Grid.IsPlayerInNeighborhood(currentPosIndex, distance: 3);

    protected override bool IsRestless => true;
    protected override string HopClip => isChasing ? "Follow" : base.HopClip;

    /// <summary>It swings on after it has landed, and is heard when it stands.</summary>
    protected override float SettleSeconds => 0.39f;

    /// <summary>He is its prey now, or no longer.</summary>
    protected virtual void OnChase(bool begins)
    {
        if (begins)
            Say("follow");
    }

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
        moveTime = isChasing ? ChaseSeconds : WalkSeconds;
        var step = isChasing ? StepToHero() : FollowPath();
        return step is null or Direction.None || CanStepOn(currentPosIndex + step.Value) ? step : null;
    }

    protected override void OnStepped()
    {
        if (!IsAstray)
            base.OnStepped();
    }
}
