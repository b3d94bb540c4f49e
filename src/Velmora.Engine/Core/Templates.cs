using System.Collections.Concurrent;
using System.Reflection;

namespace Velmora.Engine;

/// <summary>Creates an object of a template below a parent. The parameters are those that the map gives it.</summary>
public delegate SceneObject Maker(SceneObject parent, Parameters parameters);

/// <summary>The factories of objects that are created again and again, by name.</summary>
public sealed class Templates
{
    /// <summary>The templates of each assembly. Searching an assembly takes long, and its types never change.</summary>
    static readonly ConcurrentDictionary<Assembly, IReadOnlyList<(string Name, Maker Maker)>> byAssembly = new();

    readonly Dictionary<string, Maker> makers = [];

    public IReadOnlyCollection<string> Names => makers.Keys;

    public void Add([ContentName(ContentKind.Template, IsMaker = true)] string name, Maker maker) =>
        makers.Add(name, maker);

    /// <summary>Adds all that are marked with a <see cref="TemplateAttribute"/>.</summary>
    public void AddMarked(Assembly assembly)
    {
        foreach (var (name, maker) in byAssembly.GetOrAdd(assembly, assembly => [.. Marked(assembly).Select(MakerOf)]))
            Add(name, maker);
    }

    static (string, Maker) MakerOf((Type Type, TemplateAttribute Mark) template)
    {
        var (type, mark) = template;
        var defaults = Parameters.Parse(mark.Parameters);
        return (mark.Name, (parent, parameters) => Make(type, mark.Name, parent, parameters.Over(defaults)));
    }

    /// <summary>Creates an object from a class that is marked as a template.</summary>
    public static SceneObject Make(Type type, string name, SceneObject parent, Parameters parameters)
    {
        var thing = new SceneObject(name, parent);
        thing.Add((Component)Activator.CreateInstance(type)!).Build(parameters);
        return thing;
    }

    /// <summary>Lists the templates of an assembly, without a running game.</summary>
    public static IEnumerable<(Type Type, TemplateAttribute Mark)> Marked(Assembly assembly) =>
        from type in assembly.GetTypes()
        from mark in type.GetCustomAttributes<TemplateAttribute>(inherit: false)
        select (type, mark);

    public bool Knows(string name) => makers.ContainsKey(name);

    public SceneObject Make(
        [ContentName(ContentKind.Template)] string name,
        SceneObject parent,
        Parameters? parameters = null
    )
    {
        if (!makers.TryGetValue(name, out var maker))
            throw new ArgumentException($"There is no template called \"{name}\".{Likely.Name(name, makers.Keys)}");
        return maker(parent, parameters ?? Parameters.None);
    }
}
