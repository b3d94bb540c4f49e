namespace Velmora.Engine.Sound.Synth;

/// <summary>An effect as its line says it: how loud, how far it reaches, and the layers it is made of.</summary>
public sealed class Recipe
{
    const double Knee = 0.35;
    const double Highest = 0.63;

    readonly Layer[] layers;
    float[]? sketch;
    IEnumerator<int>? pieces;
    short[]? samples;

    internal Recipe(string name, double loudness, double loopSeconds, float? reach, Layer[] layers)
    {
        (Name, TargetLoudness, Reach, this.layers) = (name, loudness, reach, layers);
        Repeats = loopSeconds > 0;
        Seconds = (float)(Repeats ? loopSeconds : layers.Max(layer => layer.End));
    }

    public string Name { get; }

    /// <summary>In LUFS, of its loudest 0.2 s.</summary>
    public double TargetLoudness { get; }
    public float Seconds { get; }
    public bool Repeats { get; }

    /// <summary>In tiles: from farther away nobody hears it. Null is heard everywhere.</summary>
    public float? Reach { get; }

    /// <summary>Contains notes, which have to fit the music: it's never played a little higher or lower.</summary>
    public bool IsTuned => layers.Any(layer => layer.IsTuned);

    /// <summary>Rendered when first asked for, then always the same array.</summary>
    public short[] Samples
    {
        get
        {
            while (RenderOn() > 0) { }
            return samples!;
        }
    }

    /// <summary>The whole sound anew, from -1 to 1.</summary>
    public float[] Render()
    {
        var sound = new float[Length];
        foreach (var _ in Pieces(sound)) { }
        return sound;
    }

    /// <summary>Does the next piece of rendering, a millisecond's work or so.</summary>
    /// <returns>How many samples it went through; 0 when all is done.</returns>
    internal int RenderOn()
    {
        if (samples is not null)
            return 0;
        sketch ??= new float[Length];
        pieces ??= Pieces(sketch).GetEnumerator();
        if (pieces.MoveNext())
            return Length;
        samples = [.. sketch.Select(value => (short)(value * short.MaxValue))];
        (sketch, pieces) = (null, null);
        return 0;
    }

    int Length => (int)(Seconds * Band.Rate);

    /// <summary>Layer by layer, then levelled, with sharp peaks bent over, so that six blows at once don't crackle.</summary>
    IEnumerable<int> Pieces(float[] sound)
    {
        var hiss = new Hiss(Name.Aggregate(17u, (hash, letter) => hash * 31 + letter));
        for (var layer = 0; layer < layers.Length; layer++)
        {
            layers[layer].AddTo(sound, Repeats, ref hiss);
            yield return layer;
        }
        Level(sound);
        yield return layers.Length;
        foreach (ref var value in sound.AsSpan())
            value = Rounded(value);
        Level(sound); // rounding cost a little loudness
    }

    void Level(float[] sound)
    {
        var gain = (float)Math.Pow(10, (TargetLoudness - Loudness.Loudest(sound, Repeats)) / 20);
        foreach (ref var value in sound.AsSpan())
            value *= gain;
    }

    static float Rounded(float value)
    {
        var height = Math.Abs(value);
        return height < Knee
            ? value
            : (float)(Math.Sign(value) * (Knee + (Highest - Knee) * Math.Tanh((height - Knee) / (Highest - Knee))));
    }
}
