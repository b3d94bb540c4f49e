using System.IO;

namespace Velmora.Painter.Core;

/// <summary>Texts that are built into the painter: palette, letters, finishing touches.</summary>
static class Resources
{
    public static IEnumerable<string> Lines(string name)
    {
        using var stream =
            typeof(Resources).Assembly.GetManifestResourceStream(name)
            ?? throw new FileNotFoundException($"The painter has no text called {name}.");
        using var reader = new StreamReader(stream);
        while (reader.ReadLine() is { } line)
            yield return line;
    }
}
