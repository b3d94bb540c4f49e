using Velmora.Server.Storage;
using Velmora.Workshop;

namespace Velmora.Server.Tests;

/// <summary>All players get the same lists of stages, and none can fill them with his own.</summary>
public sealed class WorkshopTests : Party
{
    [Fact]
    public void Nobody_has_the_newest_stages_for_himself()
    {
        var (mia, ben) = (Arrive().SignUp(), Arrive().SignUp());
        var bens = ben.Ask(TestStage.Of(ben.Number));
        for (var i = 0; i < 30; i++)
            mia.Ask(TestStage.Of(mia.Number));
        Assert.Equal(429, mia.Send(TestStage.Of(mia.Number)).Status);
        Assert.Contains(ben.Ask(new GetNewestStages()), stage => stage.stageID == bens);
    }

    [Fact]
    public void Who_has_just_come_brings_no_stage_to_the_top_today()
    {
        var now = new DateTime(2026, 3, 4, 12, 0, 0);
        server.Clock.Set(now);
        var (mia, ben, tom) = (Arrive().SignUp(), Arrive().SignUp(), Arrive().SignUp());
        int[] stages = [mia.Ask(TestStage.Of(mia.Number)), mia.Ask(TestStage.Of(mia.Number))];
        var first = Top();
        var liked = stages.First(stage => stage != first);
        Like(ben, liked);
        Like(ben, liked);
        Assert.Equal((1, first), (ben.Ask(new GetStageById { stageId = liked }).Single().qtyLikes, Top()));
        server.Clock.Set(now.AddDays(1));
        Like(tom, liked);
        Assert.Equal(liked, Top());

        static void Like(Caller player, int stage) =>
            player.Ask(new SubmitStageInteraction { stageId = stage, liked = 1 });
        int Top() => ben.Ask(new GetTopStages { worldId = 2 })[0].stageID;
    }

    [Fact]
    public void Others_get_a_stage_as_it_was_read()
    {
        var mia = Arrive().SignUp();
        var stage = TestStage.Of(mia.Number);
        var written = stage.stringStage;
        stage.stringStage += "#\e[2JRun this;\n&";
        var number = mia.Ask(stage);
        Assert.Equal(written, mia.Ask(new GetStageById { stageId = number }).Single().stringStage);
    }

    /// <summary>Mia's stage contains an enemy of the second world, which beginners haven't met.</summary>
    [Fact]
    public void Nobody_is_offered_what_he_may_not_play_yet()
    {
        var (mia, ben) = (Arrive().SignUp(), Arrive().SignUp());
        var map = StageText.Read($"2|5,5|_4,1,3,0,/_0,16,3,0,{new string('/', 23)}")!;
        var number = mia.Ask(Publication.GenerateStageData(map, mia.Number));
        Assert.Equal([false, true, true], new[] { 0, 1, 2 }.Select(IsOffered));

        bool IsOffered(int level) =>
            ben.Ask(
                    new GetFilteredStages
                    {
                        contentLevel = level,
                        difficulty = 2,
                        qtyToFetch = 100,
                    }
                )
                .Exists(stage => stage.stageID == number);
    }

    /// <summary>Every possible name has been given once.</summary>
    [Fact]
    public void When_all_words_are_taken_they_come_again_with_a_number()
    {
        var mia = Arrive().SignUp();
        mia.Ask(TestStage.Of(mia.Number));
        using (var sql = new Session(new SqliteEngine(Path.Combine(folder, "server.db")).Connect()))
            sql.Run($"UPDATE counters SET value = value + 109 WHERE name = 'stages'");
        Assert.Equal("FERN2", Base36.Encode(mia.Ask(TestStage.Of(mia.Number))));
    }
}
