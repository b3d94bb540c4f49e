using System.Reflection;
using Velmora.Online;

namespace Velmora.Core;

/// <summary>Describes one value that a player keeps, as its line in <see cref="SavedValues"/> declares it.</summary>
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
        IsProgress = owner is ProgressAttribute;
        IsPersonal = owner is PersonalAttribute;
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

    /// <summary>The key under which the value is stored.</summary>
    public string Key { get; }

    /// <summary>The value that a new player has.</summary>
    public object AtFirst { get; }

    /// <inheritdoc cref="ProgressAttribute"/>
    public bool IsProgress { get; }

    /// <inheritdoc cref="PersonalAttribute"/>
    public bool IsPersonal { get; }

    /// <summary>The value belongs to the account on one server.</summary>
    public bool IsPerServer { get; }

    /// <summary>
    /// The value's place in the record that the server has of a player; null if the value stays on this device.
    /// </summary>
    public int? Item { get; }

    /// <summary>Returns the value as text, in the server's form.</summary>
    public string TextOf(SavedValues values) =>
        Convert.ToString(property.GetValue(values), CultureInfo.InvariantCulture) ?? "";

    /// <exception cref="FormatException">The value is a number, but the text isn't.</exception>
    public void Take(SavedValues values, string text) =>
        property.SetValue(values, IsNumber ? Formats.Number.Read(text) : text);

    public bool IsNumber => property.PropertyType == typeof(int);

    /// <summary>Values that were never set. When one is read, they note which key it has.</summary>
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
