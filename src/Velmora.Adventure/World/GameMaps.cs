using System.Reflection;
using Velmora.Props;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>Reads maps with the names of everything in this game. A wrong name is reported with its row.</summary>
public static class GameMaps
{
    public static MapVocabulary Vocabulary { get; } =
        new()
        {
            Kinds = Core.Kinds.Floors.SelectMany(KindsOf).ToDictionary(),
            Places = PlaceKind.Names,
            Landscapes = LandscapeKinds.Names,
            Gates = Worlds.All.Concat(Worlds.Depths).ToDictionary(world => world.Name, world => world.Gate),
            Extras = MapExtras.Words,
            Scenes = MapExtras.Scenes,
        };

    /// <summary>The kinds of things that an assembly's classes offer to maps.</summary>
    public static Dictionary<string, MapKind> KindsOf(Assembly assembly) =>
        Templates
            .Marked(assembly)
            .Where(template => template.Type.IsSubclassOf(typeof(GridThing)))
            .ToDictionary(
                template => template.Mark.Name,
                template => GridKinds.ForMaps(template.Type, Parameters.Parse(template.Mark.Parameters))
            );

    /// <inheritdoc cref="MapFile.Parse"/>
    public static MapFile Parse(string name, string text) => MapFile.Parse(name, text, Vocabulary);

    /// <inheritdoc cref="MapFile.Parse"/>
    public static MapFile Load(string path) => MapFile.Load(path, Vocabulary);
}
