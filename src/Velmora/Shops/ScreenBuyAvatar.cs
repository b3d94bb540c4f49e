/*
 * Supplies CollectionShop with what it needs to sell heroes: the goods, their pictures, prices and
 * ownership. The answers come from PlayerAvatarManager or the avatar itself, so this class keeps
 * no state of its own.
 */
using Velmora.Characters;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Shops;

/// <summary>The shop for heroes: dogs and cats in all their furs and hats.</summary>
public sealed class ScreenBuyAvatar : CollectionShop<ScreenBuyAvatar, PlayerAvatar>
{
    static PlayerAvatarManager Avatars => PlayerAvatarManager.Instance;

    protected override SpendCurrencyCategory Category => SpendCurrencyCategory.Characters;
    protected override PlayerAvatar Current => Avatars.currentAvatar;

    /// <summary>
    /// Only avatars marked isCollection are offered. The query is built anew at each read.
    /// </summary>
    protected override IEnumerable<IReadOnlyList<PlayerAvatar>> Collections =>
        ShopOrder.Pages(
            Avatars.playerAvatarList.Where(avatar => avatar.isCollection),
            avatar => avatar.collectionId,
            avatar => avatar.OrderValue
        );

    protected override bool NeedsFirst => true;

    protected override Widget Build() => Build("Heroes");

    protected override Widget NewFigure() => new HeroPreview { LetsTouchesPass = true };

    protected override void ShowFigure(Widget figure, PlayerAvatar goods, bool isAwake)
    {
        // The cast relies on NewFigure making a HeroPreview, so the two must change together.
        var hero = (HeroPreview)figure;
        hero.SetAvatar(goods);
        hero.IsAwake = isAwake;
    }

    protected override void ShowIcon(Image icon, PlayerAvatar goods)
    {
        icon.Picture = Game.Pictures[goods.spriteIconAvatar];
        ColorSwapTool.Instance.ChangeToTargetColors(icon, goods.listColorSwap);
    }

    protected override bool IsOwned(PlayerAvatar goods) => goods.Owned;

    protected override (int Price, Prices.PriceCurrency Currency, string Name) Offer(PlayerAvatar goods) =>
        (goods.Price, goods.priceCurrency, goods.referemceName);

    /// <summary>
    /// Adds the hero without putting him on or calling SaveAvatars, which happens in Use.
    /// </summary>
    protected override void Own(PlayerAvatar goods) => Avatars.AddAvatar(goods);

    protected override void Use(PlayerAvatar goods)
    {
        // The choice must be set before the save, or the previous hero would be stored.
        Avatars.SetAvatar(goods);
        Avatars.SaveAvatars();
    }
}
