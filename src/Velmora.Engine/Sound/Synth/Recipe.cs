namespace Velmora.Engine.Sound.Synth;

/// <summary>An effect as its line says it: how loud, how far it reaches, and the layers it is made of.</summary>
public sealed class Recipe
{
    const double Knee = 0.35;
    const double Highest = 0.63;

    readonly Layer[] layers;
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
    public short[] Samples => samples ??= [.. Render().Select(value => (short)(value * short.MaxValue))];

    public bool IsRendered => samples is not null;

    /// <summary>Levelled, with sharp peaks bent over, so that six blows at once don't crackle.</summary>
    public float[] Render()
    {
        var sound = Mix();
        Level(sound);
        for (var i = 0; i < sound.Length; i++)
            sound[i] = Rounded(sound[i]);
        Level(sound); // rounding cost a little loudness
        return sound;
    }

    /// <summary>Levelled only.</summary>
    internal float[] RenderPlain()
    {
        var sound = Mix();
        Level(sound);
        return sound;
    }

    float[] Mix()
    {
        var output = new float[(int)(Seconds * Band.Rate)];
        var hiss = new Hiss(Name.Aggregate(17u, (hash, letter) => hash * 31 + letter));
        foreach (var layer in layers)
            layer.AddTo(output, Repeats, ref hiss);
        return output;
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
