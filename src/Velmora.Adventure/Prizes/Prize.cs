using System.Reflection;

namespace Velmora.Prizes;

/// <summary>
/// Something that players get: what it looks like, and how it becomes theirs. Chests, quests, levels, races, codes and the
/// calendar all pay with it. Each kind is a class, and a <see cref="PrizeWordAttribute"/> makes it known to their tables.
/// </summary>
/// <param name="Count">How much of it, or how many.</param>
public abstract record Prize(int Count = 1)
{
    const BindingFlags Constructor =
        BindingFlags.CreateInstance | BindingFlags.Instance | BindingFlags.Public | BindingFlags.DoNotWrapExceptions;

    static readonly Dictionary<string, (Type Class, object[] Beginning)> kinds = Kinds
        .Marked<PrizeWordAttribute>()
        .ToDictionary(static one => one.Mark.Word, static one => (one.Type, one.Mark.Beginning));

    protected static Game Game => Game.Current;
    protected static SaveManager Save => SaveManager.Instance;

    public abstract Picture Picture { get; }

    /// <summary>Its own; none as it is drawn.</summary>
    public virtual IReadOnlyList<ColorSwapColors> Colors => [];

    /// <summary>What stands beside its picture.</summary>
    public virtual string Amount => $"{Count}";

    /// <summary>What it is called where there is room for it.</summary>
    public virtual string Name => "";

    /// <summary>What is said when he sees it large, and where he finds it. Money he has seen.</summary>
    public virtual (string Title, string Place)? News => null;

    /// <summary>What it adds to his counters.</summary>
    public virtual int Coins => 0;

    /// <inheritdoc cref="Coins"/>
    public virtual int Gems => 0;

    /// <summary>He has it, and nobody needs a second one.</summary>
    public virtual bool IsOwned => false;

    /// <summary>Why nobody could use it: for whoever writes tables.</summary>
    public virtual string? Mistake => null;

    /// <summary>From this moment on it is his, whatever happens to the game.</summary>
    public abstract void Own();

    // ---- In tables

    /// <summary>All that a table may say, with words of its own.</summary>
    public static Dictionary<string, ContentKind?> Words(params IEnumerable<string> own) =>
        kinds.Keys.Concat(own).ToDictionary(static word => word, static _ => (ContentKind?)null);

    /// <summary>All that a row gives.</summary>
    /// <exception cref="FormatException">One can't be read.</exception>
    public static IEnumerable<Prize> In(Parameters row) =>
        row.Names.Where(kinds.ContainsKey).Select(word => Named(word, row.Text(word)));

    /// <summary>As a table would say it: <c>Named("shirt", "41")</c>.</summary>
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
