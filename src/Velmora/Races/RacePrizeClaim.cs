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
    static Promises Promises => Promises.Instance;

    /// <summary>The race's screen; null if the player has left it.</summary>
    static ScreenEnterTimeAttack? Screen =>
        ScreenManager.Instance.IsScreenOpen<ScreenEnterTimeAttack>() ? ScreenEnterTimeAttack.Instance : null;

    protected override void OnCreated() => Promises.Expect<GetTimeAttackReward, bool>((claim, _) => Pay(claim.Note));

    /// <summary>Tells the server that the player has seen his result, and claims the prize if there is one.</summary>
    public void GetTimeAttackReward() => StartRoutine(Claim());

    IEnumerator<Wait> Claim()
    {
        var claim = Promises.Make(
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
        yield return Wait.Until(Promises.Keep(claim, showPopup: true));
        // The player reads first why his prize has to wait.
        yield return Wait.Until(static () => !ScreenPopup.Instance.IsNeeded);
        if (!claim.IsKept)
            Screen?.GoOnUnanswered();
    }

    /// <param name="prize">Coins, gems and the trophy's number, as they were noted with the claim.</param>
    static void Pay(string prize)
    {
        Race.EndResult();
        if (Array.ConvertAll(SavedList.Split(prize, ','), SavedList.Number) is [int coins, int gems, int trophy])
        {
            var reward = new Reward(
                new CoinPrize(coins),
                new GemPrize(gems),
                trophy > 0 ? new DecorationPrize(DecorationItem.Category.Trophy, trophy) : null
            );
            reward.Own();
            if (Screen is not { TellsResult: true })
                reward.CountIn(delay: 0);
        }
        Screen?.OnCompleteGetReward();
    }
}
