/*
 * Packs 40,000 pixels and unpacks them again, with colour counts on both sides of 256, the most
 * that one byte can tell apart.
 */
using System.Runtime.InteropServices;
using Velmora.Engine.Art;

namespace Velmora.Engine.Tests.Art;

public class PackedPageTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(256)]
    [InlineData(257)]
    [InlineData(40_000)]
    public void Every_pixel_comes_back_however_many_colours_there_are(int colors)
    {
        using var file = new MemoryStream();
        // The product may wrap around, but the factor is odd, so different remainders still give
        // different colours.
        var pixels = Enumerable.Range(0, 40_000).Select(i => (uint)(i % colors * 0x01020305)).ToArray();

        PackedPage.Write(file, pixels);

        Assert.Equal(
            pixels,
            MemoryMarshal.Cast<byte, uint>(PackedPage.Read(new MemoryStream(file.ToArray()))).ToArray()
        );
    }
}
