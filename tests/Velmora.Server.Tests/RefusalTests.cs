using Velmora.House;

namespace Velmora.Server.Tests;

/// <summary>Requests that the server must refuse.</summary>
public sealed class RefusalTests : Party
{
    readonly Caller mia;
    readonly Caller ben;

    public RefusalTests() => (mia, ben) = (Arrive().SignUp(), Arrive().SignUp());

    [Fact]
    public void Nobody_speaks_for_another_player()
    {
        var changes = UserData.NoChanges;
        Assert.Equal(401, ben.Send(new SaveUserData { userId = mia.Number, userData = changes }, state: "1").Status);
        Assert.Equal(401, ben.Send(new CreateUsername { userId = mia.Number, username = "Ben" }).Status);
        Assert.Equal(401, ben.Send(new SaveHouse { userId = mia.Number, placed = "" }).Status);
        Assert.Equal(401, ben.Send(new GetMatchesMinigame1 { userId = mia.Number }).Status);
        var stranger = Arrive();
        Assert.Equal(401, stranger.Send(new SubmitStageInteraction { stageId = 1, liked = 1 }).Status);

        // Mia challenges Ben to a duel: nobody else may answer it, and Ben only once.
        var duel = mia.Ask(TestDuel.Begun(mia.Number, ben.Number));
        var answer = TestDuel.Answered(ben.Number, duel);
        Assert.True(stranger.Send(TestDuel.Answered(stranger.SignUp().Number, duel)).IsRefused);
        Assert.True(mia.Send(TestDuel.Answered(mia.Number, duel)).IsRefused);
        Assert.Equal(duel, ben.Ask(answer));
        Assert.True(ben.Send(answer).IsRefused);
    }

    /// <summary>Older games don't say who asks: they mean the account that their computer has used last.</summary>
    [Fact]
    public void Even_a_refused_request_tells_which_account_is_in_use()
    {
        var (stage, first) = (ben.Ask(TestStage.Of(ben.Number)), mia.Number);
        var like = new SubmitStageInteraction { stageId = stage, liked = 1 };
        mia.SignUp().Ask(like);
        Assert.True(mia.Send(new CreateUsername { userId = first, username = "M" }).IsRefused);
        mia.Ask(like);
        Assert.Equal(2, ben.Ask(new GetStageById { stageId = stage }).Single().qtyLikes);
    }

    [Fact]
    public void Nobody_saves_over_what_his_other_computer_has_saved()
    {
        const string house = "1-1|1;2;0,1,6,3,2/&1;1;&";
        var other = Arrive();
        foreach (var (computer, number) in new[] { (mia, mia.Number), (other, 0) })
            computer.Ask(
                new SyncAccountOnServer
                {
                    userId = number,
                    socialName = SyncAccountOnServer.GameServices,
                    socialId = new string('a', 64),
                }
            );
        Assert.Equal("2", Save(mia, "1").State);
        Assert.Equal("3", Save(other, "2").State);
        var late = Save(mia, "2");
        Assert.Equal((412, "3"), (late.Status, late.State));
        Assert.Equal((412, "3"), (Save(mia, "").Status, Save(mia, "").State));
        Assert.Equal("4", Save(mia, "3").State);

        // Other players see the house from the save that was accepted.
        Assert.True(SaveHouse(other, "3").IsRefused);
        Assert.True(SaveHouse(mia, "4").Answer);
        Assert.Equal(house, Seen());
        Save(other, "4");
        Assert.Equal(HouseLayout.Default, Seen());

        Sent<SaveUserData.Saved> Save(Caller computer, string state) =>
            computer.Send(new SaveUserData { userId = mia.Number, userData = UserData.NoChanges }, state: state);

        Sent<bool> SaveHouse(Caller computer, string state) =>
            computer.Send(new SaveHouse { userId = mia.Number, placed = house }, state: state);

        string Seen() => ben.Ask(new GetHouseById { userId = mia.Number }).Single().stringHouse;
    }

    [Theory]
    [InlineData("M")]
    [InlineData("Mi$ka")]
    [InlineData("a@b")]
    [InlineData("fifteen letters")]
    [InlineData("   ")]
    [InlineData("two\nlines")]
    [InlineData("turned\u202Eround")]
    [InlineData("un\u200Bseen")]
    [InlineData("half \uD83D")]
    public void A_name_that_would_spoil_others_lists_is_refused(string name)
    {
        Assert.True(mia.Send(new CreateUsername { userId = mia.Number, username = name }).IsRefused);
    }

    [Fact]
    public void Nobodys_texts_break_the_lists_of_others()
    {
        // The texts that other players can see contain every separator of the protocol.
        var changes = string.Join(
            '@',
            Enumerable.Repeat("", 32).Select((_, i) => i is 9 or 11 or 20 ? "1$2&3;4,5|6" : "")
        );
        ben.Ask(new SaveUserData { userId = ben.Number, userData = changes }, state: "1");
        var crammed = $"0-0|1;1;{string.Concat(Enumerable.Repeat("0,1,6,3,2/", 1000))}&";
        foreach (var house in (string[])["0-0|a@b$c", "9-9|1;1;&", "0-0|1;1;0,1,six,3,2/&", crammed, ""])
            Assert.True(ben.Send(new SaveHouse { userId = ben.Number, placed = house }).IsRefused);
        var players = mia.Ask(new GetUsersInfoById { userIds = $"{ben.Number},{mia.Number}" });
        Assert.Equal([ben.Number, mia.Number], players.Select(player => player.playerId));
        players.ForEach(player => player.ToUserInfo());
        Assert.Single(mia.Ask(new GetHouseById { userId = ben.Number }));
        Assert.True(
            ben.Send(
                new SaveWorkshopStage
                {
                    userId = ben.Number,
                    worldId = 2,
                    width = 5,
                    height = 5,
                    stringStage = "a&b",
                }
            ).IsRefused
        );
    }
}
