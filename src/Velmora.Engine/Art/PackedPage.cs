using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Velmora.Engine.Art;

/// <summary>
/// A page of pictures as it lies beside the program. All of them together have few colours, so the file holds those and
/// then each pixel's number among them: a quarter of the bytes, read at every start of the game.
/// </summary>
public static class PackedPage
{
    /// <summary>So many fit one byte a pixel.</summary>
    const int FewColors = 256;

    /// <param name="pixels">Four bytes each, colours multiplied by opacity.</param>
    public static void Write(string file, ReadOnlySpan<uint> pixels)
    {
        var colors = new Dictionary<uint, int>();
        foreach (var pixel in pixels)
            colors.TryAdd(pixel, colors.Count);

        using var packed = new ZLibStream(File.Create(file), CompressionLevel.SmallestSize);
        using var writer = new BinaryWriter(packed);
        writer.Write(pixels.Length);
        writer.Write(colors.Count);
        foreach (var color in colors.Keys)
            writer.Write(color);
        foreach (var pixel in pixels)
            if (colors.Count <= FewColors)
                writer.Write((byte)colors[pixel]);
            else
                writer.Write((ushort)colors[pixel]);
    }

    /// <returns>As sheets hold them.</returns>
    public static byte[] Read(string file)
    {
        using var packed = new ZLibStream(File.OpenRead(file), CompressionMode.Decompress);
        using var reader = new BinaryReader(packed);
        var bytes = GC.AllocateUninitializedArray<byte>(reader.ReadInt32() * 4);
        var colors = new uint[reader.ReadInt32()];
        packed.ReadExactly(MemoryMarshal.AsBytes(colors.AsSpan()));

        var pixels = MemoryMarshal.Cast<byte, uint>(bytes.AsSpan());
        var size = colors.Length <= FewColors ? 1 : 2;
        var numbers = new byte[1 << 14];
        while (pixels.Length > 0)
        {
            var count = Math.Min(pixels.Length, numbers.Length / size);
            packed.ReadExactly(numbers, 0, count * size);
            for (var i = 0; i < count; i++)
                pixels[i] = colors[size == 1 ? numbers[i] : numbers[i * 2] | numbers[i * 2 + 1] << 8];
            pixels = pixels[count..];
        }
        return bytes;
    }
}
