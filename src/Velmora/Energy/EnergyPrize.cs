using Velmora.Prizes;
using Velmora.Progression;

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

/// <summary>Tells which new levels bring energy.</summary>
public static class EnergyOfLevels
{
    extension(LevelReward reward)
    {
        public bool energy => reward.Prizes.Any(static prize => prize is EnergyPrize);
    }
}
