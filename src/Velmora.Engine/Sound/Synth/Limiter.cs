namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// Turns the music down for a moment when it would become too loud, and slowly up again. It delays the music a little, so
/// that it is turned down before the peak comes.
/// </summary>
public sealed class Limiter
{
    /// <summary>The length of a step in samples.</summary>
    public const int Step = 64;

    /// <summary>The highest level that the limiter lets through: −3.6 dB.</summary>
    const float HighestLevel = 0.66f;

    /// <summary>How much the volume recovers with each step. From half to full volume it takes 60 ms.</summary>
    const float RecoveryPerStep = 0.012f;

    readonly float[] left = new float[Step];
    readonly float[] right = new float[Step];
    float gain = 1;
    float neededGain = 1;

    public void Clear()
    {
        Array.Clear(left);
        Array.Clear(right);
        gain = 1;
        neededGain = 1;
    }

    /// <param name="one">The left side, in whole steps.</param>
    /// <param name="other">The right side, as long as the left one.</param>
    public void Limit(Span<float> one, Span<float> other)
    {
        for (var from = 0; from < one.Length; from += Step)
            LimitStep(one.Slice(from, Step), other.Slice(from, Step));
    }

    void LimitStep(Span<float> one, Span<float> other)
    {
        var peak = 0f;
        for (var i = 0; i < Step; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(one[i]), Math.Abs(other[i])));

        // At the border between two steps the volume is low enough for both, so it is for every sample in between.
        var next = Math.Min(1, HighestLevel / Math.Max(peak, HighestLevel));
        var target = Math.Min(Math.Min(neededGain, next), gain + RecoveryPerStep);
        neededGain = next;
        var change = (target - gain) / Step;
        for (var i = 0; i < Step; i++)
        {
            gain += change;
            (one[i], left[i]) = (left[i] * gain, one[i]);
            (other[i], right[i]) = (right[i] * gain, other[i]);
        }
        gain = target;
    }
}
