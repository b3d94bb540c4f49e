using System.Collections.Concurrent;
using System.Reflection;

namespace Velmora.Engine;

/// <summary>This manager isn't there from the beginning: somebody adds it when its time comes.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AddedLaterAttribute : Attribute;

/// <summary>Others are made before this manager, so they are also asked before it in every step.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AfterAttribute(params Type[] others) : Attribute
{
    public IReadOnlyList<Type> Others => others;
}

/// <summary>
/// Finds the managers of a running game, as templates are found: nobody lists them. Each stands on an object of its own.
/// Who asks for another one while he is made gets it at once.
/// </summary>
public sealed class Managers(Game game)
{
    /// <summary>What each assembly has, by name. Looking through it takes longer than making them all.</summary>
    static readonly ConcurrentDictionary<Assembly, IReadOnlyList<Type>> known = new();
    static readonly ConcurrentDictionary<Type, IReadOnlyList<Type>> before = new();

    readonly HashSet<Type> waiting = [];
    SceneObject? holder;

    /// <summary>In the order of their names, wherever they come from.</summary>
    public void AddAll(params IEnumerable<Assembly> assemblies)
    {
        holder = game.Root.AddChild("Managers");
        var types = assemblies
            .SelectMany(static assembly => known.GetOrAdd(assembly, Find))
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .ToList();
        waiting.UnionWith(types);
        foreach (var type in types)
            Make(type);
    }

    /// <summary>Null for whoever stands already, or is no manager.</summary>
    internal Component? Make(Type type)
    {
        if (!waiting.Remove(type))
            return null;
        foreach (
            var other in before.GetOrAdd(type, static type => type.GetCustomAttribute<AfterAttribute>()?.Others ?? [])
        )
            Make(other);
        var manager = (Component)Activator.CreateInstance(type)!;
        holder!.AddChild(type.Name).Add(manager);
        return manager;
    }

    static IReadOnlyList<Type> Find(Assembly assembly) => [.. assembly.GetTypes().Where(IsManager)];

    static bool IsManager(Type type)
    {
        if (type.IsAbstract || type.IsDefined(typeof(AddedLaterAttribute)))
            return false;
        for (var parent = type.BaseType; parent is not null; parent = parent.BaseType)
            if (parent.IsGenericType && parent.GetGenericTypeDefinition() == typeof(Manager<>))
                return true;
        return false;
    }
}
