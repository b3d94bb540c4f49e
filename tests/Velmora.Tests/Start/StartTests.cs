using System.Globalization;
using Velmora.Bag;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Start;

public sealed class StartTests : IDisposable
{
    Preferences stored = new();
    Game game = null!;

    /// <summary>Starts the game from the moment when its window opens.</summary>
    void Start(string culture = "")
    {
        game = LoadingManager.Begin(
            new Outside { Preferences = stored, Culture = CultureInfo.GetCultureInfo(culture) }
        );
    }

    void Wait(double seconds) => game.Wait(seconds);

    /// <summary>Whether the player is in a place or, if he is new, chooses his hero.</summary>
    bool IsInPlay =>
        LocationManager.Instance.currentLocation is not null
        || ScreenManager.Instance.IsScreenOpen<ScreenCharacterSelect>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Nothing_begins_before_a_new_player_has_agreed()
    {
        Start();
        Wait(0.9);
        Assert.False(ScreenManager.Instance.IsScreenOpen<ScreenPrivacyPolicy>());
        Wait(0.6);
        game.Input.PostKey(Key.Escape, isDown: true);
        Wait(10);
        Assert.True(ScreenManager.Instance.IsScreenOpen<ScreenPrivacyPolicy>());
        Assert.Equal(0, SaveManager.Instance.BootCount);

        ScreenPrivacyPolicy.Instance.ButtonAccept();
        ScreenPrivacyPolicy.Instance.ButtonAccept();
        Wait(2);
        Assert.True(IsInPlay);
        Assert.Equal(1, SaveManager.Instance.BootCount);

        Start();
        Wait(2);
        Assert.True(IsInPlay);
    }

    /// <summary>The player may have just clicked the game's icon.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_very_first_Enter_agrees(bool byMouse)
    {
        Start();
        Wait(1);
        if (byMouse)
            game.Input.PostTouch(InputState.MouseFinger, new(10, 10), TouchPhase.Held);
        Wait(1);
        game.Input.PostKey(Key.Enter, isDown: true);
        Wait(2);
        Assert.True(IsInPlay);
    }

    [Fact]
    public void A_saved_game_can_be_steered_after_2_6_seconds()
    {
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("CurrentStage", 3);
        Start();
        Wait(2.5);
        Assert.False(InputManager.Instance.detectionEnabled);
        Wait(0.2);
        Assert.True(InputManager.Instance.detectionEnabled);

        // A finger works as well, though the loading screen hasn't faded yet.
        game.Input.PostTouch(1, new(300, 800), TouchPhase.Began);
        Wait(0.05);
        game.Input.PostTouch(1, new(300, 900), TouchPhase.Held);
        Wait(0.05);
        Assert.Equal(Direction.Down, InputManager.Instance.direction);
    }

    [Fact]
    public void The_servers_clock_counts_as_soon_as_it_can_be_asked()
    {
        var isOpen = false;
        var device = new SetClock();
        game = LoadingManager.Begin(
            new Outside
            {
                Clock = device,
                Web = Web.Answering(_ => isOpen ? "12/31/2030 23:59:50" : "<html>Log in</html>"),
            }
        );
        Wait(16);
        Assert.False(game.ServerClock.receivedServerTime);
        isOpen = true;
        Wait(15);
        Assert.Equal(2030, game.ServerClock.GetUpdatedServerTime().Year);

        // Setting the clock ahead gives no advantage.
        device.Skipped = TimeSpan.FromDays(30);
        device.Now += device.Skipped;
        Assert.Equal(2030, game.ServerClock.GetUpdatedServerTime().Year);
        Assert.True(game.ServerClock.IsDoubtful);
        Wait(15);
        Assert.False(game.ServerClock.IsDoubtful);
    }

    [Fact]
    public void Who_begins_anew_gets_a_new_running_game()
    {
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("CurrentStage", 5);
        Start();
        Wait(5);
        // The game began further on and has never asked which hero the player wants. The player owns his hero all the
        // same.
        Assert.True(PlayerAvatarManager.Instance.currentAvatar.Owned);
        LoadingManager.Instance.BeginAnew();
        using var old = game;
        game = old.Successor!();
        Wait(2);
        Assert.True(ScreenManager.Instance.IsScreenOpen<ScreenCharacterSelect>());
    }

    /// <summary>
    /// The words that ask for a hero come a moment after the first of them, where the key to play will be.
    /// </summary>
    [Fact]
    public void Whoever_chooses_his_hero_at_once_is_not_asked_for_one_any_more()
    {
        stored.Set("AcceptedPrivacyPolicy", 1);
        Start();
        Wait(5);
        var choice = ScreenCharacterSelect.Instance;
        Assert.True(ScreenManager.Instance.IsScreenOpen<ScreenCharacterSelect>());
        choice.ButtonGuest();
        Wait(0.35);
        choice.SelectCharacter(0);
        Wait(1);
        var question = choice.contentScreen.FindAll<Label>().Single(it => it.Text == game.Texts["ChooseHero"]);
        Assert.Equal(0, question.Alpha);
    }

    [Fact]
    public void Who_has_lost_his_save_hears_of_it_when_he_can_play()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-").FullName;
        try
        {
            File.WriteAllText(Path.Combine(folder, "save"), "no database");
            using (stored = Preferences.Open(Path.Combine(folder, "save")))
            {
                stored.Set("AcceptedPrivacyPolicy", 1);
                Start();
                Wait(5);
                Assert.True(ScreenPopup.Instance.isOpen);
                ScreenPopup.Instance.ButtonOk();
                Wait(1);
                Assert.False(ScreenPopup.Instance.isOpen);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Theory]
    [InlineData("de-AT", "", "German")]
    [InlineData("nl", "", "English")]
    [InlineData("ar", "", "English")]
    [InlineData("de", "Arabic", "Arabic")]
    [InlineData("de", "Klingon", "German")]
    public void It_speaks_the_players_choice_else_his_devices_language(string device, string choice, string spoken)
    {
        if (choice != "")
            stored.Set("Language", choice);
        Start(device);
        Wait(0.1);
        Assert.Equal(spoken, game.Texts.Language.Name);
        Assert.Equal(spoken, stored.Text("Language"));
    }
}
