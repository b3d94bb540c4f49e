using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Velmora.Server.Tests;

/// <summary>Publishes the server for machines that have neither .NET nor the ICU library.</summary>
public sealed class Published : IDisposable
{
    public Published()
    {
        using var tool = Process.Start(Path.Combine(Project, "tools", "publish-server"), Folder);
        tool.WaitForExit();
        Assert.Equal(0, tool.ExitCode);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("velmora-").FullName;

    /// <summary>The folder on this computer in which the server was built.</summary>
    public static string Project { get; } = FindProject();

    public void Dispose() => Directory.Delete(Folder, recursive: true);

    static string FindProject([CallerFilePath] string file = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "..", ".."));
}
