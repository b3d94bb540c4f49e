namespace Velmora.Tools.Maps.Players;

/// <summary>
/// The rhythm in which a trap threatens a cell. Simulated players learn it by watching: they look at the stage
/// <see cref="Sight.LooksPerSecond"/> times a second, so that all times here are numbers of looks.
/// </summary>
sealed class Beat
{
    /// <summary>The most looks without a threat that still belong to the same strike of the trap.</summary>
    const int LongestPause = 6;

    /// <summary>
    /// The looks for which the player still keeps off after a strike, and before the next one. No player steps exactly
    /// on the beat.
    /// </summary>
    const int LooksAfterStrike = 2;
    const int LooksBeforeStrike = 1;

    int? strikeBegan;
    int lastThreat;
    int strikeLength;
    int period;

    /// <summary>Whether the trap has struck at least twice and is still active.</summary>
    public bool IsKnownAt(int look) => period > 0 && look - lastThreat <= 2 * period;

    /// <summary>Notes that the cell is threatened at this look.</summary>
    public void See(int look)
    {
        if (strikeBegan is not { } began)
            strikeBegan = look;
        else if (look - lastThreat > LongestPause)
        {
            period = look - began;
            strikeLength = lastThreat - began;
            strikeBegan = look;
        }
        lastThreat = look;
    }

    /// <summary>
    /// Whether the trap threatens the cell at any moment within the given number of looks, from the given look on. The
    /// beat must be known: see <see cref="IsKnownAt"/>.
    /// </summary>
    public bool IsDangerous(int look, int looks)
    {
        // A player who knows the beat leaves as soon as the strike is over, without the delay of seeing it end.
        var end = Math.Max(strikeLength, lastThreat - strikeBegan!.Value) - Sight.ReactionLooks + LooksAfterStrike;
        var phase = (look - strikeBegan.Value) % period;
        return phase <= end || phase + looks >= period - LooksBeforeStrike;
    }
}
