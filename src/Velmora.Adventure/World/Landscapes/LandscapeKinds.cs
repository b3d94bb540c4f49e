namespace Velmora.World.Landscapes;

/// <summary>Finds landscapes and surroundings by the names that worlds and maps give them.</summary>
static class LandscapeKinds
{
    const string Ending = "Landscape";

    static readonly Dictionary<string, Type> all = Find<ILandscape>(Ending);
    static readonly Dictionary<string, Type> surroundings = Find<ISurroundings>("");

    public static IReadOnlyCollection<string> Names => all.Keys;
    public static IReadOnlyCollection<string> Surroundings => surroundings.Keys;

    public static ILandscape For(Site site)
    {
        var map = site.Map;
        return Make<ILandscape>(
            "landscape",
            all,
            map.Head.Text("landscape", map.IsRoom ? "Temple" : site.World.Landscape),
            site
        );
    }

    public static ISurroundings Around(Site site) =>
        Make<ISurroundings>("surrounding landscape", surroundings, site.World.Around, site);

    static Dictionary<string, Type> Find<T>(string ending) =>
        Kinds.Of<T>().ToDictionary(type => type.Name[..^ending.Length]);

    static T Make<T>(string what, Dictionary<string, Type> kinds, string name, Site site) =>
        kinds.TryGetValue(name, out var type)
            ? (T)Activator.CreateInstance(type, site)!
            : throw new FormatException($"There is no {what} \"{name}\".{Likely.Name(name, kinds.Keys)}");
}
