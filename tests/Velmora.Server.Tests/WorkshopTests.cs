namespace Velmora.Server.Tests;

/// <summary>One list for all, whatever somebody does to have it for himself.</summary>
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
}
