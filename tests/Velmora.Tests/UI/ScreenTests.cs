using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Hero;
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

        // Closed twice: the second time changes nothing for anybody.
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

        // Whatever ends an animation, it no longer counts.
        Lower.Instance.Object.Parent!.IsActiveItself = false;
        Assert.False(Screens.Animating);
        Lower.Instance.ButtonClose();
        Assert.False(Screens.IsScreenOpen<Lower>());
    }

    void Wait(double seconds)
    {
        for (var i = 0; i < seconds * 120; i++)
            game.Step();
    }

    sealed class Lower : Screen<Lower>
    {
        protected override Widget Build() => new Panel("Lower") { new Button("Ok", ButtonClose) };
    }

    sealed class Upper : Screen<Upper>
    {
        protected override Widget Build() => new Panel("Upper", close: ButtonClose);
    }
}
