namespace Velmora.Engine.Sound.Synth;

/// <summary>An effect as its line says it: how loud, how far it reaches, and the layers it is made of.</summary>
public sealed class Recipe
{
    const double Knee = 0.35;
    const double Highest = 0.63;

    const float RoomSeconds = 0.6f;

    readonly Layer[] layers;
    readonly float room;
    float[]? sketch;
    IEnumerator<int>? pieces;
    short[]? samples;

    internal Recipe(string name, double loudness, double loopSeconds, float? reach, float room, Layer[] layers)
    {
        (Name, TargetLoudness, Reach, this.room, this.layers) = (name, loudness, reach, room, layers);
        Repeats = loopSeconds > 0;
        Seconds = (float)(Repeats ? loopSeconds : layers.Max(layer => layer.End) + (room > 0 ? RoomSeconds : 0));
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
        samples = Array.ConvertAll(sketch, value => (short)(value * short.MaxValue));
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
        if (room > 0)
            Surround(sound);
        Level(sound);
        yield return layers.Length;
        foreach (ref var value in sound.AsSpan())
            value = Rounded(value);
        Level(sound); // rounding cost a little loudness
    }

    /// <summary>Sets the sound into the room in which the band plays. A loop rings on into its own start.</summary>
    void Surround(float[] sound)
    {
        var walls = new Room();
        float[] left = new float[sound.Length],
            right = new float[sound.Length];
        if (Repeats)
            walls.AddTo(left, right, sound);
        Array.Clear(left);
        Array.Clear(right);
        walls.AddTo(left, right, sound);
        for (var i = 0; i < sound.Length; i++)
        {
            var closing = Repeats ? 1 : Math.Min(1, (sound.Length - i) / (0.25f * Band.Rate));
            sound[i] += room * closing * (left[i] + right[i]) / 2;
        }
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
