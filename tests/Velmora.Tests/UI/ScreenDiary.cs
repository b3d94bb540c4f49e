using System.Reflection;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Text;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Tests.UI;

/// <summary>
/// Somebody who opens a screen and presses all that there is on it, each control twice. What costs something he tries
/// again with one coin too few; what asks the server, while that refuses, and without a line. In the end he lets time
/// pass.
/// </summary>
sealed class ScreenDiary(Type type) : IDisposable
{
    const int LongestWay = 20;
    const int MostAnswers = 3;

    /// <summary>If more controls than this have the same name, they are the goods or people of a list.</summary>
    const int MostDifferent = 10;

    /// <summary>So many of a list tell of all.</summary>
    const int AlikeOnes = 2;

    static readonly PropertyInfo[] purses =
    [
        .. new[] { "Coins", "Gems", "Energy", "WorkshopTickets", "MinigameTickets", "DungeonTickets" }.Select(
            static name => typeof(SavedValues).GetProperty(name)!
        ),
    ];

    static readonly (string Name, TimeSpan Span)[] spans =
    [
        ("A second", TimeSpan.FromSeconds(1)),
        ("A minute", TimeSpan.FromMinutes(1)),
        ("A day", TimeSpan.FromDays(1)),
    ];

    readonly NotedGame game = new() { SeesHud = type == typeof(ScreenIngame) };

    /// <summary>All controls that were found, each with the one that has brought it to light.</summary>
    readonly Dictionary<Control, Control?> ways = [];

    /// <summary>A button by its name, and its number among those with the same name.</summary>
    sealed record Control(string Name, int Number)
    {
        public override string ToString() => Number == 0 ? Name : $"{Name} {Number + 1}";
    }

    enum Hand
    {
        Finger,
        Key,

        /// <summary>Presses again before anything has come of it.</summary>
        Hasty,

        /// <summary>Presses Escape while the next screen still opens.</summary>
        Undecided,
    }

    /// <summary>What a press has cost, and whether it has asked the server.</summary>
    sealed record Outcome(PropertyInfo? Purse, int Price, bool HasAsked);

    static ScreenManager Screens => ScreenManager.Instance;
    static ScreenBaseModel? Top => NotedGame.Top;
    ScreenBaseModel Wanted => Screens.Screen(type);

    public void PressAll()
    {
        if (!Open("opens"))
            return;
        // In a dialogue each key leads on, and at its end there is nothing left to find.
        Discover(null);
        TellKeys();
        if (Open("opens again"))
            game.Note("Escape", () => game.He.Press(Key.Escape));
        for (var next = 0; next < ways.Count; next++)
        {
            var control = ways.Keys.ElementAt(next);
            if (Press(control, "") is not { } outcome)
                continue;
            if (Top == Wanted)
            {
                Press(control, " by keys", Hand.Key, isSure: true);
                // What was put on and taken off is put on again.
                Press(control, " a third time");
            }
            else
            {
                Press(control, " twice in haste", Hand.Hasty, isSure: true);
                Press(control, " and Escape", Hand.Undecided);
            }
            if (outcome.Purse is not null)
                PressWithLittle(control, outcome.Purse, outcome.Price);
            if (outcome.HasAsked)
                PressInVain(control);
        }
        LetTimePass();
        LookElsewhere();
    }

    /// <summary>Tries to pay with one coin too few, then with just enough.</summary>
    void PressWithLittle(Control control, PropertyInfo purse, int price)
    {
        foreach (var left in (int[])[price - 1, price])
        {
            game.Begin();
            purse.SetValue(SaveManager.Instance, left);
            Press(control, $" with {left} {purse.Name}", isSure: true);
        }
    }

    void PressInVain(Control control)
    {
        foreach (var (answer, how) in new[] { (Answer.Refusal, ", refused"), (Answer.None, " without a line") })
        {
            game.Begin();
            if (!Reach(control))
                return;
            game.Line.Says = answer;
            Press(control, how);
            game.Line.Says = Answer.Good;
        }
    }

    void LetTimePass()
    {
        foreach (var (name, span) in spans)
            if (Open("opens again"))
                // What time does to the save is told once, beside the HUD.
                game.Note($"{name} later", () => game.Sit(span), tellsSave: Wanted is ScreenIngame);
    }

    /// <summary>
    /// Opens the screen in a tall window, and in a language that is read from the right. What lies elsewhere then, the
    /// looks at the diary's end tell.
    /// </summary>
    void LookElsewhere()
    {
        game.Begin();
        Game.Current.Outside.Screen.Resize(540, 960);
        Show();
        game.Settle();
        PressWhatIsOnlyHere();
        game.Begin();
        Game.Current.Texts.Language = Language.Find("Arabic")!;
        Show();
        game.Settle();
    }

    /// <summary>Tries the controls that a wide window doesn't show, and what Escape does then.</summary>
    void PressWhatIsOnlyHere()
    {
        var known = ways.Keys.Select(static control => control.Name).ToHashSet();
        foreach (var name in Buttons().Select(static button => button.Name).Where(known.Add).ToList())
        {
            if (Top != Wanted || Find(new(name, 0)) is not { IsEnabled: true } button)
                continue;
            game.Note($"{name} in a tall window", () => game.He.Tap(button));
            game.Note("  Escape", () => game.He.Press(Key.Escape));
        }
    }

