using Velmora.Engine.Storage;
using Velmora.Journal;
using Velmora.Tests.World;

namespace Velmora.Tests.Journal;

public sealed class JournalTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    readonly Preferences stored;

    public JournalTests() => stored = Preferences.Open(Path.Combine(folder, "preferences.db"));

    public void Dispose()
    {
        stored.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    string File => Path.Combine(folder, "journal.tsv");

    /// <summary>Returns the lines that contain this text, without their times.</summary>
    string[] Lines(string what) =>
        [.. System.IO.File.ReadLines(File).Where(line => line.Contains(what)).Select(line => line.Split('\t', 2)[1])];

    [Fact]
    public void Each_back_end_hears_of_a_won_stage_in_its_own_words_until_the_player_wants_none()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-02");
        game.Places.hpLost = 1;
        game.Win();
        Assert.Equal(
            [
                "service\tlevel_complete_campaign\tlevel=Forest-3\thp_lost=1\tseconds_to_complete=0",
                "engine\tlevel_complete_campaign\tworld_name=Forest\tlevel_id=3\thp_lost=1\tseconds_to_complete=0",
            ],
            Lines("complete_campaign")[^2..]
        );

        game.Save.SaveCurrentWorld(1);
        game.Save.SaveCurrentStage(4);
        Assert.Equal("service\tcurrent_stage\tvalue=Toy-5", Lines("current_stage")[^1]);
        game.Save.SaveCurrentWorld(0);

        AnalyticsManager.AnalyticsOptOut = true;
        var length = new FileInfo(File).Length;
        game.GoOnTo("forest-04");
        Assert.Equal(length, new FileInfo(File).Length);
        AnalyticsManager.AnalyticsOptOut = false;
        game.GoOnTo("forest-05");
        Assert.Equal(
            2,
            Lines("level_begin_campaign").Count(line => line.Contains("level_id=6") || line.Contains("-6"))
        );
    }

    [Fact]
    public void Whoever_begins_without_a_journal_has_properties_from_the_next_start_on()
    {
        stored.Set("AnalyticsOptOut", 1);
        using (var game = new TestCampaign(stored))
        {
            AnalyticsManager.AnalyticsOptOut = false;
            game.Save.SaveCurrentStage(4);
            game.GoOnTo("forest-05");
        }
        Assert.NotEmpty(Lines("level_begin_campaign"));
        Assert.Empty(Lines("current_stage"));

        using var next = new TestCampaign(stored);
        next.Save.SaveCurrentStage(6);
        Assert.Equal(["service\tcurrent_stage\tvalue=Forest-7"], Lines("current_stage"));
    }

    [Theory]
    [InlineData(999_998, 99_998, false)]
    [InlineData(999_999, 0, true)]
    [InlineData(0, 99_999, true)]
    public void Whoever_is_richer_than_play_allows_is_neither_counted_nor_asked(int coins, int gems, bool isBlocked)
    {
        stored.Set("AlreadyRateGame", 0);
        using (var before = new TestCampaign(stored))
        {
            before.Save.Coins = coins;
            before.Save.Gems = gems;
        }
        System.IO.File.Delete(File);
        using var game = new TestCampaign(stored);
        Assert.Equal((isBlocked, !isBlocked), (game.Save.AnalyticsBlocked, System.IO.File.Exists(File)));
    }

    [Fact]
    public void It_keeps_the_newer_half_and_whole_lines()
    {
        using (var journal = new JournalFile(File, Assert.Fail))
            for (var i = 0; i < 30_000; i++)
                journal.Add($"{i:00000} {new string('x', 40)}");
        var lines = System.IO.File.ReadAllLines(File);
        Assert.All(lines, line => Assert.Equal(46, line.Length));
        Assert.StartsWith("29999", lines[^1]);
        Assert.InRange(new FileInfo(File).Length, JournalFile.MostBytes / 2 - 100, JournalFile.MostBytes);

        // The last line is cut off, as if the disk had been full.
        System.IO.File.AppendAllText(File, "half a l");
        using (var journal = new JournalFile(File, Assert.Fail))
            journal.Add("next");
        Assert.Equal(["half a l", "next"], System.IO.File.ReadAllLines(File)[^2..]);
    }
}
