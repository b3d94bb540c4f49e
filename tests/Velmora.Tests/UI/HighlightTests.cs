using System.Numerics;
using Velmora.Bag;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Menus;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.UI;

public sealed class HighlightTests
{
    [Fact]
    public void What_is_shown_answers_once_and_only_when_it_is_seen()
    {
        using var game = new TestGame("####\n#@.#\n####");
        var options = ScreenOptions.Instance;
        ScreenManager.Instance.ShowUpon(options);
        game.Wait(1);
        var (hint, taps) = (ScreenTutorialHighlight.Instance, 0);

        // The options have stopped the game's time.
        hint.Set(options.sliderSound, () => taps++, Vector2.Zero, handOnTop: false, flipHand: true);
        Assert.Equal(new Vector2(64), hint.rectHighlightArea.Size);
        game.Wait(0.2);
        Tap();
        Assert.Equal(0, taps);
        game.Wait(0.2);
        Tap();
        Tap();
        Assert.Equal(1, taps);
        game.Wait(0.3);
        Assert.Equal((false, options), (hint.IsShown, ScreenManager.Instance.currentScreen));

        // The hand was mirrored for that one button.
        hint.Set(game.Hero.Object, null, Vector2.Zero, handOnTop: false);
        Assert.Equal(Vector2.One, hint.handsParent.LocalScale);

        hint.Set(options.sliderSound, null, new Vector2(90, 40), handOnTop: false);
        Assert.Equal(
            (new Vector2(90, 40), false, false),
            (hint.rectHighlightArea.Size, hint.handsParent.IsActive, hint.buttonHighlightArea.IsActive)
        );

        void Tap() => hint.buttonHighlightArea.Click();
    }

    /// <summary>
    /// The hint points at one button of the HUD. The gear beside it can't be pressed until the hint has gone.
    /// </summary>
    [Fact]
    public void What_isnt_shown_hears_nobody()
    {
        using var game = new TestGame("####\n#@.#\n####");
        var hud = ScreenIngame.Instance;
        ScreenManager.Instance.Show(hud);
        hud.SetBottomBar(ScreenIngame.BottomBarTypes.CompleteWithMap);
        var answers = 0;
        ScreenTutorialHighlight.Instance.Set(
            hud.Bottom.Of<ButtonInventory>(),
            () => answers++,
            Vector2.Zero,
            handOnTop: false
        );
        game.Wait(0.5);
        Assert.False(TouchGear());
        Press(Key.D1);
        Assert.Equal((0, true), (answers, ScreenTutorialHighlight.Instance.IsShown));
        Press(Key.D2);
        Assert.Equal((1, false), (answers, ScreenManager.Instance.IsScreenOpen<ScreenInventory>()));
        ScreenTutorialHighlight.Instance.Disable();
        game.Wait(0.5);
        Assert.True(TouchGear());

        void Press(Key key)
        {
            Game.Current.Input.PostKey(key, isDown: true);
            Game.Current.Input.PostKey(key, isDown: false);
            game.Wait(0.5);
        }

        bool TouchGear()
        {
            var gear = Game.Current.Canvas.ToPixels(hud.Bottom.Of<ButtonOptions>().Position);
            Game.Current.Input.PostTouch(1, gear, TouchPhase.Began);
            game.Step(2);
            Game.Current.Input.PostTouch(1, gear, TouchPhase.Ended);
            game.Wait(0.5);
            return ScreenManager.Instance.IsScreenOpen<ScreenOptions>();
        }
    }

    /// <summary>Also while a hint points at the button, but not while another one does.</summary>
    [Fact]
    public void R_begins_a_stage_anew()
    {
        using var game = new TestGame("#######\n#@....#\n#######");
        var hud = ScreenIngame.Instance;
        ScreenManager.Instance.Show(hud);
        hud.ShowOnly(ScreenIngame.TopBarTypes.Complete, ScreenIngame.BottomBarTypes.CompleteWithMap);
        Assert.True(BeginsAnew());
        Assert.True(BeginsAnew());
        Point(hud.Bottom.Of<ButtonInventory>());
        Assert.False(BeginsAnew());
        Point(hud.RestartButton);
        Assert.True(BeginsAnew());

        void Point(Widget button)
        {
            ScreenTutorialHighlight.Instance.Set(button, hud.ButtonRestart, Vector2.Zero, handOnTop: false);
            game.Wait(0.5);
        }

        bool BeginsAnew()
        {
            var stage = LocationManager.Instance.currentStage;
            game.Hold(Key.R, 0.1);
            game.Wait(2.1);
            return LocationManager.Instance.currentStage != stage;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Its_hand_is_seen_at_every_edge(bool isAtTop)
    {
        using var game = new TestGame("####\n#@.#\n####");
        var (hint, canvas) = (ScreenTutorialHighlight.Instance, Game.Current.Canvas);
        var key = new Widget().At(isAtTop ? Anchor.Top : Anchor.Bottom).Sized(44, 44);
        canvas.Add(key);
        game.Step();
        foreach (var handOnTop in (bool[])[isAtTop, !isAtTop])
        {
            hint.Set(key, () => { }, Vector2.Zero, handOnTop);
            game.Wait(0.5);
            Assert.Equal((!isAtTop, isAtTop), (hint.handTop.IsActive, hint.handBottom.IsActive));
        }
    }
}
