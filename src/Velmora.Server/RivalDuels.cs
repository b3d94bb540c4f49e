namespace Velmora.Server;

/// <summary>
/// Made-up players duel with whoever finds nobody else, and answer when they are challenged. Who wins meets a quicker one,
/// who loses a slower one.
/// </summary>
/// <param name="play">Null where they don't.</param>
sealed class RivalDuels(Action<DuelRecord, int, int>? play)
{
    const int Slowest = 1;
    const int Quickest = 10;

    /// <summary>By league, from the lowest: the slowest hand there, and how many there are.</summary>
    static readonly (int First, int Count)[] hands = [(1, 3), (4, 2), (6, 2), (8, 3)];

    static int First => Rival.All[0].Number;
    static int Last => Rival.All[^1].Number;

    /// <summary>Each has his own.</summary>
    static int HandOf(Rival rival)
    {
        var (first, count) = hands[rival.League - 1];
        return first + rival.Number % count;
    }

    /// <summary>Somebody of the player's strength has just recorded one for him, and no one else.</summary>
    /// <returns>Null where they don't.</returns>
    public DuelRecord? Challenge(Visit visit)
    {
        if (play is null)
            return null;
        var (number, hand) = (visit.Next("matches"), HandAgainst(visit));
        var equals = Rival.All.Where(rival => HandOf(rival) == hand).ToList();
        var duel = new DuelRecord
        {
            matchId = number,
            ownerId = equals[number % equals.Count].Number,
            otherId = visit.Me.Number,
            dateCreated = visit.Now,
        };
        play(duel, hand, number);
        visit.Sql.Run(
            $"""
            INSERT INTO duels (number, owner, opponent, held_until, rounds, owner_moves, created)
            VALUES ({number}, {duel.ownerId}, {duel.otherId}, {long.MaxValue},
                {duel.stringRoundsInfo}, {duel.ownerMoves}, {visit.Seconds})
            """
        );
        return duel;
    }

    static int HandAgainst(Visit visit) =>
        (int)(visit.Sql.Number($"SELECT hand FROM duellists WHERE account = {visit.Me.Number}") ?? Slowest);

    /// <summary>He has answered one of them.</summary>
    public static void Learn(Visit visit, bool hasWon)
    {
        var hand = Math.Clamp(HandAgainst(visit) + (hasWon ? 1 : -2), Slowest, Quickest);
        visit.Sql.Run(
            $"""
            INSERT INTO duellists VALUES ({visit.Me.Number}, {hand})
            ON CONFLICT (account) DO UPDATE SET hand = {hand}
            """
        );
    }

    /// <summary>Those whom the player has challenged answer as soon as he looks: everybody knows that they are made up.</summary>
    public void Answer(Visit visit)
    {
        if (play is null)
            return;
        var open = visit.Sql.All(
            $"""
            SELECT * FROM duels
            WHERE owner = {visit.Me.Number} AND result = 0 AND opponent BETWEEN {First} AND {Last}
            ORDER BY number LIMIT {Duels.MostWaiting}
            """,
            Duels.Read
        );
        foreach (var duel in open)
        {
            play(duel, HandOf(Rival.All[duel.otherId - First]), duel.matchId);
            visit.Sql.Run(
                $"""
                UPDATE duels SET opponent_moves = {duel.otherMoves}, result = {duel.result}, reward_due = 1
                WHERE number = {duel.matchId}
                """
            );
        }
    }
}
