using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Engine.Text;
using Velmora.Menus;
using Velmora.Presents;
using Velmora.Services;
using Velmora.Start;
using Velmora.Tests.World;
using Velmora.UI;
using static Velmora.Waiting.NotificationManager;
using NotificationManager = Velmora.Waiting.NotificationManager;

namespace Velmora.Tests.Menus;

public sealed class OptionsTests
{
    readonly Preferences stored = new();

    static ScreenManager Screens => ScreenManager.Instance;

    static void Tap(TestCampaign game, Key key, double pause = 0.5)
    {
        game.Game.Input.PostKey(key, isDown: true);
        game.Wait(0.05);
        game.Game.Input.PostKey(key, isDown: false);
        game.Wait(pause);
    }

    /// <summary>The first two stages show tasks above the HUD.</summary>
    [Theory]
    [InlineData("forest-00")]
    [InlineData("forest-01")]
    [InlineData("forest-02")]
    public void Escape_opens_the_options_and_the_world_waits(string stage)
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo(stage);
        // A hint about the controls has to come and go first.
        game.Wait(7);
        Tap(game, Key.Escape);
        Assert.Same(ScreenOptions.Instance, Screens.currentScreen);

        var (time, cell) = (game.Game.Time.Game.Now, game.Hero.currentPosIndex);
        game.Press(Direction.Right);
        game.Wait(1);
        game.Release(Direction.Right);
        Assert.Equal((time, cell), (game.Game.Time.Game.Now, game.Hero.currentPosIndex));

        Tap(game, Key.Escape);
        Assert.True(game.Game.Time.Game.Now > time);
        Assert.True(InputManager.Instance.detectionEnabled);