    /// <summary>
    /// Tells where the golden frame leads somebody who plays by keys or with a gamepad, and which names of keys are
    /// shown then.
    /// </summary>
    void TellKeys()
    {
        Try("keys", Key.Down, Key.Down, Key.Right, Key.Up);
        Try("pad", Key.PadDown, Key.PadUp);

        void Try(string device, params Key[] keys)
        {
            var names = new List<string>();
            foreach (var key in keys)
            {
                game.He.Press(key, 0.05);
                names.Add(Game.Current.Canvas.Focus.Current?.Name ?? "none");
            }
            game.Add(device, names);
            // The names on the HUD follow the device within a second.
            game.He.Wait(1);
            game.Add(
                $"{device} named",
                Game.Current.Canvas.FindAll<KeyCap>()
                    .Where(static cap => cap.IsActive)
                    .Select(static cap => $"{cap.Face} {cap.Parent!.Name}")
            );
        }
    }

    /// <summary>Presses a control, and answers the questions that follow.</summary>
    /// <param name="isSure">Whether he says yes.</param>
    /// <returns>Null if it can't be pressed.</returns>
    Outcome? Press(Control control, string how, Hand hand = Hand.Finger, bool isSure = false)
    {
        if (!Reach(control))
            return null;
        var outcome = new Outcome(null, 0, false);
        Do($"{control}{how}", () => Press(Find(control)!, hand));
        if (hand == Hand.Key)
            game.Add("keys", [Game.Current.Canvas.Focus.Current?.Name ?? "none"]);
        if (Top == Wanted)
            Discover(control);
        for (var answers = 0; answers < MostAnswers && Top is ScreenPopup question; answers++)
        {
            var choices = question.contentScreen.FindAll<Button>().Where(static one => one.IsActive).ToList();
            if (choices.Count == 0)
                break;
            var choice = choices[isSure ? ^1 : 0];
            Do($"  {choice.Name}", () => game.He.Tap(choice));
        }
        return outcome;

        void Do(string what, Action deed)
        {
            game.Note(what, deed);
            outcome = outcome with { HasAsked = outcome.HasAsked || !game.Line.Asked.IsEmpty };
            if (outcome.Purse is null && purses.FirstOrDefault(purse => game.Cost(purse) > 0) is { } purse)
                outcome = outcome with { Purse = purse, Price = game.Cost(purse) };
        }
    }

    void Press(Pressable button, Hand hand)
    {
        if (hand == Hand.Key)
        {
            Game.Current.Canvas.Focus.Show(button);
            game.He.Wait(1);
            game.He.Press(Key.Enter);
            return;
        }
        game.He.Tap(button);
        if (hand == Hand.Hasty && button.IsActive)
            game.He.Tap(button);
        else if (hand == Hand.Undecided)
            game.He.Press(Key.Escape);
    }

    /// <summary>Opens the screen if need be, and the page on which the control was found.</summary>
    bool Reach(Control control)
    {
        if (Top != Wanted && !Open("opens again"))
            return false;
        if (Find(control) is null && ways.GetValueOrDefault(control) is { } way && Reach(way))
        {
            game.He.Tap(Find(way)!);
            game.Settle();
        }
        return Find(control) is { IsEnabled: true };
    }

    bool Open(string how)
    {
        if (game.HasLeft)
            game.Begin();
        while (Top is { LetsPlayerWalk: false } other && other != Wanted)
        {
            Screens.Hide(other);
            game.He.Wait(0.4);
        }
        if (Top != Wanted)
            game.Note(how, Show);
        return Top == Wanted;
    }

    void Show()
    {
        DeveloperOptions.Show(type.Name);
        game.He.WaitUntil(() => Wanted.IsShown && Top == Wanted, LongestWay);
    }

    void Discover(Control? way)
    {
        foreach (var alike in Buttons().GroupBy(static button => button.Name))
            for (var number = 0; number < (alike.Count() > MostDifferent ? AlikeOnes : alike.Count()); number++)
                ways.TryAdd(new(alike.Key, number), way);
    }

    Pressable? Find(Control control) =>
        Buttons().Where(one => one.Name == control.Name).ElementAtOrDefault(control.Number);

    /// <summary>All controls, without switches that lie on a row which turns them.</summary>
    IEnumerable<Pressable> Buttons() =>
        Wanted
            .contentScreen.FindAll<Pressable>()
            // In a dialogue the whole box is a button.
            .Concat(Wanted.contentScreen is Pressable whole ? [whole] : [])
            .Where(static one => one.IsActive && (one is not Toggle || !IsOnButton(one)));

    static bool IsOnButton(Widget widget) => widget.Parent is Widget above && (above is Pressable || IsOnButton(above));

    public override string ToString() => game.ToString();

    public void Dispose() => game.Dispose();
}
