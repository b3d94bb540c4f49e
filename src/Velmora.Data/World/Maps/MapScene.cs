namespace Velmora.World.Maps;

/// <summary>Reads the scene of a map: its name, and further lines that only the scene itself understands.</summary>
static class MapScene
{
    public static IReadOnlyDictionary<string, string[]> Read(MapText text, MapVocabulary vocabulary)
    {
        var lines = new Dictionary<string, string[]>();
        foreach (var line in text["scene"])
            if (line.Words is [var name, .. var words] && !lines.TryAdd(name, words))
                text.Mistake(line.Row, $"\"{name}\" stands here for the second time.");
        if (lines.Count == 0)
            return lines;

        var row = text["scene"].First(line => line.Words.Length > 0).Row;
        var (scene, _) = lines.First();
        if (!vocabulary.Scenes.TryGetValue(scene, out var wanted))
        {
            text.Mistake(row, $"there is no scene \"{scene}\".{Likely.Name(scene, vocabulary.Scenes.Keys)}");
            return lines;
        }
        foreach (var (name, count) in wanted)
            if (lines.GetValueOrDefault(name)?.Length != count)
                text.Mistake(row, $"{scene} needs a line \"{name}\" with {count} words.");
        return lines;
    }
}
