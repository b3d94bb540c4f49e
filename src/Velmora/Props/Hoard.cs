using static Velmora.Props.ItemManager;

namespace Velmora.Props;

/// <summary>What a world's boss has guarded: coins, which fly in this order, then gems.</summary>
public sealed record Hoard(IReadOnlyList<CoinTypePack> Coins, int Gems)
{
    const string Gem = "Gem";

    /// <param name="text">Such as <c>Gold:8,Rainbow:2,Gem:3</c>; nothing is an empty one.</param>
    /// <exception cref="FormatException">Says what is wrong with it.</exception>
    public static Hoard Parse(string text)
    {
        var all = text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Part).ToList();
        return new(
            [.. all.Where(part => part.Kind != Gem).Select(part => new CoinTypePack(Coin(part.Kind), part.Count))],
            all.Where(part => part.Kind == Gem).Sum(part => part.Count)
        );
    }

    static (string Kind, int Count) Part(string text) =>
        text.Split(':') is [var kind, var count] && SavedList.Number(count) is { } number
            ? (kind, number)
            : throw new FormatException($"\"{text}\" is no part of a treasure: write Gold:8.");

    static CoinType Coin(string name) =>
        Enum.GetNames<CoinType>().Contains(name)
            ? Enum.Parse<CoinType>(name)
            : throw new FormatException(
                $"a treasure holds no \"{name}\".{Likely.Name(name, [.. Enum.GetNames<CoinType>(), Gem])}"
            );
}
