using Velmora.Bag;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Ties a sign-in to an account on the server. Where that account has another save, one of the two stays: in most cases it
/// is plain which, else the player chooses. No save goes up until that is decided.
/// </summary>
public sealed class AccountSync : Manager<AccountSync>
{
    enum Choice
    {
        Open,
        Own,
        Servers,

        /// <summary>He doesn't want to be signed in to somebody else's account, or has gone on without an answer.</summary>
        Neither,
    }

    /// <summary>A save so much younger than the own one comes from another computer.</summary>
    static readonly TimeSpan anotherComputer = TimeSpan.FromSeconds(50);

    const float WhiteSeconds = 0.5f;
    const float SecondsBetweenTries = 10;

    /// <summary>One after the other: none changes what an open question is about.</summary>
    readonly Holds turns = new();

    Choice choice;

    static SaveManager Save => SaveManager.Instance;
    static AccountManager Account => AccountManager.Instance;
    static ServerManager Server => ServerManager.Instance;

    /// <summary>Until it is known which save counts.</summary>
    public bool syncingAccount => !turns.AreFree;

    /// <summary>The game begins as soon as this is over.</summary>
    static bool IsStarting => LoadingManager.InstanceOrNull is { IsStarting: true };

    public enum Outcome
    {
        /// <summary>He is signed in. What is noted of it is stored together with the save that counts.</summary>
        Connected,

        /// <summary>The account is somebody else's, and he wants to keep his own game.</summary>
        Declined,

        /// <summary>Nobody has answered, or nothing that makes sense.</summary>
        Failed,
    }

    public void SyncAccountOnServer(SyncAccountOnServer signIn, Action<Outcome> ended) =>
        StartRoutine(Sync(signIn, ended));

    IEnumerator<Wait> Sync(SyncAccountOnServer signIn, Action<Outcome> ended)
    {
        var isStarting = IsStarting;
        yield return Wait.Until(() => turns.AreFree && !Account.IsSaving);
        using var turn = turns.Take();
        // What got no answer may have arrived: his own last save must not look like another computer's.
        if (!isStarting)
            yield return Wait.Until(Promises.Instance.KeepAll());
        else if (Promises.Instance.Find(AccountManager.IsSave) is { } save)
            yield return Wait.Until(Promises.Instance.Keep(save));
        if (Promises.Instance.Find(AccountManager.IsSave) is not null)
        {
            if (!isStarting)
                ScreenPopup.Instance.ShowPopupOk("Message", "NoInternetConnection");
            ended(Outcome.Failed);
            yield break;
        }
        using var noSaves = Promises.Instance.Holds.Take();

        Sent<SyncAccountOnServer.Link>? sent = null;
        var isForgotten = false;
        yield return Wait.Until(Ask());
        // This computer may no longer speak for his account, but his sign-in may.
        if (isForgotten)
            yield return Wait.Until(Ask());
        // An answer that comes when he plays already is none.
        if (sent is null || isStarting && !IsStarting)
        {
            ended(Outcome.Failed);
            yield break;
        }

        if (sent.Answer.Record == "")
        {
            using (Save.Together())
            {
                if (sent.Answer.NewAccount is > 0 and var number)
                {
                    Account.Know(new UserData(), sent.State);
                    Account.MoveTo(number);
                }
                ended(Outcome.Connected);
            }
            Account.SaveAtOnce();
            GoOn();
            yield break;
        }

        var onServer = UserData.ParseWhole(sent.Answer.Record);
        yield return Wait.Until(Choose(onServer, isKnown: isStarting));
        if (choice == Choice.Neither)
        {
            ended(Outcome.Declined);
            yield break;
        }
        yield return Wait.Until(Settle(onServer, sent.State, () => ended(Outcome.Connected), signIn.socialName));
        GoOn();

        IEnumerator<Wait> Ask()
        {
            (signIn.userId, signIn.localSavedAlreadyUsed) = (
                isForgotten ? 0 : Account.UserId,
                Save.LocalSaveAlreadyUsed
            );
            return Server.Asking(
                signIn,
                answer => sent = answer,
                showPopup: !isStarting,
                failed =>
                {
                    isForgotten = !isForgotten && failed?.Status == 401;
                    // Without a network he expects no better.
                    if (isStarting && failed is { Status: 200, Refusal: not Refusal.OldGame })
                        LateNews.Instance.Tell("SignInFailed");
                }
            );
        }
    }

    /// <summary>
    /// He has gone on with the same game on two computers, and the server takes no more saves of this one. He is asked at a
    /// start, or as soon as he rests.
    /// </summary>
    public void ChooseSave()
    {
        if (!syncingAccount && Save.SaveToChoose != "")
            StartRoutine(SettleTwoSaves());
    }

