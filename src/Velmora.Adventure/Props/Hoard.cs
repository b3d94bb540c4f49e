using Velmora.Prizes;
using static Velmora.Props.ItemManager;

namespace Velmora.Props;

/// <summary>
/// A treasure, such as a world's boss guards: coins, which fly out of a chest in this order, then gems.
/// </summary>
[PrizeWord("hoard")]
public sealed record Hoard : Prize
{
    const string Gem = "Gem";

    /// <param name="text">A list such as <c>Gold:8,Rainbow:2,Gem:3</c>; an empty text is an empty treasure.</param>
    /// <exception cref="FormatException">The text can't be read. The message says what is wrong with it.</exception>
    public Hoard(string text)
    {
        var all = text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Part).ToList();
        Packs = [.. all.Where(part => part.Kind != Gem).Select(part => new CoinTypePack(Coin(part.Kind), part.Count))];
        Stones = all.Where(part => part.Kind == Gem).Sum(part => part.Count);
    }

    public IReadOnlyList<CoinTypePack> Packs { get; }

    /// <summary>How many gems fly out of the chest.</summary>
    public int Stones { get; }

    public override Picture Picture => Game.Pictures[Coins > 0 ? "icons/coin" : "icons/gem"];
    public override string Amount => $"{Math.Max(Coins, Gems)}";

    public override int Coins => Count * Packs.Sum(pack => pack.qty * Prices.coinsDropValue[(int)pack.coinType]);
    public override int Gems => Count * Stones * Prices.gemDropValue;

    public override void Own()
    {
        Save.Wallet.Coins.Owe(Coins);
        Save.Wallet.Gems.Owe(Gems);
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
