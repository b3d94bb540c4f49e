namespace Velmora.World;

/// <summary>Pulls something to a goal that may move, as a spring that never swings beyond it.</summary>
sealed class Spring
{
    Vector2 velocity;

    public void Stop() => velocity = Vector2.Zero;

    /// <summary>Moves on by some seconds.</summary>
    /// <param name="smoothTime">About how many seconds the way to the goal takes.</param>
    /// <returns>The new position.</returns>
    public Vector2 Advance(Vector2 position, Vector2 goal, float smoothTime, float seconds)
    {
        var stiffness = 2 / smoothTime;
        var decay = MathF.Exp(-stiffness * seconds);
        var distance = position - goal;
        var impulse = (velocity + stiffness * distance) * seconds;
        velocity = (velocity - stiffness * impulse) * decay;
        return goal + (distance + impulse) * decay;
    }
}
