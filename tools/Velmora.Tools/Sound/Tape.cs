using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Music as samples, for those who measure it.</summary>
sealed record Tape(float[] Left, float[] Right)
{
    public double Peak => 20 * Math.Log10(Math.Max(Left.Max(Math.Abs), Right.Max(Math.Abs)) + 1e-9);

    public float[] Mono => [.. Left.Zip(Right, (left, right) => (left + right) / 2)];

    public double Loudness => Engine.Sound.Synth.Loudness.Integrated(Left, Right);

    /// <summary>Clips one after the other, and what rings on after them.</summary>
    /// <param name="solo">Only this part sounds.</param>
    public static Tape Record(double ringSeconds, string? solo, params Arrangement[] clips)
    {
        var next = 0;
        var band = new Band(() => next < clips.Length ? clips[next++] : null) { Solo = solo };
        band.Restart();
        var length = clips.Sum(clip => clip.Length) + (int)(ringSeconds * Band.Rate);
        var whole = (length + Band.Block - 1) / Band.Block * Band.Block;
        float[] left = new float[whole],
            right = new float[whole];
        band.Fill(left, right);
        return new Tape(left[..length], right[..length]);
    }
}
