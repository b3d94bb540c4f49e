using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Services;
using Velmora.Start;
using Velmora.Tools.Strolls;

namespace Velmora.Tools.Chance;

/// <summary>
/// The computer on which a <see cref="ChanceGame"/> is played: the running game with its clock, its connection and the
/// server behind it.
/// </summary>
/// <param name="told">Receives a line for each event, with its time; null if nobody reads them.</param>
sealed class ChanceComputer(int seed, GameRandom chance, Action<string>? told) : IDisposable
{
    /// <summary>Seconds after which a start that still waits for something counts as done.</summary>
    const int LongestStart = 5;

    readonly string folder = Directory.CreateTempSubdirectory("velmora-chance-").FullName;
    readonly SetClock clock = new();
    ServerWithin? server;
    BadLine? line;
    Game? game;

    /// <summary>Where the player was and what he saw in the last step, as the log tells it.</summary>
    string scene = "";

    public Game Game => game!;
    public ServerWithin Server => server!;

    /// <summary>Whether the connection to the server has no faults.</summary>
    public bool HasGoodLine => line!.IsGood;

    /// <summary>Starts the server, and the game with what an earlier one has stored.</summary>
    public void Begin(Preferences stored)
    {
        server = NewServer(Path.Combine(folder, "server.db"), seed, told);
        line = new BadLine(server, seed) { IsGood = chance.Percent(75) };
        game = Start(stored);
    }

    /// <param name="file">The server's database; null for one in memory.</param>
    public static ServerWithin NewServer(string? file, int seed = 0, Action<string>? told = null) =>
        new(
            file,
            new SetClock(),
            Addresses.Installed().GetValueOrDefault(nameof(Addresses.SigningKey), ""),
            told ?? (static _ => { })
        )
        {
            Chance = new Random(seed),
        };

    Game Start(Preferences stored)
    {
        var outside = new Outside
        {
            Seed = (ulong)seed,
            Clock = clock,
            Preferences = stored,
            Web = Web.Online(() => line!),
        };
        if (!HasGoodLine)
            outside.Web.SecondsToAnswer = () => chance.Percent(60) ? 0 : chance.Between(0, 9f);
        if (chance.Percent(50))
            outside.Screen.Resize(1280, 720);
        return LoadingManager.Begin(outside);
    }

    /// <summary>
    /// Ends the game without anything that it does on closing, and starts it again with what was stored until then.
    /// </summary>
    /// <returns>What the player has lost by the sudden end; null if nothing.</returns>
    public string? EndSuddenly()
    {
        Tell("the game ends suddenly");
        var before = Belongings.Now;
        var last = Game.Outside.Preferences;
        var stored = new Preferences();
        foreach (var key in last.Keys)
            stored.Set(key, last.Text(key));
        Game.Dispose();
        game = Start(stored);
        StepWhile(static () => LoadingManager.Instance.IsStarting);
        return before.Missing(Belongings.Now);
    }

    /// <summary>
    /// Lets the game go on until it has started. The start may wait for the player's answer to a question, so the wait
    /// is limited.
    /// </summary>
    public void StepWhile(Func<bool> isStarting)
    {
        while (isStarting() && Game.Time.Real.Now < LongestStart)
            Step();
    }

    /// <summary>Lets one step of the game pass.</summary>
    public void Step()
    {
        // The game waits for all answers, because their real timing would make each run of a seed different.
        Game.Outside.Web.WaitForAnswers();
        clock.Now += TimeSpan.FromSeconds(GameTime.StepSeconds);
        Game.Step();
        // Blank screenshots are delivered at once, or the game would wait for ever for a picture of the hero.
        Game.Outside.Screen.TakeShots(Shot.Blank);
        if (told is not null && scene != (scene = Stroller.Scene))
            Tell($"-- {scene}");
        if (Game.Successor is not { } make)
            return;
        Game.Dispose();
        game = make();
    }

    public void Tell(string what)
    {
        told?.Invoke($"{Game.Time.Real.Now, 6:0.00}  {what}");
    }

    public void Dispose()
    {
        game?.Dispose();
        server?.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
