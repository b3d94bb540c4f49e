using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Hero;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.Services;
using Velmora.Start;
using Velmora.Tools.Strolls;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>A minute of random play from a random point of the game. The same seed gives the same game.</summary>
/// <param name="words">Further options to start the game with, as <c>./play</c> takes them.</param>
sealed class ChanceGame(int seed, string[] words)
{
    const int Seconds = 60;

    /// <summary>
    /// Seconds that a sensible player may need until he can walk again: for dialogues, boss fights and dreams.
    /// </summary>
    const int Patience = 90;

    /// <summary>
    /// Steps until the screen that was asked for with "--show" opens again, because the player soon closes it.
    /// </summary>
    const int StepsToNextShow = 4 * GameTime.StepsPerSecond;

    /// <summary>Seconds that an oddity may last before it counts as a fault. The next two are in seconds, too.</summary>
    const int LongestOddity = 3;
    const int LongestStart = 5;
    const int LongestAftermath = 5;

    const string Arcade = "store-minigames";

    /// <summary>The first stage, where the player can't go on before its scene has ended.</summary>
    const string SceneStage = "forest-01";

    /// <summary>
    /// Ways to situations that take a while to reach: the last step of a race, another player's stage that is won, the
    /// player's own stage that he has just proven, and a duel. Random play begins there.
    /// </summary>
    static readonly string[] errands =
    [
        "hare StartRace run wait:2",
        "hare StartRace run wait:2",
        "beaver Play win",
        "draft beaver BuildStage Yes TestStage win",
        "draft beaver BuildStage Yes TestStage win",
        "arcade machine Play? ByChance",
    ];

    /// <summary>Places that random play seldom reaches. Those that are listed repeatedly are chosen more often.</summary>
    static readonly string[] remote =
    [
        "town",
        "town",
        "town",
        "house",
        "dungeon",
        "workshop",
        "workshop-near",
        "duel",
        Arcade,
        "notes",
        "ore-cart",
    ];

    readonly GameRandom chance = new((ulong)seed);
    readonly string[] shown = Array.IndexOf(words, "--show") is >= 0 and var at
        ? words[at..Math.Min(at + 2, words.Length)]
        : [];
    readonly SetClock clock = new();
    Visitor he = null!;
    Game game = null!;
    ServerWithin server = null!;
    BadLine line = null!;
    string errand = "";
    string scene = "";
    string oddity = "";
    int oddSeconds;

    public int Seed => seed;

    /// <summary>The names of all places and screens that the player has reached.</summary>
    public HashSet<string> Seen { get; } = [];

    /// <summary>The preferences that an earlier game has left.</summary>
    public Preferences Stored { get; init; } = new();

    /// <summary>Receives a line for each event, with its time.</summary>
    public Action<string>? Told { get; init; }

    /// <exception cref="FormatException">The options can't be understood.</exception>
    public static void Prove(string[] words)
    {
        using var game = LoadingManager.Begin(new Outside());
        using var server = ServerIn(null);
        new Options(words).Apply(server);
    }

    static ServerWithin ServerIn(string? file, int seed = 0, Action<string>? told = null) =>
        new(
            file,
            new SetClock(),
            Addresses.Installed().GetValueOrDefault(nameof(Addresses.SigningKey), ""),
            told ?? (static _ => { })
        )
        {
            Chance = new Random(seed),
        };

