using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Velmora.Server.Tests;

/// <summary>The server for a machine that has neither .NET nor a library of languages.</summary>
public sealed class Published : IDisposable
{
    public Published()
    {
        using var tool = Process.Start(Path.Combine(Project, "tools", "publish-server"), Folder);
        tool.WaitForExit();
        Assert.Equal(0, tool.ExitCode);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("velmora-").FullName;

    /// <summary>The folder on this computer in which it was built.</summary>
    public static string Project { get; } = FindProject();

    public void Dispose() => Directory.Delete(Folder, recursive: true);

    static string FindProject([CallerFilePath] string file = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "..", ".."));
}
