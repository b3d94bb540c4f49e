using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Tests.UI;

public sealed class ScreenTests : IDisposable
{
    readonly Game game = GameScene.Create(new Outside());

    static ScreenManager Screens => ScreenManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Closing_an_upper_screen_leaves_the_hero_to_the_one_below()
    {
        Screens.Open<Lower>();
        Screens.Open<Upper>();
        Screens.Hide();
        Assert.False(InputManager.Instance.detectionEnabled);
        Assert.Same(Lower.Instance, Screens.currentScreen);

        // Closing a screen a second time changes nothing.
        Screens.Hide(Upper.Instance);
        Assert.False(InputManager.Instance.detectionEnabled);

        Screens.Hide();
        Assert.True(InputManager.Instance.detectionEnabled);
    }

    [Fact]
    public void Screen_opened_again_while_it_closes_stays_open()
    {
        Screens.Open<Lower>();
        Wait(0.5);
        Screens.Hide();
        Wait(0.1);
        Screens.Open<Lower>();
        Wait(1);

        Assert.True(Lower.Instance.IsShown);
        Assert.Equal(1, Lower.Instance.contentScreen.LocalScale.X);
        Assert.Single(Screens.OpenScreens);
        Assert.False(Screens.Animating);
    }

    [Fact]
    public void Buttons_wait_until_every_screen_stands_still()
    {
        Screens.Open<Lower>();
        Wait(0.34);
        Lower.Instance.ButtonClose();
        Assert.True(Screens.IsScreenOpen<Lower>());

        // An animation no longer counts once its screen is gone.
        Lower.Instance.Object.Parent!.IsActiveItself = false;
        Assert.False(Screens.Animating);
        Lower.Instance.ButtonClose();
        Assert.False(Screens.IsScreenOpen<Lower>());
    }

    [Fact]
    public void What_closes_gives_back_only_what_lies_right_beneath()
    {
        Screens.Show(ScreenIngame.Instance);
        Screens.Open<Shop>();
        Screens.Open<Changing>();
        Wait(1);
        Assert.Equal(0, Shop.Instance.contentScreen.Alpha);
        Assert.True(game.Time.IsPaused);

        Screens.Hide();
        Wait(1);
        Assert.Equal(1, Shop.Instance.contentScreen.Alpha);
        Assert.Equal((0, true), (ScreenIngame.Instance.contentGroup.Alpha, game.Time.IsPaused));
        Assert.True(ScreenInfoAboveUI.Instance.transformMoney.IsActive);

        Screens.Hide();
        Wait(1);
        Assert.Equal((1, false), (ScreenIngame.Instance.contentGroup.Alpha, game.Time.IsPaused));
        Assert.False(ScreenInfoAboveUI.Instance.transformMoney.IsActive);
    }

    [Fact]
    public void What_is_covered_by_the_next_one_stays_hidden_while_the_first_closes()
    {
        Screens.Open<Shop>();
        Screens.Open<Changing>();
        Wait(1);
        Screens.Hide();
        Screens.Open<Changing>();
        Wait(1);
        Assert.Equal(0, Shop.Instance.contentScreen.Alpha);
    }

    /// <summary>Screens that ask for a pass close like this once the player has one.</summary>
    [Fact]
    public void What_closed_beneath_another_comes_again_as_new()
    {
        Press(Key.Enter);
        Screens.Open<Shop>();
        Wait(0.5);
        Press(Key.Down);
        Press(Key.Enter);
        Wait(0.5);
        Assert.True(Screens.IsScreenOpen<Changing>());
        Screens.Hide();
        Screens.Hide();
        Wait(0.5);

        Screens.Open<Shop>();
        Wait(0.5);
        Assert.Equal((1, "Buy"), (Shop.Instance.contentScreen.Alpha, game.Canvas.Focus.Current?.Name));
    }

    /// <summary>With this delay, a tired hero runs into the door before he is offered some rest.</summary>
    [Fact]
    public void Screen_that_stops_time_may_come_a_little_later()
    {
        Screens.ShowUpon(Changing.Instance, delay: 0.25f);
        Wait(0.1);
        Changing.Instance.Back();
        Assert.False(game.Time.IsPaused);
        Wait(1);
        Assert.Equal((1, true), (Changing.Instance.contentScreen.Alpha, game.Time.IsPaused));
        Assert.Equal(1, Changing.Instance.contentScreen.LocalScale.X);
    }

    [Fact]
    public void Where_leaving_gives_something_up_the_first_key_only_leads_to_the_way_out()
    {
        Press(Key.Enter);
        Screens.Open<Careful>();
        Wait(1);

        Press(Key.Escape);
        Assert.Equal("Close", game.Canvas.Focus.Current?.Name);
        Assert.True(Careful.Instance.IsShown);

        Press(Key.Escape);
        Wait(1);
        Assert.False(Careful.Instance.IsShown);
    }

