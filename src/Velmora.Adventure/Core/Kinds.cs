using System.Reflection;

namespace Velmora.Core;

/// <summary>Finds the game's classes by their base class or attribute, so that nobody has to list them.</summary>
public static class Kinds
{
    /// <summary>This assembly and the town's, which builds on it and may be missing.</summary>
    public static readonly Assembly[] Floors = [typeof(Kinds).Assembly, .. Above()];

    static readonly Type[] all = [.. Floors.SelectMany(static floor => floor.GetTypes())];

    static IEnumerable<Assembly> Above()
    {
        try
        {
            return [Assembly.Load("Velmora")];
        }
        catch (FileNotFoundException)
        {
            return [];
        }
    }

    /// <summary>All classes of a kind that aren't abstract.</summary>
    public static IReadOnlyList<Type> Of<T>() => Kind<T>.Members;

    public static IEnumerable<(Type Type, T Mark)> Marked<T>()
        where T : Attribute =>
        from type in all
        from mark in type.GetCustomAttributes<T>(inherit: false)
        select (type, mark);

    /// <summary>Remembers the classes of a kind, because asking each class takes long.</summary>
    static class Kind<T>
    {
        public static readonly Type[] Members =
        [
            .. all.Where(static type => !type.IsAbstract && type.IsAssignableTo(typeof(T))),
        ];
    }
}
