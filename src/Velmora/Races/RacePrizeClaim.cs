using Velmora.House;
using Velmora.Online;
using Velmora.Prizes;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>
/// Claims the prize for the player's last race. It is paid once, however late the server answers, also in the next
/// running game.
/// </summary>
public sealed class RacePrizeClaim : Manager<RacePrizeClaim>
{
    static TimeAttackManager Race => TimeAttackManager.Instance;

    protected override void OnCreated() =>
        Promises.Instance.Expect<GetTimeAttackReward, bool>((claim, _) => Pay(claim.Note));

    /// <summary>Tells the server that the player has seen his result, and claims the prize if there is one.</summary>
    public void GetTimeAttackReward() =>
        Promises.Instance.KeepWithPopup(
            new GetTimeAttackReward
            {
                Note = Race.Prize is { } prize
                    ? string.Create(
                        CultureInfo.InvariantCulture,
                        $"{prize.qtyCoins},{prize.qtyGems},{prize.decoration?.id ?? 0}"
                    )
                    : "",
            }
        );

    /// <param name="prize">Coins, gems and the trophy's number, as they were noted with the claim.</param>
    static void Pay(string prize)
    {
        Race.EndResult();
        var screen = ScreenManager.Instance.IsScreenOpen<ScreenEnterTimeAttack>()
            ? ScreenEnterTimeAttack.Instance
            : null;
        if (Array.ConvertAll(SavedList.Split(prize, ','), SavedList.Number) is [int coins, int gems, int trophy])
        {
            var reward = new Reward(
                new CoinPrize(coins),
                new GemPrize(gems),
                trophy > 0 ? new DecorationPrize(DecorationItem.Category.Trophy, trophy) : null
            );
            reward.Own();
            if (screen is not { TellsResult: true })
                reward.CountIn(delay: 0);
        }
        screen?.OnCompleteGetReward();
    }
}
