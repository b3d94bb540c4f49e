using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>Where a landscape is laid out, and with what.</summary>
sealed record Site(MapFile Map, Terrain Land, Layout Layout, PictureBook Pictures, Area Area);

/// <summary>
/// A way to lay out floor, walls and what lies around. Worlds and maps name it without the end of its class's name:
/// "Forest" is <see cref="ForestLandscape"/>. It is made with a <see cref="Site"/>.
/// </summary>
interface ILandscape
{
    void Build();
}

static class LandscapeKinds
{
    const string Ending = "Landscape";

    static readonly Dictionary<string, Type> all = typeof(LandscapeKinds)
        .Assembly.GetTypes()
        .Where(type => type.IsAssignableTo(typeof(ILandscape)) && !type.IsInterface)
        .ToDictionary(type => type.Name[..^Ending.Length]);

    public static IReadOnlyCollection<string> Names => all.Keys;

    public static ILandscape For(Site site)
    {
        var map = site.Map;
        var name = map.Head.Text("landscape", map.IsRoom ? "Temple" : Worlds.Of(map).Landscape);
        return all.TryGetValue(name, out var type)
            ? (ILandscape)Activator.CreateInstance(type, site)!
            : throw new FormatException($"There is no landscape \"{name}\".{Likely.Name(name, all.Keys)}");
    }
}
