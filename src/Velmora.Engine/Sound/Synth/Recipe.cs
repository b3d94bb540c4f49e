namespace Velmora.Engine.Sound.Synth;

/// <summary>An effect as its line describes it: its loudness, its reach, and its layers.</summary>
public sealed class Recipe
{
    /// <summary>Peaks are rounded off from this level on.</summary>
    const double RoundedFrom = 0.35;

    /// <summary>The level that rounded peaks approach, before the loudness is set again.</summary>
    const double HighestPeak = 0.63;

    /// <summary>Seconds in which the reverb of the room dies away.</summary>
    const float RoomSeconds = 0.6f;

    readonly Layer[] layers;
    readonly float room;
    float[]? unfinished;
    IEnumerator<int>? rendering;
    short[]? samples;

    internal Recipe(string name, double loudness, double loopSeconds, float? reach, float room, Layer[] layers)
    {
        Name = name;
        TargetLoudness = loudness;
        Reach = reach;
        this.room = room;
        this.layers = layers;
        Repeats = loopSeconds > 0;
        Seconds = (float)(Repeats ? loopSeconds : layers.Max(layer => layer.End) + (room > 0 ? RoomSeconds : 0));
    }

    public string Name { get; }

    /// <summary>The wanted loudness of the loudest 0.2 s, in LUFS.</summary>
    public double TargetLoudness { get; }
    public float Seconds { get; }
    public bool Repeats { get; }

    /// <summary>The distance in tiles up to which the effect is heard; null if it is heard everywhere.</summary>
    public float? Reach { get; }

    /// <summary>The effect contains notes that have to fit the music, so its pitch is never varied.</summary>
    public bool IsTuned => layers.Any(layer => layer.IsTuned);

    /// <summary>The number of samples.</summary>
    int Length => (int)(Seconds * Band.Rate);

    /// <summary>The rendered sound. It is rendered when first asked for, and is always the same array.</summary>
    public short[] Samples
    {
        get
        {
            while (RenderOn() > 0) { }
            return samples!;
        }
    }

    /// <summary>Renders the whole sound again, with values from -1 to 1.</summary>
    public float[] Render()
    {
        var sound = new float[Length];
        foreach (var _ in Pieces(sound)) { }
        return sound;
    }

    /// <summary>Does the next piece of rendering, which takes about a millisecond.</summary>
    /// <returns>The number of samples processed; 0 when everything is done.</returns>
    internal int RenderOn()
    {
        if (samples is not null)
            return 0;
        unfinished ??= new float[Length];
        rendering ??= Pieces(unfinished).GetEnumerator();
        if (rendering.MoveNext())
            return Length;
        samples = Array.ConvertAll(unfinished, value => (short)(value * short.MaxValue));
        unfinished = null;
        rendering = null;
        return 0;
    }

    /// <summary>
    /// Renders layer by layer, then sets the loudness and rounds off sharp peaks, so that several effects at once don't
    /// crackle. Rendering may pause after each piece; the numbers mean nothing.
    /// </summary>
    IEnumerable<int> Pieces(float[] sound)
    {
        var hiss = new Hiss(Name.Aggregate(17u, (hash, letter) => hash * 31 + letter));
        foreach (var layer in layers)
        {
            layer.AddTo(sound, Repeats, ref hiss);
            yield return 0;
        }
        if (room > 0)
            AddRoom(sound);
        SetLoudness(sound);
        yield return 0;
        foreach (ref var value in sound.AsSpan())
            value = Rounded(value);
        SetLoudness(sound); // Rounding has made the sound a little softer.
    }

    /// <summary>
    /// Adds the reverb of the room in which the band plays. In a loop, the reverb rings on into its own start.
    /// </summary>
    void AddRoom(float[] sound)
    {
        var walls = new Room();
        float[] left = new float[sound.Length];
        float[] right = new float[sound.Length];
        if (Repeats)
        {
            // The first round only fills the room with what still rings when the loop begins again.
            walls.AddTo(left, right, sound);
            Array.Clear(left);
            Array.Clear(right);
        }
        walls.AddTo(left, right, sound);
        for (var i = 0; i < sound.Length; i++)
        {
            var closing = Repeats ? 1 : Math.Min(1, (sound.Length - i) / (0.25f * Band.Rate));
            sound[i] += room * closing * (left[i] + right[i]) / 2;
        }
    }

    void SetLoudness(float[] sound)
    {
        var gain = (float)Loudness.Gain(TargetLoudness - Loudness.Loudest(sound, Repeats));
        foreach (ref var value in sound.AsSpan())
            value *= gain;
    }

    static float Rounded(float value)
    {
        var height = Math.Abs(value);
        return height < RoundedFrom
            ? value
            : (float)(
                Math.Sign(value)
                * (
                    RoundedFrom
                    + (HighestPeak - RoundedFrom) * Math.Tanh((height - RoundedFrom) / (HighestPeak - RoundedFrom))
                )
            );
    }
}
