using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Velmora.Engine.Art;

/// <summary>
/// The file format of a page of pictures. All pages have few colours, so a file holds the list of its colours and then
/// each pixel's number in that list. This takes a quarter of the bytes, which the game reads at every start.
/// </summary>
public static class PackedPage
{
    /// <summary>The most colours for which a pixel's number fits into one byte.</summary>
    const int FewColors = 256;

    const int StripBytes = 1 << 20;

    /// <param name="pixels">Four bytes each, colours multiplied by opacity.</param>
    public static void Write(Stream file, ReadOnlySpan<uint> pixels)
    {
        var colors = new Dictionary<uint, int>();
        foreach (var pixel in pixels)
            colors.TryAdd(pixel, colors.Count);

        using var packed = new ZLibStream(file, CompressionLevel.SmallestSize);
        // Without a buffer, packing byte by byte would take three times as long.
        using var writer = new BinaryWriter(new BufferedStream(packed, StripBytes));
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

    /// <returns>The pixels in the format of <c>Sheet.Pixels</c>.</returns>
    public static byte[] Read(Stream file)
    {
        using var packed = new ZLibStream(file, CompressionMode.Decompress);
        using var reader = new BinaryReader(packed);
        var bytes = GC.AllocateUninitializedArray<byte>(reader.ReadInt32() * 4);
        var colors = new uint[reader.ReadInt32()];
        packed.ReadExactly(MemoryMarshal.AsBytes(colors.AsSpan()));

        var size = colors.Length <= FewColors ? 1 : 2;
        var numbers = GC.AllocateUninitializedArray<byte>(bytes.Length / 4 * size);
        packed.ReadExactly(numbers);
        // First access to fresh memory is the slowest part of all, so all processors share it.
        Parallel.For(0, (bytes.Length + StripBytes - 1) / StripBytes, Color);
        return bytes;

        void Color(int strip)
        {
            var first = strip * StripBytes;
            var pixels = MemoryMarshal.Cast<byte, uint>(
                bytes.AsSpan(first, Math.Min(StripBytes, bytes.Length - first))
            );
            var from = numbers.AsSpan(first / 4 * size);
            for (var i = 0; i < pixels.Length; i++)
                pixels[i] = colors[size == 1 ? from[i] : from[i * 2] | from[i * 2 + 1] << 8];
        }
    }
}
