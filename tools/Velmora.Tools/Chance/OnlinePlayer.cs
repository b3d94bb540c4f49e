using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Online;
using Velmora.Services;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>
/// A player with one pass for all his computers, and a bad connection. Between his deeds he answers whatever the game
/// asks him, and closes the game in the middle of anything.
/// </summary>
sealed class OnlinePlayer : IDisposable
{
    const int PatienceSeconds = 300;

    readonly string folder = Directory.CreateTempSubdirectory("velmora-line-").FullName;
    readonly GameRandom chance;
    readonly Action<string>? told;
    readonly SetClock clock = new();
    readonly ServerWithin server;

    Preferences stored = new();
    Game? game;
    int stepsUntilClosed = int.MaxValue;

    /// <param name="told">Receives a line for each event; null if nobody reads them.</param>
    public OnlinePlayer(int seed, GameRandom chance, Action<string>? told)
    {
        this.chance = chance;
        this.told = told;
        IsCareful = chance.Percent(50);
        server = new(Database, clock, Addresses.Installed()[nameof(Addresses.SigningKey)], what => told?.Invoke(what))
        {
            Chance = new Random(seed),
        };
        Line = new(server, seed);
        Answers = new(chance, IsCareful, Tell);
    }

    /// <summary>Thrown when the player closes the game, in the middle of whatever he does.</summary>
    public sealed class ClosedException : Exception;

    public BadLine Line { get; }
    public ScreenAnswers Answers { get; }
    public Pass Pass { get; } = Pass.New();
    public Game Game => game!;
    public DateTime Now => clock.Now;

    /// <summary>The name of the computer that the player uses now.</summary>
    public string Computer { get; private set; } = "";

    /// <summary>The path of the server's database.</summary>
    public string Database => Path.Combine(folder, "server.db");

    /// <summary>
    /// Whether the player saves everything before he changes computers, so that he must lose nothing at all.
    /// </summary>
    public bool IsCareful { get; }

    /// <summary>Raised when the player has opened the game and is in the town.</summary>
    public event Action? Opened;

    /// <summary>Raised every ten seconds while he plays.</summary>
    public event Action? TenSecondsPassed;

    /// <summary>Whether the server has refused one of the player's races.</summary>
    public bool HasLostRace =>
        Line.Refused.Any(static request =>
            request.Reason is Refusal.RaceOver or Refusal.RaceOfAnotherBuild or Refusal.RaceUnproven
        );

    static SaveManager Save => SaveManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;

    // ---- Computers

    /// <summary>Closes the game, and opens it on a computer.</summary>
    public void Open(string computer)
    {
        Computer = computer;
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
                Log = what => told?.Invoke($"        {what}"),
                Web = Web.Online(() => Line),
            }
        );
        game.Outside.Web.SecondsToAnswer = () => Line.IsGood || chance.Percent(80) ? 0 : chance.Between(0, 9f);
        WaitUntil(() =>
            LocationManager.Instance.currentLocation is Town || Screens.IsScreenOpen<ScreenCharacterSelect>()
        );
        EnterTown();
        Opened?.Invoke();
    }

    /// <summary>Waits until the player is in the town. On a new computer he signs in with his pass first.</summary>
    void EnterTown()
    {
        while (LocationManager.Instance.currentLocation is not Town)
        {
            SignIn(Pass);
            WaitUntil(() => !AccountSync.Instance.syncingAccount);
            Wait(3);
            // Nobody can sign in with an old game on a new computer. The player installs the new one when he is told.
            if (Answers.WasToldOf(Refusal.OldGame))
                Line.IsOfOldGame = false;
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

    /// <summary>Signs in with his own pass, unless somebody is signed in.</summary>
    public void SignIn()
    {
        if (SocialManager.Instance.Pass is null)
            SignIn(Pass);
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

    /// <summary>Does things until the player closes the game, which happens within three minutes.</summary>
    public void PlayUntilClosed(Action doSomething)
    {
        stepsUntilClosed = chance.Between(1, 180) * GameTime.StepsPerSecond;
        try
        {
            while (true)
                doSomething();
        }
        catch (ClosedException)
        {
            Tell("closes the game");
        }
        stepsUntilClosed = int.MaxValue;
    }

    /// <summary>Lets time pass while the game is closed, or while nothing happens.</summary>
    public void Skip(TimeSpan time) => clock.Now += time;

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
            Answers.Give();
        else if (Game.Time.Steps % (10 * GameTime.StepsPerSecond) == 1)
            TenSecondsPassed?.Invoke();
    }

    /// <summary>Waits until the server has everything.</summary>
    public void SaveOnServer() => WaitUntil(TrySaveOnServer);

    /// <summary>Sends what the server doesn't have yet, as soon as nothing else is on its way.</summary>
    /// <returns>Whether the server has everything.</returns>
    static bool TrySaveOnServer()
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

    // ---- Log

    public void Tell(string what) => told?.Invoke($"{game?.Time.Real.Now ?? 0, 7:0.00}  {what}");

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
