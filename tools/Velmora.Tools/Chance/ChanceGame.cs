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

/// <summary>A minute of play by chance, from a beginning that belongs to its seed: the same one again is the same game.</summary>
/// <param name="words">What else the game is started with, as <c>./play</c> takes it.</param>
sealed class ChanceGame(int seed, string[] words)
{
    const int Seconds = 60;

    /// <summary>So long somebody with sense may need to come free: dialogues, fights with a boss, dreams.</summary>
    const int Patience = 90;

    /// <summary>A screen that he was to play with is closed soon: so often it comes again.</summary>
    const int StepsToNextShow = 4 * GameTime.StepsPerSecond;

    /// <summary>Seconds.</summary>
    const int LongestOddity = 3;
    const int LongestStart = 5;
    const int LongestAftermath = 5;

    const string Arcade = "store-minigames";

    /// <summary>There nobody gets on before a scene has ended.</summary>
    const string SceneStage = "forest-01";

    /// <summary>
    /// What only a while of play leads to: a race's last step, somebody's stage that is won, his own, which he has just proven,
    /// somebody's duel. There his play begins.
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

    /// <summary>Where few come by chance alone.</summary>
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

    /// <summary>Names of the places and screens to which he came.</summary>
    public HashSet<string> Seen { get; } = [];

    /// <summary>What an earlier game has left.</summary>
    public Preferences Stored { get; init; } = new();

    /// <summary>Hears what happens, with its moment.</summary>
    public Action<string>? Told { get; init; }

    /// <exception cref="FormatException">The words make no sense.</exception>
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

    /// <returns>What went wrong; empty if he can play on.</returns>
    public string Play()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-chance-").FullName;
        server = ServerIn(Path.Combine(folder, "server.db"), seed, Told);
        he = new(Step, Tell);
        try
        {
            Begin();
            var toddler = new Toddler(chance, Tell);
            // Where an errand ends, haste costs most.
            var hasty = chance.Percent(errand == "" ? 25 : 70) ? new Hasty(chance, toddler, Tell) : null;
            // A file of his own stays in one hand.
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

    /// <summary>Nothing that the game would do on its way out happens. He plays on with what was stored.</summary>
    /// <returns>What he has lost by it.</returns>
    string EndSuddenly()
    {
        Tell("the game ends suddenly");
        var (before, last, stored) = (Belongings.Now, game.Outside.Preferences, new Preferences());
        foreach (var key in last.Keys)
            stored.Set(key, last.Text(key));
        game.Dispose();
        game = Start(stored);
        // Some are asked something first.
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

    /// <summary>Whatever comes between belongs to his play, too.</summary>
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

    /// <summary>He answers somebody who has already played his side.</summary>
    void Duel()
    {
        var account = AccountManager.Instance;
        for (var way = account.StartRoutine(account.TrySignupUser(showPopup: false)); way.IsRunning; )
            Step();
        Tell("duels");
        Matchmaker.Instance.FindRandomMatch();
        // His ticket is gone before anybody taps in haste.
        he.Wait(0.5);
    }

    /// <summary>Somebody who has got that far.</summary>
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

    /// <summary>Few win by chance, but all press on while one place gives way to the next.</summary>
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
        // Answers that come when they come would make each game another one.
        game.Outside.Web.WaitForAnswers();
        clock.Now += TimeSpan.FromSeconds(GameTime.StepSeconds);
        game.Step();
        // Else he would wait for ever for a postcard of himself.
        game.Outside.Screen.TakeShots(Shot.Blank);
        if (Told is not null && scene != (scene = Stroller.Scene))
            Tell($"-- {scene}");
        if (game.Successor is not { } make)
            return;
        game.Dispose();
        game = make();
    }

    // ---- Afterwards

    /// <summary>Somebody who only wants to walk on presses what leads there.</summary>
    bool ComesFree()
    {
        Tell("wants to walk");
        for (var end = game.Time.Real.Now + Patience; game.Time.Real.Now < end; )
        {
            // Curious people open one thing after the other, until they have seen enough.
            if (Visitor.IsFree ? he.Walks() : Answers(isTired: end - game.Time.Real.Now < Patience / 3))
                return true;
        }
        return false;
    }

    /// <summary>
    /// He goes home, and nothing that held him anywhere holds him there. Who doesn't know the town yet, or learns it just now, has
    /// no home to go to.
    /// </summary>
    string HeldAtHome()
    {
        var lessons = TutorialManager.Instance;
        var places = LocationManager.Instance;
        if (
            SaveManager.Instance is { VisitedTown: false } or { ProgressToTown: < 0 }
            || !places.HasReachedRoom
            || lessons is { AwaitsHim: true } or { activeTutorial: not 0 }
        )
            return "";
        // From a stage that is only tried out no way leads home.
        if (places is { Run: SingleStage, currentStage: not null })
            places.MoveToTown();
        for (var tries = 0; tries < 4; tries++)
            if (!he.GoHome())
                return $"He never gets home. {Stroller.Scene}";
            else if (he.WaitUntil(() => game.Held.Count == 0, LongestAftermath))
                return "";
        return $"At home somebody holds on to him. {Stroller.Scene}";
    }

    /// <summary>A screen, a dialogue, a lesson that waits for its own press.</summary>
    bool Answers(bool isTired)
    {
        // Whoever is asked something looks at nothing else.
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

    // ---- For whoever looks into it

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
