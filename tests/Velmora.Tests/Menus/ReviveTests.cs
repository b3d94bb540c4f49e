using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Menus;
using Velmora.Progression;
using Velmora.Services;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Menus;

/// <summary>The hero has died, and the player is asked whether to revive him.</summary>
public sealed class ReviveTests
{
    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>The film can be seen only once on each way, and hasty taps would use it up.</summary>
    [Fact]
    public void Whoever_taps_on_as_he_falls_begins_no_film_before_he_pauses()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        game.KillHero();
        for (var press = 0; press < 50; press++)
            Tap();
        Assert.Same(ScreenRevive.Instance, Screens.currentScreen);

        game.Wait(1);
        Tap();
        game.WaitUntil(() => Screens.currentScreen == ScreenFilm.Instance);

        void Tap()
        {
            game.Game.Input.PostKey(Key.Enter, isDown: true);
            game.Wait(0.05);
            game.Game.Input.PostKey(Key.Enter, isDown: false);
            game.Wait(0.05);
        }
    }

    /// <summary>One film and rising prices hold until the hero reaches the next room, where both begin anew.</summary>
    [Fact]
    public void Behind_the_next_room_there_is_another_film_and_the_first_price()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        var first = Fall();
        Assert.True(first.HasFilm);
        var second = Fall();
        Assert.Equal((false, true), (second.HasFilm, second.Price > first.Price));
        Assert.False(Fall().HasFilm);
        game.GoOnTo("forest-09");
        Assert.Equal(first, Fall());

        // Whoever gives up wakes in a room, too.
        game.KillHero();
        game.WaitUntil(static () => Screens is { Animating: false, currentScreen: ScreenRevive });
        ScreenRevive.Instance.ButtonSkip();
        game.WaitUntil(() => game.Room is { WayOn.open: true } && GameManager.Instance.isPlaying);
        game.GoOn();
        Assert.Equal(first, Fall());

        (bool HasFilm, int Price) Fall()
        {
            game.Save.Gems = 100;
            game.KillHero();
            game.WaitUntil(static () => Screens is { Animating: false, currentScreen: ScreenRevive });
            var offer = ScreenRevive.Instance;
            var hasFilm = offer.buttonReviveWithVideo.IsActiveItself;
            offer.ButtonReviveWithDiamond();
            game.WaitUntil(() => !game.Hero.dead && GameManager.Instance.isPlaying);
            return (hasFilm, 100 - game.Save.Gems);
        }
    }

    /// <summary>
    /// A new level has brought the hero gems, but the player is only told of them in the next temple. Until then they
    /// pay for nothing.
    /// </summary>
    [Fact]
    public void Who_has_gems_of_which_he_isnt_told_yet_reads_how_many_he_lacks()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        game.Save.Gems = 1;
        LevelingSystem.Instance.Load(level: 1, xp: 0);
        LevelingSystem.Instance.AddXp(LevelingSystem.xpToNextLevel[0], isHard: false);
        LevelingSystem.Instance.ReceiveXpAfterCompleteLevel();
        Assert.True(game.Save.Wallet.Gems.Owed >= 3);

        game.KillHero();
        game.WaitUntil(static () => Screens is { Animating: false, currentScreen: ScreenRevive });
        Assert.Equal(game.Game.Texts.Format("LackGems", 2), ScreenRevive.Instance.textPrice.Text);
        ScreenRevive.Instance.ButtonReviveWithDiamond();
        Assert.Equal((true, 1), (ScreenPopup.Instance.IsShown, game.Save.Gems));
    }

    /// <summary>
    /// The player presses the key that has started the film again, out of habit. Only the revival for gems is left by
    /// then, so the first press only moves the frame there, and the player pays once he has seen it.
    /// </summary>
    [Fact]
    public void The_key_that_chose_the_film_pays_no_gems_before_he_has_seen_that_it_would()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        game.Save.Gems = 50;
        game.Press(Direction.Left);
        game.Wait(0.1);
        game.Release(Direction.Left);
        GameManager.Instance.canReviveWithVideo = false;
        game.KillHero();
        game.WaitUntil(() => Screens.currentScreen == ScreenRevive.Instance);
        game.Wait(2);
        for (var press = 0; press < 12; press++)
            Enter(0.4);
        Assert.Equal((50, true), (game.Save.Gems, ScreenRevive.Instance.IsShown));
        Assert.Equal("Revive", game.Game.Canvas.Focus.Current?.Name);

        // A note lies between the two buttons. No frame may appear around it.
        game.Game.Canvas.Focus.Move(-Vector2.UnitY);
        Assert.False(game.Game.Canvas.Focus.Current is Pressable { OnlyTells: true });
        game.Game.Canvas.Focus.Move(Vector2.UnitY);
        Assert.Equal("Revive", game.Game.Canvas.Focus.Current?.Name);

        game.Wait(1);
        Enter(0.4);
        Assert.Equal((true, false), (game.Save.Gems < 50, ScreenRevive.Instance.IsShown));

        void Enter(double pause)
        {
            game.Game.Input.PostKey(Key.Enter, isDown: true);
            game.Wait(0.1);
            game.Game.Input.PostKey(Key.Enter, isDown: false);
            game.Wait(pause);
        }
    }

    /// <summary>
    /// A single tap on a button counts as soon as the player can have seen it, also if that gives up. If the first one
    /// came too early, the next one counts.
    /// </summary>
    [Theory]
    [InlineData(true, 0.3)]
    [InlineData(false, 0.5)]
    [InlineData(false, 0.3, 0.5)]
    public void One_tap_leads_back_as_soon_as_he_has_seen_the_panel(bool isShown, params double[] pauses)
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        game.KillHero();
        game.WaitUntil(() => Screens.currentScreen == ScreenRevive.Instance);
        var back = ScreenRevive.Instance.contentScreen.FindAll<Pressable>().Last(static key => key.IsForGood);
        foreach (var pause in pauses)
        {
            game.Wait(pause);
            var place = game.Game.Canvas.ToPixels(back.ToScene(back.Corner + back.Size / 2));
            game.Game.Input.PostTouch(1, place, TouchPhase.Began);
            game.Wait(0.05);
            game.Game.Input.PostTouch(1, place, TouchPhase.Ended);
        }
        game.Wait(0.5);
        Assert.Equal(isShown, ScreenRevive.Instance.IsShown);
    }

    /// <summary>
    /// The player moves the frame to the gems and back to the film, and presses it, while the panel is still opening.
    /// </summary>
    [Fact]
    public void Who_is_quicker_than_the_panel_gets_his_film_and_who_only_looks_has_all_the_time()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        Fall();
        Press(Key.Up, Key.Down, Key.Enter);
        Assert.True(Screens.Animating);
        game.WaitUntil(() => Screens.currentScreen == ScreenFilm.Instance);
        game.WaitUntil(() => !game.Hero.dead && GameManager.Instance.isPlaying, atMost: 15);

        Fall();
        Press(Key.Down);
        game.Wait(20);
        Assert.Equal((true, 5), (ScreenRevive.Instance.IsShown, game.Save.Energy));

        void Fall()
        {
            Press(Key.Left);
            game.KillHero();
            game.WaitUntil(() => Screens.currentScreen == ScreenRevive.Instance);
        }

        void Press(params ReadOnlySpan<Key> keys)
        {
            foreach (var key in keys)
            {
                game.Game.Input.PostKey(key, isDown: true);
                game.Wait(0.05);
                game.Game.Input.PostKey(key, isDown: false);
                game.Wait(0.02);
            }
        }
    }

    /// <summary>A player who moves the pointer is still there, so the countdown stops.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_clock_gives_up_only_for_somebody_who_has_gone_away(bool isThere)
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        game.KillHero();
        game.WaitUntil(() => Screens is { currentScreen: ScreenRevive, Animating: false });
        game.Wait(8);
        if (isThere)
            game.Game.Input.PostTouch(InputState.MouseFinger, new(50, 50), TouchPhase.Held);
        game.Wait(12);
        Assert.Equal(isThere, Screens.currentScreen == ScreenRevive.Instance);
    }
}
