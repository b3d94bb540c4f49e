namespace Velmora.Server;

/// <summary>
/// Checks that only the game itself can do. The program that starts the server provides them. Each returns the reason
/// why something can't be true, or null. They run on any thread, before a request takes its turn to write.
/// </summary>
public sealed record Judges
{
    /// <summary>Checks whether the player has really run the race in that time.</summary>
    public Func<SaveTimeAttackScore, Objection?> Race { get; init; } = static _ => null;

    /// <summary>Checks whether the rounds and hits of a challenge can be read.</summary>
    public Func<SaveMatchMinigame1, string?> Challenge { get; init; } = static _ => null;

    /// <summary>
    /// Plays both recordings and returns the winner: 1 for the owner, 2 for the other player, 0 if the recordings are
    /// impossible. Null if nobody can say.
    /// </summary>
    public Func<DuelRecord, int?> Duel { get; init; } = static _ => null;

    /// <summary>
    /// Plays for a made-up player, with a skill from 1 to 10 and a seed. It begins the duel if that has no rounds yet,
    /// and answers it otherwise. Null if only real players duel.
    /// </summary>
    public Action<DuelRecord, int, int>? RivalDuel { get; init; }
}
