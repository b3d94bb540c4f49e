using Velmora.Progression;

namespace Velmora.Energy;

/// <summary>Tells which new levels bring energy.</summary>
public static class EnergyOfLevels
{
    extension(LevelReward reward)
    {
        public bool energy => reward.Prizes.Any(static prize => prize is EnergyPrize);
    }
}
