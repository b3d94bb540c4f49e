namespace Velmora.World;

/// <summary>
/// Shakes the whole picture when something hits hard. Several blows at once count as the hardest of them.
/// </summary>
sealed class Tremble
{
    /// <summary>
    /// The shaking goes on while the game stops for no longer than this, but not through a real pause.
    /// </summary>
    const float LongestStopSeconds = 0.2f;

    readonly List<Blow> blows = [];

    /// <summary>The real time at which the game last moved on.</summary>
    double lastMoment;

    static Game Game => Game.Current;

    readonly record struct Blow(double Begin, double End, float Amount);

    public void Add(float duration, float amount, float delay)
    {
        var begin = Game.Time.Game.Now + delay;
        blows.Add(new Blow(begin, begin + duration, amount));
    }

    /// <summary>Moves the picture on by a step.</summary>
    /// <returns>How far the picture is off its place now.</returns>
    public Vector2 Next()
    {
        if (Game.Time.Game.Delta > 0)
            lastMoment = Game.Time.Real.Now;
        if (blows.Count == 0)
            return Vector2.Zero;
        var now = Game.Time.Game.Now;
        var amount = 0f;
        if (Game.Time.Real.Now - lastMoment <= LongestStopSeconds)
            foreach (var blow in blows)
                if (now >= blow.Begin)
                    amount = Math.Max(amount, blow.Amount);
        var offset = new Vector2(Game.Whims.Between(-amount, amount), Game.Whims.Between(-amount, amount));
        for (var i = blows.Count - 1; i >= 0; i--)
            if (now >= blows[i].End)
                blows.RemoveAt(i);
        return blows.Count == 0 ? Vector2.Zero : offset;
    }
}
