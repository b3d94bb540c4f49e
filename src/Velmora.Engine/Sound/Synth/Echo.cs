namespace Velmora.Engine.Sound.Synth;

/// <summary>An echo in time with the music. Each repetition is duller, and left and right take turns.</summary>
sealed class Echo
{
    const float Feedback = 0.38f;
    const float Darkness = 0.3f;

    /// <summary>
    /// A tiny number that is added to all values, because the processor is slow with numbers close to zero.
    /// </summary>
    internal const float NeverQuiteZero = 1e-20f;

    // The buffers are large, so they are created with the first sound: most running games are tests and simulated
    // players, which nobody hears.
    float[] left = [];
    float[] right = [];
    float darkLeft;
    float darkRight;
    int at;

    public double Seconds { get; set; } = 0.35;

    public void Clear()
    {
        Array.Clear(left);
        Array.Clear(right);
        darkLeft = 0;
        darkRight = 0;
    }

    public void AddTo(Span<float> outLeft, Span<float> outRight, ReadOnlySpan<float> send)
    {
        if (left.Length == 0)
        {
            left = new float[Band.Rate];
            right = new float[Band.Rate];
        }
        var read = at - (int)(Math.Min(Seconds, 0.99) * Band.Rate);
        if (read < 0)
            read += left.Length;
        for (var i = 0; i < send.Length; i++)
        {
            darkLeft += Darkness * (left[read] - darkLeft) + NeverQuiteZero;
            darkRight += Darkness * (right[read] - darkRight) + NeverQuiteZero;
            left[at] = send[i] + Feedback * darkRight;
            right[at] = darkLeft;
            outLeft[i] += darkLeft;
            outRight[i] += darkRight;
            if (++at == left.Length)
                at = 0;
            if (++read == left.Length)
                read = 0;
        }
    }
}
