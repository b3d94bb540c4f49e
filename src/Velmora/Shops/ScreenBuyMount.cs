using Velmora.Characters;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Shops;

/// <summary>
/// The shop for mounts. The player can try each one out before he pays for it, and rides the one that he has bought
/// when he leaves.
/// </summary>
public sealed class ScreenBuyMount : CollectionShop<ScreenBuyMount, PlayerEquipment>
{
    /// <summary>The speeds above which a mount gets a second and a third arrow.</summary>
    static readonly float[] speedsOfArrows = [1.2f, 1.5f];

    PlayerEquipment? tried;
    Image speed = null!;
    Button buttonTest = null!;

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;

    protected override SpendCurrencyCategory Category => SpendCurrencyCategory.Mounts;
    protected override PlayerEquipment? Current => Wardrobe.equipedMount;
    protected override PlayerEquipment? Wanted => tried ?? Current;
    public override string Host => "hedgehog_portrait";
    protected override bool NeedsFirst => false;
    protected override float PageWidth => 150;
    protected override float? TreeOnMeadow => -82;

    protected override IEnumerable<IReadOnlyList<PlayerEquipment>> Collections =>
        ShopOrder.Pages(
            Wardrobe
                .equipmentLists[(int)PlayerEquipment.Category.Mount]
                .Where(mount => mount is { isCollection: true, cantBuy: false }),
            mount => mount.collectionId,
            mount => mount.OrderValue
        );

    protected override Widget Build() =>
        Build(
            "Rides",
            new Row(gap: 8)
            {
                new Plate { new Label("Speed", Lettering.Plate).Growing(), new Image("icons/speed-1").In(out speed) }
                    .Growing()
                    .Read(),
                new TryKey(ButtonTestMount).Growing().In(out buttonTest),
            }
        );

    /// <summary>
    /// Nothing stands to the right of this button. The right direction key leads to the button below, because otherwise
    /// it would lead to the one that closes the shop.
    /// </summary>
    sealed class TryKey(Action tryRide) : Button("TryRide", tryRide, Tone.Sky)
    {
        protected override bool UseDirection(Vector2 way)
        {
            if (way.X <= 0)
                return false;
            Game.Canvas.Focus.Move(-Vector2.UnitY);
            return true;
        }
    }

    // ---- Pictures of mounts

    protected override Widget NewFigure() => new MountPreview();

    protected override void ShowFigure(Widget figure, PlayerEquipment goods, bool isAwake)
    {
        var mount = (MountPreview)figure;
        mount.Show(goods);
        mount.IsAwake = isAwake;
    }

    protected override void ShowIcon(Image icon, PlayerEquipment goods) =>
        icon.Picture = Game.Pictures[goods.iconSprite];

    protected override Widget NewOwnedMark() => new Plate { new Label("Owned", Lettering.Plate).Growing() };

    public override void Preview(PlayerEquipment goods)
    {
        base.Preview(goods);
        speed.Picture = Game.Pictures[$"icons/speed-{1 + speedsOfArrows.Count(limit => goods.speed > limit)}"];
    }

    public override void Show(float delay)
    {
        base.Show(delay);
        tried = null;
    }

    // ---- Owning and riding

    protected override bool IsOwned(PlayerEquipment goods) => Wardrobe.IsEquipmentOwned(goods);

    protected override (int Price, Prices.PriceCurrency Currency, string Name) Offer(PlayerEquipment goods) =>
        (goods.Price, goods.priceCurrency, goods.referemceName);

    protected override void Own(PlayerEquipment goods) => Wardrobe.AddEquipmentToInventory(goods);

    protected override void Use(PlayerEquipment goods)
    {
        Wardrobe.EquipEquipment(goods);
        Wardrobe.SaveEquipments();
    }

    protected override void EndHide()
    {
        base.EndHide();
        LogEvent("open_screen_rides", ("from_inventory", StoreVisit.FromInventory));
    }

    /// <summary>Mounts can be tried out only in the town, which has a paddock.</summary>
    public void ButtonTestMount()
    {
        if (Screens.Animating)
            return;
        if (LocationManager.Instance.currentLocation is not { IsHome: true })
        {
            ScreenNotifications.Instance.ShowBalloonNotification("VisitRidesToTest", buttonTest);
            return;
        }
        tried = previewed;
        LocationManager.Instance.MoveToMountTest(previewed);
    }
}
