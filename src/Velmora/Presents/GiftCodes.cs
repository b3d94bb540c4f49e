using Velmora.Characters;
using Velmora.House;
using Velmora.Online;
using Velmora.Prizes;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>Redeems codes that players tell each other, and gives what they stand for.</summary>
public sealed class GiftCodes : Manager<GiftCodes>
{
    const float FlightSeconds = 1;

    protected override void OnCreated() =>
        Promises.Instance.Expect<GetPromocode, GetPromocode.Gift?>((_, sent) => Take(sent.Answer));

    public void Redeem(string code) =>
        Promises.Instance.KeepWithPopup(new GetPromocode { promocode = code.ToUpperInvariant() });

    /// <summary>Gives the reward. If the player does something else by now, he only sees his money count up.</summary>
    static void Take(GetPromocode.Gift? gift)
    {
        if (gift is not null)
        {
            var reward = Read(gift);
            reward.Own();
            reward.CountIn(FlightSeconds);
        }
        if (ScreenManager.Instance.IsScreenOpen<ScreenPromocode>())
            ScreenPromocode.Instance.Tell(gift);
    }

    static Reward Read(GetPromocode.Gift gift) =>
        new([
            .. from piece in gift.decorations
            select new DecorationPrize((DecorationItem.Category)piece.category, piece.id) { Count = piece.count },
            .. from piece in gift.equipment select new WearPrize((PlayerEquipment.Category)piece.category, piece.id),
            new CoinPrize(gift.coins),
            new GemPrize(gift.gems),
        ]);
}
