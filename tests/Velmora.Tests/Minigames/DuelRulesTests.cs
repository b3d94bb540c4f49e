using Velmora.Minigames;
using Velmora.Online;

namespace Velmora.Tests.Minigames;

public sealed class DuelRulesTests
{
    /// <summary>
    /// In each round only the left lantern is right. It needs one blow, 1.2 s after the round's beginning.
    /// </summary>
    const string Rounds = "p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1";
    const string Finished = "1200,0/1200,0/1200,0/1200,0/1200,0/1200,0/";

    [Fact]
    public void Every_step_survives_its_way_as_text()
    {
        List<DuelHit> hits = [.. Enumerable.Range(0, 24).Select(i => new DuelHit(i * i * 7 + i, (Direction)(i % 4)))];
        Assert.Equal(hits, DuelHit.ParseAll(DuelHit.Write(hits)));
    }

    [Theory]
    [InlineData(Rounds, Finished, true)]
    // Two blows in the same step are possible. A wrong blow costs a second.
    [InlineData(
        "p,p,n,n,1/" + "p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1",
        "1000,2/1000,0/0,1/1000,0/1000,0/1000,0/1000,0/1000,0/",
        true
    )]
    [InlineData(
        "p,p,n,n,1/" + "p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1",
        "1000,2/990,0/10,1/1000,0/1000,0/1000,0/1000,0/1000,0/",
        false
    )]
    // The moves are too early, strike a hatch, go on too long, or end too soon.
    [InlineData(Rounds, "980,0/1200,0/1200,0/1200,0/1200,0/1200,0/", false)]
    [InlineData(Rounds, "1200,0/10,0/1200,0/1200,0/1200,0/1200,0/1200,0/", false)]
    [InlineData(Rounds, Finished + "1200,0/", false)]
    [InlineData(Rounds, "1200,0/1200,0/1200,0/1200,0/1200,0/", false)]
    [InlineData(Rounds, "1200,0/-5,0/", false)]
    [InlineData(Rounds, "1200,4/", false)]
    [InlineData(Rounds, "", false)]
    // No duel has such rounds.
    [InlineData("p,n,n,n,1", "1200,0/", false)]
    [InlineData(Rounds + "/p,n,n,n,1", Finished + "1200,0/", false)]
    [InlineData("p,p,p,p,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1", Finished, false)]
    [InlineData("p,n,n,n,0.5/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1", Finished, false)]
    [InlineData("p,n,n,n,NaN/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1/p,n,n,n,1", Finished, false)]
    [InlineData("", Finished, false)]
    public void Only_a_duel_that_was_fought_to_its_end_can_be_begun(string rounds, string moves, bool counts) =>
        Assert.Equal(
            counts,
            DuelJudge.Objection(new SaveMatchMinigame1 { matchInfo = rounds, userMoves = moves }) is null
        );

    [Theory]
    [InlineData("1100,0/1200,0/1200,0/1200,0/1200,0/1200,0/", Minigame.MatchResult.Lose)]
    // Both players finish in the very same step.
    [InlineData(Finished, Minigame.MatchResult.Lose)]
    [InlineData("1300,0/1200,0/1200,0/", Minigame.MatchResult.Win)]
    [InlineData("", Minigame.MatchResult.Win)]
    // The player goes on although the duel is over, or strikes a lantern that isn't there.
    [InlineData("1300,0/1200,0/1200,0/1200,0/1200,0/1200,0/", Minigame.MatchResult.WaitingForOpponent)]
    [InlineData("500,0/", Minigame.MatchResult.WaitingForOpponent)]
    public void Whoever_lights_the_last_lantern_first_has_won(string answer, Minigame.MatchResult result)
    {
        var duel = new DuelRecord
        {
            stringRoundsInfo = Rounds,
            ownerMoves = Finished,
            otherMoves = answer,
        };
        Assert.Equal(result, DuelJudge.Winner(duel));
    }

    [Fact]
    public void Made_up_players_duel_by_the_same_rules_and_the_quicker_hand_mostly_wins()
    {
        var (won, seconds) = (0, new List<float>());
        for (var seed = 0; seed < 300; seed++)
        {
            var duel = new DuelRecord();
            RivalHand.Play(duel, hand: 1 + seed % 10, seed);
            Assert.Null(
                DuelJudge.Objection(
                    new SaveMatchMinigame1 { matchInfo = duel.stringRoundsInfo, userMoves = duel.ownerMoves }
                )
            );
            seconds.Add(DuelHit.ParseAll(duel.ownerMoves)[^1].Step / 120f);

            RivalHand.Play(duel, hand: 5, seed + 1000);
            Assert.NotEqual((int)Minigame.MatchResult.WaitingForOpponent, duel.result);
            won += seed % 10 > 4 == (duel.result == (int)Minigame.MatchResult.Win) ? 1 : 0;
        }
        Assert.InRange(won, 180, 300);
        Assert.InRange(seconds.Average(), 13, 28);
    }
}
