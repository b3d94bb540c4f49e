using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Recorded music as samples, which can be measured.</summary>
sealed record Tape(float[] Left, float[] Right)
{
    public double Peak => 20 * Math.Log10(Math.Max(Left.Max(Math.Abs), Right.Max(Math.Abs)) + 1e-9);

    public float[] Mono => [.. Left.Zip(Right, (left, right) => (left + right) / 2)];

    public double Loudness => Engine.Sound.Synth.Loudness.Integrated(Left, Right);

    /// <summary>Records clips one after the other, and the sound that rings on after the last.</summary>
    /// <param name="solo">The only part that sounds; null for all parts.</param>
    public static Tape Record(double ringSeconds, string? solo, params Arrangement[] clips)
    {
        var next = 0;
        var band = new Band(() => next < clips.Length ? clips[next++] : null) { Solo = solo };
        band.Restart();
        var length = clips.Sum(clip => clip.Length) + (int)(ringSeconds * Band.Rate);
        var whole = (length + Band.Block - 1) / Band.Block * Band.Block;
        float[] left = new float[whole];
        float[] right = new float[whole];
        band.Fill(left, right);
        return new Tape(left[..length], right[..length]);
    }
}
