namespace Velmora.Server.Tests;

/// <summary>A duel of six rounds with one right target each, and two players who have hit all of them.</summary>
static class TestDuel
{
    public static readonly string Rounds = string.Join('/', Enumerable.Repeat("p,n,n,n,1", 6));
    public static readonly string Slow = string.Concat(Enumerable.Repeat("1300,0/", 6));
    public static readonly string Quick = string.Concat(Enumerable.Repeat("1200,0/", 6));

    /// <param name="opponent">0 for anybody.</param>
    public static SaveMatchMinigame1 Begun(int owner, int opponent = 0) =>
        new()
        {
            userId = owner,
            opponentId = opponent,
            matchInfo = Rounds,
            userMoves = Slow,
        };

    /// <summary>The answer of a player who was quicker, but claims another result.</summary>
    public static SaveMatchMinigame1 Answered(int player, int duel) =>
        new()
        {
            matchId = duel,
            userId = player,
            userMoves = Quick,
            result = 1,
        };
}