    /// <returns>What went wrong; empty if the player can play on.</returns>
    public string Play()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-chance-").FullName;
        server = ServerIn(Path.Combine(folder, "server.db"), seed, Told);
        he = new(Step, Tell);
        try
        {
            Begin();
            var toddler = new Toddler(chance, Tell);
            // Hasty taps can cost the player most where an errand ends.
            var hasty = chance.Percent(errand == "" ? 25 : 70) ? new Hasty(chance, toddler, Tell) : null;
            // After a sudden end the game goes on with a copy in memory, so a game that is stored in a file never has
            // one.
            double? suddenEnd =
                hasty is null && Stored.File is null && chance.Percent(30) ? chance.Between(1f, Seconds) : null;
            while (game.Time.Real.Now < Seconds && !game.Outside.Screen.IsClosing)
            {
                if (hasty is null)
                    toddler.Play();
                else
                    hasty.Play();
                Step();
                if (hasty is { Loss: not "" })
                    return $"{hasty.Loss} {Stroller.Scene}";
                if (game.Time.Steps % GameTime.StepsPerSecond == 0)
                    Look();
                if (oddSeconds == LongestOddity)
                    return $"{oddity} {Stroller.Scene}";
                if (game.Time.Real.Now >= suddenEnd && !LoadingManager.Instance.IsStarting)
                {
                    suddenEnd = null;
                    toddler.LetGo();
                    if (EndSuddenly() is { Length: > 0 } lost)
                        return $"A sudden end has cost him {lost}. {Stroller.Scene}";
                }
                if (game.Time.Steps % StepsToNextShow != 0 || !Visitor.IsFree)
                    continue;
                new Options(shown).Apply(server);
                if (hasty is null && chance.Percent(15))
                    GoOn();
            }
            toddler.LetGo();
            return game.Outside.Screen.IsClosing ? ""
                : !ComesFree() ? $"He is stuck. {Stroller.Scene}"
                : HeldAtHome();
        }
        catch (Exception e)
        {
            return $"{e.GetType().Name}: {e.Message} {e.StackTrace?.Split('\n').FirstOrDefault(line => line.Contains("Velmora"))?.Trim()}";
        }
        finally
        {
            game?.Dispose();
            server.Dispose();
            Directory.Delete(folder, recursive: true);
        }
    }

    Game Start(Preferences stored)
    {
        var outside = new Outside
        {
            Seed = (ulong)seed,
            Clock = clock,
            Preferences = stored,
            Web = Web.Online(() => line),
        };
        if (!line.IsGood)
            outside.Web.SecondsToAnswer = () => chance.Percent(60) ? 0 : chance.Between(0, 9f);
        if (chance.Percent(50))
            outside.Screen.Resize(1280, 720);
        return LoadingManager.Begin(outside);
    }

    /// <summary>
    /// Ends the game without anything that it does on closing, and starts it again with what was stored until then.
    /// </summary>
    /// <returns>What the player has lost by the sudden end.</returns>
    string EndSuddenly()
    {
        Tell("the game ends suddenly");
        var before = Belongings.Now;
        var last = game.Outside.Preferences;
        var stored = new Preferences();
        foreach (var key in last.Keys)
            stored.Set(key, last.Text(key));
        game.Dispose();
        game = Start(stored);
        // The start may wait for the player's answer to a question, so the wait is limited.
        while (LoadingManager.Instance.IsStarting && game.Time.Real.Now < LongestStart)
            Step();
        return before.Missing(Belongings.Now);
    }

    void Begin()
    {
        line = new BadLine(server, seed) { IsGood = chance.Percent(75) };
        game = Start(Stored);
        errand = words.Length == 0 && line.IsGood && chance.Percent(35) ? chance.Pick(errands) : "";
        string[] place =
            words.Length == 0 && errand == "" && chance.Percent(40) ? ["--stage", chance.Pick(remote)] : [];
        string[] all = [.. errand == "" ? Beginning() : Evening.KnowsTown, .. place, .. words];
        Tell(string.Join(' ', all));
        new Options(all).Apply(server);
        if (!chance.Percent(5))
            LoadingManager.Instance.AcceptedPrivacyPolicy = true;
        while (LocationManager.Instance.currentLocation is null && game.Time.Real.Now < LongestStart)
            Step();
        if (
            words.Length > 0
            || place is [_, not ("town" or Arcade)]
            || errand == "" && chance.Percent(35)
            || LocationManager.Instance.currentLocation is null
        )
            return;
        while (LocationManager.Instance.IsOnTheWay)
            Step();
        if (errand != "")
            Follow(errand);
        else if (place.Length == 0)
            VisitStage();
        else if (LocationManager.Instance.currentLocation is Town town)
            LocationManager.Instance.MoveToNpc(
                chance.Pick<Npc>([town.npcTimeAttack, town.npcWorkshop, town.npcDungeon])
            );
        else
            Duel();
    }

    /// <summary>Leads the player to the situation. If he gets stuck on the way, random play begins where he is.</summary>
    void Follow(string errand)
    {
        Tell(errand);
        try
        {
            he.GoHome();
            new Stroller(he).Follow(errand);
        }
        catch (TimeoutException missed)
        {
            Tell(missed.Message);
        }
    }

    /// <summary>Starts a duel with an opponent who has already played his side.</summary>
    void Duel()
    {
        var account = AccountManager.Instance;
        for (var way = account.StartRoutine(account.TrySignupUser(showPopup: false)); way.IsRunning; )
            Step();
        Tell("duels");
        Matchmaker.Instance.FindRandomMatch();
        // The ticket has to be spent before hasty taps begin, or it would count as lost. A slow line takes its time.
        he.Wait(0.5);
        he.WaitUntil(static () => ScreenManager.Instance.currentScreen is not ScreenPopup, atMost: 20);
    }

    /// <summary>Options for a player who has got to a random point of the game; sometimes none, for a new player.</summary>
    IEnumerable<string> Beginning()
    {
        if (chance.Percent(10))
            return [];
        if (words.Length == 0 && chance.Percent(10))
            return ["--set", "CurrentStage=7", "--set", "StartedTownTutorial=1"];
        var world = chance.Below(Worlds.All.Count);
        return new[]
        {
            $"CurrentWorld={world}",
            $"CurrentStage={chance.Below(Campaign.Installed.Stages[world].Length)}",
            $"Energy={chance.Below(6)}",
            $"Coins={chance.Pick([0, 90, 5000, 100000])}",
            $"Gems={chance.Pick([0, 4, 500])}",
            $"PlayerLevel={chance.Between(1, 30)}",
            $"ControlType={chance.Pick(Enum.GetValues<InputManager.ControlType>())}",
            $"VisitedTown={chance.Below(2)}",
            $"ShowHardStagesNotification={chance.Below(2)}",
        }.SelectMany(value => new[] { "--set", value });
    }

    void VisitStage()
    {
        var world = chance.Below(Worlds.All.Count);
        var stage = chance.Below(Campaign.Installed.Stages[world].Length);
        Tell($"visits stage {stage} of world {world}");
        LocationManager.Instance.LoadSpecificLevel(stage, world);
    }

    /// <summary>
    /// Ends the stage and goes on to the next. Random play seldom wins, but it has to cover the change of places.
    /// </summary>
    void GoOn()
    {
        if (
            LocationManager.Instance.currentLocation is not CampaignStage { map.Name: not SceneStage } stage
            || stage.GetExitDoor() is not { } exit
        )
            return;
        Tell("goes on");
        LocationManager.Instance.EndStage(dontReceivePuzzleXp: false);
        stage.StepInto(exit);
        if (!LocationManager.Instance.IsOnTheWay)
            stage.GoThrough(exit);
    }

    void Step()
    {
        // The game waits for all answers, because their real timing would make each run of a seed different.
        game.Outside.Web.WaitForAnswers();
        clock.Now += TimeSpan.FromSeconds(GameTime.StepSeconds);
        game.Step();
        // Blank screenshots are delivered at once, or the game would wait for ever for a picture of the hero.
        game.Outside.Screen.TakeShots(Shot.Blank);
        if (Told is not null && scene != (scene = Stroller.Scene))
            Tell($"-- {scene}");
        if (game.Successor is not { } make)
            return;
        game.Dispose();
        game = make();
    }

    // ---- Afterwards

    /// <summary>Presses whatever leads back into the world, until the hero can walk.</summary>
    bool ComesFree()
    {
        Tell("wants to walk");
        for (var end = game.Time.Real.Now + Patience; game.Time.Real.Now < end; )
        {
            // A curious player opens one thing after the other, and begins to close them in the last third of the time.
            if (Visitor.IsFree ? he.Walks() : Answers(isTired: end - game.Time.Real.Now < Patience / 3))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Sends the player home, and checks that nothing holds him there any more. Players who don't know the town yet, or
    /// are just learning about it, have no home to go to.
    /// </summary>
    string HeldAtHome()
    {
        var lessons = TutorialManager.Instance;
        var places = LocationManager.Instance;
        if (
            SaveManager.Instance is { VisitedTown: false } or { ProgressToTown: < 0 }
            || !places.HasReachedRoom
            || lessons is { AwaitsHero: true } or { activeTutorial: not 0 }
        )
            return "";
        // A stage that is only being tried out has no way home.
        if (places is { Run: SingleStage, currentStage: not null })
            places.MoveToTown();
        for (var tries = 0; tries < 4; tries++)
            if (!he.GoHome())
                return $"He never gets home. {Stroller.Scene}";
            else if (he.WaitUntil(() => game.Held.Count == 0, LongestAftermath))
                return "";
        return $"At home somebody holds on to him. {Stroller.Scene}";
    }

    /// <summary>
    /// Answers whatever keeps the hero from walking: a screen, a dialogue or a tutorial that waits for its own press.
    /// </summary>
    bool Answers(bool isTired)
    {
        // A player who is asked a question taps only its own buttons.
        var question = ScreenManager.Instance.currentScreen as ScreenBaseModel;
        if (question is not (ScreenPopup or ScreenCharacterSelect))
            question = null;
        if (isTired && question is null && chance.Percent(75))
            he.Press(Key.Escape);
        else if (chance.Percent(50))
            he.Press(chance.Pick([Key.Escape, Key.Enter]));
        else if (Toddler.Buttons(question?.contentScreen ?? game.Canvas).ToList() is { Count: > 0 } buttons)
            he.Tap(chance.Pick(buttons));
        he.Wait(0.5);
        return false;
    }

    // ---- Log

    void Tell(string what)
    {
        Told?.Invoke($"{game.Time.Real.Now, 6:0.00}  {what}");
    }

    void Look()
    {
        Seen.Add(LocationManager.Instance.currentLocation?.Object.Name ?? "");
        Seen.UnionWith(ScreenManager.Instance.OpenScreens.Select(screen => screen.GetType().Name));
        var now = Oddity.Now(Visitor.IsFree);
        oddSeconds = now == "" || now != oddity ? 0 : oddSeconds + 1;
        oddity = now;
    }
}
