namespace Velmora.World;

/// <summary>
/// Lets a map play this component as its scene. Each line that it needs from the map's [scene] is named with its number
/// of words: <c>"first=3 second=3"</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MapSceneAttribute(string lines = "") : Attribute
{
    public IReadOnlyDictionary<string, int> Lines { get; } = Read(Parameters.Parse(lines));

    static Dictionary<string, int> Read(Parameters lines) =>
        lines.Names.ToDictionary(name => name, name => lines.Number(name));
}
