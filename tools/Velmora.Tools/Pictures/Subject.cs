using Velmora.Tools.Maps;
using Velmora.UI;

namespace Velmora.Tools.Pictures;

/// <summary>What a picture shows: a place, or a screen that is opened there.</summary>
sealed record Subject(string Name, string Place, Type? Screen = null)
{
    /// <summary>Places that have different keys around the view.</summary>
    static readonly string[] places = ["town", "practice", "house", "race-1-1", "ore-cart", "notes"];

    /// <summary>All screens, with related ones beside each other, then the places with different keys.</summary>
    public static IEnumerable<Subject> All =>
        ScreenManager
            .All.OrderBy(type => type.Namespace)
            .ThenBy(type => type.Name)
            .Select(type => Named(type.Name).Single())
            .Concat(places.SelectMany(Named));

    /// <summary>Finds a screen by its class's name, a map by its own name, or all maps by "places".</summary>
    public static IEnumerable<Subject> Named(string name) =>
        name == "places" ? MapFolder.Read([]).Select(map => new Subject(map.Name, map.Name))
        : name.StartsWith("Screen") ? [new Subject(name, "town", ScreenManager.Find(name))]
        : [new Subject(name, name)];
}
