using System.Collections.Concurrent;
using System.Reflection;

namespace Velmora.Engine;

/// <summary>Marks a manager that isn't created with the game, but added later by other code.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AddedLaterAttribute : Attribute;

/// <summary>
/// Marks a manager that is created after others, so that they are also updated before it in every step.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AfterAttribute(params Type[] others) : Attribute
{
    public IReadOnlyList<Type> Others => others;
}

/// <summary>
/// Finds and creates the managers of a running game; no list of them is needed. Each stands on an object of its own. A
/// manager that asks for another while it is being created gets it at once.
/// </summary>
public sealed class Managers(Game game)
{
    /// <summary>
    /// The manager types of each assembly. Searching an assembly takes longer than creating all its managers.
    /// </summary>
    static readonly ConcurrentDictionary<Assembly, IReadOnlyList<Type>> managerTypes = new();
    static readonly ConcurrentDictionary<Type, IReadOnlyList<Type>> createdBefore = new();

    readonly HashSet<Type> toCreate = [];
    SceneObject? holder;

    /// <summary>Creates all managers of these assemblies, in alphabetical order.</summary>
    public void AddAll(params IEnumerable<Assembly> assemblies)
    {
        holder = game.Root.AddChild("Managers");
        var types = assemblies
            .SelectMany(static assembly => managerTypes.GetOrAdd(assembly, Find))
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .ToList();
        toCreate.UnionWith(types);
        foreach (var type in types)
            Make(type);
    }

    /// <summary>
    /// Creates a manager; null if it exists already, or if the type is no manager that waits to be created.
    /// </summary>
    internal Component? Make(Type type)
    {
        if (!toCreate.Remove(type))
            return null;
        foreach (
            var other in createdBefore.GetOrAdd(
                type,
                static type => type.GetCustomAttribute<AfterAttribute>()?.Others ?? []
            )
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
