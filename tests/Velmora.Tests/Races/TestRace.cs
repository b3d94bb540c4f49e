using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Online;
using Velmora.Races;
using Velmora.Services;
using Velmora.Start;
using Velmora.Tools.Maps.Players;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Races;

/// <summary>
/// The game in the town, with a server inside it and a clock that can be set. It can play simulated players' runs by
/// keys.
/// </summary>
public sealed class TestRace : IDisposable
{
    public static readonly DateTime Monday = new(2026, 1, 5);

    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    Preferences stored = null!;

    public TestRace()
    {
        Server = new(
            Path.Combine(folder, "server.db"),
            new SetClock(),
            Addresses.Installed()[nameof(Addresses.SigningKey)],
            Log.Add
        );
        Server.Clock.Set(Monday.AddHours(1));
        Begin();
    }

    public ServerWithin Server { get; }

    /// <summary>Whether the server can't be reached.</summary>
    public bool IsCutOff { get; set; }
    public bool LosesAnswers { get; set; }

    /// <summary>The path of requests that never reach the server.</summary>
    public string? LostPath { get; set; }
    public Game Game { get; private set; } = null!;
    public List<string> Log { get; } = [];
    public TimeAttackManager Race => TimeAttackManager.Instance;
    public SaveManager Save => SaveManager.Instance;
    public ScreenManager Screens => ScreenManager.Instance;

    void Begin()
    {
        stored = Preferences.Open(Path.Combine(folder, "preferences.db"));
        Game = GameScene.Create(
            new Outside
            {
                Preferences = stored,
                Log = Log.Add,
                Web = Web.Online(() => new Wire(this)),
            }
        );
        Save.LoadGame();
        Save.VisitedTown = true;
        Save.AlreadyRateGame = true;
        Save.UsernameAlreadySet = true;
        Screens.Show(ScreenIngame.Instance);
        LocationManager.Instance.MoveToTown(delayFade: 0, dontFadeIn: true);
        WaitUntil(() => !LocationManager.Instance.IsOnTheWay);
    }

    /// <summary>Closes the game wherever the player is, and starts it again.</summary>
    public void Restart()
    {
        Game.Dispose();
        stored.Dispose();
        Begin();
    }

    sealed class Wire(TestRace race) : DelegatingHandler(race.Server)
    {
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken cancel
        )
        {
            var isLost = race.IsCutOff || race.LostPath is { } path && request.RequestUri!.AbsolutePath.Contains(path);
            var answer = isLost ? null : await base.SendAsync(request, cancel);
            return answer is null || race.LosesAnswers ? throw new HttpRequestException("Cut off.") : answer;
        }

        // Nothing is closed here, because the server outlives this game.
        protected override void Dispose(bool disposing) { }
    }

    public void Wait(double seconds) => Game.Wait(seconds);

    /// <summary>
    /// Lets the game run until the condition is met. The server answers between two steps, however busy this computer
    /// is.
    /// </summary>
    public void WaitUntil(Func<bool> condition, double atMost = 20)
    {
        for (var steps = atMost * Engine.Time.GameTime.StepsPerSecond; steps > 0 && !condition(); steps--)
        {
            Game.Outside.Web.WaitForAnswers();
            Game.Step();
        }
        Assert.True(
            condition(),
            $"Nothing came of it. Screens: {string.Join(", ", Screens.OpenScreens.Select(one => one.GetType().Name))}"
        );
    }

    /// <summary>Lets the hero run into the hare, and waits until the race's screen is open.</summary>
    public void MeetHare()
    {
        ServerTime.Instance.GetServerTimeAndCallMethod(Race.GetTimeAttackInfo);
        WaitUntil(() => Screens.IsScreenOpen<ScreenEnterTimeAttack>() && !Screens.Animating);
    }

    public void Start()
    {
        ScreenEnterTimeAttack.Instance.ButtonPlayTimeAttack();
        WaitUntil(() =>
            LocationManager.Instance.currentLocation is TimeAttackStage && !LocationManager.Instance.IsOnTheWay
        );
    }

    /// <summary>Plays the week's race with a simulated player's keys.</summary>
    /// <param name="slowness">The simulated player's skill: the lowest number is the quickest player.</param>
    /// <returns>The player's time.</returns>
    public TimeSpan Run(int slowness)
    {
        var (milliseconds, run) = RaceCourse.Of(Race.currentTimeAttack).Fresh(slowness);
        Key? held = null;
        foreach (var order in run.Play())
        {
            Hold(order.IsHeld ? KeyOf(order.Way) ?? held : null);
            Game.Step();
        }
        Hold(null);
        Game.Step();
        return TimeSpan.FromMilliseconds(milliseconds);

        void Hold(Key? key)
        {
            if (key == held)
                return;
            if (key is { } down)
                Game.Input.PostKey(down, isDown: true);
            if (held is { } up)
                Game.Input.PostKey(up, isDown: false);
            held = key;
        }
    }

    static Key? KeyOf(Direction? way) => way is null or Direction.None ? null : Enum.Parse<Key>(way.Value.ToString());

    public void Dispose()
    {
        Game.Dispose();
        stored.Dispose();
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
