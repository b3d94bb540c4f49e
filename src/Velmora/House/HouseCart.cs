using static Velmora.Journal.AnalyticsManager;

namespace Velmora.House;

/// <summary>
/// The player's purchases for a room. He tries out whatever he likes, and pays for all of it at the end or gives it
/// back. Pieces that he owns move between room and inventory at no cost.
/// </summary>
public sealed class HouseCart(PlayerHouseRoom room)
{
    static HouseEditorManager Editor => HouseEditorManager.Instance;

    /// <summary>The unpaid pieces, in the order in which they were added.</summary>
    public IEnumerable<DecorationItemPrefab> itemsInCart => room.addedItems.Where(piece => piece.IsUnpaid);

    public DecorationItem? floorInCart => room.Floor.Unpaid;
    public DecorationItem? wallInCart => room.Wall.Unpaid;

    /// <summary>Everything that the player would pay for.</summary>
    public IEnumerable<DecorationItem> Goods =>
        itemsInCart
            .Select(piece => piece.decorationItem)
            .Concat(new[] { floorInCart, wallInCart }.OfType<DecorationItem>());

    public int totalPriceInCoins => TotalIn(Prices.PriceCurrency.Coin);
    public int totalPriceInGems => TotalIn(Prices.PriceCurrency.Gem);

    public bool CartHaveItems() => Goods.Any();

    int TotalIn(Prices.PriceCurrency currency) =>
        Goods.Where(item => item.priceCurrency == currency).Sum(item => item.Price);

    // ---- Adding and removing

    /// <summary>
    /// Adds a piece from the list to the room. It is free if the player has one left in his inventory.
    /// </summary>
    public void AddItemToHouse(DecorationItemPrefab piece)
    {
        piece.IsUnpaid = !Editor.TryTake(piece.decorationItem);
        Editor.SaveEdit();
    }

    /// <summary>
    /// Removes a piece from the room. If the same piece stands there a second time unpaid, that one now belongs to the
    /// player.
    /// </summary>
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

    /// <summary>
    /// Changes the floor or the wall. If the player owns the new one, it replaces the old one at once; otherwise it is
    /// only tried out.
    /// </summary>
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

    // ---- Paying

    /// <summary>Pays for everything. Money and house are saved together, once.</summary>
    /// <returns>False if the player can't pay, which he has been told.</returns>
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

    /// <summary>
    /// Removes everything that isn't paid for, and puts back the pieces that it had replaced. Pieces that the player
    /// has only moved stay where they are now.
    /// </summary>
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
