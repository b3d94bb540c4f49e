using System.Reflection;

namespace Velmora.Prizes;

/// <summary>
/// Something that players get: it knows what it looks like, and how it becomes theirs. Chests, quests, levels, races,
/// codes and the calendar all pay with prizes. Each kind is a class, and a <see cref="PrizeWordAttribute"/> makes it
/// known to their tables.
/// </summary>
/// <param name="Count">How many of the thing the player gets.</param>
public abstract record Prize(int Count = 1)
{
    const BindingFlags Constructor =
        BindingFlags.CreateInstance | BindingFlags.Instance | BindingFlags.Public | BindingFlags.DoNotWrapExceptions;

    static readonly Dictionary<string, (Type Class, object[] Beginning)> kinds = Kinds
        .Marked<PrizeWordAttribute>()
        .ToDictionary(static kind => kind.Mark.Word, static kind => (kind.Type, kind.Mark.Beginning));

    protected static Game Game => Game.Current;
    protected static SaveManager Save => SaveManager.Instance;

    public abstract Picture Picture { get; }

    /// <summary>The colours that replace those of the picture; empty for a prize as it is drawn.</summary>
    public virtual IReadOnlyList<ColorSwapColors> Colors => [];

    /// <summary>The text beside the prize's picture.</summary>
    public virtual string Amount => $"{Count}";

    /// <summary>The prize's name, for places with room for it.</summary>
    public virtual string Name => "";

    /// <summary>
    /// The title over the large picture of a prize that the player has just got, and the text that says where he finds
    /// it. Null for money, which he has seen before.
    /// </summary>
    public virtual (string Title, string Place)? News => null;

    /// <summary>How much the prize adds to the player's counter of coins or gems.</summary>
    public virtual int Coins => 0;

    /// <inheritdoc cref="Coins"/>
    public virtual int Gems => 0;

    /// <summary>Whether the player has the prize already, and needs no second one.</summary>
    public virtual bool IsOwned => false;

    /// <summary>Why nobody could use the prize, for whoever writes tables; null if it is fine.</summary>
    public virtual string? Mistake => null;

    /// <summary>Gives the player the prize. From this moment on it is his, whatever happens to the game.</summary>
    public abstract void Own();

    // ---- Prizes in tables

    /// <summary>All words that a table of prizes may use, together with words of its own.</summary>
    public static Dictionary<string, ContentKind?> Words(params IEnumerable<string> own) =>
        kinds.Keys.Concat(own).ToDictionary(static word => word, static _ => (ContentKind?)null);

    /// <summary>All prizes that a row gives.</summary>
    /// <exception cref="FormatException">A prize can't be read.</exception>
    public static IEnumerable<Prize> In(Parameters row) =>
        row.Names.Where(kinds.ContainsKey).Select(word => Named(word, row.Text(word)));

    /// <summary>Makes a prize from what a table would say: <c>Named("shirt", "41")</c>.</summary>
    public static Prize Named(string word, string text)
    {
        var (type, beginning) = kinds[word];
        object end = SavedList.Number(text) is { } number ? number : text;
        try
        {
            return (Prize)Activator.CreateInstance(type, Constructor, null, [.. beginning, end], null)!;
        }
        catch (MissingMethodException)
        {
            throw new FormatException($"{word} can't be \"{text}\". Other rows show how it is written.");
        }
    }
}
