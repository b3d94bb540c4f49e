using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// The player's account: his number, his name, and a copy of all that he has achieved, which goes up silently. One save
/// travels at a time, each a promise: what got no answer is sent again as it was before anything newer, so the server never
/// has half.
/// </summary>
public sealed class AccountManager : Manager<AccountManager>, ILoadsSave
{
    public const int minimumSaveInterval = 60;

    /// <summary>A server's record so much younger than the last answered save comes from another computer.</summary>
    static readonly TimeSpan anotherComputer = TimeSpan.FromSeconds(50);

    const int MostTries = 4;

    /// <summary>Even if whoever waits for one goes away, the next is free to begin.</summary>
    readonly Holds saves = new();

    int userId;

    /// <summary>The last save wasn't taken, but now it is known what to send.</summary>
    bool goesOn;

    public bool logEnabled = true;

    /// <summary>The record as last stored on the server.</summary>
    public UserData currentUserDataOnServer = new();

    /// <summary>By the real clock; 0 at the start, so nothing is sent in the first minute.</summary>
    public double lastTimeSavedGame;

    /// <summary>0 as long as there is no account.</summary>
    public int UserId
    {
        get => userId;
        set
        {
            userId = value;
            Save.HiddenUserId = EncryptorDecryptor.EncryptDecrypt(value.ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>A save is on its way.</summary>
    public bool IsSaving => !saves.AreFree;

    public bool AlreadySignup => userId > 0;

    public string UserIdBase36 => Base36.EncodeForDisplay(userId);

    public string Username
    {
        get => Save.Username;
        set => Save.Username = value;
    }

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
                goesOn = CanGoOn(sent.Status, sent.Text, sent.State);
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
            (request, _) => (Username, Save.UsernameAlreadySet) = (request.username, true)
        );
    }

    protected override void Start() =>
        LocationManager.Instance.Entered += place =>
        {
            if (place is Checkpoint or Town or TreasureRoom)
                TrySaveGameOnServer();
        };

    public void LoadSave(SaveManager save)
    {
        userId = NumberIn(save);
        // Whoever hasn't been saved hears at once whether he is now.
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

    /// <summary>"" if he still has the one that came with his number.</summary>
    string ChosenName => Username == NameOf(UserId) ? "" : Username;

    /// <summary>Until he chooses another one.</summary>
    static string NameOf(int number) => $"Player{number}";

    /// <summary>
    /// He waits for it. One name after another: so the last one counts everywhere, whatever got lost on the way.
    /// <see cref="Username"/> tells whether that went well.
    /// </summary>
    public IEnumerator<Wait> Rename(string name)
    {
        if (Promises.Find(IsRename) is { } earlier)
            yield return Wait.Until(Promises.Keep(earlier, showPopup: true));
        if (Username != name && Promises.Find(IsRename) is null)
            yield return Wait.Until(
                Promises.Keep(Promises.Make(new CreateUsername { username = name }), showPopup: true)
            );
    }

    static bool IsRename(Request request) => request is CreateUsername;

    public static int NumberIn(SaveManager save) =>
        SavedList.Number(EncryptorDecryptor.EncryptDecrypt(save.HiddenUserId)) ?? 0;

    public void CreateAccount(int id, string name) => (UserId, Username) = (id, name);

    /// <summary>A sign-in has made an account, which knows nothing of him yet: his name goes along.</summary>
    internal void MoveTo(int number)
    {
        var name = ChosenName;
        CreateAccount(number, name == "" ? NameOf(number) : name);
        if (name != "")
            StartRoutine(Promises.Keep(Promises.Make(new CreateUsername { username = name })));
    }

    /// <summary>At every rest on the way: in rooms, in the town, when a bag or a shop closes. Sends what has changed.</summary>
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

    /// <summary>Gives him a number as soon as there is a server, whatever he does meanwhile.</summary>
    public void SignUp() => StartRoutine(TrySignupUser());

    /// <summary>For what only somebody with a number can do. <see cref="AlreadySignup"/> tells whether he has one then.</summary>
    /// <param name="username">How he wants to be called; "" if nobody asked him.</param>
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

    /// <summary>
    /// Sends until the server has all there is; without an account it makes one. <see cref="AlreadySignup"/> tells whether
    /// that went well.
    /// </summary>
    /// <param name="username">How the player wants to be called in a new account; "" if nobody asked him.</param>
    /// <param name="showPopup">He waits for it and hears why it failed.</param>
    public IEnumerator<Wait> SaveOnServer(string username = "", bool showPopup = false)
    {
        yield return Wait.Until(() => !IsSaving && Promises.Holds.AreFree);
        using var saving = saves.Take();
        for (var tries = 0; tries < MostTries; tries++)
        {
            // What got no answer goes up again first, just as it was. What has changed since follows.
            var unanswered = Promises.Find(IsSave);
            if ((unanswered ?? Prepare(username)) is not { } save)
                break;
            goesOn = false;
            yield return Wait.Until(Promises.Keep(save, showPopup));
            if (save.IsKept ? unanswered is null : !goesOn)
                break;
        }
    }

    internal static bool IsSave(Request request) => request is SaveUserData or CreateUser;

    /// <summary>All that has changed since the last save. Null if nothing has.</summary>
    Promise? Prepare(string username)
    {
        if (!HasNews(out var local) && AlreadySignup)
            return null;
        var changes = UserData.GetStringModifiedUserData(currentUserDataOnServer, local);
        return Promises.Make(
            AlreadySignup
                ? new SaveUserData { userData = changes }
                : new CreateUser { username = username == "" ? ChosenName : username, userData = changes }
        );
    }

    /// <summary>Whoever loses his game here loses nothing.</summary>
    public bool IsWholeOnServer => AlreadySignup && Save.Promises == "" && Save.SaveToChoose == "" && !HasNews(out _);

    /// <summary>He has gone on since the last save that the server has taken.</summary>
    bool HasNews(out UserData local) =>
        UserData.LocalDataChanged(currentUserDataOnServer, local = Save.GetLocalSaveUserData());

    /// <summary>
    /// What he has here, with the moment when he last gained something. Without a server that is told by this device's
    /// clock: a moment that is still to come proves nothing.
    /// </summary>
    public UserData LocalSave()
    {
        var save = Save.GetLocalSaveUserData();
        var played = Save.LastPlayDate.ToDate();
        if (played > save.lastSaveDate.ToDate() && played <= Game.ServerClock.GetUpdatedServerTime())
            save.lastSaveDate = Save.LastPlayDate;
        return save;
    }

    /// <summary>The server has what was sent, and only that: what has changed meanwhile goes up next time.</summary>
    void Accept(string changes, DateTime moment, string state)
    {
        using var together = Save.Together();
        var known = UserData.FromItems(UserData.Merge(currentUserDataOnServer.Items(), changes));
        known.lastSaveDate = Save.LastSaveDate = moment.ToDateText();
        Know(known, state);
        Save.LastSaveWasRefused = false;
        lastTimeSavedGame = Game.Time.Real.Now;
    }

    /// <summary>The server has this of him, but his own save stands.</summary>
    public void KeepLocalSave(UserData onServer, string state)
    {
        using var together = Save.Together();
        Become(onServer);
        Know(onServer, state);
        Save.TimeAttackLeague = onServer.timeAttackLeague;
        // Nobody is asked twice.
        Save.LastSaveDate = onServer.lastSaveDate;
    }

    /// <summary>Whoever has chosen a name isn't asked for it again.</summary>
    internal void Become(UserData player)
    {
        CreateAccount(player.userId, player.username);
        Save.UsernameAlreadySet |= ChosenName != "";
    }

    /// <summary>He has just chosen what the server is to keep: it has it before he can lose it.</summary>
    public void SaveAtOnce()
    {
        Save.LocalSaveAlreadyUsed = true;
        StartRoutine(SaveOnServer());
    }

    /// <summary>The server has lost him, or never knew him: everything goes up again, into a new account.</summary>
    public void Forget()
    {
        using var together = Save.Together();
        (Username, UserId) = (ChosenName, 0);
        Know(new UserData(), "");
    }

    /// <summary>What the server has of him is this, and nothing is on its way.</summary>
    internal void Know(UserData onServer, string state)
    {
        using var together = Save.Together();
        currentUserDataOnServer = onServer;
        Save.SaveToChoose = "";
        Save.CurrentUserDataOnServer = onServer.ToLocalForm();
        Save.StateOnServer = state;
        Promises.Forget(IsSave);
        Log("SAVED LOCAL");
    }

    /// <summary>Whether there is something to send at once after a save that wasn't taken.</summary>
    bool CanGoOn(int status, string text, string state)
    {
        if (status == 401)
            return true;
        if (status == 412 && text.StartsWith("2@", StringComparison.Ordinal))
            return CanBuildOn(text[2..], state);
        return false;
    }

    /// <summary>The server has another record than the one that the save builds on.</summary>
    bool CanBuildOn(string record, string state)
    {
        try
        {
            var onServer = UserData.ParseUserData(record, fromServer: true);
            if (onServer.lastSaveDate.ToDate() - Save.LastSaveDate.ToDate() > anotherComputer)
            {
                Log("Another computer has saved meanwhile.");
                Save.SaveToChoose = record;
                Promises.Forget(IsSave);
                AccountSync.Instance.ChooseSave();
                return false;
            }
            Know(onServer, state);
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    void Log(string line)
    {
        if (logEnabled)
            Game.Outside.Log(line);
    }
}
