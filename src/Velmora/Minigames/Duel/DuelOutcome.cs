namespace Velmora.Minigames;

/// <summary>What the server hears of a duel that has just been fought.</summary>
/// <param name="Moves">The player's own.</param>
/// <param name="Result">For the one who has begun it.</param>
sealed record DuelOutcome(string Moves, Minigame.MatchResult Result);
