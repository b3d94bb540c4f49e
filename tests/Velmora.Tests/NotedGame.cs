using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Sound;
using Velmora.Engine.Sprites;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Journal;
using Velmora.Menus;
using Velmora.Online;
using Velmora.Services;
using Velmora.Start;
using Velmora.Tools.Strolls;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests;

/// <summary>
/// The whole game, in the town, with a server of its own. It notes what comes of each deed: what the player sees, hears
/// and pays, what the server is asked, and where he gets to. Only what changes is told.
/// </summary>
sealed partial class NotedGame : IDisposable
{
    const int StepsALook = GameTime.StepsPerSecond / 10;
    const int LongestStart = 40;
    const int LongestAnswer = 10;

    /// <summary>Pictures that lie behind others, and tell nothing.</summary>
    static readonly string[] grounds = ["panels/panel", "panels/slot", "panels/well", "panels/sheet", "panels/plate"];

    /// <summary>Saved values that only repeat others.</summary>
    static readonly string[] copies = ["CurrentUserDataOnServer", "LastSaveDate"];

    /// <summary>
    /// Screens that don't always look the same: with the player's pass, or with letters of other languages, which come
    /// when they are loaded.
    /// </summary>
    static readonly Type[] unsteady =
    [
        typeof(ScreenLanguage),
        typeof(ScreenOptions),
        typeof(ScreenNewPass),
        typeof(ScreenOwnPass),
        typeof(ScreenGameServices),
    ];

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmora-diary-");
    readonly SetClock clock;
    readonly ServerWithin server;
    readonly Dictionary<Type, List<string>> seen = [];
    readonly Dictionary<string, string> held = [];
    readonly List<string> heard = [];
    readonly Looks looks = new();
    readonly List<string> lines = [];
    Dictionary<string, string> saved = [];
    string scene = "";

    /// <summary>The step in which the last deed began.</summary>
    long begun;
    Game game = null!;

    /// <param name="day">The day on which all happens; without it one on which there is no fair.</param>
    public NotedGame(DateTime? day = null)
    {
        clock = new() { Now = day ?? new DateTime(2026, 7, 1, 12, 0, 0) };
        var chance = new SameChance();
        var key = Addresses.Installed()[nameof(Addresses.SigningKey)];
        server = new(Path.Combine(folder.FullName, "server.db"), clock, key, static _ => { }) { Chance = chance };
        Line = new(server, chance);
        He = new(Step, static _ => { });
        Begin(hasAccount: false);
    }

    public NotedLine Line { get; }

    /// <summary>Tells what else may change by a deed, beside the screen.</summary>
    public Func<IEnumerable<string>> Around { get; init; } = static () => [];

    /// <summary>Whether the keys around the view are told, too.</summary>
    public bool SeesHud { get; init; }

    /// <summary>Whether the diary tells how the world around the screens looks, too.</summary>
    public bool SeesWorld { get; init; }

    /// <summary>Whether the town's own sounds are left out.</summary>
    public bool HearsOnlyScreens { get; init; } = true;

    /// <summary>The player's hands.</summary>
    public Visitor He { get; }

    public static ScreenBaseModel? Top => ScreenManager.Instance.currentScreen as ScreenBaseModel;

    /// <summary>Whether the hero has left the town, or the game is to begin anew.</summary>
    public bool HasLeft =>
        game.Successor is not null || LocationManager.Instance is not { currentLocation: Town, IsOnTheWay: false };

    // ---- The game

    /// <summary>
    /// Begins with a new save: somebody who knows the town, has some money, and lacks energy and tickets.
    /// </summary>
    /// <param name="hasAccount">Whether the server knows him already.</param>
    public void Begin(bool hasAccount = true)
    {
        game?.Dispose();
        game = LoadingManager.Begin(
            new Outside
            {
                Clock = clock,
                Sounds = InstalledSounds.Book,
                Web = Web.Online(() => Line),
                IsOnline = () => Line.Says != Answer.None,
                Log = NoteEvent,
                ShowMessage = (_, title, text) =>
                {
                    heard.Add($"desktop: {title} {text}");
                    return Task.FromResult(0u);
                },
                OpenLink = address =>
                {
                    heard.Add(address);
                    return Task.FromResult(true);
                },
            }
        );
        game.Outside.Screen.Resize(1280, 720);
        game.Mixer.Heard += Hear;
        LoadingManager.Instance.AcceptedPrivacyPolicy = true;
        new Options(Evening.KnowsTown).Apply(server);
        He.WaitUntil(() => !HasLeft, LongestStart);
        He.GoHome();
        var save = SaveManager.Instance;
        (save.Coins, save.Gems, save.Energy) = (100_000, 5_000, 2);
        (save.WorkshopTickets, save.MinigameTickets, save.DungeonTickets) = (10, 1, 2);
        if (hasAccount)
            AccountManager.Instance.StartRoutine(AccountManager.Instance.TrySignupUser(showPopup: true));
        Settle();
        AnalyticsManager.Instance.logEnabled = true;
    }