    IEnumerator<Wait> SettleTwoSaves()
    {
        using var turn = turns.Take();
        yield return Wait.Until(static () => IsStarting || IsResting);
        using var noSaves = Promises.Instance.Holds.Take();
        // Who builds on a state that there never was is told the present one.
        var sent = Server.Send(new SaveUserData { userId = Account.UserId, userData = UserData.NoChanges }, "", "0");
        yield return Wait.Until(() => sent.IsDone);
        // Meanwhile he may have gone on. Then he is asked at his next rest.
        if (sent.Status == 412 && Whole(sent.Text) is { } onServer && (IsStarting || IsResting))
        {
            yield return Wait.Until(Choose(onServer, isKnown: true));
            if (choice != Choice.Neither)
            {
                yield return Wait.Until(Settle(onServer, sent.State, static () => { }));
                yield break;
            }
        }
        CallInRealTime(ChooseSave, SecondsBetweenTries);
    }

    static bool IsResting =>
        LocationManager.Instance.currentLocation is Town or Checkpoint or TreasureRoom && Rests.Instance.IsStill;

    static UserData? Whole(string text)
    {
        try
        {
            return UserData.ParseWhole(text[2..]);
        }
        catch (Exception e) when (e is FormatException or ArgumentOutOfRangeException)
        {
            return null;
        }
    }

    // ---- Which save counts

    /// <param name="isKnown">This game was signed in to that account before, if perhaps on another server.</param>
    IEnumerator<Wait> Choose(UserData onServer, bool isKnown)
    {
        // Nobody strikes him meanwhile.
        using var still = IsStarting ? null : ScreenManager.Instance.TimeHolds.Take();
        choice = Choice.Open;
        var isHis = Account.UserId == onServer.userId;
        if (isHis && !(onServer.lastSaveDate.ToDate() - Save.LastSaveDate.ToDate() > anotherComputer))
            choice = Choice.Own;
        else if (!isHis && Save is { currentWorldId: < 1, currentStageId: < 1 })
            choice = Choice.Servers;
        else if (isHis || isKnown && !Account.AlreadySignup)
            ScreenSaveOverrideChecker.Instance.Ask(
                Account.LocalSave(),
                onServer,
                keepsLocal => choice = keepsLocal ? Choice.Own : Choice.Servers
            );
        else
            ScreenPopup.Instance.ShowPopupWarning(
                "Message",
                "AskOverrideLocalSave",
                () => choice = Choice.Servers,
                () => choice = Choice.Neither
            );
        // A question that has gone away unanswered holds nobody.
        yield return Wait.Until(() =>
            choice != Choice.Open
            || !ScreenManager.Instance.IsScreenOpen<ScreenSaveOverrideChecker>() && !ScreenPopup.Instance.IsNeeded
        );
        if (choice == Choice.Open)
            choice = Choice.Neither;
    }

    /// <summary>After a kill it is one save or the other, whole.</summary>
    /// <param name="signIn">By which he came to that save. Other ways lead to other accounts.</param>
    IEnumerator<Wait> Settle(UserData onServer, string state, Action connected, string signIn = "")
    {
        if (choice == Choice.Own)
        {
            using (Save.Together())
            {
                Account.KeepLocalSave(onServer, state);
                connected();
            }
            Account.SaveAtOnce();
            yield break;
        }

        var isPlaying = LocationManager.Instance.currentLocation is not null;
        if (isPlaying)
        {
            ScreenFade.Instance.FadeInScreenToWhite(WhiteSeconds);
            yield return Wait.RealSeconds(WhiteSeconds);
        }
        using (Save.Together())
        {
            if (Account.UserId != onServer.userId && signIn != Online.SyncAccountOnServer.GameServices)
                SocialManager.Instance.DisconnectSocial(dontShowMessage: true);
            if (Account.UserId != onServer.userId && signIn != Online.SyncAccountOnServer.Network)
                FacebookManager.Instance.Logout();
            Save.LoadGameFromServer(onServer, state);
            connected();
        }
        if (isPlaying)
            LoadingManager.BeginAgain(Game);
        else
            Save.LoadGame();
    }

    /// <summary>
    /// He is signed in, and back where he did it. A start only waits until this is over. For whom it failed nothing has
    /// changed: he can try again, and a newcomer can play as a guest.
    /// </summary>
    static void GoOn()
    {
        if (IsStarting || Game.Current.Successor is not null)
            return;
        SocialManager.Instance.LoadFriends();
        if (ScreenManager.Instance.IsScreenOpen<ScreenCharacterSelect>())
            ScreenCharacterSelect.Instance.OnCompleteLogin();
        else
            ScreenPopup.Instance.ShowPopupOk("Message", "SocialConnected");
    }
}
