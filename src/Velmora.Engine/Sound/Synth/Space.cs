namespace Velmora.Engine.Sound.Synth;

/// <summary>An echo in time with the music. Each repetition is duller, and left and right take turns.</summary>
sealed class Echo
{
    const float Feedback = 0.38f;
    const float Darkness = 0.3f;
    const float NeverQuiteZero = 1e-20f; // Added to all values, because the processor is slow with numbers close to zero.

    // The buffers are large, so they are created with the first sound: most running games are tests and simulated
    // players, which nobody hears.
    float[] left = [];
    float[] right = [];
    float darkLeft,
        darkRight;
    int at;

    public double Seconds { get; set; } = 0.35;

    public void Clear()
    {
        Array.Clear(left);
        Array.Clear(right);
        (darkLeft, darkRight) = (0, 0);
    }

    public void AddTo(Span<float> outLeft, Span<float> outRight, ReadOnlySpan<float> send)
    {
        if (left.Length == 0)
            (left, right) = (new float[Band.Rate], new float[Band.Rate]);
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

/// <summary>
/// The reverb of a small warm room: two short delays that blur the sound, then four longer ones that feed one another. Low
/// frequencies are left out, or the room would boom.
/// </summary>
sealed class Room
{
    const float Feedback = 0.75f;
    const float Darkness = 0.4f;
    const float Blur = 0.6f;
    const float Lightness = 0.04f; // A high-pass at 280 Hz.
    const float NeverQuiteZero = 1e-20f;

    readonly Line[] blurs = [new(241), new(379)];
    readonly Line[] lines = [new(1423), new(1777), new(2137), new(2503)];
    float low, // The low frequencies of the input, which a first filter takes out.
        lower; // The low frequencies that are still left, for a second filter.

    public void Clear()
    {
        (low, lower) = (0, 0);
        foreach (var line in blurs)
            line.Clear();
        foreach (var line in lines)
            line.Clear();
    }

    public void AddTo(Span<float> left, Span<float> right, ReadOnlySpan<float> send)
    {
        Line a = lines[0],
            b = lines[1],
            c = lines[2],
            d = lines[3];
        for (var i = 0; i < send.Length; i++)
        {
            low += Lightness * (send[i] - low);
            var input = send[i] - low;
            lower += Lightness * (input - lower);
            input += NeverQuiteZero - lower;
            foreach (var blur in blurs)
            {
                var smeared = blur.Oldest - Blur * input;
                blur.Write(input + Blur * smeared);
                input = smeared;
            }

            float one = a.Darkened(Darkness),
                two = b.Darkened(Darkness),
                three = c.Darkened(Darkness),
                four = d.Darkened(Darkness);
            var half = 0.5f * (one + two + three + four);
            a.Write(input + Feedback * (one - half));
            b.Write(input + Feedback * (two - half));
            c.Write(input + Feedback * (three - half));
            d.Write(input + Feedback * (four - half));
            left[i] += one + three;
            right[i] += two + four;
        }
    }

    /// <summary>A delay line: returns what was written one round ago.</summary>
    sealed class Line(int length)
    {
        readonly float[] samples = new float[length];
        int at;
        float dark;

        public float Oldest => samples[at];

        public float Darkened(float darkness) => dark += darkness * (samples[at] - dark);

        public void Write(float value)
        {
            samples[at] = value;
            if (++at == samples.Length)
                at = 0;
        }

        public void Clear()
        {
            Array.Clear(samples);
            dark = 0;
        }
    }
}

/// <summary>Adds a copy on either side, slightly delayed and out of tune, so that one player sounds like several.</summary>
sealed class Chorus
{
    const int Middle = 530; // The mean delay in samples.
    const int Swing = 110; // How far the delay varies, in samples.
    const double Hertz = 0.55;

    readonly float[] samples = new float[1024];
    readonly uint step = Waves.Step(Hertz);
    uint phase;
    int at;

    public void Clear() => Array.Clear(samples);

    public void AddTo(Span<float> left, Span<float> right, ReadOnlySpan<float> send)
    {
        for (var i = 0; i < send.Length; i++)
        {
            samples[at] = send[i];
            phase += step;
            var late = Swing * Waves.Sine(phase);
            left[i] += Read(Middle + late);
            right[i] += Read(Middle - late);
            at = (at + 1) & 1023;
        }
    }

    float Read(float late)
    {
        var whole = (int)late;
        var older = samples[(at - whole - 1) & 1023];
        return older + (1 - late + whole) * (samples[(at - whole) & 1023] - older);
    }
}
