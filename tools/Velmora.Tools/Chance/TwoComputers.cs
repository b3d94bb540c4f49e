using Velmora.Core;
using Velmora.Engine;
using Velmora.Minigames;
using Velmora.Online;

namespace Velmora.Tools.Chance;

/// <summary>
/// A player who uses two computers with one pass over a bad connection, and closes the game at any time. Sometimes the
/// server refuses a request, and sometimes a guest plays. Afterwards all that the player did must have happened exactly
/// once, he must have been told of whatever was refused, and his games must agree with the server.
/// </summary>
sealed class TwoComputers : IDisposable
{
    const int LeastSessions = 3;
    const int MostSessions = 6;

    readonly GameRandom chance;
    readonly OnlinePlayer player;
    readonly Deeds deeds;
    readonly Guest? guest;

    /// <summary>The coins that the player had found on each computer when he closed the game there.</summary>
    readonly Dictionary<string, int> foundOn = [];

    /// <param name="told">Receives a line for each event; null if nobody reads them.</param>
    public TwoComputers(int seed, Action<string>? told = null)
    {
        chance = new((ulong)seed);
        player = new(seed, chance, told);
        deeds = new(player, chance);
        player.Opened += deeds.ShrinkSave;
        player.Answers.LooksAt = deeds.Races.IsBusyWith;
        if (!chance.Percent(30))
            return;
        guest = new(player, chance);
        player.TenSecondsPassed += () => guest.SendLateRequest(player.Computer);
    }

    /// <returns>What went wrong; null if nothing did.</returns>
    public string? Play()
    {
        try
        {
            // The player can't go on at another computer before the server knows his pass.
            player.Line.IsGood = true;
            guest?.Begin();
            player.Open("here");
            player.Become(player.Pass);
            // The account must be older than a day, because only then its likes count at once.
            player.Skip(TimeSpan.FromDays(2));
            player.Line.IsGood = false;
            for (var session = chance.Between(LeastSessions, MostSessions); session > 0; session--)
                if (PlayOn(session % 2 == 0 || chance.Percent(40) ? "there" : "here") is { } loss)
                    return loss;
            player.Tell("The line is mended.");
            player.Line.IsOfOldGame = false;
            player.Line.IsOfAnotherBuild = false;
            player.Line.IsGood = true;
            player.Line.DeliverLateRequests();
            foreach (var name in (string[])["there", "here"])
            {
                GoTo(name);
                player.SaveOnServer();
                // The player receives what his duels have earned when the arcade loads them.
                MinigamesManager.Instance.GetMatches();
                player.WaitUntil(static () => !MinigamesManager.Instance.IsLoading);
                player.SaveOnServer();
                player.WaitUntil(static () => SaveManager.Instance.UnreadNews == "");
            }
            var fault = FindUntoldRefusal() ?? deeds.FindFault();
            player.Answers.IsChangingPlayer = true;
            return fault ?? guest?.FindFault();
        }
        catch (Exception e) when (e is not OnlinePlayer.ClosedException)
        {
            return Crash.Describe(e);
        }
    }

    /// <returns>What the player had lost when he opened the game; null if nothing.</returns>
    string? PlayOn(string next)
    {
        player.Skip(TimeSpan.FromMinutes(chance.Pick([2, 20, 300, 1500, 7 * 24 * 60])));
        if (chance.Percent(50))
            player.Line.DeliverLateRequests();
        var givenUp = player.Answers.SavesGivenUp;
        if (player.IsCareful || chance.Percent(50))
        {
            player.Line.IsOfOldGame = false;
            player.Line.IsOfAnotherBuild = false;
        }
        if (chance.Percent(20))
            deeds.Duels.DeleteUnanswered(player.Database);
        GoTo(next);
        if (
            player.Answers.SavesGivenUp == givenUp
            && !player.IsCareful
            && foundOn.TryGetValue(player.Computer, out var before)
            && deeds.Found != before
        )
            return $"On \"{player.Computer}\" he had found {before}, and finds {deeds.Found}. Nobody has asked him.";
        if (guest is not null && chance.Percent(30))
            Host(guest);
        player.Line.IsOfOldGame = chance.Percent(10);
        player.Line.IsOfAnotherBuild = chance.Percent(20);
        player.PlayUntilClosed(deeds.DoSomething);
        foundOn[player.Computer] = deeds.Found;
        return null;
    }

    /// <summary>
    /// Lets the guest play. Only one account counts on a computer, so the host saves everything on the server first.
    /// </summary>
    void Host(Guest guest)
    {
        player.Line.IsGood = true;
        player.Line.IsOfOldGame = false;
        player.Answers.IsChangingPlayer = true;
        player.SaveOnServer();
        // Two saves within a minute count as one.
        player.Skip(TimeSpan.FromMinutes(2));
        guest.Play(player.Computer);
        player.Become(player.Pass);
        player.Line.IsGood = false;
        player.Answers.IsChangingPlayer = false;
    }

    /// <summary>A lasting refusal of the server that the player was never told of; null if there is none.</summary>
    string? FindUntoldRefusal()
    {
        foreach (var (refusal, question) in player.Line.Refused)
            if (refusal is not (Refusal.OldGame or Refusal.SaveTooLong) && !player.Answers.WasToldOf(refusal))
                return $"{refusal}, says the server to {question}, and he hasn't heard it.";
        return null;
    }

    void GoTo(string next)
    {
        if (player.IsCareful && next != player.Computer)
        {
            player.Open(player.Computer);
            player.SaveOnServer();
            // Two saves within a minute count as one.
            player.Skip(TimeSpan.FromMinutes(2));
            player.Open(next);
            // Without his pass the player would go on with an old save.
            while (SocialManager.Instance.Pass is null)
                player.Open(next);
        }
        else
            player.Open(next);
    }

    public void Dispose() => player.Dispose();
}
