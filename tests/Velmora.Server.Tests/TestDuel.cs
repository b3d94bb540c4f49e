namespace Velmora.Server.Tests;

/// <summary>Six rounds with one right target each, and how two players have struck them.</summary>
static class TestDuel
{
    public static readonly string Rounds = string.Join('/', Enumerable.Repeat("p,n,n,n,1", 6));
    public static readonly string Slow = string.Concat(Enumerable.Repeat("1300,0/", 6));
    public static readonly string Quick = string.Concat(Enumerable.Repeat("1200,0/", 6));

    /// <param name="opponent">Null for anybody.</param>
    public static SaveMatchMinigame1 Begun(Caller owner, Caller? opponent = null) =>
        new()
        {
            userId = owner.Number,
            opponentId = opponent?.Number ?? 0,
            matchInfo = Rounds,
            userMoves = Slow,
        };
}
