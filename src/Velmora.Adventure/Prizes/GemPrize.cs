namespace Velmora.Prizes;

/// <summary>Gems, which lie in the purse as owed until the counter has shown them.</summary>
[PrizeWord("gems")]
public sealed record GemPrize(int Count) : Prize(Count)
{
    public override Picture Picture => Game.Pictures["icons/gem"];
    public override string Name => Game.Texts["Gems"];
    public override int Gems => Count;

    public override void Own() => Save.Wallet.Gems.Owe(Count);
}
