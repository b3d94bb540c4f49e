using System.Runtime.CompilerServices;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Tests.Drawing;

/// <summary>Compares drawn pictures with approved ones, which lie in the folder Pictures beside the test.</summary>
public static class StoredPictures
{
    /// <summary>
    /// The number of pixels that may differ, because graphics drivers round edges differently. Real faults change more.
    /// </summary>
    const int FewPixels = 20;

    public static void ShouldLookLike(this Shot actual, string name, [CallerFilePath] string test = "")
    {
        var stored = Path.Combine(Path.GetDirectoryName(test)!, "Pictures", $"{name}.png");
        if (!File.Exists(stored))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(stored)!);
            actual.Save(stored);
            Assert.Fail($"{stored} is new. Look at it, and keep it if it is right.");
        }

        var expected = Shot.Load(stored);
        Assert.Equal((expected.Width, expected.Height), (actual.Width, actual.Height));
        var difference = new byte[actual.Pixels.Length];
        var count = 0;
        for (var i = 0; i < difference.Length; i += 4)
        {
            difference[i + 3] = 255;
            if (!actual.Pixels.AsSpan(i, 4).SequenceEqual(expected.Pixels.AsSpan(i, 4)))
            {
                difference.AsSpan(i, 4).Fill(255);
                count++;
            }
        }
        if (count <= FewPixels)
            return;

        var folder = Directory.CreateTempSubdirectory("velmora-pictures-").FullName;
        actual.Save(Path.Combine(folder, $"{name}.png"));
        new Shot(actual.Width, actual.Height, difference).Save(Path.Combine(folder, $"{name}-difference.png"));
        Assert.Fail($"{count} pixels differ from {stored}. What was drawn, and where it differs: {folder}");
    }
}
