using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Start;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.UI;

/// <summary>Tests every screen of the game. New screens are found by themselves.</summary>
public sealed class KeysReachEverythingTests
{
    static readonly Key[] arrows = [Key.Left, Key.Right, Key.Up, Key.Down];
    static readonly Key[] pad = [Key.PadLeft, Key.PadRight, Key.PadUp, Key.PadDown];

    public static TheoryData<string, int, int, Key, Key[]> Devices =>
        new() { { "keyboard", 360, 480, Key.Tab, arrows }, { "gamepad", 1280, 720, Key.PadSelect, pad } };

    [Theory]
    [MemberData(nameof(Devices))]
    public void Every_button_can_be_reached(string device, int width, int height, Key begin, Key[] ways)
    {
        var missed = new List<string>();
        foreach (var type in ScreenManager.All)
            missed.AddRange(FindMissed(type, width, height, begin, ways));

        Assert.True(missed.Count == 0, $"No {device} comes to {string.Join(", ", missed)}.");
    }

    [Fact]
    public void Nobody_strikes_him_while_he_looks_for_a_button()
    {
        using var game = new TestCampaign();
        game.Places.LoadSpecificLevel(3);
        game.Wait(4);
        Tap(Key.Tab);
        var places = Places();
        game.Wait(3);
        Assert.Equal(places, Places());

        Tap(Key.Escape);
        game.Wait(3);
        Assert.NotEqual(places, Places());

        string Places() => string.Join(" ", game.Stage.enemies.Select(enemy => enemy.currentPosIndex));

        void Tap(Key key)
        {
            game.Game.Input.PostKey(key, isDown: true);
            game.Wait(0.1);
            game.Game.Input.PostKey(key, isDown: false);
        }
    }

    static IEnumerable<string> FindMissed(Type type, int width, int height, Key begin, Key[] ways)
    {
        using var game = GameScene.Create(new Outside());
        game.Outside.Screen.Resize(width, height);
        ScreenIngame.Instance.SetTopBar(ScreenIngame.TopBarTypes.Complete);
        ScreenIngame.Instance.SetBottomBar(ScreenIngame.BottomBarTypes.OptionsOnly);
        var screen = ScreenManager.Instance.Screen(type);
        ScreenManager.Instance.ShowUpon(screen);
        for (var i = 0; i < 120; i++)
        {
            game.Step();
            game.Outside.Screen.TakeShots(Shot.Blank);
        }
        return FindMissed(game, screen, begin, ways);
    }

    /// <summary>Finds the buttons of an open screen that no key leads to.</summary>
    public static List<string> FindMissed(Game game, ScreenBaseModel screen, Key begin, Key[] ways)
    {
        if (screen.LetsPlayerWalk)
            Tap(begin);
        else
            Tap(ways[^1]);

        // From each button that was found, the test goes every way once, and once more if a tab has brought other
        // buttons since. Buttons that a tab has hidden are left from the tab on which they were found.
        var focus = game.Canvas.Focus;
        var tabs = (screen.KeysReach as Widget)?.Find<Tabs>();
        var (found, pages) = (new List<Widget>(), new List<int?>());
        Note();
        for (var (i, before) = (0, 0); i < found.Count; i++)
        {
            foreach (var way in ways)
            {
                if (found[i] is { IsDestroyed: false, IsActive: false } && pages[i] is { } page)
                {
                    tabs!.Chosen = page;
                    Step(2);
                }
                focus.Show(found[i]);
                Tap(way);
                Note();
            }
            if (i == found.Count - 1 && found.Count > before && Missed().Any())
            {
                i = -1;
                before = found.Count;
            }
        }
        return Missed().Select(button => $"{screen.GetType().Name}/{button.Name}").ToList();

        IEnumerable<Widget> Missed() => Buttons(screen.KeysReach).Except(found);

        void Note()
        {
            if (focus.Current is not { } next || found.Contains(next))
                return;
            found.Add(next);
            pages.Add(tabs?.Chosen);
        }

        void Tap(Key key)
        {
            game.Input.PostKey(key, isDown: true);
            Step(2);
            game.Input.PostKey(key, isDown: false);
            Step(2);
        }

        void Step(int steps)
        {
            for (var i = 0; i < steps; i++)
                game.Step();
        }
    }

    static IEnumerable<Widget> Buttons(Widget place)
    {
        if (place.LetsTouchesPass)
            yield break;
        if (place is Pressable { IsEnabled: true } button and not OrbButton)
            yield return button;
        foreach (var child in place.Children)
            if (child is Widget { IsActive: true } widget)
                foreach (var inner in Buttons(widget))
                    yield return inner;
    }
}
