using static Velmora.Journal.AnalyticsManager;

namespace Velmora.House;

/// <summary>
/// Whoever furnishes a room tries out what he likes, and pays for all of it at the end, or gives it back. What he owns moves
/// between room and inventory, and costs nothing.
/// </summary>
public sealed class HouseCart(PlayerHouseRoom room)
{
    static HouseEditorManager Editor => HouseEditorManager.Instance;

    /// <summary>In the order in which they came.</summary>
    public IEnumerable<DecorationItemPrefab> itemsInCart => room.addedItems.Where(piece => piece.IsUnpaid);

    public DecorationItem? floorInCart => room.Floor.Unpaid;
    public DecorationItem? wallInCart => room.Wall.Unpaid;

    /// <summary>All that he would pay for.</summary>
    public IEnumerable<DecorationItem> Goods =>
        itemsInCart
            .Select(piece => piece.decorationItem)
            .Concat(new[] { floorInCart, wallInCart }.OfType<DecorationItem>());

    public int totalPriceInCoins => TotalIn(Prices.PriceCurrency.Coin);
    public int totalPriceInGems => TotalIn(Prices.PriceCurrency.Gem);

    public bool CartHaveItems() => Goods.Any();

    int TotalIn(Prices.PriceCurrency currency) =>
        Goods.Where(item => item.priceCurrency == currency).Sum(item => item.Price);

    // ---- What comes and goes

    /// <summary>Out of the list into the room: his own, if he has one left.</summary>
    public void AddItemToHouse(DecorationItemPrefab piece)
    {
        piece.IsUnpaid = !Editor.TryTake(piece.decorationItem);
        Editor.SaveEdit();
    }

    /// <summary>Out of the room. If another one like it isn't paid yet, that one is his now.</summary>
    public void RemoveItemFromHouse(DecorationItemPrefab piece)
    {
        if (piece.IsUnpaid)
            return;
        if (itemsInCart.FirstOrDefault(other => other.decorationItem == piece.decorationItem) is { } twin)
            twin.IsUnpaid = false;
        else
            Editor.AddDecorationToInventory(piece.decorationItem.category, piece.decorationItem.id);
        Editor.SaveEdit();
    }

    /// <summary>Another floor or wall. Two of his own change places; any other is on trial.</summary>
    public void ChangeDecoration(DecorationItem item)
    {
        var surface = room.SurfaceOf(item);
        if (item == surface.Shown)
            return;
        if (item != surface.Own && Editor.TryTake(item))
        {
            PutAway(surface);
            surface.Keep(item);
            Editor.SaveEdit();
        }
        else
        {
            surface.Show(item);
            Editor.TellChanged();
        }
    }

    static void PutAway(RoomSurface surface) => Editor.AddDecorationToInventory(surface.Own.category, surface.Own.id);

    // ---- The end

    /// <summary>Money and house change together, once.</summary>
    /// <returns>False when he can't pay: he knows why.</returns>
    public bool ConfirmBuytems()
    {
        var bought = Goods.ToList();
        if (bought.Count == 0)
            return false;
        var save = SaveManager.Instance;
        using (save.Together())
        {
            if (!save.Wallet.TrySpend(totalPriceInCoins, totalPriceInGems))
                return false;
            foreach (var piece in itemsInCart)
                piece.IsUnpaid = false;
            foreach (var surface in new[] { room.Floor, room.Wall })
                if (surface.Unpaid is { } chosen)
                {
                    PutAway(surface);
                    surface.Keep(chosen);
                }
            Editor.SaveEdit();
        }
        foreach (var item in bought)
            LogSpendVirtualCurrency(
                SpendCurrencyCategory.Decoration,
                item.referemceName,
                item.priceCurrency,
                item.Price
            );
        room.Game.Mixer.Play("ui_spendMoney");
        return true;
    }

    /// <summary>What isn't paid goes, and gives its place back. Chairs that he has moved stay where they are now.</summary>
    public void CancelBuyItems()
    {
        foreach (var piece in itemsInCart.ToList())
        {
            var (_, cell, rotation) = piece.Footprint;
            room.RemoveItem(piece);
            piece.Object.Destroy();
            if (piece.InPlaceOf is { } own && Editor.TryTake(own))
                room.AddItem(cell, DecorationItemPrefab.Make(room.tilemapObjectsAbove, own, rotation));
        }
        room.Floor.Show(room.Floor.Own);
        room.Wall.Show(room.Wall.Own);
        Editor.SaveEdit();
    }
}
