using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Presents;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Presents;

public sealed class BoostLessonTests
{
    static ScreenManager Screens => ScreenManager.Instance;

    [Fact]
    public void The_key_that_lies_beside_an_explained_boost_leads_there()
    {
        var stored = new Preferences();
        stored.Set("CurrentStage", 5);
        stored.Set("VisitedTown", 1);
        stored.Set("KnowsEnergy", 1);
        stored.Set("KnowsKeyToButtons", 1);
        using var game = new TestCampaign(stored);
        var boost = ScreenIngame.Instance.Floating.Of<ButtonHealthBoost>();
        game.WaitUntil(() => ScreenIngame.Instance.Floating.Explained == boost);
        game.Game.Input.PostKey(Key.Tab, isDown: true);
        game.Wait(0.1);
        Assert.Same(boost, game.Game.Canvas.Focus.Current);
    }

    /// <summary>The explanation comes later than usual, because another lesson came first.</summary>
    [Fact]
    public void What_is_explained_stands_beside_its_words()
    {
        var stored = new Preferences();
        stored.Set("CurrentStage", 5);
        stored.Set("VisitedTown", 1);
        stored.Set("KnowsBoost", 1);
        using var game = new TestCampaign(stored);
        game.Game.Outside.Screen.Resize(1280, 720);
        game.WaitUntil(() => game.Room is not null && !game.Places.IsOnTheWay);
        var floating = ScreenIngame.Instance.Floating;
        var boost = floating.Of<ButtonHealthBoost>();
        using (Rests.Instance.LessonHolds.Take())
        {
            floating.HideAll();
            floating.Enter(game.Places.currentLocation!);
        }
        Assert.False(boost.IsActive);
        floating.Explain<ButtonHealthBoost>("BoostHint");
        var tip = ((Widget)floating.Parent!).FindAll<Balloon>().First(static balloon => balloon.IsActiveItself);
        game.Wait(1);
        Assert.True(tip.ToScene(tip.Corner + tip.Size).Y <= boost.ToScene(boost.Corner).Y);
    }

    /// <summary>
    /// The player uses only keys, and is impatient. Escape between the two hints must not leave him stuck.
    /// </summary>
    [Fact]
    public void Whoever_gives_up_for_the_first_time_is_led_to_a_free_boost()
    {
        var stored = new Preferences();
        using var game = GiveUp(stored);
        var hearts = game.Hero.MaxHP;

        Screens.PressConfirm();
        game.Wait(0.4);
        Screens.PressCancel();
        game.WaitUntil(() => ScreenTutorialHighlight.Instance.canClick);
        Assert.True(ScreenHealthBoost.Instance.IsShown);
        game.Save.Gems = 5;
        // A second press meets a button with a price.
        var canvas = game.Game.Canvas;
        var free = ScreenHealthBoost.Instance.buttonBoostFree;
        var place = canvas.ToPixels(free.ToScene(free.Corner + new Vector2(free.Width / 2, 20)));
        for (var press = 0; press < 2; press++)
        {
            game.Game.Input.PostTouch(1, place, TouchPhase.Began);
            game.Wait(0.05);
            game.Game.Input.PostTouch(1, place, TouchPhase.Ended);
            game.Wait(0.25);
        }
        game.Wait(0.7);
        Assert.Equal(
            (120, hearts + 1, hearts + 1),
            (HealthBoostManager.Instance.remainingSeconds, game.Hero.MaxHP, game.Hero.HP)
        );
        Assert.Equal((true, 5), (game.Save.ShowedBoostTutorial, game.Save.Gems));
        Screens.PressCancel();
        game.Wait(1);
        Assert.Same(ScreenIngame.Instance, Screens.currentScreen);

        // The player closes the game meanwhile, and plays on later.
        using var next = new TestCampaign(stored);
        Assert.Equal((hearts + 1, hearts + 1), (next.Hero.MaxHP, next.Hero.HP));
    }

    /// <summary>The buttons that the town's lesson kept back appear one after the other, which takes a while.</summary>
    [Fact]
    public void The_hand_points_at_a_button_that_the_player_sees()
    {
        using var game = GiveUp(new Preferences(), isJustTaught: true);
        Assert.True(ScreenIngame.Instance.Floating.Of<ButtonHealthBoost>().IsActive);
    }

    /// <summary>
    /// The hand comes half a second after the screen, and the free portion has become buttons with prices.
    /// </summary>
    [Fact]
    public void Whoever_takes_the_free_boost_at_once_sees_no_hand()
    {
        using var game = GiveUp(new Preferences());
        Screens.PressConfirm();
        game.Wait(0.42);
        game.Game.Input.PostKey(Key.Enter, isDown: true);
        game.Game.Input.PostKey(Key.Enter, isDown: false);
        game.Wait(1);
        Assert.Equal(
            (true, false),
            (HealthBoostManager.Instance.HaveBoost(), ScreenTutorialHighlight.Instance.IsShown)
        );
    }

    [Fact]
    public void Whoever_would_rather_walk_on_ends_the_lesson_with_one_step()
    {
        using var game = GiveUp(new Preferences());
        game.Game.Input.PostKey(Key.Right, isDown: true);
        game.Wait(0.2);
        game.Game.Input.PostKey(Key.Right, isDown: false);
        game.Wait(0.5);
        Assert.Equal((ScreenIngame.Instance, false), (Screens.currentScreen, game.Save.ShowedBoostTutorial));
    }

    /// <summary>Lets the hero be beaten for the first time since he knows the town, until the lesson begins.</summary>
    /// <param name="isJustTaught">Whether another lesson has just ended.</param>
    static TestCampaign GiveUp(Preferences stored, bool isJustTaught = false)
    {
        stored.Set("CurrentStage", 5);
        var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Room is not null);
        game.Save.SaveCurrentStage(7);
        game.Save.VisitedTown = true;
        if (isJustTaught)
        {
            using (Rests.Instance.LessonHolds.Take())
                ScreenIngame.Instance.Floating.Look();
        }
        game.GoOn();
        game.KillHero();
        game.WaitUntil(() => Screens.currentScreen == ScreenRevive.Instance);
        game.Wait(0.5);
        ScreenRevive.Instance.ButtonSkip();
        game.WaitUntil(() => ScreenTutorialHighlight.Instance.canClick);
        return game;
    }
}
