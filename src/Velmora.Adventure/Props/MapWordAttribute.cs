using Velmora.World.Maps;

namespace Velmora.Props;

/// <summary>A word that maps may give all things of a class: <c>[MapWord("delay", typeof(float))]</c>.</summary>
/// <param name="values">
/// The values that the word can have: a whole number (int), seconds (float), steps (<see cref="MapPath"/>), cells
/// (Vector2Int), or one of an enumeration's names.
/// </param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class MapWordAttribute(string name, Type values) : Attribute
{
    public MapWord Word =>
        new(
            name,
            values == typeof(int) ? MapWord.Count
                : values == typeof(float) ? MapWord.Seconds
                : values == typeof(MapPath) ? MapWord.Steps
                : values == typeof(Vector2Int) ? MapWord.Cells
                : string.Join('|', Enum.GetNames(values).Where(value => value != "None"))
        );
}
