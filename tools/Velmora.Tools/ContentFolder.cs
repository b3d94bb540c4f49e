namespace Velmora.Tools;

/// <summary>Finds the game's content folders, from wherever the program is started.</summary>
static class ContentFolder
{
    public static string Of(string name)
    {
        foreach (var start in new[] { Environment.CurrentDirectory, AppContext.BaseDirectory })
            for (var folder = new DirectoryInfo(start); folder != null; folder = folder.Parent)
                if (Path.Combine(folder.FullName, "content", name) is var found && Directory.Exists(found))
                    return found;
        throw new DirectoryNotFoundException($"There is no content/{name} here or above.");
    }
}
