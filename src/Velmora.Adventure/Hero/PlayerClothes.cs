using Velmora.Characters;

namespace Velmora.Hero;

/// <summary>The hero's appearance and his clothes.</summary>
public static class PlayerClothes
{
    extension(Player hero)
    {
        public void SetAvatar(PlayerAvatar avatar) => hero.Looks.SetAvatar(avatar);

        public void SetShirt(PlayerEquipment piece) => hero.Looks.SetShirt(piece);

        public void SetPants(PlayerEquipment piece) => hero.Looks.SetPants(piece);

        public void SetShoes(PlayerEquipment piece) => hero.Looks.SetShoes(piece);

        public void SetSword(PlayerEquipment? piece) => hero.Looks.SetSword(piece);

        public void RemoveShirt() => hero.Looks.SetShirt(null);

        public void RemovePants() => hero.Looks.SetPants(null);

        public void RemoveShoes() => hero.Looks.SetShoes(null);

        /// <summary>Lets the hero and all his clothes breathe in time again, unless he is asleep.</summary>
        public void ResetAnimators() => hero.Looks.BreatheAnew();
    }
}