    /// <summary>Sets a saved value, written as "Energy=0".</summary>
    public void Set(string value) => Apply("--set", value);

    /// <summary>Applies options, as developers write them behind <c>./play</c>.</summary>
    public void Apply(params string[] options) => new Options(options).Apply(server);

    /// <summary>Offers the friends network, where some of the player's friends play the game, too.</summary>
    public void OpenNetwork()
    {
        TryOutNetwork.Open(server);
        Settle();
    }

    void Step()
    {
        game.Outside.Web.WaitForAnswers();
        game.Step();
        game.Outside.Screen.TakeShots(Shot.Blank);
        if (game.Time.Steps % StepsALook == 0)
            Watch();
    }

    void Watch()
    {
        if (SeesWorld || !HearsOnlyScreens)
            looks.LookAtWorld(game);
        if (Top is { } screen && (screen is not ScreenIngame || SeesHud) && !unsteady.Contains(screen.GetType()))
            looks.LookAt(screen.contentScreen);
    }

    /// <summary>Waits until the server has answered and all screens stand still.</summary>
    public void Settle()
    {
        He.Wait(0.5);
        He.WaitUntil(() => Visitor.IsQuiet && !game.Outside.Web.IsWaiting, LongestAnswer);
        He.Wait(0.1);
    }

    /// <summary>Lets the clock go on, as if the player had sat there.</summary>
    public void Sit(TimeSpan span)
    {
        clock.Now += span;
        He.Wait(1.1);
        Settle();
    }

    // ---- The diary

    /// <summary>Does something, and notes what comes of it.</summary>
    public void Note(string what, Action deed, bool tellsSave = true)
    {
        (saved, scene, begun) = (Diary.ReadSave(), Scene, game.Time.Steps);
        var (around, mood) = (Around().ToList(), Mood().ToList());
        heard.Clear();
        Line.Asked.Clear();
        deed();
        Settle();
        lines.Add(Scene == scene ? what : $"{what} > {Scene}");
        NoteScreen();
        var present = Around().ToList();
        Add("gone", Without(around, present));
        Add("there", Without(present, around));
        Add("feels", Without([.. Mood()], mood));
        NoteHolds();
        Add("asks", Line.Asked.Select(static asked => asked.Replace(Own, "")).Order());
        Add("hears", heard.Distinct());
        foreach (var (name, value) in tellsSave ? Diary.ReadSave() : [])
            if (value != saved[name] && !copies.Contains(name))
                lines.Add(Recording().Replace($"  {name}: {saved[name]} > {value}", "run"));
    }

    public void Add(string sign, IEnumerable<string> what)
    {
        if (string.Join(", ", Diary.GroupRepeats(what)) is { Length: > 0 } all)
            lines.Add($"  {sign} {all}");
    }

    /// <summary>What the last deed has cost of this value of the save.</summary>
    public int Cost(PropertyInfo value) =>
        int.Parse(saved[value.Name], CultureInfo.InvariantCulture) - (int)value.GetValue(SaveManager.Instance)!;

    static string Own => $" user_id={AccountManager.Instance.UserId}";

    static string Scene => $"{LocationManager.Instance.currentLocation?.Object.Name}, {Top?.GetType().Name}";

    /// <summary>
    /// What a screen or a scene changes only for a while: the music, the light, the view, and messages before all of
    /// it.
    /// </summary>
    IEnumerable<string> Mood()
    {
        var news = ScreenNotifications.Instance;
        if (news.transformNotificationBalloon.IsActive)
            yield return $"balloon {news.transformNotificationBalloon.Text.Text}";
        if (news.IsTelling)
            yield return $"band {news.transformNotification.Text.Text}";
        if (news.transformNotificationQuest.IsActive)
            yield return $"quest {news.textQuestDescription.Text}";
        var (music, camera) = (game.Mixer.Music, CameraController.Instance);
        var clips = music.ClipsOf(music.Playlist ?? "");
        yield return $"music {music.Playlist} {clips.Count} {music.Volume.Value:0.0}";
        // The clips of a playlist follow each other by themselves.
        if (music.Clip is { } scene && !clips.Contains(scene))
            yield return $"tune {scene}";
        foreach (var loop in Traces.LoopsIn(game))
            yield return $"sound {loop}";
        yield return $"light {camera._camera.Ambient}";
        yield return $"speed {game.Time.Scale:0.0}";
        yield return $"nearness {camera.Nearness:0.0}";
    }

