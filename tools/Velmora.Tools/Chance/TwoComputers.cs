using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.Services;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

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
    const int PatienceSeconds = 300;

    readonly string folder = Directory.CreateTempSubdirectory("velmora-line-").FullName;
    readonly GameRandom chance;
    readonly SetClock clock = new();
    readonly ServerWithin server;
    readonly BadLine line;
    readonly Pass pass = Pass.New();
    readonly Deeds deeds;
    readonly Guest? guest;

    /// <summary>
    /// Whether another player is taking over the computer. He chooses his own save, whatever save is on the computer.
    /// </summary>
    bool isChangingPlayer;

    /// <summary>The texts of all pop-ups that the player has seen.</summary>
    readonly HashSet<string> popupsRead = [];

    /// <summary>The coins that the player had found on each computer when he closed the game there.</summary>
    readonly Dictionary<string, int> foundOn = [];

    /// <summary>
    /// Whether the player saves everything before he changes computers, so that he must lose nothing at all.
    /// </summary>
    readonly bool isCareful;

    string computer = "";
    Preferences stored = new();
    Game? game;
    int stepsUntilClosed = int.MaxValue;

    public TwoComputers(int seed)
    {
        chance = new((ulong)seed);
        isCareful = chance.Percent(50);
        server = new(
            Path.Combine(folder, "server.db"),
            clock,
            Addresses.Installed()[nameof(Addresses.SigningKey)],
            what => Told?.Invoke(what)
        )
        {
            Chance = new Random(seed),
        };
        line = new(server, seed);
        deeds = new(this, chance);
        guest = chance.Percent(30) ? new(this, chance) : null;
    }

    /// <summary>Receives a line for each event.</summary>
    public Action<string>? Told { get; init; }

    /// <summary>How often the player has chosen between two saves, and so may have given up what was in the other.</summary>
    public int SavesGivenUp { get; private set; }

    public Game Game => game!;
    public DateTime Now => clock.Now;

    /// <summary>Whether the server has refused one of the player's races.</summary>
    public bool HasLostRace =>
        line.Refused.Any(static request =>
            request.Reason is Refusal.RaceOver or Refusal.RaceOfAnotherBuild or Refusal.RaceUnproven
        );

    public bool HasGoodLine
    {
        set => line.IsGood = value;
    }

    static SaveManager Save => SaveManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>Thrown when the player closes the game, in the middle of whatever he does.</summary>
    sealed class ClosedException : Exception;

    /// <returns>What went wrong; empty if nothing did.</returns>
    public string Play()
    {
        try
        {
            // The player can't go on at another computer before the server knows his pass.
            line.IsGood = true;
            guest?.Begin();
            Open("here");
            Become(pass);
            // The account must be older than a day, because only then its likes count at once.
            clock.Now += TimeSpan.FromDays(2);
            line.IsGood = false;
            for (var session = chance.Between(LeastSessions, MostSessions); session > 0; session--)
                if (PlayOn(session % 2 == 0 || chance.Percent(40) ? "there" : "here") is { Length: > 0 } fault)
                    return fault;
            Tell("The line is mended.");
            line.IsOfOldGame = false;
            line.IsOfAnotherBuild = false;
            line.IsGood = true;
            line.DeliverLateRequests();
            foreach (var computer in (string[])["there", "here"])
            {
                GoTo(computer);
                SaveOnServer();
                // The player receives what his duels have earned when the arcade loads them.
                MinigamesManager.Instance.GetMatches();
                WaitUntil(static () => !MinigamesManager.Instance.IsLoading);
                SaveOnServer();
                WaitUntil(static () => Save.UnreadNews == "");
            }
            var end = UntoldRefusal();
            if (end == "")
                end = deeds.FindFault();
            isChangingPlayer = true;
            return end == "" && guest is not null ? guest.FindFault() : end;
        }
        catch (Exception e) when (e is not ClosedException)
        {
            return Crash.Describe(e);
        }
    }

    string PlayOn(string next)
    {
        clock.Now += TimeSpan.FromMinutes(chance.Pick([2, 20, 300, 1500, 7 * 24 * 60]));
        if (chance.Percent(50))
            line.DeliverLateRequests();
        var givenUp = SavesGivenUp;
        if (isCareful || chance.Percent(50))
        {
            line.IsOfOldGame = false;
            line.IsOfAnotherBuild = false;
        }
        if (chance.Percent(20))
            deeds.Duels.DeleteUnanswered(Path.Combine(folder, "server.db"));
        GoTo(next);
        if (
            SavesGivenUp == givenUp
            && !isCareful
            && foundOn.TryGetValue(computer, out var before)
            && deeds.Found != before
        )
            return $"On \"{computer}\" he had found {before}, and finds {deeds.Found}. Nobody has asked him.";
        if (guest is not null && chance.Percent(30))
            Host(guest);
        line.IsOfOldGame = chance.Percent(10);
        line.IsOfAnotherBuild = chance.Percent(20);
        stepsUntilClosed = chance.Between(1, 180) * GameTime.StepsPerSecond;
        try
        {
            while (true)
                deeds.DoSomething();
        }
        catch (ClosedException)
        {
            Tell("closes the game");
        }
        stepsUntilClosed = int.MaxValue;
        foundOn[computer] = deeds.Found;
        return "";
    }

    /// <summary>
    /// Lets the guest play. Only one account counts on a computer, so the host saves everything on the server first.
    /// </summary>
    void Host(Guest guest)
    {
        line.IsGood = true;
        line.IsOfOldGame = false;
        isChangingPlayer = true;
        SaveOnServer();
        // Two saves within a minute count as one.
        clock.Now += TimeSpan.FromMinutes(2);
        guest.Play(computer);
        Become(pass);
        line.IsGood = false;
        isChangingPlayer = false;
    }

    /// <summary>A lasting refusal of the server that the player was never told of; empty if there is none.</summary>
    string UntoldRefusal()
    {
        foreach (var (refusal, question) in line.Refused)
            if (
                refusal is not (Refusal.OldGame or Refusal.SaveTooLong)
                && !popupsRead.Contains(Game.Texts[RefusalNotice.WordsFor(refusal)])
            )
                return $"{refusal}, says the server to {question}, and he hasn't heard it.";
        return "";
    }

    // ---- Starting

    void GoTo(string next)
    {
        if (isCareful && next != computer)
        {
            Open(computer);
            SaveOnServer();
            // Two saves within a minute count as one.
            clock.Now += TimeSpan.FromMinutes(2);
            Open(next);
            // Without his pass the player would go on with an old save.
            while (SocialManager.Instance.Pass is null)
                Open(next);
        }
        else
            Open(next);
    }

    public void Open(string next)
    {
        computer = next;
        game?.Dispose();
        stored.Dispose();
        var isNew = !Directory.Exists(Path.Combine(folder, computer));
        stored = Preferences.Open(Path.Combine(folder, computer, "preferences.db"));
        if (isNew)
            Prepare(stored, isFirst: computer != "there");
        Tell($"plays on \"{computer}\" at {clock.Now}");
        game = LoadingManager.Begin(
            new Outside
            {
                Preferences = stored,
                Clock = clock,
                Log = what => Told?.Invoke($"        {what}"),
                Web = Web.Online(() => line),
            }
        );
        game.Outside.Web.SecondsToAnswer = () => line.IsGood || chance.Percent(80) ? 0 : chance.Between(0, 9f);
        WaitUntil(() =>
            LocationManager.Instance.currentLocation is Town || Screens.IsScreenOpen<ScreenCharacterSelect>()
        );
        EnterTown();
        deeds.ShrinkSave();
    }

    /// <summary>Waits until the player is in the town. On a new computer he signs in with his pass first.</summary>
    void EnterTown()
    {
        while (LocationManager.Instance.currentLocation is not Town)
        {
            SignIn(pass);
            WaitUntil(() => !AccountSync.Instance.syncingAccount);
            Wait(3);
            // Nobody can sign in with an old game on a new computer. The player installs the new one when he is told.
            if (popupsRead.Contains(Game.Texts[RefusalNotice.WordsFor(Refusal.OldGame)]))
                line.IsOfOldGame = false;
        }
        WaitUntil(() => !LocationManager.Instance.IsOnTheWay);
    }

    /// <summary>Prepares the save of a player who has reached the town and knows it.</summary>
    static void Prepare(Preferences stored, bool isFirst)
    {
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("AlreadyInteractedWithMinigameArcade", 1);
        stored.Set("KnowsDuels", 1);
        stored.Set("AlreadyRateGame", 1);
        if (!isFirst)
            return;
        stored.Set("CurrentStage", 10);
        stored.Set("AvatarInventory", "1|");
        stored.Set("VisitedTown", 1);
        stored.Set("EquipmentInventory", "3,4|");
        stored.Set("UsernameAlreadySet", 1);
    }

    public void SignIn()
    {
        if (SocialManager.Instance.Pass is null)
            SignIn(pass);
    }

    /// <summary>Signs in with the pass, and waits until the server has the whole save.</summary>
    public void Become(Pass pass)
    {
        while (SocialManager.Instance.Pass != pass || LocationManager.Instance.currentLocation is not Town)
        {
            SignIn(pass);
            Wait(3);
        }
        SaveOnServer();
    }

    void SignIn(Pass pass)
    {
        if (SocialManager.Instance.Pass != pass && !AccountSync.Instance.syncingAccount)
            SocialManager.Instance.ConnectSocial(pass);
    }

    // ---- Time

    public Sent<T> Ask<T>(Request<T> request, string state = "")
    {
        var sent = ServerManager.Instance.Send(request, state: state);
        WaitUntil(() => sent.IsDone);
        return sent;
    }

    public void Wait(double seconds)
    {
        for (var steps = seconds * GameTime.StepsPerSecond; steps > 0; steps--)
            Step();
    }

    /// <exception cref="TimeoutException">The condition isn't met in time.</exception>
    public void WaitUntil(Func<bool> condition)
    {
        for (var steps = PatienceSeconds * GameTime.StepsPerSecond; !condition(); steps--)
        {
            if (steps == 0)
                throw new TimeoutException($"Nothing comes of it. {Scene()}");
            Step();
        }
    }

    public void Step()
    {
        if (stepsUntilClosed-- <= 0)
            throw new ClosedException();
        Game.Outside.Web.WaitForAnswers();
        clock.Now += TimeSpan.FromSeconds(GameTime.StepSeconds);
        Game.Step();
        Game.Outside.Screen.TakeShots(Shot.Blank);
        if (Game.Successor is { } next)
        {
            Game.Dispose();
            game = next();
            // The player does nothing until the new game is on screen.
            WaitUntil(static () => !LoadingManager.Instance.IsStarting);
        }
        else if (Game.Time.Steps % (GameTime.StepsPerSecond / 2) == 0)
            AnswerScreen();
        else if (Game.Time.Steps % (10 * GameTime.StepsPerSecond) == 1)
            guest?.SendLateRequest(computer);
    }

    /// <summary>Answers questions with a random button, and closes screens that ask nothing.</summary>
    void AnswerScreen()
    {
        if (Screens.Animating || Screens.currentScreen is not ScreenBaseModel { LetsPlayerWalk: false } screen)
            return;
        if (screen is not (ScreenPopup or ScreenSaveOverrideChecker))
        {
            if (screen is ScreenCharacterSelect || deeds.Races.IsBusyWith(screen))
                return;
            screen.Back();
            screen.Back();
        }
        else if (Toddler.Buttons(screen.contentScreen).ToList() is { Count: > 0 } keys)
        {
            if (screen is ScreenPopup)
                popupsRead.Add(screen.contentScreen.Find<Label>("Message")!.Text);
            // A careful player's latest save is on the server, so he chooses that one.
            var isPlain = isChangingPlayer || isCareful && screen is ScreenSaveOverrideChecker;
            var key = isPlain ? keys[^1] : chance.Pick(keys);
            Tell($"answers {screen.GetType().Name}: {key.Name}");
            if (AccountSync.Instance.syncingAccount && !isCareful && !isChangingPlayer)
                SavesGivenUp++;
            key.Click();
        }
    }

    /// <summary>Waits until the server has everything.</summary>
    public void SaveOnServer() => WaitUntil(static () => IsSavedOnServer);

    static bool IsSavedOnServer
    {
        get
        {
            var account = AccountManager.Instance;
            if (
                LoadingManager.Instance.IsStarting
                || Save.Promises != ""
                || account.IsSaving
                || AccountSync.Instance.syncingAccount
                || Save.SaveToChoose != ""
            )
                return false;
            if (!UserData.LocalDataChanged(account.currentUserDataOnServer, Save.GetLocalSaveUserData()))
                return true;
            account.lastTimeSavedGame = -AccountManager.minimumSaveInterval;
            account.TrySaveGameOnServer();
            return false;
        }
    }

    // ---- Log

    public void Tell(string what) => Told?.Invoke($"{game?.Time.Real.Now ?? 0, 7:0.00}  {what}");

    static string Scene() =>
        $"Place: {LocationManager.Instance.currentLocation?.Object.Name ?? "none"}. Screens: "
        + $"{string.Join(", ", Screens.OpenScreens.Select(screen => screen.GetType().Name))}. "
        + $"Promises: {string.Join(", ", Promises.Instance.Open<Request>().Select(request => request.GetType().Name))}.";

    public void Dispose()
    {
        game?.Dispose();
        stored.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
