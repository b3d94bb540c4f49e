using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Removes the player's game from a computer that isn't his, so that nobody there can go on with it. Once the server
/// has the whole game, the save and the pass are erased here. The server also ends this computer's key to the account,
/// as soon as it can be reached.
/// </summary>
public sealed class Farewell : Manager<Farewell>
{
    const float WhiteSeconds = 0.5f;
    const float SecondsBetweenTries = 10;

    static SaveManager Save => SaveManager.Instance;
    static AccountManager Account => AccountManager.Instance;
    static ServerManager Server => ServerManager.Instance;

    protected override void Start() => StartRoutine(EndKeys());

    public void Begin() => StartRoutine(Leave());

    IEnumerator<Wait> Leave()
    {
        ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
        yield return Wait.Until(Promises.Instance.KeepAll());
        yield return Wait.Until(Account.SaveOnServer());
        if (!Account.IsWholeOnServer)
        {
            ScreenPopup.Instance.ShowPopupOk("Message", "GameStaysHere");
            yield break;
        }
        ScreenFade.Instance.FadeInScreenToWhite(WhiteSeconds);
        yield return Wait.RealSeconds(WhiteSeconds);
        var pass = SocialManager.Instance.Pass;
        using (Save.Together())
        {
            Save.KeysToEnd = string.Join('\n', Keys.Append($"{Account.UserId} {Server.Address}"));
            FacebookManager.Instance.Logout();
            Save.ErasePlayer();
        }
        if (pass is not null)
            PassFile.Forget(Game.Outside, pass);
        Account.BeginAgain();
    }

    /// <summary>The keys to end: account numbers, each with its server.</summary>
    static IEnumerable<string> Keys => SavedList.Split(Save.KeysToEnd, '\n');

    IEnumerator<Wait> EndKeys()
    {
        while (true)
        {
            yield return Wait.Until(static () => Save.KeysToEnd != "");
            foreach (var key in Keys.ToList())
                if (key.Split(' ') is [var account, var server] && server == Server.Address)
                    yield return Wait.Until(End(key, SavedList.Number(account) ?? 0));
            yield return Wait.RealSeconds(SecondsBetweenTries);
        }
    }

    IEnumerator<Wait> End(string key, int account)
    {
        // The player may have come back to this account.
        if (account != Account.UserId)
        {
            var sent = Server.Send(new EndKey { userId = account });
            yield return Wait.Until(() => sent.IsDone);
            // A refused key has ended already, and only the answer got lost.
            if (!sent.IsUsable && !sent.IsKeyRefused)
                yield break;
        }
        Save.KeysToEnd = string.Join('\n', Keys.Where(other => other != key));
    }
}
