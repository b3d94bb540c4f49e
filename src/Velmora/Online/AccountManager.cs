using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// The player's account: his number, his name, and a copy of all that he has achieved, which is sent in the background.
/// Only one save is sent at a time, each as a promise: a save without an answer is sent again unchanged before a newer
/// one, so the server never has half a game.
/// </summary>
public sealed class AccountManager : Manager<AccountManager>, ILoadsSave
{
    /// <summary>Seconds between two saves that are sent in the background.</summary>
    public const int minimumSaveInterval = 60;

    /// <summary>Number of saves that are sent in a row, if the server hasn't taken the one before.</summary>
    const int MostTries = 4;

    /// <summary>
    /// Taken while a save is being sent. If the caller stops waiting, the hold ends and the next save can begin.
    /// </summary>
    readonly Holds saveHolds = new();

    int userId;

    /// <summary>Whether the server hasn't taken the last save, but its answer shows what to send next.</summary>
    bool canSendNext;

    public bool logEnabled = true;

    /// <summary>The record as last stored on the server.</summary>
    public UserData currentUserDataOnServer = new();

    /// <summary>
    /// Real time of the last save in seconds. It starts at 0, so nothing is sent in the first minute.
    /// </summary>
    public double lastTimeSavedGame;

    /// <summary>The player's number on the server; 0 as long as there is no account.</summary>
    public int UserId
    {
        get => userId;
        set
        {
            userId = value;
            Save.HiddenUserId = EncryptorDecryptor.EncryptDecrypt(value.ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>Whether a save is on its way to the server.</summary>
    public bool IsSaving => !saveHolds.AreFree;

    public bool AlreadySignup => userId > 0;

    public string UserIdBase36 => Base36.EncodeForDisplay(userId);

    /// <summary>Whether the server has the whole game, so that nothing is lost if the save here is erased.</summary>
    public bool IsWholeOnServer => AlreadySignup && Save.Promises == "" && Save.SaveToChoose == "" && !HasNews(out _);

    public string Username
    {
        get => Save.Username;
        set
        {
            Save.Username = value;
            Renamed?.Invoke();
        }
    }

    /// <summary>Raised when the player gets another name.</summary>
    public event Action? Renamed;

    /// <summary>
    /// Raised when another save has taken the place of the one that the running game remembers. The game must be
    /// started anew then.
    /// </summary>
    public event Action? SaveReplaced;

    static SaveManager Save => SaveManager.Instance;
    static Promises Promises => Promises.Instance;

    protected override void OnCreated()
    {
        SaveManager.Instance.Opening += static () => SaveManager.Instance.ChangeServer(ServerManager.Instance.Address);
        Promises.Expect<SaveUserData, SaveUserData.Saved>(
            (save, sent) => Accept(save.userData, sent.Answer.moment, sent.State),
            (_, sent) =>
            {
                Save.LastSaveWasRefused = sent.Refusal is not null;
                canSendNext = PrepareNext(sent);
            }
        );
        Promises.Expect<CreateUser, CreateUser.Account>(
            (user, sent) =>
            {
                CreateAccount(sent.Answer.userId, sent.Answer.username);
                Save.LocalSaveAlreadyUsed = true;
                Accept(user.userData, sent.Answer.saved, sent.State);
            },
            static (_, sent) => Save.LastSaveWasRefused = sent.Refusal is not null
        );
        Promises.Expect<CreateUsername, bool>(
            (request, _) =>
            {
                Username = request.username;
                Save.UsernameAlreadySet = true;
            }
        );
    }

    protected override void Start() =>
        LocationManager.Instance.Entered += place =>
        {
            if (place.IsRest)
                TrySaveGameOnServer();
        };

    public void LoadSave(SaveManager save)
    {
        userId = NumberIn(save);
        // If the last save was refused, the next one goes out at once, so the player soon hears whether it is taken
        // now.
        lastTimeSavedGame = save.LastSaveWasRefused ? -minimumSaveInterval : 0;
        try
        {
            currentUserDataOnServer =
                save.CurrentUserDataOnServer == ""
                    ? new UserData()
                    : UserData.ParseUserData(save.CurrentUserDataOnServer, fromServer: false);
        }
        catch (FormatException e)
        {
            // With an empty copy the next save simply sends everything.
            Log($"The server's copy can't be read: {e.Message}");
            currentUserDataOnServer = new UserData();
        }
    }

    // ---- Number and name

    /// <summary>Returns the player's number in a save; 0 if he has no account.</summary>
    public static int NumberIn(SaveManager save) =>
        SavedList.Number(EncryptorDecryptor.EncryptDecrypt(save.HiddenUserId)) ?? 0;

    public void CreateAccount(int id, string name)
    {
        UserId = id;
        Username = name;
    }

    /// <summary>
    /// Takes over an account's number and name. A player who has chosen a name isn't asked for it again.
    /// </summary>
    internal void TakeOverAccount(UserData player)
    {
        CreateAccount(player.userId, player.username);
        Save.UsernameAlreadySet |= AccountName.Chosen != "";
    }

    /// <summary>
    /// Changes to the new account that a sign-in has made. A name that the player has chosen goes along, because that
    /// account doesn't know it.
    /// </summary>
    internal void MoveTo(int number)
    {
        var name = AccountName.Chosen;
        CreateAccount(number, name == "" ? AccountName.Given(number) : name);
        if (name != "")
            StartRoutine(Promises.Keep(Promises.Make(new CreateUsername { username = name })));
    }

    // ---- Sending saves

    /// <summary>
    /// Sends what has changed, if the last save is old enough. Called whenever the player rests: in rooms, in the town,
    /// when a bag or a shop closes.
    /// </summary>
    public void TrySaveGameOnServer()
    {
        if (HasNews(out _))
            Save.LastPlayDate = Game.ServerClock.GetUpdatedServerTime().ToDateText();
        var wait = lastTimeSavedGame + minimumSaveInterval - Game.Time.Real.Now;
        if (wait > 0)
            Log($"Waiting more {wait:0} seconds before save again");
        else if (!InternetChecker.Instance.Reachable)
            Log("TRYING SAVE GAME (NO INTERNET CONNECTION)");
        else if (Save.SaveToChoose != "")
            AccountSync.Instance.ChooseSave();
        else if (!IsSaving && Promises.Holds.AreFree)
        {
            Log("TRYING SAVE GAME...");
            StartRoutine(SaveOnServer());
        }
    }

    /// <summary>Gives the player a number as soon as there is a server, whatever he does meanwhile.</summary>
    public void SignUp() => StartRoutine(TrySignupUser());

    /// <summary>
    /// Gives the player an account, for features that need one. <see cref="AlreadySignup"/> tells afterwards whether he
    /// has it.
    /// </summary>
    /// <param name="username">The name that the player wishes; "" if nobody asked him.</param>
    public IEnumerator<Wait> TrySignupUser(string username = "", bool showPopup = false)
    {
        if (AlreadySignup)
            yield break;
        if (showPopup)
            ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
        yield return Wait.Until(SaveOnServer(username, showPopup));
        if (showPopup)
            ScreenPopup.Instance.HideLoading();
    }

    /// <summary>Sends the save that the player has just chosen, before he can lose it.</summary>
    public void SaveAtOnce()
    {
        Save.LocalSaveAlreadyUsed = true;
        StartRoutine(SaveOnServer());
    }

    /// <summary>
    /// Sends saves until the server has everything; a player without an account gets one. <see cref="AlreadySignup"/>
    /// tells whether that went well.
    /// </summary>
    /// <param name="username">The player's name in a new account; "" if nobody asked him.</param>
    /// <param name="showPopup">Whether the player waits for the answer and is told why it failed.</param>
    public IEnumerator<Wait> SaveOnServer(string username = "", bool showPopup = false)
    {
        yield return Wait.Until(() => !IsSaving && Promises.Holds.AreFree);
        using var saving = saveHolds.Take();
        for (var tries = 0; tries < MostTries; tries++)
        {
            // A save without an answer is sent again first, unchanged. What has changed since follows.
            var unanswered = Promises.Find(IsSave);
            if ((unanswered ?? Prepare(username)) is not { } save)
                break;
            canSendNext = false;
            yield return Wait.Until(Promises.Keep(save, showPopup));
            if (save.IsKept ? unanswered is null : !canSendNext)
                break;
        }
    }

    internal static bool IsSave(Request request) => request is SaveUserData or CreateUser;

    /// <summary>Returns a promise with all that has changed since the last save; null if nothing has.</summary>
    Promise? Prepare(string username)
    {
        if (!HasNews(out var local) && AlreadySignup)
            return null;
        var changes = UserData.GetStringModifiedUserData(currentUserDataOnServer, local);
        return Promises.Make(
            AlreadySignup
                ? new SaveUserData { userData = changes }
                : new CreateUser { username = username == "" ? AccountName.Chosen : username, userData = changes }
        );
    }

    /// <summary>Tells whether something has changed since the last save that the server has taken.</summary>
    bool HasNews(out UserData local) =>
        UserData.LocalDataChanged(currentUserDataOnServer, local = Save.GetLocalSaveUserData());

    /// <summary>
    /// Returns the local save, dated with the moment when the player last gained something. Without a server this
    /// device's clock gives that date, so one in the future is ignored.
    /// </summary>
    public UserData LocalSave()
    {
        var save = Save.GetLocalSaveUserData();
        var played = Save.LastPlayDate.ToDate();
        if (played > save.lastSaveDate.ToDate() && played <= Game.ServerClock.GetUpdatedServerTime())
            save.lastSaveDate = Save.LastPlayDate;
        return save;
    }

    // ---- What the server has

    /// <summary>
    /// Notes that the server has taken these changes. What has changed meanwhile is sent with the next save.
    /// </summary>
    void Accept(string changes, DateTime moment, string state)
    {
        using var together = Save.Together();
        var known = UserData.FromItems(UserData.Merge(currentUserDataOnServer.Items(), changes));
        known.lastSaveDate = moment.ToDateText();
        Save.LastSaveDate = known.lastSaveDate;
        NoteServerSave(known, state);
        Save.LastSaveWasRefused = false;
        lastTimeSavedGame = Game.Time.Real.Now;
    }

    /// <summary>Notes what the server has of the player, while the local save stays as it is.</summary>
    public void KeepLocalSave(UserData onServer, string state)
    {
        using var together = Save.Together();
        TakeOverAccount(onServer);
        NoteServerSave(onServer, state);
        Save.TimeAttackLeague = onServer.timeAttackLeague;
        // With the server's date the player isn't asked again which save counts.
        Save.LastSaveDate = onServer.lastSaveDate;
    }

    /// <summary>
    /// Forgets an account that the server doesn't know. The whole save is then sent again, into a new account.
    /// </summary>
    public void Forget()
    {
        using var together = Save.Together();
        Username = AccountName.Chosen;
        UserId = 0;
        NoteServerSave(new UserData(), "");
    }

    /// <summary>Notes what the server has of the player, and forgets saves that wait for an answer.</summary>
    internal void NoteServerSave(UserData onServer, string state)
    {
        using var together = Save.Together();
        currentUserDataOnServer = onServer;
        Save.SaveToChoose = "";
        Save.CurrentUserDataOnServer = onServer.ToLocalForm();
        Save.StateOnServer = state;
        Promises.Forget(IsSave);
        Log("SAVED LOCAL");
    }

    /// <summary>Prepares the next save after one that the server hasn't taken.</summary>
    /// <returns>Whether the next save can be sent at once.</returns>
    bool PrepareNext<T>(Sent<T> refused) =>
        refused.IsKeyRefused || OtherSave.RecordIn(refused) is { } record && TryBuildOn(record, refused.State);

    /// <summary>
    /// Lets the next save build on the record that the server has. If another computer has made it, the player chooses
    /// instead.
    /// </summary>
    bool TryBuildOn(string record, string state)
    {
        try
        {
            var onServer = UserData.ParseUserData(record, fromServer: true);
            if (OtherSave.IsFromAnotherComputer(onServer))
            {
                Log("Another computer has saved meanwhile.");
                Save.SaveToChoose = record;
                Promises.Forget(IsSave);
                AccountSync.Instance.ChooseSave();
                return false;
            }
            NoteServerSave(onServer, state);
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    /// <summary>Starts the game anew, on the save that there is now.</summary>
    internal void BeginAgain() => SaveReplaced?.Invoke();

    void Log(string line)
    {
        if (logEnabled)
            Game.Outside.Log(line);
    }
}
