namespace Velmora.Enemies;

/// <summary>
/// A walker that follows the hero along the shortest way while he is near, then walks back to where it woke and takes up
/// its path again.
/// </summary>
public abstract class Chaser : Walker
{
    enum Aim
    {
        Patrol,
        Hero,
        Start,
    }

    const float WalkSeconds = 0.2f;
    const float ChaseSeconds = 0.15f;

    readonly List<Vector2Int> way = [];
    Vector2Int startPosIndex;
    Aim aim;

    /// <summary>It notices him within so many cells to each side.</summary>
    protected virtual int Sight => 3;

    protected override bool IsRestless => true;
    protected override string HopClip => aim == Aim.Hero ? "Follow" : base.HopClip;

    public override void WakeUp()
    {
        startPosIndex = currentPosIndex;
        base.WakeUp();
    }

    /// <summary>It looks first: no hop against a wall.</summary>
    protected override Direction? NextStep()
    {
        var sees = Locations.IsPlayerInNeighborhood(currentPosIndex, Sight);
        moveTime = sees ? ChaseSeconds : WalkSeconds;
        var step = sees ? Follow(GameManager.Instance.player.currentPosIndex) : GoHome();
        return step is null or Direction.None || Locations.AboveFloorIsEmpty(currentPosIndex + step.Value)
            ? step
            : null;
    }

    protected override void OnStepped()
    {
        if (aim == Aim.Patrol)
            Patrol.Advance();
    }

    /// <summary>Where no way leads to him, it keeps beside him.</summary>
    Direction Follow(Vector2Int hero)
    {
        if (aim != Aim.Hero)
            Say("follow");
        aim = Aim.Hero;
        return StepTo(hero) ?? (currentPosIndex.x < hero.x ? Direction.Right : Direction.Left);
    }

    Direction? GoHome()
    {
        if (aim != Aim.Patrol && currentPosIndex == startPosIndex)
        {
            aim = Aim.Patrol;
            Patrol.Restart();
        }
        if (aim == Aim.Patrol)
            return Patrol.IsEmpty ? null : Patrol.Next;
        aim = Aim.Start;
        return StepTo(startPosIndex) ?? Direction.Up;
    }

    Direction? StepTo(Vector2Int target)
    {
        Locations.currentLocation!.FindPath(currentPosIndex, target, way);
        return way is [var next, ..]
            ? new Vector2Int(next.x - currentPosIndex.x, currentPosIndex.y - next.y).ToDirection()
            : null;
    }
}
