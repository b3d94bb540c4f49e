using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Ties a sign-in to an account on the server. If that account has another save, only one of the two stays: usually it
/// is clear which, otherwise the player chooses. No save is sent until that is decided.
/// </summary>
public sealed class AccountSync : Manager<AccountSync>
{
    /// <summary>How a sign-in has ended.</summary>
    public enum Outcome
    {
        /// <summary>
        /// The player is signed in. Whoever is told this stores it together with the save that counts.
        /// </summary>
        Connected,

        /// <summary>The account belongs to somebody else, and the player keeps his own game.</summary>
        Declined,

        /// <summary>Nobody has answered, or the answer made no sense.</summary>
        Failed,
    }

    /// <summary>Which of two saves counts.</summary>
    enum Choice
    {
        Open,
        Own,
        Servers,

        /// <summary>The player refuses somebody else's account, or has gone on without an answer.</summary>
        Neither,
    }

    const float WhiteSeconds = 0.5f;
    const float SecondsBetweenTries = 10;

    /// <summary>
    /// Lets sign-ins and questions run one after the other, so that none changes what an open question is about.
    /// </summary>
    readonly Holds signInTurns = new();

    Choice choice;

    static SaveManager Save => SaveManager.Instance;
    static AccountManager Account => AccountManager.Instance;
    static ServerManager Server => ServerManager.Instance;

    /// <summary>Whether it is still undecided which save counts.</summary>
    public bool syncingAccount => !signInTurns.AreFree;

    /// <summary>
    /// Whether the game is still starting. It begins as soon as the sign-in is over. The loading sets this.
    /// </summary>
    public bool IsStarting { get; set; }

    /// <summary>Raised when the player has signed in while the game runs.</summary>
    public event Action? SignedIn;

    static bool IsPlaying => LocationManager.Instance.currentLocation is not null;

    /// <summary>Signs the player in, as soon as no other sign-in or question is open.</summary>
    public void SyncAccountOnServer(SyncAccountOnServer signIn, Action<Outcome> ended) =>
        StartRoutine(Sync(signIn, ended));

    IEnumerator<Wait> Sync(SyncAccountOnServer signIn, Action<Outcome> ended)
    {
        var isStarting = IsStarting;
        yield return Wait.Until(() => signInTurns.AreFree && !Account.IsSaving);
        using var turn = signInTurns.Take();
        // A save without an answer may have arrived. It is settled first, or it would look like another computer's
        // save.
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
        // The server may no longer accept this computer's key to the account, but the sign-in can work without it.
        if (isForgotten)
            yield return Wait.Until(Ask());
        // An answer that comes when the player is already playing is too late.
        var isTooLate = isStarting && !IsStarting;
        if (sent is null || isTooLate)
        {
            ended(Outcome.Failed);
            yield break;
        }

        if (sent.Answer.Record == "")
        {
            KeepOwnSave(sent, ended);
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
            signIn.userId = isForgotten ? 0 : Account.UserId;
            signIn.localSavedAlreadyUsed = Save.LocalSaveAlreadyUsed;
            return Server.Asking(
                signIn,
                answer => sent = answer,
                showPopup: !isStarting,
                failed =>
                {
                    isForgotten = !isForgotten && failed?.IsKeyRefused == true;
                    // Without a network the player expects no sign-in, so that failure isn't told.
                    if (isStarting && failed is { IsAnswered: true, Refusal: not Refusal.OldGame })
                        LateNews.Instance.Tell("SignInFailed");
                }
            );
        }
    }

    /// <summary>Ties the sign-in to this game, because no other save belongs to it yet.</summary>
    void KeepOwnSave(Sent<SyncAccountOnServer.Link> sent, Action<Outcome> ended)
    {
        using (Save.Together())
        {
            if (sent.Answer.NewAccount is > 0 and var number)
            {
                Account.NoteServerSave(new UserData(), sent.State);
                Account.MoveTo(number);
            }
            ended(Outcome.Connected);
        }
        Account.SaveAtOnce();
        GoOn();
    }

    /// <summary>
    /// Asks the player which save counts: he has played the same game on two computers, and the server takes no more
    /// saves of this one. The question comes at the start, or when he rests.
    /// </summary>
    public void ChooseSave()
    {
        if (!syncingAccount && Save.SaveToChoose != "")
            StartRoutine(SettleTwoSaves());
    }

    IEnumerator<Wait> SettleTwoSaves()
    {
        using var turn = signInTurns.Take();
        yield return Wait.Until(() => IsStarting || IsResting);
        using var noSaves = Promises.Instance.Holds.Take();
        // A save that builds on a state that never existed makes the server answer with its present record.
        var sent = Server.Send(new SaveUserData { userId = Account.UserId, userData = UserData.NoChanges }, "", "0");
        yield return Wait.Until(() => sent.IsDone);
        // The player may have gone on meanwhile. Then he is asked at his next rest.
        if (OtherSave.RecordIn(sent) is { } record && ReadSave(record) is { } onServer && (IsStarting || IsResting))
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

    static bool IsResting => LocationManager.Instance.currentLocation is { IsRest: true } && Rests.Instance.IsStill;

    /// <summary>Reads the server's record of a player; null if it can't be read.</summary>
    static UserData? ReadSave(string record)
    {
        try
        {
            return UserData.ParseWhole(record);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    // ---- Which save counts

    /// <param name="isKnown">Whether this game was signed in to that account before, perhaps on another server.</param>
    IEnumerator<Wait> Choose(UserData onServer, bool isKnown)
    {
        // Time stands still, so that no enemy strikes the hero during the question.
        using var still = IsStarting ? null : ScreenManager.Instance.TimeHolds.Take();
        choice = Choice.Open;
        var isHis = Account.UserId == onServer.userId;
        if (isHis && !OtherSave.IsFromAnotherComputer(onServer))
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
        // A question that was closed without an answer counts as neither save.
        yield return Wait.Until(() => choice != Choice.Open || !IsAsking());
        if (choice == Choice.Open)
            choice = Choice.Neither;

        static bool IsAsking() =>
            ScreenManager.Instance.IsScreenOpen<ScreenSaveOverrideChecker>() || ScreenPopup.Instance.IsNeeded;
    }

    /// <summary>
    /// Makes the chosen save the one that counts. It is stored in one step, so a game that is killed meanwhile keeps
    /// one whole save or the other.
    /// </summary>
    /// <param name="signIn">The sign-in that led to that save. The other sign-in ends, because it leads to another
    /// account.</param>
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

        var isPlaying = IsPlaying;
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
            Account.BeginAgain();
        else
            Save.LoadGame();
    }

    /// <summary>
    /// Tells the player that he is signed in, on the screen where he asked for it. During a start nothing is shown: the
    /// game just begins.
    /// </summary>
    void GoOn()
    {
        if (IsStarting || Game.Current.Successor is not null)
            return;
        FriendsLoader.Instance.LoadFriends();
        SignedIn?.Invoke();
        // The first screen of a new game just goes on.
        if (IsPlaying)
            ScreenPopup.Instance.ShowPopupOk("Message", "SocialConnected");
    }
}
