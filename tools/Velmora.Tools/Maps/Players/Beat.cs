namespace Velmora.Tools.Maps.Players;

/// <summary>When a cell is threatened by a trap: it comes and goes for ever, and whoever has watched it knows when.</summary>
sealed class Beat
{
    /// <summary>A gap of so few looks is none.</summary>
    const int Gap = 6;

    /// <summary>Nobody steps on the beat exactly.</summary>
    const int Margin = 2;

    int? began;
    int last;
    int length;
    int period;

    /// <summary>It has come back at least once, and its trap still lives.</summary>
    public bool IsKnownAt(int look) => period > 0 && look - last <= 2 * period;

    /// <summary>It is threatened now.</summary>
    public void See(int look)
    {
        if (began is null || look - last > Gap)
        {
            (period, length) = (look - began ?? 0, last - began ?? 0);
            began = look;
        }
        last = look;
    }

    /// <summary>At any moment from that look on, for so many looks.</summary>
    public bool IsOn(int look, int looks)
    {
        // Who knows the beat goes as soon as it is over, not when he sees it.
        var end = Math.Max(length, last - began!.Value) - Sight.Delay + Margin;
        var phase = (look - began.Value) % period;
        return phase <= end || phase + looks >= period - Margin / 2;
    }
}
