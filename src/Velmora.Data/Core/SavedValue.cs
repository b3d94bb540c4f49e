using System.Reflection;
using Velmora.Online;

namespace Velmora.Core;

/// <summary>One value that a player keeps, as its line in <see cref="SavedValues"/> describes it.</summary>
public sealed class SavedValue
{
    readonly PropertyInfo property;

    SavedValue(PropertyInfo property)
    {
        this.property = property;
        var unset = new Unset();
        AtFirst = property.GetValue(unset)!;
        Key = unset.lastKey;
        var owner =
            property.GetCustomAttribute<OwnerAttribute>()
            ?? throw new InvalidOperationException(
                $"{Name} in {nameof(SavedValues)} doesn't say whose it is: [Progress], [Personal] or [Device]."
            );
        (IsProgress, IsPersonal) = (owner is ProgressAttribute, owner is PersonalAttribute);
        IsPerServer = property.IsDefined(typeof(PerServerAttribute));
        Item = property.GetCustomAttribute<OnServerAttribute>()?.Item;
    }

    public static IReadOnlyList<SavedValue> All { get; } =
    [
        .. typeof(SavedValues)
            .GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Select(property => new SavedValue(property)),
    ];

    public string Name => property.Name;

    /// <summary>Under which it is stored.</summary>
    public string Key { get; }

    /// <summary>What it is for a new player.</summary>
    public object AtFirst { get; }

    /// <inheritdoc cref="ProgressAttribute"/>
    public bool IsProgress { get; }

    /// <inheritdoc cref="PersonalAttribute"/>
    public bool IsPersonal { get; }

    /// <summary>It belongs to the account on one server.</summary>
    public bool IsPerServer { get; }

    /// <summary>Its place in the record that the server has of a player; null if it stays on this device.</summary>
    public int? Item { get; }

    /// <summary>As the server has it.</summary>
    public string TextOf(SavedValues values) =>
        Convert.ToString(property.GetValue(values), CultureInfo.InvariantCulture) ?? "";

    /// <exception cref="FormatException">It is a number, and the text isn't.</exception>
    public void Take(SavedValues values, string text) =>
        property.SetValue(values, IsNumber ? Formats.Number.Read(text) : text);

    public bool IsNumber => property.PropertyType == typeof(int);

    /// <summary>Values of which none was ever set. They tell which key they were asked for.</summary>
    sealed class Unset : SavedValues
    {
        public string lastKey = "";

        protected override int Read(string key, int otherwise) => Unchanged(key, otherwise);

        protected override float Read(string key, float otherwise) => Unchanged(key, otherwise);

        protected override string Read(string key, string otherwise) => Unchanged(key, otherwise);

        T Unchanged<T>(string key, T otherwise)
        {
            lastKey = key;
            return otherwise;
        }

        protected override void Write(string key, string value) =>
            throw new NotSupportedException("Nobody keeps these values.");
    }
}
