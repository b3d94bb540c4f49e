using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>The folder with the game's hand-drawn maps.</summary>
static class MapFolder
{
    /// <summary>
    /// Returns all readable maps, ordered by name. The faults of the others are added to the mistakes.
    /// </summary>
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
                    foreach (var mistake in exception.Mistakes)
                        if (!mistakes.Contains(mistake))
                            mistakes.Add(mistake);
                }
        return maps;
    }
}
