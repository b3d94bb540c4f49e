using Velmora.Characters;
using Velmora.House;

namespace Velmora.Online;

/// <summary>Gives what words stand for that players tell each other.</summary>
public sealed class GiftCodes : Manager<GiftCodes>
{
    const float FlightSeconds = 1;

    protected override void OnCreated() =>
        Promises.Instance.Expect<GetPromocode, GetPromocode.Gift?>((_, sent) => Take(sent.Answer));

    public void Redeem(string code) =>
        Promises.Instance.KeepBeforeHisEyes(new GetPromocode { promocode = code.ToUpperInvariant() });

    /// <summary>He may do something else by now: then he only sees his money count in.</summary>
    static void Take(GetPromocode.Gift? gift)
    {
        if (gift is not null)
            Give(gift);
        if (ScreenManager.Instance.IsScreenOpen<ScreenPromocode>())
            ScreenPromocode.Instance.Tell(gift);
    }

    /// <summary>What this version doesn't know is left out.</summary>
    static void Give(GetPromocode.Gift gift)
    {
        var house = HouseEditorManager.Instance;
        foreach (var piece in gift.decorations.Where(static piece => piece.count > 0))
            if (house.GetItemById((DecorationItem.Category)piece.category, piece.id) is { } known)
                house.AddDecorationToInventory(known.category, known.id, qty: piece.count, isUnlockedDecoration: true);
        house.SaveInventory();

        var wardrobe = PlayerEquipmentManager.Instance;
        foreach (var piece in gift.equipment)
            if (
                wardrobe.GetEquipmentById((PlayerEquipment.Category)piece.category, piece.id) is { } known
                && (known.category == PlayerEquipment.Category.Accessory || !wardrobe.IsEquipmentOwned(known))
            )
                wardrobe.AddEquipmentToInventory(known);
        wardrobe.SaveEquipments(closesUp: false);

        ScreenInfoAboveUI.Instance.AnimateEarnCoins(Math.Max(0, gift.coins), FlightSeconds);
        ScreenInfoAboveUI.Instance.AnimateEarnGems(Math.Max(0, gift.gems), FlightSeconds);
    }
}
