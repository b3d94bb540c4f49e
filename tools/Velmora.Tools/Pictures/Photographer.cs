using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Engine.Text;
using Velmora.Engine.Time;
using Velmora.Online;
using Velmora.Services;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Pictures;

/// <summary>
/// Starts the game without a window, opens a screen in some place, and takes its picture. The game has a server, a save
/// and all else that a player has. All this takes a tenth of a second.
/// </summary>
sealed class Photographer : IDisposable
{
    const int LongestWaySeconds = 40;
    const int FriendCount = 12;

    /// <summary>
    /// Seconds until everything has opened. At this moment nothing that changes every few seconds is just fading.
    /// </summary>
    const float SecondsToSettle = 2.3f;

    /// <summary>Seconds until the balloon with the tab's name has closed.</summary>
    const float SecondsToTurn = 3.5f;

    /// <summary>Options for a player who has played for some days, at noon in summer.</summary>
    const string SaveOptions = """
        --device-time 2026-07-01T12:00:00 --server-time 2026-07-01T12:00:00
        --set AcceptedPrivacyPolicy=1 --set VisitedTown=1 --set AlreadyVisitedHouse=1 --set AlreadyRateGame=1
        --set CurrentWorld=1 --set CurrentStage=4 --set Coins=2480 --set Gems=35
        """;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmora-pictures-");
    readonly List<string> faults = [];
    readonly Subject subject;
    readonly ServerWithin server;
    readonly Game game;

    public Photographer(Subject subject, WindowSize size)
    {
        this.subject = subject;
        var clock = new DeviceClock();
        var key = Addresses.Installed().GetValueOrDefault(nameof(Addresses.SigningKey), "");
        server = new ServerWithin(Path.Combine(folder.FullName, "server.db"), clock, key, static _ => { });
        var screen = new ScreenState();
        screen.Resize(size.Width, size.Height);
        game = LoadingManager.Begin(
            new Outside
            {
                Clock = clock,
                Screen = screen,
                Web = Web.Online(() => server),
                IsOnline = static () => true,
                Log = NoteMissingText,
            }
        );
    }

    static ScreenBaseModel OpenScreen => (ScreenBaseModel)ScreenManager.Instance.currentScreen!;

    /// <summary>
    /// The subject's screen, also if another one stands beside it; in a place the screen that belongs there.
    /// </summary>
    ScreenBaseModel Screen =>
        subject.Screen is null ? OpenScreen : (ScreenBaseModel)ScreenManager.Instance.Screen(subject.Screen);

    /// <summary>
    /// Whether the screen belongs to another place. It lets the player walk, and is seen where he does.
    /// </summary>
    bool IsOutOfPlace => subject.Screen is not null && Screen.LetsPlayerWalk;

    static bool HasArrived =>
        LocationManager.Instance.currentLocation is not null
        && !LocationManager.Instance.IsOnTheWay
        && !ScreenLoading.Instance.IsLoading();

    /// <summary>Goes to the subject's place, and opens its screen there.</summary>
    /// <param name="words">Further options to start the game with, as <c>./play</c> takes them.</param>
    /// <exception cref="FormatException">There is no such place, or the screen doesn't open or stay open.</exception>
    public void Visit(Language language, params IEnumerable<string> words)
    {
        var friends = Rival.All.Take(FriendCount).Select(friend => Base36.Encode(friend.Number));
        string[] all =
        [
            .. SaveOptions.Split(),
            "--set",
            $"FriendsIdsBase36={string.Join(',', friends)}",
            "--set",
            $"Language={language.Name}",
            "--stage",
            subject.Place,
            .. words,
        ];
        new Options(all).Apply(server);
        WaitFor(() => HasArrived, subject.Place);
        CloseAll();
        if (subject.Screen is null)
            return;
        DeveloperOptions.Show(subject.Screen.Name);
        if (IsOutOfPlace)
            return;
        WaitFor(() => Screen.IsShown, subject.Name);
        if (!Screen.IsShown)
            throw new FormatException($"{subject.Name} closes by itself, and {OpenScreen.GetType().Name} is there.");
    }

    /// <summary>
    /// Turns to each page of the open screen, and returns its number. A screen without tabs has one page.
    /// </summary>
    public IEnumerable<int> Pages()
    {
        if (IsOutOfPlace)
            yield break;
        yield return 1;
        var tabs = Screen.contentScreen.Find<Tabs>();
        for (var page = 1; page < tabs?.Count; page++)
        {
            tabs.Chosen = (tabs.Chosen + 1) % tabs.Count;
            if (game.Canvas.Focus.Current?.Parent == tabs)
                game.Canvas.Focus.Show(tabs[tabs.Chosen]);
            Wait(SecondsToTurn);
            yield return page + 1;
        }
    }

    public Shot Shoot() => Offscreen.Draw(game.Outside.Screen.Width, game.Outside.Screen.Height, game.Draw);

    /// <summary>Lists what is wrong with the open screen, in all languages.</summary>
    public IEnumerable<string> FindFaults()
    {
        foreach (var _ in Pages())
        foreach (var language in Language.All)
        {
            game.Texts.Language = language;
            game.Canvas.Draw(new DrawList());
            // The caps of keys follow the widgets below them only in the next step.
            game.Step();
            var found = ScreenFaults.In((Widget)Screen.Object, ScreenManager.Instance.Above);
            faults.AddRange(found.Select(fault => $"{language.Name}: {fault}."));
        }
        return faults.Distinct();
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
        folder.Delete(recursive: true);
    }

    void NoteMissingText(string line)
    {
        if (line.StartsWith("texts/"))
            faults.Add(line);
    }

    /// <summary>Closes news, presents and questions that have opened by themselves.</summary>
    void CloseAll()
    {
        while (ScreenManager.Instance.currentScreen is ScreenBaseModel { LetsPlayerWalk: false } unasked)
        {
            ScreenManager.Instance.Hide(unasked);
            Wait(0.5f);
        }
    }

    /// <summary>Lets the game go on until the subject is there, and has settled.</summary>
    void WaitFor(Func<bool> isThere, string name)
    {
        for (var end = game.Time.Real.Now + LongestWaySeconds; !isThere(); Wait(0.5f))
            if (game.Time.Real.Now > end)
                throw new FormatException($"{name} doesn't open within {LongestWaySeconds} s.");
        Wait(SecondsToSettle);
    }

    void Wait(float seconds)
    {
        for (var i = 0; i < seconds * GameTime.StepsPerSecond; i++)
        {
            game.Step();
            game.Outside.Web.WaitForAnswers();
            game.Outside.Screen.TakeShots(Offscreen.Draw);
        }
    }
}
