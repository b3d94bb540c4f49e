using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Online;
using Velmora.UI;

namespace Velmora.Tools.Chance;

/// <summary>
/// A guest who sometimes plays on the host's computers with his own pass, so that each computer speaks for two
/// accounts. In the end he must have exactly what he has found, and nothing that belongs to the host.
/// </summary>
sealed class Guest(OnlinePlayer host, GameRandom chance)
{
    const string Home = "at the guest's";

    readonly Pass pass = Pass.New();

    /// <summary>Computers on which the guest has only signed out, so that their keys still open his account.</summary>
    readonly HashSet<string> signedOut = [];

    int number;
    int coins = 5;

    static AccountManager Account => AccountManager.Instance;
    static SaveManager Save => SaveManager.Instance;
    static bool IsGone => ScreenManager.Instance.IsScreenOpen<ScreenCharacterSelect>();

    /// <summary>Creates the guest's account, before his first visit.</summary>
    public void Begin()
    {
        host.Open(Home);
        Save.Coins = coins;
        host.Become(pass);
        number = Account.UserId;
    }

    /// <summary>Lets the guest play for a while. The host has saved everything on the server before.</summary>
    public void Play(string computer)
    {
        host.Tell("makes room for a guest");
        host.Become(pass);
        host.Line.IsGood = false;
        var found = chance.Between(1, 30);
        coins += found;
        Save.Coins += found;
        host.Wait(chance.Between(1, 20));
        if (chance.Percent(50))
        {
            host.Tell("the guest takes his game along");
            signedOut.Remove(computer);
            while (!IsGone)
            {
                Farewell.Instance.Begin();
                host.Wait(1);
                host.WaitUntil(() => IsGone || !ScreenPopup.Instance.isOpen);
            }
        }
        else
        {
            signedOut.Add(computer);
            host.SaveOnServer();
        }
        host.Line.IsGood = true;
    }

    /// <summary>Sends a request of the guest's long after he has left the computer.</summary>
    public void SendLateRequest(string computer)
    {
        if (signedOut.Contains(computer))
            ServerManager.Instance.Send(new GetMatchesMinigame1 { userId = number, paid = "" });
    }

    /// <summary>What is wrong with the guest's account; null if all is well.</summary>
    public string? FindFault()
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
            ? null
            : $"The guest has {stages} stages, {duels} duels and {races} times, and all of them are the other's.";
    }
}
