namespace Velmora.Server;

/// <summary>
/// Lets made-up players duel: with a player who finds nobody else, and with one who challenges them. After a win the
/// player meets a quicker opponent, after a defeat a slower one.
/// </summary>
/// <param name="play">Plays for a made-up player; null if they don't duel.</param>
sealed class RivalDuels(Action<DuelRecord, int, int>? play)
{
    const int Slowest = 1;
    const int Quickest = 10;

    /// <summary>The change of an opponent's skill. A defeat counts double, so that nobody loses for long.</summary>
    const int AfterWin = 1;
    const int AfterDefeat = -2;

    /// <summary>
    /// For each league, from the lowest: the skill of its slowest duellist, and the number of skills there.
    /// </summary>
    static readonly (int First, int Count)[] skills = [(1, 3), (4, 2), (6, 2), (8, 3)];

    static int First => Rival.All[0].Number;
    static int Last => Rival.All[^1].Number;

    /// <summary>Returns the skill of a made-up player, which never changes.</summary>
    static int SkillOf(Rival rival)
    {
        var (first, count) = skills[rival.League - 1];
        return first + rival.Number % count;
    }

    /// <summary>Creates a challenge for the player alone, by a made-up player of the skill that suits him.</summary>
    /// <returns>Null if made-up players don't duel.</returns>
    public DuelRecord? Challenge(Visit visit)
    {
        if (play is null)
            return null;
        var number = visit.Next("matches");
        var skill = SkillAgainst(visit);
        var candidates = Rival.All.Where(rival => SkillOf(rival) == skill).ToList();
        var duel = new DuelRecord
        {
            matchId = number,
            ownerId = candidates[number % candidates.Count].Number,
            otherId = visit.Me.Number,
            dateCreated = visit.Now,
        };
        play(duel, skill, number);
        visit.Sql.Run(
            $"""
            INSERT INTO duels (number, owner, opponent, held_until, rounds, owner_moves, created)
            VALUES ({number}, {duel.ownerId}, {duel.otherId}, {long.MaxValue},
                {duel.stringRoundsInfo}, {duel.ownerMoves}, {visit.Seconds})
            """
        );
        return duel;
    }

    /// <summary>The skill of the player's next opponent, which the column "hand" holds.</summary>
    static int SkillAgainst(Visit visit) =>
        (int)(visit.Sql.Number($"SELECT hand FROM duellists WHERE account = {visit.Me.Number}") ?? Slowest);

    /// <summary>Adjusts the skill of the player's next opponent after a duel with a made-up player.</summary>
    public static void AdjustSkill(Visit visit, bool hasWon)
    {
        var skill = Math.Clamp(SkillAgainst(visit) + (hasWon ? AfterWin : AfterDefeat), Slowest, Quickest);
        visit.Sql.Run(
            $"""
            INSERT INTO duellists VALUES ({visit.Me.Number}, {skill})
            ON CONFLICT (account) DO UPDATE SET hand = {skill}
            """
        );
    }

    /// <summary>
    /// Answers all open challenges to made-up players as soon as the player looks. They needn't pretend to take time,
    /// because everybody knows that they are made up.
    /// </summary>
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
            DuelTable.Read
        );
        foreach (var duel in open)
        {
            play(duel, SkillOf(Rival.All[duel.otherId - First]), duel.matchId);
            visit.Sql.Run(
                $"""
                UPDATE duels SET opponent_moves = {duel.otherMoves}, result = {duel.result}, reward_due = 1
                WHERE number = {duel.matchId} AND result = 0
                """
            );
        }
    }
}