        game.Wait(1);
        ScreenIngame.Instance.HideInterface();
        Tap(game, Key.Escape);
        Assert.False(Screens.IsScreenOpen<ScreenOptions>());
    }

    /// <summary>
    /// The screen was opened with the mouse, or has opened by itself. Whoever hammers Escape, or presses it once too
    /// often, only wants to get out. The options are opened by Escape itself, so there each press counts, however
    /// quick.
    /// </summary>
    [Theory]
    [InlineData(typeof(ScreenDailyQuest), false)]
    [InlineData(typeof(ScreenDailyReward), true)]
    [InlineData(typeof(ScreenLevelUp), true)]
    [InlineData(typeof(ScreenRateGame), true)]
    public void Escape_closes_at_once_and_opens_nothing_in_haste(Type type, bool comesByItself)
    {
        stored.Set("VisitedTown", 1);
        using var game = new TestCampaign(stored);
        ScreenLevelUp.Instance.Set(2);
        game.GoOnTo("forest-05");
        game.Game.Input.PostTouch(InputState.MouseFinger, new(5, 5), TouchPhase.Held);
        var screen = Screens.Screen(type);
        if (comesByItself)
            Screens.ShowUnasked(screen);
        else
            Screens.ShowUpon(screen);
        game.Wait(1);

        for (var press = 0; press < 9; press++)
        {
            Tap(game, Key.Escape, pause: 0.2);
            Assert.Equal((false, false), (Screens.IsScreenOpen(screen), Screens.IsScreenOpen<ScreenOptions>()));
        }
        game.Wait(1);
        foreach (var isOpen in new[] { true, false, true })
        {
            Tap(game, Key.Escape, pause: 0.25);
            game.Wait(isOpen ? 0 : 0.1);
            Assert.Equal(isOpen, Screens.IsScreenOpen<ScreenOptions>());
        }
    }

    /// <summary>A player who has walked up to Escape makes one more step before he has seen the options.</summary>
    [Fact]
    public void A_step_that_comes_too_late_changes_no_volume()
    {
        foreach (var key in (Key[])[Key.Left, Key.Right, Key.Up, Key.Down])
        {
            using var game = new TestGame("#######\n#@....#\n#######");
            ScreenManager.Instance.Show(ScreenIngame.Instance);
            game.Press(key);
            game.Hold(Key.Escape, 0.1);
            game.Wait(1);
            game.Release(key);
            game.Hold(key, 1);
            Assert.True(ScreenOptions.Instance.IsShown);
            Assert.Equal((1, 1), (SaveManager.Instance.SoundVolume, SaveManager.Instance.MusicVolume));
        }
    }

    [Fact]
    public void Whatever_is_chosen_is_in_force_at_once_and_at_the_next_start()
    {
        using (var game = new TestCampaign(stored))
        {
            Screens.Open<ScreenOptions>();
            game.Wait(0.5);
            ScreenOptions.Instance.sliderSound.Value = 0.25f;
            Assert.Contains(game.Log, line => line.Contains("ui_button_press"));
            ShouldSound(game, effects: 0.25f, music: 0.8f);
            ScreenOptions.Instance.sliderMusic.Value = 0.5f;
            ShouldSound(game, effects: 0.25f, music: 0.4f);

            Screens.Open<ScreenLanguage>();
            game.Wait(0.5);
            ScreenLanguage.Instance.buttonsLanguage[Language.Find("German")!].Click();
            Assert.Equal(
                "OPTIONEN",
                ScreenOptions.Instance.contentScreen.Find<Ribbon>()!.Label.Text.ToUpperInvariant()
            );

            Screens.Open<ScreenControls>();
            game.Wait(0.5);
            ScreenControls.Instance.contentScreen.Find<Tabs>()!.Chosen = 0;
            game.Game.Canvas.Focus.Show(ScreenControls.Instance.sliderSensitivity);
            Tap(game, Key.Right);
            Tap(game, Key.Right);
            ScreenControls.Instance.buttonsPosition[0].Click();
            ScreenControls.Instance.selectButtons[2].Click();
            ShouldSteerByCross();
            // The game is killed here, while the options are still open.
        }

        using var next = new TestCampaign(stored);
        ShouldSound(next, effects: 0.25f, music: 0.4f);
        ShouldSteerByCross();
        Assert.Equal("German", stored.Text("Language"));

        static void ShouldSound(TestCampaign game, float effects, float music) =>
            Assert.Equal((effects, music), (game.Game.Mixer.Effects.Value, game.Game.Mixer.Music.Master.Value));

        static void ShouldSteerByCross()
        {
            var input = InputManager.Instance;
            Assert.True(input.joystickDpad.IsActiveItself && input.alternativeControlMode);
            Assert.Equal((0, 4), (input.joystickDpad.AnchorMin.X, input.Sensitivity));
        }
    }

    [Fact]
    public void Who_wants_no_notices_gets_none()
    {
        using var game = new TestCampaign(stored);
        var notices = NotificationManager.Instance;
        notices.Schedule(NotificationType.Energy, new DateTime(2027, 1, 2));
        Screens.Open<ScreenNotificationSwitches>();
        game.Wait(0.5);
        ScreenNotificationSwitches.Instance.contentScreen.Find<ListRow>()!.Click();
        Assert.Contains(game.Log, line => line.StartsWith("Cancel notification"));

        game.Log.Clear();
        notices.Schedule(NotificationType.Energy, new DateTime(2027, 1, 3));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void An_address_that_nobody_opens_is_shown_however_late_that_is_known()
    {
        var opener = new TaskCompletionSource<bool>();
        var asked = "";
        using var game = GameScene.Create(
            new Outside
            {
                OpenLink = address =>
                {
                    asked = address;
                    return opener.Task;
                },
            }
        );
        Links.Instance.Open(SupportMail.Link(SupportMail.MailType.Support));
        Assert.DoesNotContain(Environment.MachineName, asked);
        for (var i = 0; i < 600; i++)
            game.Step();
        Assert.False(ScreenPopup.Instance.isOpen);

        opener.SetResult(false);
        game.Step();
        game.Step();
        Assert.True(ScreenPopup.Instance.isOpen);
        Assert.Contains(Addresses.Instance.Support, ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text);
    }

    [Theory]
    [InlineData(640, 960, false)]
    [InlineData(880, 960, true)]
    [InlineData(1920, 1080, true)]
    public void Two_columns_stand_side_by_side_where_they_have_room(int width, int height, bool areBeside)
    {
        using var game = new TestCampaign(stored);
        Screens.Open<ScreenOptions>();
        game.Game.Outside.Screen.Resize(width, height);
        game.Wait(0.5);
        var halves = ScreenOptions.Instance.contentScreen.Find<Halves>()!;
        var (first, second) = ((Widget)halves.Children[0], (Widget)halves.Children[1]);
        Assert.Equal(areBeside, second.Position.X > first.Position.X + first.Width / 2);
        Assert.Equal(!areBeside, second.Position.Y < first.Position.Y - first.Height / 2);
    }

    [Fact]
    public void The_window_begins_as_it_was_turned()
    {
        using (var game = new TestCampaign(stored))
        {
            Screens.Open<ScreenOptions>();
            ScreenOptions.Instance.ButtonInvertOrientation();
            Assert.Equal((1280, 720), (game.Game.Outside.Screen.Width, game.Game.Outside.Screen.Height));
        }
        using var next = new TestCampaign(stored);
        ScreenOptions.RestoreOrientation(next.Game);
        Assert.True(next.Game.Outside.Screen.IsLandscape);
    }
}
