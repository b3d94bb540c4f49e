namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// The reverb of a small warm room: two short delays that blur the sound, then four longer ones that feed one another.
/// Low frequencies are left out, or the room would boom.
/// </summary>
sealed class Room
{
    const float Feedback = 0.75f;
    const float Darkness = 0.4f;
    const float Blur = 0.6f;

    /// <summary>The strength of the filter that takes out everything below 280 Hz.</summary>
    const float FilterStrength = 0.04f;

    readonly Line[] blurs = [new(241), new(379)];
    readonly Line[] lines = [new(1423), new(1777), new(2137), new(2503)];

    /// <summary>The low frequencies of the input, which a first filter takes out.</summary>
    float firstLow;

    /// <summary>The low frequencies that are still left, for a second filter.</summary>
    float secondLow;

    public void Clear()
    {
        firstLow = 0;
        secondLow = 0;
        foreach (var line in blurs)
            line.Clear();
        foreach (var line in lines)
            line.Clear();
    }

    public void AddTo(Span<float> left, Span<float> right, ReadOnlySpan<float> send)
    {
        Line a = lines[0];
        Line b = lines[1];
        Line c = lines[2];
        Line d = lines[3];
        for (var i = 0; i < send.Length; i++)
        {
            firstLow += FilterStrength * (send[i] - firstLow);
            var input = send[i] - firstLow;
            secondLow += FilterStrength * (input - secondLow);
            input += Echo.NeverQuiteZero - secondLow;
            foreach (var blur in blurs)
            {
                var smeared = blur.Oldest - Blur * input;
                blur.Write(input + Blur * smeared);
                input = smeared;
            }

            float one = a.Darkened(Darkness);
            float two = b.Darkened(Darkness);
            float three = c.Darkened(Darkness);
            float four = d.Darkened(Darkness);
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
