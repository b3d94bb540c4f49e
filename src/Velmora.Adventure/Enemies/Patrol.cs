namespace Velmora.Enemies;

/// <summary>
/// A path of single steps that an enemy walks for ever: a closed path round and round, any other path there and back.
/// </summary>
sealed class Patrol(Direction[] path)
{
    readonly bool isLoop = path.Aggregate(Vector2.Zero, (place, step) => place + step.ToVector2()) == Vector2.Zero;
    int pathIndex;

    /// <summary>1 on the way there, -1 on the way back.</summary>
    int pathIncrementDirection = 1;

    public bool IsEmpty => path.Length == 0;

    public Direction Next => pathIncrementDirection == 1 ? path[pathIndex] : path[pathIndex].OpositeDirection();

    /// <summary>Called when the next step has been made.</summary>
    public void Advance()
    {
        pathIndex += pathIncrementDirection;
        if (pathIndex < 0 || isLoop && pathIndex == path.Length)
            Restart();
        else if (pathIndex == path.Length)
        {
            pathIndex = path.Length - 1;
            pathIncrementDirection = -1;
        }
    }

    /// <summary>Sends the enemy back on the way on which it has come.</summary>
    /// <returns>False at the path's beginning, because no step has led there.</returns>
    public bool TurnBack()
    {
        var last = pathIndex - pathIncrementDirection;
        if (last < 0 || last >= path.Length)
            return false;
        pathIndex = last;
        pathIncrementDirection = -pathIncrementDirection;
        return true;
    }

    public void Restart()
    {
        pathIndex = 0;
        pathIncrementDirection = 1;
    }
}
