namespace Velmora.Engine.Sound.Scores;

/// <summary>A voice that accompanies another one, a third to a sixth away from it.</summary>
sealed class SecondVoice(Key key)
{
    /// <summary>The least distance from the other voice in semitones: a third.</summary>
    const int SmallestGap = 3;

    /// <summary>The greatest distance from the other voice in semitones: a sixth.</summary>
    const int LargestGap = 9;

    /// <summary>How much worse a pitch sounds that isn't in the chord.</summary>
    const double Strangeness = 3;

    /// <summary>How much worse a pitch sounds for each semitone between it and the voice's last one.</summary>
    const double LeapPerSemitone = 0.3;

    int? last;

    /// <summary>Returns the pitch that sounds best with a note of the other voice.</summary>
    /// <param name="isAbove">Whether the second voice is the higher one.</param>
    public int Follow(int leader, bool isAbove, Chord chord)
    {
        var next = Enumerable
            .Range(SmallestGap, LargestGap - SmallestGap + 1)
            .Select(gap => leader + (isAbove ? gap : -gap))
            .Where(pitch => key.Contains(pitch) || chord.Has(pitch))
            .MinBy(pitch =>
                Roughness(Math.Abs(leader - pitch))
                + (chord.Has(pitch) ? 0 : Strangeness)
                + LeapPerSemitone * Math.Abs(pitch - (last ?? pitch))
            );
        last = next;
        return next;
    }

    /// <summary>Thirds and sixths sound best, then the fifth and the fourth.</summary>
    static double Roughness(int gap) =>
        gap switch
        {
            3 or 4 or 8 or 9 => 0,
            7 => 2,
            5 => 2.5,
            _ => 9,
        };
}
