using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Velmora.Tools.Content;

/// <summary>Finds the file and line from which a piece of compiled code comes.</summary>
sealed class SourceLines : IDisposable
{
    readonly Dictionary<Module, MetadataReaderProvider> files = [];

    /// <summary>The folder of the game's source code, beside that of its content. An installed game has none.</summary>
    public static string Folder => Path.GetFullPath(Path.Combine(ContentFolder.Of("maps"), "..", "..", "src"));

    /// <summary>
    /// The place in the form "src/Velmora/Enemies/Mole.cs, row 12", or the method's name if its place isn't known.
    /// </summary>
    public string Of(MethodBase method, int offset)
    {
        if (!files.TryGetValue(method.Module, out var file))
            files[method.Module] = file = MetadataReaderProvider.FromPortablePdbStream(
                File.OpenRead(Path.ChangeExtension(method.Module.FullyQualifiedName, "pdb"))
            );
        var reader = file.GetMetadataReader();
        var handle = (
            (MethodDefinitionHandle)MetadataTokens.EntityHandle(method.MetadataToken)
        ).ToDebugInformationHandle();
        var points = reader.GetMethodDebugInformation(handle).GetSequencePoints();
        var point = points.LastOrDefault(point => point.Offset <= offset && !point.IsHidden);
        if (point.Document.IsNil)
            return $"{method.DeclaringType}.{method.Name}";
        var path = reader.GetString(reader.GetDocument(point.Document).Name).Replace('\\', '/');
        var start = Math.Max(
            path.LastIndexOf("/src/", StringComparison.Ordinal),
            path.LastIndexOf("/tests/", StringComparison.Ordinal)
        );
        return $"{path[(start + 1)..]}, row {point.StartLine}";
    }

    /// <summary>The place of a text in the class's file, or the class's name if the text isn't found.</summary>
    public static string OfText(string words, Type type)
    {
        if (!Directory.Exists(Folder))
            return type.Name;
        foreach (var path in Directory.EnumerateFiles(Folder, $"{type.Name}.cs", SearchOption.AllDirectories))
        {
            var row = Array.FindIndex(File.ReadAllLines(path), line => line.Contains(words));
            if (row >= 0)
                return $"src/{Path.GetRelativePath(Folder, path).Replace('\\', '/')}, row {row + 1}";
        }
        return type.Name;
    }

    public void Dispose()
    {
        foreach (var file in files.Values)
            file.Dispose();
    }
}
