using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Writes 16-bit WAV files.</summary>
static class WaveFile
{
    const int BytesPerSample = 2;

    /// <summary>The size of a file's head after its first eight bytes.</summary>
    const int HeadSize = 36;

    /// <summary>The size of the part that describes the samples' format.</summary>
    const int FormatSize = 16;

    /// <summary>The number of the format with uncompressed samples.</summary>
    const short Uncompressed = 1;

    public static void Write(string file, params float[][] channels)
    {
        using var writer = new BinaryWriter(File.Create(file));
        var frame = BytesPerSample * channels.Length;
        var bytes = channels[0].Length * frame;
        writer.Write("RIFF"u8);
        writer.Write(HeadSize + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(FormatSize);
        writer.Write(Uncompressed);
        writer.Write((short)channels.Length);
        writer.Write(Band.Rate);
        writer.Write(Band.Rate * frame);
        writer.Write((short)frame);
        writer.Write((short)(8 * BytesPerSample));
        writer.Write("data"u8);
        writer.Write(bytes);
        for (var i = 0; i < channels[0].Length; i++)
            foreach (var channel in channels)
                writer.Write((short)(Math.Clamp(channel[i], -1, 1) * short.MaxValue));
    }
}
