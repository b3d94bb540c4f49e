using Velmora.Tools.Maps;
using Velmora.UI;

namespace Velmora.Tools.Pictures;

/// <summary>What a photographer goes to: a place, or a screen that he opens there.</summary>
sealed record Subject(string Name, string Place, Type? Screen = null)
{
    /// <summary>Each with keys of its own around it.</summary>
    static readonly string[] places = ["town", "practice", "house", "race-1-1", "ore-cart", "notes"];

    /// <summary>All screens that there are, and what stands around play. Neighbours belong together.</summary>
    public static IEnumerable<Subject> All =>
        ScreenManager
            .All.OrderBy(type => type.Namespace)
            .ThenBy(type => type.Name)
            .Select(type => Named(type.Name).Single())
            .Concat(places.SelectMany(Named));

    /// <summary>A screen by its class, a map, or all "places".</summary>
    public static IEnumerable<Subject> Named(string name) =>
        name == "places" ? MapFolder.Read([]).Select(map => new Subject(map.Name, map.Name))
        : name.StartsWith("Screen") ? [new Subject(name, "town", ScreenManager.Find(name))]
        : [new Subject(name, name)];
}
