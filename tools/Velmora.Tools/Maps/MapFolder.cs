using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>All maps that people have drawn.</summary>
static class MapFolder
{
    /// <summary>Those that can be read, by name. What is wrong with the others is added to the mistakes.</summary>
    public static List<MapFile> Read(List<string> mistakes)
    {
        var maps = new List<MapFile>();
        foreach (var path in Directory.GetFiles(ContentFolder.Of("maps"), "*.txt").Order(StringComparer.Ordinal))
            if (Path.GetFileNameWithoutExtension(path) != "legend")
                try
                {
                    maps.Add(GameMaps.Load(path));
                }
                catch (MapException exception)
                {
                    mistakes.AddRange(exception.Mistakes.Except(mistakes).ToList());
                }
        return maps;
    }
}
