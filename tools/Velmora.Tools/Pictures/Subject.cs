using Velmora.Tools.Maps;
using Velmora.UI;

namespace Velmora.Tools.Pictures;

/// <summary>What a picture shows: a place, or a screen that is opened there.</summary>
sealed record Subject(string Name, string Place, Type? Screen = null)
{
    /// <summary>Places whose buttons around the view differ from each other's.</summary>
    static readonly string[] places = ["town", "practice", "house", "race-1-1", "ore-cart", "notes"];

    /// <summary>All screens, related ones beside each other, then one place with each set of buttons.</summary>
    public static IEnumerable<Subject> All =>
        ScreenManager
            .All.OrderBy(type => type.Namespace)
            .ThenBy(type => type.Name)
            .Select(Of)
            .Concat(places.SelectMany(Named));

    /// <summary>Finds a screen by its class's name, a map by its own name, or all maps by "places".</summary>
    public static IEnumerable<Subject> Named(string name) =>
        name == "places" ? MapFolder.Read([]).Select(map => new Subject(map.Name, map.Name))
        : name.StartsWith("Screen") ? [Of(ScreenManager.Find(name))]
        : [new Subject(name, name)];

    static Subject Of(Type screen) => new(screen.Name, "town", screen);
}