    void Hear(string sound, Loudspeaking how)
    {
        // His steps are heard all the time, and tell nothing.
        if (
            how.Volume > 0
            && !sound.StartsWith("player_step", StringComparison.Ordinal)
            && (!HearsOnlyScreens || sound.StartsWith("ui_", StringComparison.Ordinal))
        )
        {
            heard.Add(sound);
            looks.Hear(sound, how, game.Time.Steps - begun);
        }
    }

    void NoteEvent(string logged)
    {
        if (Diary.EventIn(logged) is { } counted && !counted.StartsWith("screen_visit", StringComparison.Ordinal))
            heard.Add($"[{counted}]");
    }

    /// <summary>
    /// Tells a screen once, and then only what is otherwise than the last time. A message is always told.
    /// </summary>
    void NoteScreen()
    {
        if (Top is not { } screen || (screen is ScreenIngame && !SeesHud))
            return;
        var now = Look(screen.contentScreen).ToList();
        var before = screen is ScreenPopup ? [] : seen.GetValueOrDefault(screen.GetType(), []);
        Add("-", Without(before, now));
        Add("+", Without(now, before));
        seen[screen.GetType()] = now;
    }

    /// <summary>
    /// Tells what is held in a scene, and then only if it is otherwise than the last time: something is still held, or
    /// no more.
    /// </summary>
    void NoteHolds()
    {
        var now = Traces.NamesOfHeld(game);
        if (now != held.GetValueOrDefault(Scene, ""))
            lines.Add($"  held {(now == "" ? "no more" : now)}");
        held[Scene] = now;
    }

    static IEnumerable<string> Without(List<string> all, List<string> others)
    {
        var left = others.ToList();
        return all.Where(one => !left.Remove(one)).ToList();
    }

    /// <summary>
    /// Lists all texts, pictures and controls in the order in which they are read. What lies on a control is told with
    /// it, and a control that can't be pressed stands in round brackets.
    /// </summary>
    static IEnumerable<string> Look(Widget widget)
    {
        // The keys' names show only while somebody plays by keys, and what grows on a meadow or lies palely in an empty
        // list is for the eye alone.
        if (!widget.IsActive || widget.Alpha == 0 || widget is KeyCap or Meadow or PaleCards)
            yield break;
        var inner = widget.Children.OfType<Widget>().SelectMany(Look);
        if (widget is Pressable button)
        {
            // The names of tabs are told only for a moment.
            var all = string.Join(' ', inner.Take(button.Parent is Tabs ? 2 : int.MaxValue).Prepend(button.Name));
            yield return button.IsEnabled ? $"[{all}]" : $"({all})";
            yield break;
        }
        // The mark may go from one card to another, so it is told with all that it marks.
        if (widget.Children.Any(static one => one is Image { IsActive: true, Picture.Name: { } mark } && IsMark(mark)))
        {
            yield return $"<{string.Join(' ', inner)}>";
            yield break;
        }
        if (widget is Label { Text: not "" } label)
            yield return Top is ScreenNewPass && label.Text.Length == Pass.Group
                ? "*****"
                : Style().Replace(label.Text.ReplaceLineEndings(" "), "");
        if (widget is Image { Picture.Name: { } name } && !grounds.Contains(name))
        {
            // Of somebody who moves only the name is told.
            var shown = name.Split('/')[widget.Get<Animator>() is null ? ^1 : 0];
            yield return widget.Alpha < 1 ? $"({shown})" : shown;
        }
        foreach (var one in inner)
            yield return one;
    }

    static bool IsMark(string picture) => picture.EndsWith("-chosen", StringComparison.Ordinal);

    /// <summary>A race's recording in a promise, which nobody can read.</summary>
    [GeneratedRegex(@"run=[^&| ]+")]
    private static partial Regex Recording();

    [GeneratedRegex("<[^>]+>")]
    private static partial Regex Style();

    /// <summary>
    /// All notes, and for each part of the picture whether it has looked in any moment otherwise than before.
    /// </summary>
    public override string ToString() => string.Concat(lines.Concat(looks.Told).Select(static line => $"{line}\n"));

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
        folder.Delete(recursive: true);
    }
}
