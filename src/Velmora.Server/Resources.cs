namespace Velmora.Server;

/// <summary>Reads the files that are embedded in the program.</summary>
static class Resources
{
    public static string Text(string name)
    {
        using var reader = new StreamReader(typeof(Resources).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}
