/*
 * Shows what the player has placed or is trying out but hasn't paid for, with the total price and
 * the money that would remain. The constructor builds the fixed layout once, and Show fills it
 * from the given work's cart and from its room's floor and wall. Nothing here listens to the cart,
 * so rows and sums stay as they are until Show is called again, even after a row's button has
 * given something back.
 */
using Velmora.UI;

namespace Velmora.House;

/// <summary>The purchases in a wide window, piece by piece. Each can be given back.</summary>
public sealed class CartList : Column
{
    readonly CartSums sums = new(Lettering.Bold.FromStart());
    readonly LongList goods = new(new Column(gap: 4, padding: 6), hasSheet: false);
    readonly Widget nothing = new Column(gap: 10, padding: 8)
    {
        new Label("CartHint", Lettering.Text),
        new PaleCards(new(120, 50), PieceOf).Growing(),
    };
    readonly Label coinsLeft = new(style: Lettering.Note) { MaxLines = 1 };
    readonly Label gemsLeft = new(style: Lettering.Note) { MaxLines = 1 };

    public CartList()
        : base(gap: 4, padding: 8)
    {
        Add(new Image("panels/panel").Fill(new Insets(0, 0, 0, -1)).Floating());
        Add(
            new Row(gap: 6)
            {
                new Image("house_icons/cart"),
                new Label("Cart", Lettering.Heading.FromStart()).Growing(),
                sums.Count,
            }.Read()
        );
        // Both fill the same space: the hint is switched on or off in Show, while the list is
        // merely empty when there is nothing to buy.
        Add(new Widget { goods.Fill(), nothing.Fill() }.Growing());
        Add(new Rule());
        Add(
            new Row(gap: 4)
            {
                new Image("icons/coin"),
                sums.Coins.Growing(),
                new Image("icons/gem"),
                sums.Gems.Growing(),
            }
        );
        Add(new Row(gap: 4) { coinsLeft.Growing(), gemsLeft.Growing() });
    }

    public void Show(Decorating work)
    {
        goods.Clear();
        foreach (var piece in work.Cart.itemsInCart)
            goods.Add(Entry(piece.decorationItem, () => work.GiveBack(piece)));
        // A floor or wall on trial isn't read from the cart's pieces but from the surface, where
        // it differs from the room's own. Giving it back means changing to that own one, which is
        // looked up when the button is pressed.
        foreach (var surface in new[] { work.Room.Floor, work.Room.Wall })
            if (surface.Unpaid is { } item)
                goods.Add(Entry(item, () => work.Cart.ChangeDecoration(surface.Own)));
        nothing.IsActiveItself = !work.Cart.CartHaveItems();
        sums.Show(work.Cart);
        ShowLeft(coinsLeft, SaveManager.Instance.Coins, work.Cart.totalPriceInCoins);
        ShowLeft(gemsLeft, SaveManager.Instance.Gems, work.Cart.totalPriceInGems);
    }

    /// <summary>
    /// Shows how much money the player would keep. If he has too little, he is told so when he wants to pay.
    /// </summary>
    static void ShowLeft(Label left, int owned, int price)
    {
        // With 100 coins, a price of 30 shows 70 left and a price of 100 shows 0; prices of 0 or
        // 130 make the label transparent, which hides the -30.
        left.Alpha = price > 0 && price <= owned ? 1 : 0;
        left.Say("MoneyLeft", owned - price);
    }

    /// <summary>Makes the icon of a piece from the list with this number.</summary>
    static Widget PieceOf(int list)
    {
        // The remainder starts over after the last category, so list may be any number from 0 up.
        // Each category needs a piece with number 1, or reading its icon fails.
        var lists = Enum.GetValues<DecorationItem.Category>();
        var item = HouseEditorManager.Instance.GetItemById(lists[list % lists.Length], 1)!;
        return new Widget { new Image(item.iconSprite).At(Anchor.Center) }.Sized(42, 42);
    }

    static Widget Entry(DecorationItem item, Action giveBack)
    {
        var icon = new Image(item.iconSprite);
        ColorSwapTool.Instance.ChangeToTargetColors(icon, item.ColorSwaps(Game.Current.Pictures));
        return new Row(gap: 4, padding: (6, 4))
        {
            new Image("panels/button-cream").Fill(new Insets(0, 0, 0, -1)).Floating(),
            new Widget { icon.At(Anchor.Center) }.Sized(42, 40),
            new Image(item.priceCurrency.Icon),
            new Label(style: Lettering.Bold.FromStart()) { Number = item.Price }.Growing(),
            new SignButton("close", giveBack, Tone.Cream).Sized(28, 32),
        };
    }
}
