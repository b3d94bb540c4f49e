using System.Globalization;

namespace Velmora.Engine.Sound.Synth;

/// <summary>What a thing is made of: the words that fill a family of effects.</summary>
sealed record Material(string Wave, double Pitch, double Ring, double Noise, double NoiseSeconds)
{
    /// <summary>
    /// Computes a word such as P*1.3&gt;P*0.8: W is the wave, P the pitch, R the ring, N the noise's pitch, T the
    /// noise's length, S the size.
    /// </summary>
    public string Fill(string word, double size, TextLine line)
    {
        if (word == "W")
            return Wave;
        if (word.Contains(',') || word.IndexOfAny(['P', 'R', 'N', 'T', 'S']) < 0)
            return word;
        return string.Join(
            '>',
            word.Split('>').Select(term => Term(term, size, line).ToString("0.####", CultureInfo.InvariantCulture))
        );
    }

    double Term(string term, double size, TextLine line)
    {
        var value = 1.0;
        foreach (var factor in term.Replace("/", "*/").Split('*'))
        {
            var number = factor.TrimStart('/') switch
            {
                "P" => Pitch / size,
                "R" => Ring * size,
                "N" => Noise / Math.Sqrt(size),
                "T" => NoiseSeconds * size,
                "S" => size,
                var plain => line.ToNumber(plain, $"a part of \"{term}\""),
            };
            value = factor.StartsWith('/') ? value / number : value * number;
        }
        return value;
    }
}
