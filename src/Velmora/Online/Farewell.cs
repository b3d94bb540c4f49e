using Velmora.Start;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Somebody has played on a computer that isn't his, and nobody there shall go on with his game. Once the server has all of
/// it, his save and his pass go, and with them this computer's key to his account: on the server, too, as soon as that can
/// be reached.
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
        LoadingManager.BeginAgain(Game);
    }

    /// <summary>Accounts, each with its server.</summary>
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
        // He may have come back.
        if (account != Account.UserId)
        {
            var sent = Server.Send(new EndKey { userId = account });
            yield return Wait.Until(() => sent.IsDone);
            // Where only the answer got lost it has ended already.
            if (!sent.IsUsable && sent.Status != 401)
                yield break;
        }
        Save.KeysToEnd = string.Join('\n', Keys.Where(other => other != key));
    }
}