    [Fact]
    public void The_way_out_nods_to_whoever_presses_beside_the_screen()
    {
        Screens.Open<Careful>();
        Wait(1);
        game.Input.PostTouch(1, new(2, 2), TouchPhase.Began);
        Wait(0.08);
        Assert.True(Careful.Instance.contentScreen.Find<Button>("Close")!.LocalScale.X > 1);
        game.Input.PostTouch(1, new(2, 2), TouchPhase.Ended);
        Wait(1);
        Assert.Equal(1, Careful.Instance.contentScreen.Find<Button>("Close")!.LocalScale.X);
        Assert.True(Careful.Instance.IsShown);
    }

    /// <summary>Both buttons are equally near, so Enter only shows that there is something to choose.</summary>
    [Fact]
    public void Enter_chooses_nothing_unseen_where_nothing_is_chosen()
    {
        Press(Key.Enter);
        Screens.Open<Fork>();
        Wait(1);
        game.Canvas.Focus.Hide();
        Press(Key.Enter);
        Assert.Equal(("Left", true), (game.Canvas.Focus.Current?.Name, Fork.Instance.IsShown));
        Wait(1);
        Press(Key.Enter);
        Assert.False(Screens.IsScreenOpen<Fork>());
    }

    [Fact]
    public void Who_plays_by_keys_finds_the_frame_where_he_left_it()
    {
        Press(Key.Enter);
        Screens.Open<Shop>();
        Wait(0.5);
        Assert.Equal("Buy", game.Canvas.Focus.Current?.Name);

        Press(Key.Down);
        Press(Key.Enter);
        Wait(0.5);
        Assert.True(Screens.IsScreenOpen<Changing>());
        Press(Key.Escape);
        Wait(0.5);
        Assert.Equal("Change", game.Canvas.Focus.Current?.Name);

        // Mouse users need no frame until they press Enter.
        game.Input.PostTouch(InputState.MouseFinger, new(5, 5), TouchPhase.Held);
        Wait(0.1);
        Assert.Null(game.Canvas.Focus.Current);
        Press(Key.Enter);
        Assert.Equal("Buy", game.Canvas.Focus.Current?.Name);
    }

    /// <summary>From a wide button below, Up once led to the middle one of the buttons above.</summary>
    [Fact]
    public void Direction_keys_find_back_to_what_he_chose_last()
    {
        Press(Key.Enter);
        Screens.Open<Choices>();
        Wait(0.5);
        Press(Key.Right);
        Press(Key.Right);
        Assert.Equal("Third", game.Canvas.Focus.Current?.Name);
        Press(Key.Down);
        Press(Key.Up);
        Assert.Equal("Third", game.Canvas.Focus.Current?.Name);
    }

    [Fact]
    public void The_key_that_led_him_here_moves_no_frame_while_it_is_held()
    {
        game.Input.PostKey(Key.Down, isDown: true);
        Wait(0.05);
        Screens.Open<Shop>();
        Wait(0.5);
        game.Input.PostRepeat(Key.Down);
        Wait(0.05);
        Assert.Equal("Buy", game.Canvas.Focus.Current?.Name);

        game.Input.PostKey(Key.Down, isDown: false);
        Press(Key.Down);
        Assert.Equal("Change", game.Canvas.Focus.Current?.Name);
    }

    [Fact]
    public void Whoever_closes_two_screens_in_haste_has_closed_both()
    {
        Screens.Open<Lower>();
        Screens.Open<Upper>();
        Wait(1);
        Tap(Upper.Instance.contentScreen.Find<Button>("Close")!);
        Assert.True(Upper.Instance.IsShown);
        Tap(Lower.Instance.contentScreen.Find<Button>("Ok")!);
        Wait(0.5);
        Assert.Empty(Screens.OpenScreens);
    }

    /// <summary>Whoever knows the screen taps where its button will be.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.15)]
    public void A_button_can_be_pressed_while_its_screen_springs_open(double after)
    {
        Screens.Open<Upper>();
        Wait(1);
        var close = Upper.Instance.contentScreen.Find<Button>("Close")!;
        var place = game.Canvas.ToPixels(close.ToScene(close.Corner + close.Size / 2));
        Screens.Hide();
        Wait(1);

        Screens.Open<Upper>();
        Wait(after);
        game.Input.PostTouch(1, place, TouchPhase.Began);
        Wait(0.1);
        game.Input.PostTouch(1, place, TouchPhase.Ended);
        Wait(1);
        Assert.Empty(Screens.OpenScreens);
    }

