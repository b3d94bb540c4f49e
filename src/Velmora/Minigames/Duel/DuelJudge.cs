using Velmora.Online;

namespace Velmora.Minigames;

/// <summary>Checks recorded duels by playing them again. That result counts, whatever a player claims.</summary>
public static class DuelJudge
{
    /// <returns>Why the duel can't have been fought like this; null if it can.</returns>
    public static string? Objection(SaveMatchMinigame1 duel)
    {
        // An answer is checked later, against the rounds that the server keeps.
        if (duel.matchId != 0)
            return null;
        return Objection(new DuelRecord { stringRoundsInfo = duel.matchInfo, ownerMoves = duel.userMoves });
    }

    /// <inheritdoc cref="Objection(SaveMatchMinigame1)"/>
    public static string? Objection(DuelRecord duel)
    {
        try
        {
            var rounds = RoundInfo.ParseAll(duel.stringRoundsInfo);
            return rounds.Count < RoundInfo.qtyRounds ? "too few rounds"
                : Finish(rounds, duel.ownerMoves) is null ? "unfinished duel"
                : duel.result != 0 && duel.result != (int)Winner(duel) ? "another winner"
                : null;
        }
        catch (FormatException impossible)
        {
            return impossible.Message;
        }
    }

    /// <summary>
    /// Returns the result for the player who has begun the duel. It stays open if the answer is impossible.
    /// </summary>
    public static Minigame.MatchResult Winner(DuelRecord duel)
    {
        try
        {
            var rounds = RoundInfo.ParseAll(duel.stringRoundsInfo);
            var owner = Finish(rounds, duel.ownerMoves);
            var other = Finish(rounds, duel.otherMoves);
            // If both finish in the same step, the player who answers has won.
            if (other <= (owner ?? int.MaxValue))
                return Minigame.MatchResult.Lose;
            var last = DuelHit.ParseAll(duel.otherMoves).LastOrDefault().Step;
            return last <= owner ? Minigame.MatchResult.Win : Minigame.MatchResult.WaitingForOpponent;
        }
        catch (FormatException)
        {
            return Minigame.MatchResult.WaitingForOpponent;
        }
    }

    /// <summary>Returns how many lanterns were lit on both sides when the duel was over.</summary>
    public static (int User, int Opponent) Score(MatchInfo duel)
    {
        var mine = DuelHit.ParseAll(duel.userMoves);
        var his = DuelHit.ParseAll(duel.opponentMoves);
        var end = (duel.IsWon ? mine : his)[^1].Step;
        // In the very last step, only a blow of the player who answers still counts.
        return (
            Lanterns(duel.roundsInfo, mine, duel.IsWon || !duel.playerIsOwner ? end : end - 1),
            Lanterns(duel.roundsInfo, his, !duel.IsWon || duel.playerIsOwner ? end : end - 1)
        );
    }

    static int Lanterns(List<RoundInfo> rounds, List<DuelHit> hits, int end)
    {
        var side = new DuelSide(rounds);
        foreach (var hit in hits)
            if (hit.Step <= end)
                side.Strike(hit.Towards, hit.Step);
        return side.Lanterns;
    }

    /// <returns>The step in which the player lit his last lantern; null if he didn't.</returns>
    /// <exception cref="FormatException">The hits are impossible.</exception>
    static int? Finish(List<RoundInfo> rounds, string moves)
    {
        var side = new DuelSide(rounds);
        var last = 0;
        foreach (var (step, towards) in DuelHit.ParseAll(moves))
        {
            if (side.Strike(towards, step) == Blow.Nothing)
                throw new FormatException("impossible hit");
            last = step;
        }
        return side.HasFinished ? last : null;
    }
}
