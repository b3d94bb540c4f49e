using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sound;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Journal;
using Velmora.Services;
using Velmora.Start;
using Velmora.Tools.Chance;
using Velmora.World;

namespace Velmora.Tools.Strolls;

/// <summary>
/// A game that stays open, with a server of its own. A player who knows the town takes one stroll after the other, and
/// must come home from each as free to walk as before.
/// </summary>
sealed class Evening : IDisposable
{
    const float LongestStartSeconds = 40;

    /// <summary>Hours for which the computer sleeps.</summary>
    const int NightHours = 14;

    static readonly Dictionary<string, string> effects = new()
    {
        ["sounds/effects.txt"] = File.ReadAllText(Path.Combine(ContentFolder.Of("sounds"), "effects.txt")),
    };

    /// <summary>Options for a player who has played for some weeks, as <c>./play</c> takes them.</summary>
    public static readonly string[] KnowsTown =
    [
        .. new[]
        {
            "CurrentWorld=3",
            "VisitedTown=1",
            "StartedTownTutorial=0",
            "AlreadyRateGame=1",
            "UsernameAlreadySet=1",
            "AlreadyVisitedHouse=1",
            "AlreadyInteractedWithMinigameArcade=1",
            "KnowsDuels=1",
            "AlreadyDidWorkshopTutorial1=1",
            "AlreadyDidWorkshopTutorial2=1",
            "ShowedBoostTutorial=1",
        }.SelectMany(static value => new[] { "--set", value }),
    ];

    readonly string folder = Directory.CreateTempSubdirectory("velmora-evening-").FullName;
    readonly SetClock clock = new() { Now = new DateTime(2026, 1, 7, 10, 0, 0) };
    readonly ServerWithin server;
    readonly BadLine line;
    readonly Diary diary = new();
    readonly Visitor visitor;
    readonly Stroller stroller;
    Preferences stored;
    Game game = null!;

    public Evening()
    {
        server = new(
            Path.Combine(folder, "server.db"),
            clock,
            Addresses.Installed()[nameof(Addresses.SigningKey)],
            what => Told?.Invoke($"        {what}")
        )
        {
            Chance = new Random(1),
        };
        line = new(server, seed: 0) { IsGood = true };
        visitor = new(Step, what => Told?.Invoke($"{game.Time.Real.Now, 7:0.0}  {what}"));
        stroller = new(visitor)
        {
            OtherWords =
            {
                ["close"] = Close,
                ["sleep"] = () => clock.Now = clock.Now.AddHours(NightHours),
                ["begin"] = BeginAnew,
            },
        };
        stored = Open();
        Begin();
    }

    /// <summary>Opens the save in a folder of its own, because the player's pass is stored beside it.</summary>
    Preferences Open() => Preferences.Open(Path.Combine(folder, "here", "preferences.db"));

    /// <summary>Receives a line for each event.</summary>
    public Action<string>? Told { get; init; }

    /// <summary>Called in each step.</summary>
    public Action<Game>? Watched { get; init; }

    /// <summary>What the last stroll has cost and brought.</summary>
    public string Diary => diary.End();

    static LocationManager Places => LocationManager.Instance;
    static SaveManager Save => SaveManager.Instance;

    // ---- Strolls

    /// <returns>What went wrong, or what the stroll has left behind; empty if all is well.</returns>
    public string Play(string stroll)
    {
        Told?.Invoke($"--- {stroll}");
        Refill();
        diary.Begin();
        var before = Traces.Now;
        try
        {
            stroller.Follow(Strolls.All[stroll]);
            return !visitor.GoHome() ? $"He never gets home. {Stroller.Scene}"
                : !visitor.Walks() ? $"At home he can't take a step. {Stroller.Scene}"
                : FindTraces(before);
        }
        catch (Exception e)
        {
            return e is TimeoutException ? e.Message : Crash.Describe(e);
        }
    }

    /// <summary>
    /// Lists what the stroll has changed for good. Changes that are still under way get some time to end.
    /// </summary>
    string FindTraces(Traces before)
    {
        // The test step may have led the hero to a neighbour.
        visitor.GoHome();
        visitor.WaitUntil(() => Visitor.IsFree && Traces.Now.ChangesSince(before) == "", atMost: 15);
        return Traces.Now.ChangesSince(before);
    }

    void Step()
    {
        game.Outside.Web.WaitForAnswers();
        clock.Now += TimeSpan.FromSeconds(GameTime.StepSeconds);
        game.Step();
        // The game may be waiting for a picture of the hero.
        game.Outside.Screen.TakeShots(Shot.Blank);
        diary.Look();
        Watched?.Invoke(game);
        if (game.Successor is not { } next)
            return;
        game.Dispose();
        game = next();
    }

    // ---- The game

    /// <summary>Closes the game wherever the player is, and opens it again.</summary>
    void Close()
    {
        game.Dispose();
        stored.Dispose();
        stored = Open();
        Begin();
    }

    void Begin()
    {
        var outside = new Outside
        {
            Preferences = stored,
            Clock = clock,
            // Without them nobody would hear a sound that never ends.
            Sounds = new SoundBook(effects),
            Log = what =>
            {
                Told?.Invoke($"        {what}");
                diary.Note(what);
            },
            Web = Web.Online(() => line),
            IsOnline = static () => true,
        };
        outside.Screen.Resize(1280, 720);
        game = LoadingManager.Begin(outside);
        LoadingManager.Instance.AcceptedPrivacyPolicy = true;
        new Options(KnowsTown).Apply(server);
        AnalyticsManager.Instance.logEnabled = true;
        visitor.WaitUntil(static () => Places is { currentLocation: not null, IsOnTheWay: false }, LongestStartSeconds);
        if (!visitor.GoHome())
            throw new TimeoutException($"A new game never comes home. {Stroller.Scene}");
    }

    /// <summary>Begins a new game, as for another player at this computer, then closes it and opens it again.</summary>
    void BeginAnew()
    {
        LoadingManager.Instance.BeginAnew();
        visitor.Wait(5);
        Close();
    }

    /// <summary>Refills money, tickets and energy, so that no stroll fails for want of them.</summary>
    static void Refill()
    {
        Save.Coins = 100_000;
        Save.Gems = 5_000;
        Save.WorkshopTickets = 10;
        Save.MinigameTickets = 5;
        Save.DungeonTickets = 2;
        Energy.EnergySystem.Instance.AddEnergy(5);
    }

    public void Dispose()
    {
        game?.Dispose();
        stored.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
