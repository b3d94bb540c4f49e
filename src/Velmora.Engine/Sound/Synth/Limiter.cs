namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// Turns the music down for a moment where it would grow too high, and up again slowly. It looks a little ahead, so that
/// it is down before the peak comes; the music is that much late.
/// </summary>
public sealed class Limiter
{
    public const int Step = 64; // samples
    const float Highest = 0.66f; // -3.6 dB
    const float Recovery = 0.012f; // a step; 60 ms from half to whole

    readonly float[] left = new float[Step];
    readonly float[] right = new float[Step];
    float gain = 1;
    float needed = 1;

    public void Clear()
    {
        Array.Clear(left);
        Array.Clear(right);
        (gain, needed) = (1, 1);
    }

    /// <param name="one">Whole steps of the left side,</param>
    /// <param name="other">and of the right.</param>
    public void Hold(Span<float> one, Span<float> other)
    {
        for (var from = 0; from < one.Length; from += Step)
            HoldStep(one.Slice(from, Step), other.Slice(from, Step));
    }

    void HoldStep(Span<float> one, Span<float> other)
    {
        var peak = 0f;
        for (var i = 0; i < Step; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(one[i]), Math.Abs(other[i])));

        // At the border between two steps it's low enough for both, so it is on every sample between two borders.
        var next = Math.Min(1, Highest / Math.Max(peak, Highest));
        var target = Math.Min(Math.Min(needed, next), gain + Recovery);
        needed = next;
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
