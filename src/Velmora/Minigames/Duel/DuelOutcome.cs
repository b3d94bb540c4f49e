namespace Velmora.Minigames;

/// <summary>The result of a duel, as it is sent to the server.</summary>
/// <param name="Moves">The player's own hits.</param>
/// <param name="Result">The result for the player who has begun the duel.</param>
sealed record DuelOutcome(string Moves, Minigame.MatchResult Result);
