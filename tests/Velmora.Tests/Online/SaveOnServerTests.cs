using Velmora.Core;
using Velmora.Online;

namespace Velmora.Tests.Online;

public sealed class SaveOnServerTests : OnlineGame
{
    [Fact]
    public void The_first_save_makes_an_account_and_later_ones_send_what_has_changed()
    {
        var save = SaveManager.Instance;
        save.Coins = 120;
        save.PlayerLevel = 3;
        save.SkippedStages = "0,3,0";
        Save();
        Assert.Equal((1296, "Player1296", "0100"), (Account.UserId, Account.Username, Account.UserIdBase36));
        Assert.Equal((120, "3,0", "0,3,0"), (OnServer().coins, OnServer().playerLevelAndXp, OnServer().skippedStages));

        save.Coins = 0;
        save.SkippedStages = "";
        save.AddFriend("0010");
        save.RemoveFriend("0010");
        Save();
        Assert.Equal((0, "", ""), (OnServer().coins, OnServer().skippedStages, OnServer().friendsIds));

        var asked = wire.asked;
        Save();
        Assert.Equal(asked, wire.asked);

        Restart();
        SaveManager.Instance.Gems = 5;
        Save();
        Assert.Equal((1296, 5), (Account.UserId, OnServer().gems));
    }

    [Fact]
    public void A_lost_answer_costs_neither_a_second_account_nor_a_change()
    {
        var save = SaveManager.Instance;
        save.Coins = 10;
        wire.losesAnswers = true;
        Save();
        Assert.False(Account.AlreadySignup);

        // Meanwhile the player plays on, and even starts the game again.
        save.Coins = 20;
        Restart();
        wire.losesAnswers = false;
        Save();
        Assert.Equal((1296, 20), (Account.UserId, OnServer().coins));

        save = SaveManager.Instance;
        save.Coins = 30;
        wire.losesAnswers = true;
        Save();
        save.Coins = 20;
        wire.losesAnswers = false;
        Save();
        Assert.Equal(20, OnServer().coins);

        wire.losesQuestions = true;
        save.Coins = 40;
        Save();
        save.Coins = 50;
        save.Gems = 1;
        wire.losesQuestions = false;
        Save();
        Assert.Equal((50, 1), (OnServer().coins, OnServer().gems));
    }

    [Fact]
    public void The_last_name_counts_even_if_an_answer_to_the_same_one_got_lost_before()
    {
        Save();
        wire.losesAnswers = true;
        Rename("Mia");
        wire.losesAnswers = false;
        Rename("Ben");
        Rename("Mia");
        Assert.Equal("Mia", OnServer().username);

        void Rename(string name)
        {
            var isOver = false;
            InternetChecker.Instance.CheckInternetAndExecuteOnServer(
                new CreateUsername { userId = Account.UserId, username = name },
                _ => isOver = true,
                onFailure: _ => isOver = true
            );
            WaitUntil(() => isOver);
        }
    }

    /// <summary>This happens when a save is copied to another folder, or when a server goes back to a backup.</summary>
    [Fact]
    public void Two_saves_are_never_mixed()
    {
        SaveManager.Instance.Coins = 10;
        Save();
        CopyTo("there");
        Restart();
        SaveManager.Instance.Coins = 20;
        SaveManager.Instance.Gems = 7;
        Save();

        // The other computer's save is hardly older, so this computer's save replaces it completely.
        Restart("there");
        SaveManager.Instance.Coins = 30;
        Save();
        Assert.Equal((30, 0), (OnServer().coins, OnServer().gems));

        // Much later both saves have changed. Nothing is sent until the player has chosen one.
        clock.Now += TimeSpan.FromMinutes(5);
        SaveManager.Instance.Coins = 40;
        Save();
        Restart();
        SaveManager.Instance.Coins = 50;
        Save();
        Assert.Equal(40, OnServer().coins);
        Assert.Equal(40, UserData.ParseUserData(SaveManager.Instance.SaveToChoose, fromServer: true).coins);
    }

    [Fact]
    public void Another_server_is_another_account_that_waits_for_him()
    {
        SaveManager.Instance.Coins = 10;
        SaveManager.Instance.AddFriend("0010");
        SaveManager.Instance.ServerSettings = "ads_interval 90\nstart_with_3hp true";
        Save();
        Restart(server: "http://localhost:1");
        Assert.Equal((0, 10, 0), (Account.UserId, SaveManager.Instance.Coins, SaveManager.Instance.friendsIds.Count));
        SaveManager.Instance.AddFriend("0011");
        Restart();
        Assert.Equal((1296, "0010"), (Account.UserId, SaveManager.Instance.friendsIds.Single()));
        Assert.Equal("ads_interval 90\nstart_with_3hp true", SaveManager.Instance.ServerSettings);
    }

    [Fact]
    public void A_damaged_server_begins_anew_and_gets_all_that_he_has()
    {
        SaveManager.Instance.Coins = 10;
        Save();
        Account.Username = "Mika";
        wire.Dispose();
        File.WriteAllText(Path.Combine(folder, "server.db"), "no database");
        OpenServer();
        Restart();
        SaveManager.Instance.Gems = 5;
        Save();
        Assert.Equal((1296, 10, 5), (Account.UserId, OnServer().coins, OnServer().gems));
        Assert.Equal("Mika", OnServer().username);
        Assert.Single(Directory.GetFiles(folder, "server.db.damaged-*"));
    }

    [Fact]
    public void Two_saves_are_a_minute_apart()
    {
        Save();
        var asked = wire.asked;
        SaveManager.Instance.Coins = 5;
        Account.TrySaveGameOnServer();
        for (var steps = 0; steps < 120; steps++)
            Step();
        Assert.Equal(asked, wire.asked);
        game.Wait(AccountManager.minimumSaveInterval);
        Account.TrySaveGameOnServer();
        WaitUntil(() => Account.IsWholeOnServer);
        Assert.Equal(5, OnServer().coins);
    }
}
