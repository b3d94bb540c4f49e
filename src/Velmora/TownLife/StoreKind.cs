using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>A store, read from a row of <c>content/stores.txt</c>.</summary>
public sealed record StoreKind(Store.StoreType Type, string Name, Parameters Words)
{
    /// <summary>The name of the map with its inside.</summary>
    public string Map => $"store-{Name.ToLowerInvariant()}";
    public string Sign => Words.Text("sign");
    public string Room => Words.Text("room");

    /// <summary>The store's picture in the list of the town's places.</summary>
    public string Picture => $"place_pictures/{Room.Replace("_room", "")}";
    public string Frame => Words.Text("frame");
    public bool IsDark => Words.Has("dark");
    public string Intro => Words.Text("intro");
    public string Loop => Words.Text("loop");

    /// <summary>The screen on which its goods are sold; null if there is none.</summary>
    public Type? Shop { get; } = Words.Has("shop") ? ScreenManager.Find(Words.Text("shop")) : null;
}

/// <summary>All stores. To add one, add a row and a map.</summary>
public static class Stores
{
    public static ContentTable Table { get; } =
        new(
            "stores.txt",
            new Dictionary<string, ContentKind?>
            {
                ["sign"] = ContentKind.Text,
                ["room"] = ContentKind.Subject,
                ["frame"] = null,
                ["dark"] = null,
                ["intro"] = ContentKind.Music,
                ["loop"] = ContentKind.Music,
                ["shop"] = null,
            }
        );

    public static IReadOnlyList<StoreKind> All { get; } =
        Table.Read((id, row) => new StoreKind((Store.StoreType)id, row.Name, row.Words));

    public static StoreKind Of(Store.StoreType type) => All[(int)type];

    /// <exception cref="FormatException">There is no such store. The message suggests a similar name.</exception>
    public static StoreKind Named(string name) =>
        All.FirstOrDefault(store => store.Name == name)
        ?? throw new FormatException(
            $"there is no store \"{name}\".{Likely.Name(name, All.Select(kind => kind.Name))}"
        );

    /// <summary>Returns the store to which a map belongs; null if there is none.</summary>
    public static StoreKind? Behind(string map) => All.FirstOrDefault(store => store.Map == map);
}
