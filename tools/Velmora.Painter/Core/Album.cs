using System.Reflection;

namespace Velmora.Painter.Core;

/// <summary>
/// All pictures by name. A name consists of the sheet's name and the picture's own: "mole/peek". A picture is drawn
/// only when it is asked for.
/// </summary>
public sealed class Album
{
    readonly Dictionary<string, Func<Picture>> pictures = [];

    public static Album OfAllSubjects()
    {
        var album = new Album();
        var subjects = Assembly
            .GetExecutingAssembly()
            .GetTypes()
            .Where(type => type.IsAssignableTo(typeof(ISubjects)) && !type.IsInterface)
            .OrderBy(type => type.FullName, StringComparer.Ordinal);
        foreach (var type in subjects)
            ((ISubjects)Activator.CreateInstance(type)!).AddTo(album);
        return album;
    }

    public void Add(string name, Func<Picture> draw)
    {
        _ = Split(name); // throws if the name is wrong
        if (!pictures.TryAdd(name, draw))
            throw new ArgumentException($"Two pictures are called {name}.");
    }

    /// <summary>A figure in several poses: Add("mole", Mole, "peek", "rise") adds mole/peek and mole/rise.</summary>
    public void Add(string sheet, Func<string, Picture> draw, params string[] poses)
    {
        foreach (var pose in poses)
            Add($"{sheet}/{pose}", () => draw(pose));
    }

    /// <summary>A single picture, for pictures that contain others.</summary>
    public Picture this[string name] =>
        pictures.TryGetValue(name, out var draw)
            ? draw()
            : throw new ArgumentException($"No picture is called {name}.");

    /// <summary>The names of all pictures, in the order in which they were added.</summary>
    public IReadOnlyCollection<string> Names => pictures.Keys;

    public IEnumerable<string> Sheets => pictures.Keys.Select(name => Split(name).Sheet).Distinct();

    /// <summary>Draws all pictures of a sheet, in the order in which they were added.</summary>
    public IReadOnlyList<(string Name, Picture Picture)> Draw(string sheet) =>
        [
            .. pictures
                .Where(entry => Split(entry.Key).Sheet == sheet)
                .AsParallel()
                .AsOrdered()
                .Select(entry => (Split(entry.Key).Picture, entry.Value())),
        ];

    public static (string Sheet, string Picture) Split(string name) =>
        name.Split('/') is [var sheet, var picture]
            ? (sheet, picture)
            : throw new ArgumentException($"\"{name}\" isn't a sheet and a picture, such as \"mole/peek\".");
}
