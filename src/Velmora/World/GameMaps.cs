using Velmora.Props;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>Reads maps with all that this game knows: whatever they name wrongly is told with its row.</summary>
public static class GameMaps
{
    public static MapVocabulary Vocabulary { get; } =
        new()
        {
            Kinds = Templates
                .Marked(typeof(GameMaps).Assembly)
                .Where(one => one.Type.IsSubclassOf(typeof(GridThing)))
                .ToDictionary(
                    one => one.Mark.Name,
                    one => GridKinds.ForMaps(one.Type, Parameters.Parse(one.Mark.Parameters))
                ),
            Places = ["stage", "room", "treasure-room", "town", "store", "practice"],
            Landscapes = LandscapeKinds.Names,
            Gates = Worlds.All.ToDictionary(world => world.Name, world => world.Gate),
            Extras = MapExtras.Words,
            Scenes = MapExtras.Scenes,
        };

    /// <inheritdoc cref="MapFile.Parse"/>
    public static MapFile Parse(string name, string text) => MapFile.Parse(name, text, Vocabulary);

    /// <inheritdoc cref="MapFile.Parse"/>
    public static MapFile Load(string path) => MapFile.Load(path, Vocabulary);
}
