using Velmora.Prizes;

namespace Velmora.Energy;

/// <summary>A prize of energy, which may exceed the usual maximum.</summary>
[PrizeWord("energy")]
public sealed record EnergyPrize(int Count) : Prize(Count)
{
    public override Picture Picture => Game.Pictures["icons/energy"];
    public override string Name => Game.Texts["Energy"];
    public override string Amount => $"+{Count}";

    public override void Own() => EnergySystem.Instance.AddEnergy(Count);
}
