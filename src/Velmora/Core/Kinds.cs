using System.Reflection;

namespace Velmora.Core;

/// <summary>The game's own classes, for whoever finds them by what they are. Nobody lists them.</summary>
public static class Kinds
{
    static readonly Type[] all = typeof(Kinds).Assembly.GetTypes();

    /// <summary>Those that can be made.</summary>
    public static IEnumerable<Type> Of<T>() => all.Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)));

    public static IEnumerable<(Type Type, T Mark)> Marked<T>()
        where T : Attribute =>
        from type in all
        let mark = type.GetCustomAttribute<T>(inherit: false)
        where mark is not null
        select (type, mark);
}