    /// <summary>
    /// The second of two slow clicks on one spot may hit a screen that the first has opened. It decides nothing there.
    /// </summary>
    [Fact]
    public void A_slow_double_click_gives_up_nothing_while_a_screen_springs_open()
    {
        Screens.Open<Careful>();
        Wait(1);
        var close = Careful.Instance.contentScreen.Find<Button>("Close")!;
        var place = game.Canvas.ToPixels(close.ToScene(close.Corner + close.Size / 2));
        Screens.Hide();
        Wait(1);

        Tap(place);
        Wait(0.3);
        Screens.Open<Careful>();
        Wait(0.05);
        Tap(place);
        Wait(1);
        Assert.True(Screens.IsScreenOpen<Careful>());

        void Tap(Vector2 where)
        {
            game.Input.PostTouch(1, where, TouchPhase.Began);
            Wait(0.1);
            game.Input.PostTouch(1, where, TouchPhase.Ended);
            Wait(0.01);
        }
    }

    /// <summary>A message once closed by itself, and the player's Enter a moment later seemed to be lost.</summary>
    [Fact]
    public void Whoever_sees_the_golden_frame_is_heard()
    {
        Press(Key.Down);
        Screens.Open<Lower>();
        Screens.Open<Upper>();
        Wait(1);
        Screens.Hide();
        var frame = Screens.Above.FindAll<Image>().First(image => image.Picture == game.Pictures["panels/focus"]);
        Wait(0.02);
        Assert.False(frame.IsActive);
        game.WaitUntil(() => frame.IsActive);
        Press(Key.Enter);
        Assert.False(Screens.IsScreenOpen<Lower>());
    }

    /// <summary>
    /// A player who died while he was steering once paid with his next Enter for something that he had never looked at.
    /// </summary>
    [Fact]
    public void Who_steers_on_chooses_nothing_on_a_screen_that_comes_unasked()
    {
        Press(Key.Down);
        Screens.Open<Surprise>();
        for (var step = 0; step < 4; step++)
        {
            Wait(0.2);
            Press(Key.Down);
        }
        Assert.Equal("Back", game.Canvas.Focus.Current?.Name);

        Wait(0.5);
        Press(Key.Down);
        Assert.Equal("Pay", game.Canvas.Focus.Current?.Name);
    }

    void Press(Key key)
    {
        game.Input.PostKey(key, isDown: true);
        game.Input.PostKey(key, isDown: false);
        Wait(0.05);
    }

    void Tap(Widget widget)
    {
        var place = game.Canvas.ToPixels(widget.ToScene(widget.Corner + widget.Size / 2));
        game.Input.PostTouch(1, place, TouchPhase.Began);
        game.Input.PostTouch(1, place, TouchPhase.Ended);
        Wait(0.05);
    }

    void Wait(double seconds) => game.Wait(seconds);

    sealed class Lower : Screen<Lower>
    {
        protected override Widget Build() => new Panel("Lower") { new Button("Ok", ButtonClose) };
    }

    sealed class Shop : Screen<Shop>
    {
        public override bool ShowsMoney => true;
        public override Widget FirstForKeys => contentScreen.Find<Button>("Buy")!;
        protected override bool HidesHud => true;
        protected override bool StopsTime => true;

        protected override Widget Build() =>
            new Panel("Shop") { new Button("Buy", ButtonClose), new Button("Change", Screens.Open<Changing>) };
    }

    sealed class Changing : Screen<Changing>
    {
        public override bool ShowsMoney => true;
        protected override bool CoversScreens => true;
        protected override bool HidesHud => true;
        protected override bool StopsTime => true;

        protected override Widget Build() => new Panel("Changing", close: ButtonClose);
    }

    sealed class Surprise : Screen<Surprise>
    {
        protected override bool ComesUnasked => true;

        protected override Widget Build() =>
            new Panel("Surprise") { new Button("Back", ButtonClose), new Button("Pay", ButtonClose) };
    }

    sealed class Careful : Screen<Careful>
    {
        protected override Widget Build() =>
            new Panel("Careful") { new MainButton("Ok", Nothing), new Button("Close", ButtonClose).ForGood() };

        static void Nothing() { }
    }

    sealed class Fork : Screen<Fork>
    {
        public override Widget? FirstForKeys => null;

        protected override Widget Build() =>
            new Panel("Fork") { new Button("Left", ButtonClose), new Button("Right", ButtonClose) };
    }

    sealed class Choices : Screen<Choices>
    {
        protected override Widget Build() =>
            new Panel("Choices")
            {
                new Row(gap: 8)
                {
                    new Button("First", ButtonClose).Growing(),
                    new Button("Second", ButtonClose).Growing(),
                    new Button("Third", ButtonClose).Growing(),
                },
                new Button("Wide", ButtonClose),
            };
    }

    sealed class Upper : Screen<Upper>
    {
        protected override Widget Build() => new Panel("Upper", close: ButtonClose);
    }
}
