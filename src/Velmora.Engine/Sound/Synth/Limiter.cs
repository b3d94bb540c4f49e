namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// Turns the music down for a moment when it would become too loud, and slowly up again. It delays the music a little,
/// so that it is turned down before the peak comes.
/// </summary>
public sealed class Limiter
{
    /// <summary>The length of a step in samples.</summary>
    public const int Step = 64;

    /// <summary>The highest level that the limiter lets through: −3.6 dB.</summary>
    const float HighestLevel = 0.66f;

    /// <summary>How much the volume recovers with each step. From half to full volume it takes 60 ms.</summary>
    const float RecoveryPerStep = 0.012f;

    /// <summary>The last step of either side, which is still to be heard.</summary>
    readonly float[] delayedLeft = new float[Step];
    readonly float[] delayedRight = new float[Step];
    float gain = 1;
    float neededGain = 1;

    public void Clear()
    {
        Array.Clear(delayedLeft);
        Array.Clear(delayedRight);
        gain = 1;
        neededGain = 1;
    }

    /// <param name="left">The samples of the left side, in whole steps.</param>
    /// <param name="right">The samples of the right side, as many as on the left.</param>
    public void Limit(Span<float> left, Span<float> right)
    {
        for (var from = 0; from < left.Length; from += Step)
            LimitStep(left.Slice(from, Step), right.Slice(from, Step));
    }

    void LimitStep(Span<float> left, Span<float> right)
    {
        var peak = 0f;
        for (var i = 0; i < Step; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));

        // At the border between two steps the volume is low enough for both, so it is for every sample in between.
        var next = Math.Min(1, HighestLevel / Math.Max(peak, HighestLevel));
        var target = Math.Min(Math.Min(neededGain, next), gain + RecoveryPerStep);
        neededGain = next;
        var change = (target - gain) / Step;
        for (var i = 0; i < Step; i++)
        {
            gain += change;
            (left[i], delayedLeft[i]) = (delayedLeft[i] * gain, left[i]);
            (right[i], delayedRight[i]) = (delayedRight[i] * gain, right[i]);
        }
        gain = target;
    }
}
