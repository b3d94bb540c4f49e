using System.Collections.Concurrent;
using System.Reflection;
using Velmora.World.Maps;

namespace Velmora.Props;

/// <summary>
/// What the classes of things say in their <see cref="OnGridAttribute"/>, read only once because it never changes.
/// </summary>
static class GridKinds
{
    static readonly ConcurrentDictionary<Type, OnGridAttribute?> known = new();

    static readonly OnGridAttribute[] all = [.. Kinds.Marked<OnGridAttribute>().Select(static kind => kind.Mark)];

    public static OnGridAttribute? Of(Type type) =>
        known.GetOrAdd(type, static type => type.GetCustomAttribute<OnGridAttribute>());

    /// <summary>The codes of all things that stop feet, or shots.</summary>
    public static IEnumerable<string> CodesThatStop(Stops whom) =>
        all.Where(kind => (kind.Stops & whom) != 0).Select(kind => kind.Code);

    /// <summary>What maps may say of the things that a class makes.</summary>
    public static MapKind ForMaps(Type type, Parameters defaults)
    {
        var kind = Of(type);
        var (columns, rows) = defaults.Pair("size", kind?.Size ?? "1x1");
        return new()
        {
            Layer = kind?.Layer ?? Layer.None,
            Stops = kind?.Stops ?? Stops.Nothing,
            Size = new Vector2Int(columns, rows),
            Growth = kind?.Growth ?? default,
            Place = kind?.Place ?? "",
            Words = [.. type.GetCustomAttributes<MapWordAttribute>().Select(word => word.Word)],
        };
    }
}
