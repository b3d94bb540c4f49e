using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Start;
using Velmora.Tools.Strolls;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>
/// A minute of random play from a random point of the game; after a sudden end, another minute. The same seed gives the
/// same game.
/// </summary>
/// <param name="words">Further options to start the game with, as <c>./play</c> takes them.</param>
sealed class ChanceGame(int seed, string[] words)
{
    const int PlaySeconds = 60;

    /// <summary>
    /// Steps until the screen that was asked for with "--show" opens again, because the player soon closes it.
    /// </summary>
    const int StepsToNextShow = 4 * GameTime.StepsPerSecond;

    /// <summary>Seconds that an oddity may last before it counts as a fault.</summary>
    const int LongestOddity = 3;

    /// <summary>The first stage, where the player can't go on before its scene has ended.</summary>
    const string SceneStage = "forest-01";

    readonly GameRandom chance = new((ulong)seed);

    /// <summary>The part of the options that opens a screen; empty if none is wanted.</summary>
    readonly string[] showOptions = Array.IndexOf(words, "--show") is >= 0 and var at
        ? words[at..Math.Min(at + 2, words.Length)]
        : [];

    ChanceComputer computer = null!;

    /// <summary>A sensible player, who takes over before and after random play.</summary>
    Visitor visitor = null!;

    /// <summary>What is odd at the moment, if anything, and for how long it has been so.</summary>
    string? oddity;
    int oddSeconds;

    /// <summary>The second in which the game ends suddenly; null if it doesn't, or has already.</summary>
    double? suddenEnd;

    /// <summary>The names of all places and screens that the player has reached.</summary>
    public HashSet<string> Seen { get; } = [];

    /// <summary>The preferences that an earlier game has left.</summary>
    public Preferences Stored { get; init; } = new();

    /// <summary>Receives a line for each event, with its time.</summary>
    public Action<string>? Told { get; init; }

    /// <summary>Called once a second while the player presses by chance.</summary>
    public Action<Game>? Watched { get; init; }

    Game Game => computer.Game;

    /// <summary>Checks the options before many games start with them.</summary>
    /// <exception cref="FormatException">The options can't be understood.</exception>
    public static void CheckOptions(string[] words)
    {
        using var game = LoadingManager.Begin(new Outside());
        using var server = ChanceComputer.NewServer(null);
        new Options(words).Apply(server);
    }

    /// <returns>What went wrong; null if the player can play on.</returns>
    public string? Play()
    {
        using var started = computer = new ChanceComputer(seed, chance, Told);
        visitor = new(computer.Step, computer.Tell);
        try
        {
            computer.Begin(Stored);
            var beginning = new ChanceBeginning(computer, visitor, chance, words);
            beginning.GoThere();
            return PlayByChance(isErrand: beginning.IsErrand);
        }
        catch (Exception e)
        {
            return Crash.Describe(e);
        }
    }

    string? PlayByChance(bool isErrand)
    {
        var toddler = new Toddler(chance, computer.Tell);
        // Hasty taps can cost the player most where an errand ends.
        var hasty = chance.Percent(isErrand ? 70 : 25) ? new Hasty(chance, toddler, computer.Tell) : null;
        // After a sudden end the game goes on with a copy in memory, so a game that is stored in a file never has
        // one.
        suddenEnd = hasty is null && Stored.File is null && chance.Percent(30) ? chance.Between(1f, PlaySeconds) : null;
        while (Game.Time.Real.Now < PlaySeconds && !Game.Outside.Screen.IsClosing)
        {
            if (hasty is null)
                toddler.Play();
            else
                hasty.Play();
            computer.Step();
            if (hasty is { Loss: not null })
                return $"{hasty.Loss} {Stroller.Scene}";
            if (Game.Time.Steps % GameTime.StepsPerSecond == 0)
                Look();
            if (oddSeconds == LongestOddity)
                return $"{oddity} {Stroller.Scene}";
            if (EndSuddenlyIfDue(toddler) is { } lost)
                return $"A sudden end has cost him {lost}. {Stroller.Scene}";
            if (Game.Time.Steps % StepsToNextShow != 0 || !Visitor.IsFree)
                continue;
            new Options(showOptions).Apply(computer.Server);
            if (hasty is null && chance.Percent(15))
                GoOn();
        }
        toddler.ReleaseAll();
        return Game.Outside.Screen.IsClosing ? null : new Aftermath(computer, visitor, chance).FindFault();
    }

    /// <summary>Ends the game when the moment has come, and goes on with what was stored.</summary>
    /// <returns>What the player has lost; null if nothing.</returns>
    string? EndSuddenlyIfDue(Toddler toddler)
    {
        if (suddenEnd is not { } moment || Game.Time.Real.Now < moment || LoadingManager.Instance.IsStarting)
            return null;
        suddenEnd = null;
        toddler.ReleaseAll();
        return computer.EndSuddenly();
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
        computer.Tell("goes on");
        LocationManager.Instance.EndStage(dontReceivePuzzleXp: false);
        stage.StepInto(exit);
        if (!LocationManager.Instance.IsOnTheWay)
            stage.GoThrough(exit);
    }

    // ---- Log

    void Look()
    {
        Seen.Add(LocationManager.Instance.currentLocation?.Object.Name ?? "");
        Seen.UnionWith(ScreenManager.Instance.OpenScreens.Select(screen => screen.GetType().Name));
        // A hero who rises again isn't seen at first.
        var now = Oddity.Now(Visitor.IsFree && !GameManager.Instance.player.dead);
        oddSeconds = now is null || now != oddity ? 0 : oddSeconds + 1;
        oddity = now;
        Watched?.Invoke(Game);
    }
}
