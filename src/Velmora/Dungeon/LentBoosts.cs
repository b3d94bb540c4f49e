using static Velmora.Dungeon.DungeonManager;

namespace Velmora.Dungeon;

/// <summary>The hero's boosts for one run, by the names that the dungeon uses.</summary>
public static class LentBoosts
{
    extension(Player hero)
    {
        public void SetBoostEnabled(BoostType boostType, bool enabled)
        {
            switch (boostType)
            {
                case BoostType.Critical:
                    hero.Boosts.LendCritical(enabled);
                    break;
                case BoostType.Evasion:
                    hero.Boosts.LendEvasion(enabled);
                    break;
                case BoostType.Shield:
                    hero.Boosts.LendShield(enabled);
                    break;
            }
        }

        public bool HasBoost(BoostType boostType) =>
            boostType switch
            {
                BoostType.Critical => hero.Boosts.Critical > 0,
                BoostType.Evasion => hero.Boosts.Evasion > 0,
                _ => hero.Boosts.shieldBoostDungeonEnabled,
            };
    }
}
