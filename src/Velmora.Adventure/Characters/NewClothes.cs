using Velmora.UI;

namespace Velmora.Characters;

/// <summary>Lets the screen for new things show a piece to wear or to ride.</summary>
public static class NewClothes
{
    extension(ScreenItemEarned screen)
    {
        public void Set(PlayerEquipment playerEquipment, Action? methodAfterSkip) =>
            screen.Set(new WearPrize(playerEquipment.category, playerEquipment.id), methodAfterSkip);
    }
}
