using Velmora.Core;

namespace Velmora.Data.Tests.Core;

public sealed class UserDataTests
{
    const string Shortest = "1296@Mia@1@2@5@10@70@3@0,3,0@4@4|@2||@0,2|@house@chairs@@@@@6@12/31/2026 23:59:59";

    [Fact]
    public void A_record_reads_back_in_each_of_its_forms()
    {
        var record = UserData.ParseUserData(Shortest, fromServer: true);
        Assert.Equal((1296, "Mia", 70, 6, 1, 0), Some(record));
        record.timeAttackLeague = 3;
        record.stageIdsHard = "5,-1";
        record.minigameTickets = 4;
        record.dungeonSave = "1;2";

        var whole = UserData.ParseUserData(record.ToServerForm(), fromServer: true);
        Assert.Equal((1296, "Mia", 70, 6, 3, 4), Some(whole));
        // The copy on the player's computer contains neither the league nor the day of registration.
        var copy = UserData.ParseUserData(record.ToLocalForm(), fromServer: false);
        Assert.Equal(
            (35, "5,-1", "1;2"),
            (record.ToLocalForm().Split('@').Length, copy.stageIdsHard, copy.dungeonSave)
        );
        Assert.Equal((1296, "Mia", 70, 6, 1, 4), Some(copy));

        Assert.Throws<FormatException>(() => UserData.ParseUserData("1296@Mia@1", fromServer: true));
        Assert.Throws<FormatException>(() =>
            UserData.ParseUserData(Shortest.Replace("@70@", "@many@"), fromServer: true)
        );

        static (int, string, int, int, int, int) Some(UserData it) =>
            (it.userId, it.username, it.coins, it.currentDailyRewardDay, it.timeAttackLeague, it.minigameTickets);
    }

    [Fact]
    public void A_save_sends_what_has_changed_and_what_was_emptied()
    {
        var server = UserData.ParseUserData(Shortest, fromServer: true);
        var local = UserData.ParseUserData(Shortest, fromServer: true);
        Assert.Equal(new string('@', 31), UserData.GetStringModifiedUserData(server, local));
        Assert.False(UserData.LocalDataChanged(server, local));

        local.coins = 0;
        local.skippedStages = "";
        local.timeAttackLeague = 4;
        local.username = "Ben";
        Assert.Equal($"@@@@0@@ {new string('@', 25)}", UserData.GetStringModifiedUserData(server, local));
        var merged = UserData.GetModifiedUserData(server, local);
        Assert.Equal((0, "", "Mia"), (merged.coins, merged.skippedStages, merged.username));

        // Changes with one item too many, or with a text in place of a number, are refused.
        Assert.Throws<FormatException>(() => UserData.Merge(server.Items(), new string('@', 32)));
        Assert.Throws<FormatException>(() => UserData.Merge(server.Items(), $"x{new string('@', 31)}"));
    }

    /// <summary>
    /// The numbers of the items that must make sense, before a record may replace all that a player has.
    /// </summary>
    [Theory]
    [InlineData("x", 0, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 14, 15, 16, 19, 20, 21, 24, 25, 26, 27, 31, 32, 33, 34, 35)]
    [InlineData("", 0, 2, 3, 4, 5, 6, 7, 9, 19, 20, 21, 25, 27, 32, 33)]
    [InlineData("0", 0, 15, 16, 20, 21, 26, 34, 35)]
    public void Half_a_record_replaces_nothing(string text, params int[] refused)
    {
        var whole = new UserData
        {
            userId = 1,
            lastSaveDate = "12/31/2026 23:59:59",
            registerDate = "12/31/2026 23:59:59",
            dungeonSave = "1;2;3;4;5;12/31/2026 23:59:59;",
        };
        UserData.ParseWhole(whole.ToServerForm());
        Assert.Equal(refused, Enumerable.Range(0, RecordItem.Count).Where(IsRefused));

        bool IsRefused(int item)
        {
            var items = whole.Items();
            items[item] = text;
            return Record.Exception(() => UserData.ParseWhole(string.Join('@', items))) is FormatException;
        }
    }
}
