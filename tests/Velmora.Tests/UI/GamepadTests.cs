using Velmora.Bag;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Text;
using Velmora.Friends;
using Velmora.Menus;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Tests.UI;

/// <summary>
/// Tests that each button of a gamepad does what players expect, with or without a keyboard beside it.
/// </summary>
public sealed class GamepadTests : IDisposable
{
    readonly Game game = GameScene.Create(new Outside());

    public GamepadTests()
    {
        Screens.Show(ScreenIngame.Instance);
        ScreenIngame.Instance.SetTopBar(ScreenIngame.TopBarTypes.Complete);
        ScreenIngame.Instance.SetBottomBar(ScreenIngame.BottomBarTypes.CompleteWithTown);
    }

    static ScreenManager Screens => ScreenManager.Instance;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Key.PadStart, typeof(ScreenOptions))]
    [InlineData(Key.PadNorth, typeof(ScreenInventory))]
    [InlineData(Key.PadLeftShoulder, typeof(ScreenWarp))]
    [InlineData(Key.D2, typeof(ScreenInventory))]
    [InlineData(Key.D3, typeof(ScreenWarp))]
    public void One_button_opens_a_screen_and_closes_it(Key key, Type screen)
    {
        Press(key);
        Assert.IsType(screen, Screens.currentScreen);
        Assert.NotNull(game.Canvas.Focus.Current);
        Press(key);
        Assert.Same(ScreenIngame.Instance, Screens.currentScreen);
    }

    /// <summary>The number that the player writes begins with the key that has opened the friends' screen.</summary>
    [Fact]
    public void Where_a_number_can_be_written_its_first_figure_closes_nothing()
    {
        Press(Key.D5);
        var friends = Assert.IsType<ScreenSocial>(Screens.currentScreen);
        game.Canvas.Focus.Show(friends.contentScreen.Find<TextField>());
        Press(Key.D5);
        Press(Key.Enter);
        Press(Key.D5);
        Assert.Same(friends, Screens.currentScreen);
    }

    [Fact]
    public void The_frame_comes_to_the_hud_only_with_Select_and_B_puts_it_away_and_opens_nothing()
    {
        Press(Key.PadSouth);
        Assert.Null(game.Canvas.Focus.Current);
        Press(Key.PadSelect);
        Assert.NotNull(game.Canvas.Focus.Current);
        for (var presses = 0; presses < 2; presses++)
        {
            Press(Key.PadEast);
            Assert.Same(ScreenIngame.Instance, Screens.currentScreen);
            Assert.Null(game.Canvas.Focus.Current);
        }
    }

    [Fact]
    public void Shoulders_turn_tabs_and_pages()
    {
        Screens.Open<ScreenInventory>();
        Press(Key.PadLeftShoulder);
        var tabs = ScreenInventory.Instance.contentScreen.Find<Tabs>()!;
        var tab = tabs.Chosen;
        Press(Key.PadLeftShoulder);
        Assert.Equal(tab - 1, tabs.Chosen);
        for (var i = 0; i < tabs.Count; i++)
            Press(Key.PadRightShoulder);
        Assert.Equal(tabs.Count - 1, tabs.Chosen);
        // In Arabic the last tab stands at the left.
        game.Texts.Language = Language.Find("Arabic")!;
        Press(Key.PadRightShoulder);
        Assert.Equal(tabs.Count - 2, tabs.Chosen);

        Screens.Open<ScreenWorldSelection>();
        Press(Key.PadRightShoulder);
        var pages = ScreenWorldSelection.Instance.contentScreen.Find<Pages>()!;
        Assert.Equal(1, pages.CurrentPage);
    }

    void Press(Key key)
    {
        game.Input.PostKey(key, isDown: true);
        game.Input.PostKey(key, isDown: false);
        for (var i = 0; i < 80; i++)
            game.Step();
    }
}
