using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Online;
using Velmora.UI;

namespace Velmora.Tools.Chance;

/// <summary>
/// Somebody who sometimes plays on the other's computers with a pass of his own, so that those speak for two accounts. What he
/// has in the end is what he has found, and nothing of the other's.
/// </summary>
sealed class Guest(TwoComputers host, GameRandom chance)
{
    const string Home = "at the guest's";

    readonly Pass pass = Pass.New();

    /// <summary>Where he only signed out: their keys still open his account.</summary>
    readonly HashSet<string> open = [];

    int number;
    int coins = 5;

    static AccountManager Account => AccountManager.Instance;
    static SaveManager Save => SaveManager.Instance;
    static bool IsGone => ScreenManager.Instance.IsScreenOpen<ScreenCharacterSelect>();

    /// <summary>He has an account already when he comes for the first time.</summary>
    public void Begin()
    {
        host.Open(Home);
        Save.Coins = coins;
        host.Become(pass);
        number = Account.UserId;
    }

    /// <summary>The other has all on the server, and leaves him the chair for a while.</summary>
    public void Play(string computer)
    {
        host.Tell("makes room for a guest");
        host.Become(pass);
        host.HasGoodLine = false;
        var found = chance.Between(1, 30);
        (coins, Save.Coins) = (coins + found, Save.Coins + found);
        host.Wait(chance.Between(1, 20));
        if (chance.Percent(50))
        {
            host.Tell("the guest takes his game along");
            open.Remove(computer);
            while (!IsGone)
            {
                Farewell.Instance.Begin();
                host.Wait(1);
                host.WaitUntil(() => IsGone || !ScreenPopup.Instance.isOpen);
            }
        }
        else
        {
            open.Add(computer);
            host.Settle();
        }
        host.HasGoodLine = true;
    }

    /// <summary>Something that he has asked there long ago reaches the server only now.</summary>
    public void AskLate(string computer)
    {
        if (open.Contains(computer))
            ServerManager.Instance.Send(new GetMatchesMinigame1 { userId = number, paid = "" });
    }

    /// <summary>What isn't as it should be; empty if all is well.</summary>
    public string Objection()
    {
        host.Open(Home);
        host.Become(pass);
        if (Account.UserId != number || Save.Coins != coins)
            return $"The guest is {Account.UserId} with {Save.Coins} coins, not {number} with {coins}.";
        var stages = host.Ask(new GetUserStages { userId = number }).Answer.Count;
        var duels = host.Ask(new GetMatchesMinigame1 { userId = number, paid = "" }).Answer.matches.Count;
        var races = host.Ask(new GetTimeAttackScores { userId = number })
            .Answer.rows.Count(racer => racer.number == number);
        return stages + duels + races == 0
            ? ""
            : $"The guest has {stages} stages, {duels} duels and {races} times, and all of them are the other's.";
    }
}
