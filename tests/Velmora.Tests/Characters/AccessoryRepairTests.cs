using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Tests.Characters;

public sealed class AccessoryRepairTests : IDisposable
{
    readonly Preferences stored = new();
    Game? game;

    public void Dispose() => game?.Dispose();

    void Start()
    {
        Load();
        ShowGame();
    }

    void Load()
    {
        game?.Dispose();
        game = GameScene.Create(new Outside { Preferences = stored });
        SaveManager.Instance.LoadGame();
        Wait(1.1);
        // A message that opened this early would be gone before anybody could read it.
        Assert.False(ScreenPopup.Instance.isOpen);
    }

    void ShowGame()
    {
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        Wait(0.1);
    }

    void Wait(double seconds) => game!.Wait(seconds);

    [Theory]
    [InlineData("read")]
    [InlineData("closed before he read it")]
    [InlineData("another question came")]
    public void Doubled_accessories_are_paid_back_once(string what)
    {
        stored.Set("EquipmentsEquipped", "|||4|5|4|");
        stored.Set("EquipmentInventory", "3,5|3,4|0,3|3,5|0,3|3,4|3,5|");
        Start();
        Assert.Equal("|||4|5||", stored.Text("EquipmentsEquipped"));
        Assert.Equal("0,3|0,3|3,4|3,5|", stored.Text("EquipmentInventory"));
        Assert.Contains(" 3 ", ScreenPopup.Instance.contentScreen.Find<Engine.Interface.Label>("Message")!.Text);

        if (what != "closed before he read it")
        {
            if (what == "another question came")
                ScreenPopup.Instance.ShowPopupOk("Message", "Ok");
            ScreenPopup.Instance.ButtonOk();
            Wait(6);
        }
        Start();
        Assert.Equal((1200, 150), (SaveManager.Instance.Coins, SaveManager.Instance.Gems));
        Assert.False(ScreenPopup.Instance.isOpen);
    }

    [Fact]
    public void A_refund_isnt_announced_to_a_save_that_takes_the_place_of_the_repaired_one()
    {
        stored.Set("EquipmentInventory", "3,4|3,4|");
        Load();
        SaveManager.Instance.ErasePlayer();
        SaveManager.Instance.LoadGame();
        ShowGame();
        Assert.False(ScreenPopup.Instance.isOpen);
    }

    [Fact]
    public void An_accessory_that_was_worn_twice_but_owned_once_is_taken_off_for_good()
    {
        stored.Set("EquipmentsEquipped", "|||4|4||");
        stored.Set("EquipmentInventory", "3,4|");
        Start();
        Assert.Equal("|||4|||", stored.Text("EquipmentsEquipped"));
    }
}
