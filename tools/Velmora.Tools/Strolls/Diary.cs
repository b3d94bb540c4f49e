using System.Text;
using System.Text.RegularExpressions;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Sprites;
using Velmora.Engine.Time;
using Velmora.Journal;
using Velmora.Menus;
using Velmora.Online;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Strolls;

/// <summary>
/// What a stroll has cost and brought: each place with the cell where the hero arrives, each screen with its buttons,
/// figures and pictures, each event that the journal counts, and each value of the save that is another one afterwards.
/// The same stroll always writes the same diary.
/// </summary>
sealed partial class Diary
{
    /// <summary>
    /// Screens that always stand there, or that show the player's pass, which is another one each time.
    /// </summary>
    static readonly Type[] ignoredScreens =
    [
        typeof(ScreenIngame),
        typeof(ScreenDialogue),
        typeof(ScreenGameServices),
        typeof(ScreenNewPass),
        typeof(ScreenOwnPass),
        typeof(ScreenOptions),
    ];

    const int StepsALook = GameTime.StepsPerSecond / 2;

    readonly List<string> lines = [];
    Dictionary<string, string> before = [];
    IScreen? lastScreen;
    Location? lastPlace;
    int lastHearts;

    /// <summary>How it was the last time in each kind of place.</summary>
    readonly Dictionary<string, string> moods = [];
    string lastMood = "";

    public void Begin()
    {
        lines.Clear();
        before = ReadSave();
    }

    /// <summary>
    /// Notes an event that the journal writes into the game's log. If several back-ends count it, only the first is
    /// noted.
    /// </summary>
    public void Note(string logged)
    {
        if (EventIn(logged) is { } counted)
            lines.Add(counted);
    }

    /// <summary>Notes a wound or a healing at once, and a screen as soon as it stands still.</summary>
    public void Look()
    {
        if (GameManager.Instance.player.HP is var left && left != lastHearts)
        {
            lines.Add($"Hearts: {left}");
            lastHearts = left;
        }
        if (LocationManager.Instance is { IsOnTheWay: false, currentLocation: { } place } && place != lastPlace)
        {
            lastPlace = place;
            lines.Add($"{place.Object.Name}: {GameManager.Instance.player.currentPosIndex}");
        }
        if (
            Game.Current.Time.Steps % StepsALook == 0
            && LocationManager.Instance is { currentLocation: { } here }
            && Visitor.IsFree
            && Visitor.IsQuiet
        )
            LookAround(here.GetType().Name);
        var screens = ScreenManager.Instance;
        if (!screens.Animating && screens.currentScreen != lastScreen)
            LookAt(screens.currentScreen);
    }

    public string End()
    {
        var text = new StringBuilder();
        foreach (var line in lines)
            text.Append(line).Append('\n');
        foreach (var (name, value) in ReadSave())
            if (value != before[name])
                text.Append(name).Append(": ").Append(before[name]).Append(" > ").Append(value).Append('\n');
        return text.ToString();
    }

    /// <returns>The event with its values; null if the line tells of none.</returns>
    public static string? EventIn(string logged) =>
        logged.Split('\t') is [_, var backEnd, var name, .. var values]
        && JournalEvents.Find(name) is { } known
        && (backEnd != "engine" || known.Service is null)
            ? string.Join(' ', [name, .. values.Where(static value => !IsDuration(value))])
            : null;

    /// <summary>All values of the save, without times of day and random numbers.</summary>
    public static Dictionary<string, string> ReadSave() =>
        typeof(SavedValues)
            .GetProperties()
            .Where(static property =>
                property.GetMethod is { IsPublic: true }
                && !property.Name.StartsWith("Hidden", StringComparison.Ordinal)
            )
            .ToDictionary(
                static property => property.Name,
                static property => ChangingParts().Replace($"{property.GetValue(SaveManager.Instance)}", "")
            );

    /// <summary>Writes equal names that follow each other as one with their number.</summary>
    public static IEnumerable<string> GroupRepeats(IEnumerable<string> names)
    {
        var last = "";
        var count = 0;
        foreach (var name in names.Append(""))
        {
            if (name != last && count > 0)
                yield return count == 1 ? last : $"{count}*{last}";
            count = name == last ? count + 1 : 1;
            last = name;
        }
    }

    static bool IsDuration(string value) =>
        value.StartsWith("seconds_", StringComparison.Ordinal) || value.StartsWith("time_", StringComparison.Ordinal);

    void LookAt(IScreen? opened)
    {
        if (opened is ScreenBaseModel screen && !ignoredScreens.Contains(screen.GetType()))
        {
            var buttons = screen.contentScreen.FindAll<Pressable>().Where(static button => button.IsActive).ToList();
            // A screen without any button is still being filled.
            if (buttons.Count == 0)
                return;
            var names = buttons.Select(static button => button.IsEnabled ? button.Name : $"({button.Name})");
            lines.Add($"{screen.GetType().Name}: {NumbersOn(screen.contentScreen)}");
            lines.Add($"  {string.Join(' ', GroupRepeats(names))}");
            lines.Add($"  {string.Join(' ', GroupRepeats(Pictures(screen.contentScreen)))}");
        }
        lastScreen = opened;
    }

    /// <summary>
    /// Notes what is held while the hero can walk, and what else a screen or a scene changes only for a while. It is
    /// told once for each kind of place, and again where it has become another one.
    /// </summary>
    void LookAround(string place)
    {
        var mood = Traces.Now.Mood;
        // What still changes, such as music that grows louder, is on its way.
        if (mood == lastMood && mood != moods.GetValueOrDefault(place))
            lines.Add($"At ease in {place}: {moods[place] = mood}");
        lastMood = mood;
    }

    static string NumbersOn(Widget screen) =>
        string.Join(
            ' ',
            screen
                .FindAll<Label>()
                .Where(static label => label.IsActive && !label.Text.Contains(':'))
                .SelectMany(static label => Number().Matches(label.Text))
        );

    /// <summary>
    /// The pictures on a screen, in brackets if they are pale, and the rays behind a victory. Of somebody who moves
    /// only the name is told.
    /// </summary>
    static IEnumerable<string> Pictures(Widget screen) =>
        (
            from shown in screen.FindAll<Widget>()
            where shown.IsActive && shown.Alpha > 0
            let name = shown is Rays ? "Rays" : (shown as Image)?.Picture?.Name
            where name is not null
            let known = shown.Get<Animator>() is null ? name : name.Split('/')[0]
            select shown.Alpha < 1 ? $"({known})" : known
        ).Order(StringComparer.Ordinal);

    [GeneratedRegex(@"\d[\d.,/%]*")]
    private static partial Regex Number();

    [GeneratedRegex(@"( \d\d:\d\d:\d\d)|[0-9a-f]{32}")]
    private static partial Regex ChangingParts();
}
