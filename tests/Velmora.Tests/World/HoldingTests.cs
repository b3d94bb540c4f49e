using System.Reflection;
using System.Runtime.CompilerServices;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Start;
using Velmora.World.Moves;

namespace Velmora.Tests.World;

public sealed class HoldingTests
{
    const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// A <see cref="BlockHold"/> ends with a block of code. In a field it would last until some code remembers to end
    /// it. The same is true of everything that contains such holds, such as a journey.
    /// </summary>
    [Fact]
    public void What_ends_with_a_block_lies_in_no_field()
    {
        var types = new[] { typeof(Game), typeof(GameManager), typeof(LoadingManager) }
            .SelectMany(type => type.Assembly.GetTypes())
            // A <c>Way</c> is such a block itself, because it lasts as long as its routine.
            .Where(type =>
                !type.IsDefined(typeof(CompilerGeneratedAttribute), inherit: false) && !type.IsSubclassOf(typeof(Way))
            )
            .ToList();
        var brief = new HashSet<Type> { typeof(BlockHold) };
        var forgotten = new List<string>();
        for (var found = true; found; )
        {
            found = false;
            forgotten.Clear();
            foreach (var type in types)
            foreach (
                var field in type.GetFields(All | BindingFlags.DeclaredOnly).Where(field => IsBrief(field.FieldType))
            )
                if (typeof(IDisposable).IsAssignableFrom(type) && !typeof(Component).IsAssignableFrom(type))
                    found |= brief.Add(type);
                else
                    forgotten.Add($"{type.Name}.{field.Name}: take the hold for whoever is there, Take(this).");
        }
        Assert.Equal("", string.Join('\n', forgotten));

        bool IsBrief(Type type) =>
            brief.Contains(type) || type.IsGenericType && Array.Exists(type.GetGenericArguments(), IsBrief);
    }
}
