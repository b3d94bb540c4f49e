namespace Velmora.Prizes;

/// <summary>Coins, which lie in the purse as owed until the counter has shown them.</summary>
[PrizeWord("coins")]
public sealed record CoinPrize(int Count) : Prize(Count)
{
    public override Picture Picture => Game.Pictures["icons/coin"];
    public override string Name => Game.Texts["Coins"];
    public override int Coins => Count;

    public override void Own() => Save.Wallet.Coins.Owe(Count);
}
