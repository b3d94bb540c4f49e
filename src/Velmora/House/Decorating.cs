using Velmora.Arranging;
using Velmora.Presents;
using Velmora.UI;

namespace Velmora.House;

/// <summary>
/// Lets the player furnish the room in which he is. Meanwhile the hero stands there as a pale guest, unless the player
/// walks about to try the room out.
/// </summary>
public sealed class Decorating : IDisposable
{
    readonly PlayerHouse house;
    readonly SceneObject tools;
    readonly Hold noHud;

    /// <summary>The house as it was stored when the player began.</summary>
    readonly string houseBefore = Save.HousePlacedItems;

    /// <param name="window">The part of the screen that no tool covers.</param>
    public Decorating(PlayerHouse house, Widget window, Bin bin, Func<bool> hasKeys)
    {
        this.house = house;
        Cart = new HouseCart(house.CurrentRoom);
        Bench = new HouseBench(house.CurrentRoom, Cart);
        tools = house.CurrentRoom.Object.AddChild("Tools");
        Lookout = tools.Add(new Lookout(Bench, window));
        Hands = tools.Add(new Hands(Bench, Lookout) { Bin = bin });
        Frame = tools.Add(new CellFrame(Bench, Hands, Lookout) { HasKeys = hasKeys });
        Frame.Cell = new(Room.Plan.Width / 2, Room.Plan.Height / 2);
        house.SetEditMode(true);
        tools.Add(new HeroAside(isPale: true));
        noHud = ScreenIngame.Instance.HiddenHolds.Take(Room);
    }

    static SaveManager Save => SaveManager.Instance;
    static ScreenPopup Popup => ScreenPopup.Instance;

    /// <summary>Raised when the player has paid for his work, saved it or given it up.</summary>
    public event Action? Finished;

    public PlayerHouseRoom Room => house.CurrentRoom;
    public HouseCart Cart { get; }
    public HouseBench Bench { get; }
    public Hands Hands { get; }
    public CellFrame Frame { get; }
    public Lookout Lookout { get; }

    /// <summary>Whether the hero walks through the room as it is now.</summary>
    public bool testingHouse
    {
        get => !tools.IsActiveItself;
        set
        {
            if (value == testingHouse)
                return;
            PutDown();
            tools.IsActiveItself = !value;
        }
    }

    /// <summary>Puts back whatever the player holds or turns.</summary>
    public void PutDown()
    {
        Hands.Cancel();
        Bench.TryResetSelectedItem();
    }

    /// <summary>Takes back a piece that the player doesn't want after all.</summary>
    public void GiveBack(DecorationItemPrefab piece)
    {
        // Another finger may hold this very piece, or a new one.
        PutDown();
        Bench.GiveBack(piece);
    }

    // ---- Ways to finish

    public void BuyAll()
    {
        PutDown();
        var price = (Coins: Cart.totalPriceInCoins, Gems: Cart.totalPriceInGems);
        if (Save.CanSpendCoinsAndGems(price.Coins, price.Gems))
            Popup.ShowPopupPrice("DialogConfirmPurchase", ConfirmBuyAll, price);
    }

    void ConfirmBuyAll()
    {
        if (tools.IsDestroyed || !Cart.ConfirmBuytems())
            return;
        Finished?.Invoke();
        Popup.ShowPopupDone("PurchaseSuccessful");
    }

    /// <summary>Keeps what the player has moved. There is nothing to pay for.</summary>
    public void Keep()
    {
        PutDown();
        GiveBack();
        Popup.ShowPopupDone("HouseSaveCompleted");
    }

    /// <summary>Gives back what isn't paid for, after a question.</summary>
    public void Cancel()
    {
        PutDown();
        if (Cart.itemsInCart.Any())
            Popup.ShowPopupWarning("Message", "DialogCancelPurchase", GiveBack);
        else
            GiveBack();
    }

    void GiveBack()
    {
        if (tools.IsDestroyed)
            return;
        Cart.CancelBuyItems();
        Finished?.Invoke();
    }

    /// <summary>Ends the work, in whichever way. If the house has changed, the daily quest for that is done.</summary>
    public void Dispose()
    {
        Bench.Dispose();
        if (Save.HousePlacedItems != houseBefore)
            DailyQuestManager.Instance.LogQuestProgress(DailyQuest.DailyQuestType.ChangeHouseDecoration);
        tools.Destroy();
        noHud.Dispose();
        house.SetEditMode(false);
    }
}
