using Velmora.Characters;
using Velmora.House;
using Velmora.Online;

namespace Velmora.Presents;

/// <summary>The gift for the first friend whom a player invites: a shirt to wear, then a cup for his house.</summary>
public sealed class FriendshipGift : Manager<FriendshipGift>, ILoadsSave
{
    static SaveManager Save => SaveManager.Instance;

    public static PlayerEquipment Shirt =>
        PlayerEquipmentManager.Instance.GetEquipmentById(PlayerEquipment.Category.Shirt, SaveManager.zentropShirtId)!;

    public static DecorationItem Cup =>
        HouseEditorManager.Instance.GetItemById(DecorationItem.Category.Trophy, SaveManager.zentropDecorationId)!;

    /// <summary>
    /// Gives the rest if the game was closed before the player had both. It waits a step, because clothes and house
    /// must be loaded first.
    /// </summary>
    public void LoadSave(SaveManager save)
    {
        if (save.HavePendingZentropReward)
            Call(GiveRest, seconds: 0);
    }

    void GiveRest()
    {
        GiveShirt();
        GiveCup();
    }

    public void GiveShirt()
    {
        if (!Save.AlreadyGotZentropReward)
            PlayerEquipmentManager.Instance.Give(Shirt);
    }

    public void GiveCup()
    {
        using (Save.Together())
        {
            HouseEditorManager.Instance.AddTrophy(SaveManager.zentropDecorationId);
            Save.HavePendingZentropReward = false;
        }
        AccountManager.Instance.TrySaveGameOnServer();
    }
}
