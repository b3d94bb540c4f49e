using System.Reflection;

namespace Velmora.Core;

/// <summary>The game's own classes, for whoever finds them by what they are. Nobody lists them.</summary>
public static class Kinds
{
    /// <summary>This one, and the town that stands on it, where there is one.</summary>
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

    /// <summary>Those that can be made.</summary>
    public static IEnumerable<Type> Of<T>() =>
        all.Where(static type => !type.IsAbstract && type.IsAssignableTo(typeof(T)));

    public static IEnumerable<(Type Type, T Mark)> Marked<T>()
        where T : Attribute =>
        from type in all
        from mark in type.GetCustomAttributes<T>(inherit: false)
        select (type, mark);
}
