using Velmora.Minigames;

namespace Velmora.Server.Tests;

/// <summary>Rewards for duels are paid exactly once, even if answers get lost.</summary>
public sealed class DuelTests : Party
{
    [Fact]
    public void Both_are_paid_until_their_games_say_that_they_have_it()
    {
        var (mia, ben) = (Arrive().SignUp(), Arrive().SignUp());
        var duel = mia.Ask(TestDuel.Begun(mia.Number, ben.Number));
        ben.Ask(TestDuel.Answered(ben.Number, duel));
        foreach (var player in (Caller[])[mia, ben])
        {
            Assert.Equal(1, Due(player, paid: ""));
            Assert.Equal(1, Due(player, paid: "77"));
            Assert.Equal(0, Due(player, paid: $"{duel}"));
            Assert.Equal(0, Due(player, paid: ""));
        }
    }

    /// <summary>
    /// Older games forget which rewards they were told of, and pay those for their own answers at once.
    /// </summary>
    [Fact]
    public void An_older_game_hears_of_a_reward_once()
    {
        var (mia, ben) = (Arrive().SignUp(), Arrive().SignUp());
        var duel = mia.Ask(TestDuel.Begun(mia.Number, ben.Number));
        ben.Ask(TestDuel.Answered(ben.Number, duel));
        Assert.Equal([1, 0, 0, 0], new[] { mia, mia, ben, ben }.Select(player => Due(player, paid: null)));
        Assert.Equal(0, Due(ben, paid: ""));
    }

    [Fact]
    public void Nobody_takes_all_duels_from_others_or_crowds_out_a_friends()
    {
        var (mia, ben, tom) = (Arrive().SignUp(), Arrive().SignUp(), Arrive().SignUp());
        var open = new[] { mia.Ask(TestDuel.Begun(mia.Number)), mia.Ask(TestDuel.Begun(mia.Number)) };
        // The first answer to Ben gets lost, so he asks again and must get the same duel.
        Assert.Equal([open[0], open[0], open[1]], new[] { ben, ben, tom }.Select(Draw));

        var friends = mia.Ask(TestDuel.Begun(mia.Number, ben.Number));
        for (var i = 0; i < 51; i++)
            tom.Ask(TestDuel.Begun(tom.Number, ben.Number));
        var list = ben.Ask(new GetMatchesMinigame1 { userId = ben.Number, paid = "" }).matches;
        Assert.Equal(50, list.Count(match => match.ownerId == tom.Number));
        Assert.Contains(list, match => match.matchId == friends);
        Assert.Contains(list, match => match.matchId == open[0]);
    }

    static int Draw(Caller player) =>
        player.Ask(new GetRandomMatchMinigame1 { userId = player.Number }).Single().matchId;

    static int Due(Caller player, string? paid) =>
        player.Ask(new GetMatchesMinigame1 { userId = player.Number, paid = paid }).matches.Single().rewardPending;

    [Fact]
    public void The_next_rival_is_a_little_better_after_a_win_and_much_weaker_after_a_defeat()
    {
        var mia = Arrive().SignUp("Mia");
        var leagues = new List<int>();
        foreach (var wins in (bool[])[true, true, true, false, true, true, true])
        {
            var duel = mia.Ask(new GetRandomMatchMinigame1 { userId = mia.Number }).Single();
            leagues.Add(Rival.All.First(rival => rival.Number == duel.ownerId).League);
            RivalHand.Play(duel, hand: wins ? 10 : 1, seed: 1);
            mia.Ask(
                new SaveMatchMinigame1
                {
                    matchId = duel.matchId,
                    userId = mia.Number,
                    userMoves = duel.otherMoves,
                    result = duel.result,
                }
            );
        }
        Assert.Equal([1, 1, 1, 2, 1, 1, 2], leagues);
    }
}
