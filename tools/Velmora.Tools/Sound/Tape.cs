using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Recorded music as samples, which can be measured.</summary>
sealed record Tape(float[] Left, float[] Right)
{
    /// <summary>The loudest sample, in decibels below full scale.</summary>
    public double Peak => 20 * Math.Log10(Math.Max(Left.Max(Math.Abs), Right.Max(Math.Abs)) + 1e-9);

    public float[] Mono => [.. Left.Zip(Right, (left, right) => (left + right) / 2)];

    /// <summary>The loudness of the whole recording, in LUFS.</summary>
    public double Loudness => Engine.Sound.Synth.Loudness.Integrated(Left, Right);

    /// <summary>Records clips one after the other, and the sound that rings on after the last.</summary>
    /// <param name="ringSeconds">How long the recording goes on after the last clip.</param>
    /// <param name="solo">The only part that sounds; null for all parts.</param>
    public static Tape Record(Arrangement[] clips, double ringSeconds = 0, string? solo = null)
    {
        var next = 0;
        var band = new Band(() => next < clips.Length ? clips[next++] : null) { Solo = solo };
        band.Restart();
        var length = clips.Sum(clip => clip.Length) + (int)(ringSeconds * Band.Rate);
        // The band plays whole blocks.
        var inBlocks = (length + Band.Block - 1) / Band.Block * Band.Block;
        float[] left = new float[inBlocks];
        float[] right = new float[inBlocks];
        band.Fill(left, right);
        return new Tape(left[..length], right[..length]);
    }
}
