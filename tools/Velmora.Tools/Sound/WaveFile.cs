using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Writes 16-bit WAV files.</summary>
static class WaveFile
{
    public static void Write(string file, params float[][] channels)
    {
        using var writer = new BinaryWriter(File.Create(file));
        var frame = 2 * channels.Length;
        var bytes = channels[0].Length * frame;
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels.Length);
        writer.Write(Band.Rate);
        writer.Write(Band.Rate * frame);
        writer.Write((short)frame);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (var i = 0; i < channels[0].Length; i++)
            foreach (var channel in channels)
                writer.Write((short)(Math.Clamp(channel[i], -1, 1) * short.MaxValue));
    }
}
