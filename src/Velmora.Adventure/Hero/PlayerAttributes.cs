using Velmora.Characters;

namespace Velmora.Hero;

/// <summary>The hero's chances of luck, critical blows and evasion, and what his accessories do for him.</summary>
public static class PlayerAttributes
{
    extension(Player hero)
    {
        /// <summary>Whether an accessory pulls things on the ground towards the hero.</summary>
        public bool magnetEnabled => PlayerEquipmentManager.Instance.HaveMagnetEquipped();

        /// <summary>Returns a chance in percent, including the hero's levels and accessories.</summary>
        public int ChanceOf(Player.Attribute attribute) => hero.Strength[attribute];

        /// <summary>Returns the percentage that the dungeon adds to a chance for one run.</summary>
        public int LentChanceOf(Player.Attribute attribute) => hero.Strength.Lent(attribute);

        /// <summary>Sets a chance until the hero's attributes are calculated anew.</summary>
        internal void SetChance(Player.Attribute attribute, int percent) => hero.Strength.Learn(attribute, percent);

        /// <summary>Decides whether a beaten enemy drops twice as many coins.</summary>
        public bool WillHaveLucky()
        {
            var isLucky = hero.Strength.WillHaveLucky();
            if (isLucky)
            {
                var order = Extensions.GetSortingOrder(hero.currentPosIndex.y + 1);
                Particles.Burst("hero/Lucky", hero.Object, hero.Looks.Crown, order);
            }
            return isLucky;
        }

        /// <summary>
        /// Calculates the hero's attributes anew, after he has reached a new level or a save has been loaded.
        /// </summary>
        public void LoadBaseAttributes() => hero.Strength.Learn();

        /// <inheritdoc cref="Strength.SetEnabled"/>
        public void SetEnableAttributes(bool enabled) => hero.Strength.SetEnabled(enabled);

        public void EquipAccessory(PlayerEquipment accessory) => hero.Strength.PutOn(accessory);

        public void RemoveAccessory(PlayerEquipment accessory) => hero.Strength.TakeOff(accessory);
    }
}
