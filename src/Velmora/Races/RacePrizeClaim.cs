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
                    ? $"{new NotedPrize(prize.qtyCoins, prize.qtyGems, prize.decoration?.id ?? 0)}"
                    : "",
            }
        );
        yield return Wait.Until(Promises.Keep(claim, showPopup: true));
        // The player reads first why his prize has to wait.
        yield return Wait.Until(static () => !ScreenPopup.Instance.IsNeeded);
        if (!claim.IsKept)
            Screen?.GoOnUnanswered();
    }

    /// <param name="note">The <see cref="NotedPrize"/>; "" if there is none.</param>
    static void Pay(string note)
    {
        Race.EndResult();
        if (NotedPrize.Parse(note) is { } prize)
        {
            var reward = new Reward(
                new CoinPrize(prize.Coins),
                new GemPrize(prize.Gems),
                prize.Trophy > 0 ? new DecorationPrize(DecorationItem.Category.Trophy, prize.Trophy) : null
            );
            reward.Own();
            if (Screen is not { TellsResult: true })
                reward.CountIn(delay: 0);
        }
        Screen?.OnCompleteGetReward();
    }

    /// <summary>A prize as it is noted with its claim, such as "300,10,7".</summary>
    /// <param name="Trophy">The trophy's number; 0 for none.</param>
    readonly record struct NotedPrize(int Coins, int Gems, int Trophy)
    {
        public static NotedPrize? Parse(string note) =>
            Array.ConvertAll(SavedList.Split(note, ','), SavedList.Number) is [int coins, int gems, int trophy]
                ? new(coins, gems, trophy)
                : null;

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Coins},{Gems},{Trophy}");
    }
}
