using Velmora.UI;

namespace Velmora.House;

/// <summary>The sum that the player has to pay, in a few figures.</summary>
public sealed class CartTotal : Plate
{
    readonly CartSums sums = new(Lettering.Plate);

    public CartTotal()
        : base(gap: 8)
    {
        Add(new Image("house_icons/cart") { sums.Count.At(Anchor.TopRight, 6, 6).Floating() });
        Add(
            new Column(gap: 2)
            {
                new Row(gap: 3) { new Image("icons/coin"), sums.Coins.Growing() },
                new Row(gap: 3) { new Image("icons/gem"), sums.Gems.Growing() },
            }.Growing()
        );
        this.Sized(92, 44);
    }

    public void Show(HouseCart cart) => sums.Show(cart);
}
