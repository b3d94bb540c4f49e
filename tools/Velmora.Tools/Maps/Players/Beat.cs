namespace Velmora.Tools.Maps.Players;

/// <summary>The rhythm in which a trap threatens a cell. Simulated players learn it by watching.</summary>
sealed class Beat
{
    /// <summary>The most looks without a threat that still belong to the same strike of the trap.</summary>
    const int Gap = 6;

    /// <summary>Looks of tolerance, because no player steps exactly on the beat.</summary>
    const int Margin = 2;

    int? began;
    int last;
    int length;
    int period;

    /// <summary>Whether the trap has struck at least twice and is still active.</summary>
    public bool IsKnownAt(int look) => period > 0 && look - last <= 2 * period;

    /// <summary>Notes that the cell is threatened at this look.</summary>
    public void See(int look)
    {
        if (began is null || look - last > Gap)
        {
            period = look - began ?? 0;
            length = last - began ?? 0;
            began = look;
        }
        last = look;
    }

    /// <summary>
    /// Whether the trap threatens the cell at any moment within the given number of looks, from the given look on.
    /// </summary>
    public bool IsOn(int look, int looks)
    {
        // A player who knows the beat leaves as soon as the strike is over, without the delay of seeing it end.
        var end = Math.Max(length, last - began!.Value) - Sight.Delay + Margin;
        var phase = (look - began.Value) % period;
        return phase <= end || phase + looks >= period - Margin / 2;
    }
}
